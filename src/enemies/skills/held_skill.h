#pragma once
// A skill that keeps track of its bullets and removes those that are left when it ends or is stopped.
#include "enemies/skills/shot_skill.h"

template <class B> class HeldSkill : public ShotSkill<B> {
public:
    FIELDS(ShotSkill<B>)

    void StopAttack() override {
        ShotSkill<B>::StopAttack();
        RemoveHeld();
    }

protected:
    std::vector<Ref<B>> held;

    // Like FireFrom, and the bullet is in `held` until it is destroyed.
    Ref<B> Hold(Vec2 place, Share share = {}) {
        Ref<B> bullet = this->FireFrom(place, share);
        if (bullet) {
            held.push_back(bullet);
            bullet->onDestroy.Add(this, [this, bullet] { std::erase(held, bullet); });
        }
        return bullet;
    }
    void LetGo() { held.clear(); } // the bullets fly on after the skill
    void RemoveHeld() {
        for (const Ref<B>& bullet : std::exchange(held, {}))
            bullet->RemoveMe();
    }
};
