#pragma once
#include "engine/trigger/collider.h"
#include "foundation/prelude.h"

// Finds an enemy above `from`, for turrets and satellites. Searches a narrow lane first, then wider ones.
Ref<Collider> FindEnemy(Vec2 from);
