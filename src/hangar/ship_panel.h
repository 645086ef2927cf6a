#pragma once
#include "hangar/ship_conditions.h"
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/collection_displayer.h"
#include "ui/widgets/lockbar_notify.h"
#include "ui/widgets/text_color_system.h"

class ShipItem : public View<Ref<ShipInfor>> {
public:
    Need<Image> icon, card;
    Picture normalCard, selectedCard;
    Need<Text> name, levelText;
    Need<Object> levelGroup, tick, upArrow, comingSoonText;
    Need<Image> lock;
    Color levelColor; // the colour of the level's text until the ship has its highest level
    // The lock's colour while the account's level is too low to buy the ship, and its colour once the level
    // is high enough.
    Color lockColor, buyableLockColor;
    Need<ShipNotiListener> selectShipNoti;
    Need<ButtonBase> selectButton;
    FIELDS(View<Ref<ShipInfor>>, icon, card, normalCard, selectedCard, name, levelText, levelGroup, tick,
           upArrow, comingSoonText, lock, levelColor, lockColor, buyableLockColor, selectShipNoti,
           selectButton)
    void Show() override;
    void SetSelected(bool selected) { card->picture = selected ? selectedCard : normalCard; }
};

class ShipContainer : public CollectionDisplayer<ShipItem> {
public:
    FIELDS(CollectionDisplayer<ShipItem>)
    Event<ShipItem&> onSelect;

protected:
    void OnNewRow(ShipItem& item) override;
};

// The ship list, and the selected ship with its buttons: buy, try, equip and enhance.
class ShipPanel : public UITweenFrame {
public:
    Need<Image> shipIcon, specialIcon;
    Need<Text> nameText, descriptionText, extDescriptionText, specialText, levelText, attackText, hpText;
    Need<ButtonExplorer> backButton, buyButton, tryButton, enhanceButton, equipButton;
    Need<ShipContainer> shipContainer;
    Need<TextColorSystem> unlockPrice;
    Need<LockbarNotify> lockbarNotify;
    Need<ShipNotiListener> buyNoti, enhanceNoti;
    TweenAnimation bought;
    Need<UIParticles> boughtEffect;
    FIELDS(UITweenFrame, shipIcon, specialIcon, nameText, descriptionText, specialText, levelText, attackText,
           hpText, backButton, buyButton, tryButton, enhanceButton, equipButton, shipContainer,
           extDescriptionText, unlockPrice, lockbarNotify, buyNoti, enhanceNoti, bought, boughtEffect)

    void OnCreate() override;

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void Select(const Ref<ShipInfor>& ship);
    void UpdateUI();
    void UpdateButtons();
    void OnSelectItem(ShipItem& item);
    void BuyShip();
    void EquipShip();
    void OnTryShip();
    Ref<ShipInfor> shipInfo_; // the selected ship
};

// A special bonus of a ship, and the level that brings it.
class ShipEnhanceItem : public View<ShipSpecialInfo> {
public:
    Need<Text> levelText, discriptionText;
    FIELDS(View<ShipSpecialInfo>, levelText, discriptionText)
    void Show() override;
    void SetReached(bool reached); // a bonus that the ship doesn't have yet is faint
};

class ShipEnhanceList : public CollectionDisplayer<ShipEnhanceItem> {
public:
    FIELDS(CollectionDisplayer<ShipEnhanceItem>)
};

// Sells a ship's next level. Shows the ship's stats at that level, and all its special bonuses.
class ShipEnhancePopup : public BasePopup {
public:
    Need<Image> shipIcon, specialIcon;
    Need<Text> levelText, attackText, hpText, levelReachText;
    Need<ShipEnhanceList> specials;
    Need<ButtonExplorer> enhanceButton;
    Need<Object> maxLevel, warning;
    TweenAnimation levelUp;
    Need<UIParticles> enhanceEffect;
    Need<LockbarNotify> lockbar;
    FIELDS(BasePopup, shipIcon, specialIcon, levelText, attackText, hpText, levelReachText, specials,
           enhanceButton, maxLevel, warning, levelUp, enhanceEffect, lockbar)

    static void Open(const Ref<ShipInfor>& ship);

    void OnCreate() override;

private:
    void UpdateUI();
    void OnEnhance();
    Ref<ShipInfor> data_;
};
