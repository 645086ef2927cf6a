#pragma once
#include "combat/hit.h"

// A target that doesn't move and records each hit.
class Dummy : public Component, public IHitbox {
public:
    FIELDS(Component)
    std::vector<int> taken;                 // the damage of each hit
    std::vector<Ref<ObjectBase>> attackers; // the attacker of each hit
    void TakeHit(const HitInfor& hit, Vec2, HitType) override {
        taken.push_back(hit.damage.Value());
        attackers.push_back(hit.Causer());
    }

    static Ref<Dummy> Place(Vec2 place, const char* tag = "Enemy", float radius = 0.5f) {
        Ref<Object> object = Object::New("target");
        object->tag = tag;
        object->layer = object->tag == "Enemy" ? "Enemy" : "Ship";
        object->transform.SetPosition(place);
        object->Add<Collider>()->radius = radius;
        return object->Add<Dummy>();
    }
};
