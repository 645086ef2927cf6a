#pragma once
// What an enemy's body shows: it hovers, stretches in a rush, recoils from its own shots, and warns with a
// growing light before it fires. Only the pictures move; the collider stays, and EnemyMove decides the facing.
#include "combat/effects/character_effect.h"

// The body jumps a little when it is hit.
class EnemyHitEffect : public Component {
public:
    Need<Transform> render;
    FIELDS(Component, render)
    virtual void StartEffect();
    void OnEnable() override { render->SetLocalPosition({}); } // a reused object may still be in a jump

private:
    Tween tween_;
};

class EnemyEffect : public CharacterEffect {
public:
    Need<Transform> skin;  // all its pictures
    Need<Transform> light; // at the muzzle
    Ref<EnemyHitEffect> enemyHitEffect;
    FIELDS(CharacterEffect, skin, light, enemyHitEffect)

    void StartEnemyHitEffect();
    void Charge(float seconds);
    void Charge(float seconds, Transform& muzzle); // for an enemy with several muzzles
    void EndCharge();                              // cancels the charge
    void Recoil();
    void Recoil(Transform& muzzle);
    void Stretch(bool rushes) { rushes_ = rushes; }

    void Initialize() override;
    void Updating() override;

private:
    Tween light_;
    float hovered_ = 0, recoil_ = 0, stretch_ = 0;
    bool rushes_ = false;
};
