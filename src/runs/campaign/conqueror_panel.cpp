/*
 * Lets the player page through the open zones and pay energy to start a run. The choice lives in
 * cZoneSelect_: OnShow takes it from the campaign, the arrows move it, and PlayGame hands it to
 * IngameData. Paging alone leaves the campaign's current zone as it was.
 */
#include "runs/campaign/conqueror_panel.h"
#include "app/scene_loader.h"
#include "economy/energy_data.h"
#include "economy/inventory.h"
#include "foundation/event_dispatcher.h"
#include "runs/campaign/conqueror_data.h"
#include "runs/ingame_data.h"
#include "ui/frames/layers.h"
#include "ui/frames/setting_popup.h"
#include "ui/widgets/notification_text.h"

COMPONENT(ConquerorPanel);
COMPONENT(HomeStart);

void HomeStart::OnStart() { PanelHUD::Instance()->Show<ConquerorPanel>(); }

void ConquerorPanel::OnCreate() {
    settingButton->onClick.Add(this, [] { PopupHUD::Instance()->Show<SettingPopup>(); });
    playGameButton->onClick.Add(this, &ConquerorPanel::PlayGame);
    previousZoneButton->onClick.Add(this, [this] { ChangeZone(-1); });
    nextZoneButton->onClick.Add(this, [this] { ChangeZone(1); });
}

void ConquerorPanel::OnShow() {
    cZoneSelect_ = ConquerorData::Instance()->currentZoneIndex;
    UpdateUI();
}

void ConquerorPanel::ChangeZone(int by) {
    // Nothing checks the range here. It depends on UpdateUI, which switches off the left arrow at
    // the first zone and the right one at the newest open zone.
    cZoneSelect_ += by;
    ConquerorData::Instance()->zoneDatas[size_t(cZoneSelect_)].firstUnlock = false;
    UpdateUI();
}

void ConquerorPanel::UpdateUI() {
    auto campaign = ConquerorData::Instance();
    const ZoneData& zone = campaign->zoneDatas[size_t(cZoneSelect_)];
    zoneName->Set(Format("Zone {0}: {1}", cZoneSelect_ + 1, zone.nameZone));
    highestWave->Set(zone.IsWon() ? "CLEAR!"
                                  : Format("Highest Wave: {0}/{1}", zone.highestWave, zone.MaxWave()));
    energyPrice->Set(Format("{0}", EnergyData::Instance()->energyNeedToPlay.a));
    // The pictures repeat when there are fewer than zones: with 4, zone index 5 shows picture 1.
    // The list mustn't be empty, or this divides by zero.
    planet->picture = planets[size_t(cZoneSelect_) % planets.size()];
    previousZoneButton->object.SetActive(cZoneSelect_ > 0);
    nextZoneButton->SetState(cZoneSelect_ < campaign->unlockZoneIndex);
}

void ConquerorPanel::PlayGame() {
    // Tested before anything changes, so a refused start costs nothing and leaves the buttons
    // working.
    if (!EnergyData::Instance()->EnoughEnergyToPlay()) {
        NotificationText::Show("Insufficient Resources", NotificationText::Error);
        return;
    }
    // Comes before the payment, so that a second tap in the 0.7 seconds before the scene loads
    // can't pay again.
    HUDManager::IgnoreUserInput(true);
    Inventory::Instance()->Remove(EnergyData::Instance()->energyNeedToPlay, "play_game");
    IngameData::currentGameMode = GameMode::Conqueror;
    IngameData::currentZoneIndex = cZoneSelect_;
    EventDispatcher::Dispatch(EventKey::OnPlayConquerorMode);
    AfterReal(0.7f, [] { SceneLoader::Instance()->LoadGamePlayScene(); });
}
