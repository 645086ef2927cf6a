#pragma once
// The catalogue of everything hostile. Waves name species by their numbers, from 1; a species has one template
// for each rank. Bosses, minibosses and chests are counted from 0.
#include "enemies/enemy_odds.h"
#include "foundation/singleton.h"

class TrapBase;

struct SpeciesEnemy {
    std::vector<Template<EnemyBase>> typeEnemies;
    RECORD(typeEnemies)
};

struct TrapSpecies {
    std::vector<Template<TrapBase>> traps;
    RECORD(traps)
};

struct ObstacleSpecies {
    std::vector<Template<ObjectBase>> ObstacleBases; // by shape
    RECORD(ObstacleBases)
};

struct BossData {
    Color bossBG; // of the sky while it fights
    Template<EnemyBase> bossBase;
    RECORD(bossBG, bossBase)
};

struct MinibossData {
    Color minibossBG;
    Template<EnemyBase> minibossBase;
    RECORD(minibossBG, minibossBase)
};

class EnemyData : public SingletonAsset<EnemyData> {
public:
    std::vector<TrapSpecies> traps;
    std::vector<SpeciesEnemy> enemies;
    std::vector<BossData> bosses;
    std::vector<MinibossData> minibosses;
    std::vector<Template<ObjectBase>> chests;
    std::vector<ObstacleSpecies> obstacles;
    FIELDS(SingletonAsset<EnemyData>, traps, enemies, bosses, minibosses, chests, obstacles)

    static constexpr int kAll = std::numeric_limits<int>::max();
    // One of the species, as likely as each other; of the first `maxLength` only.
    const SpeciesEnemy& GetZoneEnemyRandom(const std::vector<int>& indexs, int maxLength = kAll) const;
    // Empty when the species has none of that rank: then nothing comes.
    Template<EnemyBase> GetEnemyBaseRandom(const std::vector<int>& indexs, EnemyType type,
                                           int maxLength = kAll) const;
    Template<TrapBase> GetTrapRandom(const std::vector<int>& indexs, EnemyType type) const;
    Template<ObjectBase> GetObstaclesRandom(int shape) const {
        return obstacles[0].ObstacleBases[size_t(shape)];
    }

    const Template<EnemyBase>& GetBossByIndex(int index) const { return bosses.at(size_t(index)).bossBase; }
    Color GetBossBGColor(int index) const { return bosses[size_t(index)].bossBG; }
    const Template<EnemyBase>& GetMiniBossByIndex(int index) const {
        return minibosses.at(size_t(index)).minibossBase;
    }
    Color GetMiniBossBGColor(int index) const { return minibosses[size_t(index)].minibossBG; }
    const Template<ObjectBase>& GetChest(int index) const; // the first one when there are fewer
};
