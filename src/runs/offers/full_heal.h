#pragma once
// Restores all hit points after a video. It is offered when few hit points are left, and can be taken once in
// a run.
#include "foundation/singleton.h"
#include "runs/offers/angel_popup.h"
#include "runs/offers/wave_condition.h"

class ButtonBase;

class FullHealData : public SingletonAsset<FullHealData> {
public:
    float percentHpCondition = 0.35f; // offered at or below this share of hit points
    FIELDS(SingletonAsset<FullHealData>, percentHpCondition)

    bool CanAppear(const ShipBase& ship) const;
    void Excute(ShipBase& ship);
    void OnLoad() override;

private:
    bool canAppear_ = true; // not yet taken in this run
};

class FullHealPopup : public AngelPopup {
public:
    Need<ButtonBase> watchButton, backButton;
    FIELDS(AngelPopup, watchButton, backButton)
    void OnCreate() override;
};

class WaveFullHealCondition : public WaveCondition {
public:
    FIELDS(WaveCondition)

protected:
    bool CheckCondition(const ShipBase& ship) const override;
    Ref<Frame> Open() const override;
};
