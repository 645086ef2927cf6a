/*
 * Draws the hangar's gear tab and keeps it in step with the inventory. Taps on a slot or a piece
 * open popups, and the changes made there come back as events that redraw the panel while it is
 * shown. A full update goes through the slots, the ship, the drones, the totals and then the list.
 * Updating the list has a side effect: it marks the listed pieces as seen, so an extra update
 * makes their "new" marks disappear.
 */
#include "hangar/gear_panel.h"
#include "combat/ship/player_stat_manager.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_skin.h"
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "foundation/event_dispatcher.h"
#include "hangar/equipment_lesson.h"
#include "hangar/gear_detail_popup.h"
#include "hangar/gear_slot_popup.h"
#include "hangar/ship_data.h"
#include "ui/widgets/noti_listener.h"

COMPONENT(GearItemView);
COMPONENT(GearContainer);
COMPONENT(GearSlotItem);
COMPONENT(GearMenuBarItem);
COMPONENT(GearPanel);

// ---- pieces and slots -------------------------------------------------------------------------------------

static bool IsUpgradeable(const GearSoftData& gear) {
    // The piece must have hard data, which is used without a test. GetGears and GetDrones leave
    // out pieces that have none.
    const Ref<GearHardData> hard = gear.GetHardData();
    const int level = gear.currentLevel;
    // The price is read from row level - 1 and the material's amount from row level, so both rows
    // must exist. At level 3 these are rows 2 and 3.
    if (level < 1 || level >= int(hard->levels.size()))
        return false;
    const LevelProgressData& account = *LevelProgressData::Instance();
    // GetCurrentLevel counts from 0, a piece's level from 1. An account value of 4 becomes 5, so
    // pieces up to level 4 can go up.
    const int accountLevel = account.GetCurrentLevel() + 1;
    const ItemStack material{GearInventory::Instance()->SlotOf(hard->gearType)->materialID,
                             hard->levels[size_t(level)].enhanceRequire.at(0).a};
    return accountLevel >= account.unlockFeature.levelUnlockEnhanceGear && level < accountLevel &&
           Inventory::Instance()->Enough(hard->levels[size_t(level) - 1].priceUpgrade) &&
           Inventory::Instance()->Enough(material);
}

void GearItemView::Show() {
    icon->picture = Model->GetIcon();
    frame->picture = Model->CurrentRaretyData().frame;
    equippedGO->SetActive(Model->isEquiped);
    newGO->SetActive(!Model->isNewChecked);
    notification->SetActive(GearInventory::Instance()->CanFuse(*Model));
    if (upgradeableGO)
        upgradeableGO->SetActive(IsUpgradeable(*Model));
}

void GearContainer::OnNewRow(GearItemView& item) {
    // Model is read at the tap, so the handler follows the row if it gets another piece. The
    // listener receives a copy, which stays the same even if it causes the grid to be filled anew.
    item.selectButton->onClick.Add(this, [this, &item] { onSelect(Gear(item.Model)); });
}

void GearSlotItem::OnCreate() {
    selectButton->onClick.Add(this, [this] { GearSlotItemDetailPopup::Open(Model); });
}
void GearSlotItem::Show() {
    const Gear gear = Model->IsExist() ? Model->ItemEquip() : nullptr;
    iconGear->picture = gear ? gear->GetHardData()->icon : emptyIcon;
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
            if (cType_ == i)
                return; // another update would hide the red dots of new gear
            cType_ = i;
            UpdateGearContainer();
        });
    // With five tabs, slots 4 and 5 both give min(i, 4) = 4. This handler only remembers the tab;
    // the one in GearSlotItem opens the popup.
    for (size_t i = 0; i < gearEquipment.size(); ++i) // both drone slots belong to the last tab
        gearEquipment[i]->selectButton->onClick.Add(
            this, [this, i] { lastLookedAt_ = std::min(i, gearMenuBar.size() - 1); });
    gearContainer->onSelect.Add(this, [this](const Gear& gear) {
        lastLookedAt_ = cType_;
        GearDetailItemPopup::Open(gear);
    });

    // Events that arrive while the panel is hidden can be skipped, because OnShow updates
    // everything.
    auto refresh = [this] {
        if (Showed())
            UpdateUI();
    };
    EventDispatcher::AddListener<EventKey::OnEquipGear>(this, refresh);
    for (int event : {EventKey::OnGearInventoryChange, EventKey::OnUpgradeGear})
        EventDispatcher::AddListener(event, this, refresh);
    // Updates only the slots, because an update of the list would remove its "new" marks.
    EventDispatcher::AddListener(EventKey::OnInventoryChanged, this, [this] {
        if (Showed())
            UpdateSlots();
    });
}

void GearPanel::OnShow() {
    // A tab that the player switched to without opening a piece or slot isn't remembered.
    cType_ = lastLookedAt_;
    UpdateUI();
}
void GearPanel::OnResume() {
    object.SetActive(true);
    UpdateUI();
}
void GearPanel::OnHide() { EventDispatcher::Dispatch(EventKey::OnAllNewGearChecked); }

static void ShowDrone(const Ref<Image>& image, const Ref<GearSlotData>& slot) {
    image->object.SetActive(slot->IsExist());
    if (slot->IsExist())
        image->picture = slot->ItemEquip()->GetDroneData()->previewIcon;
}

void GearPanel::UpdateSlots() {
    const auto slots = GearInventory::Instance()->Slots();
    for (size_t i = 0; i < slots.size(); ++i)
        gearEquipment[i]->SetModel(slots[i]).Show();
}

void GearPanel::UpdateUI() {
    UpdateSlots();
    ShowShip();
    ShowDrone(droneLIcon, GearInventory::Instance()->droneLSlot);
    ShowDrone(droneRIcon, GearInventory::Instance()->droneRSlot);
    ChangeStatInfor();
    UpdateGearContainer();
}

// Shows the ship with a flame at each engine, as in a run.
void GearPanel::ShowShip() {
    const ShipInfor& ship = *ShipData::Instance()->GetCurrentShip();
    shipIcon->picture = ship.GetIcon();
    // The scale comes from the picture's longer side: a picture of 200 by 100 in a rect 400 wide
    // gives 400 / 200 = 2, times kDrawingUnits.
    const Vec2 drawn = shipIcon->picture.Size();
    // How long a unit of the field is in the panel's picture.
    const float unit = kDrawingUnits * shipIcon->Get<Rect>()->Width() / std::max(drawn.x, drawn.y);
    const ShipSkin& skin = *ship.ship->Get<ShipSkin>();
    for (size_t i = 0; i < shipEffects.size(); ++i) {
        shipEffects[i]->Tint(ship.trailColor);
        shipEffects[i]->Get<Rect>()->SetAnchoredPosition(skin.flames[i]->LocalPosition() * unit);
        // The first two flames are always shown, a further one only if the skin has a third flame
        // for this picture. skin.flames needs an entry for each effect.
        shipEffects[i]->object.SetActive(i < 2 || skin.HasThirdFlame(shipIcon->picture));
    }
}

void GearPanel::UpdateGearContainer() {
    static constexpr const char* names[] = {"weapon", "shield", "core", "engine", "drone"};
    for (size_t i = 0; i < gearMenuBar.size(); ++i)
        gearMenuBar[i]->SetFocus(i == cType_);

    GearInventory& inventory = *GearInventory::Instance();
    inventory.SortByRarety();
    // Tabs 0 to 3 stand for the gear types with the values 1 to 4. The last tab can't ask for one
    // type, because a drone's gearTypeSoft may name either drone slot.
    std::vector<Gear> gears = cType_ < 4 ? inventory.GetGears(GearType(cType_ + 1)) : inventory.GetDrones();
    // Show must run before the loop below, since the cells read isNewChecked to draw their marks.
    gearContainer->SetItems(gears).Show();
    for (const Gear& gear : gears) // the player sees the piece now, so the next update doesn't mark it as new
        gear->isNewChecked = true;
    for (const Ref<GearMenuBarItem>& tab : gearMenuBar)
        tab->Get<NotiListener>()->CheckToShow();
    // Assigned anew at each update, because the piece's row depends on the sorting and the open
    // tab. If the piece isn't in the open tab, only the button of its tab is assigned.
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
    // `shown` holds the number that a running count has reached, so the next count goes on from
    // there. Stopped at 150 on the way from 100 to 200, a new value of 300 counts from 150.
    counting.Kill();
    // 0 stands for "nothing shown yet", so the first value appears without counting.
    if (!shown)
        shown = value;
    label->Set(Format("{0}", shown));
    // The tween writes to `shown` by reference, so it must outlive the call; ChangeStatInfor
    // passes fields of the panel.
    if (shown != value)
        counting = Tween::Value(*this, float(shown), float(value), 0.5f, [label, &shown](float now) {
                       shown = int(now);
                       label->Set(Format("{0}", shown));
                   }).Ease(Ease::Linear);
}
