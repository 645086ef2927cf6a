#pragma once
// A skill with laser beams: warning lines show where they will be, then the beams burn there.
//
//     Routine Steps() override {
//         co_await Warn(1);
//         co_await Burn(2, 0.3f, Truncated(damagePercent), FirstHit::AfterInterval);
//     }
//
// A skill that also charges starts that beside the warning: StartRoutine(Charge()).
// Beams and lines are inactive objects below the creature (see templates/lasers) and point along their up axis.
// A skill that sweeps turns them in Updating.
#include "combat/effects/laser.h"
#include "enemies/skills/charged_skill.h"
#include "foundation/countdowner.h"

enum class FirstHit {
    AtOnce,
    AfterInterval,
    CarriedOver // when `untilHit` runs out, as the last Burn or the skill has left it
};

class BeamSkill : public ChargedSkill {
public:
    std::vector<Ref<Laser>> warningLines, lasers;
    float timeOffLaserPercent = 1;           // share of a beam's time at full width; then it narrows
    float timeOffWarningLaserPercent = 0.5f; // share of a warning's time before its lines narrow and blink
    int warningMaxStack = 4;                 // frames that a blinking line stays on, and off
    float warningAlpha = 0.5f;               // of a lit line
    FIELDS(ChargedSkill, warningLines, lasers, timeOffLaserPercent, timeOffWarningLaserPercent,
           warningMaxStack, warningAlpha)

    void StopAttack() override;
    void Check() const override;

protected:
    bool Warns() const { return warns_; } // most skills aim for as long as this holds
    void SetWidth(float width);           // of the beams and of their warning lines
    Routine Warn(float seconds);
    // The beams hit every `deltaDamage` seconds.
    Routine Burn(float seconds, float deltaDamage, Share share, FirstHit firstHit);
    virtual bool SpawnsLasers() const { return false; } // itself; all others need them in their template
    virtual void OnBeamHit() {}                         // just before each of those hits

    void EndBeams();

    int warningStack = 0; // frames blinked so far; a skill that wants to begin lit resets it
    Countdowner untilHit;

private:
    void LightWarning(bool lit);
    void DrawBeams(float width, bool isHit);
    bool warns_ = false;
};
