#pragma once
// B13, the torn face: one half is fire, the other is ice. It has three attacks. The halves fly away while
// laser walls appear at the ship. Each half throws mines on its side of the field (bosses/mine_skill.h). The
// face vanishes and fires two bullets that fly in waves. In its rage comets of fire and ice cross the field.
#include "bosses/boss_move.h"
#include "bosses/trap_rain.h"
#include "enemies/enemy_effect.h"
#include "enemies/skills/tracked_shot_skill.h"
#include "enemies/traps/t01.h"
#include "enemies/traps/t02.h"

// A picture that grows and fades.
class SpreadEnemyHitEffect : public Component {
public:
    Need<Sprite> sprite;
    float fadeDuration = 0.3f, fadeStartValue = 0.6f, fadeEndValue = 0;
    float scaleDuration = 0.3f;
    Vec2 scaleStartValue{1, 1}, scaleEndValue{1.3f, 1.3f};
    Ease fadeEase = Ease::Linear, scaleEase = Ease::OutQuad;
    bool isAutoDisable = true; // if true, the object returns to the pool when it has grown
    FIELDS(Component, sprite, fadeDuration, fadeStartValue, fadeEndValue, fadeEase, scaleDuration,
           scaleStartValue, scaleEndValue, scaleEase, isAutoDisable)

    void StartSpread();
};

// Both halves explode, each with its own effect.
class B13Base : public BossBase {
public:
    Need<Particles> iceExplosion; // explosion of the ice half; the fire half uses the inherited `explosion`
    Need<Transform> fireBody, iceBody;
    FIELDS(BossBase, iceExplosion, fireBody, iceBody)

    void PreloadIngame() override;

protected:
    void Explode() override;
};

// At each hit on the boss, its ice half flashes white, and a copy of this half grows and fades.
class B13HitEffect : public EnemyHitEffect {
public:
    Need<SpreadEnemyHitEffect> iceSpreadhitEffect;
    Need<Object> iceSpreadContainer;
    TweenAnimation iceWhiteEffect;
    FIELDS(EnemyHitEffect, iceSpreadhitEffect, iceSpreadContainer, iceWhiteEffect)

    void StartEffect() override;
    void OnDisable() override;
};

// A trap with a single laser wall. The wall appears where the ship is.
class B13T02Base : public T02Base {
public:
    FIELDS(T02Base)
    void Spawn() override { SpawnLaser(true); }
};

struct B13Walls {
    Need<B13T02Base> bullet;
    int attackCount = 2;
    RECORD(bullet, attackCount)
};
// Every five seconds a wall appears where the ship is.
class B13Skill1AttackComponent : public BossSkill<ChargedSkill, B13Walls> {
public:
    TweenAnimation moveOut, moveIn; // move the halves
    int numberPreload = 3;
    FIELDS(BossSkill, moveOut, moveIn, numberPreload)

    void PreloadIngame() override;
    // The boss looks straight down, so that its halves fly away exactly to the left and right.
    void Updating() override { Move().LookDown(); }
    void StopAttack() override;

private:
    Routine Steps() override;
};

struct B13Waves {
    float speedBullet = 18; // speed of the bullets; the boss flies away a fifth as fast
    float amplitude = 2, cycle = 1;
    RECORD(speedBullet, amplitude, cycle)
};
// The boss vanishes and fires one pair of bullets. The two bullets fly in waves that mirror each other.
class B13Skill3AttackComponent : public BossSkill<TrackedShotSkill<FrontBullet>, B13Waves> {
public:
    Curve moveCuver2; // the progress of the boss's flight over time
    TweenAnimation vanish;
    FIELDS(BossSkill, moveCuver2, vanish)

    void StopAttack() override;

private:
    Routine Steps() override;
    Routine FlyAway();
    void ShootPair();
};

struct B13Comets {
    float totalTimeAttack = 6.5f, timePerShot = 1.5f, speed = 9, damagePercent = 0.8f;
    RECORD(totalTimeAttack, timePerShot, speed, damagePercent)
};
class B13RageAttackComponent : public TrapRainSkill<B13Comets> {
public:
    Need<T01Base> iceBullet, firebullet;
    FIELDS(TrapRainSkill, iceBullet, firebullet)

    void PreloadIngame() override;

private:
    Routine Steps() override;
    void Shot() override;
};
