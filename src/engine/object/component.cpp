// Hooks and delayed calls. A hook is called only on components that have it. Each phase of a frame has a list
// of its components, in the order in which they were switched on. A component that is switched off leaves a
// gap in the list, so that the others keep their places. Gaps are closed later.
#include "engine/object/kernel.h"
#include "engine/object/log.h"

namespace engine {

Object* building;
const Registered* Registered::first;

struct HookList {
    Hook hook;
    const char* name;
    std::vector<Component*> components;
    size_t holes = 0;
};
enum { kStepList, kFrameList, kLateList, kListCount };
static HookList* const lists =
    new HookList[kListCount]{{kStep, "OnStep", {}}, {kFrame, "OnFrame", {}}, {kLate, "OnLateFrame", {}}};
static auto& starting = *new std::vector<Component*>;

// ---- one component

// The object whose OnCreate or OnStart is running. Both run only once, so subscriptions that the object makes
// for itself in them last until it is destroyed.
static Identity beingMade;

Life TermOf(Identity owner) { return owner == beingMade ? Life{} : Life{owner.slot, lives[owner.slot]}; }

static void Tell(Component& component, const char* name, void (Component::*hook)(), bool once = false) {
    Identity outer = std::exchange(beingMade, once ? component.GetIdentity() : Identity{});
    Guarded(name, &component, [&] { (component.*hook)(); });
    beingMade = outer;
}

Component::Component() : object(*building), transform(building->transform) {}
std::string_view Component::TypeName() const { return GetType().name; }

void Object::Adopt(Component& fresh) {
    fresh.type_ = &fresh.GetType();
    fresh.hooks_ = fresh.type_->hooks;
    hooks_ |= fresh.hooks_;
    components_.push_back(&fresh);
    fresh.Wake();
}

// Called whenever the component may have been switched on.
void Component::Wake() {
    TellDisabled();
    if (!object.active_)
        return;
    const bool isNew = !created_;
    created_ = true;
    if (isNew && hooks_ & kCreate)
        Tell(*this, "OnCreate", &Component::OnCreate, true);
    if (awake_ || !enabled_ || !object.active_)
        return;
    awake_ = true;
    Attach(true);
    if (!(hooks_ & kStart))
        started_ = true;
    if (!started_)
        starting.push_back(this);
    for (int i = 0; i < kListCount; ++i)
        if (hooks_ & lists[i].hook) {
            place_[i] = uint32_t(lists[i].components.size());
            lists[i].components.push_back(this);
        }
    if (hooks_ & kEnable)
        Tell(*this, "OnEnable", &Component::OnEnable);
}

void Component::Leave() {
    if (!awake_)
        return;
    awake_ = false;
    owesDisable_ = hooks_ & kDisable;
    Attach(false);
    for (int i = 0; i < kListCount; ++i)
        if (hooks_ & lists[i].hook) {
            lists[i].components[place_[i]] = nullptr;
            ++lists[i].holes;
        }
}

void Component::TellDisabled() {
    if (!owesDisable_)
        return;
    owesDisable_ = false;
    Tell(*this, "OnDisable", &Component::OnDisable);
}

void Component::TellDestroyed() {
    TellDisabled();
    if (created_ && hooks_ & kDestroy)
        Tell(*this, "OnDestroy", &Component::OnDestroy);
}

void Component::SetEnabled(bool enabled) {
    enabled_ = enabled;
    if (enabled) {
        Wake();
    } else {
        Leave();
        TellDisabled();
    }
}

// ---- phases

template <class F> void Kernel::RunHooks(int which, F call) {
    HookList& list = lists[which];
    size_t i = 0, n = list.components.size(); // components added now wait for the next frame
    Component* running = nullptr;
    while (i < n) {
        try { // after an exception, the loop goes on with the next component
            for (; i < n; ++i)
                if ((running = list.components[i]))
                    call(*running);
        } catch (...) {
            LogCaught(list.name, running);
            ++i;
        }
    }
    if (list.holes <= list.components.size() / 8)
        return;
    uint32_t kept = 0;
    for (Component* c : list.components)
        if (c) {
            c->place_[which] = kept;
            list.components[kept++] = c;
        }
    list.components.resize(kept);
    list.holes = 0;
}

void Kernel::RunSteps() {
    RunHooks(kStepList, [](Component& c) { c.OnStep(); });
}

// Calls OnFrame on each component whose OnStart has run.
void Kernel::RunFrames() {
    RunHooks(kFrameList, [](Component& c) {
        if (c.started_)
            c.OnFrame();
    });
}
void Kernel::RunLateFrames() {
    RunHooks(kLateList, [](Component& c) {
        if (c.started_)
            c.OnLateFrame();
    });
}

void Kernel::RunStarts() {
    static std::vector<Component*> first;
    std::swap(first, starting);
    for (Component* c : first) {
        if (!c->awake_ || c->started_)
            continue;
        c->started_ = true;
        Tell(*c, "OnStart", &Component::OnStart, true);
    }
    first.clear();
}

void Kernel::ForgetStarts() {
    std::erase_if(starting, [](Component* c) { return !c->awake_; });
}

// ---- delayed calls

struct Delayed {
    uint64_t serial;
    double due;
    bool real;
    Life life;
    Component* owner;
    Action<> call;
};
static auto& delayed = *new std::vector<Delayed>; // sorted by serial
static uint64_t newestCall;

static CallRef Delay(Component& owner, double due, bool real, Action<> call) {
    delayed.push_back({++newestCall, due, real, owner.object.GetLife(), &owner, std::move(call)});
    return {newestCall};
}
CallRef Component::After(float seconds, Action<> call) {
    return Delay(*this, Clock::now + seconds, false, std::move(call));
}
CallRef Component::AfterReal(float seconds, Action<> call) {
    return Delay(*this, Clock::real + seconds, true, std::move(call));
}

static Delayed* FindCall(uint64_t serial) {
    auto found = std::lower_bound(delayed.begin(), delayed.end(), serial,
                                  [](const Delayed& d, uint64_t wanted) { return d.serial < wanted; });
    return found != delayed.end() && found->serial == serial && found->life.Going() ? &*found : nullptr;
}
bool CallRef::Waiting() const { return FindCall(serial); }
void CallRef::Cancel() {
    if (Delayed* call = FindCall(serial))
        call->life = {};
}

void Kernel::CallDelayed() {
    for (size_t i = 0, n = delayed.size(); i < n; ++i) {
        if (!delayed[i].life.Going() ||
            (delayed[i].real ? Clock::real : Clock::now) + Clock::kSlack < delayed[i].due)
            continue;
        delayed[i].life = {};
        Delayed due = std::move(delayed[i]); // the call may make the list grow
        Guarded("delayed call", due.owner, [&] { due.call(); });
    }
    std::erase_if(delayed, [](const Delayed& d) { return !d.life.Going(); });
}

} // namespace engine
