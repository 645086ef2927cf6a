/*
 * Flies a drifter across the field in an endless straight tween, so it takes the border or death
 * to end the flight. A drifter that leaves hands its drop to a random other enemy and removes
 * itself; one that is shot first spawns its smaller drifters and then dies. A push interrupts the
 * flight, which starts again after a rest, toward a new random point.
 */
#include "enemies/families/e01.h"
#include "combat/run.h"
#include "enemies/enemy_states.h"

COMPONENT(E01Attack);
COMPONENT(E01Move);
COMPONENT(E01Skin);

struct E01States : StateGraph {
    E01States() {
        Any().To("Dead", &EnemyBase::IsDie);
        In("Idle").Start(&E01Attack::Spawn).To("Move", &EnemyMove::CanMoveAppear);
        In("Move").Start(&EnemyMove::StartMoveAppear).To("Destroy", &EnemyMove::HasOutBorder);
        In("Destroy").Start(&E01Attack::ChooseEnemyDropChip, &EnemyBase::SelfDestruction);
        In("Dead").Start(&E01Attack::SpawnEnemy, &EnemyBase::Die);
    }
};
const StateGraph& E01Attack::States() const { return StatesOf<E01States>(); }

void E01Attack::PreloadIngame() {
    if (enemySpawnAfterDead)
        enemySpawnAfterDead->PreloadIngame();
    RegisterPool(enemySpawnAfterDead, numberEnemySpawn);
}

void E01Attack::Spawn() {
    // A piece of a broken drifter must stay where SpawnEnemy put it, so it skips the usual
    // placing.
    if (!isForceSpawn)
        Owner<EnemyBase>().Spawn();
}

void E01Attack::SpawnEnemy() {
    for (int i = 0; i < numberEnemySpawn; ++i) {
        Ref<EnemyBase> child =
            GameLoader::Instance()->SpawnEnemy<EnemyBase>(enemySpawnAfterDead, transform.Position());
        if (!child)
            return;
        child->ChangedStatWithMultipler(Run::Current().DifficultMultiple());
        child->Initialize();
        child->enemyStat->size.SetBaseValue(Owner<EnemyBase>().enemyStat->size.Value());
        child->UpdateSize();
    }
}

void E01Attack::ChooseEnemyDropChip() {
    if (!Owner<EnemyBase>().canDropChip)
        return;
    std::vector<Ref<CharacterBase>>& enemies = GameLoader::Instance()->enemies;
    // Reorders the loader's own list, so that the first enemy that fits is a random one. The
    // drifter itself doesn't fit, as its canDropChip is true.
    std::shuffle(enemies.begin(), enemies.end(), Random::Generator());
    for (const Ref<CharacterBase>& enemy : enemies) {
        Ref<EnemyBase> heir = enemy->Get<EnemyBase>();
        if (heir && !heir->IsDie() && heir->enableDropChip && !heir->canDropChip) {
            heir->canDropChip = true;
            return;
        }
    }
}

void E01Move::StartMoveAppear() {
    targetMovePoint = GetRandomInArea(appearArea);
    SetDirectionMove(targetMovePoint - transform.Position());
    isEndMove = false;
    curMoveTween.Kill();
    // Incremental loops add the same step again: from (0, 8) to (0, 2), then on to (0, -4) and so
    // on.
    curMoveTween = Tween::Position(transform, targetMovePoint, appearMoveSpeed)
                       .SpeedBased()
                       .Ease(Ease::Linear)
                       .Loops(-1, Tween::Incremental);
    FaceAlongFlight();
}

// A drifter rests after a push, and then it flies on. It must leave the field, because the wave waits for
// this.
void E01Move::GetPushed(Vec2 from) {
    constexpr float kRest = 2;
    // Otherwise the rest after an earlier push could end during this one and start the flight too
    // soon.
    rest_.Cancel();
    ThrowBack(from, {this, [this] { rest_ = After(kRest, {this, &E01Move::StartMoveAppear}); }});
}

void E01Skin::SetSkin(const Picture& sprite) {
    for (const Ref<Sprite>& renderer : mySRs)
        renderer->picture = sprite;
}

void E01Skin::Rotate(float angle) {
    rotateContainer->SetLocalRotation(rotateContainer->LocalRotation() + angle);
}
