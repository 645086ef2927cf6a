#pragma once
// The rectangle on which a run is played. Its centre is the world's origin. Every screen shows its full
// width; its height depends on the shape of the screen.
#include "foundation/prelude.h"

struct ConfigIngameData {
    static constexpr float borderW = 20.5f;
    static inline float borderH = 25;        // the camera sets it when the battle begins
    static constexpr float offsetBorder = 5; // an object further outside the field is out of bounds
};

// The tags of colliders.
struct GameTag {
    static inline const Symbol Player = "Player", Enemy = "Enemy", EnemyBlockPierce = "EnemyBlockPierce",
                               EnemyBullet = "EnemyBullet", ShieldEnemy = "ShieldEnemy",
                               ShieldShip = "ShieldShip";
    // The tags of the colliders around the field. `Respawn` removes bullets. `Finish` removes only bullets
    // that hurt the ship, but lets them fly in from outside.
    static inline const Symbol Respawn = "Respawn", Finish = "Finish";
};

// The edges where something may enter the field. `All`: all four edges. `CenterTop` and `RandomTop`: the top
// edge. `OneThirds`: the top edge and the upper third of both sides; the other fractions work in the same
// way.
enum class AreaType { All, OneHalf, OneThirds, TwoThirds, OneQuarter, ThreeQuarter, CenterTop, RandomTop };

// A part of the screen; 0 0 is its lower left corner and 1 1 its upper right.
struct Area {
    Vec2 pointTopRight, pointBotLeft;
    RECORD(pointTopRight, pointBotLeft)
};

struct EdgeBorder {
    Vec2 begin, end;
    Vec2 GetRandomMidPoint() const { return Lerp(begin, end, Random::Range(0.0f, 1.0f)); }
    bool IsVertical() const { return begin.x == end.x; }
};

// `offset` is a distance from the field's edges, measured outwards.
struct BorderHelper {
    static std::vector<EdgeBorder> GetListEdgeBorderSpawn(AreaType type, float offset);
    // Each edge is equally likely, whatever its length.
    static EdgeBorder GetRandomEdge(AreaType type, float offset);
    static Vec2 GetRandomPositionBorder(AreaType type, float offset);
    static bool IsOutBound(Vec2 position, float offset = ConfigIngameData::offsetBorder);
    // The lower left corner and the upper right corner of the field's upper part, and a random point in it.
    // This part ends 1 unit below the field's top edge. With `OneHalf`, it begins in the middle of the field.
    static Vec2 GetPointMinArea(AreaType type);
    static Vec2 GetPointMaxArea();
    static Vec2 GetPoinRandomInArea(AreaType type);

    static Vec2 GetRandomViewPointInsideArea(const Area& area);
    static Vec2 GetWorldPointInsideArea(const Area& area);
    static Vec2 GetWorldPointInsideArea(Vec2 viewPoint);
    static bool IsInsideView(Vec2 position);
};

struct GamePlayHelper {
    // Turns the direction clockwise by `angle` degrees. Replaces the direction straight down by kAlmostDown,
    // because a homing bullet couldn't turn from there.
    static Vec2 RotateDirection(Vec2 direction, float angle);
    static constexpr Vec2 kAlmostDown{0.03f, -0.97f};
};

// Places colliders just outside the field. They remove the bullets that leave it.
class FitBorder : public Component {
public:
    Need<Collider> top, bot, right, left; // must be boxes
    Ref<Collider> cameraBox;              // optional; gets the size of the view
    float offset = 1;
    FIELDS(Component, top, bot, right, left, cameraBox, offset)

    void OnStart() override;
};
