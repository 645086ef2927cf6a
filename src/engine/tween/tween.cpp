// A tween changes up to four numbers. Each property has two functions, which read and write it as numbers.
//
// Tweens are stored in reusable slots, and advance in the order in which they were made. A callback may end
// its own tween, so slots are freed only after all tweens have advanced.
#include "engine/tween/tween.h"
#include "engine/draw/sprite.h"
#include "engine/object/kernel.h"
#include "engine/object/log.h"
#include "engine/object/random.h"
#include "engine/tween/spline.h"
#include "engine/tween/tweens.h"
#include "engine/ui/graphic.h"
#include <array>
#include <deque>

namespace engine {
namespace {

// ---- properties

using Numbers = std::array<double, 4>; // double, so that a tween ends exactly at `to`

// Plain function pointers on an untyped target. `thing` must point to exactly the type that the
// Access was made for, because the functions cast it back unchecked.
struct Access {
    Numbers (*get)(void* thing);
    void (*set)(void* thing, const Numbers& numbers);
    bool places; // whether the property is the target's position, rotation, scale or size
};

Numbers ToNumbers(float v) { return {v}; }
Numbers ToNumbers(Vec2 v) { return {v.x, v.y}; }
Numbers ToNumbers(Color c) { return {c.r, c.g, c.b, c.a}; }

// The parameter type of a setter picks the conversion: a float takes the first number, a Vec2 two,
// a Color all four. It only refers to the numbers, so it must not outlive the call.
struct FromNumbers {
    const Numbers& n;
    operator float() const { return float(n[0]); }
    operator Vec2() const { return {float(n[0]), float(n[1])}; }
    operator Color() const { return {float(n[0]), float(n[1]), float(n[2]), float(n[3])}; }
};

// Only the types of the two lambdas are used. They capture nothing, so each can be created anew
// inside the function that calls it, and the result is a constant without any state.
template <class T, class Get, class Set> constexpr Access Of(Get, Set) {
    return {[](void* thing) { return ToNumbers(Get()(*static_cast<T*>(thing))); },
            [](void* thing, const Numbers& numbers) { Set()(*static_cast<T*>(thing), FromNumbers{numbers}); },
            std::is_same_v<T, Transform> || std::is_same_v<T, Rect>};
}

constexpr Access kPosition =
    Of<Transform>([](Transform& t) { return t.Position(); }, [](Transform& t, Vec2 v) { t.SetPosition(v); });
// The setter reads the current y and writes it back, so an X and a Y tween can run on one target
// at the same time.
constexpr Access kX = Of<Transform>([](Transform& t) { return t.Position().x; },
                                    [](Transform& t, float x) {
                                        t.SetPosition({x, t.Position().y});
                                    });
constexpr Access kY = Of<Transform>([](Transform& t) { return t.Position().y; },
                                    [](Transform& t, float y) {
                                        t.SetPosition({t.Position().x, y});
                                    });
constexpr Access kLocalPosition = Of<Transform>([](Transform& t) { return t.LocalPosition(); },
                                                [](Transform& t, Vec2 v) { t.SetLocalPosition(v); });
constexpr Access kScale = Of<Transform>([](Transform& t) { return t.LocalScale(); },
                                        [](Transform& t, Vec2 v) { t.SetLocalScale(v); });
constexpr Access kRotation =
    Of<Transform>([](Transform& t) { return t.Rotation(); }, [](Transform& t, float v) { t.SetRotation(v); });
constexpr Access kLocalRotation = Of<Transform>([](Transform& t) { return t.LocalRotation(); },
                                                [](Transform& t, float v) { t.SetLocalRotation(v); });
constexpr Access kAnchoredPosition =
    Of<Rect>([](Rect& r) { return r.AnchoredPosition(); }, [](Rect& r, Vec2 v) { r.SetAnchoredPosition(v); });
constexpr Access kSizeDelta =
    Of<Rect>([](Rect& r) { return r.SizeDelta(); }, [](Rect& r, Vec2 v) { r.SetSizeDelta(v); });
constexpr Access kFill =
    Of<Image>([](Image& i) { return i.fillAmount; }, [](Image& i, float v) { i.fillAmount = v; });
constexpr Access kGroupAlpha =
    Of<CanvasGroup>([](CanvasGroup& g) { return g.alpha; }, [](CanvasGroup& g, float v) { g.alpha = v; });
template <class T>
constexpr Access kAlpha = Of<T>([](T& t) { return t.color.a; }, [](T& t, float v) { t.color.a = v; });
template <class T>
constexpr Access kColor = Of<T>([](T& t) { return t.color; }, [](T& t, Color v) { t.color = v; });

// ---- one tween

// A callback that does nothing after the end of its owner's life.
template <class... A> struct Callback {
    Action<A...> call;
    Life life;

    Callback() = default;
    // Notes which life of the owner's slot is going on now, so that a later object in the same
    // slot doesn't count as the owner. Slot 0 stands for no owner, and such a callback can run at
    // any time.
    Callback(Action<A...> given) : call(std::move(given)) {
        uint32_t slot = call.Owner().slot;
        life = {slot, lives[slot]};
    }
    explicit operator bool() const { return call && (!life.slot || life.Going()); }
};

// The settings that are reset when a slot is freed.
struct Settings {
    const Access* access = nullptr;
    void* thing = nullptr;
    Life life;
    enum : uint8_t { Straight, AlongPath, Swinging } way = Straight;
    Ease ease = Ease::Default;
    Tween::LoopKind loopKind = Tween::Restart;
    bool live = false, started = false, paused = false;
    bool byCurve = false, unscaled = false, speedBased = false, relative = false, snap = false;
    bool shortWay = false; // a rotation takes the shorter way
    Tween::Path path;
    int times = 1; // how often the tween runs; -1: for ever
    double delay = 0, seconds = 0;

    Numbers from{}, to{}; // after the start, `to` holds the difference from `from`
    // Advance also updates it during a pause, so that the paused time isn't made up for
    // afterwards.
    double clock = 0;     // when the tween last advanced
    double passed = 0;    // seconds since it was made, without pauses
    // The current run, counted from 0, and how much of it has passed, from 0 to 1. `share` is the
    // plain share of time, before easing and before a backward run is turned round.
    double loop = 0, share = 0;

    Callback<float> onValue, onUpdate;
    Callback<> onLoop, onComplete, onKill;
};

} // namespace

// Only the Settings part is reset when a slot is freed. `serial` has to survive that, or an old
// handle could match a later tween in the same slot.
struct Tween::State : Settings {
    static std::deque<State>& all; // a deque, so that pointers to its entries stay valid
    // Slots. Those in `running` are in the order in which their tweens were made.
    static std::vector<uint32_t>&free, &running;

    uint32_t slot = 0, serial = 1;
    // These keep their memory for the next tween.
    Curve curve;
    std::vector<Vec2> points; // the points of a path; for Punch and Shake, the ends of the swings
    Spline spline;

    template <class T, class V> static State& New(const Access& access, T& target, V to, float seconds) {
        return New(access, &target, target.object.GetLife(), ToNumbers(to), seconds);
    }
    static State& New(const Access& access, void* thing, Life life, const Numbers& to, float seconds);
    static State& NewSwings(Transform& target, Property what, float seconds, int vibrato);
    operator Tween() const;

    bool Going() const { return live && life.Going(); }
    void Advance();
    void Start();
    void Complete();
    void GoToEnd();
    void GoTo(double toLoop, double toShare);
    void End() {
        live = false;
        ++serial; // so that old handles don't find it any more
    }
    double Now() const { return unscaled ? Clock::real : Clock::now; }

    // An exception from a callback is logged here and goes no further, so that one failing
    // callback can't keep the other tweens from advancing. The log names the object whose life the
    // tween is bound to.
    template <class... A> void Tell(const Callback<A...>& callback, A... args) const {
        if (!callback)
            return;
        try {
            callback.call(args...);
        } catch (...) {
            Object* object = Kernel::ObjectOf({life.slot, generations[life.slot]});
            LogCaught(("tween of '" + std::string(object ? object->name.Text() : "") + "'").c_str());
        }
    }

private:
    void StartPath();
    void FollowPath(double share);
    Vec2 Swing(double share) const;
};

void Tween::State::Advance() {
    double now = Now(), step = now - clock;
    clock = now;
    if (paused || (started && step == 0)) // doesn't set the property while the game is paused
        return;
    // Includes the delay, which is subtracted afterwards. With a delay of 2, the first run begins
    // once `passed` reaches 2.
    passed += step;
    double time = passed - delay;
    if (time + Clock::kSlack < 0)
        return;
    // This has to come before the test for the end, because Start may still change `seconds`.
    if (!started)
        Start();
    // A finite tween with a duration of 0 ends here at once, so the divisions below never see 0
    // seconds. An endless one gets a minimum duration in Start.
    if (times >= 0 && time + Clock::kSlack >= seconds * times) {
        Complete();
        return;
    }
    // With runs of 0.5 seconds and a time of 1.2, the quotient is 2.4: run 2, share 0.4. The slack
    // can lift the run to the next number slightly early. The share would then be just below 0,
    // hence the max.
    double before = loop, current = std::floor((time + Clock::kSlack) / seconds);
    GoTo(current, std::max(0.0, time / seconds - current));
    // Setting the value can already run a callback that ends this tween, and so can onUpdate.
    // Going is therefore asked again before each call.
    if (Going())
        Tell(onUpdate, float(share));
    // Called once even if a long step has skipped several runs. The end of the last run doesn't
    // get here, as it leads to onComplete instead.
    if (Going() && loop != before)
        Tell(onLoop);
}

void Tween::State::Complete() {
    GoToEnd();
    if (Going())
        Tell(onUpdate, 1.0f);
    if (!Going())
        return;
    // Ended before the call, so that inside onComplete the old handles are already inactive. The
    // callback itself stays in the slot until Tweens::Advance frees it.
    End();
    Tell(onComplete);
}

// Reads the starting value as late as possible, so that a delayed tween sets out from where its
// target is by then. It turns `to` into a difference, and a second run would subtract `from`
// again. Advance and GoToEnd therefore check `started` first.
void Tween::State::Start() {
    started = true;
    from = access->get(thing);
    double distance = 0;
    if (way == AlongPath) {
        StartPath();
        distance = spline.Length();
    } else {
        for (size_t i = 0; i < to.size(); ++i) {
            if (!relative)
                to[i] -= from[i];
            // Brings the difference into the range from -180 to 180. From 350 to 10 degrees the
            // plain difference is -340, and the remainder is 20.
            if (shortWay && !relative)
                to[i] = std::remainder(to[i], 360);
            distance += to[i] * to[i];
        }
        distance = std::sqrt(distance);
    }
    // Until now `seconds` held the speed in units per second: a distance of 6 at speed 3 takes 2
    // seconds. Without any distance the tween takes no time.
    if (speedBased)
        seconds = distance > 0 ? distance / seconds : 0;
    if (times < 0)
        seconds = std::max(seconds, 1.0 / 60); // at least one frame, because Advance divides by it
}

// The target's present position becomes the first point, so the path begins without a jump. The
// points of a relative path count from there, the others are positions in the world.
void Tween::State::StartPath() {
    Vec2 start = static_cast<Transform*>(thing)->Position(), origin = relative ? start : Vec2{};
    spline.Clear();
    spline.Add(start);
    for (Vec2 point : points)
        spline.Add(origin + point);
    spline.Measure(path.closed);
}

// Expects a finite number of runs, which the callers check. A tween that never started is started
// first, since GoTo needs `from` and the difference. With BackAndForth and an even number of runs,
// the end is the starting value.
void Tween::State::GoToEnd() {
    if (!started)
        Start();
    GoTo(times - 1, 1);
}

void Tween::State::GoTo(double toLoop, double toShare) {
    loop = toLoop;
    share = toShare;
    // Odd runs go backwards: in run 1, a share of 0.25 gives 0.75. The easing is applied after
    // this, so the way back mirrors the way there.
    double t = loopKind == BackAndForth && std::fmod(loop, 2) == 1 ? 1 - share : share;
    t = byCurve ? double(curve.At(float(t))) : Eased(ease, t);
    if (way == AlongPath) {
        FollowPath(t);
        return;
    }
    Numbers numbers = from;
    if (way == Swinging) {
        Vec2 swing = Swing(t);
        numbers[0] += swing.x;
        numbers[1] += swing.y;
    } else {
        // Incremental adds the full difference for each finished run: halfway through run 2, a
        // linear tween has moved by 2.5 times the difference. Numbers that the property doesn't
        // use have a difference of 0.
        for (size_t i = 0; i < numbers.size(); ++i)
            numbers[i] += to[i] * (loopKind == Incremental ? loop + t : t);
    }
    if (snap)
        for (double& number : numbers)
            number = std::round(number);
    access->set(thing, numbers);
}

// The direction is taken between two points, one hundredth of the length before and after the
// place. Spline::At stops at the ends, so there one of them is the end itself. If both points
// coincide, as on a path without length, the rotation stays as it is.
void Tween::State::FollowPath(double t) {
    float length = spline.Length(), distance = float(t) * length, ahead = length / 100;
    auto& transform = *static_cast<Transform*>(thing);
    transform.SetPosition(spline.At(distance));
    Vec2 direction = spline.At(distance + ahead) - spline.At(distance - ahead);
    if (path.orient && direction != Vec2{})
        transform.SetUp(direction);
}

// With 5 points, a `t` of 0.625 gives place 2.5, the middle between points 2 and 3. At 1 the place
// is the last point, so the index is held back by one and `part` becomes 1. The cubic slows down
// to a halt at every point, which makes each one a turning point.
Vec2 Tween::State::Swing(double t) const {
    double place = Clamp01(float(t)) * double(points.size() - 1);
    size_t i = std::min(size_t(place), points.size() - 2);
    float part = float(place - double(i));
    return Lerp(points[i], points[i + 1], part * part * (3 - 2 * part));
}

// ---- all tweens

std::deque<Tween::State>& Tween::State::all = *new std::deque<State>;
std::vector<uint32_t>& Tween::State::free = *new std::vector<uint32_t>;
std::vector<uint32_t>& Tween::State::running = *new std::vector<uint32_t>;

void Tweens::Advance() {
    using State = Tween::State;
    // Callbacks may add tweens meanwhile. `running` can then move in memory, so it is read by
    // index, while the reference into the deque stays valid.
    for (size_t i = 0, n = State::running.size(); i < n; ++i) // tweens made now begin in the next frame
        if (State& state = State::all[State::running[i]]; state.Going())
            state.Advance();
    // Keeps the order of the remaining tweens. It also catches those whose target's life has ended
    // without a Kill. For them, End is what makes the old handles invalid.
    std::erase_if(State::running, [](uint32_t slot) {
        State& state = State::all[slot];
        if (state.Going())
            return false;
        state.End();
        static_cast<Settings&>(state) = Settings();
        State::free.push_back(slot);
        return true;
    });
}

// Null once the tween has ended, even if its slot is in use again, because End raises the serial.
// Going also rules out a tween whose target is gone but whose slot isn't freed yet.
Tween::State* Tween::Find() const {
    State* state = slot_ < State::all.size() ? &State::all[slot_] : nullptr;
    return state && state->serial == serial_ && state->Going() ? state : nullptr;
}

Tween::State::operator Tween() const {
    Tween handle;
    handle.slot_ = slot;
    handle.serial_ = serial;
    return handle;
}

// Takes a free slot, or adds one whose number is its index in `all`. A reused slot has default
// settings again, so only what differs is set here. `access` is kept by address and has to be a
// lasting constant.
Tween::State& Tween::State::New(const Access& access, void* thing, Life life, const Numbers& to,
                                float seconds) {
    if (free.empty()) {
        free.push_back(uint32_t(all.size()));
        all.emplace_back().slot = free.back();
    }
    State& state = all[free.back()];
    running.push_back(free.back());
    free.pop_back();
    state.live = true;
    state.access = &access;
    state.thing = thing;
    state.life = life;
    state.to = to;
    state.seconds = seconds;
    // Without this, the first step would cover all the time since the clock's zero.
    state.clock = Clock::now;
    return state;
}

// ---- making a tween

Tween Tween::Position(Transform& target, Vec2 to, float seconds) {
    return State::New(kPosition, target, to, seconds);
}
Tween Tween::X(Transform& target, float to, float seconds) { return State::New(kX, target, to, seconds); }
Tween Tween::Y(Transform& target, float to, float seconds) { return State::New(kY, target, to, seconds); }
Tween Tween::LocalPosition(Transform& target, Vec2 to, float seconds) {
    return State::New(kLocalPosition, target, to, seconds);
}
Tween Tween::Scale(Transform& target, Vec2 to, float seconds) {
    return State::New(kScale, target, to, seconds);
}
Tween Tween::Rotation(Transform& target, float to, float seconds, Turn turn) {
    State& state = State::New(kRotation, target, to, seconds);
    state.shortWay = turn == ShortWay;
    return state;
}
Tween Tween::LocalRotation(Transform& target, float to, float seconds, Turn turn) {
    State& state = State::New(kLocalRotation, target, to, seconds);
    state.shortWay = turn == ShortWay;
    return state;
}
// The points are copied, so the caller's span may end after the call. The target value is a dummy,
// because the position comes from the spline.
Tween Tween::Along(Transform& target, std::span<const Vec2> points, float seconds, Path path) {
    State& state = State::New(kPosition, target, Vec2{}, seconds);
    state.way = State::AlongPath;
    state.path = path;
    state.points.assign(points.begin(), points.end());
    return state;
}

Tween Tween::Fade(Graphic& target, float alpha, float seconds) {
    return State::New(kAlpha<Graphic>, target, alpha, seconds);
}
Tween Tween::Fade(Sprite& target, float alpha, float seconds) {
    return State::New(kAlpha<Sprite>, target, alpha, seconds);
}
Tween Tween::Fade(CanvasGroup& target, float alpha, float seconds) {
    return State::New(kGroupAlpha, target, alpha, seconds);
}
// Writes alpha as well. If a Fade runs on the same target, both set it, and the tween made later
// has the last word in a frame.
Tween Tween::Tint(Graphic& target, Color to, float seconds) {
    return State::New(kColor<Graphic>, target, to, seconds);
}
Tween Tween::Tint(Sprite& target, Color to, float seconds) {
    return State::New(kColor<Sprite>, target, to, seconds);
}
Tween Tween::AnchoredPosition(Rect& target, Vec2 to, float seconds) {
    return State::New(kAnchoredPosition, target, to, seconds);
}
Tween Tween::SizeDelta(Rect& target, Vec2 to, float seconds) {
    return State::New(kSizeDelta, target, to, seconds);
}
Tween Tween::Fill(Image& target, float amount, float seconds) {
    return State::New(kFill, target, amount, seconds);
}

// The tween is its own target: the getter returns the `from` that is stored here, and the setter
// passes the number on to `onValue`. The pointer to the state holds because the deque doesn't move
// its entries.
Tween Tween::Value(Component& owner, float from, float to, float seconds, Action<float> set) {
    static constexpr Access kValue{[](void* state) { return static_cast<State*>(state)->from; },
                                   [](void* state, const Numbers& numbers) {
                                       auto* self = static_cast<State*>(state);
                                       self->Tell(self->onValue, float(numbers[0]));
                                   },
                                   false};
    State& state = State::New(kValue, owner, to, seconds);
    state.thing = &state;
    state.from = ToNumbers(from);
    state.onValue = std::move(set);
    return state;
}

// Makes the points for `vibrato` swings per second: 10 for 0.5 seconds gives 5 swings and 6
// points. All of them are 0, and the callers fill in only the inner ones, so the property ends
// where it began. At least 2 swings are needed to have an inner point.
Tween::State& Tween::State::NewSwings(Transform& target, Property what, float seconds, int vibrato) {
    static constexpr const Access* kProperties[] = {&kLocalPosition, &kLocalRotation, &kScale};
    State& state = what == OfAnchoredPosition
                       ? New(kAnchoredPosition, *target.object.Get<Rect>(), Vec2{}, seconds)
                       : New(*kProperties[what], target, Vec2{}, seconds);
    state.way = Swinging;
    int swings = std::max(2, int(std::lround(float(vibrato) * seconds)));
    state.points.assign(size_t(swings) + 1, {});
    return state;
}

Tween Tween::Punch(Transform& target, Property what, Vec2 by, float seconds, int vibrato, float elasticity) {
    State& state = State::NewSwings(target, what, seconds, vibrato);
    size_t last = state.points.size() - 1;
    // The swings alternate and shrink evenly. With 5 swings the factors are 1, -0.75, 0.5 and
    // -0.25, the negative ones also multiplied by `elasticity`.
    for (size_t i = 1; i < last; ++i)
        state.points[i] = by * ((i % 2 ? 1 : -elasticity) * float(last - i) / float(last - 1));
    return state;
}

Tween Tween::Shake(Transform& target, Property what, Vec2 strength, float seconds, int vibrato,
                   float randomness, bool fadeOut) {
    State& state = State::NewSwings(target, what, seconds, vibrato);
    size_t last = state.points.size() - 1;
    if (what == OfRotation)
        strength.y = 0;
    if (strength.x == 0 || strength.y == 0)
        randomness = 0; // on a single axis, the direction can't vary
    float angle = std::atan2(strength.y, strength.x);
    // Adding `i` times pi sends each swing to the side opposite the one before. With a strength of
    // (3, 0), 5 swings and fading, x goes to -3, 2.25, -1.5 and 0.75.
    for (size_t i = 1; i < last; ++i) {
        float turned = angle + float(i) * kPi + Random::Range(-randomness, randomness) / kDegrees;
        float left = fadeOut ? float(last - i) / float(last - 1) : 1;
        state.points[i] = Vec2{std::cos(turned), std::sin(turned)} * strength * left;
    }
    return state;
}

// A tween from 0 to 1 that sets nothing and serves as a timer. The first call comes after
// `seconds`, not at once, and there is at most one call per frame.
Tween Repeat(Component& owner, float seconds, Action<> call, bool unscaled) {
    return Tween::Value(owner, 0, 1, seconds, {}).Loops(-1).Unscaled(unscaled).OnLoop(std::move(call));
}

// ---- settings

// Calls on a tween that has ended do nothing.
template <class F> Tween& Tween::Set(F change) {
    if (State* state = Find())
        change(*state);
    return *this;
}

Tween& Tween::Delay(float seconds) {
    return Set([=](State& s) { s.delay = seconds; });
}
// The type needs its namespace here, because inside the class its name means this method.
Tween& Tween::Ease(engine::Ease ease) {
    return Set([=](State& s) { s.ease = ease; });
}
// The curve takes the place of the easing. It stays in the slot after the tween's end, so the flag
// decides whether it counts.
Tween& Tween::By(const Curve& curve) {
    return Set([&](State& s) {
        s.byCurve = true;
        s.curve = curve;
    });
}
Tween& Tween::Unscaled(bool unscaled) {
    return Set([=](State& s) {
        s.unscaled = unscaled;
        // The two clocks differ, and without a fresh reading the next step would contain the
        // difference between them.
        s.clock = s.Now();
    });
}
Tween& Tween::SpeedBased(bool speedBased) {
    return Set([=](State& s) { s.speedBased = speedBased; });
}
Tween& Tween::Relative() {
    return Set([](State& s) { s.relative = true; });
}
// Fixes the starting value before a delay instead of after it. Start reads the settings for
// Relative, SpeedBased and endless Loops, so these have to be called earlier in the chain.
Tween& Tween::FromNow() {
    return Set([](State& s) { s.Start(); });
}
Tween& Tween::Snap(bool snap) {
    return Set([=](State& s) { s.snap = snap; });
}
Tween& Tween::Loops(int times, LoopKind kind) {
    return Set([=](State& s) {
        // Every negative number means for ever. With 0 the end would lie in run -1, so it counts
        // as 1.
        s.times = times == 0 ? 1 : times;
        s.loopKind = kind;
    });
}
Tween& Tween::OnUpdate(Action<float> call) {
    return Set([&](State& s) { s.onUpdate = std::move(call); });
}
Tween& Tween::OnLoop(Action<> call) {
    return Set([&](State& s) { s.onLoop = std::move(call); });
}
Tween& Tween::OnComplete(Action<> call) {
    return Set([&](State& s) { s.onComplete = std::move(call); });
}
Tween& Tween::OnKill(Action<> call) {
    return Set([&](State& s) { s.onKill = std::move(call); });
}

// ---- at any time

bool Tween::Active() const { return Find(); }
bool Tween::Playing() const {
    const State* state = Find();
    return state && !state->paused;
}
// The share of the current run, from 0 to 1, and not a number of seconds.
float Tween::Elapsed() const {
    const State* state = Find();
    return state ? float(state->share) : 0;
}

// Leaves the property at its latest value and doesn't call onComplete. Because the tween ends
// first, another Kill from within onKill does nothing.
void Tween::Kill() {
    if (State* state = Find()) {
        state->End();
        state->Tell(state->onKill);
    }
}
// An endless tween has no end value to go to, so it is killed where it is and calls onKill.
void Tween::Complete() {
    State* state = Find();
    if (state && state->times < 0)
        Kill();
    else if (state)
        state->Complete();
}
// Jumps to the end value without calling onUpdate, onComplete or onKill. The function given to
// Value still receives the last number, because it is the setter. An endless tween just stops.
void Tween::Finish() {
    State* state = Find();
    if (state && state->times >= 0)
        state->GoToEnd();
    if (state)
        state->End();
}
void Tween::Pause() {
    Set([](State& s) { s.paused = true; });
}
void Tween::Resume() {
    Set([](State& s) { s.paused = false; });
}
// The delay runs again, since it is part of `passed`. A tween that has started keeps its `from`
// and shows it at once. One that hasn't started has no value to return to.
void Tween::Rewind() {
    Set([](State& s) {
        s.passed = 0;
        s.clock = s.Now();
        if (s.started)
            s.GoTo(0, 0);
    });
}
// Takes the callback out of the tween, which will then end without it. The returned action no
// longer checks whether its owner is alive.
Action<> Tween::TakeOnComplete() {
    State* state = Find();
    return state ? std::exchange(state->onComplete, {}).call : Action<>();
}

// Ends only what moves, turns or resizes the target's object, including paths and swings. Fades,
// tints and Value tweens go on. Tweens that an onKill callback makes meanwhile are spared, as the
// count is taken beforehand.
void Tween::KillAll(const Transform& target) {
    for (size_t i = 0, n = State::running.size(); i < n; ++i) {
        State& state = State::all[State::running[i]];
        if (state.Going() && state.access->places && state.life.slot == target.GetIdentity().slot)
            Tween(state).Kill();
    }
}

} // namespace engine
