#include "weapons/find_enemy.h"
#include "combat/game_loader.h"

Ref<Collider> FindEnemy(Vec2 from) {
    if (GameLoader::Instance()->enemies.empty())
        return {}; // no enemies are left; the search would return a chest
    for (float radius = 3; radius < 10; ++radius)
        if (Hits hits = CastCircle(from, radius, kUp, 10, "Enemy"); !hits.empty())
            return hits.front().collider;
    return {};
}
