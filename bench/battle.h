#pragma once
// The heaviest moment of a run: 2,000 bullets in flight, 60 enemies and a ship. What hits or leaves the field
// goes back to the pool and is fired anew.
#include "engine/engine.h"
using namespace engine;

struct IHitbox {
    virtual ~IHitbox() = default;
    virtual void TakeHit(int damage) = 0;
};

class Battle {
public:
    static constexpr int kBullets = 2000;

    Battle();
    void Refill();
    Ref<Object> Fire(); // one bullet from its pool

private:
    Ref<Object> content_, bullet_;
    std::vector<Ref<Object>> flying_;
    int fired_ = 0;
};
