#pragma once
// T02, laser walls: two claws slide in from opposite edges of the screen, hold a burning beam between them
// for a while, and slide out again. A thin line shows beforehand where the beam will be.
#include "enemies/traps/trap_base.h"
#include "foundation/range_value.h"

class T02Laser;
class TrapWarning;

class T02Base : public TrapBase {
public:
    Need<T02Laser> laserTemplate;
    int numberLaser = 1;
    float laserAtkPercent = 1; // a wall's damage, as a share of the trap's attack
    int numberPreload = 6;
    FIELDS(TrapBase, laserTemplate, numberLaser, laserAtkPercent, numberPreload)

    void Spawn() override;
    bool CheckPositionT02(const T02Laser& wall) const; // the wall is far enough from parallel ones
    void RemoveT02Laser(T02Laser& wall);               // also removes the trap with its last wall

    void PreloadIngame() override;
    void Destroy() override;

protected:
    void SpawnLaser(bool isTarget); // `isTarget`: through the ship, not anywhere
    const StateGraph& States() const override;

private:
    std::vector<Ref<T02Laser>> lasers_;
};

// Repeats a picture end to end along the wall.
class T02Line : public Renderer {
public:
    Picture picture;
    float pictureWidth = 1; // the line's width at which the picture has its own size
    FIELDS(Renderer, picture, pictureWidth)

    float length = 0, width = 1; // in units
    void Paint(Painter& painter) override;
    void PreparePictures() override { Prepare(picture); }
};

// One wall. Its up axis runs along the beam.
class T02Laser : public Component {
public:
    float minDistance = 3;                         // between two parallel walls
    float offsetOut = 1, offsetIn = 1;             // the claws' distance from the edge, outside and inside
    float moveInDuration = 1, moveOutDuration = 1; // seconds
    float durationShot = 2, deltaAttack = 0.4f;    // seconds of burning, and between pulses; only pulses hurt
    float laserSize = 0.6f, hintSize = 0.6f;       // widths; the beam hurts over all of laserSize
    float laserTimeOffLaserPercent = 0.8f; // share of durationShot at full width; then the beam narrows
    float hintTimeOffLaserPercent = 1;     // share of moveInDuration at full width; then the hint narrows
    RangeFloatValue laserSizeRandom{0.85f, 1.15f}; // each pulse draws a factor for the visible width
    bool isB12Laser = false;                       // lies across the lower half of the field
    Need<Transform> startLaser, endLaser;          // the claws
    Need<T02Line> hintLine, laserLine;
    Need<Particles> startMuzzle, endMuzzle;
    Need<Collider> edgeCollider; // a box
    Need<TrapWarning> startWarningObj, endWarningObj;
    FIELDS(Component, minDistance, offsetOut, offsetIn, moveInDuration, moveOutDuration, durationShot,
           deltaAttack, laserSize, hintSize, laserTimeOffLaserPercent, hintTimeOffLaserPercent,
           laserSizeRandom, isB12Laser, startLaser, endLaser, hintLine, laserLine, startMuzzle, endMuzzle,
           edgeCollider, startWarningObj, endWarningObj)

    void Spawn(T02Base& trap, int damage, bool isTarget);
    bool ConflictsWith(const T02Laser& other) const;
    void OnEnter(Collider& other) override;

private:
    EdgeBorder Edge() const;
    Routine Burning();
    Routine Hinting();
    void Slide(float outside, float seconds);
    void ShowSigns(bool show);
    void SetBurning(bool burns);

    Ref<T02Base> t02Base_;
    bool isVertical_ = false;
    float half_ = 0; // half the screen's size along the wall
    HitInfor hitInfo_;
};
