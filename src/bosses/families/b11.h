#pragma once
// B11, the flying fortress. Its mortar fires fans of bullets, a beam, or a shell that bursts into a ring of
// bullets. In its rage it follows the ship slowly with two turning beams.
//
// The shell and the fans multiply the boss's attack by two shares: one of the skill, and one of the bullet.
#include "bosses/boss_attack.h"
#include "enemies/skills/beam_skill.h"

// Flies to a place in a given time and calls `onSpread` there. If a hit destroys it on the way, it doesn't
// call `onSpread`.
class SpreadBullet : public BulletBase {
public:
    bool canPiercing = false;
    int maxPiercing = 4;             // the bullet disappears after this many hits on targets
    float reducePiercingPercent = 0; // 0.2: the hits deal 100 %, 80 %, 60 % ... of the damage
    FIELDS(BulletBase, canPiercing, maxPiercing, reducePiercingPercent)

    void Shoot(Vec2 target, float seconds, Action<Vec2> onSpread);
    void Initalize() override;
    void Hit(Collider& other) override;

private:
    void Spread();
    Action<Vec2> onSpread_;
    int piercingTime_ = 0; // hits so far
};

struct B11Shell {
    int childCount = 12; // bullets of the ring
    float damagePercentParent = 0.9f, damagePercentChild = 1;
    float speedBulletParent = 12, speedBulletChild = 6;
    RECORD(childCount, damagePercentParent, damagePercentChild, speedBulletParent, speedBulletChild)
};
// Fires one shell to the place where the ship is. The skill ends as soon as the shell is fired.
class B11Skill1AttackComponent : public BossSkill<ChargedSkill, B11Shell> {
public:
    Need<SpreadBullet> bulletParent;
    Need<FrontBullet> bulletChild;
    int numberPreloadParent = 2, numberPreloadChild = 20;
    float timeMove = 20; // the shell flies for timeMove / speedBulletParent seconds
    FIELDS(BossSkill, bulletParent, bulletChild, numberPreloadParent, numberPreloadChild, timeMove)

    void PreloadIngame() override;
    void Updating() override { LookAtShip(); }

private:
    Routine Steps() override;
    void SpawnChild(Vec2 place);
    // The data of the last shell. It is a copy, because Row() changes if the boss's next phase begins during
    // the flight.
    B11Shell attackData_;
    Life bossLife_; // tells whether the boss still lives; if not, the shell doesn't burst
};

struct B11Fans {
    int attackCount = 3, bulletCount = 5; // bulletCount is rounded up to an odd number
    int spreadAngle = 12;
    float deltaShotTime = 0.6f, damagePercent = 0.9f, speedBullet = 9;
    RECORD(attackCount, bulletCount, spreadAngle, deltaShotTime, damagePercent, speedBullet)
};
// Fires fans at the ship, even if the boss faces another way.
class B11Skill2AttackComponent : public BossSkill<ShotSkill<FrontBullet>, B11Fans> {
public:
    FIELDS(BossSkill)
    void Updating() override { LookAtShip(); }

private:
    Routine Steps() override;
    void Volley() override;
};

struct B11Lens {
    float duration = 2, deltaShot = 0.35f, damagePercent = 0.8f;
    RECORD(duration, deltaShot, damagePercent)
};
// A warning line follows the ship for `delayAttack` seconds. Then one beam burns.
class B11Skill3AttackComponent : public BossSkill<BeamSkill, B11Lens> {
public:
    std::vector<int> bulletLength;            // length of the beam in each phase
    std::vector<Ref<Particles>> bulletEffect; // one for each phase; plays while the beam burns
    FIELDS(BossSkill, bulletLength, bulletEffect)

    void Updating() override;
    void StopAttack() override;
    void Check() const override;

private:
    Routine Steps() override;
    Routine PlayEffectBullet(size_t phase);
};

class B11RageAttackComponent : public BeamSkill {
public:
    Need<Transform> wings; // turns the beams
    float duration = 6, deltaShot = 0.35f, damagePercent = 0.6f;
    float rotateSpeed = 300;   // degrees a second
    float smoothSpeed = 0.01f; // share of the way to the ship that the boss covers in a frame
    FIELDS(BeamSkill, wings, duration, deltaShot, damagePercent, rotateSpeed, smoothSpeed)

private:
    Routine Steps() override;
    Routine FollowShip();
    Routine Rotation();
};
