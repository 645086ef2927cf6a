/*
 * Leads the angel through a timed sequence: Visit with its gift popup, or Farewell with its
 * banners. Both bring the angel in before they hold the ship and call it. A sequence that reaches
 * its end frees the ship and runs the callback in EndVisit, and only then recycles the object.
 */
#include "runs/offers/angel_boss.h"
#include "app/sound_manager.h"
#include "combat/ship/ship_base.h"
#include "mods/chosen_mods.h"
#include "runs/game_controller.h"
#include "runs/hud/combat_panel.h"
#include "runs/offers/angle_offer_popup.h"
#include "ui/frames/layers.h"

COMPONENT(AngelBoss);

void AngelBoss::Init(bool isTutorial, Action<> onCompleted) {
    onCompleted_ = std::move(onCompleted);
    for (Vec2* place : {&startPosition, &idlePosition, &finishPosition})
        place->x = Camera::Main()->transform.Position().x;
    transform.SetLocalPosition(startPosition);
    StartRoutine(isTutorial ? Farewell() : Visit());
}

// Apart from the open-ended waits, a visit takes 5 s: 1 + 2 before the offer and 1 + 1 after it.
Routine AngelBoss::Visit() {
    if (Ref<CombatPanel> panel = GameController::Instance()->Combat())
        panel->showModInfo->SetWaiting(true);
    Tween::Position(transform, idlePosition, 1).Ease(Ease::OutBack);
    co_await Seconds(1);
    RestingShip::Hold(true);
    RestingShip::SetEffectStatus(false);
    ship_.ComeTo(idlePosition);
    co_await Seconds(2);

    // The run may have left the Playing state during the flight; the offer mustn't open until it
    // is back.
    while (GameController::Instance()->State() != GameState::Playing)
        co_await NextFrame();
    Ref<AngleOfferPopup> offer = IngameHUD::Instance()->Show<AngleOfferPopup>();
    while (offer && offer->Showed())
        co_await NextFrame();

    Tween::Position(transform, finishPosition, 1).Ease(Ease::Linear);
    co_await Seconds(1);
    ship_.Return();
    co_await Seconds(1);
    EndVisit();
    Recycle(object);
}

Routine AngelBoss::Farewell() {
    Ref<ShipBase> ship = GameController::Instance()->Ship();
    // Read once, before the waits, so that later changes to the ship can't alter the speech.
    // Without a ship, the player counts as not having died.
    bool hasDied = ship && !ship->object.Active();
    SoundManager::StopBackgroundMusic(
        true, 0.5f, [] { SoundManager::PlayBackgroundSupport({.fadein = true, .fadeDuration = 0.5f}); });
    Tween::Position(transform, idlePosition, 1).Ease(Ease::OutBack);
    co_await Seconds(1);
    if (ship && !hasDied) {
        RestingShip::Hold(true);
        RestingShip::SetEffectStatus(false);
        ship_.ComeTo(idlePosition);
        co_await Seconds(1);
    }
    Ref<CombatPanel> panel = GameController::Instance()->Combat();
    if (!panel)
        co_return;
    // Starts the banner and hands back the wait. The caller must co_await it, or the next banner
    // would start at once.
    auto say = [panel](const char* text, float width, float fontSize) {
        panel->ShowContentWave({text, 2, {width, 140}, fontSize, true});
        return RealSeconds(3); // the banner grows for 0.5 s, stays for 2 s and shrinks for 0.5 s
    };
    if (hasDied) {
        co_await say("This is not the end!", 700, 60);
        co_await say("...Come back again when you are stronger", 1000, 45);
    } else {
        co_await say("You are ready to claim your galaxy", 900, 45);
    }
    EndVisit();
    co_await RealSeconds(0.5f); // the popup that has opened fades in over the angel
    Recycle(object);
}

void AngelBoss::EndVisit() {
    RestingShip::Hold(false);
    RestingShip::SetEffectStatus(true);
    // The callback leaves the member before it runs, so it can't run twice, and one set by a new
    // Init inside it isn't lost.
    std::exchange(onCompleted_, {})();
}
