#include "combat/hit.h"
#include "combat/play_field.h"

Symbol TagOf(TargetType type) {
    static const Symbol tags[] = {GameTag::Player, GameTag::Enemy, GameTag::ShieldEnemy, GameTag::ShieldShip,
                                  GameTag::EnemyBlockPierce};
    return tags[int(type)];
}

void HitInfor::SetInfor(int damageBase, std::shared_ptr<const HitEffects> newEffects,
                        Ref<ObjectBase> newCauser, int newCritChance, float newCritDamage) {
    damage.SetBaseValue(damageBase, true);
    effects = std::move(newEffects);
    causer = newCauser;
    critChance = newCritChance;
    critDamage = newCritDamage;
}
