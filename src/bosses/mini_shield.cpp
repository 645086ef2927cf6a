/*
 * Runs a shield node that dies and comes back without leaving its ring. Arm sets the stats and
 * starts it, the state graph calls Die once the node counts as dead, and Restore shows it again
 * and restarts the graph. The move component slides the node between two local positions and draws
 * the lightning on the way.
 */
#include "bosses/mini_shield.h"
#include "combat/effects/character_skill.h"
#include "combat/effects/lightning.h"
#include "combat/play_field.h"
#include "enemies/enemy_effect.h"

COMPONENT(MiniShieldBase);
COMPONENT(MiniShieldMove);
COMPONENT(MiniShieldHitbox);

struct MiniShieldStates : StateGraph {
    MiniShieldStates() {
        In("Idle").To("Dead", &CharacterBase::IsDie);
        In("Dead").Start(&CharacterBase::Die);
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
    // The effect plays only for a node that was hidden. One that is still alive is just healed and
    // put back at its inner position.
    if (!object.Active()) {
        object.SetActive(true);
        appearEffect->Play();
    }
    Get<MiniShieldMove>()->SpawnInPosition();
    characterHealth->SetCurrentHp(characterStat->maxHP.Value());
    // Leaves the state Dead. Otherwise the node couldn't die again.
    stateController.Initialize(States());
}

void MiniShieldBase::Die() {
    CharacterBase::Die();
    ExplodeAt(transform.Position());
    lightningLine->SetActive(false);
    characterSkill->Destroy(); // puts out the node's fire, so that the restored node doesn't burn
    object.SetActive(false);
}

void MiniShieldMove::Initialize() {
    // The node must stand at its inner position here, because both ends of the slide are derived
    // from it. With lengthMove 4, an unrotated node at (0, 2) gets the outer position (0, 6).
    inPosition = transform.LocalPosition();
    outPosition = inPosition + DirectionOf(transform.LocalRotation()) * lengthMove;
}

void MiniShieldMove::StartMove(Vec2 target, float speed) {
    currentMoveSpeed = speed;
    targetMove = target;
    direction = (target - transform.LocalPosition()).Normalized();
}

void MiniShieldMove::MoveDirect() {
    transform.SetLocalPosition(transform.LocalPosition() + direction * (currentMoveSpeed * Clock::delta));
    LightningLine& line = *Owner<MiniShieldBase>().lightningLine;
    // Nothing here turns the line off after the slide. It stays until Restore, Die, Arm or the
    // caller does so.
    line.SetActive(true);
    line.UpdatePosition(object.Parent()->transform.Position(), transform.Position());
}

bool MiniShieldMove::CompleteMoveToTarget() const {
    // A step rarely ends exactly on the target, so a window of 0.3 on either side counts as
    // arrival. A step must stay shorter than the whole window: at speed 5, a frame must take less
    // than 0.6 / 5 = 0.12 seconds.
    return Distance(targetMove, transform.LocalPosition()) < 0.3f;
}

void MiniShieldHitbox::TakeHitDamage(int damage, Vec2 position, const Ref<ObjectBase>& causer, HitType type) {
    CharacterHitbox::TakeHitDamage(damage, position, causer, type);
    // Asked after the base call has dealt the damage, so a deadly hit doesn't start the effect.
    if (!Owner<CharacterBase>().IsDie())
        enemyHitEffect->StartEffect();
}

void MiniShieldHitbox::OnEnter(Collider& other) {
    if (other.object.tag == GameTag::Player)
        objectBase->objectAttack->CollisionAttack(other.object.Get<IHitbox>().Find());
}
