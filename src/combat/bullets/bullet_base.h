#pragma once
// The base of every projectile, the player's and the enemies'. A bullet ends once in each life: by a hit, silently
// at the field's edge, or by self-destruction.
#include "combat/hit.h"

class GameLoader;
class ShipStat;

class BulletBase : public Component {
public:
    std::vector<TargetType> targetTypes;
    Ref<Sprite> sprite;
    Ref<Trail> myTrail;
    Template<Particles> explosion, selfExplosion; // shown at a hit; at self-destruction
    int numberPreloadExplosion = 0, numberPreloadSelfExplosion = 0;
    bool isNotTriggerBorder = false; // may leave the field and come back
    FIELDS(Component, targetTypes, sprite, myTrail, explosion, selfExplosion, numberPreloadExplosion,
           numberPreloadSelfExplosion, isNotTriggerBorder)

    HitInfor hitInfor;
    FloatStat size = 1;    // the scale that ChangeSize applies
    FloatStat speedStat;   // added to the speed that it is launched with
    Event<Vec2> onDestroy; // where it ended; cleared at each start

    virtual void PreloadIngame();
    virtual void Initalize(); // nothing of an earlier life may survive it
    void OnEnable() override { Initalize(); }
    void OnEnter(Collider& other) override;

    // Called when the ship fires the bullet, so that the ship's stats can replace the template's values.
    virtual void FiredBy(const ShipStat& ship) { (void)ship; }
    void SetHitInfor(int atk, std::shared_ptr<const HitEffects> effects, const Ref<ObjectBase>& causer,
                     int critChance = 0, float critDamage = 0);
    void SetSize(float size);
    void ChangeSize(); // after a change of `size`
    void SetAlpha(float alpha);

    virtual bool IsBlockHit() const { return isHitted; }
    virtual void Hit(Collider& other);
    virtual void DestroyWithEffect();
    virtual void Destroy();
    virtual void SelfDestruction();
    virtual void RemoveMe();

protected:
    void HitOnly(Collider& other); // deals the damage and flies on
    bool isHitted = false, isDestroyed = false;
    Ref<Collider> hitCollider;

private:
    friend class GameLoader;
    size_t listed_ = 0; // its place in the loader's list
    void EndWith(const Ref<Particles>& effect);
    float orginTrailSize_ = -1;
};
