/*
 * Runs the campaign screen around one selected zone. The selection starts at the campaign's
 * current zone, the arrows move it, and UpdateUI redraws the whole screen from it and from the
 * saved progress. Only PlayGame writes the selection back to the campaign, so looking through the
 * zones doesn't change the current one. PlayGame then takes the energy, sets the game mode and
 * loads the game's scene after a short wait.
 */
#include "home/conqueror_panel.h"
#include "app/scene_loader.h"
#include "combat/ingame_data.h"
#include "economy/energy_data.h"
#include "economy/head_panel.h"
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "economy/more_energy_popup.h"
#include "economy/toolbar_scaler.h"
#include "foundation/event_dispatcher.h"
#include "home/home_lessons.h"
#include "liveops/home_badges.h"
#include "liveops/login_data.h"
#include "runs/campaign/conqueror_data.h"
#include "ui/frames/layers.h"
#include "ui/widgets/lockbar_notify.h"

COMPONENT(ConquerorPanel);

void ConquerorPanel::Check() const {
    if (zones.size() != ConquerorData::TotalZone)
        throw BadData(Format("'zones' needs {0} objects, one for each zone", ConquerorData::TotalZone));
}

void ConquerorPanel::OnCreate() {
    playGameButton->onClick.Add(this, &ConquerorPanel::PlayGame);
    playInfinityButton->onClick.Add(this, &ConquerorPanel::OpenInfinityPanel);
    previousZoneButton->onClick.Add(this, [this] { ChangeZone(-1); });
    nextZoneButton->onClick.Add(this, [this] { ChangeZone(1); });
    cZoneSelect_ = ConquerorData::Instance()->currentZoneIndex;
    // UpdateUI uses the selected zone as an index, so the zone is set before this. The panel
    // listens before OnLogin is sent, so it also hears a change of the gifts that the login
    // causes.
    HomeBadges::Gifts().onUpdate.Add(this, &ConquerorPanel::UpdateUI);
    EventDispatcher::Dispatch(EventKey::OnLogin);
    HomeLessons::CountArrival();
}

void ConquerorPanel::OnShow() {
    UpdateUI();
    ToolbarScaler::Instance()->SetActive(true);
    HeadHUD::Instance()->Show<HeadPanel>();
    HomeLessons::ShowTutorial(*this);
}

void ConquerorPanel::OnResume() {
    object.SetActive(true);
    UpdateUI();
    HomeLessons::ShowTutorial(*this);
}

// Doesn't test the range: it relies on UpdateUI, which hides the back arrow at the first zone and
// the forward arrow at the last. Going forward also clears the "new" mark of the zone that is
// reached.
void ConquerorPanel::ChangeZone(int by) {
    cZoneSelect_ += by;
    if (by > 0)
        ConquerorData::Instance()->zoneDatas[size_t(cZoneSelect_)].firstUnlock = false;
    UpdateUI();
}

// Counted from 1, as the player sees it, while unlockZoneIndex counts from 0. Index 2 gives 2 + 1
// = 3 and opens the mode; index 1 gives 2 and doesn't.
static constexpr int kEndlessZone = 3;
static bool IsEndlessOpen() { return ConquerorData::Instance()->unlockZoneIndex + 1 >= kEndlessZone; }

void ConquerorPanel::UpdateUI() {
    auto campaign = ConquerorData::Instance();
    const ZoneData& zone = campaign->zoneDatas[size_t(cZoneSelect_)];
    zoneName->Set(Format("Zone {0}: {1}", cZoneSelect_ + 1, zone.nameZone));
    highestWave->Set(zone.IsWon() ? "CLEAR!"
                                  : Format("Highest Wave: {0}/{1}", zone.highestWave, zone.MaxWave()));
    energyPrice->SetData(EnergyData::Instance()->energyNeedToPlay.a, CurrencyType::Energy);
    for (size_t i = 0; i < zones.size(); ++i)
        zones[i]->SetActive(i == size_t(cZoneSelect_));

    // True when the zone after the selected one is unlocked. With unlockZoneIndex at 1, zone 0 can
    // be played and left forward; zone 1 can be played, but its forward arrow shows the lock. The
    // "new" mark tests this first, so it reads the next zone's data only if that zone is unlocked.
    const bool open = cZoneSelect_ < campaign->unlockZoneIndex;
    playGameButton->SetState(cZoneSelect_ <= campaign->unlockZoneIndex);
    previousZoneButton->object.SetActive(cZoneSelect_ > 0);
    nextZoneButton->object.SetActive(cZoneSelect_ + 1 < ConquerorData::TotalZone);
    nextZoneButton->SetState(open);
    nextZoneButton->SetIconSprite(open ? nextZoneImage : lockNextZoneImage);
    newNextZoneGO->SetActive(open && campaign->zoneDatas[size_t(cZoneSelect_) + 1].firstUnlock);
    lockInfinity->SetActive(!IsEndlessOpen());

    const LevelProgressData& account = *LevelProgressData::Instance();
    const auto [wave, number] = account.GetCurrentLevelClaimable();
    reachZoneText->Set(account.GetMinLevelClaimable() < 0  ? "All claimed"
                       : number > ConquerorData::TotalZone ? "Coming soon"
                                                           : Format("Reach {0}-{1}", number, wave));
    const DailyLoginData& daily = *DailyLoginData::Instance();
    dailyLoginButton->SetActive(daily.CanUnlock() && !daily.IsComplete());
    RookieLoginButton->SetActive(!RookieLoginData::Instance()->IsComplete());
    lockbar->ResetState();
}

void ConquerorPanel::PlayGame() {
    if (!EnergyData::Instance()->EnoughEnergyToPlay()) {
        PopupHUD::Instance()->Show<MoreEnergyPopup>();
        return;
    }
    // Taken before the energy is removed and kept in a field, so it lasts through the wait below.
    // Otherwise a second tap in those 0.7 seconds would pay again.
    inputLock_ = HUDManager::IgnoreUserInput(*this);
    Inventory::Instance()->Remove(EnergyData::Instance()->energyNeedToPlay, "play_game");
    IngameData::currentGameMode = GameMode::Conqueror;
    // Must come before CurrentZone() is used, so that the mark is cleared on the chosen zone.
    ConquerorData::Instance()->SetCurrentZone(cZoneSelect_);
    ConquerorData::Instance()->CurrentZone().firstUnlock = false;
    EventDispatcher::Dispatch(EventKey::OnPlayConquerorMode);
    AfterReal(0.7f, [] { SceneLoader::Instance()->LoadGamePlayScene(); });
}

void ConquerorPanel::OpenInfinityPanel() {
    if (IsEndlessOpen())
        PanelHUD::Instance()->Show("InfinityPanel");
    else
        lockbar->SetOriginPos(playInfinityButton->transform.Position() - kUp)
            .SetContent(Format("Unlock at zone {0}!", kEndlessZone))
            .Show();
}
