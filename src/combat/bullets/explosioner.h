#pragma once
#include "combat/hit.h"
#include "foundation/countdowner.h"

// A blast that hurts everything inside when it explodes, and everything that enters shortly afterwards.
class Explosioner : public Component {
public:
    std::vector<TargetType> targetTypes;
    Ref<Particles> explosion;
    float damageTime = 0; // the blast stops dealing damage this many seconds before its end
    float lifeTime = 0.5f;
    FIELDS(Component, targetTypes, explosion, damageTime, lifeTime)

    HitInfor hitInfor;

    Explosioner& SetHitInfor(int damage, std::shared_ptr<const HitEffects> effects,
                             const Ref<ObjectBase>& causer);
    Explosioner& SetRadius(float radius);
    Explosioner& SetRadiusEffect(float radius); // scales only the particles, not the blast's reach
    Explosioner& AddOnDestroy(Action<Vec2> onDestroy);
    void Explosioning(); // makes the blast explode
    void Destroy();

    void OnCreate() override;
    void OnEnable() override;
    void OnEnter(Collider& other) override;
    void OnFrame() override;

private:
    Ref<Collider> myCollider_;
    Countdowner lifeTimeCountdowner_;
    Action<Vec2> onDestroy_;
    bool isExplosing_ = false;
};
