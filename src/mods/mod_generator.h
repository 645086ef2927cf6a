#pragma once
// The catalogue of cards, and the draws that make an offer: one card for each slot, of a rarity that the slot
// lists. A draw looks only at cards that the ship can take now.
//
// No card of an offer is missing. There are fewer than slots only when the ship can take nothing at all.
#include "foundation/singleton.h"
#include "mods/mod_data.h"

struct ModSlot {
    std::vector<ModRarity> rarities; // a rarity listed twice is twice as likely
    RECORD(rarities)
};

class ModGenerator : public SingletonAsset<ModGenerator> {
public:
    std::vector<Ref<ModData>> allMods, patternMods;
    Need<ModData> defaultMod;
    std::vector<ModSlot> slots;
    // When a slot draws the highest rarity, this card gets a roll of its own. The chances are percent, by the
    // number of times it was taken.
    Need<ModData> specialModData;
    std::vector<int> specialModChances;
    std::vector<Ref<ModData>> specials; // one of them leads every third reroll, until one is taken
    FIELDS(SingletonAsset<ModGenerator>, allMods, patternMods, defaultMod, slots, specialModData,
           specialModChances, specials)

    using Offer = std::vector<Ref<ModData>>;
    Offer GetUseableMods(const ShipBase& ship) const;

    // `patterns`: the first choice of a run, which is between shapes of fire.
    Offer GetRandomModDatas(const ShipBase& ship, bool patterns) const;
    // The normal draw without the limit on duplicates, each card paired with a number. Play doesn't use it.
    std::vector<std::pair<Ref<ModData>, int>> GetRandomModDatasMultiple(const ShipBase& ship,
                                                                        bool patterns) const;
    // Starts with the cards that the account's newest level has unlocked.
    Offer GetRandomModDatasOnLevelUp(const ShipBase& ship) const;
    // False when a run's first choice shows all the shapes of fire that the ship can take.
    bool CanRerollPatterns(const ShipBase& ship) const;
    // Rerolls avoid the cards of `oldMods` where they can.
    Offer GetRerollPatterns(const ShipBase& ship, const Offer& oldMods) const; // of a run's first choice
    Offer GetRerollRandomModDatas(const ShipBase& ship, const Offer& oldMods, bool isSpecial) const;
    // `level` is the ship level that the choice is for.
    Offer GetModDatasInTrial(const ShipBase& ship, int level) const;
    Offer GetModDatasInTutorialIntroduce(const ShipBase& ship, int level) const;
    Offer GetModDatasInTutorialPlayGame(const ShipBase& ship, int level) const;

    // One of the cards with these ids, or `defaultMod`.
    Ref<ModData> GetRandomModDatasWithIndexs(const ShipBase& ship, const std::vector<int>& ids) const;

    void PreloadOpenApp() const; // pools and pictures of all cards that the player can have
    void FixVer1();              // for maintenance: keeps only the cards of the first version
    void Check() const override;

private:
    class Draw;
};
