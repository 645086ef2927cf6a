#pragma once
// Lists the templates of all enemies, traps, bosses, minibosses and chests. Waves choose an enemy, trap, boss
// or miniboss by its position in these lists, counted from 1. GetBossByIndex, GetMiniBossByIndex and GetChest
// count from 0. A species has one template for each rank.
#include "enemies/enemy_odds.h"
#include "foundation/singleton.h"

class ChestBase;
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
    std::vector<Template<ObjectBase>> ObstacleBases; // the index is the obstacle's shape
    RECORD(ObstacleBases)
};

struct BossData {
    Color bossBG; // the sky's colour while the boss fights
    Need<EnemyBase> bossBase;
    RECORD(bossBG, bossBase)
};

struct MinibossData {
    Color minibossBG;
    Need<EnemyBase> minibossBase;
    RECORD(minibossBG, minibossBase)
};

class EnemyData : public SingletonAsset<EnemyData> {
public:
    std::vector<TrapSpecies> traps;
    std::vector<SpeciesEnemy> enemies;
    std::vector<BossData> bosses;
    std::vector<MinibossData> minibosses;
    std::vector<Template<ChestBase>> chests;
    std::vector<ObstacleSpecies> obstacles;
    FIELDS(SingletonAsset<EnemyData>, traps, enemies, bosses, minibosses, chests, obstacles)

    static constexpr int kAll = std::numeric_limits<int>::max();
    // Picks a species at random from the first `maxLength` of `indexs`. All are equally likely.
    const SpeciesEnemy& GetZoneEnemyRandom(const std::vector<int>& indexs, int maxLength = kAll) const;
    // Returns an empty reference if the species has no template of that rank.
    Template<EnemyBase> GetEnemyBaseRandom(const std::vector<int>& indexs, EnemyType type,
                                           int maxLength = kAll) const;
    Template<TrapBase> GetTrapRandom(const std::vector<int>& indexs, EnemyType type) const;
    // Returns a species by the number that waves use for it.
    const SpeciesEnemy& Species(int id) const { return Row(enemies, id, "enemy"); }
    const TrapSpecies& Trap(int id) const { return Row(traps, id, "trap"); }
    Template<ObjectBase> GetObstaclesRandom(int shape) const {
        return obstacles.at(0).ObstacleBases.at(size_t(shape));
    }

    const Template<EnemyBase>& GetBossByIndex(int index) const {
        return Row(bosses, index + 1, "boss").bossBase;
    }
    Color GetBossBGColor(int index) const { return Row(bosses, index + 1, "boss").bossBG; }
    const Template<EnemyBase>& GetMiniBossByIndex(int index) const {
        return Row(minibosses, index + 1, "miniboss").minibossBase;
    }
    Color GetMiniBossBGColor(int index) const { return Row(minibosses, index + 1, "miniboss").minibossBG; }
    const Template<ChestBase>& GetChest(int index) const; // returns the first chest if `index` is too large

private:
    template <class T> static const T& Row(const std::vector<T>& rows, int number, const char* what) {
        if (size_t(number - 1) >= rows.size())
            throw BadData(Format("EnemyData.json has no {0} {1}", what, number));
        return rows[size_t(number - 1)];
    }
};
