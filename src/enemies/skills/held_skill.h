#pragma once
// A skill that keeps hold of its bullets: those that are left go when it ends.
#include "enemies/skills/shot_skill.h"

template <class B> class HeldSkill : public ShotSkill<B> {
public:
    FIELDS(ShotSkill<B>)

    void StopAttack() override {
        ShotSkill<B>::StopAttack();
        for (const Ref<B>& bullet : std::exchange(held, {}))
            bullet->RemoveMe();
    }

protected:
    std::vector<Ref<B>> held;

    Ref<B> Hold(Vec2 place, float factor = 1) {
        Ref<B> bullet = this->FireFrom(place, factor);
        if (bullet) {
            held.push_back(bullet);
            bullet->onDestroy.Add(this, [this, bullet] { std::erase(held, bullet); });
        }
        return bullet;
    }
    // All of them, evenly around the fire point.
    void Surround(float radius, float angle) const {
        for (size_t i = 0; i < held.size(); ++i) {
            Vec2 way = DirectionOf(angle + 360 * float(i) / float(held.size()));
            held[i]->transform.SetPosition(this->firePoint->Position() + way * radius);
        }
    }
};
