#pragma once
// The ship's guns. The gun sets the kind of bullet. Its pattern sets how many bullets it fires, in which
// directions and how often. Cards can change the pattern.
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
    // Spawns a bullet and applies the ship's stats and cards to it. Returns an empty reference after the end
    // of the run.
    template <class T> Ref<T> SpawnBullet(const Template<T>& bullet, Vec2 from) const;

private:
    const ShipPatternInfo& Info() const;
    void ReadInfo();
    float FireRate() const; // seconds between volleys

    Countdowner attackCountdowner_;
    Volley volley_;
    bool isFocusing_ = false;
};

// A gun whose bullets don't follow enemies. Some of them pierce enemies or leap from one to the next.
class ShotFrontAttackComponent : public ShotShipAttackComponent {
public:
    Need<FrontBullet> bullet;
    FIELDS(ShotShipAttackComponent, bullet)

    void PreloadIngame() override;

protected:
    void Fire(const Shot& shot, Vec2 from) override;
};

// A gun whose bullets fly in waves, in every pattern.
class ShotTwistedAttackComponent : public ShotFrontAttackComponent {
public:
    float amplitudeBase = 0.9f, cycleBase = 1.6f; // the bullets' sine wave, if the pattern doesn't set one
    FIELDS(ShotFrontAttackComponent, amplitudeBase, cycleBase)

protected:
    void Fire(const Shot& shot, Vec2 from) override;

private:
    // Bullets without a `side` begin their waves to the left and to the right in turn. True if the last one
    // began to the left.
    bool r2l_ = false;
};

// A gun whose bullets follow the nearest enemy in the firing direction.
class ShotHomingAttackComponent : public ShotShipAttackComponent {
public:
    Need<HomingBullet> bullet;
    LayerMask maskCheck;
    // How far to the left or right the search for an enemy starts, if the shot has a `side`.
    float findTargetOffset = 2;
    float findTargetRadius = 7.2f, findTagetDistance = 12.8f;
    FIELDS(ShotShipAttackComponent, bullet, maskCheck, findTargetOffset, findTargetRadius, findTagetDistance)

    void PreloadIngame() override;

protected:
    void Fire(const Shot& shot, Vec2 from) override;
    bool Homing() const override { return true; }

private:
    Ref<Transform> FindTarget(const Shot& shot) const;
};
