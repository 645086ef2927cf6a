/*
 * Builds the shooting range that other tests play in: a field with targets that come back after
 * death, some of which shoot or dive, and a ship. The constructor of Range reads the scene, copies
 * it, registers the targets with the loader and then spawns the ship. The targets act through
 * their routines as the frames advance. ExpectStandstill serves any field: it pauses the clock and
 * compares what is painted from frame to frame.
 */
#include "combat/range.h"
#include "combat/bullets/front_bullet.h"
#include "combat/character_hitbox.h"
#include "combat/effects/character_effect.h"
#include "combat/effects/character_skill.h"
#include "combat/play_field.h"
#include "engine/draw/painter.h"
#include "engine/object/kernel.h"
#include "engine/object/random.h"
#include "hangar/ship_data.h"

// Hurts the ship when the two touch.
class RangeBody : public CharacterHitbox {
public:
    FIELDS(CharacterHitbox)
    void OnEnter(Collider& other) override {
        if (other.object.tag == GameTag::Player)
            objectBase->objectAttack->CollisionAttack(other.object.Get<IHitbox>().Find());
    }
};

struct RangeTargetStates : StateGraph {
    RangeTargetStates() {
        // Death is checked from any state, so the target needs no other transitions. Entering Dead
        // calls Die.
        Any().To("Dead", &CharacterBase::IsDie);
        In("Stand");
        In("Dead").Start(&CharacterBase::Die);
    }
};
const StateGraph& RangeTarget::States() const { return StatesOf<RangeTargetStates>(); }

void RangeTarget::OnCreate() {
    Ref<CharacterStat> stat = object.Add<CharacterStat>();
    stat->maxHP = hp;
    stat->atk = damage;
    object.Add<RangeBody>();
    object.Add<CharacterHealth>();
    object.Add<CharacterSkill>();
    object.Add<CharacterEffect>();
    // RangeGun and RangeRusher are themselves an attack and a move, so a target that has one from
    // the scene must not get a plain one as well.
    if (!Get<CharacterAttack>())
        object.Add<CharacterAttack>();
    if (!Get<CharacterMove>())
        object.Add<CharacterMove>();
}

void RangeTarget::RemoveMe() {
    ExplodeAt(transform.Position());
    object.SetActive(false);
    // The object is only switched off, not despawned, so the loader's list of enemies stays valid
    // while the target is away.
    After(1, [this] {
        object.SetActive(true);
        Initialize();
    });
}

// Fires at the ship.
class RangeGun : public CharacterAttack {
public:
    Template<FrontBullet> bullet;
    float pause = 0.8f, speed = 8;
    FIELDS(CharacterAttack, bullet, pause, speed)

    void OnEnable() override { StartRoutine(Fire()); }

private:
    Routine Fire() {
        for (;;) {
            // The wait has to come before the check for a ship, or the loop would spin forever
            // without one.
            co_await Seconds(pause);
            Ref<ShipBase> ship = GameLoader::Instance()->ship;
            if (!ship)
                continue;
            Vec2 place = transform.Position(), way = ship->transform.Position() - place;
            if (Ref<FrontBullet> shot = GameLoader::Instance()->SpawnBullet<FrontBullet>(bullet, place)) {
                shot->SetHitInfor(objectBase->objectStat->atk.Value(), nullptr, objectBase);
                shot->Shoot(speed, way);
            }
        }
    }
};

// Dives at the ship again and again.
class RangeRusher : public CharacterMove {
public:
    FIELDS(CharacterMove)
    void OnEnable() override { StartRoutine(Dive()); }

private:
    Routine Dive() {
        // Taken once, before the first dive. If it were read in each round, the target could
        // wander off from its place.
        Vec2 home = transform.Position();
        for (;;) {
            co_await Seconds(1.5f);
            if (Ref<ShipBase> ship = GameLoader::Instance()->ship)
                Tween::Position(transform, ship->transform.Position(), 1).Ease(Ease::InQuad);
            // Longer than the dive of 1 second, so the way back starts only after the dive has
            // ended. The next wait of 1.5 seconds covers the way back likewise.
            co_await Seconds(1.2f);
            Tween::Position(transform, home, 1);
        }
    }
};

COMPONENT(RangeTarget);
COMPONENT(RangeGun);
COMPONENT(RangeRusher);

// A failed ASSERT leaves only this function, not the test that called it.
void ExpectStandstill(const GameLoader& field, int settling) {
    auto looksLike = [](const Painter::Corner& one, const Painter::Corner& other) {
        return Distance(one.pixel, other.pixel) < 0.01f && one.color == other.color &&
               one.texture == other.texture;
    };
    auto advance = [] {
        Clock::real -= 1 / 60.0; // stops what may go on in a pause, because it counts real time
        AdvanceFrame();
    };
    Hold pause = Clock::Slow(field, 0);
    Painter::PaintAll(); // loads the drawings that are new on the field
    while (settling-- > 0)
        advance();
    const std::span corners = Painter::PaintAll().Corners();
    // A copy is needed, because the span only points at corners that the painter owns, and it
    // paints again below.
    const std::vector before(corners.begin(), corners.end());
    const std::mt19937 random = Random::Generator();
    for (int frame = 0; frame < 12; ++frame) {
        advance();
        // Lists of different lengths are unequal too, so something that appears or vanishes is
        // also noticed.
        ASSERT_TRUE(std::ranges::equal(Painter::PaintAll().Corners(), before, looksLike))
            << "something moved in frame " << frame << " of the pause";
    }
    // Two generators are equal only if their whole state is, so this finds a draw that had no
    // visible effect.
    ASSERT_TRUE(Random::Generator() == random) << "a random number was drawn in the pause";
}

Range::Range(std::string_view ship) : original(LoadTemplate<ShipBase>(ship)) {
    ShipData::Instance(); // creates ShipData, which provides the loadout
    Object& scene = file.MakeTemplate(*Kernel::MakeTemplate("tests", nullptr));
    file.ReadMore();
    file.Check();
    Ref<Object> field = Copy(scene);
    loader = field->GetInChildren<GameLoader>();
    // Each target is initialized before it joins the list, so whoever takes one from there finds
    // it ready.
    for (const Ref<RangeTarget>& target : field->AllInChildren<RangeTarget>()) {
        target->Initialize();
        loader->enemies.push_back(target);
    }
    SpawnShip();
}

void Range::SpawnShip() {
    loader->Initialize();
    loader->SpawnShip(original, {0, -15});
    ship = loader->ship;
}

void Range::FlyIn() {
    // Waits for as long as it takes, so a ship that can't reach Idle would keep the test here
    // forever.
    while (ship->stateController.CurrentState() != "Idle")
        AdvanceFrame();
}
