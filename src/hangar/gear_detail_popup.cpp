/*
 * Shows one piece of gear with its stats and lets the player equip, unequip, fuse or choose it.
 * The three Open functions go through Present, which fills the popup and sets default buttons, and
 * then adjust what differs. OnEquip either empties the piece's slot or finds a slot for it: the
 * one given to Open, the one for its type, or for drones one that EquipDrone settles. Equipping
 * ends in EquipIn, which changes the slot, dispatches OnEquipGear and hides the popup.
 */
#include "hangar/gear_detail_popup.h"
#include "foundation/event_dispatcher.h"
#include "hangar/equipment_lesson.h"
#include "hangar/gear_upgrade_panel.h"
#include "ui/frames/confirm_popup.h"
#include "ui/frames/layers.h"

COMPONENT(GearDetailItemStat);
COMPONENT(GearDetailItemPopup);

static constexpr Color kBetter{0.25f, 0.88f, 0.55f, 1};

void GearDetailItemStat::UpdateUI(const RankStat* stat, int rank, float alpha) {
    arrow->SetActive(false);
    nextValueText->object.SetActive(stat);
    background->SetActive(false);
    currentValueText->color = Color{}.WithAlpha(stat ? alpha : 0.4f);
    currentValueText->Set("???");
    if (!stat)
        return;
    const auto& values = stat->statValues;
    // The next rank is limited to the last value. With values 5, 8 and 12, rank 1 shows 8 and 12
    // with an arrow; rank 2 shows 12 twice, without the arrow and in the plain colour.
    const float now = values[size_t(rank)].Value,
                next = values[std::min(size_t(rank) + 1, values.size() - 1)].Value;
    currentValueText->Set(stat->statData->GetDescription(now));
    nextValueText->Set(stat->statData->GetValueString(next));
    const bool gains = next != now;
    arrow->SetActive(gains);
    arrow->Get<Image>()->color.a = alpha;
    nextValueText->color = (gains ? kBetter : Color{}).WithAlpha(alpha);
}
void GearDetailItemStat::ShowNew(const RankStat& stat, int rank) {
    // UpdateUI sets these same widgets, so the changes for a new stat must come after it.
    UpdateUI(&stat, rank);
    arrow->SetActive(false);
    nextValueText->object.SetActive(false);
    background->SetActive(true);
    currentValueText->color = kBetter;
}

GearDetailItemPopup& GearDetailItemPopup::Present(const Gear& gear) {
    GearDetailItemPopup& popup = *PopupHUD::Instance()->Show<GearDetailItemPopup>();
    // UpdateUI reads data_, so the piece is stored first. Clearing slot_ and setting the three
    // buttons keeps the choices of an earlier opening from showing up in this one.
    popup.data_ = gear;
    popup.slot_ = {};
    popup.UpdateUI();
    popup.equipButton->object.SetActive(true);
    popup.fuseButton->object.SetActive(false);
    popup.chooseButton->object.SetActive(false);
    return popup;
}

void GearDetailItemPopup::Open(const Gear& gear, const Ref<GearSlotData>& slot) {
    GearDetailItemPopup& popup = Present(gear);
    popup.slot_ = slot;
    // Fusing is offered only when the popup was opened without a slot.
    popup.fuseButton->object.SetActive(!slot && GearInventory::Instance()->CanFuse(*gear));
    EquipmentLesson::Assign(EquipmentLesson::Equip, popup.equipButton->object);
}

void GearDetailItemPopup::OpenWon(const Gear& gear) { Present(gear); }

void GearDetailItemPopup::OpenToChoose(const Gear& gear, Action<> onChoose) {
    GearDetailItemPopup& popup = Present(gear);
    popup.onChoose_ = std::move(onChoose);
    popup.equipButton->object.SetActive(false);
    popup.chooseButton->object.SetActive(true);
}

void GearDetailItemPopup::OnCreate() {
    equipButton->onClick.Add(this, &GearDetailItemPopup::OnEquip);
    chooseButton->onClick.Add(this, [this] {
        onChoose_();
        Hide();
    });
    fuseButton->onClick.Add(this, [this] {
        // The popup closes before the upgrade panel opens, and data_ is still read after Hide.
        Hide();
        GearUpgradePanel1::Open(data_);
    });
}

void GearDetailItemPopup::UpdateUI() {
    const Ref<GearHardData> hard = data_->GetHardData();
    const RaretyData& rarety = data_->CurrentRaretyData();
    SetTile(hard->displayName);
    tileText->color = rankIcon->color = rarety.color;
    rankName->Set(rarety.tagName);
    gearFrame->picture = rarety.frame;
    gearIcon->picture = data_->GetIcon();
    gearDescriptionText->Set(hard->description);
    titleNextRankText->Set(data_->IsMaxRank() ? "Max rank" : "Next rank");

    const std::vector<const RankStat*> stats = data_->GetStats();
    for (size_t i = 0; i < gearDetailItemStats.size(); ++i) {
        // A drone's stat at index i belongs to rank i. For a drone of rank 3, rows 0 to 3 are
        // bright and row 4 is dimmed.
        const bool comesLater = data_->IsDrone() && int(i) > data_->currentRank;
        gearDetailItemStats[i]->UpdateUI(i < stats.size() ? stats[i] : nullptr, data_->currentRank,
                                         comesLater ? 0.2f : 1);
    }
    equipButton->SetTitle(data_->isEquiped ? "Unequip" : "EQUIP");
}

// ---- equipping --------------------------------------------------------------------------------------------

void GearDetailItemPopup::OnEquip() {
    const GearInventory& inventory = *GearInventory::Instance();
    if (data_->isEquiped) {
        // Slots share the piece with the inventory, so comparing pointers finds this very piece
        // and not an equal one.
        for (const Ref<GearSlotData>& slot : inventory.Slots())
            if (slot->ItemEquip() == data_)
                slot->UnEquipItem();
        data_->isEquiped = false; // needed if no slot holds the piece, which a damaged save can cause
        EventDispatcher::Dispatch<EventKey::OnEquipGear>();
        Hide();
    } else if (slot_) {
        // A slot given to Open comes before the piece's type, so a drone opened from a slot goes
        // there without the question.
        EquipIn(slot_);
    } else if (data_->IsDrone()) {
        EquipDrone();
    } else {
        EquipIn(inventory.SlotOf(data_->gearTypeSoft));
    }
}

// If exactly one of the two drone slots is free, the drone takes it. Otherwise the player chooses the slot.
void GearDetailItemPopup::EquipDrone() {
    const Ref<GearSlotData> left = GearInventory::Instance()->droneLSlot,
                            right = GearInventory::Instance()->droneRSlot;
    // With both slots free or both taken, the two sides are equal and the question follows. With
    // both taken, the answer also decides which drone is replaced.
    if (left->IsExist() != right->IsExist())
        return EquipIn(left->IsExist() ? right : left);
    // Cancel is a real answer here: it equips the drone on the right.
    PopupHUD::Instance()->ShowConfirm({.title = "Which side?",
                                       .content = "Your ship flies with a drone at each wing.",
                                       .confirm = "Left",
                                       .cancel = "Right",
                                       .onConfirm = {this, [this, left] { EquipIn(left); }},
                                       .onCancel = {this, [this, right] { EquipIn(right); }},
                                       .isChoice = true,
                                       .canClose = true});
}

void GearDetailItemPopup::EquipIn(const Ref<GearSlotData>& slot) {
    // The old piece leaves before the new one enters. The event follows both changes, so its
    // listeners find the slot in its new state.
    slot->UnEquipItem();
    slot->EquipItem(data_);
    EventDispatcher::Dispatch<EventKey::OnEquipGear>();
    Hide();
}
