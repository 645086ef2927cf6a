// Hooks, routines, tweens and callbacks that change, move and destroy random objects. Each component checks
// that its hooks come in a valid order, and the whole tree is checked after every frame. The seed makes a
// failure repeatable:
//
//     CHAOS_SEED=7 CHAOS_ACTS=2000000 build/test/tests --gtest_filter=Chaos.*
#include "checks.h"
#include "engine/engine.h"
#include "engine/object/kernel.h"
#include "engine/platform/frame.h"
#include <gtest/gtest.h>
#include <random>
#include <unordered_set>
using namespace engine;

namespace chaos_test {

// Every random choice is drawn from here, so the seed decides the whole run. One more or one fewer
// draw anywhere changes everything after it, and an old seed no longer repeats the same failure.
std::mt19937 dice;
// Gives 0 to below - 1. `below` must be above 0, so AnyOf needs a list that isn't empty.
int Any(int below) { return int(dice() % unsigned(below)); }
bool OneIn(int n) { return Any(n) == 0; }
template <class T> T& AnyOf(std::vector<T>& all) { return all[size_t(Any(int(all.size())))]; }
// Only 36 whole-numbered places, so objects often meet and the collision hooks get work.
Vec2 AnyPlace() { return {float(Any(6)), float(Any(6))}; }

class Rude;
// Kept by the constructor and destructor of Rude. It shows whether a pointer still leads to a
// living component without touching its memory.
std::unordered_set<const Rude*> existing;
std::vector<Ref<Object>> templates;
std::vector<Ref<Object>> known; // the objects that can be changed; some are destroyed already
Event<int> event;
size_t acts;
int depth; // how deep acts are nested: an act may cause another one
// `leaving` asks the main loop for a change of scene after an act has returned. `quiet` stops all
// acts for the clean-up at the end.
bool leaving, quiet;

class Rude : public Component, public IPoolable {
public:
    Ref<Rude> part;
    Ref<Transform> partPlace;
    FIELDS(Component, part, partPlace)

    Rude() { existing.insert(this); }
    ~Rude() override {
        // By the time the destructor runs, no reference may lead here any more, not even one made
        // from `this`.
        EXPECT_FALSE(Ref<Rude>(this));
        // Either its hooks never ran, as in a template, or they ran to the end. A component that
        // is destroyed while Off or On has missed a hook.
        EXPECT_TRUE(stage == Fresh || stage == Ended);
        EXPECT_EQ(routinesStarted, routinesEnded);
        existing.erase(this);
    }

    // The valid path is Fresh, Off, then On and Off any number of times, then Ended. Pass checks
    // each step.
    enum Stage { Fresh, Off, On, Ended } stage = Fresh;
    bool started = false;
    int timesOff = 0, routinesStarted = 0, routinesEnded = 0;
    std::unordered_set<const Collider*> touching;

    // ---- hooks

    void OnCreate() override {
        // The stage changes before Act, because an act may throw or destroy this very object, and
        // the hooks that follow must find the new stage.
        Pass(Fresh, Off);
        event.Add(this, &Rude::HearAlways);
        Act(12);
    }
    void OnEnable() override {
        Pass(Off, On);
        Act(12);
    }
    void OnStart() override {
        EXPECT_FALSE(std::exchange(started, true));
        Running(6);
    }
    void OnStep() override { Running(20); }
    void OnFrame() override {
        EXPECT_TRUE(started);
        Running(20);
    }
    void OnLateFrame() override {
        EXPECT_TRUE(started);
        Running(30);
    }
    void OnEnter(Collider& other) override {
        // Fails if the same collider enters twice without having left in between.
        EXPECT_TRUE(touching.insert(&other).second);
        Running(4);
    }
    void OnStay(Collider&) override { Running(20); }
    void OnExit(Collider& other) override { // `other` may be destroyed, but its memory is still valid
        touching.erase(&other);
        Running(other.object.name == "ball" ? 4 : 2);
    }
    void OnDisable() override {
        Pass(On, Off);
        touching.clear();
        // Counts only when the object itself is inactive, not when just this component is
        // disabled. Steps uses the count to notice that its object was off for a while.
        timesOff += !object.Active();
        Act(8);
    }
    void OnDestroy() override {
        Pass(Off, Ended);
        Act(8);
    }
    void OnSpawnCallback() override { Act(8); }
    void OnRecycleCallback() override { Act(8); }
    void Pass(Stage from, Stage to) {
        EXPECT_EQ(stage, from) << "on its way to " << to;
        stage = to;
    }
    void Running(int oneIn) {
        EXPECT_EQ(stage, On);
        EXPECT_TRUE(object.Active() && Enabled());
        Act(oneIn);
    }

    // ---- callbacks and routines

    void Hear(int) { Act(6); }
    void HearAlways(int) { Act(20); }

    Action<> ForThisLife() {
        // Holds a reference and the object's present life. If the object is recycled and used
        // again before the callback is due, the callback belongs to the old life and must not run.
        return [rude = Ref<Rude>(this), life = object.GetLife()] {
            EXPECT_TRUE(life.Going());
            rude->Act(2);
        };
    }

    // A local variable of a routine. Its destructor runs when the routine ends or is stopped, and must still
    // be able to use the owner.
    struct Leaving {
        Rude* owner;
        ~Leaving() {
            ++owner->routinesEnded;
            // An exception that left this destructor would end the program, so it is caught here.
            try {
                owner->Act(4);
            } catch (const std::exception&) {
            }
        }
    };
    // The text is taken by value, so the coroutine keeps its own copy while it waits. A reference
    // could lead to a string that is gone by then.
    Routine Steps(std::string text) {
        ++routinesStarted;
        Leaving leaving{this};
        for (int i = 0; i < 4; ++i) {
            // Compared after each wait. Active alone wouldn't be enough: the object could have
            // been switched off and on again meanwhile, and the routine should have been stopped
            // by that.
            int before = timesOff;
            switch (Any(6)) {
            case 0:
                co_await NextFrame();
                break;
            case 1:
                co_await Seconds(0.03f);
                break;
            case 2:
                co_await RealSeconds(0.03f);
                break;
            case 3:
                co_await NextStep();
                break;
            case 4:
                co_await EndOfFrame();
                break;
            default:
                // Ends the nesting. The text starts with 40 characters and grows by 9 each time:
                // 49, 58, then 67, where this branch returns.
                if (text.size() > 60)
                    co_return;
                co_await Steps(text + " and more");
            }
            EXPECT_TRUE(object.Active());
            EXPECT_EQ(timesOff, before);
            Act(4);
        }
    }

    void Act(int oneIn);
    RoutineRef routine;
    CallRef call;
    Tween tween;
};

// ---- the acts

void Know(const Ref<Object>& object) {
    if (!object)
        return;
    known.push_back(object);
    // The first child is remembered too, so that acts also hit objects inside a tree and not just
    // its root.
    if (Object* child = object->Child(0))
        known.push_back(child);
}

void MakeOne() {
    Object* parent = OneIn(4) ? AnyOf(known).Find() : nullptr;
    // One in eight is copied from a known object instead of a template, in whatever state that
    // object is by now.
    Object& original = OneIn(8) ? *AnyOf(known) : *AnyOf(templates);
    auto degrees = float(Any(360));
    if (OneIn(4))
        Know(Copy(original, parent, At{AnyPlace(), degrees}));
    else
        Know(PoolManager::Spawn(original, parent, AnyPlace(), {1, 1}, degrees, !OneIn(8)));
}

void Rude::Act(int oneIn) {
    // An act can set off hooks that act again. The limit keeps this recursion from going on
    // without end.
    if (quiet || depth > 6 || !OneIn(oneIn))
        return;
    // Counts in a destructor, so the depth is also right again when an act throws or returns
    // early.
    struct Deeper {
        Deeper() { ++depth; }
        ~Deeper() { --depth; }
    } deeper;
    ++acts;
    Ref<Object> who = OneIn(3) ? Ref<Object>(&object) : AnyOf(known);
    if (!who && !OneIn(20)) // sometimes an empty reference is used on purpose
        return;
    // Empty if the object has no Rude, as with the first one made. It is a reference and not a
    // pointer, because the acts below can destroy the component.
    Ref<Rude> rude = who->Get<Rude>();
    bool coin = OneIn(2);
    switch (Any(32)) {
    case 0: {
        bool already = who->Dying();
        who->Destroy();
        // Destroy empties references at once. Only if the object was already on its way out, as
        // inside its own OnDestroy, does the reference stay valid.
        EXPECT_EQ(bool(who), already);
        break;
    }
    case 1:
    case 2:
    case 3:
        return Recycle(*who);
    case 4:
        return who->SetActive(false);
    case 5:
    case 6:
        return who->SetActive(true);
    case 7:
    case 8:
    case 9:
        return MakeOne();
    case 10:
        // Throws if the new parent is a child of `who`, or is being destroyed.
        return who->SetParent(AnyOf(known).Find(), coin);
    case 11:
        return who->SetParent(nullptr);
    case 12:
        return who->SetSiblingIndex(size_t(Any(5)));
    case 13:
        return who->KeepAcrossScenes();
    case 14:
        return rude->SetEnabled(!rude->Enabled());
    case 15:
        return who->Get<Collider>()->SetEnabled(coin);
    case 16:
        // Without this limit, objects that are copied again and again would gather ever more
        // components.
        if (who->Components().size() < 5)
            who->Add<Rude>();
        break;
    case 17:
    case 18:
        if (who->Active())
            rude->routine = rude->StartRoutine(rude->Steps("a text too long to lie inside the string"));
        break;
    case 19:
        return coin ? rude->StopRoutines() : rude->routine.Stop();
    case 20:
    case 21: {
        float seconds = 0.01f * float(Any(9));
        rude->call =
            coin ? rude->After(seconds, rude->ForThisLife()) : rude->AfterReal(seconds, rude->ForThisLife());
        break;
    }
    case 22:
        return rude->call.Cancel();
    case 23:
        rude->tween = Tween::Position(who->transform, AnyPlace(), 0.01f * float(Any(9)))
                          .OnComplete(rude->ForThisLife())
                          .OnKill(rude->ForThisLife());
        break;
    case 24:
        return coin ? rude->tween.Kill() : rude->tween.Complete();
    case 25:
        return coin ? event.Add(&*rude, &Rude::Hear) : event.Remove(&*rude, &Rude::Hear);
    case 26:
        // Hear can lead back to this switch, so listeners may be added or removed, or the event
        // called again, while a call is still going through them.
        return event(1);
    case 27:
        who->transform.SetPosition(AnyPlace());
        who->transform.SetRotation(float(Any(360)));
        break;
    case 28:
        Clock::scale = coin ? 1 : 0;
        break;
    case 29:
        // Only sets the flag. The main loop leaves the scene between two frames, when no hook is
        // running.
        leaving |= OneIn(50);
        break;
    case 30:
        if (OneIn(50))
            PoolManager::RecycleAll();
        break;
    default:
        // One act in 32 throws out of whatever hook or callback is running. The others must carry
        // on regardless.
        throw std::runtime_error("rude");
    }
}

// ---- what must be true after each frame

struct Census {
    std::unordered_set<const Object*> objects;
    size_t inUse = 0;

    // Works out place and activity from the parent downwards and compares them with what the
    // object says of itself, so a stale stored value shows up.
    void Visit(const Object& object, const Place& outer, bool parentActive) {
        objects.insert(&object);
        inUse += PoolManager::HasSpawned(object);
        EXPECT_FALSE(object.Dying());
        EXPECT_EQ(object.Active(), object.ActiveSelf() && parentActive);

        Place place;
        place.position = outer.ToOutside(object.transform.LocalPosition());
        place.Turn(outer.rotation + object.transform.LocalRotation());
        EXPECT_LT(Distance(place.position, object.transform.Position()), 0.01f);

        for (Component* component : object.Components())
            if (auto* rude = dynamic_cast<Rude*>(component)) {
                EXPECT_TRUE(existing.contains(rude));
                // Must hold in both directions: a component that is on has an active object, and
                // one that should be on has had its OnEnable.
                EXPECT_EQ(rude->stage == Rude::On, object.Active() && rude->Enabled());
                EXPECT_TRUE(!rude->part || existing.contains(rude->part.Find()));
            }
        size_t index = 0;
        object.EachChild([&](const Object& child) {
            EXPECT_EQ(child.SiblingIndex(), index++);
            Visit(child, place, object.Active());
        });
    }
};

void CheckEverything() {
    Census census;
    census.Visit(Kernel::SceneTop(), {}, true);
    census.Visit(Kernel::KeptTop(), {}, true);
    EXPECT_EQ(census.inUse, PoolManager::InUse());
    // A known object is either gone or part of one of the two trees; a living one that hangs
    // nowhere is an error.
    for (const Ref<Object>& object : known)
        EXPECT_TRUE(!object || census.objects.contains(object.Find()));
}

// ---- the run

Ref<Object> MakeTemplate(const char* name, Layer layer) {
    Object* root = Kernel::MakeTemplate(name, nullptr);
    Object* child = Kernel::MakeTemplate("part", root);
    child->transform.SetLocalPosition({1, 0});
    for (Object* object : {root, child}) {
        object->layer = layer;
        object->Add<Collider>();
    }
    Ref<Rude> rude = root->Add<Rude>();
    // Both references lead into the template itself. In each copy they must lead to the child of
    // that copy.
    rude->part = child->Add<Rude>();
    rude->partPlace = &child->transform;
    return root;
}

long Setting(const char* name, long usual) {
    const char* value = std::getenv(name);
    // A value that isn't a number gives 0, and a goal of 0 skips the main loop.
    return value ? std::atol(value) : usual;
}

TEST(Chaos, BreaksNothing) {
    const long seed = Setting("CHAOS_SEED", 1), goal = Setting("CHAOS_ACTS", 100'000);
    dice.seed(unsigned(seed));
    // Must not be empty when the first act picks from it. Later the list is only cut to its newest
    // 100.
    known = {Object::New("first")};
    templates = {MakeTemplate("ball", "Effect"), MakeTemplate("box", "Enemy")};
    for (const Ref<Object>& original : templates)
        PoolManager::RegisterPool(*original, 5);

    while (long(acts) < goal && !HasFailure()) {
        for (int i = 0; i < 3; ++i) // without new objects, all would be switched off at some point
            Know(Spawn(AnyOf(templates), AnyPlace()));
        if (known.size() > 100)
            known.erase(known.begin(), known.end() - 100);
        // The exchange stands first, so the flag is reset even when there are too many objects
        // anyway.
        if (std::exchange(leaving, false) || Kernel::ObjectCount() > 600) {
            Kernel::LeaveScene();
            EXPECT_EQ(Kernel::SceneTop().ChildCount(), 0u);
            for (int i = 0; i < 10; ++i)
                Know(Spawn(AnyOf(templates), AnyPlace())); // EnterScene makes the new objects active
            Kernel::EnterScene();
        }
        AdvanceFrame();
        CheckEverything();
    }

    // Must come first, or the hooks that run during the clean-up would make new objects and the
    // counts below would not come out.
    quiet = true;
    Kernel::LeaveScene();
    PoolManager::DestroyAll();
    for (const Ref<Object>& object : Kernel::KeptTop().Children())
        if (object->name != "PoolManager")
            object->Destroy();
    // Lets the frame finish what was destroyed above before anything is counted.
    AdvanceFrame();
    EXPECT_EQ(PoolManager::InUse(), 0u);
    EXPECT_EQ(Routines::Count(), 0u);
    // Only the templates are left, each with a Rude on its root and one on its child: 2 * 2 = 4.
    EXPECT_EQ(existing.size(), 2 * templates.size());
    std::printf("seed %ld: %zu acts in %zu frames, %zu errors caught\n", seed, acts, size_t(Clock::frame),
                ErrorCount());
    ExpectErrors(ErrorCount()); // the hooks throw at random, so there may be any number of errors
}

} // namespace chaos_test
