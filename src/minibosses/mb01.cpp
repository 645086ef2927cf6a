#include "minibosses/mb01.h"
#include "combat/game_loader.h"

COMPONENT(MB01ParentBase);
COMPONENT(MB01Base);
COMPONENT(MB01Move);

// ---- the group --------------------------------------------------------------------------------------------

Vec2 MB01ParentBase::SpawnPosition() const {
    return {float(Random::Range(-20, 20)), float(Random::Range(0, 20))};
}

void MB01ParentBase::Launch(MinibossBase& child) {
    child.ChangedStatWithMultipler(1);
    child.enemyStat->maxHP.SetBaseValue(childHP);
    child.Initialize();
}

// ---- a twin or half ---------------------------------------------------------------------------------------

// A twin or half only flies from place to place, without a rest or an attack. The ship can fire at once; with
// other minibosses, it must wait until they have flown in.
struct MB01States : StateGraph {
    MB01States() {
        In("Start").Start(&GuardianBase::LetShipFire).To("Appear", &EnemyMove::CanMoveAppear);
        In("Appear").Start(&EnemyMove::StartMoveAppear).To("Idle", &EnemyMove::isEndMove);
        In("Idle").Start(&GuardianBase::LetShipFire).To("Appear", &EnemyMove::CanMoveAppear);
        Any().To("Dead", &EnemyBase::IsDie);
        In("Dead").Start(&EnemyBase::Die);
    }
};
const StateGraph& MB01Base::States() const { return StatesOf<MB01States>(); }

void MB01Base::PreloadIngame() {
    MinibossBase::PreloadIngame();
    RegisterPool(mbChild, 2 * childCount);
}

void MB01Base::Die() {
    SpawnChild();
    MinibossBase::Die();
}

void MB01Base::SpawnChild() {
    for (int i = 0; mbChild && i < childCount; ++i)
        if (Ref<MinibossBase> child =
                GameLoader::Instance()->SpawnEnemy<MinibossBase>(mbChild, transform.Position())) {
            child->enemyStat->maxHP.SetBaseValue(childHP);
            child->enemyStat->atk.SetBaseValue(childDamage);
            if (myParent)
                myParent->AddChild(*child);
            child->Initialize();
        }
}

void MB01Move::Updating() {
    untilRecovery_.Countdowning();
    if (HasOutBorder() && untilRecovery_.IsTimeOut()) {
        untilRecovery_.StartCountdown(1);
        StartMoveAppear();
    }
}
