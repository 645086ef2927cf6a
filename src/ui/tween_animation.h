#pragma once
// How things come, go and pulse: any number of properties moved together, written in templates.
//
//     "showAnimation": [
//         {"target": "#dim", "property": "Alpha", "from": 0, "to": 0.75, "duration": 0.2},
//         {"target": "#panel", "property": "Scale", "from": 0.85, "to": 1, "ease": "OutBack"}
//     ]
//
// Figures with many parts are Puppets instead.
#include "foundation/prelude.h"

// One property of one object.
struct TweenTransition {
    enum Property : uint8_t {
        Alpha, // of a canvas group, a graphic or a sprite: the first that the object has
        Tint,
        Position, // canvas units in the interface, else the parent's
        Rotation, // by the numbers: 0 to 360 is a whole turn
        Scale,
        Size,
        Fill,
        Active, // 0 or 1, at the end
        Written // how much of `text` a label shows: 0 is nothing, 1 all
    };
    enum Way : uint8_t {
        To,
        By,    // `to` is added to the current value
        Punch, // swings out by `to` and back
        Shake  // jitters by up to `to`
    };
    // A number, a pair or a colour, whichever the property needs.
    struct Amount {
        Vec2 pair;
        Color color;
        bool given = false;
        friend void Read(const Data& from, Amount& to);
    };

    Need<Object> target;
    Property property = Alpha;
    Way way = To;
    Amount from; // not given: the value that the property has after the delay
    Amount to;
    float delay = 0, duration = 0.5f;
    bool speedBase = false; // `duration` is units a second
    Ease ease = Ease::Linear;
    bool useCuver = false;
    Curve cuver; // in place of `ease`
    bool ignoreTimeScale = false;
    int loops = 1; // -1: for ever
    Tween::LoopKind loopType = Tween::Restart;
    int vibrato = 10; // swings a second
    float elasticity = 1, randomness = 90;
    bool fadeOut = false;
    bool snapping = false;     // only whole numbers on the way
    std::string text;          // what Written writes out
    std::string scrambleChars; // ASCII characters that stand in at random for those not yet written
    RECORD(target, property, way, from, to, delay, duration, speedBase, ease, useCuver, cuver,
           ignoreTimeScale, loops, loopType, vibrato, elasticity, randomness, fadeOut, snapping, text,
           scrambleChars)

    void ResetState() const; // to `from`
    Tween Start() const;
    float TotalDuration() const;

private:
    Tween Move(const Amount& end, float seconds) const;
    Tween Swing() const;
    Tween Write(float share, float seconds) const;
};

class TweenAnimation {
public:
    std::vector<TweenTransition> transitions;
    RECORD(transitions)

    // `onCompleted` runs once, when the longest has ended; at once when there are none. Playing it again
    // starts over, and the first call's `onCompleted` never runs.
    void Play(Action<> onCompleted = {}, bool restart = true);
    // With `onComplete` everything jumps to its end, and Play's `onCompleted` runs now.
    void Stop(bool onComplete = false);
    void Finish();     // jumps to its end without `onCompleted`
    void ResetState(); // stops, and goes back to where it starts
    bool Playing() const;
    explicit operator bool() const { return !transitions.empty(); }

private:
    std::vector<Tween> running_; // the longest last
};
void Read(const Data& from, TweenAnimation& to); // a list of transitions

// Plays whenever its object is switched on: lights that pulse, badges that nod.
class AutoTween : public Component {
public:
    TweenAnimation animation;
    FIELDS(Component, animation)

    void OnEnable() override { animation.Play(); }
    void OnDisable() override { animation.Stop(); }
};
