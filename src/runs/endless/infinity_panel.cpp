/*
 * Shows the player's line of the ranking and sells a run for energy. The texts are drawn from the
 * profile: the name input writes the new name there and then fires onConfirm, which redraws them.
 * Energy events refresh the "Play" button separately. While the name input is open the head panel
 * is hidden, and closing the input brings it back.
 */
#include "runs/endless/infinity_panel.h"
#include "app/scene_loader.h"
#include "combat/ingame_data.h"
#include "economy/head_panel.h"
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "economy/toolbar_scaler.h"
#include "foundation/event_dispatcher.h"
#include "runs/endless/infinity_mode_data.h"
#include "services/user_profile.h"
#include "ui/frames/layers.h"
#include "ui/frames/setting_popup.h"

COMPONENT(InfinityPlayerInfo);
COMPONENT(InfinityPanel);
COMPONENT(InfinityInputInfo);

static Profile& Player() { return UserProfile::Instance()->myProfile; }

void InfinityPlayerInfo::UpdateUI(int rank, const std::string& name, int lvl, int score) {
    iconTop->SetActive(rank == 1);
    // Rank 0 and ranks from 1000 up appear as dots; 999 is the last one shown as a number.
    playerRankText->Set(rank != 0 && rank < 1000 ? Format("{0}", rank) : "...");
    playerNameText->Set(name);
    playerLevelText->Set(Format("{0}", lvl));
    playerScoreText->Set(Format("{0}", score));
}

// ---- the screen -------------------------------------------------------------------------------------------

void InfinityPanel::OnCreate() {
    backButton->onClick.Add(this, [this] { Hide(); });
    btnPlay->onClick.Add(this, &InfinityPanel::OnPlayButtonClicked);
    changeNameButton->onClick.Add(this, [this] { inputInfo->object.SetActive(true); });
    signinGpsButton->onClick.Add(this, [this] {
        // The full refresh after the settings close also opens the name input if the profile has
        // no name by then.
        PopupHUD::Instance()->Show<SettingPopup>()->OnClose({this, &InfinityPanel::UpdateUI});
    });
    inputInfo->onConfirm.Add(this, &InfinityPanel::UpdateMyInfoUI);
    EventDispatcher::AddListener(EventKey::OnEnergyChanged, this, &InfinityPanel::UpdateButtonState);
}

void InfinityPanel::OnShow() {
    ToolbarScaler::Instance()->SetActive(false);
    UpdateUI();
}

void InfinityPanel::UpdateUI() {
    // Works both ways: opens the input for an empty name, and closes it if a name is there.
    inputInfo->object.SetActive(Player().userName.empty());
    energyPrice->Set(Format("{0}", InfinityModeData::Instance()->energyNeed.a));
    UpdateButtonState();
    UpdateMyInfoUI();
}
void InfinityPanel::OnHide() {
    // Closing the name input shows the head panel. The next screen may hide the head panel, so the name input
    // must close first.
    inputInfo->object.SetActive(false);
    ToolbarScaler::Instance()->SetActive(true);
}

void InfinityPanel::UpdateMyInfoUI() {
    const Profile& player = Player();
    playerName->Set("User: " + player.userName);
    playerScore->Set(Format("{0}", player.userData.score));
    // The stored level counts from 0, so level 0 is shown as 1.
    myInfo->UpdateUI(player.userData.rank, player.userName,
                     LevelProgressData::Instance()->GetCurrentLevel() + 1, player.userData.score);
}

void InfinityPanel::UpdateButtonState() {
    const bool canPlay = Inventory::Instance()->Enough(InfinityModeData::Instance()->energyNeed);
    btnPlay->SetState(canPlay);
    halo->SetActive(canPlay);
}

void InfinityPanel::OnPlayButtonClicked() {
    const ItemStack& price = InfinityModeData::Instance()->energyNeed;
    // Checks again at the moment of payment, so that no run starts and nothing is removed when the
    // energy is short.
    if (!Inventory::Instance()->Enough(price))
        return;
    Inventory::Instance()->Remove(price, "play_infinity");
    // Must be set before the scene loads, because GameController picks the mode from it when it
    // starts.
    IngameData::currentGameMode = GameMode::Infinity;
    SceneLoader::Instance()->LoadGamePlayScene();
}

// ---- the name ---------------------------------------------------------------------------------------------

void InfinityInputInfo::OnCreate() {
    confirmButton->onClick.Add(this, &InfinityInputInfo::OnConfirm);
    // Closing discards the typed text: the profile stays as it is and onConfirm doesn't fire.
    closeButton->onClick.Add(this, [this] { object.SetActive(false); });
    inputField->onSubmit.Add(this, [this] { OnConfirm(); });
    inputField->onChanged.Add(this, [this] { maxCharacterText->color = hintColor_; });
    // Remembers the normal color before a refused name can turn the text red. Typing or reopening
    // the input restores it.
    hintColor_ = maxCharacterText->color;
}

void InfinityInputInfo::OnEnable() {
    inputField->SetValue(Player().userName);
    inputField->Focus();
    // A player who has a name gets no close button, but the field is filled with that name, so
    // confirming it unchanged also leaves the input.
    closeButton->object.SetActive(Player().userName.empty());
    maxCharacterText->color = hintColor_;
    HeadHUD::Instance()->Hide<HeadPanel>();
}
void InfinityInputInfo::OnDisable() {
    // The input can also be disabled while the scene is being torn down, when the HUD may already
    // be gone.
    if (HeadHUD::Initialized())
        HeadHUD::Instance()->Show<HeadPanel>();
}

void InfinityInputInfo::OnConfirm() {
    const std::string& typed = inputField->Value();
    size_t first = typed.find_first_not_of(' ');
    // True for an empty text and for one made of spaces only. The input then stays open and the
    // old name is kept.
    if (first == std::string::npos) {
        maxCharacterText->color = {1, 0.3f, 0.37f, 1};
        inputField->Focus();
        return;
    }
    // Trims the spaces at both ends but keeps those inside: in "  Red B " the first letter is at 2
    // and the last at 6, which gives the 5 characters "Red B".
    Player().userName = typed.substr(first, typed.find_last_not_of(' ') + 1 - first);
    object.SetActive(false);
    // Comes last because the listener reads the new name from the profile.
    onConfirm();
}
