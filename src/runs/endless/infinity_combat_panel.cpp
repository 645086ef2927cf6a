/*
 * Keeps two texts up to date by listening: the score follows a global event, and the level follows
 * the ship's own event.
 */
#include "runs/endless/infinity_combat_panel.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_level.h"
#include "foundation/event_dispatcher.h"
#include "runs/game_controller.h"

COMPONENT(InfinityCombatPanel);

void InfinityCombatPanel::OnCreate() {
    CombatPanel::OnCreate();
    EventDispatcher::AddListener<EventKey::ScoreChangedParam>(
        this, [this](const EventKey::ScoreChangedParam& change) {
            txtCurrentScore->Set(Format("{0}", change.score));
        });
}

void InfinityCombatPanel::OnStartGame() {
    CombatPanel::OnStartGame();
    txtCurrentScore->Set("0");
    auto show = [this](int level) { txtLevel->Set(Format("Level {0}", level)); };
    Ref<ShipLevel> level = GameController::Instance()->Ship()->shipLevel;
    // The event reports later changes only, so the level that the ship starts with must be shown
    // by hand.
    show(level->currentLevel);
    level->onLevelChanged.Add(this, show);
}
