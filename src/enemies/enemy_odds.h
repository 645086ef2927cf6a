#pragma once
// How likely each rank of enemy is in a wave.
#include "enemies/enemy_base.h"
#include "foundation/random_helper.h"

struct TypeEnemyPercent {
    EnemyType type = EnemyType::Normal;
    int percent = 0;
    RECORD(type, percent)
    int GetPercent() const { return percent; }
};
void Read(const Data& from, std::vector<TypeEnemyPercent>& to); // refuses percents that don't add up to 100

struct DifficultSpawnEnemy {
    std::vector<TypeEnemyPercent> typePercents;
    RECORD(typePercents)
    EnemyType Draw() const {
        return typePercents.at(size_t(RandomHelper::RandomWithPercent(typePercents))).type;
    }
};

struct DifficultSpawnTrap : DifficultSpawnEnemy {
    int limitTrap = 0; // traps in a campaign wave; in the gear mode: traps at once
    RECORD(typePercents, limitTrap)
};

// Has a row for each turn of a wave: see runs/turn_mode.h.
class DifficultTierData : public DataAsset {
public:
    std::vector<DifficultSpawnEnemy> enemyPercent;
    std::vector<DifficultSpawnTrap> trapPercent;
    FIELDS(DataAsset, enemyPercent, trapPercent)
    void Check() const override;
};

// The species of the five turns: `tier0`, and a random one from each of the four lists.
class EnemyTierData : public DataAsset {
public:
    int tier0 = 0;
    std::vector<int> tier1, tier2, tier3, tier4;
    FIELDS(DataAsset, tier0, tier1, tier2, tier3, tier4)
    std::vector<int> RandomEnemy() const;
};
