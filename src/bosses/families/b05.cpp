/*
 * The beam skills here follow one course: Steps puts the beams in place, runs Charge beside a
 * warning of delayAttack seconds, then strikes and burns. Updating turns the boss to the ship
 * while the warning lasts; after that the beams are turned frame by frame, by a Sweep routine or
 * by the boss's own rotation. StopAttack brings the blades back to rest or recycles the lasers, so
 * that the next attack can start afresh.
 */
#include "bosses/families/b05.h"

COMPONENT(B05Move);
COMPONENT(B05Skill1AttackComponent);
COMPONENT(B05Skill2AttackComponent);
COMPONENT(B05Skill3AttackComponent);
COMPONENT(B05RageAttackComponent);

// ---- the head ---------------------------------------------------------------------------------------------

void B05Move::LookAngle(float angle, float speedLook) {
    if (!head)
        return BossMove::LookAngle(angle, speedLook);
    // Covers a fraction of the remaining way, so the turn slows down near its goal: speed 5 at
    // 0.02 seconds a frame gives a tenth. The clamp prevents overshooting on a long frame.
    Vec2 front = Lerp(head->Right(), -DirectionOf(angle), std::clamp(Clock::delta * speedLook, 0.0f, 1.0f));
    head->SetRotation(AngleOf(front) + 90);
}

// A head turns by at most one degree a frame.
void B05Move::Rotate(float speed) {
    if (!head)
        return BossMove::Rotate(speed);
    // A negative speed is clamped to 0, so it doesn't turn the head back.
    head->SetRotation(head->Rotation() + std::clamp(Clock::delta * speed, 0.0f, 1.0f));
}

// ---- the scissors -----------------------------------------------------------------------------------------

Routine B05ScissorsSkill::Steps() {
    const B05Cut& row = Row();
    pivot1->SetLocalRotation(angleStart);
    pivot2->SetLocalRotation(angleStart2);
    SwingBlades(angleStart, angleStart2);
    StartRoutine(Charge());
    co_await Warn(delayAttack);
    Strike();
    // Not awaited, because the beams must turn while Burn deals its damage.
    StartRoutine(Sweep());
    co_await Burn(row.duration, row.deltaShot, Truncated(row.damagePercent), FirstHit::AfterInterval);
}

Routine B05Skill1AttackComponent::Sweep() {
    // With the defaults the burn ends long before this limit: 3 seconds at 10 degrees a second
    // take the first beam from 30 to about 60.
    while (Angle() < 270) {
        Open(bulletSpeed * Clock::delta);
        co_await NextFrame();
    }
}

Routine B05Skill3AttackComponent::Sweep() {
    co_await Seconds(delayAttack);
    // Angle() doesn't go below 0 but wraps to just under 360, so angleEnd must be greater than 1
    // for this loop to end.
    while (Angle() >= angleEnd - 1) {
        Open(-bulletSpeed * Clock::delta);
        co_await NextFrame();
    }
}

float B05ScissorsSkill::Angle() const {
    // The inner fmod keeps the sign, so 360 is added before the second one: -30 becomes 330, and
    // 390 becomes 30.
    return std::fmod(std::fmod(pivot1->LocalRotation(), 360.0f) + 360, 360.0f);
}

void B05ScissorsSkill::Open(float degrees) {
    pivot1->SetLocalRotation(pivot1->LocalRotation() + degrees);
    pivot2->SetLocalRotation(pivot2->LocalRotation() - degrees);
    blade1->SetLocalRotation(pivot1->LocalRotation());
    blade2->SetLocalRotation(pivot2->LocalRotation());
}

void B05ScissorsSkill::SwingBlades(float angle1, float angle2) {
    for (auto [blade, angle] : {std::pair{blade1, angle1}, {blade2, angle2}}) {
        // An attack can stop while the blades still swing out. Without this, the old tween and the
        // new one would both turn them.
        Tween::KillAll(*blade);
        Tween::LocalRotation(*blade, angle, 0.3f);
    }
}

void B05ScissorsSkill::Initialize() {
    blade1->SetLocalRotation(angleRest);
    blade2->SetLocalRotation(-angleRest);
}

void B05ScissorsSkill::Updating() {
    if (Warns())
        LookAtShip();
}

void B05ScissorsSkill::StopAttack() {
    BossSkill::StopAttack();
    SwingBlades(angleRest, -angleRest);
}

// ---- the wheel --------------------------------------------------------------------------------------------

void B05Skill2AttackComponent::PreloadIngame() {
    RegisterPool(bulletPrefab, numberPreload);
    RegisterPool(waringPrefab, numberPreload);
}

Routine B05Skill2AttackComponent::Steps() {
    const B05Wheel& row = Row();
    SpawnLaser();
    co_await FlyTo({0.5f, 0.5f});
    RestartBlinking();
    StartRoutine(Charge());
    co_await Warn(delayAttack);
    Strike();
    // Set after the strike, so the wheel stands still until its beams burn.
    turns_ = true;
    co_await Burn(row.duration, row.deltaShot, Truncated(row.damagePercent), FirstHit::AfterInterval);
}

void B05Skill2AttackComponent::SpawnLaser() {
    // A random start within one step is enough, as a turn by a whole step gives the same wheel.
    // With a step of 120 and a start of 50, the beams point to 50, 170 and 290.
    float step = WholeDegrees(Row().laserCount), first = float(Random::Range(0, int(step)));
    for (int i = 0; i < Row().laserCount; ++i) {
        auto place = [&](const Template<Laser>& original) {
            Ref<Laser> laser =
                Spawn<Laser>(original, &firePoint->object, firePoint->Position(), first + step * float(i));
            laser->EndBeam();
            return laser;
        };
        // Both calls use the same angle, so the warning line lies where the beam will burn.
        lasers.push_back(place(bulletPrefab));
        warningLines.push_back(place(waringPrefab));
    }
}

void B05Skill2AttackComponent::Updating() {
    if (Warns())
        LookAtShip();
    else if (turns_)
        Move().Rotate(rotateSpeed);
}

void B05Skill2AttackComponent::StopAttack() {
    BossSkill::StopAttack();
    turns_ = false;
    // The lists are emptied before the lasers are recycled, so a second call finds nothing to
    // recycle again.
    for (std::vector<Ref<Laser>>* all : {&lasers, &warningLines})
        for (const Ref<Laser>& laser : std::exchange(*all, {}))
            Recycle(laser);
}

// ---- rage -------------------------------------------------------------------------------------------------

void B05RageAttackComponent::Check() const {
    BurstSkill::Check();
    BossBase::CheckRows(*this, "attackStack", attackStack.size(), BossBase::PerRage);
}

int B05RageAttackComponent::AttackCount() const {
    // Looks up the row with the same size and PerRage rule that Check has tested.
    return attackStack[attack->Owner<BossBase>().RowIndex(*this, attackStack.size(), BossBase::PerRage)];
}
