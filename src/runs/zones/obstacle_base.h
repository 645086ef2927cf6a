#pragma once
// Zones: places on the field that help or harm the ship while it is inside.
#include "combat/object_base.h"
#include "combat/play_field.h"
#include "foundation/countdowner.h"
#include "foundation/game_action.h"
#include "foundation/range_value.h"

class ObstacleBase;

// The effect of a zone on the ship.
class ModesAction : public GameActionOn<ObstacleBase> {
public:
    Picture sign;
    FIELDS(GameActionOn<ObstacleBase>, sign)
};

enum class MaterialModeBuffType {
    IncreaseAttack,
    Healing,
    CritRate,
    CritDmg,
    AttackSpeed,
    Immotal,
    HitDmgLaser,
    DecreaseAttack,
    DecreaseAttackSpeed
};
enum class MaterialModeBuffSize { Small, Medium, Large, Extra };
enum class MaterialModeBuffShape { Circle, Box };

// A kind of zone, and the places where a run may have such zones.
struct MaterialWaveObstacle {
    MaterialModeBuffType buffType = {};
    MaterialModeBuffShape buffShape = {};
    MaterialModeBuffSize buffSize = {};
    std::vector<Area> spawnArea; // for each zone, the area in which it appears
    Need<ModesAction> action;
    bool isLimit = true; // true: acts once when the ship comes in; false: acts again and again
    std::string description;
    RangeIntValue count;
    RECORD(buffType, buffShape, buffSize, spawnArea, action, isLimit, description, count)

    Picture Sign() const { return action->sign; }
    bool IsBuff() const { return buffType < MaterialModeBuffType::HitDmgLaser; }
};

class ObstacleBase : public ObjectBase {
public:
    Need<Sprite> icon, sign;
    Picture buffSprite, debuffSprite;
    FIELDS(ObjectBase, icon, sign, buffSprite, debuffSprite)

    const MaterialWaveObstacle* obstacleData = nullptr;
    float durationTime = 0; // seconds between two effects of a repeating zone; set by the zone's action
    Event<bool> onShip;     // true when the ship comes in, false when it leaves

    void SetData(const MaterialWaveObstacle& kind); // call it after each spawn
    void Initialize() override {}                   // a zone has no parts to initialize
    void Destroy() override { StopRoutines(); }
    void OnStay(Collider& other) override;
    void OnExit(Collider& other) override;

private:
    Routine Blink();
    void Show(bool show);

    Countdowner durationCd_;
    bool interactive_ = false; // the ship is inside
};
