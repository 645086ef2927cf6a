#pragma once
// The heaviest moment of a run: 2,000 bullets in flight, 60 enemies that die and come again, their
// explosions, and more than 100 floating numbers.
#include "combat/bullets/front_bullet.h"
#include "combat/game_loader.h"
#include "combat/run.h"

class Battle : public Run {
public:
    static constexpr size_t kShots = 200, kBullets = 1800, kFoes = 60;

    Battle();
    GameState State() const override { return GameState::Playing; }

    void Refill(); // fires new bullets for those that have hit something or left the field
    Ref<BulletBase> Fire();
    size_t FoesSent() const { return foesSent_; }
    size_t End(); // returns how many objects are still on the field

private:
    using Kinds = std::vector<Template<FrontBullet>>;
    static Kinds Preloaded(std::initializer_list<const char*> paths);
    Ref<FrontBullet> Shoot();

    Ref<GameLoader> loader_;
    Ref<Object> texts_, foe_;
    Kinds shotKinds_, bulletKinds_;
    std::vector<Ref<BulletBase>> shots_, bullets_;
    size_t fired_ = 0, foesSent_ = 0;
};

Battle& TheBattle(); // after its first seconds, with everything on the field
