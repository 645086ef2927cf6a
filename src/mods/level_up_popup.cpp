/*
 * Announces new account levels in a popup, one level at a time. The level-up event calls OpenAll,
 * Open advances pointLevelup, and OnShow fills the lists for that level and starts Story, which
 * plays the animation. Closing the popup calls OpenAll again, so the chain runs until HasNewLevel
 * is false. Taps are held off during the animation, and the closing tap passes the shown rewards
 * to the head panel.
 */
#include "mods/level_up_popup.h"
#include "app/sound_manager.h"
#include "economy/head_panel.h"
#include "economy/item_view.h"
#include "economy/level_progress_data.h"
#include "foundation/event_dispatcher.h"
#include "mods/mod_generator.h"
#include "ui/frames/layers.h"

COMPONENT(LevelUpModItem);
COMPONENT(LevelUpModLayout);
COMPONENT(LevelUpPopup);

// A component of the head panel. It shows the popup when the player reaches a level while he is in the menus.
class LevelUpAnnouncer : public Component {
public:
    FIELDS(Component)
    void OnCreate() override {
        EventDispatcher::AddListener(EventKey::OnLevelSystemUp, this, [] { LevelUpPopup::OpenAll(); });
    }
};
COMPONENT(LevelUpAnnouncer);

void LevelUpModLayout::OnCreate() {
    // The panel is its own button: a tap on the open description closes it.
    infoPanel->Get<ButtonBase>()->onClick.Add(this, [this] { infoPanel->SetActive(false); });
}
void LevelUpModLayout::OnNewRow(LevelUpModItem& item) {
    // Model is read when the tap comes, so a row that has been given another card describes the
    // new one.
    item.selectButton->onClick.Add(this, [this, &item] {
        infoIcon->picture = item.Model->icon;
        modName->Set(item.Model->nameMod);
        modDescription->Set(item.Model->modDescription);
        infoPanel->SetActive(true);
    });
}

// Returns the cards in the order of the level's ids. An id without a matching card is skipped, and
// a level that unlocks nothing gives an empty list.
static std::vector<Ref<ModData>> ModsOf(int level) {
    std::vector<Ref<ModData>> found;
    for (int id : LevelProgressData::Instance()->unlockFeature.GetUnlockMods(level))
        for (const Ref<ModData>& mod : ModGenerator::Instance()->allMods)
            if (mod->modId == id)
                found.push_back(mod);
    return found;
}

Ref<LevelUpPopup> LevelUpPopup::Open() {
    // Must come before Show, because OnShow takes the level to announce from this counter.
    ++LevelProgressData::Instance()->pointLevelup;
    return PopupHUD::Instance()->Show<LevelUpPopup>();
}

void LevelUpPopup::OpenAll() {
    // A level gained while the popup is open needs no second popup: the open one calls OpenAll
    // when it closes.
    if (LevelProgressData::Instance()->HasNewLevel() && !PopupHUD::Instance()->GetActiveFrame<LevelUpPopup>())
        Open()->OnClose(&LevelUpPopup::OpenAll);
}

void LevelUpPopup::OnShow() {
    auto account = LevelProgressData::Instance();
    // Stays within the level table: with 31 entries the highest level shown is 30.
    int level = std::min(account->pointLevelup, int(account->expProgress.size()) - 1);
    levelText->Set(Format("{0}", level));
    // Rewards are counted from 0, so level 5 reads the reward at 4.
    std::vector<ItemStack> reward = account->LevelReward(level - 1);
    levelUpRewardLayout->SetItems({reward.begin(), reward.end()}).Show();
    levelUpModLayout->SetItems(ModsOf(level)).Show();
    // Hides the card description, which can be open if the back key closed the popup.
    levelUpModLayout->infoPanel->SetActive(false);

    SetTapState(false, true);
    tabtoHideGO->SetActive(false);
    StartRoutine(Story());
}

Routine LevelUpPopup::Story() {
    SoundManager::PlayLevelup();
    // Resets what an earlier showing left behind, since the same parts are animated each time.
    modMenuGO->SetActive(false);
    rewardGO->transform.SetLocalScale(0); // keeps its place, so that the cards above it stay where they are
    levelEffect->SetActive(false);
    whiteLevelImage->color.a = 1;
    levelText->object.SetActive(false);
    const Ref<Object> mods = &levelUpModLayout->object, rewards = &levelUpRewardLayout->object;
    // Relies on OnShow having filled both lists already; the rows must exist to be hidden.
    for (const Ref<Object>& list : {mods, rewards})
        for (const Ref<Object>& item : list->Children())
            item->transform.SetLocalScale(0); // hidden until Flash shows it

    co_await ComeIn(levelGO);
    levelText->object.SetActive(true);
    levelText->transform.SetLocalScale(1.3f);
    Tween::Scale(levelText->transform, {1, 1}, timeShow).Unscaled();
    // The light goes on only once the white has faded. Nothing waits for this, so the story
    // continues meanwhile.
    Tween::Fade(*whiteLevelImage, 0, timeShow).Unscaled().OnComplete(this, [this] {
        levelEffect->SetActive(true);
    });

    if (!levelUpModLayout->GetAllItem().empty()) {
        co_await ComeIn(modMenuGO);
        co_await ComeIn(mods);
        // Not awaited, so the reward block comes in while the cards are still flashing. The flash
        // of the rewards is awaited, and only then can the popup be closed.
        StartRoutine(Flash(mods, 0.3f));
    }
    co_await ComeIn(rewardGO);
    co_await ComeIn(rewards);
    co_await RealSeconds(0.5f);
    co_await Flash(rewards, 0.2f);
    tabtoHideGO->SetActive(true);
    SetTapState(true, true);
}

// Shrinks a block from 1.5 times its size to normal. Tween and wait both take timeShow in real
// time, so the caller continues when the block has settled.
Routine LevelUpPopup::ComeIn(Ref<Object> block) {
    block->SetActive(true);
    block->transform.SetLocalScale(1.5f);
    Tween::Scale(block->transform, {1, 1}, timeShow).Ease(Ease::Linear).Unscaled();
    co_await RealSeconds(timeShow);
}

// The list's items appear one after another, each in a white flash of `seconds`.
Routine LevelUpPopup::Flash(Ref<Object> list, float seconds) {
    for (const Ref<Object>& item : list->Children()) {
        // Inactive rows are skipped without a pause, which would otherwise show as a gap in the
        // rhythm.
        if (!item->Active())
            continue;
        item->transform.SetLocalScale(1.2f);
        Tween::Scale(item->transform, {1, 1}, seconds).Unscaled();
        // Each item needs a child named "white" with a Graphic.
        Graphic& white = *item->Find("white")->Get<Graphic>();
        white.color.a = 1;
        Tween::Fade(white, 0, seconds).Unscaled();
        // Waits deltaShow, not the length of the flash: with 0.2 and a flash of 0.3, the next item
        // starts before the last has faded.
        co_await RealSeconds(deltaShow);
    }
}

void LevelUpPopup::OnCloseButtonClicked() {
    // Ignores the call while Story still holds the taps off.
    if (!closeTap->interactable)
        return;
    // Runs before the base class closes the popup, while the rows still have their places on the
    // screen.
    for (const Ref<ItemView>& item : levelUpRewardLayout->Rows())
        if (item->object.Active())
            HeadPanel::Collect(item->Model, item->transform.Position());
    BasePopup::OnCloseButtonClicked();
}
