/*
 * Turns a shield on and off. The collider reacts at once, but the object stays active until the
 * hide animation ends.
 */
#include "combat/shield.h"

COMPONENT(Shield);

void Shield::TurnOn() {
    object.SetActive(true);
    if (showEffect)
        showEffect->Play();
    if (shieldCollider)
        shieldCollider->SetEnabled(true);
    // The end of this animation would deactivate the object.
    hideAnimation.Stop();
    showAnimation.Play();
}

void Shield::TurnOff() {
    if (shieldCollider)
        shieldCollider->SetEnabled(false);
    if (showEffect)
        showEffect->StopAndClear();
    if (hideEffect)
        hideEffect->Play();
    showAnimation.Stop();
    hideAnimation.Play({this, [this] { object.SetActive(false); }});
}
