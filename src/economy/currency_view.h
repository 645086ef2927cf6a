#pragma once
#include "economy/item.h"
#include "foundation/game_action.h"
#include "ui/tween_animation.h"
#include "ui/widgets/button_base.h"

// Shows how many of one item the player owns, and counts to each new amount. A tap runs `selectAction`.
class CurrencyView : public Component {
public:
    int itemID = ItemId::Coin;
    Need<Text> itemAmount;
    Need<Object> itemIcon;
    Ref<ButtonBase> btnSelect;
    Ref<GameAction> selectAction;
    float duration = 1; // seconds of the counting
    FIELDS(Component, itemID, itemAmount, itemIcon, btnSelect, selectAction, duration)

    void CountFromZero();
    // Leaves `amount` out of the label while its icons fly here; TakeReward counts it in.
    void AwaitReward(int amount);
    void TakeReward();

    void Check() const override;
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

// The energy counter: it also shows the maximum, and the time until the next unit.
class EnergyCurrencyItemView : public CurrencyView {
public:
    Need<Text> txtClock;
    Need<Text> energyText; // the amount just spent
    TweenAnimation downEnergyAnim;
    FIELDS(CurrencyView, txtClock, energyText, downEnergyAnim)
    EnergyCurrencyItemView() { duration = 0; }

    void OnCreate() override;
    void OnEnable() override;

protected:
    void Show(int amount) override;

private:
    Routine Tick();
    void ShowClock();
    std::optional<int> known_; // the amount at the last Show, to notice spending
};
