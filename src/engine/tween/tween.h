#pragma once
// Moves one property of one thing to a value.
//
//     Tween::Position(transform, kUp * 5, 0.5f).Ease(Ease::OutBack).OnComplete(this, &Door::Opened);
//
// A tween of n frames ends exactly n frames after the frame that made it, as After and Seconds do. Start values are
// read when it really starts, after its delay. Nothing runs inside the call that makes it, not even for a
// length of 0.
//
// A tween ends silently with its target's life, and each callback with its owner's; it runs on while the
// target is switched off. Callbacks may make, kill and complete any tween, their own too. A handle may be
// kept for ever: what is done to a tween that has ended does nothing.
#include "engine/object/object.h"
#include "engine/tween/ease.h"
#include <span>

namespace engine {

class Graphic;
class CanvasGroup;
class Image;
class Rect;
class Sprite;

class Tween {
public:
    enum LoopKind : uint8_t { Restart, BackAndForth, Incremental };
    enum Turn : uint8_t { ShortWay, Plain }; // Plain: by the numbers, also through several turns

    // ---- what moves
    static Tween Position(Transform& target, Vec2 to, float seconds);
    static Tween X(Transform& target, float to, float seconds);
    static Tween Y(Transform& target, float to, float seconds);
    static Tween LocalPosition(Transform& target, Vec2 to, float seconds);
    static Tween Scale(Transform& target, Vec2 to, float seconds);
    static Tween Rotation(Transform& target, float to, float seconds, Turn turn = ShortWay);
    static Tween LocalRotation(Transform& target, float to, float seconds, Turn turn = ShortWay);
    // Through points in the order given, bent smoothly, from where the target is (a first point that lies
    // there counts once), at an even speed.
    struct Path {
        bool closed = false;
        bool orient = false; // the target's upper side looks along the path
    };
    static Tween Along(Transform& target, std::span<const Vec2> points, float seconds, Path path);
    static Tween Along(Transform& target, std::span<const Vec2> points, float seconds) {
        return Along(target, points, seconds, Path{});
    }

    static Tween Fade(Graphic& target, float alpha, float seconds);
    static Tween Fade(Sprite& target, float alpha, float seconds);
    static Tween Fade(CanvasGroup& target, float alpha, float seconds);
    static Tween Tint(Graphic& target, Color to, float seconds);
    static Tween Tint(Sprite& target, Color to, float seconds);
    static Tween AnchoredPosition(Rect& target, Vec2 to, float seconds);
    static Tween SizeDelta(Rect& target, Vec2 to, float seconds);
    static Tween Fill(Image& target, float amount, float seconds);

    // Tweens any number: `set` is called with it every frame. Ends with the life of the owner.
    static Tween Value(Component& owner, float from, float to, float seconds, Action<float> set);

    // Around the local value at the start, to which they return. `vibrato` counts the swings in a second. A
    // rotation takes its degrees from x.
    enum Property : uint8_t { OfPosition, OfRotation, OfScale, OfAnchoredPosition };
    // A punch swings out by its strength, and less each time; back beyond the start by the share `elasticity`.
    static Tween Punch(Transform& target, Property what, Vec2 by, float seconds, int vibrato = 10,
                       float elasticity = 1);
    // A shake reverses at each swing, turned at random by up to `randomness` degrees.
    static Tween Shake(Transform& target, Property what, Vec2 strength, float seconds, int vibrato = 10,
                       float randomness = 90, bool fadeOut = true);

    // ---- how: within the frame that made it
    Tween& Delay(float seconds); // once, before the first loop
    Tween& Ease(engine::Ease ease);
    Tween& By(const Curve& curve);
    Tween& Unscaled(bool unscaled = true);            // goes on while the game is paused
    Tween& SpeedBased(bool speedBased = true);        // `seconds` is units a second
    Tween& Relative();                                // `to` counts from the start value
    Tween& Snap(bool snap = true);                    // to whole numbers
    Tween& Loops(int times, LoopKind kind = Restart); // -1: for ever
    Tween& OnUpdate(Action<float> call);              // hears Elapsed() after each move
    Tween& OnLoop(Action<> call);                     // when the next loop begins
    Tween& OnComplete(Action<> call);                 // once, after the last value is set
    Tween& OnKill(Action<> call);                     // killed before its end
    template <class T, class F> Tween& OnUpdate(T* owner, F call) {
        return OnUpdate(Action<float>(owner, call));
    }
    template <class T, class F> Tween& OnComplete(T* owner, F call) {
        return OnComplete(Action<>(owner, call));
    }
    template <class T, class F> Tween& OnKill(T* owner, F call) { return OnKill(Action<>(owner, call)); }

    // ---- later
    bool Active() const;   // neither complete nor killed
    bool Playing() const;  // active and not paused
    float Elapsed() const; // 0 to 1 of the running loop, before easing
    void Kill();           // stops where it is; OnComplete never runs
    void Complete();       // jumps to its end, OnComplete runs; one without an end is killed
    void Finish();         // jumps to its end without any callback
    void Pause();
    void Resume();
    void Rewind();                                // to its start value; unless paused, it plays on from there
    Action<> TakeOnComplete();                    // to hang it on another tween
    static void KillAll(const Transform& target); // whatever moves, turns or scales it

private:
    friend struct Tweens;
    struct State;
    State* Find() const; // null when it has ended
    template <class F> Tween& Set(F change);
    uint32_t slot_ = 0, serial_ = 0;
};

// Calls `call` at a fixed interval until the tween is killed.
Tween Repeat(Component& owner, float seconds, Action<> call, bool unscaled = false);

} // namespace engine
