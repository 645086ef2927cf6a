/*
 * Turns enemy losses into turns, and the boss's death into a victory. While the wave spawns, each
 * loss is counted; a full count ends the turn, and the next one starts at zero with a higher
 * multiplier. The boss's death leads through a routine to the game controller's Win(). This
 * class's Win() books the attempt and draws the gear.
 */
#include "runs/gear/gear_mode_controller.h"
#include "runs/game_controller.h"
#include "runs/gear/gear_mode_result_popup.h"
#include "runs/hud/timed_combat_panel.h"
#include "ui/frames/layers.h"

MODE(Gear, GearModeController);

Ref<CombatPanel> GearModeController::OpenCombatPanel() const {
    return IngameHUD::Instance()->Show<TimedCombatPanel>();
}

void GearModeController::Start() {
    currentWaveIndex = 0;
    StartWave();
}

void GearModeController::OnRemoveEnemy(int score) {
    if (IsInSpawn()) {
        ++currentEnemyDied_;
        if (currentEnemyDied_ >= Info().enemyNeed[eNeedIndex_])
            EndTurn();
    }
    TurnModeController::OnRemoveEnemy(score);
}

void GearModeController::OnNextTurn() {
    ++eNeedIndex_;
    currentEnemyDied_ = 0;
    // The factor compounds: 1, 1.7, 2.89 in the first three turns.
    currentGearModeMultipler_ *= 1.7f;
}

void GearModeController::OnBossDie() { StartRoutine(WinWithShip()); }

// Waits until the boss's explosion is over, because the explosion is louder than the result's music. If the
// ship is dead, waits until it is revived.
Routine GearModeController::WinWithShip() {
    co_await Seconds(1.5f);
    co_await WhilePlaying();
    gameManager->Win();
}

void GearModeController::Win() {
    auto data = GearModeData::Instance();
    --data->turnRemain;
    std::vector<Gear> won = data->ClaimReward();
    // This must run before `won` is moved into the result below.
    for (const Gear& gear : won)
        gameManager->AddClaimedItem(gear->id, 1);
    ShowResult(std::move(won));
}

void GearModeController::ShowResult(std::vector<Gear> won) {
    if (Ref<GearModeResultPopup> popup = PopupHUD::Instance()->Show<GearModeResultPopup>())
        popup->SetGear(std::move(won)).SetWin(true).OnClose(GoHome);
}
