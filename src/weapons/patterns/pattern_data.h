#pragma once
// The shot patterns. Each pattern has two tables, normal and focused, with a row for each level of the gun. A
// row says how many bullets a volley has, where they start and where they fly.
#include "foundation/range_value.h"

struct Shot {
    Vec2 offset{}; // from the fire point
    Vec2 direction;
    float speed;
    // -1: left, 1: right. A homing bullet looks for an enemy on this side. A weaving bullet first swings to
    // the opposite side.
    int side = 0;
    float amplitude = 0, cycles = 0; // a weaving bullet's wave; if `cycles` is 0, the gun's own wave is used
};

struct Volley {
    Vec2 up = kUp;       // the firing direction
    bool homing = false; // the gun fires homing bullets
    std::vector<Shot> shots;

    void Fire(float angle, float speed, int side = 0); // `angle`: degrees, clockwise from `up`
};

struct ShipPatternInfo {
    float attackSpeed = 1;   // volleys a second
    float damagePercent = 1; // a bullet's damage, as a factor on the ship's attack

    virtual ~ShipPatternInfo() = default;
    virtual void Fill(Volley& volley) const = 0;
};

class ShipPatternData : public DataAsset {
public:
    FIELDS(DataAsset)
    // A level past the end of the table gets the last row.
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

// One bullet straight ahead.
struct ShotBasicPatternInfo : ShipPatternInfo {
    float speedBullet = 28;
    RECORD(attackSpeed, damagePercent, speedBullet)
    void Fill(Volley& volley) const override;
};
using ShotBasicPatternData = ShotPatternData<ShotBasicPatternInfo>;

// Pairs of bullets side by side.
struct ShotDoublePatternInfo : ShipPatternInfo {
    float speedBullet = 28;
    int numberBullet = 2;
    float halfDistanceBase = 0.5f, distanceUpgradeX = 0.2f, distanceUpgradeY = 0.03f;
    RECORD(attackSpeed, damagePercent, speedBullet, numberBullet, halfDistanceBase, distanceUpgradeX,
           distanceUpgradeY)
    void Fill(Volley& volley) const override;
};
using ShotDoublePatternData = ShotPatternData<ShotDoublePatternInfo>;

// A fan of bullets with equal angles between them.
struct ShotSplitterPatternInfo : ShipPatternInfo {
    float speedBullet = 28;
    int numberBullet = 2; // not counting the middle bullet
    float spreadAngle = 9;
    RECORD(attackSpeed, damagePercent, speedBullet, numberBullet, spreadAngle)
    void Fill(Volley& volley) const override;
};
using ShotSplitterPatternData = ShotPatternData<ShotSplitterPatternInfo>;

// A dense stream of bullets with random angles.
struct ShotGatlingPatternInfo : ShipPatternInfo {
    float speedBullet = 30;
    int numberBullet = 1;
    float spreadAngle = 5;
    RECORD(attackSpeed, damagePercent, speedBullet, numberBullet, spreadAngle)
    void Fill(Volley& volley) const override;
};
using ShotGatlingPatternData = ShotPatternData<ShotGatlingPatternInfo>;

// A fan of bullets with random angles and speeds.
struct ShotGunPatternInfo : ShipPatternInfo {
    int numberBullet = 4;                    // not counting the middle bullet
    RangeFloatValue distance, speedRange;    // distance: degrees between two neighbouring bullets
    float speedBullet = 26, spreadAngle = 6; // used only if the gun fires homing bullets
    RECORD(attackSpeed, damagePercent, numberBullet, distance, speedRange, speedBullet, spreadAngle)
    void Fill(Volley& volley) const override;
};
using ShotGunPatternData = ShotPatternData<ShotGunPatternInfo>;

// Four arms of bullets in the shape of an X.
struct ShotXPatternInfo : ShipPatternInfo {
    float speedBullet = 22;
    int numberBullet = 1; // in each arm
    // Degrees: the angle of the first bullet, and the angle between two bullets.
    float angleStart = 0, angleDistance = 20;
    // A bullet with this angle flies exactly sideways. A bullet with half this angle flies diagonally.
    float defaultDistance = 90;
    RECORD(attackSpeed, damagePercent, speedBullet, numberBullet, angleStart, angleDistance, defaultDistance)
    void Fill(Volley& volley) const override;
};
using ShotXPatternData = ShotPatternData<ShotXPatternInfo>;

// Pairs of bullets whose waves cross each other.
struct ShotTwistedPlasmaPatternInfo : ShotDoublePatternInfo {
    float cycleBase = 1, amplitudeBase = 1; // swings of the first two bullets: how many a second, how far
    RangeFloatValue cycleRange, amplitudeRange;
    RECORD(attackSpeed, damagePercent, speedBullet, numberBullet, halfDistanceBase, distanceUpgradeX,
           distanceUpgradeY, cycleBase, amplitudeBase, cycleRange, amplitudeRange)
    void Fill(Volley& volley) const override;
};
using ShotTwistedPlasmaPatternData = ShotPatternData<ShotTwistedPlasmaPatternInfo>;
