#include "bosses/families/b08.h"
#include "bosses/boss_move.h"
#include "minibosses/minions/me02b08.h"

COMPONENT(B08Base);
COMPONENT(B08SkillAttackComponent);
COMPONENT(B08RageAttackComponent);

// Where one of a ring is, and which way is outward.
static void Circle(Transform& minion, const Transform& mother, float angle, float radius) {
    minion.SetPosition(mother.Position() + DirectionOf(angle) * radius);
    minion.SetRotation(angle);
}

// ---- her ring ---------------------------------------------------------------------------------------------

void B08Base::PreloadIngame() {
    BossBase::PreloadIngame();
    minion->PreloadIngame();
    RegisterPool(minion, numberEnemy);
}

void B08Base::Initialize() {
    BossBase::Initialize();
    angle_ = 0;
    enemies_.assign(size_t(numberEnemy), {});
    Respawn();
    delaySpawn_ = {};
}

void B08Base::Updating() {
    Life life = object.GetLife();
    BossBase::Updating();
    if (!life.Going() || isInRageStatus)
        return;
    angle_ -= rotateSpeed * Clock::delta;
    for (size_t slot = 0; slot < enemies_.size(); ++slot)
        if (Waits(slot))
            Circle(enemies_[slot]->transform, transform, angle_ + 360 * float(slot) / float(enemies_.size()),
                   radius);
    if (delaySpawn_.IsCountdowning()) {
        delaySpawn_.Countdowning();
        if (delaySpawn_.IsTimeOut())
            Respawn();
    }
    delayMove_.Countdowning();
    if (delayMove_.IsTimeOut())
        ChooseMove();
}

void B08Base::Respawn() {
    bool all = std::ranges::none_of(enemies_, [](const auto& enemy) { return bool(enemy); });
    if (all)
        delayMove_.StartCountdown(delayMove);
    for (size_t slot = 0; slot < enemies_.size(); ++slot) {
        if (enemies_[slot])
            continue;
        SpawnMiniEnemy(slot);
        if (!all)
            break;
    }
    if (std::ranges::any_of(enemies_, [](const auto& enemy) { return !enemy; }))
        delaySpawn_.StartCountdown(delaySpawn[CurrentPhaseIndex()]);
}

void B08Base::SpawnMiniEnemy(size_t slot) {
    Ref<MESpecialB08Base> enemy =
        GameLoader::Instance()->SpawnEnemy<MESpecialB08Base>(minion, transform.Position());
    if (!enemy)
        return;
    enemy->SetInfo(int(hpPercent * float(enemyStat->maxHP.Value())),
                   int(atkPercent * float(enemyStat->atk.Value())));
    enemy->Initialize();
    enemy->onEndBossAttack = {this, [this, slot] {
                                  enemies_[slot] = {};
                                  if (delaySpawn_.IsTimeOut())
                                      delaySpawn_.StartCountdown(delaySpawn[CurrentPhaseIndex()]);
                              }};
    enemies_[slot] = enemy;
}

void B08Base::ChooseMove() {
    std::vector<size_t> free;
    for (size_t slot = 0; slot < enemies_.size(); ++slot)
        if (Waits(slot) && enemies_[slot]->canMove)
            free.push_back(slot);
    if (free.empty())
        return;
    delayMove_.StartCountdown(delayMove);
    enemies_[free[size_t(Random::Range(0, int(free.size())))]]->StartMoveTarget(bossAttack->TargetPlace());
}

void B08Base::RemoveAllEnemy() {
    for (Ref<MESpecialB08Base>& enemy : enemies_)
        if (Ref<MESpecialB08Base> gone = std::exchange(enemy, {}))
            GameLoader::Instance()->DespawnEnemy(*gone, true);
}

void B08Base::StartRage() {
    BossBase::StartRage();
    RemoveAllEnemy();
}

void B08Base::EndRage() {
    BossBase::EndRage();
    delaySpawn_.StartCountdown(delaySpawn[CurrentPhaseIndex()]);
}

void B08Base::Destroy() {
    if (IsInitialized())
        RemoveAllEnemy();
    BossBase::Destroy();
}

// ---- what she sends out -----------------------------------------------------------------------------------

void B08SkillAttackComponent::PreloadIngame() {
    minion->PreloadIngame();
    RegisterPool(minion, int(areas.size()));
}

Routine B08SkillAttackComponent::Steps() {
    co_await Charge();
    Strike();
    for (size_t i = 0; i < areas.size(); ++i)
        Send(areas[i], i % 2);
    while (!minions_.empty())
        co_await NextFrame();
}

void B08SkillAttackComponent::Send(const Area& area, bool mirrored) {
    Ref<BossMinion> sent = GameLoader::Instance()->SpawnEnemy<BossMinion>(minion, firePoint->Position());
    if (!sent)
        return;
    const EnemyStat& own = *attack->Owner<EnemyBase>().enemyStat;
    sent->SetInfo(int(Row().hpPercent * float(own.maxHP.Value())),
                  int(Row().damagePercent * float(own.atk.Value())));
    sent->shotDuration = Row().duration;
    sent->Get<BossMinionMove>()->targetPosition = BorderHelper::GetWorldPointInsideArea(area);
    if (auto spinner = sent->object.GetInChildren<ME02B08AttackComponent>())
        spinner->rotateSpeed = std::copysign(spinner->rotateSpeed, mirrored ? -1.0f : 1.0f);
    sent->Initialize();
    sent->onEndBossAttack = {this, [this, sent] { std::erase(minions_, sent); }};
    minions_.push_back(sent);
}

void B08SkillAttackComponent::StopAttack() {
    ChargedSkill::StopAttack();
    for (const Ref<BossMinion>& sent : std::exchange(minions_, {}))
        sent->SelfDestruction();
}

// ---- rage -------------------------------------------------------------------------------------------------

void B08RageAttackComponent::PreloadIngame() {
    minion->PreloadIngame();
    RegisterPool(minion, numberEnemy);
}

Routine B08RageAttackComponent::Steps() {
    auto& mother = attack->Owner<EnemyBase>();
    int hp = int(hpPercent * float(mother.enemyStat->maxHP.Value()));
    enemies_.assign(size_t(numberEnemy), {});
    for (Ref<MERageB08Base>& enemy : enemies_) {
        enemy = GameLoader::Instance()->SpawnEnemy<MERageB08Base>(minion, transform.Position());
        if (!enemy)
            continue;
        enemy->SetInfo(hp, mother.enemyStat->atk.Value());
        enemy->valueHealPercent = healPercent;
        enemy->targetEnemy = &mother;
        enemy->Initialize();
        enemy->onEndBossAttack = {
            this, [this, fallen = enemy] { std::ranges::replace(enemies_, fallen, Ref<MERageB08Base>()); }};
    }
    while (std::ranges::any_of(enemies_, [](const auto& enemy) { return bool(enemy); }))
        co_await NextFrame();
}

void B08RageAttackComponent::Updating() {
    attack->Get<EnemyMove>()->LookDown();
    angle_ -= rotateSpeed * Clock::delta;
    for (size_t i = 0; i < enemies_.size(); ++i)
        if (enemies_[i]) {
            Circle(enemies_[i]->transform, attack->transform,
                   angle_ + 360 * float(i) / float(enemies_.size()), radius);
            enemies_[i]->transform.SetRotation(enemies_[i]->transform.Rotation() +
                                               180); // its top is toward her
        }
}

void B08RageAttackComponent::StopAttack() {
    Skill::StopAttack();
    for (const Ref<MERageB08Base>& enemy : std::exchange(enemies_, {}))
        if (enemy)
            enemy->SelfDestruction();
}
