#include "shop/open_chest_popup.h"
#include "app/sound_manager.h"
#include "economy/inventory.h"
#include "economy/new_tutorial_sytem_data.h"
#include "economy/pay.h"
#include "hangar/equipment_lesson.h"
#include "hangar/gear_detail_popup.h"
#include "ui/frames/layers.h"
#include "ui/tutorial_system.h"

COMPONENT(SimpleOpenChestGearDisplayer);
COMPONENT(SimpleOpenChestGearCollectionDisplayer);
COMPONENT(OpenChestPopup);

void SimpleOpenChestGearDisplayer::OnCreate() {
    btnGearInfo->onClick.Add(this, [this] { GearDetailItemPopup::OpenWon(Model); });
}
void SimpleOpenChestGearDisplayer::OnDisable() { revealed_ = nullptr; }

void SimpleOpenChestGearDisplayer::Show() {
    imgBorder->object.SetActive(bool(Model));
    if (!Model) {
        effects->SetActive(false);
        return;
    }
    const RaretyData& rarety = Model->CurrentRaretyData();
    imgIcon->picture = Model->GetIcon();
    imgBorder->picture = rarety.frame;
    for (const Ref<Image>& light : effects->AllInChildren<Image>())
        light->color = rarety.color;
    if (revealed_ != Model) {
        revealed_ = Model;
        effects->SetActive(false);
        whiteFrame->Show();
    }
    showAnim.Play({this, [this] { effects->SetActive(Model->currentRank >= int(Rarety::Elite)); }});
}

void OpenChestPopup::Open(const Ref<ChestItem>& chest, std::vector<Gear> gears, bool isPaid) {
    auto popup = PopupHUD::Instance()->Show<OpenChestPopup>();
    popup->chest_ = chest;
    popup->gears_ = std::move(gears);
    popup->isShowSalePrice_ = isPaid;
    popup->ShowChest();
}

void OpenChestPopup::OnCreate() {
    btnTapOpen->onClick.Add(this, [this] { StartRoutine(Reveal()); });
    btnOpenAgain->onClick.Add(this, &OpenChestPopup::OpenAgain);
    btnOpenAgainByKey->onClick.Add(this, &OpenChestPopup::OpenAgain);
}

// Ignores the back key until the chest is open: the player must see what was in it.
void OpenChestPopup::OnBack() {
    if (closeButton->object.Active())
        OnCloseButtonClicked();
}

void OpenChestPopup::ShowChest() {
    title->SetActive(true);
    SetTile(chest_->displayName);
    SetCloseState(false, false);
    chestView->SetActive(true);
    gearView->SetActive(false);
    gearsView->SetActive(false);
    btnTapOpen->SetState(true);
    txtTapOpen->SetActive(true);
    btnOpenAgain->object.SetActive(false);
    btnOpenAgainByKey->object.SetActive(false);
    Shine(chest_->light);
    skeIconChest->Wear(chest_->skinName);
    skeIconChest->Play("shakeWeak", true);
}

// Plays a knock each time the chest swings, and another sound when its lid opens.
Routine OpenChestPopup::Rattle() {
    for (int swing = 0; swing < 6; ++swing) {
        SoundManager::PlayRandomMod();
        co_await Seconds(0.09f);
    }
    SoundManager::PlayChooseMod();
}

Routine OpenChestPopup::Reveal() {
    Hold inputLock = HUDManager::IgnoreUserInput(*this);
    btnTapOpen->SetState(false);
    txtTapOpen->SetActive(false);
    skeIconChest->Play("shakeStrong");
    StartRoutine(Rattle());
    co_await Seconds(skeIconChest->Seconds("shakeStrong"));
    chestView->SetActive(false);
    if (gears_.size() == 1) {
        gearView->SetActive(true);
        title->SetActive(false); // the gear's name replaces the title
        if (gears_[0])
            ShowGear(gears_[0]);
        showGear.Play();
        SoundManager::PlayReward();
        co_await Seconds(0.6f);
        // Shows no "Open again" during the lesson on gear, because the player must go to the gear tab next.
        if (NewTutorialSytemData::Instance()->finishTutorialEquipment)
            ShowOpenAgain();
    } else {
        std::erase(gears_, nullptr);
        // Each piece has its place from the start. Otherwise each new piece would push the others aside.
        simpleGearCollectionDisplayer->SetCapacity(gears_.size()).SetItems({}).Show();
        gearsView->SetActive(true);
        for (size_t shown = 1; shown <= gears_.size(); ++shown) {
            simpleGearCollectionDisplayer->SetItems({gears_.begin(), gears_.begin() + int(shown)}).Show();
            SoundManager::PlayChooseMod();
            co_await Seconds(deltaShowGears);
        }
    }
    SetCloseState(true, true);
    if (TutorialSystem::IsRunning(TutorialKey::TutorialOpenChest))
        TutorialSystem::Instance().SetTimeActiveCanvas(0.1f).InitPointer({}).AssignTarget(
            TutorialKey::TutorialOpenChest, 2, &closeButton->object);
}

void OpenChestPopup::OnHide() {
    AfterReal(0.3f, [] { EquipmentLesson::StartIfDue(0.5f); });
    // Opens the rating popup one frame after the player's tap. Otherwise the popup would count as opened by
    // the player: see Frame::Noticed.
    AfterReal(0, &RateUsData::Ask);
}

void OpenChestPopup::ShowGear(const Gear& gear) {
    const RaretyData& rarety = gear->CurrentRaretyData();
    Ref<GearHardData> hard = gear->GetHardData();
    imgBorder->picture = rarety.frame;
    imgIcon->picture = gear->GetIcon();
    txtName->Set(hard->displayName);
    txtName->color = imgType->color = rarety.color;
    txtType->Set(rarety.tagName);
    txtDescription->Set(hard->description);
    Shine(rarety.color);
    for (const Ref<UIParticles>& effect : effects) {
        effect->Tint(rarety.color);
        effect->Play();
    }
}

void OpenChestPopup::Shine(Color light) {
    for (const Ref<Graphic>& part : lights)
        part->color = light.WithAlpha(part->color.a);
}

// ---- opening another chest

void OpenChestPopup::ShowOpenAgain() {
    const int keys = Inventory::Instance()->GetItem(chest_->keyOpen.i).a;
    const bool byKey = keys >= chest_->keyOpen.a;
    btnOpenAgain->object.SetActive(!byKey);
    btnOpenAgainByKey->object.SetActive(byKey);
    ShowPrice(isShowSalePrice_ ? chest_->nextPrice : chest_->price, *btnOpenAgain);
    btnOpenAgainByKey->SetTitle(Format("{0}/{1}", keys, chest_->keyOpen.a));
    btnOpenAgainByKey->SetIconSprite(chest_->keyOpen.GetItem()->icon);
    // Both buttons ignore taps at first, because they appear where the player may just be tapping.
    btnOpenAgain->Rest(0.3f);
    btnOpenAgainByKey->Rest(0.3f);
}

void OpenChestPopup::OpenAgain() {
    if (Inventory::Instance()->Enough(chest_->keyOpen))
        Inventory::Instance()->Remove(chest_->keyOpen, "chest");
    else if (Pay(isShowSalePrice_ ? chest_->nextPrice : chest_->price, "chest", *btnOpenAgain))
        isShowSalePrice_ = true;
    else
        return;
    gears_ = {chest_->OpenChest()};
    chest_->CountOpening();
    ShowChest();
}
