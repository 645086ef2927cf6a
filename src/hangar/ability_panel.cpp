/*
 * Shows abilities as tiles, sells a random upgrade and presents the result. LoadData fills the
 * tiles and the purchase controls from AbilityCollectorData; it runs when the panel is shown and
 * again after the roulette. A press on the button takes the price, starts Choose and dispatches
 * OnUpgradeAbility. Choose gets the result from Upgrade first, so the hops that follow are pure
 * show, and then opens the info card with its upgrade board. A tap on an unlocked tile opens the
 * same card with its normal board.
 */
#include "hangar/ability_panel.h"
#include "app/sound_manager.h"
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "foundation/event_dispatcher.h"
#include "foundation/game_action.h"
#include "foundation/random_helper.h"
#include "ui/frames/layers.h"
#include "ui/widgets/trellis_layout.h"

COMPONENT(AbilityItemView);
COMPONENT(AbilityCollectionDisplayer);
COMPONENT(AbilityInfoView);
COMPONENT(AbilityPanel);

static std::string LevelText(const AbilityData& ability) {
    // Levels are stored from zero, so a stored level of 0 reads "Lv.1".
    return ability.IsMaxLevel() ? "MAX" : Format("Lv.{0}", ability.CurrentLevel() + 1);
}

void AbilityItemView::OnCreate() {
    btnSelect->onClick.Add(this, [this] {
        // The model is read at the click, not when the handler is added, so the tile answers for
        // the ability it holds at that moment. A locked tile ignores the tap.
        if (Model->IsUnlocked())
            AbilityInfoView::Open(*this);
    });
}
void AbilityItemView::Show() {
    imgIcon->picture = Model->icon;
    // A locked tile keeps the frame that the image already has.
    if (Model->IsUnlocked())
        imgFrame->picture = Model->frame;
    abilityName->Set(Model->abilityName);
    txtLevel->Set(LevelText(*Model));
    unlockGraphic->SetActive(Model->IsUnlocked());
    lockGraphic->SetActive(!Model->IsUnlocked());
}

void AbilityCollectionDisplayer::OnNewRow(AbilityItemView& item) {
    Get<TrellisLayout>()->AddItem(item.object);
}
Ref<AbilityItemView> AbilityCollectionDisplayer::GetItemView(const AbilityData& ability) const {
    // Rows are matched by address, not by value. The ability must therefore be one of the objects
    // that LoadData passed to SetItems.
    return *std::ranges::find_if(
        Rows(), [&](const Ref<AbilityItemView>& row) { return row->Model.Find() == &ability; });
}

void AbilityInfoView::Open(const AbilityItemView& tile, bool isUpgrade) {
    const AbilityData& ability = *tile.Model;
    auto card = PopupHUD::Instance()->Show<AbilityInfoView>();
    const AbilityStatInfo& stat = ability.abilityStat;
    card->SetTile(ability.abilityName);
    card->imgIcon->picture = ability.icon;
    card->imgFrame->picture = ability.frame;
    card->abilityName->Set(ability.abilityDescription);
    card->txtLevel->Set(ability.IsMaxLevel() ? "Level MAX" : LevelText(ability));
    card->txtStatInfo->Set(ability.GetDescription());
    // After a raise from stored level 2 to 3, these two lines show the values for 2 and 3. The
    // card must therefore be filled after Upgrade has run.
    card->abilityPreValue->Set(stat.GetValueString(ability.CurrentLevel() - 1));
    card->abilityAfterValue->Set(stat.GetValueString(ability.CurrentLevel()));
    card->upgradeInfoBoard->SetActive(isUpgrade);
    card->normalInfoBoard->SetActive(!isUpgrade);
    card->light->SetActive(isUpgrade);
    card->MoveTo(tile.transform.Position());
}

void AbilityInfoView::MoveTo(Vec2 position) {
    // The card's greatest distance from the middle, in canvas units, so that the card stays on the screen.
    constexpr float kFarthest = 150;
    // The tile's position is set first and then read back as an anchored position, which is what
    // the limit applies to. An x of 220 becomes 150 and -40 stays; y isn't limited. The light is
    // placed last, so that it follows the corrected card.
    body->transform.SetPosition(position);
    const Vec2 place = body->AnchoredPosition();
    body->SetAnchoredPosition({std::clamp(place.x, -kFarthest, kFarthest), place.y});
    light->transform.SetPosition(body->transform.Position());
}

// ---- the panel --------------------------------------------------------------------------------------------

void AbilityPanel::OnCreate() { btnUpgrade->onClick.Add(this, &AbilityPanel::OnUpgradeButtonClicked); }

void AbilityPanel::LoadData() {
    const AbilityCollectorData& abilities = *AbilityCollectorData::Instance();
    normalCollectionDisplayer->SetItems(abilities.normalAbilityDatas).Show();
    const bool hasPoint = abilities.currentPointUpgrade > 0;
    purchase->SetActive(!abilities.IsComplete());
    contentLevelWarning->SetActive(!hasPoint);
    // The stored level counts from zero: 4 means the player is at level 5, and the text names
    // level 6.
    txtLevelWarning->Set(Format("{0}", LevelProgressData::Instance()->GetCurrentLevel() + 2));
    // A point makes the button visible, while CanUpgrade decides its state and the halo.
    btnUpgrade->object.SetActive(hasPoint);
    btnUpgrade->SetTitle(Format("{0}", abilities.Price().a));
    btnUpgrade->SetIconSprite(abilities.Price().GetItem()->icon);
    btnUpgrade->SetState(abilities.CanUpgrade());
    halo->SetActive(abilities.CanUpgrade());
}

void AbilityPanel::OnUpgradeButtonClicked() {
    Inventory::Instance()->Remove(AbilityCollectorData::Instance()->Price(), "upgrade_ability");
    StartRoutine(Choose());
    EventDispatcher::Dispatch(EventKey::OnUpgradeAbility);
}

// The roulette: a highlight hops over the other tiles, slower with each hop, and stops on the ability that
// was raised.
Routine AbilityPanel::Choose() {
    // The lock is a local of the routine, so it lasts through the pauses until the card has been
    // opened.
    Hold inputLock = HUDManager::IgnoreUserInput(*this);
    auto abilities = AbilityCollectorData::Instance();
    Ref<AbilityData> raised = abilities->Upgrade(), previous;
    for (int i = 0; i < numberChoose; ++i) {
        std::vector<Ref<AbilityData>> others = abilities->normalAbilityDatas;
        // Leaving out the raised ability keeps the highlight from giving the result away, and
        // leaving out the previous one prevents two hops in a row on one tile. If the pick is
        // null, no tile hops, but the sound and the pause go on.
        std::erase(others, raised);
        std::erase(others, previous);
        previous = RandomHelper::RandomInCollection(others);
        if (previous)
            normalCollectionDisplayer->GetItemView(*previous)->hop.Play();
        SoundManager::PlayRandomMod();
        // With the default settings the pauses grow from 0.08 to 0.26 seconds, 1.7 seconds in
        // total.
        co_await Seconds(deltaChoose + acceleration * float(i));
    }
    const Ref<AbilityItemView> tile = normalCollectionDisplayer->GetItemView(*raised);
    tile->chosen.Play();
    SoundManager::PlayLevelup();
    co_await Seconds(10 * deltaChoose);
    // The tiles are refreshed only now, because a new level text during the hops would reveal the
    // result.
    LoadData();
    AbilityInfoView::Open(*tile, true);
}

// True if the abilities tab shows its badge.
CONDITION(AbilityUpgradeableCondition) {
    const LevelProgressData& account = *LevelProgressData::Instance();
    // The unlock level counts from one, hence the + 1: a stored level of 4 meets an unlock level
    // of 5.
    return account.GetCurrentLevel() + 1 >= account.unlockFeature.levelUnlockAbility &&
           AbilityCollectorData::Instance()->CanUpgrade();
}
