#pragma once
// Animations that templates define: they change any number of properties together.
//
//     "showAnimation": [
//         {"target": "#dim", "property": "Alpha", "from": 0, "to": 0.75, "duration": 0.2},
//         {"target": "#panel", "property": "Scale", "from": 0.85, "to": 1, "ease": "OutBack"}
//     ]
//
// For figures with many parts, use a Puppet.
#include "foundation/prelude.h"

// Animates one property of one object.
struct TweenTransition {
    enum Property : uint8_t {
        Alpha, // the alpha of the object's canvas group, or else of its graphic, or else of its sprite
        Tint,
        Position, // in canvas units in the interface, otherwise in the parent's units
        Rotation, // from 0 to 360 is a whole turn, not none
        Scale,
        Size,
        Fill,
        Active, // switches the object on (1) or off (0) at the end
        Written // how much of `text` a label shows, from 0 to 1
    };
    enum Way : uint8_t {
        To,
        By,    // `to` is added to the current value
        Punch, // swings out by `to` and back
        Shake  // shakes around the current value, at most `to` away from it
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
    Amount from; // if it isn't set: the value that the property has when the delay is over
    Amount to;
    float delay = 0, duration = 0.5f;
    bool speedBase = false; // `duration` is a speed: how much the property changes in a second
    Ease ease = Ease::Linear;
    bool useCuver = false;
    Curve cuver; // replaces `ease` if `useCuver` is true
    bool ignoreTimeScale = false;
    int loops = 1; // -1: for ever
    Tween::LoopKind loopType = Tween::Restart;
    int vibrato = 10; // how many swings in a second
    float elasticity = 1, randomness = 90;
    bool fadeOut = false;
    bool snapping = false; // the values in between are whole numbers
    std::string text;      // for the property Written: the text that the label shows
    // ASCII characters; random ones are shown in place of the text that isn't written yet.
    std::string scrambleChars;
    RECORD(target, property, way, from, to, delay, duration, speedBase, ease, useCuver, cuver,
           ignoreTimeScale, loops, loopType, vibrato, elasticity, randomness, fadeOut, snapping, text,
           scrambleChars)

    Tween Start() const;
    Tween GoBack(float seconds) const; // moves the property to `from`; does nothing if `from` isn't set
    Tween Remember() const; // a paused tween: Rewind sets the property to the value that it has now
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

    // `onCompleted` runs when the longest transition has ended, or at once if there are no transitions. If
    // Play is called again before the end, the `onCompleted` of the first call never runs.
    void Play(Action<> onCompleted = {}, bool restart = true);
    // With `onComplete`, all transitions jump to their ends, and the `onCompleted` of Play runs at once.
    void Stop(bool onComplete = false);
    void Finish();                 // jumps to its end without `onCompleted`
    void ResetState();             // stops, and goes back to the values in `from`
    void GlideBack(float seconds); // stops, and moves back to the values in `from`
    bool Playing() const;
    explicit operator bool() const { return !transitions.empty(); }

private:
    std::vector<Tween> running_; // the longest one is last
};
void Read(const Data& from, TweenAnimation& to); // reads a list of transitions

// Plays its animation whenever its object is switched on, for example to make a light grow and fade. What the
// animation moves by an amount goes back to its place when the object is switched off. Otherwise the next
// animation would begin further off.
class AutoTween : public Component {
public:
    TweenAnimation animation;
    FIELDS(Component, animation)

    void OnEnable() override;
    void OnDisable() override;

private:
    std::vector<Tween> places_; // made by Remember
};
