#pragma once
// The ship's guns. Each kind knows its bullets; the pattern says how many leave at once, which way and how
// often. Cards change the pattern, and the bullets stay.
#include "combat/ship/ship_attack.h"
#include "foundation/countdowner.h"
#include "weapons/patterns/ship_pattern.h"

class BulletBase;
class FrontBullet;
class HomingBullet;

class ShotShipAttackComponent : public ShipAttackComponent {
public:
    Need<ShipPattern> basicPattern;
    int numberPreload = 60;
    FIELDS(ShipAttackComponent, basicPattern, numberPreload)

    Ref<ShipPattern> currentPattern;

    void Initialize() override;
    void Updating() override { attackCountdowner_.Countdowning(); }
    void Attack() override;
    void BulletUp() override { ReadInfo(); }
    void FocusUpgrade() override;
    void ChangeToPattern(const Template<ShipPattern>& pattern) override;

protected:
    virtual void Fire(const Shot& shot, Vec2 from) = 0;
    virtual bool Homing() const { return false; }
    void Preload(const Ref<BulletBase>& bullet) const;
    // Spawns a bullet with the ship's stats and cards applied. Returns none once the run is over.
    template <class T> Ref<T> SpawnBullet(const Template<T>& bullet, Vec2 from) const;

private:
    const ShipPatternInfo& Info() const;
    void ReadInfo();
    float FireRate() const; // seconds between volleys

    Countdowner attackCountdowner_;
    Volley volley_;
    bool isFocusing_ = false;
};

// Bullets that fly where they are shot, through what they hit or on to the next one.
class ShotFrontAttackComponent : public ShotShipAttackComponent {
public:
    Need<FrontBullet> bullet;
    FIELDS(ShotShipAttackComponent, bullet)

    void PreloadIngame() override;

protected:
    void Fire(const Shot& shot, Vec2 from) override;
};

// Bullets that weave, in every shape of fire.
class ShotTwistedAttackComponent : public ShotFrontAttackComponent {
public:
    float amplitudeBase = 0.9f, cycleBase = 1.6f; // the wave of shapes that have none of their own
    FIELDS(ShotFrontAttackComponent, amplitudeBase, cycleBase)

protected:
    void Fire(const Shot& shot, Vec2 from) override;

private:
    bool r2l_ = false; // bullets from the middle swing left and right in turns
};

// Bullets that chase the enemy that was nearest to their path when they were fired.
class ShotHomingAttackComponent : public ShotShipAttackComponent {
public:
    Need<HomingBullet> bullet;
    LayerMask maskCheck;
    float findTargetOffset = 2; // sideways shift of the search, for left and right bullets
    float findTargetRadius = 7.2f, findTagetDistance = 12.8f;
    FIELDS(ShotShipAttackComponent, bullet, maskCheck, findTargetOffset, findTargetRadius, findTagetDistance)

    void PreloadIngame() override;

protected:
    void Fire(const Shot& shot, Vec2 from) override;
    bool Homing() const override { return true; }

private:
    Ref<Transform> FindTarget(const Shot& shot) const;
};
