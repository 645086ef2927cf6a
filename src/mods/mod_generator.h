#pragma once
// The cards that there are, and how those are drawn which a player may choose from: one for each slot, of the
// rarities that the slot lists. A draw looks only at cards that the ship can take now.
//
// No card of an offer is missing. There are fewer than slots only when the ship can take nothing at all.
#include "foundation/singleton.h"
#include "mods/mod_data.h"

struct ModSlot {
    std::vector<ModRarity> rarities; // one that stands here twice comes twice as often
    RECORD(rarities)
};

class ModGenerator : public SingletonAsset<ModGenerator> {
public:
    std::vector<Ref<ModData>> allMods, patternMods;
    Ref<ModData> defaultMod;
    std::vector<ModSlot> slots;
    // Has its own chance in a slot that may hold the highest rarity, by how often it was taken.
    Ref<ModData> specialModData;
    std::vector<int> specialModChances;
    std::vector<Ref<ModData>> specials; // one of them leads every third reroll, until it was taken
    FIELDS(SingletonAsset<ModGenerator>, allMods, patternMods, defaultMod, slots, specialModData,
           specialModChances, specials)

    using Offer = std::vector<Ref<ModData>>;
    Offer GetUseableMods(const ShipBase& ship) const;

    // `patterns`: the first choice of a run, which is between shapes of fire.
    Offer GetRandomModDatas(const ShipBase& ship, bool patterns) const;
    // The same, but a card may come three times; each has a number beside it. Nothing in play draws so.
    std::vector<std::pair<Ref<ModData>, int>> GetRandomModDatasMultiple(const ShipBase& ship,
                                                                        bool patterns) const;
    // Begins with what the account's newest level has brought.
    Offer GetRandomModDatasOnLevelUp(const ShipBase& ship) const;
    // None of the old ones, if it can be helped.
    Offer GetRerollPatterns(const ShipBase& ship, const Offer& oldMods) const; // of a run's first choice
    Offer GetRerollRandomModDatas(const ShipBase& ship, const Offer& oldMods, bool isSpecial) const;
    // `level` is the ship's that the choice is for.
    Offer GetModDatasInTrial(const ShipBase& ship, int level) const;
    Offer GetModDatasInTutorialIntroduce(const ShipBase& ship, int level) const;
    Offer GetModDatasInTutorialPlayGame(const ShipBase& ship, int level) const;

    // One of the cards with these numbers.
    Ref<ModData> GetRandomModDatasWithIndexs(const ShipBase& ship, const std::vector<int>& ids) const;

    void PreloadOpenApp() const; // pools and pictures of all cards that the player can have
    void FixVer1();              // for maintenance: keeps only the cards of the first version
    void Check() const override;

private:
    class Draw;
};
