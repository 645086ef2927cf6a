#pragma once
// T02, laser walls: two claws slide in from opposite edges of the screen. A thin line between them warns the
// player, and then a beam burns there.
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
    bool CheckPositionT02(const T02Laser& wall) const; // whether the wall is far enough from parallel walls
    void RemoveT02Laser(T02Laser& wall);               // also removes the trap if this was its last wall

    void PreloadIngame() override;
    void Destroy() override;

protected:
    // True: the wall goes through the ship's position; false: through a random place.
    void SpawnLaser(bool isTarget);
    const StateGraph& States() const override;

private:
    std::vector<Ref<T02Laser>> lasers_;
};

// Draws a line as a row of equal pictures.
class T02Line : public Renderer {
public:
    Picture picture;
    float pictureWidth = 1; // the `width` at which the picture isn't scaled
    float hiddenEnds = 0;   // how much longer the line is drawn at each end, behind the claws
    FIELDS(Renderer, picture, pictureWidth, hiddenEnds)

    float length = 0, width = 1; // in world units
    void Paint(Painter& painter) override;
    void PreparePictures() override { Prepare(picture); }
};

// One laser wall. Its beam runs along its up axis.
class T02Laser : public Component {
public:
    float minDistance = 3; // the least distance between two parallel walls
    // Distance between a claw and the screen's edge, while the claw is outside, and while it is inside.
    float offsetOut = 1, offsetIn = 1;
    float moveInDuration = 1, moveOutDuration = 1; // seconds
    float durationShot = 2, deltaAttack = 0.4f;    // seconds that the beam burns, and between two hits
    float laserSize = 0.6f, hintSize = 0.6f;       // widths of the beam and of the warning line
    // After this share of durationShot, the beam looks narrower, but hurts as before.
    float laserTimeOffLaserPercent = 0.8f;
    float hintTimeOffLaserPercent = 1; // after this share of moveInDuration, the warning line narrows
    RangeFloatValue laserSizeRandom{0.85f, 1.15f}; // each hit multiplies the visible width by a random factor
    // True for the walls of the boss B12, which are in the lower half of the field.
    bool isB12Laser = false;
    Need<Transform> startLaser, endLaser; // the claws at the wall's ends
    Need<T02Line> hintLine, laserLine;
    Need<Particles> startMuzzle, endMuzzle;
    Need<Collider> edgeCollider; // a box around the beam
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
    float half_ = 0; // half of the screen's height, or of its width for a horizontal wall
    HitInfor hitInfo_;
};
