/*
 * Runs the offer with the two wheels. The winning place is drawn by percents before the light
 * moves, the light is led to it, and the prize claimed is the one that this place shows. Closing
 * the reward popup of the free wheel brings up the second wheel, or hides the offer if no spins
 * are left today. spin_ refers to the running routine so that OnHide can stop it.
 */
#include "runs/offers/ads_spin_popup.h"
#include "app/sound_manager.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_hitbox.h"
#include "economy/reward_popup.h"
#include "foundation/random_helper.h"
#include "mods/chosen_mods.h"
#include "runs/game_controller.h"
#include "runs/hud/combat_panel.h"
#include "services/ads_manager.h"
#include "services/tracking.h"
#include "ui/frames/layers.h"
#include "ui/widgets/button_base.h"

COMPONENT(AdsSpinItem);
COMPONENT(SpinWheel);
COMPONENT(AdsSpinPopup);
ASSET(WaveAdsSpinCondition);

bool WaveAdsSpinCondition::CheckCondition(const ShipBase& ship) const {
    return ship.shipHitbox->hitDamageInWave;
}
Ref<Frame> WaveAdsSpinCondition::Open() const { return IngameHUD::Instance()->Show<AdsSpinPopup>(); }

// ---- a wheel ----------------------------------------------------------------------------------------------

void SpinWheel::SetRewards(const std::vector<SpinPrize>& prizes) {
    // Needs at least one prize for each item; further prizes are ignored.
    for (size_t i = 0; i < items.size(); ++i) {
        items[i]->SetModel(prizes[i].reward).Show();
        items[i]->tile->color = prizes[i].isSpecial ? highlightColor : normalColor;
    }
}

// The steps grow with i, from 0.05 s at i = 0 to 0.162 s at i = 28. With the default values and a
// start at 0, their sum passes 3 s at i = 28. With 8 items and chosen = 2, the light then runs on
// to i = 34, because 34 % 8 is 2.
Routine SpinWheel::Spin(size_t chosen) {
    float elapsed = 0;
    for (int i = Random::Range(0, int(items.size())); i < numberChoose; ++i) {
        size_t place = size_t(i) % items.size();
        float step = deltaChoose + acceleration * float(i);
        elapsed += step;
        if (place == chosen && elapsed >= totalTime)
            break;
        items[place]->passAnimation.Play();
        SoundManager::PlayRandomMod();
        co_await Seconds(step);
    }
    // Reached through the break or through the limit numberChoose; either way the chosen place
    // wins.
    items[chosen]->winAnimation.Play();
    SoundManager::PlayChooseMod();
    co_await Seconds(1);
}

// ---- the offer --------------------------------------------------------------------------------------------

void AdsSpinPopup::OnCreate() {
    spinLayout->spinButton->onClick.Add(this, [this] {
        spin_ = StartRoutine(
            Spin(spinLayout, AdsSpinData::Instance()->luckyPercent, {this, &AdsSpinPopup::SpinLayoutDone}));
    });
    bonusLayout->spinButton->onClick.Add(this, &AdsSpinPopup::OnSpin);
    backButton->onClick.Add(this, [this] { Hide(); });
}

void AdsSpinPopup::OnShow() {
    spinLayout->SetRewards(AdsSpinData::Instance()->LuckyRewards());
    spinLayout->object.SetActive(true);
    bonusLayout->object.SetActive(false);
}

void AdsSpinPopup::OnHide() {
    spin_.Stop(); // the run's time can run out during a spin
    GameController::Instance()->Combat()->showModInfo->ShowNewMod();
}

// The percents come by value, because the routine lives on after the call that starts it. The
// input stays locked until the routine ends.
Routine AdsSpinPopup::Spin(Ref<SpinWheel> wheel, std::vector<int> percents, Action<> done) {
    Hold inputLock = HUDManager::IgnoreUserInput(*this);
    size_t chosen = size_t(RandomHelper::RandomWithPercent(percents));
    co_await wheel->Spin(chosen);
    PopupHUD::Instance()
        ->Show<RewardPopup>()
        ->UpdateUI(ItemExtension::Claim({wheel->items[chosen]->Model}))
        .AddOnClose(done);
}

void AdsSpinPopup::SpinLayoutDone() {
    auto data = AdsSpinData::Instance();
    if (!data->Spinable())
        return Hide();
    spinLayout->object.SetActive(false);
    bonusLayout->object.SetActive(true);
    bonusLayout->SetRewards(data->BonusRewards());
    // The bonus spin of an earlier offer may have switched this button off.
    bonusLayout->spinButton->SetState(true);
    timeLeft->Set(Format("Time left: {0}", data->SpinsLeft()));
}

// Shows a video, and then turns the second wheel. Each offer allows this only once.
void AdsSpinPopup::OnSpin() {
    AdsManager::ShowRewardVideo({this, [this] { spin_ = StartRoutine(SpinBonus()); }});
}

Routine AdsSpinPopup::SpinBonus() {
    // Locks the input, because a player who closed the popup now would lose the spin that he has earned.
    Hold inputLock = HUDManager::IgnoreUserInput(*this);
    Tracking::TrackingEventRewardAds("ads_spin");
    co_await RealSeconds(1);
    auto data = AdsSpinData::Instance();
    // The spin is counted before the wheel turns, so stopping the routine later doesn't give it
    // back.
    data->DeSpin();
    timeLeft->Set(Format("Time left: {0}", data->SpinsLeft()));
    bonusLayout->spinButton->SetState(false);
    // From here on, spin_ refers to the wheel's routine, which OnHide must be able to stop. The
    // callback is empty, so nothing follows the reward popup.
    spin_ = StartRoutine(Spin(bonusLayout, data->bonusPercent, {}));
}
