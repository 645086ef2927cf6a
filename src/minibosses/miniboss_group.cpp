#include "minibosses/miniboss_group.h"
#include "combat/game_loader.h"
#include "enemies/enemy_move.h"

COMPONENT(MinibossGroup);

struct GroupStates : StateGraph {
    GroupStates() {
        In("Start").Start(&EnemyBase::Spawn);
        Any().To("Dead", &EnemyBase::IsDie);
        In("Dead").Start(&EnemyBase::Die);
    }
};
const StateGraph& MinibossGroup::States() const { return StatesOf<GroupStates>(); }

void MinibossGroup::PreloadIngame() {
    MinibossBase::PreloadIngame();
    eChild->PreloadIngame();
    RegisterPool(eChild, count);
}

void MinibossGroup::Spawn() {
    MinibossBase::Spawn();
    children_.clear();
    for (int i = 0; i < count; ++i)
        if (Ref<MinibossBase> child =
                GameLoader::Instance()->SpawnEnemy<MinibossBase>(eChild, transform.Position())) {
            child->enemyStat->maxHP.SetBaseValue(childHP ? childHP : enemyStat->maxHP.Value() / count);
            child->enemyStat->atk.SetBaseValue(enemyStat->atk.Value());
            AddChild(*child);
            child->Initialize();
        }
}

void MinibossGroup::AddChild(MinibossBase& child) {
    child.myParent = this;
    child.Get<CharacterHealth>()->onHpChanged.Add(this, &MinibossGroup::UpdateHealth);
    children_.push_back(&child);
}

void MinibossGroup::UpdateHealth() {
    int left = 0, most = 0;
    for (const Ref<MinibossBase>& child : children_) {
        left += child->Get<CharacterHealth>()->CurrentHp();
        most += child->enemyStat->maxHP.Value();
    }
    characterHealth->onHpChanged(left, most ? float(left) / float(most) : 0);
}

bool MinibossGroup::IsDie() const {
    return std::ranges::all_of(children_, [](const Ref<MinibossBase>& child) { return child->IsDie(); });
}

bool MinibossGroup::CanMoveToPosition(Vec2 place) const {
    return std::ranges::none_of(children_, [&](const Ref<MinibossBase>& child) {
        return Distance(child->transform.Position(), place) < miniumDistance ||
               Distance(child->enemyMove->targetMovePoint, place) < miniumDistance;
    });
}
