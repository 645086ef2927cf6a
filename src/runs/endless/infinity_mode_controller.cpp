/*
 * Drives a run by its score. Defeated enemies and pickups reach SetCurrentScore, which ends the
 * turn once the goal is met, and OnNextTurn then sets a higher goal. The death of a boss leads to
 * NextWave, which doubles the multiplier for strength and score alike. Win and Lose both end in
 * ShowResult.
 */
#include "runs/endless/infinity_mode_controller.h"
#include "foundation/event_dispatcher.h"
#include "runs/endless/infinity_combat_panel.h"
#include "runs/endless/infinity_mode_data.h"
#include "runs/game_controller.h"
#include "runs/hud/result_popup.h"
#include "ui/frames/layers.h"

MODE(Infinity, InfinityModeController);

const TurnWaveData& InfinityModeController::Data() const {
    return InfinityModeData::Instance()->newInfinityWaveData;
}
const DifficultTierData& InfinityModeController::Odds() const {
    return *InfinityModeData::Instance()->difficultTier;
}

void InfinityModeController::Initialize() {
    TurnModeController::Initialize();
    BackgroundManager::Instance()->SetBackground(InfinityModeData::Instance()->background);
}

Ref<CombatPanel> InfinityModeController::OpenCombatPanel() const {
    return IngameHUD::Instance()->Show<InfinityCombatPanel>();
}

// ---- from wave to wave ------------------------------------------------------------------------------------

void InfinityModeController::Start() {
    currentWaveIndex = 0;
    StartWave();
}

void InfinityModeController::NextWave() {
    EndSpawn();
    StartRoutine(INextWave());
}

Routine InfinityModeController::INextWave() {
    co_await Seconds(2);
    co_await WhilePlaying();
    ++currentWaveIndex;
    // Doubles before StartWave, so the new wave already begins with the higher strength: 1, 2, 4
    // and so on.
    currentInfinityMultipler_ *= 2;
    StartWave();
}

void InfinityModeController::OnNextTurn() {
    // The goal rises by 100 at multiplier 1, by 600 at 2 and by 1600 at 4. The sum is made in
    // double because an int could overflow before Bounded gets it.
    scoreNeed_ = Bounded(double(scoreNeed_) + (currentInfinityMultipler_ - 1) * 500 + 100);
}

// ---- the score --------------------------------------------------------------------------------------------

void InfinityModeController::SetCurrentScore(int score) {
    currentScore_ = Bounded(score);
    // Goes out before EndTurn, so listeners get the goal of the turn that this score completes.
    // The score isn't reset, and any surplus counts towards the next goal.
    EventDispatcher::Dispatch(EventKey::ScoreChangedParam{currentScore_, scoreNeed_});
    if (currentScore_ >= scoreNeed_)
        EndTurn();
}

int InfinityModeController::CalculateRankPoint() const {
    constexpr int kHighesScore = 10;
    // The halving rounds down: 9 gives 4, while 10 gives 10.
    return currentScore_ < kHighesScore ? currentScore_ / 2 : currentScore_;
}

void InfinityModeController::OnTakeScore(int score) {
    // OnMinibossDie calls SetCurrentScore directly, because its points would be dropped here if
    // the miniboss still counted as present.
    if (!IsGuardianThere())
        SetCurrentScore(currentScore_ + score);
}

void InfinityModeController::OnRemoveEnemy(int score) {
    OnTakeScore(Bounded(currentInfinityMultipler_ * float(score)));
    // With multiplier 4, an enemy worth 30 gives 120 score and 6 pass experience. The experience
    // is paid even while a guardian blocks the score.
    AddPassExp(Bounded(currentInfinityMultipler_ * float(score) / 20));
    TurnModeController::OnRemoveEnemy(score);
}

void InfinityModeController::OnMinibossDie() {
    SetCurrentScore(currentScore_ + Bounded(currentInfinityMultipler_ * 100));
}

// ---- levels and the end -----------------------------------------------------------------------------------

void InfinityModeController::OnLevelUp() {
    // ExpMultipler returns this copy, so a doubling between two levels has no effect on it until
    // the next level. It is set first so that the base class already works with the new value.
    offsetInfinityMultiple_ = currentInfinityMultipler_;
    TurnModeController::OnLevelUp();
}

float InfinityModeController::ExpRate(bool, bool isSkiped) const {
    // With CurrentWave() at 4 the rate is 0.5, or 0.4 if skipped. Winning makes no difference.
    return float(CurrentWave()) * (isSkiped ? 0.1f : 0.125f);
}

void InfinityModeController::Lose() {
    LogInfo("Infinity Lose");
    ShowResult();
}

void InfinityModeController::ShowResult() {
    auto record = InfinityModeData::Instance();
    // Must come before the popup, which shows the points that this call computes.
    record->SendData(currentScore_);
    if (Ref<ResultPopup> popup = PopupHUD::Instance()->Show<ResultPopup>())
        popup->SetWin(false).InfinitySetContent(record->point).OnClose(GoHome);
}
