/*
 * Queues changes of the ship's experience and lands them on the bar one after another. The ship's
 * events reach Send, which adds to pieces_ and calls OnEnable; that starts Fly unless it already
 * runs or the bar is hidden. Fly moves the fill and runs a piece's action only after the wait for
 * its light, so the ship levels up once the bar looks full. The badge and the focus don't use this
 * queue.
 */
#include "runs/hud/player_level_bar.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_level.h"

COMPONENT(PlayerLevelBar);

void PlayerLevelBar::AddListeners(ShipBase& player) {
    processImage->fillAmount = 0;
    Ref<ShipLevel> level = player.shipLevel;
    level->onPercentExpChanged.Add(this, [this](float pct) { Send(pct); });
    level->onLeveling.Add(this, [this, level] { Send(1, {level.Find(), &ShipLevel::LevelUp}); });
}

void PlayerLevelBar::Send(float pct, Action<> landed) {
    if (pieces_.size() > kMostWaiting && !pieces_.back().landed)
        pieces_.pop_back();
    pieces_.push_back({pct, std::move(landed)});
    OnEnable();
}

void PlayerLevelBar::OnEnable() {
    if (!pieces_.empty() && object.Active() && !flying_.Running())
        flying_ = StartRoutine(Fly());
}

Routine PlayerLevelBar::Fly() {
    dimming_.Kill();
    processImage->color.a = 1;
    while (!pieces_.empty()) {
        FlyIn(processImage->fillAmount, pieces_.front().pct);
        co_await Seconds(offsetExpVirtualTime);
        // The piece is copied because pop_front destroys the original. It leaves the queue only
        // after its flight, so Send still counts it while it flies.
        Piece piece = pieces_.front();
        pieces_.pop_front();
        processImage->fillAmount = piece.pct;
        piece.landed();
    }
    Dim();
}

void PlayerLevelBar::Dim() { dimming_ = Tween::Fade(*processImage, 0.3f, 0.2f).Delay(1.5f).Unscaled(); }

void PlayerLevelBar::FlyIn(float from, float to) {
    // After a level the percentage starts low again. A step from 1 to 0.1 has no light, but Fly
    // still waits and then sets the fill.
    if (to <= from)
        return;
    float full = processImage->Get<Rect>()->Width();
    Ref<Graphic> piece = Spawn(expVirtual, &processImage->object);
    Ref<Rect> place = piece->Get<Rect>();
    // On a bar 500 wide, a step from 0.4 to 0.6 gives a piece 100 wide at x = 200.
    place->SetWidth((to - from) * full);
    place->SetAnchoredPosition({from * full, offsetExpVirtualHigh});
    piece->color.a = 0;
    Tween::Fade(*piece, 1, offsetExpVirtualTime);
    Tween::AnchoredPosition(*place, {from * full, 0}, offsetExpVirtualTime).OnComplete([piece] {
        Recycle(piece);
    });
}

void PlayerLevelBar::SetNumberLevelUp(int value, Action<> onComplete) {
    numberLevelup_ += value;
    // A fade-out that is still running would switch the badge off at its end, even though a new
    // number has come.
    badgeFade_.Kill();
    if (numberLevelup_ <= 0) { // the badge fades together with its last number
        badgeFade_ =
            Tween::Fade(*numberLevelupGO, 0, 1).Ease(Ease::Linear).Unscaled().OnComplete(this, [this] {
                numberLevelupGO->object.SetActive(false);
            });
        return;
    }
    numberLevelupGO->alpha = 1;
    numberLevelupGO->object.SetActive(true);
    numberLevelupText->Set(Format("{0}", numberLevelup_));
    numberLevelupText->color.a = 0;
    badgeFade_ = Tween::Fade(*numberLevelupText, 1, 1).Ease(Ease::Linear).Unscaled();
    decreaseLevelupEffect->Play();
    AfterReal(1, std::move(onComplete));
}

void PlayerLevelBar::SetFocus(bool focus) {
    levelBarCanvas->SetEnabled(focus);
    dimming_.Kill();
    processImage->color.a = 1;
    if (focus)
        focusEffect->Play();
    else
        Dim();
}
