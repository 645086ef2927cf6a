#pragma once
// A skill that charges and then fires bullets. A derived class defines one volley:
//
//     // Fans.
//     class FanSkill : public ShotSkill<FrontBullet> {
//     public:
//         int numberShot = 3, numberBullet = 5;
//         float deltaShot = 0.6f, spreadAngle = 12, bulletSpeed = 7;
//         FIELDS(ShotSkill, numberShot, numberBullet, deltaShot, spreadAngle, bulletSpeed)
//
//         void Updating() override { LookAtShip(); } // also while it shoots
//
//     private:
//         Routine Steps() override {
//             co_await Charge();
//             co_await Volleys(numberShot, deltaShot);
//         }
//         void Volley() override {
//             for (Vec2 way : Fan(Aim(), numberBullet, spreadAngle))
//                 if (Ref<FrontBullet> shot = Fire())
//                     shot->Shoot(bulletSpeed, way);
//         }
//     };
//
// shapes.h has functions such as Fan, for the directions of the bullets.
#include "combat/bullets/front_bullet.h"
#include "combat/game_loader.h"
#include "enemies/skills/charged_skill.h"
#include "enemies/skills/shapes.h"

class ShotSkillBase : public ChargedSkill {
public:
    int numberPreload = 20; // bullets put into the pool before the run
    FIELDS(ChargedSkill, numberPreload)

protected:
    Routine Volleys(int number, float pause); // waits `pause` seconds after each volley
    virtual void Volley() {}
    void Load(BulletBase& bullet, Share share) const; // gives the bullet its damage
    void Preload(const Ref<BulletBase>& bullet) const;
};

template <class B> class ShotSkill : public ShotSkillBase {
public:
    Need<B> bullet;
    FIELDS(ShotSkillBase, bullet)

    void PreloadIngame() override { Preload(bullet); }

protected:
    // Spawns a bullet at the fire point plus `aside`. The caller shoots it. Returns an empty reference when
    // the run is over.
    Ref<B> Fire(Share share = {}, Vec2 aside = {}) const {
        return FireFrom(firePoint->Position() + aside, share);
    }
    Ref<B> FireFrom(Vec2 place, Share share = {}) const {
        Ref<B> shot = GameLoader::Instance()->SpawnBullet<B>(bullet, place);
        if (shot)
            Load(*shot, share);
        return shot;
    }
};
