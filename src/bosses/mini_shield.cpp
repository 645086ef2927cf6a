#include "bosses/mini_shield.h"
#include "combat/effects/lightning.h"
#include "combat/play_field.h"
#include "enemies/enemy_effect.h"

COMPONENT(MiniShieldBase);
COMPONENT(MiniShieldHitbox);

struct MiniShieldStates : StateGraph {
    MiniShieldStates() {
        In("Idle").To("Dead", &CharacterBase::IsDie);
        In("Dead").Start(&CharacterBase::Die).To("Idle", Not(&CharacterBase::IsDie));
    }
};
const StateGraph& MiniShieldBase::States() const { return StatesOf<MiniShieldStates>(); }

void MiniShieldBase::Arm(int maxHP, int damage, int damageLine, const Ref<ObjectBase>& boss) {
    Ref<CharacterStat> stat = Get<CharacterStat>();
    stat->maxHP.SetBaseValue(maxHP, true);
    stat->atk.SetBaseValue(damage, true);
    lightningLine->hitInfor.SetInfor(damageLine, nullptr, boss);
    lightningLine->SetActive(false);
    object.SetActive(true);
    Initialize();
}

void MiniShieldBase::Restore() {
    lightningLine->SetActive(false);
    if (!object.Active()) {
        object.SetActive(true);
        appearEffect->Play();
    }
    characterHealth->SetCurrentHp(characterStat->maxHP.Value());
}

void MiniShieldBase::DrawLightning(Vec2 from) {
    lightningLine->SetActive(true);
    lightningLine->UpdatePosition(from, transform.Position());
}

void MiniShieldBase::Die() {
    CharacterBase::Die();
    ExplodeAt(transform.Position());
    lightningLine->SetActive(false);
    object.SetActive(false);
}

void MiniShieldHitbox::TakeHitDamage(int damage, Vec2 position, const Ref<ObjectBase>& causer, HitType type) {
    CharacterHitbox::TakeHitDamage(damage, position, causer, type);
    if (!Owner<CharacterBase>().IsDie())
        enemyHitEffect->StartEffect();
}

void MiniShieldHitbox::OnEnter(Collider& other) {
    if (other.object.tag == GameTag::Player)
        objectBase->objectAttack->CollisionAttack(other.object.Get<IHitbox>().Find());
}
