/*
 * Gives skills a warning phase and a burning phase for beams. Warn drives the warning lines and
 * Burn drives the lasers, each in a loop that runs once per frame until its countdown ends. Both
 * switch their beams off at the end, and StopAttack does the same for a skill that is interrupted.
 */
#include "enemies/skills/beam_skill.h"

// Returns a beam's width: 1 is the full width. After `fullShare` of its time, the beam narrows to 0.
static float BeamWidth(float secondsLeft, float seconds, float fullShare) {
    // With 2 seconds and a fullShare of 0.75, the narrowing takes 0.5 seconds. At 1 second left,
    // the width is capped at 1; at 0.25 left, it is 0.5. A fullShare of 1 leaves no narrowing, and
    // the check below avoids the division.
    float narrowing = seconds * (1 - fullShare);
    return narrowing > 0 ? std::min(secondsLeft / narrowing, 1.0f) : 1;
}

void BeamSkill::Check() const {
    // An empty list is accepted only from a skill that spawns its lasers itself.
    if (lasers.empty() && !SpawnsLasers())
        throw BadData("needs 'lasers'");
    if (warningMaxStack < 1)
        throw BadData("warningMaxStack must be at least 1");
}

void BeamSkill::SetWidth(float width) {
    for (const std::vector<Ref<Laser>>* all : {&lasers, &warningLines})
        for (const Ref<Laser>& laser : *all)
            laser->size = width;
}

Routine BeamSkill::Warn(float seconds) {
    warns_ = true;
    for (const Ref<Laser>& line : warningLines) {
        line->StartBeam();
        line->SetAlphaLaser(warningAlpha);
    }
    // The length of the last part of the warning: 2 seconds with a share of 0.75 leave 0.5.
    const float timeOff = seconds * (1 - timeOffWarningLaserPercent);
    Countdowner left;
    for (left.StartCountdown(seconds); left.IsCountdowning(); left.Countdowning()) {
        for (const Ref<Laser>& line : warningLines)
            line->Warning(left.Countdown(), timeOff, warningMaxStack);
        co_await NextFrame();
    }
    warns_ = false;
    for (const Ref<Laser>& line : warningLines)
        line->EndBeam();
}

void BeamSkill::RestartBlinking() {
    for (const Ref<Laser>& line : warningLines)
        line->warningStack = 0;
}

Routine BeamSkill::Burn(float seconds, float deltaDamage, Share share, FirstHit firstHit) {
    for (const Ref<Laser>& laser : lasers) {
        laser->hitInfor.SetInfor(Damage(share), nullptr, attack->objectBase);
        laser->StartBeam();
    }
    // CarriedOver keeps what the last Burn left in untilHit, so the rhythm of hits goes on across
    // calls. AtOnce hits in the first frame; otherwise the first hit comes after deltaDamage
    // seconds.
    if (firstHit != FirstHit::CarriedOver)
        untilHit.StartCountdown(firstHit == FirstHit::AtOnce ? 0 : deltaDamage);
    Countdowner left;
    for (left.StartCountdown(seconds); left.IsCountdowning(); left.Countdowning()) {
        untilHit.Countdowning();
        bool isHit = untilHit.IsTimeOut();
        if (isHit) {
            // Started again before the hit is dealt, so the next hit is a full deltaDamage away.
            untilHit.StartCountdown(deltaDamage);
            OnBeamHit();
        }
        // The beams are drawn in each frame, but isHit is true only in frames where a hit is due.
        DrawBeams(BeamWidth(left.Countdown(), seconds, timeOffLaserPercent), isHit);
        co_await NextFrame();
    }
    EndBeams();
}

void BeamSkill::DrawBeams(float width, bool isHit) {
    // Loops by index, because a hit can end the run, and this can empty the list.
    for (size_t i = 0; i < lasers.size(); ++i) {
        lasers[i]->SetPercentSize(width);
        lasers[i]->Beaming(isHit);
    }
}

void BeamSkill::EndBeams() {
    for (const Ref<Laser>& laser : lasers)
        laser->EndBeam();
}

void BeamSkill::StopAttack() {
    ChargedSkill::StopAttack();
    // An interrupted Warn or Burn doesn't reach its own last lines, so the flag, the warning lines
    // and the beams are reset here.
    warns_ = false;
    for (const Ref<Laser>& line : warningLines)
        line->EndBeam();
    EndBeams();
}
