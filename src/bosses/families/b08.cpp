/*
 * Runs a boss that carries a ring of minions, skills that send out further ones, and a rage in
 * which healers circle it. Outside the rage two countdowns drive the ring: delaySpawn_ brings dead
 * minions back, and delayMove_ sends a living one at a target. A dead minion stays in `enemies`
 * and keeps its slot, so reviving reuses the same object. The rage kills the ring, and its end
 * starts the countdown that brings it back. The skills and the rage attack last until their own
 * minions are gone.
 */
#include "bosses/families/b08.h"
#include "bosses/boss_move.h"
#include "foundation/random_helper.h"

COMPONENT(B08Base);
COMPONENT(B08Skill1AttackComponent);
COMPONENT(B08PairSkill);
COMPONENT(B08RageAttackComponent);

// Returns the direction from the ring's centre to a slot, as an angle for DirectionOf. `turn` is the angle by
// which the ring has turned. If it is 0, the first slot is to the right of the centre. The others follow
// counter-clockwise.
static float SlotAngle(float turn, size_t slot, size_t slots) {
    // Of 4 slots with turn 0, the second gets -90 + 90 = 0, which is straight up.
    return turn - 90 + 360 * float(slot) / float(slots);
}

// ---- the ring ---------------------------------------------------------------------------------------------

void B08Base::Check() const {
    BossBase::Check();
    CheckRows(*this, "delaySpawn", delaySpawn.size(), PerPhase);
}

void B08Base::PreloadIngame() {
    BossBase::PreloadIngame();
    minion->PreloadIngame();
    RegisterPool(minion, numberEnemy);
}

void B08Base::Initialize() {
    BossBase::Initialize();
    angle_ = 0;
    // A minion that can't be spawned gets no slot; the others share the circle evenly, as
    // PlaceRing divides by the size of `enemies`.
    for (int slot = 0; slot < numberEnemy; ++slot)
        if (Ref<MESpecialB08Base> enemy = SpawnMinion(minion, transform.Position())) {
            enemies.push_back(enemy);
            Revive(*enemy);
        }
    PlaceRing();
    delaySpawn_ = {};
    delayMove_.StartCountdown(delayMove);
}

void B08Base::Updating() {
    // Taken before the base class updates, because that update may end the boss's life. In that
    // case the ring must not be touched any more.
    Life life = object.GetLife();
    BossBase::Updating();
    if (!life.Going())
        return;
    // In a rage the ring neither turns nor counts down, so no minion comes back before it ends.
    if (!isInRageStatus) {
        angle_ -= rotateSpeed * Clock::delta;
        if (delaySpawn_.IsCountdowning()) {
            delaySpawn_.Countdowning();
            // Tested only in a frame in which the countdown was still running, so one countdown
            // revives once.
            if (delaySpawn_.IsTimeOut())
                SpawnMiniEnemy();
        }
        delayMove_.Countdowning();
        if (delayMove_.IsTimeOut())
            ChooseMove();
    }
    PlaceRing();
}

void B08Base::PlaceRing() {
    for (size_t slot = 0; slot < enemies.size(); ++slot)
        if (!enemies[slot]->isMoveToTarget) {
            float angle = SlotAngle(angle_, slot, enemies.size());
            enemies[slot]->transform.Put(transform.Position() + DirectionOf(angle) * radius, angle, {1, 1});
        }
}

void B08Base::Revive(MESpecialB08Base& enemy) {
    enemy.object.SetActive(true);
    // The minion's health and attack are shares of the boss's own values. They are set before
    // Initialize, as for the other minions in this code.
    enemy.SetInfo(Truncated(hpPercent).Of(enemyStat->maxHP.Value()),
                  Truncated(atkPercent).Of(enemyStat->atk.Value()));
    enemy.Initialize();
    enemy.onEndBossAttack = {this, [this] {
                                 // A countdown that is already running goes on, so a second loss
                                 // doesn't delay the first revival.
                                 if (delaySpawn_.IsTimeOut())
                                     StartRespawnTimer();
                             }};
}

void B08Base::SpawnMiniEnemy() {
    std::vector<Ref<MESpecialB08Base>> lost = enemies;
    std::erase_if(lost, [](const Ref<MESpecialB08Base>& enemy) { return !enemy->isDie; });
    // If the whole ring is lost, it comes back at once, and delayMove_ starts anew so that no
    // minion attacks right after its return. Otherwise one minion returns per countdown: with 2 of
    // 5 lost, the second has to wait for another delaySpawn.
    if (lost.size() == enemies.size()) {
        delayMove_.StartCountdown(delayMove);
        for (const Ref<MESpecialB08Base>& enemy : lost)
            Revive(*enemy);
    } else if (!lost.empty()) {
        Revive(*lost.front());
        if (lost.size() > 1)
            StartRespawnTimer();
    }
}

void B08Base::StartRespawnTimer() {
    delaySpawn_.StartCountdown(delaySpawn[RowIndex(*this, delaySpawn.size(), PerPhase)]);
}

void B08Base::ChooseMove() {
    std::vector<Ref<MESpecialB08Base>> ready = enemies;
    std::erase_if(ready, [](const Ref<MESpecialB08Base>& enemy) {
        return enemy->isDie || enemy->isMoveToTarget || !enemy->canMove;
    });
    // Returns without restarting delayMove_, so the choice is tried again in the next frame until
    // a minion is ready.
    if (ready.empty())
        return;
    delayMove_.StartCountdown(delayMove);
    RandomHelper::RandomInCollection(ready)->StartMoveTarget(bossAttack->TargetPlace());
}

void B08Base::StartRage() {
    BossBase::StartRage();
    for (const Ref<MESpecialB08Base>& enemy : enemies)
        enemy->ForceDie();
}

void B08Base::EndRage() {
    BossBase::EndRage();
    // Replaces whatever was left of the countdown, so the ring stays away for a full delay after
    // the rage.
    StartRespawnTimer();
}

// All minions of the ring explode and give their score, even those that are dead and hidden.
void B08Base::BlowUpRing() {
    // The list is emptied first. If Destroy follows Die, it finds no minions, and none explodes or
    // scores twice.
    for (const Ref<MESpecialB08Base>& enemy : std::exchange(enemies, {}))
        if (enemy)
            enemy->SelfDestruction();
}

// Blows up the ring first, because its minions could still hurt the ship after the victory.
void B08Base::Die() {
    BlowUpRing();
    BossBase::Die();
}

void B08Base::Destroy() {
    BlowUpRing();
    BossBase::Destroy();
}

// ---- the minions of the skills ----------------------------------------------------------------------------

void B08Skill::PreloadIngame() {
    minion->PreloadIngame();
    RegisterPool(minion, numberPreload);
}

Routine B08Skill::Steps() {
    shotMove.Play();
    Release();
    // If no minion could be spawned, the list is empty and the skill ends at once.
    while (!minions_.Left().empty())
        co_await NextFrame();
}

Ref<BossMinion> B08Skill::Send() {
    Ref<BossMinion> sent = SpawnMinion(minion, transform.Position());
    if (!sent)
        return {};
    const EnemyStat& own = *attack->Owner<EnemyBase>().enemyStat;
    sent->SetInfo(Truncated(Row().hpPercent).Of(own.maxHP.Value()),
                  Truncated(Row().damagePercent).Of(own.atk.Value()));
    // Must come before Initialize, like SetInfo, so that the minion starts with this attack's
    // values.
    sent->shotDuration = Row().duration;
    sent->Initialize();
    minions_.Add(sent);
    return sent;
}

void B08Skill::StopAttack() {
    Skill::StopAttack();
    shotMove.Finish();
    // When the skill is cut short, the minions still out explode instead of outliving it.
    minions_.TakeBack([](const Ref<BossMinion>& sent) { sent->SelfDestruction(); });
}

void B08PairSkill::Release() {
    SendTo(leftArea, rotateSpeed);
    SendTo(rightArea, -rotateSpeed);
}

void B08PairSkill::SendTo(const Area& area, float spin) {
    if (Ref<BossMinion> sent = Send()) {
        BossMinionMove& move = *sent->Get<BossMinionMove>();
        // Set after Send has initialized the minion, so the move component must not rely on these
        // two values in its own Initialize.
        move.targetPosition = BorderHelper::GetWorldPointInsideArea(area);
        move.rotateSpeed = spin;
    }
}

// ---- rage -------------------------------------------------------------------------------------------------

void B08RageAttackComponent::PreloadIngame() {
    minion->PreloadIngame();
    RegisterPool(minion, numberEnemy);
}

Routine B08RageAttackComponent::Steps() {
    auto& mother = attack->Owner<EnemyBase>();
    // The max matters because a negative number would turn into a huge size_t. Slots are made
    // before spawning, so a failed spawn leaves a gap, unlike in the boss's own ring.
    enemies_.assign(size_t(std::max(numberEnemy, 0)), {});
    for (size_t slot = 0; slot < enemies_.size(); ++slot)
        if (Ref<MERageB08Base> healer = SpawnMinion(minion, transform.Position())) {
            healer->SetInfo(Truncated(hpPercent).Of(mother.enemyStat->maxHP.Value()),
                            mother.enemyStat->atk.Value());
            healer->valueHealPercent = healPercent;
            healer->targetEnemy = &mother;
            healer->Initialize();
            // Clears the slot when the healer is done. The loop below waits until no slot is
            // filled, so the rage attack ends with the last healer.
            healer->onEndBossAttack = {this, [this, slot] { enemies_[slot] = {}; }};
            enemies_[slot] = healer;
        }
    // Healers spawn at the boss's centre; this moves them to the circle without waiting for the
    // next update.
    PlaceHealers();
    while (std::ranges::any_of(enemies_, [](const Ref<MERageB08Base>& healer) { return bool(healer); }))
        co_await NextFrame();
}

void B08RageAttackComponent::Updating() {
    Move().LookDown();
    angle_ -= rotateSpeed * Clock::delta;
    PlaceHealers();
}

// Each healer's top points at the boss.
void B08RageAttackComponent::PlaceHealers() {
    for (size_t slot = 0; slot < enemies_.size(); ++slot)
        if (enemies_[slot]) {
            // Divides by the number of slots, not of living healers, so the others keep their
            // places when one is lost. With 4 slots and the second empty, the rest stay at 0, 180
            // and 270 degrees from the first.
            float angle = SlotAngle(angle_, slot, enemies_.size());
            enemies_[slot]->transform.Put(transform.Position() + DirectionOf(angle) * radius, angle + 180,
                                          {1, 1});
        }
}

// Healers that the player didn't shoot down give no score.
void B08RageAttackComponent::StopAttack() {
    Skill::StopAttack();
    for (const Ref<MERageB08Base>& healer : std::exchange(enemies_, {}))
        if (healer)
            GameLoader::Instance()->DespawnEnemy(*healer, true);
}
