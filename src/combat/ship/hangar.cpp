#include "combat/ship/hangar.h"

static Hangar* current;

Hangar& Hangar::Current() {
    static Hangar none;
    return current ? *current : none;
}
void Hangar::Set(Hangar& hangar) { current = &hangar; }
