#pragma once
#include "engine/trigger/collider.h"
#include "foundation/prelude.h"

// The first enemy ahead of `from`, searched in ever wider lanes. Turrets and satellites aim at it.
Ref<Collider> FindEnemy(Vec2 from);
