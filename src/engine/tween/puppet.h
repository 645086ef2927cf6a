#pragma once
// A figure of several parts with a few named movements, written in its template:
//
//     "Puppet": {"animations": [{"name": "Idle", "tracks": [
//         {"part": "#lid", "property": "Rotation", "curve": [[0, 0], [0.5, 8], [1, 0]]}]}]}
//
// The times of curves are seconds. Positions and degrees are added to the values that the part had before the
// first animation, and sizes are multiplied. Alpha is set to the curve's value, so that parts can appear and
// disappear.
#include "engine/draw/picture.h"
#include "engine/object/template.h"
#include "engine/tween/tween.h"

namespace engine {

class Puppet : public Component {
public:
    enum Property : uint8_t { X, Y, Rotation, Scale, ScaleX, ScaleY, Alpha };
    struct Track {
        Need<Object> part;
        Property property = X;
        Curve curve;
        RECORD(part, property, curve)

        Vec2 own{}; // the part's value before the first animation
        void Remember();
        void Rest() const;
        void Apply(float value) const;
    };
    struct Animation {
        Symbol name;
        std::vector<Track> tracks; // the longest one sets the duration
        RECORD(name, tracks)
        float Seconds() const;
    };
    struct Piece {
        Need<Object> part;
        Picture picture;
        RECORD(part, picture)
    };
    struct Skin {
        Symbol name;
        std::vector<Piece> pieces;
        RECORD(name, pieces)
    };
    std::vector<Animation> animations;
    std::vector<Skin> skins;
    bool unscaled = false; // moves on while the game is paused
    FIELDS(Component, animations, skins, unscaled)

    // Every animation starts from the pose that the figure had at the first call of Play. A looping animation
    // never ends.
    void Play(Symbol animation, bool loop = false, Action<> onEnd = {});
    void Stop(); // returns the figure to the pose that it had before any animation
    float Seconds(Symbol animation) const { return Find(animation).Seconds(); }
    void Wear(Symbol skin);

    void Check() const override;

private:
    const Animation& Find(Symbol animation) const; // throws when there is none
    const Animation* playing_ = nullptr;
    bool posed_ = false;
    Tween tween_;
};

} // namespace engine
