/*
 * Runs the popups for raising a slot's level, choosing its gear and looking at materials. The
 * slot's popup leads to the list of gear that fits, and a tap there opens the gear's details with
 * the same slot. When a piece is equipped, OnEquipGear closes the list and redraws the slot's
 * popup. Raising a level takes a material and a price, and the two are checked so that neither is
 * spent without the other.
 */
#include "hangar/gear_slot_popup.h"
#include "app/sound_manager.h"
#include "economy/inventory.h"
#include "economy/pay.h"
#include "foundation/event_dispatcher.h"
#include "hangar/gear_detail_popup.h"
#include "hangar/timed_offers.h"
#include "ui/frames/layers.h"

COMPONENT(GearSlotItemDetailPopup);
COMPONENT(AssignGearPopup);
COMPONENT(GearMaterialItemView);
COMPONENT(GearMatrialDetailPopup);

// ---- a slot -----------------------------------------------------------------------------------------------

void GearSlotItemDetailPopup::Open(const Ref<GearSlotData>& slot) {
    auto popup = PopupHUD::Instance()->Show<GearSlotItemDetailPopup>();
    // The popup learns its slot only after Show, so its contents are filled by the UpdateUI that
    // follows.
    popup->data_ = slot;
    popup->UpdateUI();
}

void GearSlotItemDetailPopup::OnCreate() {
    enhanceButton->onClick.Add(this, &GearSlotItemDetailPopup::OnEnhanceButtonClick);
    // data_ is read at the tap, so this one handler serves whichever slot the popup was opened
    // for.
    assignButton->onClick.Add(this, [this] { AssignGearPopup::Open(data_); });
    EventDispatcher::AddListener<EventKey::OnEquipGear>(this, [this] {
        if (Showed())
            UpdateUI();
    });
}

std::string GearSlotItemDetailPopup::Gives(int level) const {
    // In a drone slot, coreStats holds hit points first and power second, as Check describes, but
    // the text puts power first. `level` counts from 0 and must have an entry in `values`.
    const LevelStatData& first = data_->coreStats[0];
    if (!data_->IsDroneSlot())
        return first.statData->GetDescription(first.values[size_t(level)].Value);
    auto value = [&](const LevelStatData& stat) {
        return stat.statData->GetValueString(stat.values[size_t(level)].Value);
    };
    return "D.Power: " + value(data_->coreStats[1]) + "\nD.HP: " + value(first);
}

void GearSlotItemDetailPopup::UpdateUI() {
    const int level = data_->CurrentLevel();
    const bool isMax = data_->IsMaxLevel(), enoughLevel = data_->EnoughLevel();
    const Gear gear = data_->IsExist() ? data_->ItemEquip() : nullptr;
    const RaretyData& rarety = gear ? gear->CurrentRaretyData() : GearData::Instance()->GetRarety(0);

    lockbarNotify->ResetState();
    SetTile(data_->gearSlotName);
    tileText->color = levelSlotText->color = rarety.color;
    mainIcon->object.SetActive(bool(gear));
    frameIcon->picture = gear ? rarety.frame : Picture("kit/tile-empty");
    if (gear)
        mainIcon->picture = gear->GetHardData()->icon;
    assignButton->SetTitle(gear ? "Change" : "Assign");

    levelSlotText->Set(Format("{0}", level + 1));
    currentlevelText->Set(Format("Level {0}", level + 1));
    currentDescriptionText->Set(Gives(level));
    for (const Ref<Object>& part : {nextLevelGO, materialGO})
        part->SetActive(!isMax);
    footerMaxLevel->SetActive(isMax);
    // Exactly one of the footer, the button and the level notice is visible.
    enhanceButton->object.SetActive(!isMax && enoughLevel);
    enhanceNotEnoughLevelGO->SetActive(!isMax && !enoughLevel);
    // The last level has no next one, so reading level + 1 below could run past the end of the
    // values.
    if (isMax)
        return;
    nextlevelText->Set(Format("Level {0}", level + 2));
    nextDescriptionText->Set(Gives(level + 1));
    // The account's level must be above the slot's, both counted from 0. A slot stored as 4 needs
    // an account stored as 5, which the player knows as level 6, so 2 is added.
    enhanceNotEnoughLevelText->Set(Format("{0}", level + 2));

    const LevelGear& next = data_->levels[size_t(level)];
    const ItemStack& material = next.enhanceRequire[0];
    const int owned = Inventory::Instance()->GetItem(material.i).a;
    materialIcon->picture = material.GetItem()->icon;
    // Exactly the needed amount is enough: 5 of 5 is green, 4 of 5 is red.
    materialText->Set(material.GetItem()->displayName +
                      (owned < material.a ? ": <color=\"red\"> " : ": <color=\"green\">") +
                      Format("{0}</color> /{1}", owned, material.a));
    ShowPrice(next.priceUpgrade, *enhanceButton);
}

// Opens the resource pack one frame after the player's tap. A popup that opens in the frame of a tap reacts
// to taps at once, so the player could tap on the pack by mistake: see Frame::Noticed.
void GearSlotItemDetailPopup::OnHide() { AfterReal(0, &ResourcesPackPopup::OpenIfWanted); }

void GearSlotItemDetailPopup::OnEnhanceButtonClick() {
    // The button is visible only below the last level, so this row exists.
    const LevelGear& next = data_->levels[size_t(data_->CurrentLevel())];
    const ItemStack& material = next.enhanceRequire[0];
    // If the player lacks the material, Pay(material) tells him so and returns false.
    const bool hasMaterial = Inventory::Instance()->Enough(material);
    // This only asks for the pack; OnHide opens it when this popup closes.
    if (!hasMaterial)
        IapPackData::Instance()->resourcePack.SetAppear(data_->materialID);
    // Without the material, Pay gets the material instead of the price, so the price can't be
    // taken for a step that won't happen.
    if (!Pay(hasMaterial ? next.priceUpgrade : material, "enhance", *enhanceButton))
        return;
    Inventory::Instance()->Remove(material, "enhance");
    // The level rises before the event, so listeners read the new one. This popup has no listener
    // for OnUpgradeGear and therefore updates itself.
    data_->Levelup();
    EventDispatcher::Dispatch(EventKey::OnUpgradeGear);
    UpdateUI();
    SoundManager::PlayLevelup();
    levelUp.Play();
    enhanceEffect->Play();
}

// ---- assigning gear ---------------------------------------------------------------------------------------

void AssignGearPopup::Open(const Ref<GearSlotData>& slot) {
    auto popup = PopupHUD::Instance()->Show<AssignGearPopup>();
    popup->data_ = slot;
    popup->SetTile("Choose Gear");
    const GearInventory& inventory = *GearInventory::Instance();
    std::vector<Gear> gears =
        slot->IsDroneSlot() ? inventory.GetDrones() : inventory.GetGears(slot->gearType);
    // Pieces in use are left out, so a drone that sits in one drone slot isn't offered for the
    // other.
    std::erase_if(gears, [](const Gear& gear) { return gear->isEquiped; });
    popup->SetMessage(slot->ItemEquip() ? "You have nothing else for it." : "You have nothing for it yet.",
                      gears.empty());
    // The list is moved away here, so the test for an empty list has to come before.
    popup->gears->SetItems(std::move(gears)).Show();
}

void AssignGearPopup::OnCreate() {
    gears->onSelect.Add(this, [this](const Gear& gear) { GearDetailItemPopup::Open(gear, data_); });
    EventDispatcher::AddListener<EventKey::OnEquipGear>(this, [this] {
        if (Showed())
            Hide();
    });
}

// ---- materials --------------------------------------------------------------------------------------------

void GearMaterialItemView::OnCreate() {
    // The icon is set once, while the amount is read again at each OnMaterialChanged.
    icon->picture = data->icon;
    Get<ButtonBase>()->onClick.Add(this, [this] { GearMatrialDetailPopup::Open(*data); });
    EventDispatcher::AddListener(EventKey::OnMaterialChanged, this, &GearMaterialItemView::UpdateUI);
}
void GearMaterialItemView::UpdateUI() {
    valueText->Set(Format("{0}", Inventory::Instance()->GetItem(data->id).a));
}

void GearMatrialDetailPopup::Open(const Item& material) {
    auto popup = PopupHUD::Instance()->Show<GearMatrialDetailPopup>();
    const int owned = Inventory::Instance()->GetItem(material.id).a;
    popup->SetTile(material.displayName);
    popup->icon->picture = material.icon;
    popup->descriptionText->Set(material.description);
    popup->quantity->Set(Format("{0}", owned));
    popup->quantityText->Set(Format("Quantity: {0}", owned));
}
