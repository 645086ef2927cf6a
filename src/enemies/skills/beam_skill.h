#pragma once
// A skill with laser beams. Warning lines show where the beams will burn.
//
//     Routine Steps() override {
//         co_await Warn(1);
//         co_await Burn(2, 0.3f, Truncated(damagePercent), FirstHit::AfterInterval);
//     }
//
// To show the charging light during the warning, call StartRoutine(Charge()) before Warn. Beams and warning
// lines are inactive child objects of the creature (see templates/lasers). They point along their up axis. A
// skill can turn them in Updating.
#include "combat/effects/laser.h"
#include "enemies/skills/charged_skill.h"
#include "foundation/countdowner.h"

enum class FirstHit {
    AtOnce,
    AfterInterval,
    CarriedOver // the first hit comes when the running countdown `untilHit` ends
};

class BeamSkill : public ChargedSkill {
public:
    std::vector<Ref<Laser>> warningLines, lasers;
    float timeOffLaserPercent = 1;           // after this share of its time, a beam narrows
    float timeOffWarningLaserPercent = 0.5f; // after this share of its time, a warning narrows and blinks
    int warningMaxStack = 4;   // a blinking line is on for this many frames, then off for as many
    float warningAlpha = 0.5f; // the opacity of the warning lines
    FIELDS(ChargedSkill, warningLines, lasers, timeOffLaserPercent, timeOffWarningLaserPercent,
           warningMaxStack, warningAlpha)

    void StopAttack() override;
    void Check() const override;

protected:
    bool Warns() const { return warns_; } // true while Warn runs
    void SetWidth(float width);           // sets the width of the beams and the warning lines
    Routine Warn(float seconds);
    void RestartBlinking(); // otherwise the next warning's lines go on blinking where the last ones stopped
    // The beams hit every `deltaDamage` seconds.
    Routine Burn(float seconds, float deltaDamage, Share share, FirstHit firstHit);
    // True if the skill spawns its beams. Otherwise its template must have them.
    virtual bool SpawnsLasers() const { return false; }
    virtual void OnBeamHit() {} // called just before each hit of the beams

    void EndBeams();

    Countdowner untilHit;

private:
    void DrawBeams(float width, bool isHit);
    bool warns_ = false;
};
