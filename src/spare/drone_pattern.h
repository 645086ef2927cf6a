#pragma once
// Nothing in the game uses this file yet, because the game's drones have a DroneAttack, and its turrets a
// TurretAttack. This file has a base class for guns whose attack lasts several frames.
#include "foundation/countdowner.h"
#include "foundation/prelude.h"

class DronePatternData : public DataAsset {
public:
    float attackSpeed = 1;  // attacks a second
    float damgePercent = 1; // as a share of the owner's attack
    FIELDS(DataAsset, attackSpeed, damgePercent)

    void Check() const override;
};

class DronePattern : public Component {
public:
    Ref<Transform> firePoint;
    Ref<DronePatternData> patternData;
    FIELDS(Component, firePoint, patternData)

    void Initialize();
    void Updating() { attackCountdowner_.Countdowning(); }
    void Attack(); // does nothing during the cooldown or an attack
    void FocusUpgrade() { isFocusing = true; }

protected:
    virtual void DoAttacking() = 0; // must call EndAttacking, at once or later
    void EndAttacking();

    bool isFocusing = false;

private:
    Countdowner attackCountdowner_;
    bool isAttacking_ = false;
};
