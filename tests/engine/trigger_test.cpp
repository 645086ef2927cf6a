#include "engine/engine.h"
#include "engine/frame.h"
#include <box2d/box2d.h>
#include <gtest/gtest.h>
#include <set>
using namespace engine;

namespace {

std::string said;

// Says what it hears: "ship+enemy" when the enemy enters the ship, = while it stays, - when it leaves.
class Ear : public Component {
public:
    FIELDS(Component)

    Action<Collider&> then; // after an enter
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
    static Ref<Collider> Ball(const char* name, const char* layer, Vec2 place = {},
                              Object* parent = nullptr) {
        Ref<Object> object = Object::New(name, parent);
        object->layer = layer;
        object->transform.SetPosition(place);
        object->Add<Ear>();
        return object->Add<Collider>();
    }
    static std::string Step() {
        said.clear();
        AdvanceFrame();
        return said;
    }
};

TEST_F(Trigger, TellsBothSidesTheOlderFirst) {
    Ref<Collider> ship = Ball("ship", "Ship"), enemy = Ball("enemy", "Enemy", {0.9f, 0});
    Ball("friend", "Ship");                             // ships don't touch
    Ball("shield", "Enemy", {0.9f, 0}, &enemy->object); // nor do enemies
    Ball("blast", "Effect", {0.9f, 0}, &enemy->object)->SetEnabled(false);
    ship->object.SetActive(false);
    ship->object.SetActive(true);
    EXPECT_EQ(Step(), "enemy+friend friend+enemy enemy+ship ship+enemy friend+shield shield+friend "
                      "shield+ship ship+shield");
}

TEST_F(Trigger, EntersAgainAfterEverySwitch) {
    Ball("ship", "Ship");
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
    EXPECT_EQ(Step(), exit) << "its object is still there to hear it";
    enemy->SetEnabled(true);
    EXPECT_EQ(Step(), enter);
    enemy->SetEnabled(false);
    enemy->SetEnabled(true);
    EXPECT_EQ(Step(), exit + " " + enter);

    enemy->object.SetActive(false);
    EXPECT_EQ(Step(), "ship-enemy");
    enemy->object.SetActive(true);
    EXPECT_EQ(Step(), enter);
    enemy->object.SetActive(false);
    enemy->object.SetActive(true);
    EXPECT_EQ(Step(), "ship-enemy " + enter);

    enemy->object.layer = "UI"; // touches nothing
    EXPECT_EQ(Step(), exit);
    enemy->object.layer = "Enemy";
    EXPECT_EQ(Step(), enter);

    Clock::scale = 0;
    enemy->transform.SetPosition({5, 5});
    EXPECT_EQ(Step(), "") << "a paused game has no steps";
    enemy->object.Destroy();
    EXPECT_EQ(Step(), "ship-enemy") << "but memory goes, so this can't wait";
}

// On in one hook, off in a later one of the same or the next frame.
class Pulse : public Component {
public:
    FIELDS(Component)

    Ref<Collider> collider;
    bool inStep = false;
    void OnStep() override {
        if (inStep)
            collider->SetEnabled(true);
    }
    void OnFrame() override { collider->SetEnabled(!inStep && !collider->Enabled()); }
};

TEST_F(Trigger, LooksOnceAtWhatIsOnForOneFrame) {
    Ball("enemy", "Enemy");
    for (bool inStep : {false, true}) {
        Ref<Collider> blast = Ball("blast", "Effect");
        blast->SetEnabled(false);
        Ref<Pulse> pulse = blast->object.Add<Pulse>();
        pulse->collider = blast;
        pulse->inStep = inStep;
        AdvanceFrame();
        if (inStep)
            EXPECT_EQ(Step(), "enemy-blast blast-enemy enemy+blast blast+enemy");
        else
            EXPECT_EQ(Step(), "enemy+blast blast+enemy");
        blast->object.Destroy();
        AdvanceFrame();
    }
}

// ---- hooks that change the world

TEST_F(Trigger, HooksMayDoAnything) {
    struct Case {
        const char* what;
        void (*act)(Collider& self, Collider& other); // by the first enemy that the bullet touches
        const char *now, *next;
    };
    const char* hitBoth = "first+bullet bullet+first second+bullet bullet+second";
    const Case cases[] = {
        {"nothing", [](Collider&, Collider&) {}, hitBoth,
         "first=bullet bullet=first second=bullet bullet=second"},
        {"parks the bullet", [](Collider&, Collider& bullet) { Recycle(bullet.object); }, "first+bullet",
         "first-bullet"},
        {"parks it and fires it again",
         [](Collider&, Collider& bullet) {
             Object& original = *bullet.object.Original();
             Recycle(bullet.object);
             EXPECT_EQ(PoolManager::Spawn(original).Find(), &bullet.object);
         },
         "first+bullet", "first-bullet first+bullet"}, // and so on for ever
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
        original->object.SetActive(false);
        Ref<Collider> first = Ball("first", "Enemy"), second = Ball("second", "Enemy");
        Ref<Ear> ear = first->Get<Ear>();
        ear->then = [self = first, act = c.act](Collider& other) { act(*self, other); };
        Ref<Collider> bullet = Spawn(original);
        EXPECT_EQ(Step(), c.now);
        EXPECT_EQ(Step(), c.next);
        for (Ref<Collider> each : {original, bullet, first, second})
            if (each)
                each->object.Destroy();
        AdvanceFrame();
    }
}

// ---- shapes

using Shape = std::function<void(Collider&)>;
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

// Each pair overlaps in the one place and no longer in the other.
TEST_F(Trigger, ShapesScaleTurnAndMoveWithTheirObject) {
    struct Case {
        Shape shape;
        float rotation;
        Vec2 scale;
        Vec2 in, out; // of a ball of radius 0.5
    };
    const float root = std::sqrt(0.5f);
    const Case cases[] = {
        {Circle(1), 0, {1, 1}, {1.49f, 0}, {1.51f, 0}},
        {Circle(1), 0, {-2, 3}, {0, -3.49f}, {3.51f, 0}}, // as wide as its longer side
        {Circle(1, {2, 0}), 90, {2, 2}, {0, 6.49f}, {0, 6.51f}},
        {Box({2, 4}), 0, {1, 1}, {1.49f, 2}, {1.36f, 2.36f}}, // its corner is not round
        {Box({2, 4}), 90, {1, 1}, {2.49f, 1}, {2.51f, 1}},
        {Box({2, 2}, {1, 0}), 45, {1, 2}, {root, root + 1.49f}, {-1.5f, 0}},
        {Edge({-3, 0}, {3, 0}), 0, {1, 1}, {2, 0.49f}, {2, 0.51f}},
        {Edge({-3, 0}, {3, 0}, 0.25f), -90, {2, 2}, {-0.99f, 5}, {-1.01f, 5}},
        {Polygon({{0, 0}, {2, 0}, {0, 2}}), 0, {1, 1}, {1.3f, 1.3f}, {1.4f, 1.4f}},
        {Polygon({{0, 0}, {2, 0}, {0, 2}}), 180, {-1, 1}, {1.3f, -1.3f}, {-0.6f, -1}},
        {Box({60, 4}), 0, {1, 1}, {-29, 2.4f}, {-29, 2.6f}}, // the border of a field
        {Circle(300), 0, {1, 1}, {-212, 212}, {-213, 213}},
    };
    Ref<Collider> ball = Ball("ball", "Effect");
    for (Vec2 middle : {Vec2{}, Vec2{-7, 15}, Vec2{400, -90}}) // the last one far outside the field
        for (const Case& c : cases) {
            SCOPED_TRACE(&c - cases);
            Ref<Object> frame = Object::New("frame"); // turns and moves what hangs in it
            Ref<Collider> shape = Ball("shape", "Enemy", {}, frame.Find());
            c.shape(*shape);
            shape->transform.SetLocalScale(c.scale);
            shape->transform.SetLocalRotation(30);
            frame->transform.SetLocal(middle, c.rotation - 30, {1, 1});
            ball->transform.SetPosition(middle + c.in);
            EXPECT_EQ(Step(), "ball+shape shape+ball");
            ball->transform.SetPosition(middle + c.out);
            EXPECT_EQ(Step(), "ball-shape shape-ball");
            frame->Destroy();
        }
}

} // namespace
