#pragma once
// Laser beams. The owner calls Beaming once a frame while the beam is on, and says in which frames it hurts:
//
//     laser->StartBeam();
//     for (int frame = 0; frame < 60; ++frame) {
//         laser->Beaming(frame % 12 == 0);
//         co_await NextFrame();
//     }
//     laser->EndBeam();
//
// The thin line that warns of a beam is also a Laser. Its owner calls Warning, which makes the line blink at
// the end, or Beaming(false), which doesn't. The base templates of all lasers are in templates/lasers/.
#include "combat/hit.h"

class Laser : public Component {
public:
    Need<Line> laserLine;
    LayerMask layerTarget;
    float size = 0.5f; // the width of the beam
    float maxLength = 40, speed = 80;
    Ref<Particles> muzzleEffect; // at the beam's start
    Ref<Particles> hitEffect;    // at the beam's end; for a PierceLaser, a template spawned at each victim
    FIELDS(Component, laserLine, layerTarget, size, maxLength, speed, muzzleEffect, hitEffect)

    HitInfor hitInfor; // filled by the owner

    void StartBeam(); // starts the beam with length 0; it grows quickly
    void EndBeam() { object.SetActive(false); }
    void SetPercentSize(float percent) { percentSize_ = std::max(percent, 0.0f); }
    void SetAlphaLaser(float alpha) { laserLine->startColor.a = laserLine->endColor.a = alpha; }

    virtual void Beaming(bool isHit, Vec2 direction) = 0;
    void Beaming(bool isHit) { Beaming(isHit, transform.Up()); }
    // Shows the warning line. In its last `timeOff` seconds, the line gets thinner and blinks: it is visible
    // for `warningMaxStack` frames, then invisible for as many.
    void Warning(float secondsLeft, float timeOff, int warningMaxStack = 4);
    int warningStack = 0; // frames of blinking so far; the next warning goes on from there

    void OnLateFrame() override;

protected:
    void UpdateLength(bool isMax);
    Hits Cast(Vec2 direction) const; // the colliders in the beam, nearest first
    void Draw(Vec2 end);
    void Show(Particles& effect, Vec2 place) const;
    void Hurt(const Hit& hit, Vec2 place) const;

    float curLength = 0;

private:
    float Width() const { return size * percentSize_; }
    float percentSize_ = 1;
};

// A beam that ends at the first thing that it hits.
class BasicLaser : public Laser {
public:
    bool showHitEffectEnd = true; // shows the hit effect even if the beam hits nothing
    FIELDS(Laser, showHitEffectEnd)

    using Laser::Beaming;
    void Beaming(bool isHit, Vec2 direction) override;
};

// A beam that goes through everything. It has its full length as soon as it deals damage.
class PierceLaser : public Laser {
public:
    Ref<Particles> endEffect; // at the beam's end
    FIELDS(Laser, endEffect)

    using Laser::Beaming;
    void Beaming(bool isHit, Vec2 direction) override;
};
