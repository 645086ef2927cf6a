// The cost of a frame in the heaviest moment of a battle. For comparison, also the time that Box2D takes to move the
// same bullets and to find their contacts.
#include "engine/platform/frame.h"
#include "allocations.h"
#include "battle.h"
#include "engine/trigger/triggers.h"
#include <benchmark/benchmark.h>
#include <box2d/box2d.h>

Battle& TheBattle() {
    static Battle& battle = *[] {
        auto* fresh = new Battle;
        for (int frame = 0; frame < 3000; ++frame) { // until no list grows any more
            fresh->Refill();
            AdvanceFrame();
        }
        return fresh;
    }();
    return battle;
}

static void Frame(benchmark::State& state) {
    Battle& battle = TheBattle();
    size_t before = Allocations(), foesBefore = battle.FoesSent();
    for (auto _ : state) {
        battle.Refill();
        AdvanceFrame();
    }
    state.counters["allocations"] = double(Allocations() - before) / double(state.iterations());
    state.counters["kills"] = double(battle.FoesSent() - foesBefore) / double(state.iterations());
}
BENCHMARK(Frame)->Unit(benchmark::kMicrosecond);

static void FireAndRecycle(benchmark::State& state) {
    Battle& battle = TheBattle();
    int fired = 0;
    for (auto _ : state) {
        battle.Fire()->Destroy();
        if (++fired % 100 == 0) { // no frame of the game fires more bullets
            state.PauseTiming();
            battle.Refill();
            AdvanceFrame();
            state.ResumeTiming();
        }
    }
}
BENCHMARK(FireAndRecycle);

// Bullets are dynamic bodies, because a contact needs one, and sensors, so that nothing is pushed.
static void PhysicsWorld(benchmark::State& state) {
    TheBattle().Refill();
    b2World world({0, 0});
    std::vector<b2Body*> bullets;
    for (int layer = 0; layer < Layer::kMost; ++layer)
        for (const Collider* collider : Triggers::OnLayer(layer)) {
            bool isBullet = collider->object.layer == Layer("Effect");
            Vec2 place = collider->transform.Position(), velocity = collider->transform.Up() * 6;
            b2BodyDef body;
            body.position = {place.x, place.y};
            body.type = isBullet ? b2_dynamicBody : b2_staticBody;
            if (isBullet)
                body.linearVelocity = {velocity.x, velocity.y};
            b2CircleShape circle;
            circle.m_radius = collider->radius;
            b2PolygonShape box;
            box.SetAsBox(collider->size.x / 2, collider->size.y / 2);
            b2FixtureDef fixture;
            fixture.shape = collider->shape == Collider::Circle ? static_cast<b2Shape*>(&circle) : &box;
            fixture.density = 1;
            fixture.isSensor = true;
            fixture.filter.categoryBits = uint16_t(1 << layer);
            fixture.filter.maskBits = uint16_t(Layer::TouchedBy(layer));
            b2Body* made = world.CreateBody(&body);
            made->CreateFixture(&fixture);
            if (isBullet)
                bullets.push_back(made);
        }
    for (auto _ : state) {
        world.Step(Clock::kStep, 1, 1);
        for (b2Body* bullet : bullets) { // a bullet that leaves at one side comes back at the other
            b2Vec2 at = bullet->GetPosition();
            if (std::abs(at.x) > 11 || std::abs(at.y) > 19)
                bullet->SetTransform(-0.98f * at, 0);
        }
    }
}
BENCHMARK(PhysicsWorld)->Unit(benchmark::kMicrosecond);
