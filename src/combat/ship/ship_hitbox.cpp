/*
 * Decides whether a hit hurts the ship, and how much. Evasion is tried first, then damage is
 * reduced or blocked, and LoseHp passes the rest to the base class. Invulnerability after a hit
 * has its own reason, kAfterHit, so that IsSafe can disregard it.
 */
#include "combat/ship/ship_hitbox.h"
#include "app/sound_manager.h"
#include "combat/run.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_stat.h"
#include "foundation/event_dispatcher.h"
#include "foundation/random_helper.h"

COMPONENT(ShipHitbox);

// Why the ship is invulnerable for a moment after a hit. Its other reasons have names.
static const InvulnerableReason kAfterHit;

void ShipHitbox::Initialize() {
    AlliedHitbox::Initialize();
    shieldWearers = {this};
    EventDispatcher::AddListener<EventKey::GameStartWaveParam>(this, [this] { hitDamageInWave = false; });
}

// ---- being hit --------------------------------------------------------------------------------------------

bool ShipHitbox::IsSafe() const {
    const Run& run = Run::Current();
    // Names the base class, because the ship's own IsBlockTakeHit calls IsSafe, and the two would
    // call each other endlessly.
    return ObjectHitbox::IsBlockTakeHit() || run.IsTest() || run.IsWin() || Owner<ShipBase>().IsDie() ||
           IsInvulnerableWithout(kAfterHit);
}

bool ShipHitbox::IsBlockTakeHit() const { return IsInvulnerable() || IsSafe(); }

void ShipHitbox::TakeHitDamage(const HitInfor& hit, Vec2 position, HitType type) {
    if (IsBlockTakeHit())
        return;
    if (RandomHelper::RandomWithProbability(Owner<ShipBase>().shipStat->evasion.Value()))
        Evasion(hit.Causer());
    else
        AlliedHitbox::TakeHitDamage(hit, position, type);
    hitDamageInWave = true;
    // Listeners hear of evaded hits, too.
    EventDispatcher::Dispatch(EventKey::OnShipHitDamage{hit.Causer()});
}

void ShipHitbox::TakeHitDamage(int damage, Vec2, const Ref<ObjectBase>& causer, HitType type) {
    if (invulnerableCheat || IsInvulnerable())
        return;
    const ShipStat& stat = *Owner<ShipBase>().shipStat;
    // Rounded up: with a damageReduce of 0.25, 10 damage becomes 7.5 and then 8.
    damage = int(std::ceil((1 - stat.damageReduce.Value()) * float(damage)));
    // Only small hits can be blocked, measured after the reduction. With a maxHP of 100 and a
    // blockDamage of 0.1, a hit of 8 can drop to 1, but a hit of 10 can't.
    if (RandomHelper::RandomWithPercent(stat.blockProbibility.Value()) &&
        float(damage) / float(stat.maxHP.Value()) < stat.blockDamage.Value())
        damage = 1;
    LoseHp(damage, causer, type);
    if (hitInvulnerableDurantion > 0)
        TurnOnInvulnerable(hitInvulnerableDurantion, false, kAfterHit);
}

void ShipHitbox::TakeDirectDamage(int damage) {
    if (invulnerableCheat || IsSafe())
        return;
    hitDamageInWave = true;
    // Has no causer and, unlike LoseHp's other caller, starts no invulnerability.
    LoseHp(damage, {}, HitType::Normal);
}

void ShipHitbox::LoseHp(int damage, const Ref<ObjectBase>& causer, HitType type) {
    // Names the base class. The override would reduce the damage again and call LoseHp without
    // end.
    AlliedHitbox::TakeHitDamage(damage, transform.Position(), causer, type);
    SoundManager::PlayShipTakeHit();
    Owner<ShipBase>().shipHealth->ResetHealHPByPercentLoop();
}

// ---- revival ----------------------------------------------------------------------------------------------

void ShipHitbox::Revive() { TurnOnProtectShield(3); }
