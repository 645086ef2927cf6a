#pragma once
// A card: an upgrade that the player chooses during a run. Each card is a file in assets/data/cards/. Most
// cards change one thing of the ship, and their class is one line of code:
//
//     CARD(SniperModData, float, percentOneShot) { ship.shipStat->AddSuperCritical(percentOneShot); }
//
// For a card that acts on every bullet, kill or level-up, see HookModData.
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_skill.h"

enum class ModRarity { Low = 1, Med, High };

class ModData : public DataAsset {
public:
    int modId = 0;
    std::string nameMod, modDescription;
    Picture icon;
    ModRarity rarity = ModRarity::Low;
    int maxStack = 1;                             // how often the player can take the card; 0: without limit
    int levelRequire = 0;                         // the account level that unlocks the card, counted from 0
    std::vector<Ref<ModData>> requireMods;        // the player must have taken all of these
    std::vector<Ref<ModData>> requireBetweenMods; // the player must have taken one of these
    std::vector<Ref<ModData>> notContainMods;     // the player must have taken none of these
    FIELDS(DataAsset, modId, nameMod, modDescription, icon, rarity, maxStack, levelRequire, requireMods,
           requireBetweenMods, notContainMods)

    virtual bool CanApplyTo(const ShipBase& ship) const; // whether the card may be offered now
    virtual void ApplyTo(ShipBase& ship);                // called when the player takes the card
    virtual void PreloadOpenApp() {}                     // fills the pools that the card will need
};

// The data that the ship keeps about a card of class T during a run.
template <class T> class ModInforOf : public ModInfor {
public:
    explicit ModInforOf(T& modData) : modData(&modData) {}
    const Ref<T> modData;
    int GetId() const override { return modData->modId; }
    std::shared_ptr<ModInfor> Clone() const override { return std::make_shared<ModInforOf>(*this); }
};

// A card that acts at a certain moment, for example at each kill. `Moment` is the interface with the function
// for this moment. `hooks` is the ship's list of the cards with this interface.
template <class Moment, auto hooks> class HookModData : public ModData, public Moment {
public:
    FIELDS(ModData)
    void ApplyTo(ShipBase& ship) override {
        ModData::ApplyTo(ship);
        auto record = std::make_shared<ModInforOf<ModData>>(*this);
        ship.shipSkill->Keep(record);
        ((*ship.shipSkill).*hooks).emplace_back(record, this);
    }
};
using ChangeBulletModData = HookModData<IChangeBulletModable, &ShipSkill::changeBulletMods>;
using KillModData = HookModData<IKillMod, &ShipSkill::killMods>;
using LevelupModData = HookModData<ILevelupMod, &ShipSkill::levelupMods>;

// A card that changes the ship when the player takes it.
class BuffModData : public ModData {
public:
    FIELDS(ModData)
    void ApplyTo(ShipBase& ship) final;

protected:
    virtual void Buff(ShipBase& ship) = 0;
    // Returns the first value for the player's first card of this kind, the second value for the second card,
    // and so on. Returns zero if there are more cards than values.
    template <class T> T Next(const ShipBase& ship, const std::vector<T>& values) {
        size_t taken = size_t(ship.shipSkill->GetCountMod(this));
        return taken <= values.size() ? values[taken - 1] : T{};
    }
};

// Defines a card class with at most one field. The code in braces after the macro is the class's function
// Buff, which changes `ship`.
#define CARD(CLASS, ...)                                                                                     \
    class CLASS : public BuffModData {                                                                       \
    public:                                                                                                  \
        __VA_OPT__(CARD_FIELD(__VA_ARGS__);)                                                                 \
        CARD_FIELDS(BuffModData __VA_OPT__(, CARD_FIELD_NAME(__VA_ARGS__)))                                  \
        void Buff(ShipBase& ship) override;                                                                  \
    };                                                                                                       \
    ASSET(CLASS);                                                                                            \
    void CLASS::Buff([[maybe_unused]] ShipBase& ship)
#define CARD_FIELD(TYPE, NAME) TYPE NAME = {}
#define CARD_FIELD_NAME(TYPE, NAME) NAME
#define CARD_FIELDS(...) FIELDS(__VA_ARGS__)
