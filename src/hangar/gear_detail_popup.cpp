#include "hangar/gear_detail_popup.h"
#include "foundation/event_dispatcher.h"
#include "ui/frames/confirm_popup.h"
#include "ui/frames/layers.h"

COMPONENT(GearDetailItemStat);
COMPONENT(GearDetailItemPopup);

void GearDetailItemStat::UpdateUI(const RankStat* stat, int rank, float alpha) {
    arrow->SetActive(stat);
    nextValueText->object.SetActive(stat);
    if (!stat) {
        currentValueText->Set("???");
        currentValueText->color.a = 0.4f;
        return;
    }
    const auto& values = stat->statValues;
    const size_t next = std::min(size_t(rank) + 1, values.size() - 1);
    currentValueText->Set(stat->statData->GetDescription(values[size_t(rank)].Value));
    nextValueText->Set(stat->statData->GetValueString(values[next].Value));
    currentValueText->color.a = nextValueText->color.a = alpha;
}

void GearDetailItemPopup::Open(const Gear& gear, const Ref<GearSlotData>& slot) {
    auto popup = PopupHUD::Instance()->Show<GearDetailItemPopup>();
    popup->data_ = gear;
    popup->slot_ = slot;
    popup->UpdateUI();
}

void GearDetailItemPopup::OnCreate() {
    equipButton->onClick.Add(this, &GearDetailItemPopup::OnEquip);
    fuseButton->onClick.Add(this, [this] {
        Hide();
        PanelHUD::Instance()->Show("GearUpgradePanel1", {.pauseCurrent = true});
    });
}

void GearDetailItemPopup::UpdateUI() {
    const Ref<GearHardData> hard = data_->GetHardData();
    const RaretyData& rarety = data_->CurrentRaretyData();
    SetTile(hard->displayName);
    tileText->color = rankIcon->color = rarety.color;
    rankName->Set(rarety.nameRarety);
    gearFrame->picture = rarety.frame;
    gearIcon->picture = hard->GetIcon(data_->currentRank);
    gearDescriptionText->Set(hard->description);
    titleNextRankText->Set(data_->IsMaxRank() ? "Max rank" : "Next rank");

    const Ref<DroneGearHardData> drone = data_->GetDroneData();
    for (size_t i = 0; i < gearDetailItemStats.size(); ++i) {
        const RankStat* stat = nullptr;
        if (drone)
            stat = i < drone->secondStats.size() ? &drone->secondStats[i] : nullptr;
        else if (i < data_->secondStatIds.size())
            stat = GearData::Instance()->GetRankStats(data_->secondStatIds[i]);
        gearDetailItemStats[i]->UpdateUI(stat, data_->currentRank);
    }

    equipButton->SetTitle(data_->isEquiped ? "Unequip" : "EQUIP");
    fuseButton->object.SetActive(!slot_ && !data_->IsMaxRank() &&
                                 GearInventory::Instance()->GearHasCombo(data_->id, data_->currentRank));
}

// ---- putting it on ----------------------------------------------------------------------------------------

void GearDetailItemPopup::OnEquip() {
    const auto slots = GearInventory::Instance()->Slots();
    if (data_->isEquiped) {
        for (const Ref<GearSlotData>& slot : slots)
            if (slot->ItemEquip() == data_)
                slot->UnEquipItem();
        EventDispatcher::Dispatch<EventKey::OnEquipGear>();
        Hide();
    } else if (slot_) {
        EquipIn(slot_);
    } else if (data_->IsDrone()) {
        EquipDrone();
    } else {
        EquipIn(*std::ranges::find_if(
            slots, [&](const Ref<GearSlotData>& slot) { return slot->gearType == data_->gearTypeSoft; }));
    }
}

// Where there is room; else the player says on which side.
void GearDetailItemPopup::EquipDrone() {
    const Ref<GearSlotData> left = GearInventory::Instance()->droneLSlot,
                            right = GearInventory::Instance()->droneRSlot;
    if (left->IsExist() != right->IsExist())
        return EquipIn(left->IsExist() ? right : left);
    PopupHUD::Instance()->ShowConfirm({.title = "Which side?",
                                       .content = "Your ship flies with a drone at each wing.",
                                       .confirm = "Right",
                                       .cancel = "Left",
                                       .onConfirm = {this, [this, right] { EquipIn(right); }},
                                       .onCancel = {this, [this, left] { EquipIn(left); }},
                                       .canClose = true});
}

void GearDetailItemPopup::EquipIn(const Ref<GearSlotData>& slot) {
    slot->UnEquipItem();
    slot->EquipItem(data_);
    EventDispatcher::Dispatch<EventKey::OnEquipGear>();
    Hide();
}
