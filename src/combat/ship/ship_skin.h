#pragma once
// How the ship looks while it flies: it leans into its way, its flames breathe, and a hit flashes.
#include "combat/object_base.h"

class ShipSkin : public ObjectPart {
public:
    Ref<Sprite> shipIcon;
    FIELDS(ObjectPart, shipIcon)

    void Initialize() override;
};
