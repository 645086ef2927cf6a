#include "minibosses/mb01.h"
#include "combat/game_loader.h"
#include "enemies/enemy_move.h"
#include "minibosses/miniboss_group.h"

COMPONENT(MB01Base);
COMPONENT(MB01Attack);

// From place to place, without a rest. It begins where it was put.
struct MB01States : StateGraph {
    MB01States() {
        In("Start").To("Appear", &EnemyMove::CanMoveAppear);
        In("Appear")
            .Start(&EnemyMove::StartMoveAppear)
            .End(&GuardianBase::StartIdleAfterAppear)
            .To("Idle", &EnemyMove::isEndMove);
        In("Idle").End(&GuardianBase::EndIdle).To("Appear", &EnemyMove::CanMoveAppear);
        Any().To("Dead", &EnemyBase::IsDie);
        In("Dead").Start(&EnemyBase::Die);
    }
};
const StateGraph& MB01Attack::States() const { return StatesOf<MB01States>(); }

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
