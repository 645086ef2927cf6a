#pragma once
// Sparks, smoke and flashes. `duration` and Playing() also work without a screen, because rules of the game
// wait for them.
#include "engine/draw/renderer.h"
#include "engine/object/ease.h"

namespace engine {

class Particles : public Renderer {
public:
    float delay = 0;    // seconds from Play to the first emission
    float duration = 1; // seconds of one emission
    bool loop = false, playOnEnable = true, unscaled = false;
    bool worldSpace = true; // emitted particles stay behind when the object moves

    float rate = 0; // particles a second
    int burst = 0;  // particles at the start of each emission
    int most = 100; // the most particles that exist at a time

    struct Range { // in a file: [0.2, 0.5], or one number
        float least = 0, most = 0;
    };
    Range lifetime{0.5f, 0.5f}, speed{1, 1}, startRotation, spin;
    Range startSize{0.3f, 0.3f};       // the longer side of the picture, world units
    float direction = 0, spread = 360; // degrees; direction 0 is up along the object's own axis
    float radius = 0;                  // of the circle in which particles start
    Vec2 gravity;
    float drag = 0; // 1: particles lose 64% of their speed in a second; 3: 95%

    std::vector<Picture> pictures; // each particle takes one at random
    Color startColor;
    std::vector<Color> colors; // over a lifetime; multiplies startColor
    Curve sizeCurve{{{0, 1}, {1, 1}}};
    // In seconds. Above 0, a particle points along its flight, and is lengthened by the distance that it
    // flies in this time.
    float stretch = 0;
    Blend blend = Blend::Normal;
    FIELDS(Renderer, delay, duration, loop, playOnEnable, unscaled, worldSpace, rate, burst, most, lifetime,
           speed, startSize, startRotation, spin, direction, spread, radius, gravity, drag, pictures,
           startColor, colors, sizeCurve, stretch, blend)

    // These functions also act on the particle systems of child objects, unless `withChildren` is off.
    void Play(bool withChildren = true); // restarts the particle system, unless it loops and already emits
    void Stop(bool withChildren = true); // stops emitting; existing particles finish their lifetime
    void Clear(bool withChildren = true);
    void StopAndClear(bool withChildren = true);
    bool Playing(bool withChildren = true) const; // emits, or has living particles

    void OnEnable() override;
    void OnDisable() override { StopAndClear(false); }
    void OnLateFrame() override;
    void Paint(Painter& painter) override;
    void PreparePictures() override;

private:
    struct Particle {
        Vec2 place, velocity;
        float age, lifetime, size, rotation, spin;
        uint8_t picture;
    };
    void Emit(int count, Vec2 from, Vec2 to);
    void Fly(float seconds);

    std::vector<Particle> particles_;
    float played_ = 0; // seconds since the emission began; negative during `delay`
    float owed_ = 0;   // the fraction of a particle that is still to be emitted
    Vec2 last_;        // where the object was in the last frame
    bool emitting_ = false;
};

void Read(const Data& from, Particles::Range& to);

} // namespace engine
