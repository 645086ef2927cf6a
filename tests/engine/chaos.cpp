// Hooks, routines and callbacks that do rude things to random objects. After every frame the whole tree is
// checked against what each component remembers of its own life. The seed makes a failure repeatable:
//
//     CHAOS_SEED=7 CHAOS_ACTS=2000000 build/test/tests --gtest_filter=Chaos.*
#include "engine/engine.h"
#include "engine/frame.h"
#include "engine/object/kernel.h"
#include <gtest/gtest.h>
#include <random>
#include <unordered_set>
using namespace engine;

namespace {

std::mt19937 dice;
int Any(int below) { return int(dice() % unsigned(below)); }
bool OneIn(int n) { return Any(n) == 0; }
template <class T> T& AnyOf(std::vector<T>& all) { return all[size_t(Any(int(all.size())))]; }

class Rude;
std::vector<Ref<Object>> known; // whom the acts are done to; many of them are gone
std::vector<Ref<Object>> templates;
std::unordered_set<const Rude*> existing;
Event<int> event;
size_t acts, depth;
bool leaveScene, quiet;

constexpr size_t kMostObjectsHere = 600;

class Rude : public Component, public IPoolable {
public:
    Ref<Rude> part;
    Ref<Transform> partPlace;
    FIELDS(Component, part, partPlace)

    Rude() { existing.insert(this); }
    ~Rude() override {
        EXPECT_FALSE(Ref<Rude>(this));
        EXPECT_TRUE(stage == Fresh || stage == Ended);
        EXPECT_EQ(routinesStarted, routinesEnded);
        existing.erase(this);
    }

    // ---- every hook first checks that it may come now
    enum Stage { Fresh, Off, On, Ended } stage = Fresh;
    bool started = false;
    int timesRecycled = 0, timesOff = 0; // counted here, to compare with what the engine counts
    int routinesStarted = 0, routinesEnded = 0;

    void Pass(Stage from, Stage to) {
        EXPECT_EQ(stage, from) << "on its way to " << to;
        stage = to;
    }
    void OnCreate() override {
        Pass(Fresh, Off);
        event.Add(this, &Rude::HearAlways);
        Act(12);
    }
    void OnEnable() override {
        Pass(Off, On);
        Act(12);
    }
    void OnStart() override {
        EXPECT_FALSE(started);
        started = true;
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
    void OnDisable() override {
        Pass(On, Off);
        timesOff += !object.Active();
        Act(8);
    }
    void OnDestroy() override {
        Pass(Off, Ended);
        Act(8);
    }
    void OnSpawnCallback() override { Act(8); }
    void OnRecycleCallback() override {
        ++timesRecycled;
        Act(8);
    }
    void Running(int oneIn) {
        EXPECT_EQ(stage, On);
        EXPECT_TRUE(object.Active() && Enabled());
        Act(oneIn);
    }

    void Hear(int) { Act(6); }
    void HearAlways(int) { Act(20); }

    struct Leaving { // locals of a routine still use their owner, however the routine ends
        Rude* owner;
        ~Leaving() {
            ++owner->routinesEnded;
            try {
                owner->Act(4);
            } catch (const std::exception&) {
            }
        }
    };
    Routine Steps(std::string text) {
        ++routinesStarted;
        Leaving leaving{this};
        for (int i = 0; i < 4; ++i) {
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
};

void Know(const Ref<Object>& object) {
    if (!object)
        return;
    known.push_back(object);
    if (Object* child = object->Child(0))
        known.push_back(child);
}

void MakeMore() {
    Object* parent = OneIn(4) ? AnyOf(known).Find() : nullptr;
    Object& original = OneIn(8) ? *AnyOf(known) : *AnyOf(templates);
    Vec2 place{float(Any(6)), float(Any(6))};
    if (OneIn(4))
        Know(Copy(original, parent, At{place, float(Any(360))}));
    else
        Know(PoolManager::Spawn(original, parent, place, {1, 1}, float(Any(360)), !OneIn(8)));
}

void Rude::Act(int oneIn) {
    if (quiet || !OneIn(oneIn) || depth > 6)
        return;
    struct Deeper {
        Deeper() { ++depth; }
        ~Deeper() { --depth; }
    } deeper;
    ++acts;
    Ref<Object> who = OneIn(3) ? Ref<Object>(&object) : AnyOf(known);
    if (!who && !OneIn(20)) // now and then somebody uses an empty reference
        return;
    Ref<Rude> rude = who->Get<Rude>();
    switch (Any(27)) {
    case 0: {
        bool already = who->Dying();
        who->Destroy();
        EXPECT_EQ(bool(who), already);
        break;
    }
    case 1:
    case 2:
    case 3:
        Recycle(*who);
        break;
    case 4:
        who->SetActive(false);
        break;
    case 5:
    case 6:
        who->SetActive(true);
        break;
    case 7:
    case 8:
    case 9:
        MakeMore();
        break;
    case 10:
        who->SetParent(AnyOf(known).Find(), OneIn(2)); // may throw: below itself, or below what is dying
        break;
    case 11:
        who->SetParent(nullptr);
        break;
    case 12:
        who->SetSiblingIndex(size_t(Any(5)));
        break;
    case 13:
        who->KeepAcrossScenes();
        break;
    case 14:
        rude->SetEnabled(!rude->Enabled());
        break;
    case 15:
        if (who->Components().size() < 4)
            who->Add<Rude>();
        break;
    case 16:
    case 17:
        if (who->Active())
            rude->routine = rude->StartRoutine(rude->Steps("a text too long to lie inside the string"));
        break;
    case 18:
        OneIn(2) ? rude->StopRoutines() : rude->routine.Stop();
        break;
    case 19:
    case 20: {
        auto late = [rude, before = rude->timesRecycled] {
            EXPECT_EQ(rude->timesRecycled, before);
            rude->Act(2);
        };
        float seconds = 0.01f * float(Any(9));
        rude->call = OneIn(2) ? rude->After(seconds, late) : rude->AfterReal(seconds, late);
        break;
    }
    case 21:
        rude->call.Cancel();
        break;
    case 22:
        OneIn(3) ? event.Remove(&*rude, &Rude::Hear) : event.Add(&*rude, &Rude::Hear);
        break;
    case 23:
        event(1);
        break;
    case 24:
        who->transform.SetPosition({float(Any(8)), float(Any(8))});
        who->transform.SetRotation(float(Any(360)));
        break;
    case 25:
        if (OneIn(50))
            leaveScene = true;
        else if (OneIn(50))
            PoolManager::RecycleAll();
        else
            Clock::scale = float(Any(2));
        break;
    default:
        throw std::runtime_error("rude");
    }
}

// ---- after each frame
// ----------------------------------------------------------------------------------------------

struct Census {
    std::unordered_set<const Object*> objects;
    size_t inUse = 0;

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
    for (const Ref<Object>& object : known)
        EXPECT_TRUE(!object || object->Inert() || census.objects.contains(object.Find()));
}

long Setting(const char* name, long usual) {
    const char* value = std::getenv(name);
    return value ? std::atol(value) : usual;
}

Ref<Object> MakeTemplate(const char* name) {
    Object* root = Kernel::MakeTemplate(name, nullptr);
    Object* child = Kernel::MakeTemplate("part", root);
    Ref<Rude> rude = root->Add<Rude>();
    rude->part = child->Add<Rude>();
    rude->partPlace = &child->transform;
    child->transform.SetLocalPosition({1, 0});
    return root;
}

TEST(Chaos, NothingBreaks) {
    const long seed = Setting("CHAOS_SEED", 1);
    const auto goal = size_t(Setting("CHAOS_ACTS", 100'000));
    dice.seed(unsigned(seed));
    known.push_back(Object::New("first"));
    templates = {MakeTemplate("ball"), MakeTemplate("box")};
    for (const Ref<Object>& original : templates)
        PoolManager::RegisterPool(*original, 5);
    AdvanceFrame();

    while (acts < goal && !HasFailure()) {
        for (int i = 0; i < 3; ++i) // some fresh blood, or all is switched off one day
            Know(Spawn(AnyOf(templates), {float(Any(8)), float(Any(8))}));
        if (known.size() > 100)
            known.erase(known.begin(), known.end() - 100);
        if (std::exchange(leaveScene, false) || Kernel::ObjectCount() > kMostObjectsHere) {
            Kernel::LeaveScene();
            EXPECT_EQ(Kernel::SceneTop().ChildCount(), 0u);
        }
        AdvanceFrame();
        CheckEverything();
    }

    // ---- what is left when everybody has gone
    quiet = true;
    Kernel::LeaveScene();
    PoolManager::DestroyAll();
    for (const Ref<Object>& object : Kernel::KeptTop().Children())
        if (object->name != "PoolManager")
            object->Destroy();
    AdvanceFrame();
    EXPECT_EQ(PoolManager::InUse(), 0u);
    EXPECT_EQ(Routines::Count(), 0u);
    EXPECT_EQ(existing.size(), 2 * templates.size());
    std::printf("seed %ld: %zu acts, %zu errors caught, frame %zu\n", seed, acts, ErrorCount(),
                size_t(Clock::frame));
}

} // namespace
