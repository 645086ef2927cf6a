/*
 * Keeps one bar for all bosses that are present and listens to the health of each. Add() and
 * Remove() must come in pairs, because their count decides when the bar appears and disappears.
 * Each loss of health makes pieces fall from the bar's new edge.
 */
#include "runs/hud/boss_health_bar.h"
#include "enemies/enemy_base.h"

COMPONENT(BossHealthBar);

// `speed` is overwritten at each change of health, so the configured value is kept here.
void BossHealthBar::OnCreate() { originSpeed_ = speed > 0 ? speed : 1; }

void BossHealthBar::Add(EnemyBase& boss) {
    boss.characterHealth->onHpChanged.Add(this, &BossHealthBar::HandleBossHealthChanged);
    ++bosses_;
    if (bosses_ > 1)
        return;
    // A hide animation that still runs must not work against the show animation.
    hideAnimation.Finish();
    ForceFillAmountBar(1);
    showAnimation.Play();
}

void BossHealthBar::Remove(EnemyBase& boss) {
    boss.characterHealth->onHpChanged.Remove(this, &BossHealthBar::HandleBossHealthChanged);
    --bosses_;
    if (bosses_ > 0)
        return;
    showAnimation.Finish();
    hideAnimation.Play();
}

void BossHealthBar::HandleBossHealthChanged(int, float pct) {
    HandleBarChanged(pct);
    // HandleBarChanged has already used the old speed. The new speed is for the bar's next change.
    speed = pct < oldPct_ ? originSpeed_ : 1;
    if (pct < oldPct_ && object.Active())
        BreakOff(oldPct_, pct);
    oldPct_ = pct;
}

void BossHealthBar::BreakOff(float from, float to) {
    Rect& fill = *processImage->Get<Rect>();
    float edge = to * fill.Width();
    highlight->SetAnchoredPosition({edge, 0});
    highlight->object.SetActive(false);
    highlight->object.SetActive(true); // switching the light off and on restarts its flash

    // A fall from 0.5 to 0.4 gives 0.1 / 0.015, so 6 pieces. A tiny loss still gives one.
    int pieces = std::max(1, int((from - to) / onePiece));
    for (int i = 0; i < pieces; ++i) {
        Ref<Image> piece = Spawn(effect, &processImage->object);
        Ref<Rect> place = piece->Get<Rect>();
        float x = edge + 5 + float(i) * place->Width();
        place->SetAnchoredPosition({x, 0});
        piece->color.a = 1;
        Tween::AnchoredPosition(*place, {x, -100}, std::max(offsetExpVirtualTime - onePiece * float(i), 0.0f))
            .Ease(Ease::InQuint);
        Tween::Fade(*piece, 0, timeFadePiece).OnComplete([piece] { Recycle(piece); });
    }
}
