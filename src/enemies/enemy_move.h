#pragma once
// How an enemy moves: it flies in along a curve, drifts on short paths while it attacks, and is knocked back
// when the ship or a trap collides with it. A new move ends the old one.
//
// This component also turns the enemy's root object, and with it the pictures, the muzzle and the beams. The
// front of an enemy is the lower side of its picture, so its up axis points backwards.
#include "enemies/enemy_base.h"
#include "foundation/range_value.h"

// A path to drift along, as offsets from the enemy's position.
struct PointPath {
    std::vector<Vec2> points;
    RECORD(points)
};

class EnemyMove : public CharacterMove {
public:
    float speedRotateLook = 10; // turning speed = speedRotateLook * remaining angle
    float appearMoveSpeed = 5;
    Area appearArea{{0.88f, 0.85f}, {0.12f, 0.55f}}; // the enemy's flights end in this part of the view
    Curve appearCurveMove;
    RangeFloatValue appearRandomPointMovePathValue{-2, 2}; // how far a flight bends to the left
    float knockbackDurantion = 0.25f, knockbackPower = 1;
    Curve knockbackCurveMove;
    float idleMoveSpeed = 1.5f;
    Curve idleMoveCurve;
    std::vector<PointPath> paths;
    // Room for the enemy's body: its flights, drifts and pushes end at least this far from the edges of the
    // screen. x: from the left, right and lower edge. y: from the bars at the top.
    Vec2 clearance{1, 1};
    FIELDS(CharacterMove, speedRotateLook, appearMoveSpeed, appearArea, appearCurveMove,
           appearRandomPointMovePathValue, knockbackDurantion, knockbackPower, knockbackCurveMove,
           idleMoveSpeed, idleMoveCurve, paths, clearance)

    // Height of the screen's top part, where the bars of CombatPanel.json hide enemies; in world units.
    static constexpr float kHeadBar = 4.2f;

    float currentMoveSpeed = 0; // used by MovePush, MoveFront and MoveBack
    Vec2 direction, targetMovePoint;
    float distanceMove = 0; // length of the last drift path
    Tween curMoveTween;
    bool isEndMove = false; // the enemy has arrived
    bool isStopMoveIdle = false;

    // ---- flights
    virtual bool CanMoveAppear() const { return true; }
    virtual void StartMoveAppear();
    virtual void EndMoveAppear() { isEndMove = true; }
    virtual void EndMove();
    virtual void StartMoveIdle();
    void EndMoveIdle() { curMoveTween.Kill(); }
    void StopMoveIdle() { isStopMoveIdle = true; }
    void RestartMoveIdle() { isStopMoveIdle = false; }
    // Pushes the enemy away from `from`, but not out of view. Doesn't push a boss, an enemy that isn't well in
    // view, or an enemy that a skill or a boss is moving.
    void Knockback(Vec2 from) final;
    // Returns the place nearest to `place` where neither the screen's edge nor the bars at the top hide the
    // enemy.
    virtual Vec2 InView(Vec2 place) const;
    Tween StartMoveFront(Vec2 position, float speed, const Curve& curve, Action<> onComplete = {});

    // ---- steps of one frame
    virtual void MoveDirect() {}
    virtual void MovePush() { myRigi->velocity = direction * currentMoveSpeed; }
    virtual void MoveFront() { transform.Move(transform.Up() * (currentMoveSpeed * Clock::delta)); }
    virtual void MoveBack() { transform.Move(transform.Up() * (-currentMoveSpeed * Clock::delta)); }
    virtual void Rotate(float speed) { transform.SetRotation(transform.Rotation() + speed * Clock::delta); }
    void SetDirectionMove(Vec2 way) { direction = way.Normalized(); }

    // ---- facing
    // These functions turn the enemy a little; call them in each frame. LookAngle and LookDirection turn its
    // up axis, so its front then points the opposite way.
    virtual void LookAngle(float angle, float speedLook);
    void LookAngle(float angle) { LookAngle(angle, speedRotateLook); }
    void LookDirection(Vec2 way, float speedLook) { LookAngle(AngleOf(way), speedLook); }
    void LookDirection(Vec2 way) { LookDirection(way, speedRotateLook); }
    void LookDown() { LookDirection(kUp); } // turns the enemy's front down
    // Turns the enemy's front to the target if `reverse` is true, and otherwise its back.
    void LookTarget(Vec2 target, float speedLook, bool reverse);
    void LookTarget(Vec2 target, bool reverse = false) { LookTarget(target, speedRotateLook, reverse); }

    bool HasOutBorder() const override { return BorderHelper::IsOutBound(transform.Position()); }
    virtual Vec2 GetRandomInArea(const Area& area) const {
        return InView(BorderHelper::GetWorldPointInsideArea(area));
    }

    void Destroy() override { curMoveTween.Kill(); }
    void OnDisable() override { curMoveTween.Kill(); }

protected:
    // Flies to `target` on a curve. Its middle is `aside` units to the left of the straight line.
    Tween Bend(Vec2 target, float seconds, float aside, Tween::Path path = {.orient = true});
    virtual bool CanBePushed() const { return true; }
    virtual void GetPushed(Vec2 from);
    void ThrowBack(Vec2 from, Action<> onComplete);
    void FaceAlongFlight(); // turns the enemy in the direction of its flight until the move ends

private:
    std::vector<Vec2> DriftPath() const;
    Vec2 lastPlace_;
};
