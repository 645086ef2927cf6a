/*
 * Holds the rules of a ship's level, bonuses and price, and the collection that is saved. Values
 * come from the level tables, raised by the passive share that PlayerStatManager holds, while
 * ShipLoadout hands those of the current ship to the fight. OnLoad sets up a fresh collection,
 * FromJSON puts the saved state over it, and AfterLoad then loads the ship's bonus. Payment is
 * left to the callers of Enhance and BuyShip.
 */
#include "hangar/ship_data.h"
#include "combat/ship/player_stat_manager.h"
#include "hangar/gear_inventory.h"
#include "services/tracking.h"

ASSET(ShipInfor);
ASSET(ShipData);
ASSET(ShipClaimItem);
SAVED(ShipData, "ship");

std::string ShipSpecialInfo::GetDescription() const {
    if (SpecialValue.empty())
        return Description;
    // The text shows just the first value. A value of 0.25 with prefix "+", suffix "%" and
    // description "Damage" reads "+25% Damage".
    float value = SpecialValue[0].Value.Value;
    return Prefix + Format("{0}", Suffix == "%" ? value * 100 : value) + Suffix +
           (Description.empty() ? "" : " " + Description);
}

// ---- a ship

static int Raised(float own, float share) { return int(own + own * share); }

// Uses the share that is loaded at the moment, so this ship's own bonus must be loaded first.
// Raised drops the fraction: attack 110 with share 0.25 gives 137.
int ShipInfor::GetDamage() const {
    return Raised(Now().Attack, PlayerStatManager::Instance()->damagePassive.Value);
}
int ShipInfor::GetHP() const { return Raised(Now().HP, PlayerStatManager::Instance()->hpPassive.Value); }
int ShipInfor::GetNextDamage() const {
    return Raised(Next().Attack, NextShare(EventKey::StatEvent::DamagePassive));
}
int ShipInfor::GetNextHP() const { return Raised(Next().HP, NextShare(EventKey::StatEvent::HpPassive)); }

// Returns 0 if the bonus of the next level doesn't touch this stat, and Raised then leaves the
// table value as it is.
float ShipInfor::NextShare(int statEvent) const {
    if (const ShipSpecialInfo* special = SpecialAt(currentLevel + 1))
        for (const ShipSpecialValue& value : special->SpecialValue)
            if (value.statEvent == statEvent)
                return value.Value.Value;
    return 0;
}

// The parameter counts from 0 and special.Level from 1. The last match wins, so shipSpecial must
// be sorted by rising level. With bonuses at 5 and 10, a level of 6 stands for ship level 7 and
// gives the bonus of 5.
const ShipSpecialInfo* ShipInfor::SpecialAt(int level) const {
    const ShipSpecialInfo* reached = nullptr;
    for (const ShipSpecialInfo& special : shipSpecial)
        if (special.Level <= level + 1)
            reached = &special;
    return reached;
}
// Returns the first match, so this list must be sorted by rising level too. An evolution at
// exactly the ship's present level counts as done.
const ShipEvolutionary* ShipInfor::GetShipEvolution() const {
    for (const ShipEvolutionary& evolution : shipEvolutionaries)
        if (evolution.Level > currentLevel + 1)
            return &evolution;
    return nullptr;
}

bool ShipInfor::Enhance() {
    if (IsMax())
        return false;
    // The level rises before the event, so listeners already read the new values.
    ++currentLevel;
    Tracking::TrackingEventUpgradeShip(id, currentLevel);
    EventDispatcher::Dispatch(EventKey::OnEnhanceShip{id});
    return true;
}
void ShipInfor::SetUnlock() {
    unlocked = true;
    Tracking::TrackingEventUpgradeShip(id, currentLevel);
}

void ShipInfor::Check() const {
    // GetIcon uses index (currentLevel + 1) / 20, which reaches levels.size() / 20 at the highest
    // level. So 40 levels need 3 icons.
    if (levels.empty() || (icons.empty() ? !icon : icons.size() <= levels.size() / 20))
        throw BadData("a ship needs at least one level, and an icon for every 20 levels");
}
void ShipInfor::Reset() {
    currentLevel = 0;
    unlocked = isOpenChecked = isSeeChecked = false;
}
void ShipInfor::FromJSON(const JSONNode& node) {
    node.ReadFields(*this);
    // A saved level can lie outside the table if the table has become shorter. Check demands at
    // least one level, which keeps the upper bound from falling below 0.
    currentLevel = std::clamp(currentLevel, 0, int(levels.size()) - 1);
}

// ---- all ships

Ref<ShipInfor> ShipData::GetShipInfor(int id) const {
    auto found = std::ranges::find_if(datas, [&](const Ref<ShipInfor>& ship) { return ship->id == id; });
    return found == datas.end() ? nullptr : *found;
}
Ref<ShipInfor> ShipData::GetCurrentShip() {
    if (Ref<ShipInfor> ship = GetShipInfor(trial_ ? cTryShip_ : cShip_))
        return ship;
    // Falls back to ship 1 when the id is unknown. Both ids are set, so the next call finds it
    // with or without a trial.
    cShip_ = cTryShip_ = 1;
    return GetShipInfor(cShip_);
}

bool ShipData::SetCurrentShip(int id) {
    bool exists(GetShipInfor(id));
    if (exists)
        cShip_ = id;
    return exists;
}
bool ShipData::BuyShip(int id) {
    Ref<ShipInfor> ship = GetShipInfor(id);
    if (ship)
        ship->SetUnlock();
    return bool(ship);
}
void ShipData::SetTrial(bool status, int ship) {
    // Both fields must be set before the bonus is loaded, because GetCurrentShip picks the ship by
    // them.
    trial_ = status;
    cTryShip_ = ship;
    // The special bonus of the trial ship replaces that of the equipped ship.
    PlayerStatManager::Instance()->LoadShipData();
}

namespace {

// Gives the fight the values of the current ship.
struct ShipLoadout : Loadout {
    static Ref<ShipInfor> Ship() { return ShipData::Instance()->GetCurrentShip(); }

    int EquippedShip() const override { return ShipData::Instance()->CurrentShip(); }
    int Attack() const override { return Ship()->GetDamage(); }
    int Hp() const override { return Ship()->GetHP(); }
    int TrialAttack() const override { return int(Ship()->levels[0].Attack); }
    int TrialHp() const override { return int(Ship()->levels[0].HP); }
    std::vector<ShipSpecialValue> Special() const override {
        const ShipSpecialInfo* special = Ship()->GetCSpecial();
        return special ? special->SpecialValue : std::vector<ShipSpecialValue>();
    }
    Picture ShipIcon() const override { return Ship()->GetIcon(); }
    void ReloadGear() override { GearInventory::Instance()->ReloadStats(); }
};

} // namespace

void ShipData::OnLoad() {
    // Static, so the object outlives this call and the fight can go on using it.
    static ShipLoadout loadout;
    Loadout::Provide(loadout);
    Reset();
    EventDispatcher::AddListener(EventKey::OnLoadHomeScene, this, [this] { SetTrial(false, 0); });
}
void ShipData::Reset() {
    for (const Ref<ShipInfor>& ship : datas)
        ship->Reset();
    // Must follow the loop above, which would lock these ships again.
    for (int id : unlockedDefaultShipIds)
        BuyShip(id);
    cShip_ = defaultShipId;
}
void ShipData::FromJSON(const JSONNode& node) {
    JSONNode saved = node[JSONKey::data];
    if (!saved.IsList())
        return Reset();
    node.Read(JSONKey::currentShip, cShip_);
    // Entries belong to ships by position, not by id, so a changed order in datas would give saved
    // levels to other ships.
    for (size_t i = 0; i < datas.size(); ++i) {
        if (i >= saved.Count())
            datas[i]->Reset();
        saved[i].Read(*datas[i]);
    }
}
void ShipData::AfterLoad() { PlayerStatManager::Instance()->LoadShipData(); }
JSONNode ShipData::ToJSON() const {
    std::vector<JSONNode> ships;
    for (const Ref<ShipInfor>& ship : datas)
        ships.push_back(*ship);
    return JSONNode().Set(JSONKey::currentShip, cShip_).Set(JSONKey::data, ships);
}

// ---- a ship as a gift

std::vector<ItemClaim> ShipClaimItem::Open(int amount) const {
    const Ref<ShipInfor> ship = ShipData::Instance()->GetShipInfor(idShip);
    // For an owned ship the gift becomes its price, paid once whatever the amount is.
    return ship && ship->unlocked ? std::vector<ItemClaim>{ship->levels[0].Price} : Item::Open(amount);
}
void ShipClaimItem::Claim(int amount, std::string_view position) {
    // An id other than this item's own means that Open has replaced the ship by its price.
    if (const ItemClaim gift = Open(amount)[0]; gift.id != id)
        gift.Claim(position);
    else
        ShipData::Instance()->BuyShip(idShip);
}
