#include "enemies/beam_attack.h"
#include "enemies/enemy_effect.h"
#include "enemies/enemy_states.h"
#include "foundation/countdowner.h"

COMPONENT(BeamAttack);

const StateGraph& BeamAttack::States() const { return StatesOf<StillStates>(); }

Routine BeamAttack::Beams() {
    phase = Aims;
    co_await Seconds(aimTime);
    co_await Warn();

    StartBeams();
    Countdowner left, next;
    left.StartCountdown(shotDuration);
    next.StartCountdown(deltaShot);
    while (left.IsCountdowning()) {
        bool hits = next.IsTimeOut();
        if (hits)
            next.StartCountdown(deltaShot);
        for (const Ref<Laser>& laser : lasers)
            laser->Beaming(hits);
        co_await NextFrame();
        left.Countdowning();
        next.Countdowning();
    }
    EndAttack();
}

Routine BeamAttack::Warn() {
    phase = Warns;
    Get<EnemyEffect>()->Charge(delayTime);
    for (const Ref<Laser>& warning : warnings)
        warning->StartBeam();
    Countdowner left;
    for (left.StartCountdown(delayTime); left.IsCountdowning(); left.Countdowning()) {
        for (const Ref<Laser>& warning : warnings)
            warning->Warning(left.Countdown(), delayTime / 2);
        co_await NextFrame();
    }
    for (const Ref<Laser>& warning : warnings)
        warning->EndBeam();
}

void BeamAttack::StartBeams() {
    phase = Burns;
    Recoil();
    const EnemyStat& stat = *Owner<EnemyBase>().enemyStat;
    for (const Ref<Laser>& laser : lasers) {
        laser->StartBeam();
        laser->size = laserSize * transform.Scale().x;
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

void BeamAttack::EndBeams() {
    for (const std::vector<Ref<Laser>>& beams : {lasers, warnings})
        for (const Ref<Laser>& beam : beams)
            beam->EndBeam();
}
