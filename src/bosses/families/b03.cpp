/*
 * Keeps a ring of shield nodes turning round a boss and runs its lightning, fans and rage.
 * Initialize places and arms the nodes; UpdateRing turns the ring and, once all nodes are dead,
 * counts down to their return. CanStagger starts that countdown and also ends the rage, in which
 * Pulse moves the nodes beside Steps.
 */
#include "bosses/families/b03.h"
#include "bosses/boss_states.h"
#include "bosses/mini_shield.h"

COMPONENT(B03Base);
COMPONENT(B03Move);
COMPONENT(B03Skill2AttackComponent);
COMPONENT(B03Skill3AttackComponent);
COMPONENT(B03RageAttackComponent);
COMPONENT(B03Attack);

struct B03States : RageFlightStates {
    B03States() { In("Rage").Stay().To("Idle", Not(&EnemyAttack::isAttacking)); }
};
const StateGraph& B03Attack::States() const { return StatesOf<B03States>(); }

// ---- the ring ---------------------------------------------------------------------------------------------

void B03Base::OnCreate() {
    BossBase::OnCreate();
    shields = shieldContainer->object.AllInChildren<MiniShieldBase>();
}

void B03Base::Initialize() {
    BossBase::Initialize();
    int maxHP = enemyStat->maxHP.Value(), atk = enemyStat->atk.Value();
    for (size_t i = 0; i < shields.size(); ++i) {
        // Equal gaps: 6 nodes stand at 0, 60, 120 degrees and so on. The node is rotated by the
        // same angle, so it points away from the centre.
        float angle = 360 * float(i) / float(shields.size());
        shields[i]->transform.SetLocal(DirectionOf(angle) * radius, angle, {1, 1});
        shields[i]->Arm(Truncated(maxHPShieldPercent).Of(maxHP), Truncated(attackShieldPercent).Of(atk),
                        Truncated(attackLightPercent).Of(atk), this);
    }
    staggerCountdowner_ = {};
    angle_ = 0;
}

bool B03Base::CanStagger() const {
    // Also true when there are no nodes, as all_of holds for an empty list.
    return std::ranges::all_of(shields, [](const Ref<MiniShieldBase>& node) { return node->IsDie(); });
}

void B03Base::RestoreAllShield() {
    for (const Ref<MiniShieldBase>& node : shields)
        node->Restore();
}

void B03Base::Updating() {
    BossBase::Updating();
    // Without the IsDie check, the nodes that Die kills would start the countdown and be restored
    // after the boss's death.
    if (IsInitialized() && !IsDie())
        UpdateRing();
}

void B03Base::UpdateRing() {
    angle_ -= rageRotateShield * Clock::delta;
    shieldContainer->SetRotation(angle_);
    // Starts the countdown once for each loss of the ring: RestoreAllShield below makes CanStagger
    // false again.
    if (staggerCountdowner_.IsTimeOut() && CanStagger())
        staggerCountdowner_.StartCountdown(timeStagger);
    if (!staggerCountdowner_.IsCountdowning())
        return;
    staggerCountdowner_.Countdowning();
    if (staggerCountdowner_.IsTimeOut()) {
        bossHitbox->TurnOffShield();
        RestoreAllShield();
    }
}

// The nodes die with the boss.
void B03Base::Die() {
    for (const Ref<MiniShieldBase>& node : shields)
        node->characterHealth->SetCurrentHp(0);
    BossBase::Die();
}

void B03Base::Destroy() {
    BossBase::Destroy();
    for (const Ref<MiniShieldBase>& node : shields)
        node->Destroy();
}

// ---- skills -----------------------------------------------------------------------------------------------

Routine B03Skill2AttackComponent::Steps() {
    co_await Charge();
    co_await Volleys(Row().numberShot, Row().deltaShot);
}

Routine B03Skill3AttackComponent::Steps() {
    DrawWarning();
    co_await Charge();
    warningLine->object.SetActive(false);
    // Comes after the charge, so the cone can follow the ship until then and the fans keep the
    // last heading.
    HoldAim();
    co_await Volleys(Row().numberShot, Row().deltaShot);
    FollowShip();
    co_await Seconds(delayAfterAttack);
}

// The cone is as wide as the fans.
void B03Skill3AttackComponent::DrawWarning() {
    // Integer division: 5 bullets 12 degrees apart reach 2 * 12 = 24 degrees to either side. With
    // h = 25 the cone then ends 2 * 25 * tan(24) = 22.3 units wide.
    float half = Row().spreadAngle * float(Row().numberBullet / 2);
    warningLine->SetLocalScale({2 * h * std::tan(half / kDegrees), h});
    warningLine->object.SetActive(true);
}

void B03Skill3AttackComponent::StopAttack() {
    HeldAim::StopAttack();
    // Needed when the attack stops during the charge, before Steps has hidden the cone.
    warningLine->object.SetActive(false);
}

// ---- rage -------------------------------------------------------------------------------------------------

void B03Move::StartMoveRage() {
    transform.SetRotation(0);
    FlyAt(GetRandomInArea(appearArea), {0, 0}, rageMoveSpeed).Ease(Ease::Linear);
}

Routine B03RageAttackComponent::Steps() {
    auto& boss = attack->Owner<B03Base>();
    // Must come before the loop: with the ring still dead, CanStagger would be true and the rage
    // would end at once.
    boss.RestoreAllShield();
    StartRoutine(Pulse());
    while (!boss.CanStagger())
        co_await NextFrame();
}

// Moves all nodes out and in, even dead ones, which are hidden.
Routine B03RageAttackComponent::Pulse() {
    auto nodes = attack->Owner<B03Base>().shieldContainer->object.AllInChildren<MiniShieldMove>();
    auto arrived = [](const Ref<MiniShieldMove>& node) { return node->CompleteMoveToTarget(); };
    co_await Seconds(0.1f);
    for (bool outward = true;; outward = !outward) {
        for (const Ref<MiniShieldMove>& node : nodes)
            outward ? node->StartMoveOut() : node->StartMoveIn();
        // The direction changes when the last node has arrived, so the slowest one sets the pace.
        do {
            for (const Ref<MiniShieldMove>& node : nodes)
                node->MoveDirect();
            co_await NextFrame();
        } while (!std::ranges::all_of(nodes, arrived));
    }
}
