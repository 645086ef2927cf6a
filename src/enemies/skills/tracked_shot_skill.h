#pragma once
// A skill that removes its bullets when it ends or is stopped.
#include "enemies/skills/sent_out.h"
#include "enemies/skills/shot_skill.h"

template <class B> class TrackedShotSkill : public ShotSkill<B> {
public:
    FIELDS(ShotSkill<B>)

    void StopAttack() override {
        ShotSkill<B>::StopAttack();
        RemoveTracked();
    }

protected:
    SentOut<B> tracked;

    Ref<B> FireTracked(Vec2 place, Share share = {}) { // fires a bullet that StopAttack will remove
        Ref<B> bullet = this->FireFrom(place, share);
        if (bullet)
            tracked.Add(bullet);
        return bullet;
    }
    void RemoveTracked() {
        tracked.TakeBack([](const Ref<B>& bullet) { bullet->RemoveMe(); });
    }
};
