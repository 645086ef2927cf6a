#pragma once
// T02, laser walls: two claws slide in from opposite edges of the screen, burn a line between them for a while, and slide
// out again. A thin line shows before where it will be.
#include "enemies/traps/trap_base.h"
#include "foundation/range_value.h"

class T02Laser;
class TrapWarning;

class T02Base : public TrapBase {
public:
    Template<T02Laser> laserTemplate;
    int numberLaser = 1;
    float laserAtkPercent = 1; // of the trap's attack
    int numberPreload = 6;
    FIELDS(TrapBase, laserTemplate, numberLaser, laserAtkPercent, numberPreload)

    void Spawn() override;
    bool CheckPositionT02(const T02Laser& wall) const; // far enough from those beside it
    void RemoveT02Laser(T02Laser& wall);               // the last one takes the trap with it

    void PreloadIngame() override;
    void Destroy() override;

protected:
    void SpawnLaser(bool isTarget); // through the ship, or anywhere
    const StateGraph& States() const override;

private:
    std::vector<Ref<T02Laser>> lasers_;
};

// A picture end to end along the wall.
class T02Line : public Renderer {
public:
    Picture picture;
    FIELDS(Renderer, picture)

    float length = 0, width = 1; // units; share of its own
    void Paint(Painter& painter) override;
    void PreparePictures() override { Prepare(picture); }
};

// One wall. Its upper side looks along it.
class T02Laser : public Component {
public:
    float minDistance = 3;                         // between two that run alike
    float offsetOut = 1, offsetIn = 1;             // of the claws, from the edge
    float moveInDuration = 1, moveOutDuration = 1; // seconds
    float durationShot = 2, deltaAttack = 0.4f;    // between two pulses: only those hurt
    float laserTimeOffLaserPercent = 0.8f;         // of its time; then it grows thin
    RangeFloatValue laserSizeRandom{0.85f, 1.15f}; // at each pulse
    bool isB12Laser = false;                       // across the lower half of the field
    Ref<Transform> startLaser, endLaser;           // the claws
    Ref<T02Line> hintLine, laserLine;
    Ref<Particles> startMuzzle, endMuzzle;
    Ref<Collider> edgeCollider; // a box
    Ref<TrapWarning> startWarningObj, endWarningObj;
    FIELDS(Component, minDistance, offsetOut, offsetIn, moveInDuration, moveOutDuration, durationShot,
           deltaAttack, laserTimeOffLaserPercent, laserSizeRandom, isB12Laser, startLaser, endLaser, hintLine,
           laserLine, startMuzzle, endMuzzle, edgeCollider, startWarningObj, endWarningObj)

    void Spawn(T02Base& trap, int damage, bool isTarget);
    bool ConflictsWith(const T02Laser& other) const;
    void OnEnter(Collider& other) override;

private:
    EdgeBorder Edge() const;
    Routine Burning();
    void Slide(float outside, float seconds);
    void ShowSigns(bool show);
    void SetBurning(bool burns);

    Ref<T02Base> t02Base_;
    bool isVertical_ = false;
    float half_ = 0; // of the screen, along the wall
    HitInfor hitInfo_;
};
