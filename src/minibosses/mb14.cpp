/*
 * Adds a special attack that a loss of hit points triggers once. HPReduce calls CheckPhase, which
 * sets isSpecialState; the state graph reads this flag, enters Special and starts the attack
 * there. While that attack is current, ChooseAttack keeps it and MB14Move refuses pushes. Its
 * routine sets activeAim_ and isMoving_, and Updating turns or moves the body accordingly in each
 * frame.
 */
#include "minibosses/mb14.h"
#include "enemies/guardians/guardian_states.h"

COMPONENT(MB14Attack);
COMPONENT(MB14Health);
COMPONENT(MB14Move);
COMPONENT(MB14Skill01AttackComponent);
COMPONENT(MB14SpecialAttackComponent);

// The Special state starts the special attack. If the miniboss comes from the Attack state, the Special state
// lasts until the special attack is over. If it comes from Idle or Move, the Special state ends at once, and
// the special attack goes on during the next states.
struct MB14States : GuardianStates {
    MB14States() {
        In("Idle").To("Special", &MB14Attack::isSpecialState);
        In("Attack")
            .Start(&MB14Attack::ChooseAttack, &EnemyAttack::Attack)
            .To("Special", &MB14Attack::isSpecialState);
        In("Move").To("Special", &MB14Attack::isSpecialState);
        // StopAttack comes first, so that the running skill is ended before specialAttack takes
        // its place.
        In("Special")
            .Start(&SkillAttack::StopAttack, &MB14Attack::StartSpecialAttack)
            .End(&MB14Attack::EndSpecialAttack)
            .To("Move", Not(&EnemyAttack::isAttacking));
    }
};
const StateGraph& MB14Attack::States() const { return StatesOf<MB14States>(); }

// ---- when the special attack is due -----------------------------------------------------------------------

std::vector<Ref<Skill>> MB14Attack::AllSkills() const {
    // Works on a copy, so skillAttacks itself doesn't gain the special attack.
    std::vector<Ref<Skill>> all = skillAttacks;
    all.push_back(specialAttack);
    return all;
}

void MB14Attack::Initialize() {
    MinibossAttack::Initialize();
    // Clearing both flags lets the special attack come again after a new Initialize.
    hasSpecital_ = isSpecialState = false;
}

void MB14Attack::CheckPhase() {
    // EndSpecialAttack clears isSpecialState but not hasSpecital_, so later hits below the
    // threshold don't trigger the attack again. Exactly 50 percent is enough with the default.
    if (!hasSpecital_ && Owner<EnemyBase>().characterHealth->GetPercentHPRemain() <= percentAttackSpecial)
        hasSpecital_ = isSpecialState = true;
}

void MB14Attack::ChooseAttack() {
    // The Attack state can begin while the special attack still runs. The attack then stays
    // current, and its empty Attacking doesn't start the routine a second time.
    if (currentAttack != specialAttack)
        MinibossAttack::ChooseAttack();
}

void MB14Attack::EndAttack() {
    // Tested before the inherited call, while currentAttack still names the attack that is ending.
    if (currentAttack == specialAttack)
        EndSpecialAttack();
    MinibossAttack::EndAttack();
}

void MB14Health::HPReduce(int hp) {
    // The loss is applied first, so that CheckPhase sees the new hit points.
    CharacterHealth::HPReduce(hp);
    if (hp > 0)
        Get<MB14Attack>()->CheckPhase();
}

bool MB14Move::CanBePushed() const {
    const MB14Attack& attack = *Get<MB14Attack>();
    // Both tests are needed: the flag covers the time before the special attack starts, and
    // currentAttack covers the time when it outlasts the Special state.
    return canKnockBack && !attack.isSpecialState && attack.currentAttack != attack.specialAttack;
}

void MB14Move::GetPushed(Vec2 from) {
    float facing = transform.Rotation();
    MinibossMove::GetPushed(from);
    transform.SetRotation(facing);
}

// ---- skills -----------------------------------------------------------------------------------------------

void MB14Skill01AttackComponent::Volley() {
    // The bullets start side by side but share one aim, so the row doesn't fan out.
    for (float place : Abreast(numberBullet))
        if (Ref<FrontBullet> shot = Fire(RoundedUp(damagePercent), firePoint->Right() * (place * distance)))
            shot->Shoot(bulletSpeed, Aim(), amplitudeRange.GetRandomValue(), cycleRange.GetRandomValue(),
                        true);
}

// ---- the special attack -----------------------------------------------------------------------------------

void MB14SpecialAttackComponent::StartAttack() {
    // Keeps the idle movement from pulling against the rush; StopAttack starts it again.
    Move().StopMoveIdle();
    // Names the base version, because this class's own Attacking is empty.
    BeamSkill::Attacking();
}

Routine MB14SpecialAttackComponent::Steps() {
    activeAim_ = true;
    StartRoutine(Charge(aimTime));
    co_await Warn(aimTime);
    activeAim_ = false;
    Strike();
    Transform& body = attack->transform;
    for (int pass = 1;; ++pass) {
        co_await Rush();
        // Above the top edge of the view, in the middle. This also follows the last rush, so that
        // the miniboss can glide back in from there.
        body.SetPosition(BorderHelper::GetWorldPointInsideArea(Vec2{0.5f, 1.1f}));
        body.SetRotation(0);
        // Tested after the rush, so even an attackCount of 0 gives one rush. With 3, there are two
        // short aims between the rushes.
        if (pass >= attackCount)
            break;
        activeAim_ = true;
        co_await Seconds(0.1f);
        activeAim_ = false;
    }
    return_ =
        Tween::Position(body, Move().InView(BorderHelper::GetWorldPointInsideArea(Vec2{0.5f, 0.8f})), 2);
    // As long as the return tween; an earlier end would let StopAttack kill the flight halfway.
    co_await Seconds(2);
}

// The miniboss rushes straight ahead until it has left the field.
Routine MB14SpecialAttackComponent::Rush() {
    Ref<EnemyMove> move = attack->Get<EnemyMove>();
    move->currentMoveSpeed = moveSpeed;
    ShowRush(true);
    lasers.front()->maxLength = float(laserCenterLength);
    // The burn has no time limit of its own, so the handle is kept to stop it when the miniboss
    // has left the field.
    RoutineRef laser = StartRoutine(
        Burn(std::numeric_limits<float>::max(), deltaShot, Truncated(damagePercent), FirstHit::CarriedOver));
    isMoving_ = true;
    // This loop just watches. Updating moves the body while isMoving_ is set, and without that the
    // loop wouldn't end.
    while (!move->HasOutBorder())
        co_await NextFrame();
    isMoving_ = false;
    laser.Stop();
    // The burn was cut off from outside, so the beams are ended here.
    EndBeams();
    ShowRush(false);
}

void MB14SpecialAttackComponent::Updating() {
    if (activeAim_)
        LookAtShip();
    if (isMoving_)
        Move().MoveBack(); // despite its name, flies forward: the front is the lower side of the picture
}

void MB14SpecialAttackComponent::ShowRush(bool shows) {
    if (shows)
        rushMove.Play();
    else
        rushMove.ResetState();
    for (const Ref<Trail>& trail : trails)
        trail->SetEnabled(shows);
}

void MB14SpecialAttackComponent::StopAttack() {
    // The attack can be stopped at any step, so the tween, both flags and the rush effects are all
    // reset, whichever of them are active.
    BeamSkill::StopAttack();
    return_.Kill();
    activeAim_ = isMoving_ = false;
    ShowRush(false);
    attack->Get<MB14Move>()->canKnockBack = true;
    Move().RestartMoveIdle();
}
