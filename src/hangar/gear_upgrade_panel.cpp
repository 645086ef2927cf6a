/*
 * Runs a fusion from the choice of materials to the display of the new rank. On the fuse screen
 * chosen_ is the central state: the choose handler appends to it, a tap on a filled place erases
 * from it, and UpdateUI redraws the list, places and buttons from it. Once the places are full,
 * UpgradeClick passes the choice to GearInventory::Fuse and opens the result panel. Closing that
 * panel hides the fuse screen, whose OnHide leads back to the gear's details.
 */
#include "hangar/gear_upgrade_panel.h"
#include "app/sound_manager.h"
#include "economy/head_panel.h"
#include "economy/toolbar_scaler.h"
#include "ui/frames/layers.h"

COMPONENT(GearUpgradeItemItem);
COMPONENT(GearUpgradeItemContainer);
COMPONENT(GearUpgradePlace);
COMPONENT(GearUpgradePanel1);
COMPONENT(GearUpgradeSuccesPanel);

// Tells three states apart. A chosen piece has the tick and alpha 0.7, a piece that can still be
// chosen has alpha 1, and once the places are full the rest are locked at 0.3. The button is on
// just for the second state, so a piece can't be picked from the list twice.
void GearUpgradeItemItem::SetTick(bool isChosen, bool isOpen) {
    tick->SetActive(isChosen);
    locked->SetActive(!isChosen && !isOpen);
    icon->color.a = isChosen ? 0.7f : isOpen ? 1 : 0.3f;
    selectButton->SetState(!isChosen && isOpen);
}

void GearUpgradePlace::Show(const Gear& gear) {
    frame->picture = gear ? gear->CurrentRaretyData().frame : emptyFrame;
    icon->object.SetActive(bool(gear));
    empty->SetActive(!gear);
    if (gear)
        icon->picture = gear->GetIcon();
}

// ---- choosing ---------------------------------------------------------------------------------------------

void GearUpgradePanel1::Open(const Gear& key) {
    auto panel = PanelHUD::Instance()->Show<GearUpgradePanel1>({.pauseCurrent = true});
    ToolbarScaler::Instance()->SetActive(false);
    panel->gearData_ = key;
    // Drops the materials of an earlier visit, which may belong to another piece of gear.
    panel->chosen_.clear();
    panel->UpdateUI();
}

void GearUpgradePanel1::OnCreate() {
    backButton->onClick.Add(this, [this] { Hide(); });
    upgradeButton->onClick.Add(this, &GearUpgradePanel1::UpgradeClick);
    gearUpgradeItemContainer->onSelect.Add(this, &GearUpgradePanel1::OnSelectItem);
    // Shared by the Choose button and the details popup, so both add focused_ in the same way.
    // UpdateUI then hides choosePanel, and the player has to tap a piece again for the next
    // choice.
    auto choose = [this] {
        chosen_.push_back(focused_);
        UpdateUI();
    };
    chooseButton->onClick.Add(this, choose);
    infoButton->onClick.Add(this, [this, choose] {
        GearDetailItemPopup::OpenToChoose(focused_, {this, choose});
    });
    for (size_t i = 0; i < places.size(); ++i)
        places[i]->Get<ButtonBase>()->onClick.Add(this, [this, i] {
            // Places are filled from the front, so a place whose index is not below the size of
            // chosen_ is empty. Erasing closes the gap: after a tap on place 0 of two, the second
            // material moves to place 0.
            if (i >= chosen_.size())
                return;
            chosen_.erase(chosen_.begin() + int(i));
            UpdateUI();
        });
}

void GearUpgradePanel1::OnHide() {
    ToolbarScaler::Instance()->SetActive(true);
    // Shows the gear's details again, because the player came from there. If he has opened another tab
    // instead, no frame is on top, and the details stay closed.
    if (Hud()->GetFrameOnTop())
        GearDetailItemPopup::Open(gearData_);
}

void GearUpgradePanel1::UpdateUI() {
    GearInventory& inventory = *GearInventory::Instance();
    inventory.SortByRarety();
    std::vector<Gear> same = inventory.GearItems();
    // Works on a copy of the list, so the inventory keeps its gear. The upgraded piece itself is
    // taken out as well, because it must not be offered as its own material.
    std::erase_if(same, [&](const Gear& gear) {
        return gear == gearData_ || gear->id != gearData_->id || gear->currentRank != gearData_->currentRank;
    });
    gearUpgradeItemContainer->SetItems(std::move(same)).Show();
    for (const Ref<GearUpgradeItemItem>& item : gearUpgradeItemContainer->Rows())
        item->SetTick(std::ranges::count(chosen_, item->Model) > 0, !IsFull());

    result->Show(gearData_);
    result->icon->picture = gearData_->GetHardData()->icon; // the preview never uses `iconSpecial`
    // Uses one index for both lists, so arrows needs at least as many entries as places.
    for (size_t i = 0; i < places.size(); ++i) {
        places[i]->Show(i < chosen_.size() ? chosen_[i] : nullptr);
        arrows[i]->SetActive(i < chosen_.size());
    }
    choosePanel->SetActive(false);
    upgradeButton->SetState(IsFull());
    halo->SetActive(IsFull());
}

void GearUpgradePanel1::OnSelectItem(GearUpgradeItemItem& item) {
    // A second tap on the same piece closes the buttons. This must be worked out before focused_
    // is overwritten.
    const bool again = choosePanel->ActiveSelf() && focused_ == item.Model;
    focused_ = item.Model;
    choosePanel->SetActive(!again);
    choosePanel->SetLastSibling();
    Rect& place = *choosePanel->Get<Rect>();
    const Rect::Box list = choosePanel->GetInParents<ScrollView>()->Get<Rect>()->WorldBox();
    const Vec2 piece = item.transform.Position();
    choosePanel->transform.SetPosition(piece - kUp * 3.7f);
    // The box is read after the move, so it tells whether the buttons would stick out below the
    // list. If so, they go 3.7 above the piece, but no higher than half their height under the
    // list's upper edge.
    if (place.WorldBox().min.y < list.min.y) {
        // There is no room under the piece, so the buttons are shown above it, or on its upper part.
        const float highest = list.max.y - place.WorldBox().Size().y / 2;
        choosePanel->transform.SetPosition({piece.x, std::min(piece.y + 3.7f, highest)});
    }
    place.SetAnchoredPosition( // keeps the buttons inside the screen
        {std::clamp(place.AnchoredPosition().x, -280.0f, 280.0f), place.AnchoredPosition().y});
}

void GearUpgradePanel1::UpgradeClick() {
    // If Fuse refuses, the choice stays as it is and the player can change it.
    if (!GearInventory::Instance()->Fuse(gearData_, chosen_))
        return;
    // The materials are used up now, so no reference to them may stay behind.
    chosen_.clear();
    GearUpgradeSuccesPanel::Open(gearData_);
}

// ---- the result -------------------------------------------------------------------------------------------

void GearUpgradeSuccesPanel::Open(const Gear& gear) {
    auto panel = PopupHUD::Instance()->Show<GearUpgradeSuccesPanel>();
    const int rank = gear->currentRank;
    // Expects the fusion to be done already: currentRank is the new rank, and rank - 1 is the old
    // one. The rank must therefore be at least 1 here.
    const RaretyData &before = GearData::Instance()->GetRarety(rank - 1), &now = gear->CurrentRaretyData();
    panel->frame->picture = now.frame;
    panel->icon->picture = gear->GetIcon();
    panel->oldTag->color = before.color;
    panel->oldTagName->Set(before.tagName);
    panel->newTag->color = now.color;
    panel->newTagName->Set(now.tagName);
    // Takes over the rarity's colour but keeps the alpha of each light, so strong and faint lights
    // stay different.
    for (const Ref<Graphic>& light : panel->lights)
        light->color = now.color.WithAlpha(light->color.a);
    panel->glowEffect->Tint(now.color);
    panel->glowEffect->Play();
    panel->ShowStats(*gear);
    panel->OnClose([] { PanelHUD::Instance()->Hide<GearUpgradePanel1>(); });
    HeadHUD::Instance()->HideAll();
    SoundManager::PlayReward();
    panel->StartRoutine(panel->AwaitReveal());
}

// Shows one stat in each row, and marks the stat that the new rank has added.
void GearUpgradeSuccesPanel::ShowStats(const GearSoftData& gear) {
    const std::vector<const RankStat*> stats = gear.GetStats();
    const int rank = gear.currentRank;
    for (size_t i = 0; i < gearDetailItemStats.size(); ++i) {
        // The stat with index i opens at rank i. With new rank 2, rows 0 and 1 get their stat with
        // old rank 1, row 2 is shown as new, and later rows get null, as do rows beyond the end of
        // the list.
        const RankStat* stat = i < stats.size() && int(i) <= rank ? stats[i] : nullptr;
        if (stat && int(i) == rank)
            gearDetailItemStats[i]->ShowNew(*stat, rank);
        else
            gearDetailItemStats[i]->UpdateUI(stat, rank - 1);
    }
}

// Ignores taps until the result is in full view. Otherwise a second tap on "Fuse" would close it.
Routine GearUpgradeSuccesPanel::AwaitReveal() {
    SetTapState(false, true);
    tabtoHideGO->SetActive(false);
    while (!AtRest())
        co_await RealSeconds(0);
    SetTapState(true, true);
    tabtoHideGO->SetActive(true);
}

// Brings back the head panel, which Open has hidden together with the rest of HeadHUD.
void GearUpgradeSuccesPanel::OnHide() { HeadHUD::Instance()->Show<HeadPanel>(); }
