/*
 * Plays the waves that belong to the introduction. The first one sends a group, waits for an empty
 * field, and then sends a last enemy; hasSpawnE02_ tells that gap from the real end. The later
 * ones change only how traps are scaled.
 */
#include "runs/campaign/tutorial_wave.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "enemies/traps/trap_base.h"
#include "runs/campaign/wave_mode_controller.h"
#include "runs/field_keeper.h"

ASSET(TutorialWaveData);
ASSET(IntroductionWaveData);

Ref<ConquerorWaveSpawner> TutorialWaveData::GetSpawner(Object& run) const {
    return SpawnerOf<TutorialWaveSpawner>(run);
}

void TutorialWaveSpawner::Prepare() {
    // Has to come first, because it resets the budgets and would wipe the icon number set below.
    ConquerorWaveSpawner::Prepare();
    chipInIcon_ = 2;
    budgets.icon.number = 3;
    hasSpawnE02_ = false;
}

Routine TutorialWaveSpawner::Spawning() {
    const auto& data = static_cast<const TutorialWaveData&>(*waveData);
    if (Ref<ShipBase> ship = controller->gameManager->Ship())
        ship->shipAttack->ChangeStateShot(true);
    SpawnCarriers(data.e01, data.numberE01);
    // The field is empty after this loop, but a CheckWinWave in the gap does nothing, since
    // hasSpawnE02_ is still false.
    while (GameLoader::Instance()->EnemyCount() > 0)
        co_await NextFrame();
    co_await Seconds(3);
    // A pause can outlast the three seconds, and nothing should appear during it.
    while (controller->IsPaused())
        co_await NextFrame();
    chipInIcon_ = 5; // these 5 coins bring the ship to level 2
    ++budgets.icon.number;
    SpawnCarriers(data.e02, 1);
    // Set after the spawn. Set earlier, it would make the wave look completed while the field is
    // still empty.
    hasSpawnE02_ = true;
}

void TutorialWaveSpawner::SpawnCarriers(const Template<EnemyBase>& original, int number) {
    for (int i = 0; i < number; ++i)
        if (Ref<EnemyBase> enemy = GameLoader::Instance()->SpawnEnemy(original, kOffField)) {
            // The multiplier is applied before Initialize, the same order as in SpawnTrap.
            enemy->ChangedStatWithMultipler(controller->DifficultMultiple());
            enemy->Initialize();
            enemy->canDropChip = true;
        }
}

bool TutorialWaveSpawner::IsCompleted() const {
    return hasSpawnE02_ && GameLoader::Instance()->EnemyCount() == 0;
}

// ---- the introduction's later waves -----------------------------------------------------------------------

Ref<ConquerorWaveSpawner> IntroductionWaveData::GetSpawner(Object& run) const {
    return SpawnerOf<IntroductionWaveSpawner>(run);
}

void IntroductionWaveSpawner::ScaleTrap(TrapBase& trap) const {
    const auto& data = static_cast<const IntroductionWaveData&>(*waveData);
    // SpawnTrap calls this before Initialize, so the position replaces kOffField in time. The
    // multiplier below is the wave's own and ignores the run's difficulty.
    trap.transform.SetPosition({0, 30});
    trap.ChangeStatTutorial(data.trapSize);
    trap.ChangedStatWithMultipler(data.trapMultipler);
}
