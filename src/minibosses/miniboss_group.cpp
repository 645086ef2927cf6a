/*
 * Runs a parent whose children do the fighting. Spawning fills the list, and each child is linked
 * to the parent before Launch initialises it. Any change of a child's health makes the parent sum
 * the whole list again and pass the total to its own health listeners.
 */
#include "minibosses/miniboss_group.h"
#include "combat/game_loader.h"
#include "enemies/enemy_move.h"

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
    // Dead children stay in the list, so without this a parent that spawns again would still count
    // those of its last fight.
    children.clear();
    for (int i = 0; i < count; ++i)
        if (Ref<MinibossBase> child =
                GameLoader::Instance()->SpawnEnemy<MinibossBase>(eChild, SpawnPosition())) {
            AddChild(*child);
            Launch(*child);
        }
}

void MinibossGroup::ShareStats(MinibossBase& child) const {
    child.enemyStat->maxHP.SetBaseValue(enemyStat->maxHP.Value() / count, true);
    child.enemyStat->atk.SetBaseValue(enemyStat->atk.Value(), true);
}

void MinibossGroup::AddChild(MinibossBase& child) {
    child.myParent = this;
    child.Get<CharacterHealth>()->onHpChanged.Add(this, &MinibossGroup::UpdateHealth);
    children.push_back(&child);
}

bool MinibossGroup::CanMoveToPosition(Vec2 place) const {
    // Compares with the place each child is heading for, not where it is now. The child that asks
    // is in the list too, so its own last target also rules out places nearby.
    return std::ranges::none_of(children, [&](const Ref<MinibossBase>& child) {
        return Distance(child->enemyMove->targetMovePoint, place) < miniumDistance;
    });
}

void MinibossGroup::UpdateHealth() {
    // Dead children still add their maximum. With two children of 500, one at 0 and one full, the
    // bar gets 500 and 0.5.
    int left = 0, most = 0;
    for (const Ref<MinibossBase>& child : children) {
        left += child->Get<CharacterHealth>()->CurrentHp();
        most += child->enemyStat->maxHP.Value();
    }
    characterHealth->onHpChanged(left, most ? float(left) / float(most) : 0);
}

void MinibossGroup::SelfDestruction() {
    for (const Ref<MinibossBase>& child : children)
        if (child && child->IsInitialized())
            child->SelfDestruction();
    MinibossBase::SelfDestruction();
}

// The group is dead when all its children have been removed. A child without hit points can still split into
// new ones.
bool MinibossGroup::IsDie() const {
    // An empty list also counts as dead, so the parent dies at once if no child could be spawned.
    return std::ranges::none_of(
        children, [](const Ref<MinibossBase>& child) { return child && child->IsInitialized(); });
}
