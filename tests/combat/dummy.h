#pragma once
#include "combat/hit.h"

// A target that doesn't move and records the damage of each hit.
class Dummy : public Component, public IHitbox {
public:
    FIELDS(Component)
    std::vector<int> taken;
    void TakeHit(const HitInfor& hit, Vec2, HitType) override { taken.push_back(hit.damage.Value()); }

    static Ref<Dummy> Place(Vec2 place, const char* tag = "Enemy", float radius = 0.5f) {
        Ref<Object> object = Object::New("target");
        object->tag = tag;
        object->layer = object->tag == "Enemy" ? "Enemy" : "Ship";
        object->transform.SetPosition(place);
        object->Add<Collider>()->radius = radius;
        return object->Add<Dummy>();
    }
};
