#pragma once
// The cards chosen in this run. There is a list of cards for each event: bullet, hit, kill and level-up. The
// code of the event calls each card in its list.
#include "combat/character_base.h"
#include "combat/effects/character_skill.h"

class BulletBase;
class ModData;
class ShipBase;

// The record of a chosen card during a run. A card that acts on kills, for example, has a record that
// implements IKillMod.
class ModInfor {
public:
    virtual ~ModInfor() = default;
    int currentStack = 1;
    virtual int GetId() const = 0; // the card's id
    virtual void Upgrade() { ++currentStack; }
    void Downgrade() { currentStack = std::max(currentStack - 1, 1); }
    virtual std::shared_ptr<ModInfor> Clone() const = 0; // a copy with the same class, card and stack
    virtual void Updating() {}                           // called once a frame
};

class IChangeBulletModable {
public:
    virtual ~IChangeBulletModable() = default;
    virtual void ChangeBullet(BulletBase& bullet) = 0; // called for each bullet before the ship fires it
};
class IKillMod {
public:
    virtual ~IKillMod() = default;
    virtual void ActionKill(ShipBase& killer, CharacterBase& victim) = 0; // called at a kill or an assist
};
class ILevelupMod {
public:
    virtual ~ILevelupMod() = default;
    virtual void ActionLevelup(ShipBase& ship) = 0;
};

class IFireBallMod {
public:
    virtual ~IFireBallMod() = default;
    virtual void FireBallBlast(const Ref<ObjectBase>& causer, int damageBlast, Vec2 position) = 0;
};

// A lasting effect on the ship. The ship has at most one effect with each id.
class ShipSeflEffect {
public:
    ShipSeflEffect(Symbol id, const Ref<ShipBase>& ship) : id(id), ship(ship) {}
    virtual ~ShipSeflEffect() = default;
    const Symbol id;
    const Ref<ShipBase> ship;
    virtual void EffectTo() = 0; // starts the effect
    virtual void Updating(float deltaTime) = 0;
};

class ShipSkill : public CharacterSkill {
public:
    FIELDS(CharacterSkill)

    std::vector<Ref<ModData>> mods; // all chosen cards in order; a card can occur several times
    int GetCountMod(const Ref<ModData>& mod) const;
    bool HasMod(const Ref<ModData>& mod) const { return GetCountMod(mod) > 0; }
    bool IsLimitApply(const Ref<ModData>& mod, int limit) const { return GetCountMod(mod) >= limit; }

    // Adds the record. If the card already has a record, upgrades the existing record instead.
    void AddModInfo(const std::shared_ptr<ModInfor>& mod);
    std::shared_ptr<ModInfor> GetModInfor(int id) const;
    // The first record whose class is exactly T.
    template <class T> std::shared_ptr<T> GetModInfor() const {
        for (const auto& mod : modInfos_)
            if (ModInfor& own = *mod; typeid(own) == typeid(T))
                return std::static_pointer_cast<T>(mod);
        return {};
    }

    // Adds the record, even if the card already has one.
    void Keep(const std::shared_ptr<ModInfor>& mod) { modInfos_.push_back(mod); }
    // Each function adds `mod`, the record of a chosen card, to the list for one event, such as a kill.
    template <class T> void AddChangeBulletMod(const std::shared_ptr<T>& mod) { Hook(changeBulletMods, mod); }
    template <class T> void AddEffectAttackMod(const std::shared_ptr<T>& mod) {
        Hook(*effectAttackMods, mod);
    }
    template <class T> void AddKillAttackMod(const std::shared_ptr<T>& mod) { Hook(killMods, mod); }
    template <class T> void AddLevelupMod(const std::shared_ptr<T>& mod) { Hook(levelupMods, mod); }

    std::vector<std::shared_ptr<IChangeBulletModable>> changeBulletMods;
    std::shared_ptr<HitEffects> effectAttackMods = std::make_shared<HitEffects>(); // bullets share this list
    std::vector<std::shared_ptr<IKillMod>> killMods;
    std::vector<std::shared_ptr<ILevelupMod>> levelupMods;
    std::shared_ptr<IFireBallMod> fireballMod;

    // Starts the effect, unless one with the same id is running.
    void AddSelfEffect(const std::shared_ptr<ShipSeflEffect>& effect);
    void RemoveSelfEffect(Symbol id);
    template <class T> std::shared_ptr<T> GetSelfEffect(Symbol id) const {
        return std::dynamic_pointer_cast<T>(FindSelfEffect(id));
    }

    void Revive() { CharacterSkill::Initialize(); } // the ship stops burning, but keeps its cards

    void Initialize() override;
    void Destroy() override;
    void Updating() override;

private:
    template <class L, class T> void Hook(L& list, const std::shared_ptr<T>& mod) {
        list.push_back(mod);
        Keep(mod);
    }
    std::shared_ptr<ShipSeflEffect> FindSelfEffect(Symbol id) const;
    void Forget();

    std::vector<std::shared_ptr<ModInfor>> modInfos_;
    std::vector<std::shared_ptr<ShipSeflEffect>> seflEffects_;
};
