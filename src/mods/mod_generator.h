#pragma once
// Lists all cards, and makes the offers from which the player chooses. For each slot, an offer has a random
// card of a rarity that the slot lists. It has only cards that the ship can take now.
//
// No slot stays empty, unless the ship can take no card at all.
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
    // A slot that gets the highest rarity may offer this card. specialModChances has the chances in percent:
    // the first for a ship without the card, the second for a ship that has it once, and so on.
    Need<ModData> specialModData;
    std::vector<int> specialModChances;
    // Every third reroll offers one of these, until the player has taken one.
    std::vector<Ref<ModData>> specials;
    FIELDS(SingletonAsset<ModGenerator>, allMods, patternMods, defaultMod, slots, specialModData,
           specialModChances, specials)

    using Offer = std::vector<Ref<ModData>>;
    Offer GetUseableMods(const ShipBase& ship) const;

    // `patterns` is true for the first choice of a run, when the player chooses a shape of fire.
    Offer GetRandomModDatas(const ShipBase& ship, bool patterns) const;
    // Like GetRandomModDatas, but a card can come several times, and each has a number. The game doesn't use
    // it.
    std::vector<std::pair<Ref<ModData>, int>> GetRandomModDatasMultiple(const ShipBase& ship,
                                                                        bool patterns) const;
    // The offer begins with the cards that the account's newest level has unlocked.
    Offer GetRandomModDatasOnLevelUp(const ShipBase& ship) const;
    // False when a run's first choice shows all the shapes of fire that the ship can take.
    bool CanRerollPatterns(const ShipBase& ship) const;
    // A reroll avoids the cards of `oldMods`, if the ship can take others.
    Offer GetRerollPatterns(const ShipBase& ship, const Offer& oldMods) const; // for a run's first choice
    Offer GetRerollRandomModDatas(const ShipBase& ship, const Offer& oldMods, bool isSpecial) const;
    // `level` is the ship level that the choice is for.
    Offer GetModDatasInTrial(const ShipBase& ship, int level) const;
    Offer GetModDatasInTutorialIntroduce(const ShipBase& ship, int level) const;
    Offer GetModDatasInTutorialPlayGame(const ShipBase& ship, int level) const;

    // A random card of these ids, or `defaultMod` if the ship can't take it.
    Ref<ModData> GetRandomModDatasWithIndexs(const ShipBase& ship, const std::vector<int>& ids) const;

    void PreloadOpenApp() const; // prepares pools and pictures of the cards that the player can get
    // Removes the cards that the game's first version didn't have; the game doesn't use it.
    void FixVer1();
    void Check() const override;

private:
    class Draw;
};
