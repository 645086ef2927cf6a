#include "weapons/find_enemy.h"

Ref<Collider> FindEnemy(Vec2 from) {
    for (float radius = 3; radius < 10; ++radius)
        if (Hits hits = CastCircle(from, radius, kUp, 10, "Enemy"); !hits.empty())
            return hits.front().collider;
    return {};
}
