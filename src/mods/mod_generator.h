#pragma once
// Lists all cards, and makes the offers from which the player chooses. An offer has a random card for each
// slot. It has only cards that the ship can take now.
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
    // A slot with the highest rarity may offer this card. specialModChances has the chances in percent: {30,
    // 10} is 30 % until the player has taken this card once, and 10 % after that.
    Need<ModData> specialModData;
    std::vector<int> specialModChances;
    // Every third reroll offers one of these cards, until the player has taken one.
    std::vector<Ref<ModData>> specials;
    FIELDS(SingletonAsset<ModGenerator>, allMods, patternMods, defaultMod, slots, specialModData,
           specialModChances, specials)

    using Offer = std::vector<Ref<ModData>>;
    Offer GetUseableMods(const ShipBase& ship) const;

    // `patterns` is true for the first choice of a run, when the player chooses a shot pattern.
    Offer GetRandomModDatas(const ShipBase& ship, bool patterns) const;
    // Only a test calls this function. It returns random cards, each with a number that the game doesn't use.
    std::vector<std::pair<Ref<ModData>, int>> GetRandomModDatasMultiple(const ShipBase& ship,
                                                                        bool patterns) const;
    // The offer contains the cards that the account's newest level has unlocked. Random cards fill the other
    // slots.
    Offer GetRandomModDatasOnLevelUp(const ShipBase& ship) const;
    // False if the first offer of a run already shows all shot patterns that the ship can take. A reroll
    // would bring nothing new.
    bool CanRerollPatterns(const ShipBase& ship) const;
    // Returns a new offer in place of `oldMods`, with other cards if possible.
    Offer GetRerollPatterns(const ShipBase& ship, const Offer& oldMods) const; // replaces a run's first offer
    Offer GetRerollRandomModDatas(const ShipBase& ship, const Offer& oldMods, bool isSpecial) const;
    // `level` is the ship's level for which the player chooses a card.
    Offer GetModDatasInTrial(const ShipBase& ship, int level) const;
    Offer GetModDatasInTutorialIntroduce(const ShipBase& ship, int level) const;
    Offer GetModDatasInTutorialPlayGame(const ShipBase& ship, int level) const;

    // Returns a random card of these ids, or `defaultMod` if the ship can't take that card.
    Ref<ModData> GetRandomModDatasWithIndexs(const ShipBase& ship, const std::vector<int>& ids) const;

    void PreloadOpenApp() const; // fills the pools and loads the pictures for all unlocked cards
    // Keeps only the basic cards. Nothing calls this function.
    void FixVer1();
    void Check() const override;

private:
    class Draw;
};
