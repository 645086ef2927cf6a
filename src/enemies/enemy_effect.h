#pragma once
// Moves the pictures of an enemy: they hover, stretch in a rush, and recoil at each shot. The collider
// doesn't move with them. A growing light warns the player before the enemy fires.
#include "combat/effects/character_effect.h"

// The body jumps a little when it is hit.
class EnemyHitEffect : public Component {
public:
    Need<Transform> render;
    FIELDS(Component, render)
    virtual void StartEffect();
    // Puts the picture back after an interrupted jump.
    void OnEnable() override { render->SetLocalPosition({}); }

private:
    Tween tween_;
};

class EnemyEffect : public CharacterEffect {
public:
    Need<Transform> skin;  // the parent of all pictures
    Need<Transform> light; // the warning light at the muzzle
    Ref<EnemyHitEffect> enemyHitEffect;
    FIELDS(CharacterEffect, skin, light, enemyHitEffect)

    std::vector<Ref<Transform>> lights; // `light`, and a copy of it for each further muzzle of an attack

    void StartEnemyHitEffect();
    void PlaceLights(const std::vector<Ref<Transform>>& muzzles); // one light at each muzzle
    void Charge(float seconds);
    void EndCharge(); // switches the warning lights off
    void Recoil();
    void Stretch(bool rushes) { rushes_ = rushes; }

    void OnCreate() override;
    void Initialize() override;
    void Updating() override;

private:
    void Shine(float size); // 0 switches the lights off
    void PutOut();

    size_t muzzles_ = 1; // how many of the lights are in use
    Tween shine_;
    float hovered_ = 0, recoil_ = 0, stretch_ = 0;
    bool rushes_ = false, charges_ = false;
};
