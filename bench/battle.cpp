/*
 * Stages a battle that stays equally crowded for as long as the benchmarks run it. The constructor
 * builds a foe as a template and loads the bullet kinds, then provides the run and the loadout
 * before it spawns the ship. From then on the caller alternates Refill, which replaces what has
 * gone, with a frame of the engine. Shoot and Fire share one counter to rotate the bullet kinds.
 * End clears the field and counts what is left.
 */
#include "battle.h"
#include "combat/character_hitbox.h"
#include "combat/effects/character_skill.h"
#include "combat/play_field.h"
#include "combat/ship/loadout.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "engine/platform/frame.h"

namespace {

struct FirstShip : Loadout {
    int Attack() const override { return 100; }
    int Hp() const override { return 1500; }
};

struct FoeStates : StateGraph {
    FoeStates() {
        // From whatever state a foe is in, it goes to Dead once IsDie holds; entering Dead calls
        // Die.
        Any().To("Dead", &CharacterBase::IsDie);
        In("Fly");
        In("Dead").Start(&CharacterBase::Die);
    }
};

class Foe : public CharacterBase {
public:
    FIELDS(CharacterBase)
    void RemoveMe() override {
        ExplodeAt(transform.Position());
        GameLoader::Instance()->DespawnEnemy(*this);
    }

protected:
    const StateGraph& States() const override { return StatesOf<FoeStates>(); }
};

// Swings sideways. The shift is per update and not scaled by the frame's length, so it is at most
// 0.03 each time.
class FoeMove : public CharacterMove {
public:
    FIELDS(CharacterMove)
    void Updating() override { transform.Move({std::sin(float(Clock::now) * 2) * 0.03f, 0}); }
};

Ref<Object> MakeFoe() {
    Ref<Object> foe = Object::New("foe");
    // This object is the template for SpawnEnemy and the pool, so it must not take part in the
    // battle itself.
    foe->SetActive(false);
    foe->layer = "Enemy";
    foe->tag = GameTag::Enemy;
    foe->Add<Foe>()->explosion = LoadTemplate<Particles>("effects/explosion");
    foe->Add<CharacterStat>()->maxHP = 1000;
    foe->Add<CharacterAttack>();
    foe->Add<FoeMove>();
    foe->Add<CharacterHitbox>();
    foe->Add<CharacterHealth>();
    foe->Add<CharacterSkill>();
    foe->Add<Collider>()->radius = 0.8f;
    foe->Add<Sprite>()->picture = Picture("battle/e03");
    return foe;
}

void AddBorders() {
    for (Vec2 side : {kLeft, kRight, kUp, kDown}) {
        Ref<Object> border = Object::New("border");
        border->tag = GameTag::Respawn;
        // Right gives a centre of (13, 0) and a width of 4, so the inner edge is at x = 11; up
        // gives an edge at y = 19.
        border->transform.SetPosition(side * Vec2{13, 21});
        Ref<Collider> box = border->Add<Collider>();
        box->shape = Collider::Box;
        box->size = side.x != 0 ? Vec2{4, 60} : Vec2{40, 4};
    }
}

float Aside() { return Random::Range(-9.0f, 9.0f); }

} // namespace

// Fills the pools, as a run does behind its loading screen.
Battle::Battle()
    : foe_(MakeFoe()),
      shotKinds_(Preloaded({"bullets/player/front", "bullets/player/pierce", "bullets/player/homing",
                            "bullets/player/bounce"})),
      bulletKinds_(Preloaded({"bullets/round", "bullets/needle", "bullets/homing", "bullets/spin"})) {
    Provide(*this);
    static FirstShip ship;
    Loadout::Provide(ship);
    Ref<Object> scene = Object::New("loader");
    loader_ = scene->Add<GameLoader>();
    loader_->content = &scene->transform;
    texts_ = Copy(*LoadTemplate("field/texts"));
    AddBorders();
    loader_->SpawnShip(LoadTemplate<ShipBase>("ships/ship1"), {0, -14});
    loader_->ship->characterHitbox->TurnOnInvulnerable(-1, false);
    RegisterPool(foe_, 2 * kFoes);
    for (const char* often : {"texts/hit", "texts/critical", "effects/hit-spark", "effects/explosion"})
        RegisterPool(LoadTemplate(often), 400);
}

Battle::Kinds Battle::Preloaded(std::initializer_list<const char*> paths) {
    Kinds kinds;
    for (const char* path : paths) {
        kinds.push_back(LoadTemplate<FrontBullet>(path));
        kinds.back()->PreloadIngame();
        RegisterPool(kinds.back(), 800);
    }
    return kinds;
}

Ref<FrontBullet> Battle::Shoot() {
    // Counts up before it picks: with four kinds the first call takes index 1 and the fourth index
    // 0.
    Ref<FrontBullet> shot = loader_->SpawnBullet(shotKinds_[++fired_ % shotKinds_.size()], {Aside(), -14});
    loader_->ship->shipAttack->ChangingBullet(*shot);
    shot->Shoot(28, kUp);
    return shot;
}

// Only Refill puts the bullet into bullets_, so whoever calls Fire directly must end it.
Ref<BulletBase> Battle::Fire() {
    Ref<FrontBullet> bullet = loader_->SpawnBullet(bulletKinds_[++fired_ % bulletKinds_.size()],
                                                   {Aside(), Random::Range(0.0f, 17.0f)});
    bullet->SetHitInfor(10, nullptr, {});
    bullet->Shoot(Random::Range(3.0f, 9.0f), DirectionOf(Random::Range(90.0f, 270.0f)));
    return bullet;
}

void Battle::Refill() {
    for (; loader_->enemies.size() < kFoes; ++foesSent_)
        loader_->SpawnEnemy(foe_->Get<Foe>(), {Aside(), Random::Range(0.0f, 17.0f)})->Initialize();
    auto refill = [](auto& flying, size_t wanted, auto fire) {
        // Ended bullets leave the list before new ones are fired: if the pool hands out the same
        // object again, its old entry would look active and count twice.
        std::erase_if(flying, [](const Ref<BulletBase>& bullet) { return !bullet->object.Active(); });
        while (flying.size() < wanted)
            flying.push_back(fire());
    };
    refill(shots_, kShots, [this] { return Shoot(); });
    refill(bullets_, kBullets, [this] { return Fire(); });
}

size_t Battle::End() {
    loader_->DeSpawnAll();
    AdvanceSeconds(2); // the last numbers fade
    return loader_->content->object.ChildCount() + texts_->ChildCount();
}
