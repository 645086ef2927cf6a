/*
 * Runs an attack as nested coroutines: the attack ends once all volleys are done.
 */
#include "enemies/volley_attack.h"

void VolleyAttack::PreloadIngame() {
    bullet->PreloadIngame();
    RegisterPool(bullet, numberPreload);
}

Routine VolleyAttack::Shoting() {
    co_await Volleys();
    EndAttack();
}

Routine VolleyAttack::Volleys() {
    co_await Charge(delayAttack);
    for (int shot = 0; shot < numberShot; ++shot) {
        Recoil();
        Volley();
        // The last volley has this pause too, before EndAttack.
        co_await Seconds(deltaShot);
    }
}
