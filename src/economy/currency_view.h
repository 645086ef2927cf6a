#pragma once
#include "economy/item.h"
#include "foundation/game_action.h"
#include "ui/tween_animation.h"
#include "ui/widgets/button_base.h"

// How many of one item the player owns. It counts to a new amount, and a tap on it leads to more.
class CurrencyView : public Component {
public:
    int itemID = ItemId::Coin;
    Ref<Text> itemAmount;
    Ref<Object> itemIcon;
    Ref<ButtonBase> btnSelect;
    Ref<GameAction> selectAction;
    float duration = 1; // of the counting
    FIELDS(Component, itemID, itemAmount, itemIcon, btnSelect, selectAction, duration)

    // So many of them are still on their way here: they are counted when they arrive.
    void AwaitReward(int amount);
    void TakeReward();

    void OnCreate() override;
    void OnEnable() override;

protected:
    virtual void Show(int amount);
    int Owned() const;

private:
    void Refresh();
    int previousValue_ = 0, awaited_ = 0;
    Tween counting_;
};

// With the largest store there is room for, and the time until the next one comes.
class EnergyCurrencyItemView : public CurrencyView {
public:
    Ref<Text> txtClock;
    Ref<Text> energyText; // what was spent
    TweenAnimation downEnergyAnim;
    FIELDS(CurrencyView, txtClock, energyText, downEnergyAnim)
    EnergyCurrencyItemView() { duration = 0; }

    void OnCreate() override;
    void OnEnable() override;

protected:
    void Show(int amount) override;

private:
    Routine Tick();
    std::optional<int> known_;
};
