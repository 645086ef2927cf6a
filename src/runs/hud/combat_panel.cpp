/*
 * Connects the run's events to the display. The events of start, waves, bosses and the run's state
 * arrive through the listeners that OnCreate() adds, and they update texts, bars and the banner.
 * The count-down shows the controls before it reports that it is complete. When the run is won or
 * lost, the controls go away and the other frames of this layer are closed. The pause button's
 * visibility also decides whether the back key can pause.
 */
#include "runs/hud/combat_panel.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_level.h"
#include "enemies/enemy_base.h"
#include "foundation/event_dispatcher.h"
#include "mods/chosen_mods.h"
#include "runs/game_controller.h"
#include "runs/hud/boss_health_bar.h"
#include "runs/hud/pause_popup.h"
#include "runs/hud/player_level_bar.h"
#include "ui/frames/layers.h"

COMPONENT(CombatPanel);

void CombatPanel::OnCreate() {
    btnPause->onClick.Add(this, [] { PausePopup::Open(); });
    // Pauses when the window loses the focus, so that the player doesn't come back into the middle of a
    // fight.
    Application::onFocus.Add(this, [this](bool gained) {
        // If another frame lies on top of this panel, losing the focus opens nothing.
        if (!gained && Hud()->IsFrameOnTop(this))
            StartRoutine(PauseBehindOthers());
    });
    EventDispatcher::AddListener<EventKey::OnStartGame>(this, [this] { OnStartGame(); });
    // OnStartGame() and OnWaveStart() are virtual, so a derived panel that overrides them gets
    // these events too.
    EventDispatcher::AddListener<EventKey::GameStartWaveParam>(
        this, [this](const EventKey::GameStartWaveParam& wave) { OnWaveStart(wave); });
    EventDispatcher::AddListener<EventKey::OnMinibossSpawnParam>(
        this,
        [this](const EventKey::OnMinibossSpawnParam& come) { SpawnBars(come.isSpawn, come.minibossBase); });
    EventDispatcher::AddListener<EventKey::OnBossSpawnParam>(
        this, [this](const EventKey::OnBossSpawnParam& come) { SpawnBars(come.isSpawn, come.bossBase); });
    EventDispatcher::AddListener<EventKey::GameStateChangedParam>(
        this, [this](const EventKey::GameStateChangedParam& change) {
            if (change.gameState == GameState::Win || change.gameState == GameState::Lose)
                MakeRoomForResult();
        });
    EventDispatcher::AddListener<EventKey::OnBossRage>(this, &CombatPanel::OnBossRage);
}

void CombatPanel::OnBack() {
    // HideAllUI() switches the button off, so the back key can't open the popup over a result.
    if (btnPause->object.Active())
        PausePopup::Open();
}

// Opens the pause popup when the window has lost the focus. Frames normally stop at that moment, so this
// function keeps them running until the popup is fully visible.
Routine CombatPanel::PauseBehindOthers() {
    OnBack();
    const Ref<PausePopup> pause = PopupHUD::Instance()->GetActiveFrame<PausePopup>();
    // There is no popup if the run can't be paused now. Then the program must not be kept running
    // in the background.
    if (!pause)
        co_return;
    Application::runInBackground = true;
    while (!pause->AtRest())
        co_await NextFrame();
    Application::runInBackground = false;
}

// ---- coming and going -------------------------------------------------------------------------------------

Routine CombatPanel::IEPlayGame(Action<> onComplete) {
    co_await NextFrame();
    animGotoPlay->object.SetActive(true);
    animGotoPlay->Play("Count");
    co_await Seconds(animGotoPlay->Seconds("Count"));
    animGotoPlay->object.SetActive(false);
    // The controls are visible before the callback runs, so whatever it starts finds the display
    // ready.
    ShowUI();
    onComplete();
}

void CombatPanel::ShowUI() {
    top->SetActive(true);
    btnPause->object.SetActive(true);
    playerLevelBar->object.SetActive(true);
    hideUI.Stop();
    showUI.Play();
}

void CombatPanel::HideAllUI() {
    btnPause->object.SetActive(false);
    showModInfo->object.SetActive(false);
    showUI.Finish();
    hideUI.Play();
}

// Closes everything that would lie over the result. An offer can be open, because a run with a time limit can
// end at any moment.
void CombatPanel::MakeRoomForResult() {
    HideAllUI();
    nextWaveTrans->object.SetActive(false);
    // The loop runs over a copy of the list, because Hide() may take a frame out of the original.
    // This panel itself stays, since it lies under the result.
    for (const Ref<Frame>& frame : std::vector(Hud()->GetActiveFrames()))
        if (frame.Find() != this)
            frame->Hide();
}

void CombatPanel::OnStartGame() {
    txtCurrentWave->Set(Format(" 1/{0}", GameController::Instance()->Mode().MaxWave()));
    txtChip->Set("0");
    // Without a ship there is nothing to listen to, and the coin text stays at 0.
    if (Ref<ShipBase> ship = GameController::Instance()->Ship()) {
        ship->onChipChanged.Add(this, [this](int chips) { txtChip->Set(Format("{0}", chips)); });
        playerLevelBar->AddListeners(*ship);
    }
}

// ---- waves ------------------------------------------------------------------------------------------------

void CombatPanel::OnWaveStart(const EventKey::GameStartWaveParam& wave) {
    // The event counts waves from 0: index 2 of 10 waves is shown as " 3/10".
    currentWave = wave.currentWaveIndex + 1;
    txtCurrentWave->Set(Format(" {0}/{1}", currentWave, GameController::Instance()->Mode().MaxWave()));
}

void CombatPanel::ShowNextWave() {
    // The next wave hasn't begun yet, so currentWave is still the previous number: 2 gives "WAVE
    // 3". In the tutorial, the first wave gets no banner.
    if (currentWave > 0 || !GameController::Instance()->IsTutorial())
        ShowContentWave({.text = Format("WAVE {0}", currentWave + 1)});
}

void CombatPanel::ShowClearWaveText() {
    if (currentWave > 0 || !GameController::Instance()->IsTutorial())
        clearEffect->Play();
}

// The banner opens in half a second, stays for banner.seconds, and closes in another half second
// by losing its height. With the default values this takes 1.5 seconds.
void CombatPanel::ShowContentWave(const Banner& banner) {
    nextWaveText->size = banner.fontSize;
    nextWaveText->Set(banner.text);
    const Ref<Rect> window = nextWaveText->object.Parent()->Get<Rect>();
    // The text gets its final size at once; only the banner around it is animated.
    nextWaveText->Get<Rect>()->SetSize(banner.size + window->SizeDelta());
    if (!nextWaveTrans->object.Active()) // a banner that is already open grows from its present size
        nextWaveTrans->SetSizeDelta({0, banner.size.y});
    nextWaveTrans->object.SetActive(true);
    // An earlier banner's tweens must end here, or its closing step would switch off the new
    // banner.
    Tween::KillAll(nextWaveTrans->transform);
    Tween::SizeDelta(*nextWaveTrans, banner.size, 0.5f)
        .Ease(Ease::OutCubic)
        .Unscaled(banner.unscaled)
        .OnComplete(this, [this, banner] {
            Tween::SizeDelta(*nextWaveTrans, {banner.size.x, 0}, 0.5f)
                .Delay(banner.seconds)
                .Unscaled(banner.unscaled)
                .OnComplete(this, [this, done = banner.onComplete] {
                    // The banner is switched off before the callback, so that the callback can
                    // open the next banner without having it hidden again.
                    nextWaveTrans->object.SetActive(false);
                    done();
                });
        });
}

// ---- bars -------------------------------------------------------------------------------------------------

void CombatPanel::SpawnBars(bool isSpawn, const Ref<EnemyBase>& boss) {
    // Bosses and minibosses share one bar, which counts them. Each event with isSpawn needs a
    // later one without it for the same enemy, or the bar stays visible.
    if (isSpawn)
        bossHealthBar->Add(*boss);
    else
        bossHealthBar->Remove(*boss);
}

void CombatPanel::OnBossRage(const EventKey::OnBossRage& rage) {
    (rage.isStart ? bossHealthBar->fadeOutAnimation : bossHealthBar->fadeInAnimation).Play();
}

bool CombatPanel::CanChooseMod() const { return playerLevelBar->CanChooseMod(); }
void CombatPanel::SetNumberLevelUp(int value, Action<> onComplete) {
    playerLevelBar->SetNumberLevelUp(value, std::move(onComplete));
}

std::string CombatPanel::GetLevelText() const {
    Ref<ShipBase> ship = GameController::Instance()->Ship();
    // With currentUpgradeLevel at 2 this gives "LEVEL 3!". Without a ship the text is empty.
    return ship ? Format("LEVEL {0}!", ship->shipLevel->currentUpgradeLevel + 1) : "";
}
