/*
 * Flies a chest across the field once and ends it in one of two ways. Shot open, it shakes the
 * camera, explodes and, outside the test scene, drops its coins; having crossed the field, it
 * raises onRemove instead. Both ways end in RemoveMe, which hands the chest back to the loader.
 */
#include "enemies/chest_base.h"
#include "app/sound_manager.h"
#include "combat/game_loader.h"
#include "combat/run.h"
#include "enemies/crossing_states.h"
#include "enemies/enemy_effect.h"
#include "enemies/enemy_hitbox.h"

COMPONENT(ChestBase);
COMPONENT(ChestHitbox);
COMPONENT(ChestSkill);

const StateGraph& ChestBase::States() const {
    struct ChestStates : CrossingStates<ChestBase> {
        ChestStates() {
            Any().To("Dead", &ChestBase::IsDie);
            In("Dead").Start(&ChestBase::Die);
        }
    };
    return StatesOf<ChestStates>();
}

void ChestBase::Spawn() {
    transform.SetPosition(BorderHelper::GetRandomPositionBorder(spawnBorderType, spawnBorderOffset));
}

void ChestBase::Die() {
    CameraShakeManager::ShakeCamera(shakeType);
    ExplodeAt(transform.Position());
    if (!Run::Current().IsTest()) {
        Run::Current().DropingChipChest(eType, transform.Position(), numberChipFake);
        SoundManager::PlayEnemyDestroy();
    }
    RemoveMe();
}

void ChestBase::RemoveMe() { GameLoader::Instance()->DespawnChest(*this); }

// Handlers of onRemove run after the chest has gone back to the loader.
void ChestBase::Despawn() {
    RemoveMe();
    onRemove(*this);
}

void ChestHitbox::CaculateTakeDamageWithCritical(const HitInfor& hit) {
    // The damage is the chest's remaining hit points, so this one hit takes all of them, whatever
    // the hit's own damage.
    if (KillsAtOnce(hit))
        TakeHitDamage(Owner<ChestBase>().characterHealth->CurrentHp(), transform.Position(), hit.Causer(),
                      HitType::OneShot);
    else
        CharacterHitbox::CaculateTakeDamageWithCritical(hit);
}

void ChestHitbox::TakeHitDamage(int damage, Vec2 position, const Ref<ObjectBase>& causer, HitType type) {
    CharacterHitbox::TakeHitDamage(damage, position, causer, type);
    if (!Owner<ChestBase>().IsDie())
        Get<EnemyHitEffect>()->StartEffect();
}
