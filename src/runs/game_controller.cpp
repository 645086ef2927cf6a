#include "runs/game_controller.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_level.h"
#include "foundation/event_dispatcher.h"
#include "hangar/drone_launch.h"
#include "hangar/ship_data.h"
#include "minibosses/miniboss_base.h"
#include "runs/campaign/conqueror_data.h"
#include "runs/cards/choose_mod_popup.h"
#include "runs/drops/drop_data.h"
#include "runs/drops/pickup.h"
#include "runs/hud/combat_panel.h"
#include "runs/hud/result_popup.h"
#include "runs/hud/revive_popup.h"
#include "services/tracking.h"
#include "ui/frames/layers.h"

COMPONENT(GameController);

// ---- the beginning ----------------------------------------------------------------------------------------

void GameController::OnAwake() {
    Run::Provide(*this);
    ComingRun::Provide(*this);
    EventDispatcher::AddListener<EventKey::OnQuit>(this, &GameController::PayWhatIsDue);
}
void GameController::OnDestroy() {
    Run::Withdraw(*this);
    ComingRun::Withdraw(*this);
    SingletonBind::OnDestroy();
}

void GameController::OnStart() {
    Tracking::TrackingEventStartGame(IngameData::ModeName());
    isTrial = ShipData::Instance()->Trial();
    mode_ = GameModes::add[size_t(IngameData::currentGameMode)](object);
    mode_->gameManager = this;
    gameLoader->Initialize();
    mode_->Initialize();
    StartRoutine(Open());
}

std::vector<Action<>> GameController::PreloadSteps() {
    auto ship = [] {
        if (Ref<ShipInfor> current = ShipData::Instance()->GetCurrentShip())
            current->ship->PreloadIngame();
    };
    return {ship, [] { PreloadDrones(); }, Action<>(this, [this] { mode_->Preload(); }),
            [] { DropData::Current().PreloadOpenApp(); }, [] { ModGenerator::Instance()->PreloadOpenApp(); }};
}

Routine GameController::Open() {
    if (isTest)
        co_await RealSeconds(0.5f);
    panel_ = mode_->OpenCombatPanel();
    if (panel_)
        StartRoutine(panel_->IEPlayGame({this, &GameController::StartGame}));
    else
        StartGame();
}

void GameController::StartGame() {
    if (Ref<ShipInfor> ship = ShipData::Instance()->GetCurrentShip())
        gameLoader->SpawnShip(ship->ship, shipSpawnPosition);
    SetState(GameState::Playing);
    EventDispatcher::Dispatch<EventKey::OnStartGame>();
    mode_->dropable = ConquerorData::Instance()->IsNewestZone();
    if (!isTest)
        StartRoutine(Begin());
}

Routine GameController::Begin() {
    co_await Seconds(3);
    mode_->Start();
}

// ---- states -----------------------------------------------------------------------------------------------

void GameController::SetState(GameState state) {
    state_ = state;
    EventDispatcher::Dispatch(EventKey::GameStateChangedParam{state});
}

bool GameController::CanPause() const { return (state_ == GameState::Playing && !isOver_) || isTest; }

void GameController::Pause() {
    if (!CanPause())
        return;
    standstill_ = Clock::Slow(*this, 0);
    SetState(GameState::Pause);
}

void GameController::Resume() {
    if (state_ != GameState::Pause || isOver_)
        return;
    standstill_.End();
    SetState(GameState::Playing);
    if (diedInPause_) {
        diedInPause_ = false;
        OnPlayerDie();
    }
}

void GameController::OnShipInPlay() { LaunchDrones(*Ship()); }

void GameController::OnPlayerDie() {
    diedInPause_ = state_ == GameState::Pause; // the ship died in the frame in which the game was paused
    if (diedInPause_)
        ChooseModPopup::Close();
    if (state_ != GameState::Playing)
        return;
    if (IsTutorial())
        return RescueNewcomer();
    SetState(GameState::Revive);
    StartRoutine(OfferRevival());
}

// The introduction can't be lost: when the ship has died, the waves end, the field is cleared and the angel
// comes.
void GameController::RescueNewcomer() {
    isOver_ = true;
    for (const Ref<CharacterBase>& enemy : std::vector(gameLoader->enemies))
        if (enemy && enemy->object.Active() && enemy->Get<MinibossBase>())
            enemy->Die();
    gameLoader->DespawnAllEnemy(true);
    panel_->EndIntroduction();
}

void GameController::OnTutorialBossDie() { panel_->EndIntroduction(); }

Routine GameController::OfferRevival() {
    co_await Seconds(3);
    standstill_ = Clock::Slow(*this, 0);
    if (reviveTime > 0 || !HasTimeForRevival() || !PopupHUD::Instance()->Show<RevivePopup>())
        Lose();
}

// False when the time is nearly up: the revived ship couldn't win anything any more, because it must fly in
// first. But when the last wave is over, the revival itself wins the run.
bool GameController::HasTimeForRevival() const {
    static constexpr int kLastSeconds = 5;
    return !panel_ || mode_->IsCompleted() || panel_->HasMoreSecondsThan(kLastSeconds);
}

void GameController::Revive() {
    if (state_ != GameState::Revive)
        return;
    ++reviveTime;
    Ship()->StartRevive();
    standstill_.End();
    SetState(GameState::Playing);
    mode_->OnPlayerRevive();
}

// ---- the end ----------------------------------------------------------------------------------------------

// False while the ship is dead, because it must be revived before the run can be won.
bool GameController::IsWin() const {
    return (state_ == GameState::Playing || state_ == GameState::Pause) && !isOver_ && mode_->IsCompleted();
}

void GameController::Win() {
    if (state_ != GameState::Playing || isOver_)
        return;
    if (IsTutorial()) // the introduction ends with an angel's visit, not with a victory
        return;
    Finish();
    SetState(GameState::Win);
    mode_->Win();
}

// Before the win, the ship gets all pickups that are still on the field, and those that a boss would drop
// after its explosion.
void GameController::WinNow() {
    Resume();
    for (const Ref<CharacterBase>& enemy : gameLoader->enemies)
        if (enemy && enemy->IsDie())
            enemy->Get<EnemyBase>()->LeaveLoot();
    for (const Ref<Component>& drop : std::vector(gameLoader->drops))
        drop->Get<BaseDropController>()->AddToShip(*Ship());
    Win();
}

void GameController::Lose(bool forceLose) {
    if (isOver_ || (state_ != GameState::Playing && state_ != GameState::Revive && !forceLose))
        return;
    Finish();
    SetState(GameState::Lose);
    mode_->Lose();
}

// Called when the player closes the program. Pays as much as if he had left the run by its buttons.
void GameController::PayWhatIsDue() {
    switch (state_) {
    case GameState::Playing:
    case GameState::Pause:
        if (IsWin())
            WinNow();
        if (!isOver_) // the run isn't won: ends it as the "Quit" button does
            Finish();
        break;
    case GameState::Revive: // as if the player had declined the revival
        Lose();
        break;
    case GameState::None: // nothing is earned yet
    case GameState::Win:
    case GameState::Lose: // the reward is already paid, and AddExp below adds the experience
        break;
    }
    if (Ref<ResultPopup> result = PopupHUD::Instance()->GetActiveFrame<ResultPopup>())
        result->AddExp();
}

void GameController::QuitGame() {
    if (state_ == GameState::Pause && !isOver_)
        Finish();
}

// Sets isOver_ before the mode clears the field. Otherwise the game would take the empty field for a cleared
// wave, and start the next wave.
void GameController::Finish() {
    isOver_ = true;
    standstill_.End();
    mode_->Finish();
}

// ---- what happens on the field ----------------------------------------------------------------------------

Ref<ShipBase> GameController::Ship() const { return gameLoader->ship; }
// Only the campaign has lessons. While another mode is played, ConquerorData still describes the last
// campaign run.
static bool IsCampaign() { return IngameData::currentGameMode == GameMode::Conqueror; }
bool GameController::IsTutorial() const { return IsCampaign() && ConquerorData::Instance()->IsTut; }
bool GameController::IsSecondLesson() const {
    return IsCampaign() && ConquerorData::Instance()->IsTutPlayGame && !IsTutorial();
}
float GameController::DifficultMultiple() const { return isTest || !mode_ ? 1 : mode_->DifficultMultiple(); }
int GameController::ExpShipNeed(int level) const { return mode_->ExpShipNeed(level); }

void GameController::OnRemoveEnemy(int score) {
    if (isTest)
        return;
    mode_->OnRemoveEnemy(score);
    CheckWinWave();
}
void GameController::CheckWinWave() {
    if (!isTest && !isOver_ && state_ != GameState::None)
        mode_->CheckWinWave();
}
void GameController::NextWave() {
    if (!isOver_)
        mode_->NextWave();
}

void GameController::NextWaveCheat() {
    if (state_ != GameState::Playing)
        return;
    gameLoader->DespawnAllEnemy(true);
    NextWave();
}

void GameController::Droping(const EnemyBase& enemy) {
    DropData::Current().Droping(enemy.transform.Position(), enemy.type);
}
void GameController::DropingChip(const EnemyBase& enemy) {
    DropData::Current().conquerorChipDrop->Droping(enemy.transform.Position(), enemy.type);
}
void GameController::DropingChipChest(EnemyType type, Vec2 position, int numberIcon) {
    if (!isTest) // the wave sets the coins of a chest, and the test scene has no wave
        DropData::Current().conquerorChipChestDrop->DropingChest(position, type, numberIcon);
}
void GameController::AddDropPoint(Vec2 position, int point) { mode_->AddDropPoint(position, point); }
bool GameController::CountsDefeats() const { return !isTest && mode_->CountsDefeats(); }

void GameController::OnLevelUp() {
    if (panel_)
        panel_->SetNumberLevelUp(1, {Ship()->shipLevel.Find(), &ShipLevel::EndLeveluping});
    mode_->OnLevelUp();
}

void GameController::AddClaimedItem(int id, int amount) {
    auto known = std::ranges::find(itemClaimedCollector_, id, &ItemStack::i);
    if (known != itemClaimedCollector_.end())
        known->a += amount;
    else
        itemClaimedCollector_.push_back({id, amount});
}
