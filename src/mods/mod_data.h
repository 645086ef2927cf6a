#pragma once
// A card: an upgrade that the player chooses during a run, and a file in assets/data/cards/. Most do one thing
// to the ship, and are one line of code:
//
//     CARD(SniperModData, float, percentOneShot) { ship.shipStat->AddSuperCritical(percentOneShot); }
//
// A card that acts on every bullet, kill or level-up is a hook: see HookModData.
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_skill.h"

enum class ModRarity { Low = 1, Med, High };

class ModData : public DataAsset {
public:
    int modId = 0;
    std::string nameMod, modDescription;
    Picture icon;
    ModRarity rarity = ModRarity::Low;
    int maxStack = 1;                             // how often it can be taken; 0: without limit
    int levelRequire = 0;                         // of the player's account
    std::vector<Ref<ModData>> requireMods;        // all of these must have been taken,
    std::vector<Ref<ModData>> requireBetweenMods; // one of these,
    std::vector<Ref<ModData>> notContainMods;     // and none of these
    FIELDS(DataAsset, modId, nameMod, modDescription, icon, rarity, maxStack, levelRequire, requireMods,
           requireBetweenMods, notContainMods)

    virtual bool CanApplyTo(const ShipBase& ship) const; // whether it may be offered now
    virtual void ApplyTo(ShipBase& ship);                // the player has chosen it
    virtual void PreloadOpenApp() {}                     // fills the pools that it will need
};

// What a card of class T keeps during a run.
template <class T> class ModInforOf : public ModInfor {
public:
    explicit ModInforOf(T& modData) : modData(&modData) {}
    const Ref<T> modData;
    int GetId() const override { return modData->modId; }
    std::shared_ptr<ModInfor> Clone() const override { return std::make_shared<ModInforOf>(*this); }
};

// A card that implements the hook `Moment`. Each pick adds it to the list `hooks` once more. A card with state of
// its own adds a record there instead.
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

// Changes the ship once, each time that it is taken.
class BuffModData : public ModData {
public:
    FIELDS(ModData)
    void ApplyTo(ShipBase& ship) final;

protected:
    virtual void Buff(ShipBase& ship) = 0;
    // The entry of `values` for this pick: the first for the first pick, and so on. Zero past the end.
    template <class T> T Next(const ShipBase& ship, const std::vector<T>& values) {
        size_t taken = size_t(ship.shipSkill->GetCountMod(this));
        return taken <= values.size() ? values[taken - 1] : T{};
    }
};

// A whole BuffModData with one field or none. What follows says what it does to `ship`.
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
