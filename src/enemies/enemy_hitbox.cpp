/*
 * Settles the hits that an enemy takes and those it deals by touch. An incoming hit either goes
 * the usual way of CharacterHitbox or, if KillsAtOnce allows it, takes all remaining hit points.
 * For a touch, the collider looks up the other object's IHitbox and passes it a HitInfor that
 * names the causer.
 */
#include "enemies/enemy_hitbox.h"
#include "combat/game_loader.h"
#include "combat/play_field.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_stat.h"
#include "enemies/enemy_base.h"
#include "enemies/enemy_effect.h"

COMPONENT(EnemyHitbox);
COMPONENT(ExtendHitbox);
COMPONENT(EnemyCircleAttack);
COMPONENT(RadiusHitbox);

// ---- being hit --------------------------------------------------------------------------------------------

bool KillsAtOnce(const HitInfor& hit) {
    Ref<ShipBase> ship = GameLoader::Instance()->ship;
    // CanSuperCritical is asked before the causer is compared, so while there is a ship it runs
    // for hits by others too.
    return ship && ship->shipStat->CanSuperCritical() && hit.Causer() == ship;
}

// A critical hit never kills a boss or miniboss at once.
void EnemyHitbox::CaculateTakeDamageWithCritical(const HitInfor& hit) {
    EnemyType rank = Owner<EnemyBase>().type;
    if (KillsAtOnce(hit) && rank != EnemyType::Boss && rank != EnemyType::Miniboss)
        TakeHitDamage(Owner<EnemyBase>().characterHealth->CurrentHp(), transform.Position(), hit.Causer(),
                      HitType::OneShot);
    else
        CharacterHitbox::CaculateTakeDamageWithCritical(hit);
}

void EnemyHitbox::TakeHitDamage(int damage, Vec2 position, const Ref<ObjectBase>& causer, HitType type) {
    CharacterHitbox::TakeHitDamage(damage, position, causer, type);
    // Asked after the base call, because that hit may have been the last one; a dead enemy doesn't
    // hop.
    if (!Owner<EnemyBase>().IsDie())
        if (Ref<EnemyEffect> effect = Get<EnemyEffect>())
            effect->StartEnemyHitEffect();
}

// Passes the whole hit on to characterHitbox, which keeps the hit points. This part only adds its
// own hop, and not when the hit killed the owner or the owner is invulnerable.
void ExtendHitbox::TakeHit(const HitInfor& hit, Vec2 position, HitType type) {
    characterHitbox->TakeHit(hit, position, type);
    if (enemyHitEffect && !characterHitbox->Owner<CharacterBase>().IsDie() &&
        !characterHitbox->IsInvulnerable())
        enemyHitEffect->StartEffect();
}

// ---- touching ---------------------------------------------------------------------------------------------

void EnemyHitbox::OnEnter(Collider& other) {
    if (other.object.tag != GameTag::Player && other.object.tag != GameTag::ShieldShip)
        return;
    if (Ref<IHitbox> victim = other.object.Get<IHitbox>()) {
        // The damage is a share of the attack, cut to a whole number: a colliderDamage of 0.5 and
        // an attack of 25 give 12.
        const EnemyStat& stat = *Owner<EnemyBase>().enemyStat;
        victim->TakeHit(GetHitboxInfor(int(stat.colliderDamage.Value() * float(stat.atk.Value()))),
                        transform.Position());
    }
}

// The reference is to one member that each call overwrites, so use it before the next call and
// don't keep it.
const HitInfor& EnemyHitbox::GetHitboxInfor(int damage) {
    hitboxInfor_.SetInfor(damage, nullptr, objectBase);
    return hitboxInfor_;
}

// The enemy may be further up the tree than this collider. It must also have an EnemyHitbox, since
// OnEnter borrows that one's HitInfor.
void EnemyCircleAttack::OnCreate() { eBase = object.GetInParents<EnemyBase>(); }

int EnemyCircleAttack::Damage() const { return eBase->enemyStat->atk.Value(); }

void EnemyCircleAttack::OnEnter(Collider& other) {
    if (other.object.tag != GameTag::Player)
        return;
    if (Ref<IHitbox> victim = other.object.Get<IHitbox>())
        victim->TakeHit(eBase->Get<EnemyHitbox>()->GetHitboxInfor(Damage()), transform.Position());
}

// Checks no tag, so anything with an IHitbox that enters is hit. The amount is the component's own
// damage, not the attack of an enemy.
void RadiusHitbox::OnEnter(Collider& other) {
    if (Ref<IHitbox> victim = other.object.Get<IHitbox>()) {
        hitboxInfor_.SetInfor(damage, nullptr, objectBase);
        victim->TakeHit(hitboxInfor_, transform.Position());
    }
}
