#pragma once
#include "economy/item.h"
#include "foundation/game_action.h"
#include "ui/tween_animation.h"
#include "ui/widgets/button_base.h"

// Shows how much of one item the player owns. When the amount changes, the number counts up or down to it. A
// tap runs `selectAction`.
class CurrencyView : public Component {
public:
    int itemID = ItemId::Coin;
    Need<Text> itemAmount;
    Need<Object> itemIcon;
    Ref<ButtonBase> btnSelect;
    Ref<GameAction> selectAction;
    float duration = 1; // seconds that the number needs to reach a new amount
    FIELDS(Component, itemID, itemAmount, itemIcon, btnSelect, selectAction, duration)

    void CountFromZero();
    // Subtracts `amount` from the shown number until TakeReward is called. Use it while the icons of a reward
    // fly to this counter.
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

// The energy counter: it also shows the maximum, and the time until the next energy point.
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
    std::optional<int> known_; // the last shown amount; if the new one is smaller, energy was spent
};
