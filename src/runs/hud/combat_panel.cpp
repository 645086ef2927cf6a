#include "runs/hud/combat_panel.h"
#include "combat/ship/ship_base.h"
#include "foundation/event_dispatcher.h"
#include "runs/game_controller.h"
#include "runs/hud/pause_popup.h"
#include "runs/hud/player_health_bar.h"
#include "runs/hud/player_level_bar.h"
#include "ui/frames/layers.h"

COMPONENT(CombatPanel);

void CombatPanel::OnCreate() {
    btnPause->onClick.Add(this, [] { PopupHUD::Instance()->Show<PausePopup>(); });
    EventDispatcher::AddListener<EventKey::OnStartGame>(this, &CombatPanel::OnStartGame);
    EventDispatcher::AddListener<EventKey::GameStartWaveParam>(this, &CombatPanel::OnWaveStart);
}

Routine CombatPanel::IEPlayGame(Action<> onComplete) {
    ShowUI(false);
    co_await NextFrame();
    animGotoPlay->object.SetActive(true);
    animGotoPlay->Play("Count");
    co_await Seconds(animGotoPlay->Seconds("Count"));
    animGotoPlay->object.SetActive(false);
    ShowUI(true);
    onComplete();
}

void CombatPanel::ShowUI(bool show) {
    top->SetActive(show);
    playerLevelBar->object.SetActive(show);
    btnPause->object.SetActive(show);
}

void CombatPanel::OnStartGame() {
    txtCurrentWave->Set(Format("1/{0}", GameController::Instance()->Mode().MaxWave()));
    txtChip->Set("0");
    Ref<ShipBase> ship = GameController::Instance()->Ship();
    if (!ship)
        return;
    ship->onChipChanged.Add(this, [this](int chips) { txtChip->Set(Format("{0}", chips)); });
    playerLevelBar->Assign(*ship);
    playerHealthBar->Assign(*ship);
}

void CombatPanel::OnWaveStart(const EventKey::GameStartWaveParam& wave) {
    currentWave_ = wave.currentWaveIndex + 1;
    txtCurrentWave->Set(Format("{0}/{1}", currentWave_, GameController::Instance()->Mode().MaxWave()));
}

void CombatPanel::ShowNextWave() {
    nextWaveText->Set(Format("WAVE {0}", currentWave_ + 1));
    nextWaveTrans->object.SetActive(true);
    nextWaveTrans->SetSizeDelta({0, 180});
    Tween::SizeDelta(*nextWaveTrans, {550, 180}, 0.5f).Ease(Ease::OutCubic).OnComplete(this, [this] {
        Tween::SizeDelta(*nextWaveTrans, {550, 0}, 0.5f).Delay(0.5f).Unscaled().OnComplete(this, [this] {
            nextWaveTrans->object.SetActive(false);
        });
    });
}

void CombatPanel::ShowClearWaveText() {
    if (clearEffect)
        clearEffect->Play();
}

bool CombatPanel::CanChooseMod() const { return playerLevelBar->CanChooseMod(); }
void CombatPanel::SetNumberLevelUp(int value, Action<> onComplete) {
    playerLevelBar->SetNumberLevelUp(value, std::move(onComplete));
}

void CombatPanel::OnBack() {
    if (btnPause->object.Active())
        PopupHUD::Instance()->Show<PausePopup>();
}
