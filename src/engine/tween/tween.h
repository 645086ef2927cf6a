#pragma once
// Changes a property of an object to a value over time.
//
//     Tween::Position(transform, kUp * 5, 0.5f).Ease(Ease::OutBack).OnComplete(this, &Door::Opened);
//
// A tween of n frames ends exactly n frames after the frame that made it. It reads its start value after its
// delay. A tween of length 0 doesn't change the property at once, but when the tweens next advance.
//
// A tween goes on while its target is switched off. When its target returns to its pool or is destroyed, the
// tween ends without a callback. A callback isn't called after its owner returned to its pool or was
// destroyed. Callbacks may make, kill and complete any tween, including their own. Calls on a tween that has
// ended do nothing.
#include "engine/object/ease.h"
#include "engine/object/object.h"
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
    enum Turn : uint8_t { ShortWay, Plain }; // Plain: turns by the full difference, also above 360 degrees

    // ---- making a tween
    static Tween Position(Transform& target, Vec2 to, float seconds);
    static Tween X(Transform& target, float to, float seconds);
    static Tween Y(Transform& target, float to, float seconds);
    static Tween LocalPosition(Transform& target, Vec2 to, float seconds);
    static Tween Scale(Transform& target, Vec2 to, float seconds);
    static Tween Rotation(Transform& target, float to, float seconds, Turn turn = ShortWay);
    static Tween LocalRotation(Transform& target, float to, float seconds, Turn turn = ShortWay);
    // Moves the target from its position through the points, on a smooth path. With Ease::Linear, its speed
    // is constant.
    struct Path {
        bool closed = false;
        bool orient = false; // turns the target so that its upper side points along the path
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

    // Punch and Shake swing a property around its local start value, and end there. `vibrato` is the number
    // of swings in a second. For a rotation, x is the angle in degrees.
    enum Property : uint8_t { OfPosition, OfRotation, OfScale, OfAnchoredPosition };
    // The first swing of a punch has the size `by`, and each later swing is smaller. Swings to the other side
    // are multiplied by `elasticity`.
    static Tween Punch(Transform& target, Property what, Vec2 by, float seconds, int vibrato = 10,
                       float elasticity = 1);
    // A shake swings to and fro. The direction of each swing varies by up to `randomness` degrees.
    static Tween Shake(Transform& target, Property what, Vec2 strength, float seconds, int vibrato = 10,
                       float randomness = 90, bool fadeOut = true);

    // ---- settings, only in the frame that made the tween
    Tween& Delay(float seconds); // waits once, before the first loop
    Tween& Ease(engine::Ease ease);
    Tween& By(const Curve& curve);
    Tween& Unscaled(bool unscaled = true);            // goes on while the game is paused
    Tween& SpeedBased(bool speedBased = true);        // the tween's `seconds` is the speed in units a second
    Tween& Relative();                                // `to` is added to the start value
    Tween& FromNow();                                 // reads the start value now, before the delay
    Tween& Snap(bool snap = true);                    // rounds to whole numbers
    Tween& Loops(int times, LoopKind kind = Restart); // -1: for ever
    Tween& OnUpdate(Action<float> call);              // called with Elapsed() after each change
    Tween& OnLoop(Action<> call);                     // called when the next loop begins
    Tween& OnComplete(Action<> call);                 // called once, after the last value is set
    Tween& OnKill(Action<> call);                     // called when the tween is killed before its end
    template <class T, class F> Tween& OnUpdate(T* owner, F call) {
        return OnUpdate(Action<float>(owner, call));
    }
    template <class T, class F> Tween& OnComplete(T* owner, F call) {
        return OnComplete(Action<>(owner, call));
    }
    template <class T, class F> Tween& OnKill(T* owner, F call) { return OnKill(Action<>(owner, call)); }

    // ---- at any time
    bool Active() const;   // neither complete nor killed
    bool Playing() const;  // active and not paused
    float Elapsed() const; // the progress of the present loop, 0 to 1, before easing
    void Kill();           // stops where it is; OnComplete never runs
    void Complete();       // jumps to its end and runs OnComplete; an endless tween is killed
    void Finish();         // jumps to its end without any callback
    void Pause();
    void Resume();
    // Sets the start value again. The tween goes on from there after its delay, unless it is paused.
    void Rewind();
    Action<> TakeOnComplete();                    // removes and returns the callback
    static void KillAll(const Transform& target); // kills all tweens that move, turn or resize the target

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
