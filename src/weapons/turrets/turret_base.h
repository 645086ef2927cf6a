#pragma once
// A gun that stands on the field and fights for the player. It turns to an enemy above it and fires. Without
// an enemy it turns round and round. The card that places the turret sets its strength.
#include "combat/character_base.h"
#include "foundation/countdowner.h"
#include "weapons/patterns/pattern_data.h"

class FrontBullet;
class SupportHealthBar;
enum class ShotPatternType;

class TurretAttack : public CharacterAttack {
public:
    struct PatternAction {
        ShotPatternType PatternType{}; // the ship's shot pattern; the turret copies it with `data`
        Need<ShipPatternData> data;
        RECORD(PatternType, data)
    };
    std::vector<PatternAction> turretActions; // the first is the default
    Need<FrontBullet> bullet;
    Need<Transform> gun;        // the part that turns
    Need<Transform> firePoint;  // on the gun
    float speedAttack = 28;     // speed of the bullets, except in the shotgun pattern, where it is random
    float speedRotateLook = 10; // how fast the gun turns to an enemy
    float timeRotation = 1;     // seconds for half a turn when there is no enemy
    FIELDS(CharacterAttack, turretActions, bullet, gun, firePoint, speedAttack, speedRotateLook, timeRotation)

    float fireRate = 1; // the turret fires every fireRate / 2 seconds
    void ChangePattern(ShotPatternType type);

    void Check() const override;
    void PreloadIngame() override;
    void Initialize() override;
    void Updating() override;

private:
    void Turn();
    void Shot();

    size_t curretPattern_ = 0;
    Ref<Collider> enemyTarget_;
    Life targetLife_;
    Countdowner attackCountdowner_;
    Volley volley_;
};

class TurretBase : public CharacterBase {
public:
    Need<SupportHealthBar> healthBar;
    Need<Transform> top; // where the health bar floats
    FIELDS(CharacterBase, healthBar, top)

    void Check() const override;
    using CharacterBase::Initialize;
    void Initialize(int damage, int hp, float fireRate);
    void Updating() override;
    void RemoveMe() override;

protected:
    const StateGraph& States() const override;
};
