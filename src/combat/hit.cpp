/*
 * Fills in the data that a hit carries from attacker to victim, and maps each kind of target to
 * its collider tag.
 */
#include "combat/hit.h"
#include "combat/object_base.h"
#include "combat/play_field.h"

Symbol TagOf(TargetType type) {
    // Indexed by TargetType, so the order must match the enum.
    static const Symbol tags[] = {GameTag::Player, GameTag::Enemy, GameTag::ShieldEnemy, GameTag::ShieldShip,
                                  GameTag::EnemyBlockPierce};
    return tags[int(type)];
}

void HitInfor::SetInfor(int damageBase, std::shared_ptr<const HitEffects> newEffects,
                        const Ref<ObjectBase>& causer, int newCritChance, float newCritDamage) {
    damage.SetBaseValue(damageBase, true);
    effects = std::move(newEffects);
    SetCauser(causer);
    critChance = newCritChance;
    critDamage = newCritDamage;
}

void HitInfor::SetCauser(const Ref<ObjectBase>& causer) {
    causer_ = causer;
    // Notes the causer's present life, which Causer() checks later. Without a causer, the life is
    // a blank one.
    causerLife_ = causer ? causer->object.GetLife() : Life();
}
