#pragma once
// A skill that keeps track of its bullets and removes those that are left when it ends or is stopped.
#include "enemies/skills/sent_out.h"
#include "enemies/skills/shot_skill.h"

template <class B> class HeldSkill : public ShotSkill<B> {
public:
    FIELDS(ShotSkill<B>)

    void StopAttack() override {
        ShotSkill<B>::StopAttack();
        RemoveHeld();
    }

protected:
    SentOut<B> held;

    Ref<B> Hold(Vec2 place, Share share = {}) { // like FireFrom
        Ref<B> bullet = this->FireFrom(place, share);
        if (bullet)
            held.Add(bullet);
        return bullet;
    }
    void RemoveHeld() {
        held.TakeBack([](const Ref<B>& bullet) { bullet->RemoveMe(); });
    }
};
