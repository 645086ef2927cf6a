#pragma once
// Spawns and despawns the objects of a run, and keeps a list of the live objects of each kind.
#include "combat/bullets/bullet_base.h"
#include "combat/bullets/explosioner.h"
#include "combat/character_base.h"
#include "foundation/singleton.h"

class ShipBase;

class GameLoader : public SingletonBind<GameLoader> {
public:
    Need<Transform> content; // the parent of everything that the loader spawns, except the ship
    FIELDS(SingletonBind<GameLoader>, content)

    Ref<ShipBase> ship;
    std::vector<Ref<CharacterBase>> enemies; // oldest first
    std::vector<Ref<ObjectBase>> traps, chests, obstacles;
    std::vector<Ref<Component>> drops;
    int EnemyCount() const { return int(enemies.size()); }
    int ChestCount() const { return int(chests.size()); }

    void Initialize(); // a run begins: allows spawning
    void Destroy();    // stops the pending series of explosions
    void DeSpawnAll(); // a run ends: blocks spawning and clears the field, except for chests and obstacles
    void BlockSpawn() { isBlockSpawn_ = true; }
    bool IsBlockSpawn() const { return isBlockSpawn_; }

    // ---- spawning
    void SpawnShip(const Template<ShipBase>& ship, Vec2 position);
    // These functions return an empty reference while spawning is blocked. The caller must initialise the
    // enemies, traps, chests and pickups that it spawns.
    template <class T> Ref<T> SpawnEnemy(const Ref<T>& enemy, Vec2 position) {
        if (!enemy && !isBlockSpawn_)
            LogError("Add Enemy Null");
        return Enlist(enemies, enemy, position);
    }
    template <class T> Ref<T> SpawnTrap(const Ref<T>& trap, Vec2 position) {
        return Enlist(traps, trap, position);
    }
    template <class T> Ref<T> SpawnChest(const Ref<T>& chest, Vec2 position) {
        return Enlist(chests, chest, position);
    }
    template <class T> Ref<T> SpawnDropItem(const Ref<T>& drop, Vec2 position) {
        return Enlist(drops, drop, position);
    }
    template <class T> Ref<T> SpawnObstacle(const Ref<T>& obstacle, Vec2 position) {
        Ref<T> copy = Enlist(obstacles, obstacle, position);
        if (copy)
            copy->Initialize();
        return copy;
    }
    template <class T> Ref<T> SpawnBullet(const Ref<T>& bullet, Vec2 position) {
        Ref<T> copy = Place(bullet, position);
        if (copy) {
            copy->listed_ = bullets_.size();
            bullets_.push_back(copy);
        }
        return copy;
    }
    Ref<Explosioner> SpawnExplosion(const Ref<Explosioner>& explosion, Vec2 position);
    // Plays the effect and despawns it when its last particle is gone.
    Ref<Particles> SpawnEffectExplosion(const Ref<Particles>& effect, Vec2 position);
    // Spawns `number` effects within `radius`, `delta` seconds apart.
    void SpawnEffectExplosions(const Ref<Particles>& effect, Vec2 position, int number, float radius,
                               float delta);

    // ---- despawning
    // With `cheat`, doesn't call Run::OnRemoveEnemy: the player gets no score for the enemy.
    void DespawnEnemy(CharacterBase& enemy, bool cheat = false);
    void DespawnTrap(ObjectBase& trap);
    void DespawnChest(ObjectBase& chest);
    void DespawnObstacle(ObjectBase& obstacle);
    void DespawnDropItem(Component& item);
    void RemoveBullet(BulletBase& bullet);
    void DespawnExplosion(Explosioner& explosion);
    void DeSpawnEffectExplosion(Particles& effect);

    void DespawnAllEnemy(bool cheat);
    void DespawnAllTrap();
    void DespawnAllObstacle();
    void DespawnAllDropItem();
    void DespawnAllBullet();
    void DespawnAllExplosion();
    void DespawnAllEffectExplosion();
    const std::vector<Ref<BulletBase>>& Bullets() const { return bullets_; }

private:
    template <class T> Ref<T> Place(const Ref<T>& original, Vec2 position) {
        if (isBlockSpawn_ || !original)
            return {};
        return Spawn(original, &content->object, position, 0, original->transform.LocalScale());
    }
    template <class L, class T>
    Ref<T> Enlist(std::vector<Ref<L>>& list, const Ref<T>& original, Vec2 position) {
        Ref<T> copy = Place(original, position);
        if (copy)
            list.push_back(copy);
        return copy;
    }
    void RemoveWhenOver(const Ref<Particles>& effect);
    Routine Explosions(Ref<Particles> effect, Vec2 position, int number, float radius, float delta);

    std::vector<Ref<BulletBase>> bullets_;
    std::vector<Ref<Explosioner>> explosions_;
    std::vector<Ref<Particles>> effects_;
    bool isBlockSpawn_ = false, isDestroy_ = false;
};
