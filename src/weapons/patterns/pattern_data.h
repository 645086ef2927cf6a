#pragma once
// The shapes of fire. Each has a table: a row for every bullet-up that was taken, and another one for focus.
// A row knows how many bullets leave at once, where from and which way. What bullets they are doesn't matter.
#include "foundation/range_value.h"

struct Shot {
    Vec2 offset{}; // from where it is fired
    Vec2 direction;
    float speed;
    // -1, 0 or 1: which way a homing bullet looks for a target, and from where a weaving one swings in.
    int side = 0;
    float amplitude = 0, cycles = 0; // of a twisted gun's bullet; cycles a second, 0: the gun's own wave
};

struct Volley {
    Vec2 up = kUp;       // the way it is fired
    bool homing = false; // by bullets that find their own way
    std::vector<Shot> shots;

    void Fire(float angle, float speed, int side = 0); // clockwise from `up`
};

struct ShipPatternInfo {
    float attackSpeed = 1;   // volleys a second
    float damagePercent = 1; // of the ship's attack, each bullet

    virtual ~ShipPatternInfo() = default;
    virtual void Fill(Volley& volley) const = 0;
};

class ShipPatternData : public DataAsset {
public:
    FIELDS(DataAsset)
    // Beyond the last level: the last one's.
    virtual const ShipPatternInfo& Info(int level, bool focus) const = 0;
};

template <class Row> class ShotPatternData : public ShipPatternData {
public:
    std::vector<Row> patternInfos, focusPatternInfos;
    FIELDS(ShipPatternData, patternInfos, focusPatternInfos)

    const Row& Info(int level, bool focus) const override {
        const std::vector<Row>& rows = focus ? focusPatternInfos : patternInfos;
        return rows[std::min(size_t(level), rows.size() - 1)];
    }
    void Check() const override {
        for (const auto* rows : {&patternInfos, &focusPatternInfos}) {
            if (rows->empty())
                throw BadData("each list needs a row");
            for (const Row& row : *rows)
                if (row.attackSpeed <= 0)
                    throw BadData("attackSpeed must be above 0");
        }
    }
};

// One ahead.
struct ShotBasicPatternInfo : ShipPatternInfo {
    float speedBullet = 28;
    RECORD(attackSpeed, damagePercent, speedBullet)
    void Fill(Volley& volley) const override;
};
using ShotBasicPatternData = ShotPatternData<ShotBasicPatternInfo>;

// Pairs side by side.
struct ShotDoublePatternInfo : ShipPatternInfo {
    float speedBullet = 28;
    int numberBullet = 2;
    float halfDistanceBase = 0.5f, distanceUpgradeX = 0.2f, distanceUpgradeY = 0.03f;
    RECORD(attackSpeed, damagePercent, speedBullet, numberBullet, halfDistanceBase, distanceUpgradeX,
           distanceUpgradeY)
    void Fill(Volley& volley) const override;
};
using ShotDoublePatternData = ShotPatternData<ShotDoublePatternInfo>;

// An even fan.
struct ShotSplitterPatternInfo : ShipPatternInfo {
    float speedBullet = 28;
    int numberBullet = 2; // beside the middle one
    float spreadAngle = 9;
    RECORD(attackSpeed, damagePercent, speedBullet, numberBullet, spreadAngle)
    void Fill(Volley& volley) const override;
};
using ShotSplitterPatternData = ShotPatternData<ShotSplitterPatternInfo>;

// A dense stream that scatters.
struct ShotGatlingPatternInfo : ShipPatternInfo {
    float speedBullet = 30;
    int numberBullet = 1;
    float spreadAngle = 5;
    RECORD(attackSpeed, damagePercent, speedBullet, numberBullet, spreadAngle)
    void Fill(Volley& volley) const override;
};
using ShotGatlingPatternData = ShotPatternData<ShotGatlingPatternInfo>;

// A ragged fan, each bullet at its own speed.
struct ShotGunPatternInfo : ShipPatternInfo {
    int numberBullet = 4;                    // beside the middle one
    RangeFloatValue distance, speedRange;    // degrees between neighbours
    float speedBullet = 26, spreadAngle = 6; // of homing ones
    RECORD(attackSpeed, damagePercent, numberBullet, distance, speedRange, speedBullet, spreadAngle)
    void Fill(Volley& volley) const override;
};
using ShotGunPatternData = ShotPatternData<ShotGunPatternInfo>;

// Four arms, two of them behind the ship.
struct ShotXPatternInfo : ShipPatternInfo {
    float speedBullet = 22;
    int numberBullet = 1;                     // an arm
    float angleStart = 0, angleDistance = 20; // of its bullets, from ahead
    RECORD(attackSpeed, damagePercent, speedBullet, numberBullet, angleStart, angleDistance)
    void Fill(Volley& volley) const override;
};
using ShotXPatternData = ShotPatternData<ShotXPatternInfo>;

// Pairs that weave through each other.
struct ShotTwistedPlasmaPatternInfo : ShotDoublePatternInfo {
    float cycleBase = 1, amplitudeBase = 1; // of the first pair
    RangeFloatValue cycleRange, amplitudeRange;
    RECORD(attackSpeed, damagePercent, speedBullet, numberBullet, halfDistanceBase, distanceUpgradeX,
           distanceUpgradeY, cycleBase, amplitudeBase, cycleRange, amplitudeRange)
    void Fill(Volley& volley) const override;
};
using ShotTwistedPlasmaPatternData = ShotPatternData<ShotTwistedPlasmaPatternInfo>;
