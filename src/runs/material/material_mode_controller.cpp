/*
 * Runs the waves of one weekday and pays for them. Initialize fixes the day in date_, and the
 * waves, the enemies to preload and the rewards are all looked up with it, so it has to run before
 * them. Start uses up a turn and places the zones before the base class begins the waves. Win and
 * Lose both end in ShowResult, with the full reward or with the reward per wave times the cleared
 * waves.
 */
#include "runs/material/material_mode_controller.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "enemies/enemy_data.h"
#include "foundation/random_helper.h"
#include "runs/campaign/conqueror_data.h"
#include "runs/field_keeper.h"
#include "runs/material/material_mode_combat_panel.h"
#include "runs/material/material_result_popup.h"
#include "ui/frames/layers.h"

MODE(Material, MaterialModeController);

void MaterialModeController::Initialize() {
    // The day is read once, so a run that goes past midnight keeps its waves and its rewards.
    date_ = size_t(Calendar::Now().dayOfWeek);
    BackgroundManager::Instance()->SetBackground(ConquerorData::Instance()->CurrentZone().background);
}

void MaterialModeController::Preload() {
    PreloadEnemies(Day().eIds, 10);
    PreloadMinibosses(Day().mbIds, 1);
    PreloadBosses(Day().bossIds, 1);
    PreloadTraps(Day().trapIds, 3);
}

Ref<CombatPanel> MaterialModeController::OpenCombatPanel() const {
    return IngameHUD::Instance()->Show<MaterialModeCombatPanel>();
}

void MaterialModeController::Start() {
    // The turn is spent at the start, so a lost run costs one, too.
    --MaterialModeData::Instance()->turnRemain;
    SpawnObstacles();
    WaveModeController::Start();
}

// The run has a time limit, so the ship fires from the start of each wave. Only the first wave changes the
// music.
void MaterialModeController::OnStartWave() {
    if (currentWaveIndex == 0)
        waveSpawner->OnChangeTypeWave();
    if (Ref<ShipBase> ship = gameManager->Ship())
        ship->shipAttack->ChangeStateShot(true);
}

void MaterialModeController::SpawnObstacles() {
    const auto& kinds = MaterialModeData::Instance()->obstacles;
    const MaterialWaveObstacle& kind = kinds.at(size_t(Random::Range(0, int(kinds.size()))));
    auto panel = IngameHUD::Instance()->GetFrame<MaterialModeCombatPanel>();
    // A count of 3 runs i through 2, 1 and 0, so each zone gets an area of its own.
    // MaterialModeData::Check makes sure that there are enough areas.
    for (int i = kind.count.GetRandomValue(); i-- > 0;) {
        Ref<ObstacleBase> zone = GameLoader::Instance()->SpawnObstacle(
            EnemyData::Instance()->GetObstaclesRandom(int(kind.buffShape))->Get<ObstacleBase>(),
            BorderHelper::GetWorldPointInsideArea(kind.spawnArea[size_t(i)]));
        zone->SetData(kind);
        // The handler keeps a reference to kind, which lies in the data asset, so the obstacles
        // list must not change while zones exist.
        zone->onShip.Add(panel.Find(), [panel, &kind](bool inside) { panel->ShowZone(inside, kind); });
    }
}

void MaterialModeController::OnClearWave(ShipBase&) {
    IngameHUD::Instance()->GetFrame<MaterialModeCombatPanel>()->ShowRewardOnWinWave(RewardPerWave());
}

void MaterialModeController::ShowResult(const std::vector<ItemClaim>& reward, int times) {
    // The rewards are claimed before the popup opens, because its OnShow lists what the run has
    // collected. Five of an item per wave and three cleared waves pay 15; with no cleared wave
    // nothing is paid, but the result still opens.
    for (const ItemClaim& claim : reward) {
        ItemClaim paid{claim.id, claim.amount * times};
        if (paid.amount == 0)
            continue;
        paid.Claim();
        if (paid.id != ItemId::RandomMaterial) // Claim has already added random materials to the result
            gameManager->AddClaimedItem(paid);
    }
    if (Ref<MaterialResultPopup> popup = PopupHUD::Instance()->Show<MaterialResultPopup>())
        popup->SetWave(currentWaveIndex).SetWin(true).OnClose(GoHome);
}
