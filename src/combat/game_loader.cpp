/*
 * Spawns the things of a fight, lists them and gives them back for reuse. Spawned things enter a
 * list, and the matching despawn method takes them out before recycling them. Two flags stop
 * spawning: one is set by DeSpawnAll, the other by Destroy, and Initialize clears both. The
 * methods that despawn a whole list share ClearList, which relies on each despawn to shorten the
 * list.
 */
#include "combat/game_loader.h"
#include "combat/run.h"
#include "combat/ship/ship_base.h"

COMPONENT(GameLoader);

// Removes a thing from its list. Returns false if the list doesn't contain the thing.
template <class L, class T> static bool TakeOut(std::vector<Ref<L>>& list, T& thing) {
    // Compares the object itself, so entries whose object is gone don't match.
    auto found = std::find_if(list.begin(), list.end(), [&](const Ref<L>& r) { return r.Find() == &thing; });
    if (found == list.end())
        return false;
    list.erase(found);
    return true;
}

// Despawns everything in the list, the newest first. Skips things that no longer exist.
template <class L, class F> static void ClearList(std::vector<Ref<L>>& list, F despawn) {
    // Going backwards, a removal doesn't shift the entries still to come. One despawn may remove
    // several things: if a list of 5 shrinks to 2 at index 4, indexes 3 and 2 are skipped and the
    // loop goes on at 1.
    for (size_t i = list.size(); i-- > 0;) {
        if (i >= list.size())
            continue;
        // `despawn` must take the thing out of the list itself; only dead entries are erased here.
        if (L* thing = list[i].Find())
            despawn(*thing);
        else
            list.erase(list.begin() + std::ptrdiff_t(i));
    }
}

void GameLoader::Initialize() { isBlockSpawn_ = isDestroy_ = false; }
void GameLoader::Destroy() {
    isDestroy_ = true;
    StopRoutines();
}

void GameLoader::DeSpawnAll() {
    // Set first, so that a ship or enemy that reacts to its end can't start new explosion series.
    // The block lasts until Initialize.
    isBlockSpawn_ = true;
    if (ship)
        ship->SelfDestruction();
    DespawnAllEnemy(false);
    DespawnAllDropItem();
    DespawnAllTrap();
    DespawnAllBullet();
    DespawnAllEffectExplosion();
    DespawnAllExplosion();
}

// ---- spawning ---------------------------------------------------------------------------------------------

// Each run gets a new copy of the ship, not one from the pool.
void GameLoader::SpawnShip(const Template<ShipBase>& original, Vec2 position) {
    if (isBlockSpawn_)
        return;
    Ref<ShipBase> copy = Copy(original->object, &object, At{position})->Get<ShipBase>();
    // Stored before Initialize, so that code called from there already finds the ship.
    ship = copy;
    copy->Initialize();
}

Ref<Explosioner> GameLoader::SpawnExplosion(const Ref<Explosioner>& explosion, Vec2 position) {
    return Enlist(explosions_, explosion, position);
}

Ref<Particles> GameLoader::SpawnEffectExplosion(const Ref<Particles>& effect, Vec2 position) {
    Ref<Particles> copy = Place(effect, position);
    // Without a copy nothing is listed, and the caller gets the empty reference.
    if (copy) {
        copy->Play();
        RemoveWhenOver(copy);
        effects_.push_back(copy);
    }
    return copy;
}

void GameLoader::RemoveWhenOver(const Ref<Particles>& effect) {
    // Looks again every 0.1 seconds until the effect has stopped, so one that plays for 0.25
    // seconds goes at about 0.3. An effect that loops forever isn't removed this way.
    effect->After(0.1f, {this, [this, effect] {
                             if (effect->Playing())
                                 RemoveWhenOver(effect);
                             else
                                 DeSpawnEffectExplosion(*effect);
                         }});
}

void GameLoader::SpawnEffectExplosions(const Ref<Particles>& effect, Vec2 position, int number, float radius,
                                       float delta) {
    if (!isBlockSpawn_ && effect)
        StartRoutine(Explosions(effect, position, number, radius, delta));
}

// The parameters are values, because the routine outlives the call that started it and references
// could dangle.
Routine GameLoader::Explosions(Ref<Particles> effect, Vec2 position, int number, float radius, float delta) {
    // Both flags are read again after each wait, so a series ends early when the fight is cleared.
    // Five effects with a `delta` of 0.2 appear from 0 to 0.8 seconds.
    for (int i = 0; i < number && !isDestroy_ && !isBlockSpawn_; ++i) {
        SpawnEffectExplosion(effect, position + Random::InsideCircle(radius));
        co_await Seconds(delta);
    }
}

// ---- despawning -------------------------------------------------------------------------------------------

void GameLoader::DespawnEnemy(CharacterBase& enemy, bool cheat) {
    // The enemy leaves the list first, so that code called from Destroy or from the run no longer
    // finds it there.
    TakeOut(enemies, enemy);
    // Read before Destroy and Recycle, which may reset the enemy.
    int score = enemy.GetScore();
    enemy.Destroy();
    Recycle(enemy.object);
    // A cheat removes the enemy without telling the run, so it brings no score.
    if (!cheat)
        Run::Current().OnRemoveEnemy(score);
}

void GameLoader::DespawnTrap(ObjectBase& trap) {
    // The result is ignored: a trap that isn't listed is still destroyed and recycled.
    TakeOut(traps, trap);
    trap.Destroy();
    Recycle(trap.object);
}

void GameLoader::DespawnChest(ObjectBase& chest) {
    TakeOut(chests, chest);
    chest.Destroy();
    Recycle(chest.object);
    // Comes last, so that the chest is already off the list when the run checks whether the wave
    // is won.
    Run::Current().CheckWinWave();
}

void GameLoader::DespawnObstacle(ObjectBase& obstacle) {
    TakeOut(obstacles, obstacle);
    obstacle.Destroy();
    Recycle(obstacle.object);
}

void GameLoader::DespawnDropItem(Component& item) {
    TakeOut(drops, item);
    Recycle(item.object);
}

// Finds the bullet by its stored index, because searching the long list would be slow. The last bullet in the
// list fills the gap.
void GameLoader::RemoveBullet(BulletBase& bullet) {
    size_t place = bullet.listed_;
    // A bullet that was already removed fails this check, so a second call doesn't recycle it
    // twice.
    if (place >= bullets_.size() || bullets_[place].Find() != &bullet)
        return;
    if (BulletBase* last = bullets_.back().Find())
        last->listed_ = place;
    bullets_[place] = bullets_.back();
    bullets_.pop_back();
    Recycle(bullet.object);
}

void GameLoader::DespawnExplosion(Explosioner& explosion) {
    // Unlike a trap, an explosion is recycled only if it was listed, so a repeated call does
    // nothing.
    if (TakeOut(explosions_, explosion))
        Recycle(explosion.object);
}

void GameLoader::DeSpawnEffectExplosion(Particles& effect) {
    TakeOut(effects_, effect);
    // Clears old particles before the reuse, so that the next effect doesn't start with them.
    effect.StopAndClear();
    Recycle(effect.object);
}

void GameLoader::DespawnAllEnemy(bool cheat) {
    ClearList(enemies, [&](CharacterBase& enemy) { DespawnEnemy(enemy, cheat); });
}
void GameLoader::DespawnAllTrap() {
    ClearList(traps, [&](ObjectBase& trap) { DespawnTrap(trap); });
}
void GameLoader::DespawnAllObstacle() {
    ClearList(obstacles, [&](ObjectBase& obstacle) { DespawnObstacle(obstacle); });
}
void GameLoader::DespawnAllDropItem() {
    ClearList(drops, [&](Component& drop) { DespawnDropItem(drop); });
}
void GameLoader::DespawnAllBullet() {
    // Starting from the newest bullet, each removal normally takes the last entry, so no other
    // bullet has to move.
    ClearList(bullets_, [&](BulletBase& bullet) { RemoveBullet(bullet); });
}
void GameLoader::DespawnAllExplosion() {
    ClearList(explosions_, [&](Explosioner& explosion) { DespawnExplosion(explosion); });
}
// Also ends effects that are still playing, without waiting for the check in RemoveWhenOver.
void GameLoader::DespawnAllEffectExplosion() {
    ClearList(effects_, [&](Particles& effect) { DeSpawnEffectExplosion(effect); });
}
