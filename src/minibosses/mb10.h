#pragma once
#include "combat/bullets/auto_explosion_bullet.h"
#include "combat/bullets/explosioner.h"
#include "enemies/skills/held_aim.h"
#include "enemies/skills/shot_skill.h"

// MB10, the stag beetle: fires fans of bombs, which explode at the end of their flight. Its other skill is
// MinibossLightningSkill.
class MB10Skill01AttackComponent : public HeldAim<ShotSkill<AutoExplosionBullet>> {
public:
    Need<Explosioner> explosioner;
    int numberPreloadExplosioner = 16; // explosions pooled before the run
    int numberShot = 3;                // number of volleys
    float deltaShot = 0.7f;
    int numberBullet = 5; // rounded up to an odd number
    float spreadAngle = 15;
    // Factors on the miniboss's attack. damageBulletPercent is applied twice.
    float damageBulletPercent = 1, damageExplosionPercent = 1;
    float bulletSpeed = 8, bulletAcceler = 0;
    float timeLife = 1.5f, radius = 2;
    FIELDS(HeldAim, explosioner, numberPreloadExplosioner, numberShot, deltaShot, numberBullet, spreadAngle,
           damageBulletPercent, damageExplosionPercent, bulletSpeed, bulletAcceler, timeLife, radius)

    void PreloadIngame() override;

private:
    Routine Steps() override;
    void Volley() override;
    int Damage() const override { return int(damageBulletPercent * float(ShotSkill::Damage())); }
};
