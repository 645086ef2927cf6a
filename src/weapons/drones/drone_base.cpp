/*
 * Moves a drone along with its anchor on the ship, keeps its stats, and takes it through
 * destruction and rebuilding. Launch stores the anchor and the stats before it initializes the
 * drone, because health and attack read those stats. RemoveMe disables the object instead of
 * destroying it and schedules Reborn, which puts the drone back at the anchor and initializes its
 * parts again. If the anchor is gone, the drone destroys itself.
 */
#include "weapons/drones/drone_base.h"
#include "combat/allied_hitbox.h"
#include "combat/effects/character_skill.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_base.h"
#include "combat/view/health_bars.h"
#include "foundation/event_key.h"
#include "weapons/satellites/satellite_manager.h"

// Takes the maximum from the drone's stats, but at least 1, so that a drone with an HP stat of 0
// can still exist.
class DroneHealth : public CharacterHealth {
public:
    FIELDS(CharacterHealth)
    int MaxHp() const override { return std::max(Owner<DroneBase>().droneStat->GetFinalHPWeapon(), 1); }
};

COMPONENT(DroneHealth);
COMPONENT(DroneStat);
COMPONENT(DroneBase);

// ---- stats ------------------------------------------------------------------------------------------------

template <class T> static void Add(Stat<T>& stat, const StatModifier& modifier) {
    // The order of modifiers matters for a stat of 0, because the first one also becomes the base.
    // Flat modifiers of 5 and then 3 give 5 + 5 + 3 = 13, but 3 and then 5 give 3 + 3 + 5 = 11.
    if (stat.Value() == 0)
        stat.SetBaseValue(T(modifier.Value));
    stat.AddModifier(modifier);
}

void DroneStat::SetModifier(int sEvent, const StatModifier& modifier) {
    using Event = EventKey::StatEvent;
    // An id without a case changes nothing.
    switch (sEvent) {
    case Event::DroneAttack:
        return Add(atk, modifier);
    case Event::DroneHp:
        return Add(maxHP, modifier);
    case Event::DroneFirerate:
        return Add(fireRate, modifier);
    case Event::DroneAttackPercent:
        return Add(damagePercent, modifier);
    case Event::DroneHPPercent:
        return Add(hpPercent, modifier);
    case Event::DroneCooldown:
        return Add(rebornCooldown, modifier);
    case Event::DroneCritChance:
        return Add(critChance, modifier);
    case Event::DroneCritDamage:
        return Add(critDamage, modifier);
    case Event::DroneBulletSpeed:
        return Add(bulletSpeed, modifier);
    case Event::DroneBulletSize:
        return Add(bulletSize, modifier);
    case Event::DroneBlastRadiusPercent:
        return Add(blastRadiusPercent, modifier);
    }
}

// ---- the drone --------------------------------------------------------------------------------------------

struct DroneStates : StateGraph {
    DroneStates() {
        Any().To("Dead", &CharacterBase::IsDie);
        In("Idle");
        In("Dead").Start(&CharacterBase::Die).To("Idle", Not(&CharacterBase::IsDie));
    }
};
const StateGraph& DroneBase::States() const { return StatesOf<DroneStates>(); }

void DroneBase::Check() const {
    if (!Get<DroneStat>() || !Get<DroneHealth>() || !Get<AlliedHitbox>())
        throw BadData("a drone needs DroneStat, DroneHealth and AlliedHitbox");
}

void DroneBase::Launch(const Ref<Transform>& place) {
    place_ = place;
    droneStat = Get<DroneStat>();
    Initialize();
    SupportHealthBar::Open(droneHealthBar, this, DroneTopTrans);
}

void DroneBase::Updating() {
    if (!place_)
        return object.Destroy(); // the run is over
    // The share isn't scaled by the frame time, so without this check the drone would keep gliding
    // while time stands still. From 8 units away it flies 1 unit, then 0.875.
    if (Clock::delta)
        transform.SetPosition(Lerp(transform.Position(), place_->Position(), smoothSpeed));
    CharacterBase::Updating();
}

void DroneBase::RemoveMe() {
    ExplodeAt(transform.Position());
    object.SetActive(false);
    reborn_ = After(droneStat->rebornCooldown.Value(), {this, &DroneBase::Reborn});
    rebornCountdowner_.StartCountdown(timeReborn);
}

void DroneBase::CheckReborn() {
    rebornCountdowner_.Countdowning();
    // Acts only while the scheduled call is pending, and cancels it, so that one destruction
    // doesn't lead to two rebuilds.
    if (reborn_.Waiting() && rebornCountdowner_.IsTimeOut()) {
        reborn_.Cancel();
        Reborn();
    }
}

void DroneBase::Reborn() {
    if (!place_)
        return object.Destroy();
    transform.SetPosition(place_->Position());
    object.SetActive(true);
    characterHealth->Initialize();
    characterSkill->Initialize();
    Get<CharacterAttack>()->Initialize();
    SupportHealthBar::Open(droneHealthBar, this, DroneTopTrans);
    // Empties the event before raising it, so a listener that is added during the call waits for
    // the next rebuild.
    std::exchange(onReborn, {})();
}

std::vector<Ref<DroneBase>> DronesInRun() {
    return GameLoader::Instance()->object.AllInChildren<DroneBase>();
}
