#pragma once
// The catalogue of cards, and the draws that make an offer: one card for each slot, of a rarity that the slot
// lists. A draw looks only at cards that the ship can take now.
//
// An offer has a card for each slot, unless the ship can take no card at all.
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
    // When a slot draws the highest rarity, a separate roll decides whether it offers this card. The chances
    // are in percent, one for each number of times that the ship already has the card.
    Need<ModData> specialModData;
    std::vector<int> specialModChances;
    std::vector<Ref<ModData>> specials; // every third reroll offers one of these, until one was taken
    FIELDS(SingletonAsset<ModGenerator>, allMods, patternMods, defaultMod, slots, specialModData,
           specialModChances, specials)

    using Offer = std::vector<Ref<ModData>>;
    Offer GetUseableMods(const ShipBase& ship) const;

    // `patterns`: whether it is the first choice of a run, which is between shapes of fire.
    Offer GetRandomModDatas(const ShipBase& ship, bool patterns) const;
    // Like GetRandomModDatas, but cards may repeat, and each has a number. The game doesn't use it.
    std::vector<std::pair<Ref<ModData>, int>> GetRandomModDatasMultiple(const ShipBase& ship,
                                                                        bool patterns) const;
    // Starts with the cards that the account's newest level has unlocked.
    Offer GetRandomModDatasOnLevelUp(const ShipBase& ship) const;
    // False when a run's first choice shows all the shapes of fire that the ship can take.
    bool CanRerollPatterns(const ShipBase& ship) const;
    // Rerolls avoid the cards of `oldMods` if there are others.
    Offer GetRerollPatterns(const ShipBase& ship, const Offer& oldMods) const; // for a run's first choice
    Offer GetRerollRandomModDatas(const ShipBase& ship, const Offer& oldMods, bool isSpecial) const;
    // `level` is the ship level that the choice is for.
    Offer GetModDatasInTrial(const ShipBase& ship, int level) const;
    Offer GetModDatasInTutorialIntroduce(const ShipBase& ship, int level) const;
    Offer GetModDatasInTutorialPlayGame(const ShipBase& ship, int level) const;

    // A random card of these ids, or `defaultMod` if the ship can't take it.
    Ref<ModData> GetRandomModDatasWithIndexs(const ShipBase& ship, const std::vector<int>& ids) const;

    void PreloadOpenApp() const; // prepares pools and pictures of the cards that the player can get
    void FixVer1();              // for maintenance: keeps only the cards of the first version
    void Check() const override;

private:
    class Draw;
};
