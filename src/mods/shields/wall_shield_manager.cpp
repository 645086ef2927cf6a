/*
 * Runs a breakable shield as a moving wall. Enabling sets the contact damage, fills the hit points
 * and starts an endless back-and-forth movement, and the hooks for hits and rebirth redraw the
 * health bar.
 */
#include "mods/shields/wall_shield_manager.h"
#include "combat/character_base.h"
#include "combat/game_loader.h"
#include "combat/play_field.h"

COMPONENT(WallShieldManager);

void WallShieldManager::EnableWallShield(int hp, int damage, float timeReborn, float speed) {
    hitboxInfor_.SetInfor(damage);
    Stand(hp, timeReborn);
    ShowHp();
    float x = transform.Position().x;
    // The wall swings between its starting x and the mirrored point. From x = 3 at speed 2, one
    // way takes 6 / 2 + 0.1 = 3.1 seconds.
    Tween::X(transform, -x, 2 * x / speed + 0.1f).Ease(Ease::Linear).Loops(-1, Tween::BackAndForth);
}

void WallShieldManager::OnFrame() {
    if (!GameLoader::Instance()->ship)
        object.Destroy(); // the run is over
}

void WallShieldManager::OnEnter(Collider& other) {
    if (other.object.tag != GameTag::Enemy)
        return;
    if (Ref<IHitbox> victim = other.object.Get<IHitbox>())
        victim->TakeHit(hitboxInfor_, transform.Position());
    if (Ref<CharacterMove> move = other.object.Get<CharacterMove>())
        move->Knockback(transform.Position());
}

void WallShieldManager::ShowHp() {
    std::vector<Vec2>& points = wallShieldProgress->points;
    // The hit that breaks the wall leaves the hit points below 0, and the clamp turns that into an
    // empty bar.
    float left = Clamp01(float(CurrentHp()) / float(maxHP.Value()));
    points[1] = points[0] + kRight * (progressLength * left);
}
