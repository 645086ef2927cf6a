/*
 * Runs a beam attack as one routine: aim, warn, burn, end. `phase` links it to AimTarget, which
 * keeps turning the enemy through the warning and stops once the beams burn. The warning beams and
 * the damaging beams are separate sets of lasers.
 */
#include "enemies/beam_attack.h"
#include "enemies/enemy_effect.h"
#include "enemies/enemy_states.h"
#include "foundation/countdowner.h"

COMPONENT(BeamAttack);

const StateGraph& BeamAttack::States() const { return StatesOf<StillStates>(); }

void BeamAttack::Check() const {
    if (lasers.empty())
        throw BadData("needs 'lasers'");
    if (warningMaxStack < 1)
        throw BadData("warningMaxStack must be at least 1");
}

Routine BeamAttack::Beams() {
    phase = Aims;
    co_await Seconds(aimTime);
    co_await Warn(0.5f);

    StartBeams();
    // The beams narrow during this number of seconds at the end.
    const float narrowing = shotDuration * (1 - timeOffLaserPercent);
    Countdowner left, next;
    left.StartCountdown(shotDuration);
    // The first hit comes only after a full `deltaShot`; until then the beams burn without
    // hurting.
    next.StartCountdown(deltaShot);
    for (;;) {
        bool hits = next.IsTimeOut();
        if (hits)
            next.StartCountdown(deltaShot);
        for (const Ref<Laser>& laser : lasers) {
            // With a `shotDuration` of 2 and a `timeOffLaserPercent` of 0.75, `narrowing` is 0.5,
            // so a beam has half its size when 0.25 seconds are left.
            if (narrowing > 0 && left.Countdown() < narrowing)
                laser->SetPercentSize(left.Countdown() / narrowing);
            laser->Beaming(hits && Hurts(*laser));
        }
        // Tested after the beams are updated, so a hit that falls due in the last frame still
        // counts.
        if (left.IsTimeOut())
            break;
        co_await NextFrame();
        left.Countdowning();
        next.Countdowning();
    }
    EndAttack();
}

Routine BeamAttack::Warn(float steadyShare) {
    phase = Warns;
    Get<EnemyEffect>()->Charge(delayTime);
    for (const Ref<Laser>& warning : warnings) {
        warning->StartBeam();
        StartWarning(*warning);
    }
    // With a `delayTime` of 2 and a `steadyShare` of 0.5, the warning keeps an alpha of 1 for one
    // second, then takes `warningAlpha` for the other.
    const float timeOff = delayTime * (1 - steadyShare);
    Countdowner left;
    for (left.StartCountdown(delayTime); left.IsCountdowning(); left.Countdowning()) {
        for (const Ref<Laser>& warning : warnings) {
            if (left.Countdown() < timeOff)
                warning->SetAlphaLaser(warningAlpha);
            warning->Warning(left.Countdown(), timeOff, warningMaxStack);
        }
        co_await NextFrame();
    }
    for (const Ref<Laser>& warning : warnings)
        warning->EndBeam();
}

void BeamAttack::StartWarning(Laser& warning) {
    warning.size = BeamWidth() / 2;
    warning.SetAlphaLaser(1);
}

void BeamAttack::StartBeams() {
    phase = Burns;
    Recoil();
    const EnemyStat& stat = *Owner<EnemyBase>().enemyStat;
    for (const Ref<Laser>& laser : lasers) {
        laser->StartBeam();
        laser->size = BeamWidth();
        // The damage is worked out once per burn, so a change of the attack stat counts only from
        // the next one.
        laser->hitInfor.SetInfor(int(damagePercent * float(stat.atk.Value())), nullptr, objectBase);
    }
}

void BeamAttack::AimTarget() {
    if (phase != Burns)
        Owner<EnemyBase>().LookTarget(true);
}

void BeamAttack::EndAttack() {
    EndBeams();
    EnemyAttack::EndAttack();
}

// Ends both sets, so it can stop the attack in any phase. After a full run, Warn has already ended
// the warnings, so EndBeam must accept a second call.
void BeamAttack::EndBeams() {
    for (const std::vector<Ref<Laser>>& beams : {lasers, warnings})
        for (const Ref<Laser>& beam : beams)
            beam->EndBeam();
}
