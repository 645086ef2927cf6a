/*
 * Extends the guardian's life cycle: each stage first runs the guardian's own part, then passes
 * the call on to the habits found among the object's components. Start and removal also go out as
 * one kind of event, with a flag that tells them apart, unless canDispatchMinibossSpawn is off.
 */
#include "minibosses/miniboss_base.h"
#include "combat/game_loader.h"
#include "combat/ingame_data.h"
#include "enemies/enemy_data.h"
#include "enemies/guardians/guardian_states.h"
#include "foundation/event_dispatcher.h"

COMPONENT(MinibossBase);
COMPONENT(MinibossAttack);

const StateGraph& MinibossAttack::States() const { return StatesOf<GuardianStates>(); }

// Gives the pictures of each miniboss a hundred orders of their own, below those of regular enemies.
// Otherwise its escort and its twin would fly between its body and its face.
void MinibossBase::OnCreate() {
    GuardianBase::OnCreate();
    // The count is shared by all minibosses and never falls, so the third one created lowers its
    // parts by 300.
    static int created = 0;
    ++created;
    for (const Ref<Renderer>& part : object.AllInChildren<Renderer>())
        if (part->sortingLayer == "Enemy")
            part->order -= 100 * created;
}

void MinibossBase::PreloadIngame() {
    GuardianBase::PreloadIngame();
    EachHabit([](MinibossHabit& habit) { habit.PreloadIngame(); });
}

void MinibossBase::Initialize() {
    GuardianBase::Initialize();
    EachHabit([](MinibossHabit& habit) { habit.Initialize(); });
    showAnima.Play();
    Announce(true);
}

void MinibossBase::Updating() {
    // Taken before the guardian's update, so that the habits are skipped if that update ends the
    // life it began in.
    Life life = object.GetLife();
    GuardianBase::Updating();
    if (life.Going())
        EachHabit([](MinibossHabit& habit) { habit.Updating(); });
}

void MinibossBase::Destroy() {
    // Without a preceding Initialize there is nothing to undo, so neither the habits nor the
    // listeners hear of a removal.
    if (!IsInitialized())
        return;
    GuardianBase::Destroy();
    EachHabit([](MinibossHabit& habit) { habit.Destroy(); });
    Announce(false);
}

void MinibossBase::Die() {
    GuardianBase::Die();
    if (clearsField && IngameData::currentGameMode == GameMode::Infinity)
        GameLoader::Instance()->DespawnAllEnemy(true);
}

void MinibossBase::Announce(bool isSpawn) {
    if (canDispatchMinibossSpawn)
        EventDispatcher::Dispatch(EventKey::OnMinibossSpawnParam{
            this, isSpawn, EnemyData::Instance()->GetMiniBossBGColor(minibossIndex)});
}
