#pragma once
// The base of all bullets, of the player and of enemies. A bullet ends at its first hit or at the edge of the
// field. Subclasses can change this.
#include "combat/hit.h"

class GameLoader;
class ShipStat;

class BulletBase : public Component {
public:
    std::vector<TargetType> targetTypes;
    Ref<Sprite> sprite;
    Ref<Trail> myTrail;
    // Shown when the bullet hits something, and when it destroys itself.
    Template<Particles> explosion, selfExplosion;
    int numberPreloadExplosion = 0, numberPreloadSelfExplosion = 0;
    bool isNotTriggerBorder = false; // true: the bullet can leave the field and come back
    FIELDS(Component, targetTypes, sprite, myTrail, explosion, selfExplosion, numberPreloadExplosion,
           numberPreloadSelfExplosion, isNotTriggerBorder)

    HitInfor hitInfor;
    FloatStat size = 1;    // the scale that ChangeSize applies
    FloatStat speedStat;   // added to the speed of the shot
    Event<Vec2> onDestroy; // raised with the place where the bullet ends; each spawn removes the listeners

    virtual void PreloadIngame();
    virtual void Initalize(); // must reset everything, because bullets are reused
    void OnEnable() override { Initalize(); }
    void OnEnter(Collider& other) override;

    // Called when the ship fires the bullet, so that the ship's stats can replace the template's values.
    virtual void FiredBy(const ShipStat& ship) { (void)ship; }
    void SetHitInfor(int atk, std::shared_ptr<const HitEffects> effects, const Ref<ObjectBase>& causer,
                     int critChance = 0, float critDamage = 0);
    void SetSize(float size);
    void ChangeSize(); // call it after a change of `size`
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
    size_t listed_ = 0; // its index in the loader's list
    bool EndsAt(Symbol border) const;
    void EndWith(const Ref<Particles>& effect);
    bool beganOutside_ = false; // to the left or right of the field
    float orginTrailSize_ = -1;
};
