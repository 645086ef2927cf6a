/*
 * Spawns a ring whenever a countdown runs out, and restarts the countdown.
 */
#include "ui/widgets/spread_effect_ui.h"

COMPONENT(SpreadEffectUI);

void SpreadEffectUI::UpdateUI(bool status) {
    object.SetActive(status);
    active = status;
}

void SpreadEffectUI::OnCreate() {
    RegisterPool(effect, 5);
    cd_.StartCountdown(deltaTime);
}

void SpreadEffectUI::OnFrame() {
    if (!autoPlay && !active)
        return;
    if (cd_.IsTimeOut()) {
        Spread();
        cd_.StartCountdown(deltaTime);
    }
    cd_.Countdowning();
}

void SpreadEffectUI::Spread() {
    Object& parent = parrent ? *parrent : object;
    Ref<Image> ring = Spawn(effect, &parent, parent.transform.Position());
    ring->color.a = maxAlpha;
    Tween::Scale(ring->transform, {multiSpread, multiSpread}, duration);
    // The fade lasts as long as the growth, so the ring is fully grown when it is recycled. By
    // default a ring lives for two intervals, so about two overlap.
    Tween::Fade(*ring, minAlpha, duration).OnComplete(ring.Find(), [ring] { Recycle(ring); });
}
