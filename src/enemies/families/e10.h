#pragma once
#include "combat/bullets/rotate_bullets.h"
#include "enemies/enemy_attack.h"
#include "foundation/countdowner.h"

// A blade that flies to a place, stays there for a moment, and flies back to its thrower. It is destroyed
// when its thrower dies.
class BoomerangBullet : public FrontBullet {
public:
    float delayGoBack = 0.5f;
    FIELDS(FrontBullet, delayGoBack)

    void Throw(Vec2 target, float speed, float deltaAttack, Object& thrower, Action<> onEndBack);

    void OnStep() override;
    void Hit(Collider& other) override { HitOnly(other); }

private:
    Vec2 pointTarget_;
    bool isMoveBack_ = false;
    Countdowner delayGoBackCountdowner_;
    HitPulse pulse_;
    Ref<Object> thrower_;
    Life throwersLife_;
    Action<> onEndBack_;
};

// E10, the thrower: throws a blade that comes back to it.
class E10Attack : public EnemyAttack {
public:
    float aimTime = 1.5f;
    float deltaAttack = 0.4f; // seconds between two hits of the blade
    Need<BoomerangBullet> bullet;
    float bulletSpeed = 10;
    float delayAfterShot = 1.5f;
    int numberPreload = 3;
    Need<Object> blade; // the picture of the blade before the throw
    FIELDS(EnemyAttack, aimTime, deltaAttack, bullet, bulletSpeed, delayAfterShot, numberPreload, blade)

    const StateGraph& States() const override;
    void StartAimTarget();
    void AimTarget() override;
    bool CanAttack() const override { return countdowner_.IsTimeOut(); }
    void Attacking() override;
    void Updating() override { countdowner_.Countdowning(); }

    void PreloadIngame() override;
    void Initialize() override;

private:
    void TakeBlade();
    void OnBoomerangBack();
    Countdowner countdowner_; // time left of the aiming, or of the pause after a throw
};
