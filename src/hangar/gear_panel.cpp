#include "hangar/gear_panel.h"
#include "combat/ship/player_stat_manager.h"
#include "foundation/game_action.h"
#include "hangar/equipment_lesson.h"
#include "hangar/gear_detail_popup.h"
#include "hangar/gear_slot_popup.h"
#include "hangar/ship_data.h"

COMPONENT(GearItemView);
COMPONENT(GearContainer);
COMPONENT(GearSlotItem);
COMPONENT(GearMenuBarItem);
COMPONENT(GearPanel);

// ---- pieces and slots -------------------------------------------------------------------------------------

void GearItemView::Show() {
    icon->picture = Model->GetHardData()->GetIcon(Model->currentRank);
    frame->picture = Model->CurrentRaretyData().frame;
    equippedGO->SetActive(Model->isEquiped);
    newGO->SetActive(!Model->isNewChecked);
    notification->SetActive(!Model->IsMaxRank() &&
                            GearInventory::Instance()->GearHasCombo(Model->id, Model->currentRank));
}

void GearContainer::OnNewRow(GearItemView& item) {
    item.selectButton->onClick.Add(this, [this, &item] { onSelect(Gear(item.Model)); });
}

void GearSlotItem::OnCreate() {
    selectButton->onClick.Add(this, [this] { GearSlotItemDetailPopup::Open(Model); });
}
void GearSlotItem::Show() {
    const Gear gear = Model->IsExist() ? Model->ItemEquip() : nullptr;
    iconGear->picture = gear ? gear->GetHardData()->GetIcon(gear->currentRank) : emptyIcon;
    iconGear->color.a = gear ? 1 : 0.3f;
    bgGear->picture = gear ? gear->CurrentRaretyData().frame : emptyFrame;
    levelText->Set(Format("{0}", Model->CurrentLevel() + 1));
    levelText->color = gear ? gear->CurrentRaretyData().color : Color{};
    upgradeableGO->SetActive(Model->Enhanceable() && Model->EnoughLevel());
}

void GearMenuBarItem::SetFocus(bool focus) {
    button->Get<Rect>()->SetWidth(focus ? widthOnFocus : width);
    background->color.a = focus ? 1 : 0;
    icon->color.a = focus ? 1 : 0.5f;
    mainName->object.SetActive(focus);
}

// ---- the panel --------------------------------------------------------------------------------------------

void GearPanel::OnCreate() {
    for (size_t i = 0; i < gearMenuBar.size(); ++i)
        gearMenuBar[i]->button->onClick.Add(this, [this, i] {
            cType_ = i;
            UpdateGearContainer();
        });
    gearContainer->onSelect.Add(this, [](const Gear& gear) { GearDetailItemPopup::Open(gear); });

    auto refresh = [this] {
        if (Showed())
            UpdateUI();
    };
    EventDispatcher::AddListener<EventKey::OnEquipGear>(this, refresh);
    for (int event : {EventKey::OnGearInventoryChange, EventKey::OnUpgradeGear, EventKey::OnInventoryChanged})
        EventDispatcher::AddListener(event, this, refresh);
}

void GearPanel::OnShow() { UpdateUI(); }
void GearPanel::OnResume() {
    object.SetActive(true);
    UpdateUI();
}
void GearPanel::OnHide() { EventDispatcher::Dispatch(EventKey::OnAllNewGearChecked); }

static void ShowDrone(const Ref<Image>& image, const Ref<GearSlotData>& slot) {
    image->object.SetActive(slot->IsExist());
    if (slot->IsExist())
        image->picture = slot->ItemEquip()->GetHardData()->icon;
}

void GearPanel::UpdateUI() {
    const auto slots = GearInventory::Instance()->Slots();
    for (size_t i = 0; i < slots.size(); ++i)
        gearEquipment[i]->SetModel(slots[i]).Show();
    shipIcon->picture = ShipData::Instance()->GetCurrentShip()->GetIcon();
    ShowDrone(droneLIcon, GearInventory::Instance()->droneLSlot);
    ShowDrone(droneRIcon, GearInventory::Instance()->droneRSlot);
    ChangeStatInfor();
    UpdateGearContainer();
}

void GearPanel::UpdateGearContainer() {
    static constexpr const char* names[] = {"weapon", "shield", "core", "engine", "drone"};
    for (size_t i = 0; i < gearMenuBar.size(); ++i)
        gearMenuBar[i]->SetFocus(i == cType_);

    GearInventory& inventory = *GearInventory::Instance();
    inventory.SortByRarety();
    std::vector<Gear> gears = cType_ < 4 ? inventory.GetGears(GearType(cType_ + 1)) : inventory.GetDrones();
    gearContainer->SetItems(gears).Show();
    for (const Gear& gear : gears) // it has been seen: the next list doesn't mark it
        gear->isNewChecked = true;
    if (const Gear subject = EquipmentLesson::Subject()) {
        EquipmentLesson::Assign(EquipmentLesson::KindTab,
                                gearMenuBar[size_t(subject->GetHardData()->gearType) - 1]->button->object);
        if (auto row = std::ranges::find(gears, subject); row != gears.end())
            EquipmentLesson::Assign(EquipmentLesson::Piece,
                                    gearContainer->Rows()[size_t(row - gears.begin())]->selectButton->object);
    }
    backgroundNoItem->SetActive(gears.empty());
    noItemText->Set(Format("You have no {0}.", names[cType_]));
}

void GearPanel::ChangeStatInfor() {
    auto stats = PlayerStatManager::Instance();
    stats->LoadShipData();
    Count(attackValue, countingAttack_, oldAttackValue_, stats->damage.Value());
    Count(hpValue, countingHp_, oldHpValue_, stats->hp.Value());
}

void GearPanel::Count(const Ref<Text>& label, Tween& counting, int& shown, int value) {
    counting.Kill();
    if (!shown)
        shown = value;
    label->Set(Format("{0}", shown));
    if (shown != value)
        counting = Tween::Value(*this, float(shown), float(value), 0.5f, [label, &shown](float now) {
                       shown = int(now);
                       label->Set(Format("{0}", shown));
                   }).Ease(Ease::Linear);
}

// For the badge on the tab.
CONDITION(AllNewGearCondition) {
    return std::ranges::any_of(GearInventory::Instance()->GearItems(),
                               [](const Gear& gear) { return !gear->isNewChecked; });
}
CONDITION(UpgradeGearCondition) { // three of a kind
    const GearInventory& gears = *GearInventory::Instance();
    return std::ranges::any_of(
        gears.GearItems(), [&](const Gear& gear) { return gears.GearHasCombo(gear->id, gear->currentRank); });
}
CONDITION(EnhanceGearCondition) {
    return std::ranges::any_of(GearInventory::Instance()->Slots(),
                               [](const Ref<GearSlotData>& slot) { return slot->Enhanceable(); });
}
