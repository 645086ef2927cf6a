/*
 * Checks the tables of enemies as they load and draws species from them at random. A draw takes
 * one number from the caller's list, finds that species by counting from 1, and then OfRank picks
 * its template of the wanted rank.
 */
#include "enemies/enemy_data.h"
#include "enemies/chest_base.h"
#include "enemies/traps/trap_base.h"

ASSET(EnemyData);
ASSET(DifficultTierData);
ASSET(EnemyTierData);

void Read(const Data& from, std::vector<TypeEnemyPercent>& to) {
    engine::Read<TypeEnemyPercent>(from, to);
    // Rows of 50, 30 and 20 pass; 50 and 30 fail with a sum of 80, and an empty list fails with 0.
    int sum = 0;
    for (const TypeEnemyPercent& row : to)
        sum += row.percent;
    if (sum != 100)
        from.Fail(Format("the percents are {0} together, not 100", sum));
}

void DifficultTierData::Check() const {
    if (enemyPercent.empty() || trapPercent.empty())
        throw BadData("enemyPercent and trapPercent each need a row");
}

std::vector<int> EnemyTierData::RandomEnemy() const {
    // The first entry is tier0 itself; one random number from each of the four other tiers
    // follows, in order.
    std::vector<int> drawn{tier0};
    for (const std::vector<int>* tier : {&tier1, &tier2, &tier3, &tier4})
        drawn.push_back(RandomHelper::RandomInCollection(*tier));
    return drawn;
}

template <class T> static Template<T> OfRank(const std::vector<Template<T>>& ranks, EnemyType type) {
    // Goes by each template's own type, so the order in the list matters only when two share a
    // rank: the first wins.
    auto found = std::find_if(ranks.begin(), ranks.end(), [&](const auto& one) { return one->type == type; });
    return found == ranks.end() ? Template<T>() : *found;
}

const SpeciesEnemy& EnemyData::GetZoneEnemyRandom(const std::vector<int>& indexs, int maxLength) const {
    int drawn = Random::Range(0, std::min(int(indexs.size()), maxLength));
    return Species(indexs.at(size_t(drawn)));
}

Template<EnemyBase> EnemyData::GetEnemyBaseRandom(const std::vector<int>& indexs, EnemyType type,
                                                  int maxLength) const {
    return OfRank(GetZoneEnemyRandom(indexs, maxLength).typeEnemies, type);
}

Template<TrapBase> EnemyData::GetTrapRandom(const std::vector<int>& indexs, EnemyType type) const {
    return OfRank(Trap(RandomHelper::RandomInCollection(indexs)).traps, type);
}

const Template<ChestBase>& EnemyData::GetChest(int index) const {
    // A negative index turns into a huge size_t and so also gets the first chest. With no chests
    // at all, at throws.
    return chests.at(size_t(index) < chests.size() ? size_t(index) : 0);
}
