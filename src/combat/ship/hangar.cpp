/*
 * Gives access to the Hangar constructed last. One must exist before Current is called.
 */
#include "combat/ship/hangar.h"

static Hangar* current;

Hangar::Hangar() { current = this; }
Hangar& Hangar::Current() { return *current; }
