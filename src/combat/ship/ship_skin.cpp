#include "combat/ship/ship_skin.h"
#include "combat/ship/hangar.h"

COMPONENT(ShipSkin);

void ShipSkin::Initialize() {
    if (Picture icon = Hangar::Current().ShipIcon())
        shipIcon->picture = icon;
}
