/*
 * Hits the enemies inside a circle in pulses instead of continuously. Enabling starts a routine
 * that opens the collider for 0.1 seconds per cycle, and each contact reported to OnEnter becomes
 * one burn hit. Damage is worked out at contact from the ship's current stats, so changes to them
 * count from the next hit.
 */
#include "mods/shields/aura_system_manager.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_skill.h"
#include "combat/ship/ship_stat.h"
#include "enemies/enemy_hitbox.h"
#include "foundation/event_dispatcher.h"

COMPONENT(AuraSystemManager);

void AuraSystemManager::EnableAuraOffense(float deltaAttack, float percentDamage, float radius) {
    deltaAttack_ = deltaAttack;
    percentDamage_ = percentDamage;
    transform.SetLocalScale(radius);
    TurnOn();
}

void AuraSystemManager::OnEnable() {
    myCollider->SetEnabled(false);
    StartRoutine(Pulses());
}

Routine AuraSystemManager::Pulses() {
    constexpr float kOpen = 0.1f;
    for (;;) {
        pulse.Play();
        myCollider->SetEnabled(true); // calls OnEnter for each enemy inside
        co_await Seconds(kOpen);
        myCollider->SetEnabled(false);
        // Read anew in each cycle, so a changed interval works without a restart. With 1 second
        // the collider stays closed for 0.9.
        co_await Seconds(deltaAttack_ - kOpen);
    }
}

void AuraSystemManager::OnEnter(Collider& other) {
    Ref<EnemyHitbox> enemy = other.object.Get<EnemyHitbox>();
    if (!enemy)
        return;
    HitInfor contact;
    contact.SetCauser(enemy->objectBase);
    EventDispatcher::Dispatch(EventKey::OnAuraHitDamage{contact, percentDamage_});
    Ref<ShipBase> ship = GameLoader::Instance()->ship;
    const ShipStat& stat = *ship->shipStat;
    // The cast drops the fraction: 0.25 of an attack of 30 gives 7.
    shipHit_.SetInfor(int(percentDamage_ * float(stat.atk.Value())), ship->shipSkill->effectAttackMods, ship,
                      stat.critChance.Value(), stat.critDamage.Value());
    enemy->TakeHit(shipHit_, transform.Position(), HitType::Burn);
}
