#include "runs/turn_mode.h"
#include "app/sound_manager.h"
#include "combat/game_loader.h"
#include "enemies/enemy_data.h"
#include "enemies/traps/trap_base.h"
#include "foundation/event_dispatcher.h"
#include "runs/cards/choose_mod_popup.h"
#include "runs/game_controller.h"
#include "runs/hud/combat_panel.h"

void TurnWaveData::Check() const {
    if (trapIds.empty() || bossIds.empty() || mbIds.empty())
        throw BadData("trapIds, bossIds and mbIds must all be given");
    if (std::min(limitRange.startValue, limitRange.endValue) < 1)
        throw BadData("limitRange must be at least 1");
}

int TurnWaveData::DrawLimit(int high, int highest) const {
    int from = limitRange.startValue;
    int to = from > high ? high : std::min(limitRange.endValue, highest);
    return RangeIntValue{std::min(from, to), std::max(from, to)}.GetRandomValue();
}

void TurnModeController::Initialize() {
    enemyIds_ = Data().tier->RandomEnemy();
    limit_ = DrawLimit();
}

void TurnModeController::Preload() {
    PreloadEnemies(enemyIds_, 5);
    PreloadMinibosses(Data().mbIds, 1);
    PreloadBosses(Data().bossIds, 1);
    PreloadTraps(Data().trapIds, 1);
}

void TurnModeController::StartWave() {
    phase_ = Enemy;
    turn_ = enemiesDieCounter_ = 0;
    keeper_.Begin(limit_);
    // Each wave has its own piece of music, from the first enemy to the boss.
    auto playNext = [] { SoundManager::PlayBackgroundIngame({.fadein = true, .fadeDuration = 0.5f}); };
    SoundManager::StopBackgroundMusic(true, 0.5f, playNext);
    EventDispatcher::Dispatch(EventKey::GameStartWaveParam{currentWaveIndex});
}

// ---- enemies ----------------------------------------------------------------------------------------------

// Turns beyond the end of the table use its last row.
template <class Row> static const Row& OfTurn(const std::vector<Row>& rows, int turn) {
    return rows[std::min(size_t(turn), rows.size() - 1)];
}

void TurnModeController::OnFrame() {
    if (!IsInSpawn() || IsPaused())
        return;
    for (int places = keeper_.FreePlaces(); places > 0; --places) {
        EnemyType type = OfTurn(Odds().enemyPercent, turn_).Draw();
        BringIn(GameLoader::Instance()->SpawnEnemy<EnemyBase>(
                    EnemyData::Instance()->GetEnemyBaseRandom(enemyIds_, type, turn_ + 1), kOffField),
                DifficultMultiple());
    }
    keeper_.ChooseEnemyDropChip();
}

void TurnModeController::EndTurn() {
    ++turn_;
    if (turn_ < kTurns)
        OnNextTurn();
    else
        gameManager->CheckWinWave(); // the field may already be empty if a coin ended the turn
}

// Each enemy that has gone since the last trap makes the next trap more likely.
void TurnModeController::OnRemoveEnemy(int) {
    keeper_.OnObjectRemove();
    int chance = Bounded(DifficultMultiple() * float(++enemiesDieCounter_));
    if (RandomHelper::RandomWithProbability(std::min(chance, MaxPercentSpawnTrap())))
        SpawnTraps();
}

void TurnModeController::SpawnTraps() {
    enemiesDieCounter_ = 0;
    const DifficultSpawnTrap& odds = OfTurn(Odds().trapPercent, turn_);
    for (int i = 0; i < TrapsAtOnce(odds); ++i)
        BringIn(GameLoader::Instance()->SpawnTrap<TrapBase>(
                    EnemyData::Instance()->GetTrapRandom(Data().trapIds, odds.Draw()), kOffField),
                DifficultMultiple());
}

// ---- the miniboss and the boss ----------------------------------------------------------------------------

// Picks a random id, but none of the last three. If `ids` has no other, picks the oldest of the three.
static int DrawFresh(const std::vector<int>& ids, std::vector<int>& recent) {
    std::vector<int> fresh;
    std::ranges::copy_if(ids, std::back_inserter(fresh),
                         [&](int id) { return std::ranges::find(recent, id) == recent.end(); });
    int id = fresh.empty() ? recent.front() : RandomHelper::RandomInCollection(fresh);
    if (recent.size() == 3)
        recent.erase(recent.begin());
    recent.push_back(id);
    return id;
}

void TurnModeController::CheckWinWave() {
    if (phase_ == Enemy && !IsInSpawn() && GameLoader::Instance()->EnemyCount() == 0)
        SpawnMiniBoss();
}

void TurnModeController::SpawnMiniBoss() {
    phase_ = Miniboss;
    int id = DrawFresh(Data().mbIds, spawnedMinibossIds_);
    Ref<EnemyBase> miniboss = GameLoader::Instance()->SpawnEnemy<EnemyBase>(
        EnemyData::Instance()->GetMiniBossByIndex(id - 1), kOffField);
    BringIn(miniboss, DifficultMultiple())->onDie.Add(this, [this] {
        OnMinibossDie();
        AfterReal(2, {this, &TurnModeController::SpawnBoss});
    });
}

void TurnModeController::SpawnBoss() {
    phase_ = Boss;
    int id = DrawFresh(Data().bossIds, spawnedBossIds_);
    boss_ = GameLoader::Instance()->SpawnEnemy<EnemyBase>(EnemyData::Instance()->GetBossByIndex(id - 1),
                                                          kOffField);
    if (!BringIn(boss_, DifficultMultiple())) // no boss has come, because the run is over
        return;
    boss_->onDie.Add(this, [this] {
        EndSpawn();
        OnBossDie();
    });
    OnBossSpawn();
}

void TurnModeController::ResetTurns() {
    turn_ = 0;
    enemyIds_ = Data().tier->RandomEnemy();
}

// ---- cards ------------------------------------------------------------------------------------------------

// These modes have no break between waves, so the cards are offered right after each level.
void TurnModeController::OnLevelUp() { StartRoutine(ChooseMods()); }

Routine TurnModeController::ChooseMods() {
    co_await RealSeconds(0.5f);
    co_await WhilePlaying();
    if (gameManager->Combat()->CanChooseMod() && !gameManager->IsWin())
        ChooseModPopup::Open();
}
