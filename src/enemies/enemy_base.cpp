/*
 * Takes an enemy from its strength and size through its arrival at the border to its death and
 * loot. Its states come from the attack component, so the kind of attack decides how the enemy
 * behaves. Die explodes, leaves the loot and hands over to CharacterBase; RemoveMe gives the enemy
 * back to the loader before it tells the listeners.
 */
#include "enemies/enemy_base.h"
#include "app/sound_manager.h"
#include "combat/effects/character_skill.h"
#include "combat/run.h"
#include "enemies/enemy_attack.h"
#include "enemies/enemy_move.h"
#include "foundation/event_dispatcher.h"

COMPONENT(EnemyStat);
COMPONENT(EnemyBase);

const StateGraph& EnemyBase::States() const { return Get<EnemyAttack>()->States(); }

void EnemyBase::OnCreate() {
    enemyStat = Get<EnemyStat>();
    enemyMove = Get<EnemyMove>();
}

// Starts an enemy that is written in the file of the test scene. Nothing else starts such an enemy.
void EnemyBase::OnStart() {
    if (IsInitialized() || !Run::Current().IsTest() || PoolManager::HasSpawned(object))
        return;
    if (object.Parent() && object.Parent()->GetInParents<EnemyBase>())
        return; // this is a part of another enemy, and that enemy starts it
    // Strength comes before Initialize, as for a spawned enemy. The factor 1 keeps maxHPInit and
    // atkInit as they are.
    ChangedStatWithMultipler(1);
    Initialize();
}

void EnemyBase::Initialize() {
    UpdateSize();
    CharacterBase::Initialize();
    // Code that wants this enemy to drop coins must set the flag after Initialize, or it is lost
    // here.
    canDropChip = false;
}

// ---- strength ---------------------------------------------------------------------------------------------

void EnemyBase::ChangedStatWithMultipler(float multipler) {
    enemyStat->atk.SetBaseValue(Bounded(float(enemyStat->atkInit) * multipler), true);
    enemyStat->maxHP.SetBaseValue(Bounded(float(enemyStat->maxHPInit) * multipler), true);
}

void EnemyBase::SetInfo(int hp, int atk) {
    enemyStat->maxHP.SetBaseValue(hp, true);
    enemyStat->atk.SetBaseValue(atk, true);
}

void EnemyBase::ChangeStatWithEventValue(float atkPercent, float hpPercent, float size) {
    auto scale = [](IntStat& stat, float factor) {
        // The product is cut to a whole number: 25 with a factor of 1.5 becomes 37. It builds on
        // the current base value, so a second event multiplies the result of the first, while the
        // size below is simply replaced.
        stat.SetBaseValue(int(float(stat.GetBaseValue()) * factor));
    };
    scale(enemyStat->atk, atkPercent);
    scale(enemyStat->maxHP, hpPercent);
    enemyStat->size.SetBaseValue(size);
    UpdateSize();
}

// A sizeInit of 2 and a size of 1.5 give a scale of 3. Call this after each change of size,
// because nothing here watches the stat.
void EnemyBase::UpdateSize() { transform.SetLocalScale(enemyStat->sizeInit * enemyStat->size.Value()); }

// ---- entering ---------------------------------------------------------------------------------------------

void EnemyBase::Spawn() {
    transform.SetPosition(BorderHelper::GetRandomPositionBorder(spawnBorderType, spawnBorderOffset));
}

void EnemyBase::LookTarget(bool reverse) {
    if (Ref<Transform> target = Get<EnemyAttack>()->Target())
        enemyMove->LookTarget(target->Position(), reverse);
}

// ---- dying ------------------------------------------------------------------------------------------------

int EnemyBase::GetDropPoint() const {
    // The order is that of EnemyType, so Boss is worth 10 and Miniboss 5. A new rank needs an
    // entry at its own position.
    static constexpr int points[] = {1, 2, 3, 10, 5};
    return points[int(type)];
}

void EnemyBase::LeaveLoot() {
    if (!enableDropChip)
        return;
    Run::Current().Droping(*this);
    if (!canDropChip)
        return;
    // Cleared before the drop, so that a second call of LeaveLoot can't drop the coins again.
    canDropChip = false;
    Run::Current().DropingChip(*this);
}

void EnemyBase::Die() {
    Run& run = Run::Current();
    Explode();
    if (!run.IsTest()) {
        LeaveLoot();
        if (type == EnemyType::Boss) {
            SoundManager::PlayBossDestroy();
        } else {
            SoundManager::PlayEnemyDestroy();
            run.AddDropPoint(transform.Position(), GetDropPoint());
        }
    }
    CharacterBase::Die();
}

void EnemyBase::RemoveMe() {
    GameLoader::Instance()->DespawnEnemy(*this);
    onRemove(*this);
    DispatchOnDie();
}

void EnemyBase::DispatchOnDie() {
    if (Run::Current().CountsDefeats())
        EventDispatcher::Dispatch(EventKey::OnDefeatEnemy);
}
