#include "bosses/families/b12.h"
#include "bosses/boss_states.h"
#include "enemies/skills/trap_call.h"

COMPONENT(B12Swarm);
COMPONENT(B12Attack);
COMPONENT(B12TrapSkill);
COMPONENT(B12Skill3AttackComponent);
COMPONENT(B12RageAttackComponent);

// ---- the swarm --------------------------------------------------------------------------------------------

void B12Swarm::Initialize() {
    MinionEscort::Initialize();
    countdownSpawn.StartCountdown(delaySpawn);
    rest_ = {};
}

void B12Swarm::Updating() {
    if (Owner<BossBase>().isInRageStatus)
        rest_.StartCountdown(delayAfterRage);
    rest_.Countdowning();
    if (rest_.IsTimeOut())
        MinionEscort::Updating();
}

void B12Swarm::Destroy() {
    for (const Ref<EnemyBase>& enemy : std::exchange(enemies, {})) {
        enemy->onRemove.Remove(this, &B12Swarm::OnEnemyRemove);
        if (enemy->IsInitialized()) // else the whole field is being cleared
            GameLoader::Instance()->DespawnEnemy(*enemy, true);
    }
}

void B12Attack::PreloadIngame() {
    BossAttack::PreloadIngame();
    Get<B12Swarm>()->PreloadIngame();
}
void B12Attack::Initialize() {
    BossAttack::Initialize();
    Get<B12Swarm>()->Initialize();
}
void B12Attack::Updating() {
    BossAttack::Updating();
    Get<B12Swarm>()->Updating();
}
void B12Attack::Destroy() {
    BossAttack::Destroy();
    Get<B12Swarm>()->Destroy();
}

// Its rage leaves it outside.
const StateGraph& B12Attack::States() const {
    struct B12States : BossStates {
        B12States() { In("Rage").Stay().To("Appear", Not(&EnemyAttack::isAttacking)); }
    };
    return StatesOf<B12States>();
}

// ---- traps ------------------------------------------------------------------------------------------------

void B12TrapSkill::PreloadIngame() {
    for (const B12Traps& row : attackDatas)
        PreloadTrap(row.bullet, row.numberShot);
}

Routine B12TrapSkill::Steps() {
    co_await Charge();
    for (int i = 0; i < Row().numberShot; ++i) {
        Strike();
        CallTrap(Row().bullet, int(Row().damagePercent * float(Damage())));
        co_await Seconds(Row().deltaShot);
    }
}

// ---- darts ------------------------------------------------------------------------------------------------

B12ChildMove& B12ThrowSkill::Throw(Vec2 place, float damagePercent) {
    Ref<B12ChildMove> child =
        Spawn(Ref<B12ChildMove>(bulletPrefab), &GameLoader::Instance()->content->object, place);
    Ref<B12ChildHitbox> hitbox = child->Get<B12ChildHitbox>();
    hitbox->damage = int(damagePercent * float(Damage()));
    hitbox->objectBase = attack->objectBase;
    child->Get<Collider>()->SetEnabled(true); // an earlier one was swallowed
    thrown.push_back(child);
    return *child;
}

void B12ThrowSkill::StopAttack() {
    ChargedSkill::StopAttack();
    for (const Ref<B12ChildMove>& child : std::exchange(thrown, {})) {
        Tween::KillAll(child->transform);
        Recycle(child);
    }
}

Routine B12Skill3AttackComponent::Steps() {
    co_await Charge();
    Strike();
    Vec2 middle = firePoint->Position();
    for (Vec2 way : Ring(DirectionOf(Random::Range(0.0f, 360.0f)), Row().bulletCount)) {
        B12ChildMove& dart = Throw(middle, Row().damagePercent);
        dart.Get<Collider>()->SetEnabled(false);
        dart.StartMove(middle + way * radius, timeOut,
                       {&dart, [&dart] { dart.Get<Collider>()->SetEnabled(true); }});
    }
    co_await Seconds(timeOut + startAttackTime / 2);
    for (const Ref<B12ChildMove>& dart : thrown) {
        Vec2 back = dart->transform.Position() - attack->TargetPlace(); // it is drawn looking down
        Tween::Rotation(dart->transform, AngleOf(back), startAttackTime / 3);
    }
    co_await Seconds(startAttackTime / 2);
    for (const Ref<B12ChildMove>& dart : thrown) {
        Vec2 target = attack->TargetPlace(), way = (target - dart->transform.Position()).Normalized();
        dart->transform.SetUp(-way);
        dart->StartMove(target + way * beyond, timeRush);
        co_await Seconds(Row().deltaShot);
    }
    co_await Seconds(timeRush);
}

// ---- rage -------------------------------------------------------------------------------------------------

Routine B12RageAttackComponent::Steps() {
    co_await FlyTo(originPos);
    co_await Charge();
    blackHoleEffect->object.SetActive(true);
    blackHoleEffect->SetLocalScale(0);
    Tween::Scale(*blackHoleEffect, {1, 1}, 0.4f).Ease(Ease::OutBack);
    swallowMove.Play();
    co_await Seconds(0.5f);
    attack->transform.SetPosition(spawnPosition);
    blackHoleEffect->SetPosition(BorderHelper::GetWorldPointInsideArea(originPos));
    co_await Seconds(0.5f);
    for (int i = 0; i < numberMeteorite; ++i) {
        SpawnMeteorite();
        co_await Seconds(timePerShot);
    }
    co_await Seconds(2);
    Tween::Scale(*blackHoleEffect, {}, 1);
    co_await Seconds(1);
}

void B12RageAttackComponent::SpawnMeteorite() {
    B12ChildMove& meteor = Throw(StartOfMeteorite(), damagePercent);
    meteor.StartMove(blackHoleEffect->Position(), timeMove, {&meteor, [&meteor] {
                                                                 meteor.Get<Collider>()->SetEnabled(false);
                                                                 Tween::Scale(meteor.transform, {}, 0.3f);
                                                             }});
}

// Half of them come from below, where the ship is: many of those in one lane.
Vec2 B12RageAttackComponent::StartOfMeteorite() const {
    float outside = ConfigIngameData::borderH / 2 + 2, aside = Random::Range(0.0f, 10.0f);
    Vec2 starts[] = {spawnPosition, {-2, -outside}, {aside, -outside}, {-aside, outside}};
    return starts[Random::Range(0, 4)];
}

void B12RageAttackComponent::StopAttack() {
    B12ThrowSkill::StopAttack();
    swallowMove.ResetState();
    Tween::KillAll(*blackHoleEffect);
    blackHoleEffect->SetLocal({}, 0, {1, 1});
    blackHoleEffect->object.SetActive(false);
}
