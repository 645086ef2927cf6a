#pragma once
#include "economy/item_view.h"
#include "runs/offers/ads_spin_data.h"
#include "runs/offers/angel_popup.h"
#include "runs/offers/wave_condition.h"
#include "ui/tween_animation.h"

class ButtonBase;

// A slot of a wheel, with its prize.
class AdsSpinItem : public ItemView {
public:
    Need<Image> tile;
    // Played when the light passes this slot, and when it stops here.
    TweenAnimation passAnimation, winAnimation;
    FIELDS(ItemView, tile, passAnimation, winAnimation)
};

// A light runs from slot to slot, slower and slower, and stops on the slot with the prize that the player
// wins.
class SpinWheel : public Component {
public:
    std::vector<Ref<AdsSpinItem>> items;
    Need<ButtonBase> spinButton;
    Color normalColor{0.44f, 0.55f, 1, 1}, highlightColor; // the colours of the slots
    int numberChoose = 60;                                 // the light passes at most this many slots
    float deltaChoose = 0.05f;                             // seconds that the light stays on the first slot
    float acceleration = 0.004f; // on each next slot, the light stays this many seconds longer
    float totalTime = 3;         // a spin takes at least this many seconds
    FIELDS(Component, items, spinButton, normalColor, highlightColor, numberChoose, deltaChoose, acceleration,
           totalTime)

    void SetRewards(const std::vector<SpinPrize>& prizes);
    Routine Spin(size_t chosen);
};

// Two wheels with prizes, offered after a wave in which the ship was hit. The first wheel is free; the second
// one turns after a video.
class AdsSpinPopup : public AngelPopup {
public:
    Need<SpinWheel> spinLayout, bonusLayout;
    Need<Text> timeLeft;
    Need<ButtonBase> backButton;
    FIELDS(AngelPopup, spinLayout, bonusLayout, timeLeft, backButton)

    void OnCreate() override;

protected:
    void OnShow() override;
    void OnHide() override;

private:
    Routine Spin(Ref<SpinWheel> wheel, std::vector<int> percents, Action<> done);
    void SpinLayoutDone();
    void OnSpin();
    Routine SpinBonus();

    RoutineRef spin_;
};

class WaveAdsSpinCondition : public WaveCondition {
public:
    FIELDS(WaveCondition)

protected:
    bool CheckCondition(const ShipBase& ship) const override;
    Ref<Frame> Open() const override;
};
