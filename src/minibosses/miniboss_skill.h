#pragma once
#include "enemies/skills/shot_skill.h"

// The base of most miniboss skills. It charges, then fires volleys of one kind of bullet.
template <class B> class MinibossAttackComponent : public ShotSkill<B> {
public:
    int numberShot = 4;      // number of volleys
    float deltaShot = 0.5f;  // seconds after each volley
    float damagePercent = 1; // factor on the miniboss's attack; some skills apply it twice
    FIELDS(ShotSkill<B>, numberShot, deltaShot, damagePercent)

    void StartAttack() override { atk_ = int(damagePercent * float(ShotSkill<B>::Damage())); }

protected:
    Routine Steps() override {
        co_await this->Charge();
        co_await this->Volleys(numberShot, deltaShot);
    }
    int Damage() const override { return atk_; }

private:
    int atk_ = 0; // a bullet's damage, fixed when the skill starts
};
