#pragma once
#include "engine/trigger/collider.h"
#include "foundation/prelude.h"

// The first enemy ahead of that place, looked for in a wider and wider lane: what turrets and satellites aim at.
Ref<Collider> FindEnemy(Vec2 from);
