#pragma once
// Pickups: the things that dead enemies drop. They burst out of the enemy; then coins fly to the ship, and
// all other pickups sink. The ship takes what it touches.
#include "economy/item.h"
#include "foundation/countdowner.h"
#include "foundation/range_value.h"

class GearHardData;
class ShipBase;

class BaseDropController : public Component {
public:
    // The pickup's speed when it bursts out of the dead enemy, and its speed after `appearDuration` seconds.
    RangeFloatValue appearSpeedRange{6, 2};
    Curve appearCuver; // how the speed changes during appearDuration
    float appearDuration = 0.4f;
    FIELDS(Component, appearSpeedRange, appearCuver, appearDuration)

    void Initalize(); // call it after each spawn
    void AddToShip(ShipBase& ship);
    void Destroy();
    void OnFrame() override;
    void Check() const override;

protected:
    virtual void OnInitalize() {}
    virtual void Take(ShipBase& ship) = 0;
    virtual void Move() = 0; // called in every frame, even while the pickup still bursts out of the enemy

private:
    Vec2 appearDirection_;
    Countdowner appearCountdowner_;
    bool isApplied_ = false;
};

class ChipDropController : public BaseDropController {
public:
    int score = 1; // what the coin adds to the score of an endless run
    float delayMoveToTarget = 0.5f;
    RangeFloatValue speedRange{8, 25};
    float speedBase = 60; // a coin flies faster the closer the ship is
    Need<Transform> sprite;
    // Spin speeds in degrees a second, and their accelerations.
    RangeFloatValue appearRotateSpeedRange, appearRotateAcclerRange, appearRotateLimitRange,
        moveTargetRotateSpeedRange, moveTargetRotateAccelerRange;
    FIELDS(BaseDropController, score, delayMoveToTarget, speedRange, speedBase, sprite,
           appearRotateSpeedRange, appearRotateAcclerRange, appearRotateLimitRange,
           moveTargetRotateSpeedRange, moveTargetRotateAccelerRange)

    int numberChip = 0;
    void Check() const override;

protected:
    void OnInitalize() override;
    void Take(ShipBase& ship) override;
    void Move() override;

private:
    struct Spin {
        float speed = 0, acceler = 0;
    };
    Spin appearSpin_, moveTargetSpin_;
    Countdowner delayToTargetCountdowner_;
};

// Sinks until it leaves the field.
class FallingDropController : public BaseDropController {
public:
    float moveDownSpeed = 3;
    FIELDS(BaseDropController, moveDownSpeed)

protected:
    void Move() override;
};

class WrenchDropController : public FallingDropController {
public:
    Need<Sprite> sprite;
    FIELDS(FallingDropController, sprite)
    float hp = 0; // percent of the ship's hit points

protected:
    void Take(ShipBase& ship) override;
};

class ItemDropController : public FallingDropController {
public:
    Need<Sprite> sprite;
    FIELDS(FallingDropController, sprite)
    void SetItem(const Ref<Item>& item, int amount);

protected:
    void Take(ShipBase& ship) override;

private:
    Ref<Item> item_;
    int amount_ = 0;
};

class GearDropController : public FallingDropController {
public:
    Need<Sprite> sprite;
    FIELDS(FallingDropController, sprite)
    void SetItem(const Ref<GearHardData>& gear);

protected:
    void Take(ShipBase& ship) override;

private:
    Ref<GearHardData> gearItemData_;
};

class RerollDropController : public FallingDropController {
public:
    Need<Item> reroll;
    FIELDS(FallingDropController, reroll)

protected:
    void Take(ShipBase& ship) override;
};

// The ship's trigger for pickups, wider than the ship itself.
class ItemShipHitbox : public Component {
public:
    Need<ShipBase> shipBase;
    FIELDS(Component, shipBase)
    void OnEnter(Collider& other) override;
};

// A light that runs from corner to corner round a piece of gear.
class GearDropMoveDot : public Component {
public:
    std::vector<Vec2> corners;
    float timeMovePerEdge = 0.1f;
    FIELDS(Component, corners, timeMovePerEdge)
    void OnFrame() override;
};
