#pragma once
// The rectangle on which a run is played, around the world's origin. Every screen shows its whole width; its
// height is the screen's.
#include "foundation/prelude.h"

struct ConfigIngameData {
    static constexpr float borderW = 20.5f;
    static inline float borderH = 25;        // the camera sets it when the battle begins
    static constexpr float offsetBorder = 5; // further outside the field, an object is out of bounds
};

// What the tags of colliders can be.
struct GameTag {
    static inline const Symbol Player = "Player", Enemy = "Enemy", EnemyBlockPierce = "EnemyBlockPierce",
                               EnemyBullet = "EnemyBullet", ShieldEnemy = "ShieldEnemy",
                               ShieldShip = "ShieldShip";
    // A bullet that touches one of these is gone.
    static inline const Symbol Respawn = "Respawn", Finish = "Finish";
};

// From where something may enter. The fractions are the upper part of both sides; the top is always in.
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

// `offset` is how far outside the field.
struct BorderHelper {
    static std::vector<EdgeBorder> GetListEdgeBorderSpawn(AreaType type, float offset);
    static EdgeBorder GetRandomEdge(AreaType type, float offset); // a short one is as likely as a long one
    static Vec2 GetRandomPositionBorder(AreaType type, float offset);
    static bool IsOutBound(Vec2 position, float offset = ConfigIngameData::offsetBorder);
    // The upper part of the field that belongs to the type, without its topmost unit.
    static Vec2 GetPointMinArea(AreaType type);
    static Vec2 GetPointMaxArea();
    static Vec2 GetPoinRandomInArea(AreaType type);

    static Vec2 GetRandomViewPointInsideArea(const Area& area);
    static Vec2 GetWorldPointInsideArea(const Area& area);
    static Vec2 GetWorldPointInsideArea(Vec2 viewPoint);
    static bool IsInsideView(Vec2 position);
};

struct GamePlayHelper {
    // By degrees, clockwise. What looks straight down is first tilted a little, as if it were kAlmostDown.
    static Vec2 RotateDirection(Vec2 direction, float angle);
    static constexpr Vec2 kAlmostDown{0.03f, -0.97f};
};

// Keeps the colliders that end stray bullets just outside the field.
class FitBorder : public Component {
public:
    Need<Collider> top, bot, right, left; // boxes
    Ref<Collider> cameraBox;              // optional: takes the size of the view
    float offset = 1;
    FIELDS(Component, top, bot, right, left, cameraBox, offset)

    void OnStart() override;
};
