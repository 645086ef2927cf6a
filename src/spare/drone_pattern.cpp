/*
 * Alternates attacks and pauses: Attack does nothing during either, and EndAttacking must be
 * called to end an attack and start the pause.
 */
#include "spare/drone_pattern.h"

ASSET(DronePatternData);

void DronePatternData::Check() const {
    if (attackSpeed <= 0)
        throw BadData("attackSpeed must be above 0");
}

void DronePattern::Initialize() {
    isFocusing = false;
    EndAttacking();
}

void DronePattern::Attack() {
    if (isAttacking_ || attackCountdowner_.IsCountdowning())
        return;
    isAttacking_ = true;
    DoAttacking();
}

void DronePattern::EndAttacking() {
    isAttacking_ = false;
    // An attackSpeed of 4 gives a pause of 0.25. Check rules out a division by zero.
    attackCountdowner_.StartCountdown(1 / patternData->attackSpeed);
}
