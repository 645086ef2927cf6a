/*
 * Tests how colliders find each other and call OnEnter, OnStay and OnExit, how bodies move, and
 * what casts return. Most contact tests build objects with Ball, whose Ear appends each hook call
 * to the shared string `said`; Step clears it, advances one frame and returns what was heard, so
 * order and number of calls both count. The shape tests pin exact distances at which contact
 * begins. Two seeded random tests let hooks change objects at will and compare the contacts found
 * with Box2D's own overlap test for all pairs.
 */
#include "checks.h"
#include "engine/engine.h"
#include "engine/platform/frame.h"
#include <box2d/box2d.h>
#include <gtest/gtest.h>
#include <set>
using namespace engine;

namespace trigger_test {

// Shared by the Ears of all objects, so that the text also shows the order of calls between
// different objects.
std::string said;

// Writes down the contacts: "ship+enemy" when the enemy enters the ship, = while it stays, - when it leaves.
class Ear : public Component {
public:
    FIELDS(Component)

    Action<Collider&> then; // called after each OnEnter
    // Writes before it calls `then`, so the contact is on record even if `then` throws or destroys
    // this object. Most balls leave `then` unset, so calling an empty Action has to do nothing.
    void OnEnter(Collider& other) override {
        Say('+', other);
        then(other);
    }
    void OnStay(Collider& other) override { Say('=', other); }
    void OnExit(Collider& other) override { Say('-', other); }

private:
    void Say(char what, const Collider& other) {
        said += std::string(said.empty() ? "" : " ") + std::string(object.name.Text()) + what +
                std::string(other.object.name.Text());
    }
};

class Trigger : public testing::Test {
protected:
    // The name appears in the expected strings, so it should be unique within a test. The returned
    // Ref is to the collider; its object is reached through it. With the default shape, two balls
    // touch when their centers are less than 1 apart.
    static Ref<Collider> Ball(const char* name, const char* layer, Vec2 place = {},
                              Object* parent = nullptr) {
        Ref<Object> object = Object::New(name, parent);
        object->layer = layer;
        object->transform.SetPosition(place);
        object->Add<Ear>();
        return object->Add<Collider>();
    }
    // Clearing comes first: a hook called between two frames, say directly from SetEnabled, would
    // be lost here and the test would fail. So the tests also require that hooks wait for the
    // frame.
    static std::string Step() {
        said.clear();
        AdvanceFrame();
        return said;
    }
};

TEST_F(Trigger, CallsTheHooksOfBothSidesTheOlderFirst) {
    // All three balls lie at the origin, so only layers and age decide the result. The ages are
    // enemy, drone, ship after the switch below, which gives the pairs enemy with drone and enemy
    // with ship.
    Ref<Collider> ship = Ball("ship", "Ship");
    Ball("enemy", "Enemy");
    Ball("drone", "Ship"); // ships don't collide with each other
    ship->object.SetActive(false);
    ship->object.SetActive(true); // now the ship is the youngest: it was switched on last
    EXPECT_EQ(Step(), "enemy+drone drone+enemy enemy+ship ship+enemy");
}

TEST_F(Trigger, PartsOfOneEnemyDontCollide) {
    Ref<Collider> ship = Ball("ship", "Ship");
    Ref<Object> ring = Object::New("ring", &ship->object);
    // The satellite is a grandchild of the ship, with the ring between them, so a check of the
    // direct parent alone would not be enough to keep them apart.
    Ref<Collider> satellite = Ball("satellite", "Effect", {}, ring.Find());
    EXPECT_EQ(Step(), "");
    satellite->object.SetParent(nullptr);
    EXPECT_EQ(Step(), "ship+satellite satellite+ship");
}

TEST_F(Trigger, EntersAgainAfterBeingSwitchedOffAndOn) {
    Ball("ship", "Ship");
    // Both radii are 0.5, so 0.9 apart is a contact and 1.1 apart is none.
    Ref<Collider> enemy = Ball("enemy", "Enemy", {0.9f, 0});
    const std::string enter = "ship+enemy enemy+ship", exit = "ship-enemy enemy-ship";
    EXPECT_EQ(Step(), enter);
    EXPECT_EQ(Step(), "ship=enemy enemy=ship");
    enemy->transform.SetPosition({1.1f, 0});
    EXPECT_EQ(Step(), exit);
    EXPECT_EQ(Step(), "");
    enemy->transform.SetPosition({0.9f, 0});
    EXPECT_EQ(Step(), enter);

    enemy->SetEnabled(false);
    EXPECT_EQ(Step(), exit) << "its object is still active, so it gets OnExit";
    enemy->SetEnabled(true);
    EXPECT_EQ(Step(), enter);
    // Off and on again between two frames is not skipped as if nothing had happened: the old
    // contact ends and a new one begins in the same frame.
    enemy->SetEnabled(false);
    enemy->SetEnabled(true);
    EXPECT_EQ(Step(), exit + " " + enter);

    // Unlike a disabled collider, an inactive object gets no hooks itself, so only the ship hears
    // of the end.
    enemy->object.SetActive(false);
    EXPECT_EQ(Step(), "ship-enemy");
    enemy->object.SetActive(true);
    EXPECT_EQ(Step(), enter);
    enemy->object.SetActive(false);
    enemy->object.SetActive(true);
    EXPECT_EQ(Step(), "ship-enemy " + enter);

    enemy->object.layer = "UI"; // a layer that collides with nothing
    EXPECT_EQ(Step(), exit);
    enemy->object.layer = "Enemy";
    EXPECT_EQ(Step(), enter);

    Clock::scale = 0;
    enemy->transform.SetPosition({5, 5});
    EXPECT_EQ(Step(), "") << "a paused game has no steps";
    enemy->object.Destroy();
    EXPECT_EQ(Step(), "ship-enemy") << "OnExit comes even in a pause, before the memory is freed";
    // The clock is global, so it must run again before the next test.
    Clock::scale = 1;
}

// Switches a collider on in one hook, and off in a later hook of the same frame or the next frame.
class Pulse : public Component {
public:
    FIELDS(Component)

    Ref<Collider> collider;
    bool inStep = false;
    void OnStep() override {
        if (inStep)
            collider->SetEnabled(true);
    }
    // With inStep false this toggles the collider each frame; with inStep true it switches off
    // what OnStep has just switched on.
    void OnFrame() override { collider->SetEnabled(!inStep && !collider->Enabled()); }
};

TEST_F(Trigger, ChecksAColliderThatIsOnForOneFrame) {
    Ball("enemy", "Enemy");
    for (bool inStep : {false, true}) {
        Ref<Collider> blast = Ball("blast", "Effect");
        blast->SetEnabled(false);
        Ref<Pulse> pulse = blast->object.Add<Pulse>();
        pulse->collider = blast;
        pulse->inStep = inStep;
        // With inStep false, the collider goes on in this frame's OnFrame, after the contacts were
        // checked, and the next frame reports it. With inStep true, it goes on in OnStep, before
        // the check, so this frame already has the enter.
        AdvanceFrame();
        // In the second case the collider went off and on since the last check, which ends the old
        // contact and starts a new one in one frame.
        if (inStep)
            EXPECT_EQ(Step(), "enemy-blast blast-enemy enemy+blast blast+enemy");
        else
            EXPECT_EQ(Step(), "enemy+blast blast+enemy");
        blast->object.Destroy();
        // Lets the enemy's contact with the old blast end before the next round starts. What is
        // heard here is dropped by the next Step.
        AdvanceFrame();
    }
}

// ---- hooks that change objects

TEST_F(Trigger, HooksMayDoAnything) {
    // The one error is from the case that throws: `then` is called from OnEnter only, so the
    // OnStay of the next step doesn't throw again.
    ExpectErrors(1);
    struct Case {
        const char* what;
        void (*act)(Collider& self, Collider& other); // what the first enemy does when the bullet touches it
        const char *now, *next;
    };
    const char* hitBoth = "first+bullet bullet+first second+bullet bullet+second";
    // A side gets OnExit only if it got OnEnter before. If first destroys itself, the bullet hears
    // nothing of it, neither now nor in the next step. If first switches its collider off, first
    // alone gets OnExit, because the bullet was never told of the contact.
    const Case cases[] = {
        {"nothing", [](Collider&, Collider&) {}, hitBoth,
         "first=bullet bullet=first second=bullet bullet=second"},
        {"recycles the bullet", [](Collider&, Collider& bullet) { Recycle(bullet.object); }, "first+bullet",
         "first-bullet"},
        {"recycles it and fires it again",
         [](Collider&, Collider& bullet) {
             Object& original = *bullet.object.Original();
             Recycle(bullet.object);
             // The pool must hand out the same object again, or the case wouldn't test what it
             // should: a contact with an earlier life of the very same address.
             EXPECT_EQ(PoolManager::Spawn(original).Find(), &bullet.object);
         },
         "first+bullet", "first-bullet first+bullet"}, // the bullet is recycled and fired again in each step
        {"destroys itself", [](Collider& self, Collider&) { self.object.Destroy(); },
         "first+bullet second+bullet bullet+second", "second=bullet bullet=second"},
        {"switches its own collider off", [](Collider& self, Collider&) { self.SetEnabled(false); },
         "first+bullet second+bullet bullet+second", "first-bullet second=bullet bullet=second"},
        {"throws", [](Collider&, Collider&) { throw std::runtime_error("expected"); }, hitBoth,
         "first=bullet bullet=first second=bullet bullet=second"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        Ref<Collider> original = Ball("bullet", "Effect");
        // The original only serves as a template. Switched off, it takes no part in the contacts,
        // while its copy does and bears the same name in the text.
        original->object.SetActive(false);
        Ref<Collider> first = Ball("first", "Enemy"), second = Ball("second", "Enemy");
        Ref<Ear> ear = first->Get<Ear>();
        // Holds a Ref and not a reference to the loop's variable, and copies the function pointer,
        // so the closure doesn't depend on `c`.
        ear->then = [self = first, act = c.act](Collider& other) { act(*self, other); };
        Ref<Collider> bullet = Spawn(original);
        EXPECT_EQ(Step(), c.now);
        EXPECT_EQ(Step(), c.next);
        // Some cases have destroyed one of these already; its Ref is then false.
        for (Ref<Collider> each : {original, bullet, first, second})
            if (each)
                each->object.Destroy();
        AdvanceFrame();
    }
}

// ---- shapes

using Shape = std::function<void(Collider&)>;
// Returns a function that sets up a collider later, so that the table of cases can hold shapes
// before there is a collider. It leaves `shape` alone and so relies on the circle being the
// default.
Shape Circle(float radius, Vec2 offset = {}) {
    return [=](Collider& c) {
        c.radius = radius;
        c.offset = offset;
    };
}
Shape Box(Vec2 size, Vec2 offset = {}) {
    return [=](Collider& c) {
        c.shape = Collider::Box;
        c.size = size;
        c.offset = offset;
    };
}
Shape Edge(Vec2 from, Vec2 to, float radius = 0) {
    return [=](Collider& c) {
        c.shape = Collider::Edge;
        c.from = from;
        c.to = to;
        c.edgeRadius = radius;
    };
}
Shape Polygon(std::vector<Vec2> points) {
    return [=](Collider& c) {
        c.shape = Collider::Polygon;
        c.points = points;
    };
}

// Each shape overlaps with a ball at `in`, but not with a ball at `out`.
TEST_F(Trigger, ShapesScaleTurnAndMoveWithTheirObject) {
    struct Case {
        Shape shape;
        float rotation;
        Vec2 scale;
        Vec2 in, out; // positions of a ball with radius 0.5
    };
    const float root = std::sqrt(0.5f);
    // The limits follow from the ball's radius of 0.5. A circle of radius 1 offset by 2, at scale
    // 2 and turned by 90 degrees, has its center at y = 4 and radius 2, so contact ends at 4 + 2 +
    // 0.5 = 6.5. At the corner (1, 2) of the first box, a ball at (1.36, 2.36) is 0.509 away and
    // misses, though it would overlap with the box's bounds grown by 0.5.
    const Case cases[] = {
        {Circle(1), 0, {1, 1}, {1.49f, 0}, {1.51f, 0}},
        {Circle(1), 0, {-2, 3}, {0, -3.49f}, {3.51f, 0}}, // a circle uses the larger scale for both axes
        {Circle(1, {2, 0}), 90, {2, 2}, {0, 6.49f}, {0, 6.51f}},
        // `out` lies diagonally beyond a corner of the box.
        {Box({2, 4}), 0, {1, 1}, {1.49f, 2}, {1.36f, 2.36f}},
        {Box({2, 4}), 90, {1, 1}, {2.49f, 1}, {2.51f, 1}},
        {Box({2, 2}, {1, 0}), 45, {1, 2}, {root, root + 1.49f}, {-1.5f, 0}},
        {Edge({-3, 0}, {3, 0}), 0, {1, 1}, {2, 0.49f}, {2, 0.51f}},
        {Edge({-3, 0}, {3, 0}, 0.25f), -90, {2, 2}, {-0.99f, 5}, {-1.01f, 5}},
        {Polygon({{0, 0}, {2, 0}, {0, 2}}), 0, {1, 1}, {1.3f, 1.3f}, {1.4f, 1.4f}},
        {Polygon({{0, 0}, {2, 0}, {0, 2}}), 180, {-1, 1}, {1.3f, -1.3f}, {-0.6f, -1}},
        {Box({60, 4}), 0, {1, 1}, {-29, 2.4f}, {-29, 2.6f}}, // much wider than the play field
        {Circle(300), 0, {1, 1}, {-212, 212}, {-213, 213}},
    };
    Ref<Collider> ball = Ball("ball", "Effect");
    for (Vec2 middle : {Vec2{}, Vec2{-7, 15}, Vec2{400, -90}}) // the last place is far outside the field
        for (const Case& c : cases) {
            SCOPED_TRACE(&c - cases);
            Ref<Object> frame = Object::New("frame"); // the shape's parent, which turns and moves it
            Ref<Collider> shape = Ball("shape", "Enemy", {}, frame.Find());
            c.shape(*shape);
            shape->transform.SetLocalScale(c.scale);
            // The child's 30 degrees and the parent's rotation - 30 add up to the rotation of the
            // case, so a collider that ignores either of them fails.
            shape->transform.SetLocalRotation(30);
            frame->transform.SetLocal(middle, c.rotation - 30, {1, 1});
            ball->transform.SetPosition(middle + c.in);
            EXPECT_EQ(Step(), "ball+shape shape+ball");
            // Only the ball moves, and the contact must end; this also leaves nothing touching
            // when the frame is destroyed.
            ball->transform.SetPosition(middle + c.out);
            EXPECT_EQ(Step(), "ball-shape shape-ball");
            frame->Destroy();
        }
}

// ---- at random

// Keeps a list of the colliders that its object touches, from the hooks that it gets.
class Diary : public Component {
public:
    FIELDS(Component)

    std::set<const Collider*> inside;
    // The expectations catch a second OnEnter without an OnExit, and below an OnStay or OnExit
    // without an OnEnter.
    void OnEnter(Collider& other) override { EXPECT_TRUE(inside.insert(&other).second); }
    void OnStay(Collider& other) override { EXPECT_TRUE(inside.contains(&other)); }
    void OnExit(Collider& other) override { EXPECT_TRUE(inside.erase(&other)); }
    // An object that is switched off gets no OnExit, so without this the old contacts would stay
    // in the list and the next OnEnter with the same collider would fail.
    void OnDisable() override { inside.clear(); }
};

// Does something random to its own object or to the one that it touches.
class Wild : public Component {
public:
    FIELDS(Component)
    static inline int acts = 0;

    void OnEnter(Collider& other) override { Act(other); }
    void OnStay(Collider& other) override { Act(other); }
    void OnExit(Collider& other) override { Act(other); }

private:
    // Only the numbers 0 to 10 do something, so most calls change nothing and contacts last long
    // enough to give OnStay as well.
    void Act(Collider& other) {
        ++acts;
        // No hook may reach an object that is switched off, even if an earlier hook of the same
        // step did that.
        EXPECT_TRUE(object.Active());
        Object& victim = Random::Range(0, 2) ? object : other.object;
        Ref<Collider> collider = victim.Get<Collider>();
        switch (Random::Range(0, 40)) {
        case 0:
            return victim.Destroy();
        case 1:
            return victim.SetActive(!victim.ActiveSelf());
        case 2:
            return collider->SetEnabled(!collider->Enabled());
        case 3:
            return collider->SetEnabled(false), collider->SetEnabled(true);
        case 4:
            return victim.SetParent(&other.object);
        case 5:
            return victim.SetParent(nullptr);
        case 6:
            return Recycle(victim), void(Spawn(Ref<Object>(&victim), {}));
        case 7:
            victim.layer = Random::Range(0, 2) ? "Effect" : "Enemy";
            return;
        case 8:
            victim.Add<Ear>();
            return;
        case 9:
            throw std::runtime_error("expected");
        case 10:
            OverlapCircle({}, 1, "Enemy")[0].collider->object.Destroy();
            return;
        }
    }
};

TEST_F(Trigger, SurvivesHooksThatChangeAnything) {
    Random::Seed(5);
    Ref<Collider> original = Ball("wild", "Effect");
    // One Diary stands before Wild and one after it, so the lists must stay right both for a
    // component that was called before the change and for one whose turn comes after it.
    original->object.Add<Diary>();
    original->object.Add<Wild>();
    original->object.Add<Diary>();
    original->object.Add<Body>();
    original->object.SetActive(false);
    // Refilling to 60 makes up for copies that were destroyed or recycled; every 20 steps the
    // whole crowd starts afresh.
    for (int step = 0; step < 2000; ++step) {
        if (step % 20 == 0)
            PoolManager::RecycleAll();
        while (PoolManager::InUse() < 60) {
            Ref<Collider> copy = Spawn(original, Random::InsideCircle(6));
            // Wild may have switched off this copy's collider or changed its layer in an earlier
            // life, so both are set again.
            copy->SetEnabled(true);
            copy->object.layer = Random::Range(0, 2) ? "Effect" : "Enemy";
            // Sends each copy through the middle one second after its start, so the copies keep
            // meeting there.
            copy->Get<Body>()->velocity = copy->transform.Position() * -1;
        }
        AdvanceFrame();
    }
    // Makes sure that the test did enough to mean something: without contacts, it would pass with
    // nothing checked.
    EXPECT_GT(Wild::acts, 20000);
    ExpectErrors(ErrorCount()); // the hooks throw at random, so there may be any number of errors
}

// Whether two colliders overlap according to the geometry library. Their shapes and positions are computed
// here, without the engine's code.
bool OverlapByTheBook(const Collider& a, const Collider& b, float margin) {
    struct Made {
        b2CircleShape circle;
        b2PolygonShape polygon;
        b2EdgeShape edge;
        // Points to one of the members above, so a Made must not be copied: the copy would point
        // into the other one.
        const b2Shape* shape;
        b2Transform at;

        Made(const Collider& c, float margin) {
            Vec2 place = c.transform.Position(), s = c.transform.Scale();
            float longer = std::max(std::abs(s.x), std::abs(s.y));
            // Box2D takes angles in radians.
            at.Set({place.x, place.y}, c.transform.Rotation() / kDegrees);
            auto scaled = [s](Vec2 v) { return b2Vec2(v.x * s.x, v.y * s.y); };
            switch (c.shape) {
            case Collider::Circle:
                circle.m_p = scaled(c.offset);
                circle.m_radius = c.radius * longer + margin;
                shape = &circle;
                return;
            case Collider::Edge:
                edge.SetTwoSided(scaled(c.from), scaled(c.to));
                edge.m_radius = c.edgeRadius * longer + margin;
                shape = &edge;
                return;
            case Collider::Box:
                polygon.SetAsBox(std::abs(c.size.x * s.x) / 2, std::abs(c.size.y * s.y) / 2, scaled(c.offset),
                                 0);
                break;
            case Collider::Polygon:
                // Box2D allows at most 8 corners, which the test below keeps to. Set builds the
                // convex hull itself, so a mirroring scale, which reverses the order of the
                // corners, does no harm.
                b2Vec2 points[8];
                std::transform(c.points.begin(), c.points.end(), points, scaled);
                polygon.Set(points, int32(c.points.size()));
            }
            // Replaces the small skin that Box2D gives to polygons; with a margin of 0, the
            // outline is exact.
            polygon.m_radius = margin;
            shape = &polygon;
        }
    };
    Made x(a, margin), y(b, margin);
    return b2TestOverlap(x.shape, 0, y.shape, 0, x.at, y.at);
}

TEST_F(Trigger, FindsTheSameAsComparingAllPairs) {
    Random::Seed(4);
    auto any = [](float from, float to) { return Random::Range(from, to); };
    // One in ten places is three times as far out, up to 60 by 105, so that colliders far from the
    // crowd are tested too.
    auto place = [&] { return Vec2{any(-20, 20), any(-35, 35)} * (any(0, 1) < 0.1f ? 3 : 1); };

    std::vector<Ref<Collider>> all;
    for (int i = 0; i < 240; ++i) {
        const char* layers[] = {"Ship", "Enemy", "Effect", "Default"};
        Ref<Object> object = Object::New("thing");
        object->layer = layers[i % 4];
        Ref<Collider> c = object->Add<Collider>();
        // The layer changes with each i and the shape after every four, so all 16 combinations
        // occur, 15 times each.
        c->shape = Collider::Shape(i / 4 % 4);
        c->radius = any(0.1f, 3);
        // Both numbers are drawn whatever the shape is, so the random numbers that follow don't
        // depend on it.
        if (const Vec2 size{any(0.1f, 9), any(0.1f, 3)}; c->shape == Collider::Box)
            c->size = size;
        c->offset = {any(-1, 1), any(-1, 1)};
        c->from = {any(-6, 0), any(-1, 1)};
        c->to = {any(0, 6), any(-1, 1)};
        c->edgeRadius = i % 3 ? 0 : any(0, 1);
        // Gives 3 to 8 corners. Their distances from the middle vary so little that the polygon
        // stays convex: with 8 corners, one at 1.9 is still well outside the line between
        // neighbors at 2, which passes at 1.41.
        for (int corner = 0, n = 3 + i % 6; corner < n; ++corner)
            c->points.push_back(DirectionOf(360.0f * float(corner) / float(n)) * any(1.9f, 2));
        EXPECT_NO_THROW(c->Check());
        object->transform.SetLocal(place(), any(0, 360), {any(0.3f, 2), any(-2, -0.3f)});
        object->Add<Body>()->velocity = {any(-30, 30), any(-30, 30)};
        object->Add<Diary>();
        all.push_back(c);
    }
    size_t touching = 0;
    for (int step = 0; step < 60; ++step) {
        for (Ref<Collider> c : all)
            if (any(0, 1) < 0.02f)
                c->transform.SetPosition(place());
            else if (any(0, 1) < 0.05f)
                c->SetEnabled(!c->Enabled());
        AdvanceFrame();
        for (Ref<Collider> a : all)
            for (Ref<Collider> b : all) {
                // TouchedBy gives a bit mask of layers; the shift picks the bit of b's layer.
                bool meet = a != b && a->Enabled() && b->Enabled() &&
                            Layer::TouchedBy(a->object.layer.Index()) >> b->object.layer.Index() & 1;
                bool found = a->Get<Diary>()->inside.contains(b.Find());
                touching += found;
                // As numbers, found <= expected means that a contact found must be real, and found
                // >= expected that a real one must be found. The first is checked with shapes
                // grown by 1e-4 and the second with exact ones, so either answer passes when two
                // shapes barely touch.
                ASSERT_LE(found, meet && OverlapByTheBook(*a, *b, 1e-4f));
                ASSERT_GE(found, meet && OverlapByTheBook(*a, *b, 0));
            }
    }
    EXPECT_GT(touching, 5000u);
}

TEST_F(Trigger, BodiesMoveWithTheGamesClock) {
    Ref<Object> frame = Object::New("frame"), object = Object::New("object", frame.Find());
    frame->transform.SetLocal({1, 1}, 90, {2, 2}); // the parent's scale doesn't change the velocity
    Ref<Body> body = object->Add<Body>();
    body->velocity = {3, 0};
    body->spin = -30;
    // The clock runs 1 + 0.5 + 0 = 1.5 seconds in all. The body moves 3 * 1.5 = 4.5 along the
    // world's x axis, from 1 to 5.5, although its parent is turned by 90 degrees, and turns by
    // -45, from 90 to 45.
    for (float scale : {1.0f, 0.5f, 0.0f}) {
        Clock::scale = scale;
        AdvanceSeconds(1);
    }
    Clock::scale = 1;
    EXPECT_NEAR(Distance(body->transform.Position(), {5.5f, 1}), 0, 1e-3f);
    EXPECT_NEAR(body->transform.Rotation(), 45, 1e-3f);
}

// ---- casts

std::string Names(const Hits& hits) {
    std::string names;
    for (const Hit& hit : hits)
        names += std::string(hit.collider->object.name.Text()) + ' ';
    return names;
}

TEST_F(Trigger, CastsReturnTheNearestFirst) {
    // No frame passes before the casts, so they must see colliders as they are right now. The
    // balls are not created in order of distance, so a cast that doesn't sort fails.
    Ball("far", "Enemy", {0, 8});
    Ball("near", "Enemy", {0.3f, 5});
    Circle(4.5f)(*Ball("big", "Enemy", {0, -4}));
    Box({6, 2})(*Ball("wall", "Effect", {0, 10}));
    Ball("beside", "Enemy", {2, 6});
    Ball("off", "Enemy", {0, 3})->SetEnabled(false);
    Ball("inactive", "Enemy", {0, 3})->object.SetActive(false);
    Ball("other layer", "Ship", {0, 3});

    Hits hits = CastCircle({}, 0.25f, kUp, 20, {"Enemy", "Effect"});
    ASSERT_EQ(Names(hits), "big near far wall ");
    // The cast starts inside the big circle, which reaches up to y = 0.5, and that counts as a hit
    // at distance 0.
    EXPECT_EQ(hits[0].distance, 0);
    // The circles touch when their centers are 0.25 + 0.5 = 0.75 apart. With 0.3 of that sideways,
    // 0.687 remains along the way, so the distance is 4.313.
    EXPECT_NEAR(hits[1].distance, 5 - std::sqrt(0.75f * 0.75f - 0.3f * 0.3f), 1e-5f);
    EXPECT_NEAR(hits[2].distance, 7.25f, 1e-5f);
    EXPECT_NEAR(Distance(hits[2].point, {0, 7.5f}), 0, 1e-5f);
    EXPECT_NEAR(hits[3].distance, 8.75f, 0.02f);
    EXPECT_NEAR(Distance(hits[3].point, {0, 9}), 0, 0.02f);
    EXPECT_NEAR(Distance(hits[3].normal, kDown), 0, 1e-4f);

    // Stops just short of the far ball, which is touched at 7.25.
    EXPECT_EQ(Names(CastCircle({}, 0.25f, kUp, 7.2f, {"Enemy", "Effect"})), "big near ");
    EXPECT_EQ(Names(CastCircle({}, 3, kUp, 10, "Enemy")), "big near beside far ");
    EXPECT_EQ(Names(CastRay({-0.3f, 1}, kUp, 20, {"Enemy", "Effect"})), "far wall ");
    EXPECT_EQ(Names(CastRay({4, 10}, kLeft, 20, "Effect")), "wall ");
    // The size is the full width: 2.9 reaches to x = 1.45 and misses the ball whose edge is at
    // 1.5, while 3.1 reaches to 1.55 and hits it.
    EXPECT_EQ(Names(CastBox({0, 1}, {2.9f, 0.1f}, kUp, 20, "Enemy")), "near far ");
    EXPECT_EQ(Names(CastBox({0, 1}, {3.1f, 0.1f}, kUp, 20, "Enemy")), "near beside far ");
    // The box turns with the direction, so its width of 3 now stands upright, from y = 5.4 to 8.4.
    // It just catches the near ball, whose top is at 5.5.
    EXPECT_EQ(Names(CastBox({-5, 6.9f}, {3, 0.1f}, kRight, 20, "Enemy")), "far near beside ");
    EXPECT_EQ(Names(OverlapCircle({0, 6}, 1, "Enemy")), "near ");
    // The centers of far and beside are both 2 away, within 2 + 0.5, whereas a radius of 1 reaches
    // only 1.5.
    EXPECT_EQ(Names(OverlapCircle({0, 6}, 2, "Enemy")), "near far beside ");
    EXPECT_EQ(Names(hits), "big near far wall ") << "later casts leave these hits as they were";
}

} // namespace trigger_test
