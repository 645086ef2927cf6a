/*
 * Lets the player look through the ships, buy, try or equip one, and enhance it in a popup. Select
 * stores the tapped ship in shipInfo_, and UpdateUI redraws the list, the values and the buttons
 * from it. UpdateUI also loads the selected ship's bonus into PlayerStatManager, which GetDamage
 * and GetHP read, and OnHide puts the proper bonus back. The popup works on the same ship object,
 * and its enhancement reaches the panel through the OnEnhanceShip event.
 */
#include "hangar/ship_panel.h"
#include "app/scene_loader.h"
#include "app/sound_manager.h"
#include "combat/ingame_data.h"
#include "combat/ship/player_stat_manager.h"
#include "economy/level_progress_data.h"
#include "economy/pay.h"
#include "economy/toolbar_scaler.h"
#include "ui/frames/layers.h"

COMPONENT(ShipItem);
COMPONENT(ShipContainer);
COMPONENT(ShipPanel);
COMPONENT(ShipEnhanceItem);
COMPONENT(ShipEnhanceList);
COMPONENT(ShipEnhancePopup);

// Counted from 1, as the screens show it.
static int AccountLevel() { return LevelProgressData::Instance()->GetCurrentLevel() + 1; }

// ---- the list ---------------------------------------------------------------------------------------------

void ShipItem::Show() {
    const ShipInfor& ship = *Model;
    constexpr Color dark{0.35f, 0.42f, 0.65f, 0.75f};
    icon->picture = ship.GetIcon();
    // A coming ship is tinted black, so only its outline can be seen.
    icon->color = ship.comingSoon ? Color{0, 0, 0, 1} : ship.unlocked ? Color{} : dark;
    comingSoonText->SetActive(ship.comingSoon);
    selectButton->SetState(!ship.comingSoon);
    name->Set(ship.name);
    levelText->Set(Format("{0}/{1}", ship.currentLevel + 1, ship.levels.size()));
    levelText->color = ship.IsMax() ? Color{} : levelColor;
    levelGroup->SetActive(ship.unlocked);
    lock->object.SetActive(!ship.unlocked);
    // The colour tells that the account level is high enough. It doesn't say whether the player
    // can pay.
    lock->color = ship.CanUnlock(AccountLevel()) && !ship.comingSoon ? buyableLockColor : lockColor;
    upArrow->SetActive(!ship.IsMax());
    // Marks the equipped ship, which can differ from the one selected in the panel.
    tick->SetActive(ShipData::Instance()->CurrentShip() == ship.id);
    selectShipNoti->CheckToShow(Model);
}

void ShipContainer::OnNewRow(ShipItem& item) {
    // The handler passes the row, not the ship, so the ship is read from Model at the time of the
    // tap.
    item.selectButton->onClick.Add(this, [this, &item] { onSelect(item); });
}

// ---- the panel --------------------------------------------------------------------------------------------

void ShipPanel::OnCreate() {
    backButton->onClick.Add(this, [this] { Hide(); });
    buyButton->onClick.Add(this, &ShipPanel::BuyShip);
    tryButton->onClick.Add(this, &ShipPanel::OnTryShip);
    equipButton->onClick.Add(this, &ShipPanel::EquipShip);
    enhanceButton->onClick.Add(this, [this] { ShipEnhancePopup::Open(shipInfo_); });
    shipContainer->onSelect.Add(this, &ShipPanel::OnSelectItem);
    EventDispatcher::AddListener<EventKey::OnEnhanceShip>(this, &ShipPanel::UpdateUI);
    EventDispatcher::AddListener(EventKey::OnInventoryChanged, this, [this] {
        // shipInfo_ gets its ship in Select, which first runs when the panel is shown. Before
        // that, UpdateButtons would have nothing to read.
        if (Showed())
            UpdateButtons();
    });
}

void ShipPanel::OnShow() {
    ToolbarScaler::Instance()->SetActive(false);
    // Comes before Select, which draws the list and has its badges check their conditions.
    for (const Ref<ShipInfor>& ship : ShipData::Instance()->datas)
        ship->isSeeChecked = true;
    lockbarNotify->ResetState();
    Select(ShipData::Instance()->GetCurrentShip());
}
// Restores the special bonus of the equipped ship, because the panel has applied the bonus of the selected
// ship.
void ShipPanel::OnHide() {
    PlayerStatManager::Instance()->LoadShipData();
    ToolbarScaler::Instance()->SetActive(true);
}

void ShipPanel::Select(const Ref<ShipInfor>& ship) {
    shipInfo_ = ship;
    UpdateUI();
    EventDispatcher::Dispatch(EventKey::OnSelectShip{ship->id});
}

void ShipPanel::UpdateUI() {
    // Set before the rows and badges are drawn, so they already count this ship as looked at.
    shipInfo_->isOpenChecked = true;
    const ShipInfor& ship = *shipInfo_;
    const ShipSpecialInfo* special = ship.GetCSpecial();
    // Must come before GetDamage and GetHP below, which would otherwise add the bonus of the ship
    // selected before. A ship without a bonus loads an empty list, which replaces the old one.
    PlayerStatManager::Instance()->LoadPassive(special ? special->SpecialValue
                                                       : std::vector<ShipSpecialValue>());
    shipContainer->SetItems(ShipData::Instance()->datas).Show();
    for (const Ref<ShipItem>& item : shipContainer->Rows())
        item->SetSelected(item->Model == shipInfo_);

    shipIcon->picture = ship.GetIcon();
    specialIcon->picture = ship.extIcon;
    nameText->Set(ship.name);
    descriptionText->Set(ship.description);
    extDescriptionText->Set(ship.extDescription);
    specialText->Set(special ? special->GetDescription() : "");
    levelText->Set(Format("Level {0}", ship.currentLevel + 1));
    // A locked ship shows the plain table value, without the passive bonus.
    attackText->Set(Format("{0}", ship.unlocked ? ship.GetDamage() : int(ship.Now().Attack)));
    hpText->Set(Format("{0}", ship.unlocked ? ship.GetHP() : int(ship.Now().HP)));
    UpdateButtons();
}

void ShipPanel::UpdateButtons() {
    const ShipInfor& ship = *shipInfo_;
    const bool isCurrent = ShipData::Instance()->CurrentShip() == ship.id;
    // The first level's price is the price of the ship itself, whatever level the ship has.
    const ItemStack& price = ship.levels[0].Price;
    buyButton->object.SetActive(!ship.unlocked);
    buyButton->SetState(!ship.comingSoon);
    unlockPrice->SetData(price.a, CurrencyType(price.i));
    buyButton->SetIconSprite(price.GetItem()->icon);
    tryButton->object.SetActive(!ship.unlocked);
    equipButton->object.SetActive(ship.unlocked);
    equipButton->SetTitle(isCurrent ? "EQUIPPED" : "EQUIP");
    equipButton->SetState(!isCurrent);
    enhanceButton->object.SetActive(ship.unlocked && !ship.IsMax());
    enhanceButton->SetState(AccountLevel() >=
                            LevelProgressData::Instance()->unlockFeature.levelUnlockEnhanceShip);
    buyNoti->CheckToShow(shipInfo_);
    enhanceNoti->CheckToShow(shipInfo_);
}

void ShipPanel::OnSelectItem(ShipItem& item) {
    // An owned ship can be selected at any account level. For a locked one with canUnlockLevel 5,
    // a player at level 4 gets the notice "Unlock at level 5", and the selection stays as it was.
    if (item.Model->unlocked || item.Model->CanUnlock(AccountLevel())) {
        Select(item.Model);
    } else {
        lockbarNotify->SetOriginPos(item.transform.Position() - kUp)
            .SetContent("", 0.5f, true, Format("Unlock at level {0}", item.Model->canUnlockLevel))
            .Show();
    }
}

void ShipPanel::BuyShip() {
    // ShipData::BuyShip takes no payment, so a failed Pay must end the purchase here.
    if (!Pay(shipInfo_->levels[0].Price, "", *buyButton))
        return;
    ShipData::Instance()->BuyShip(shipInfo_->id);
    EventDispatcher::Dispatch(EventKey::OnBuyShip{shipInfo_->id});
    SoundManager::PlayReward();
    UpdateUI();
    bought.Play();
    boughtEffect->Play();
}

void ShipPanel::EquipShip() {
    if (ShipData::Instance()->SetCurrentShip(shipInfo_->id))
        EventDispatcher::Dispatch(EventKey::OnShipChange{shipInfo_->id});
    UpdateUI();
}

void ShipPanel::OnTryShip() {
    // Set before the scene is loaded, so the fight finds the trial ship. The equipped ship's id
    // isn't touched, and the trial ends with OnLoadHomeScene.
    ShipData::Instance()->SetTrial(true, shipInfo_->id);
    IngameData::currentGameMode = GameMode::Conqueror;
    SceneLoader::Instance()->LoadTutorialScene();
}

// ---- enhancing --------------------------------------------------------------------------------------------

void ShipEnhancePopup::Open(const Ref<ShipInfor>& ship) {
    auto popup = PopupHUD::Instance()->Show<ShipEnhancePopup>();
    popup->data_ = ship;
    popup->UpdateUI();
}

void ShipEnhanceItem::Show() {
    levelText->Set(Format("Lv.{0}", Model.Level));
    discriptionText->Set(Model.GetDescription());
}
void ShipEnhanceItem::SetReached(bool reached) {
    levelText->color.a = discriptionText->color.a = reached ? 1 : 0.3f;
}

void ShipEnhancePopup::OnCreate() { enhanceButton->onClick.Add(this, &ShipEnhancePopup::OnEnhance); }

void ShipEnhancePopup::UpdateUI() {
    const ShipInfor& ship = *data_;
    auto growing = [](int now, int next) {
        // Values of 100 now and 120 next read as 100(+20), with the gain in green.
        return Format("{0}<color=#33D811FF>(+{1})</color>", now, next - now);
    };
    lockbar->ResetState();
    SetTile(ship.name);
    shipIcon->picture = ship.GetIcon();
    specialIcon->picture = ship.extIcon;
    levelText->Set(Format("Level {0}", ship.currentLevel + 1));
    attackText->Set(growing(ship.GetDamage(), ship.GetNextDamage()));
    hpText->Set(growing(ship.GetHP(), ship.GetNextHP()));
    specials->SetItems(ship.shipSpecial).Show();
    // Bonuses that are already passed stay bright too, although only the last one reached is
    // active.
    for (const Ref<ShipEnhanceItem>& special : specials->Rows())
        special->SetReached(special->Model.Level <= ship.currentLevel + 1);

    // A ship can't rise above the account level. At account level 5, a ship of level 4 can be
    // enhanced, while one of level 5 shows the warning, which names level 6. At the highest ship
    // level, maxLevel takes the place of both.
    const bool atAccountLevel = ship.currentLevel + 1 >= AccountLevel();
    maxLevel->SetActive(ship.IsMax());
    warning->SetActive(!ship.IsMax() && atAccountLevel);
    levelReachText->Set(Format("{0}", AccountLevel() + 1));
    enhanceButton->object.SetActive(!ship.IsMax() && !atAccountLevel);
    // Also runs at the highest level, where Next() returns the present level, so there is still a
    // price to read.
    ShowPrice(ship.Next().Price, *enhanceButton);
}

void ShipEnhancePopup::OnEnhance() {
    // The price must be read before Enhance, after which Next() is already one level further.
    if (!Pay(data_->Next().Price, "enhance", *enhanceButton))
        return;
    // Must be fetched before Enhance, because GetShipEvolution skips an evolution once its level
    // is reached. With an evolution at 20 and currentLevel 18, it is found here. Enhance makes
    // currentLevel 19, and 19 + 1 equals 20, so the ship has evolved.
    const ShipEvolutionary* evolution = data_->GetShipEvolution();
    data_->Enhance();
    const bool evolved = evolution && evolution->Level == data_->currentLevel + 1;
    if (!evolved) // after an evolution, the particles would hide the ship's new look
        enhanceEffect->Play();
    EventDispatcher::Dispatch(EventKey::OnUpgradeShip);
    SoundManager::PlayLevelup();
    // The popup loads no bonus itself. GetDamage relies on the one that ShipPanel::UpdateUI loads
    // when it receives OnEnhanceShip.
    UpdateUI();
    levelUp.Play();
}
