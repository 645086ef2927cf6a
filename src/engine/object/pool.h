#pragma once
// Pools of reusable copies. A reused copy has its old values: OnEnable, or the code that spawns the copy,
// must reset them. The copy that has been in the pool longest is reused first.
#include "engine/object/log.h"
#include "engine/object/template.h"

namespace engine {

// For a component that needs to know when its object leaves the pool or returns to it. Only the first
// IPoolable on the copy's outermost object is called.
class IPoolable {
public:
    virtual ~IPoolable() = default;
    // Called when the copy has left the pool, and is in its place and active.
    virtual void OnSpawnCallback() = 0;
    virtual void OnRecycleCallback() = 0; // called before the copy is switched off and returns to the pool
};

class PoolManager {
public:
    // Makes copies until the given number is in the pool. Call it behind the loading screen: making a copy
    // takes a hundred times as long as reusing one.
    static void RegisterPool(Object& original, int initialPoolSize);
    // `position` and `rotation` are relative to the world, `scale` is relative to `parent`. Without
    // `createPoolIfNeed`, a template with neither a pool nor an IPoolable gives a plain copy, which Recycle
    // destroys.
    static Ref<Object> Spawn(Object& original, Object* parent = nullptr, Vec2 position = {},
                             Vec2 scale = {1, 1}, float rotation = 0, bool createPoolIfNeed = true);
    // Returns a copy to its pool. If the copy is already there, Recycle destroys it.
    static void Recycle(Object& copy);
    static void RecycleAll(Object& original);
    static void RecycleAll();

    static bool HasPooled(const Object& object);  // whether it is a template with a pool
    static bool HasSpawned(const Object& object); // whether it is a copy in use
    static bool IsRegistered(const Object& object);
    static void UnRegisterPool(Object& original);
    static void DestroyPooled(Object& original);
    static void DestroyAll();

    static size_t InUse(); // the copies in use, of all pools: 0 when a run has removed everything

private:
    friend class Object;
    static Pool& PoolOf(Object& original);
    static Object& NewCopy(Object& original);
    static void TakeOutOfUse(Object& copy);
    static void PutBack(Object& copy, const Ref<Object>& unused);
    static void Forget(Object& destroyed);
};

inline Object& ObjectOf(Object& object) { return object; }
inline Object& ObjectOf(const Component& component) { return component.object; }

// The functions of PoolManager for a Ref to an object, or to one of its components.
template <class T> void RegisterPool(const Ref<T>& original, int size) {
    if (original)
        PoolManager::RegisterPool(ObjectOf(*original), size);
}
template <class T> Ref<T> Spawn(const Ref<T>& original, Object* parent, Vec2 position = {},
                                float rotation = 0, Vec2 scale = {1, 1}) {
    if (!original) {
        LogDetail(std::is_same_v<T, Object> ? "[PoolManager] Cannot spawn a null prefab!"
                                            : "[PoolManager] Cannot spawn a null object. Return value=null");
        return {};
    }
    Ref<Object> copy = PoolManager::Spawn(ObjectOf(*original), parent, position, scale, rotation);
    if constexpr (std::is_same_v<T, Object>)
        return copy;
    else
        return copy->template Get<T>();
}
template <class T> Ref<T> Spawn(const Ref<T>& original, Vec2 position = {}, float rotation = 0) {
    return Spawn(original, nullptr, position, rotation);
}
template <class T> bool IsRegistered(const Ref<T>& object) {
    if (!object)
        LogDetail("[PoolManager] Cannot check 'IsPoolable' with null game object.");
    return object && PoolManager::IsRegistered(ObjectOf(*object));
}
inline void Recycle(Object& copy) { PoolManager::Recycle(copy); }
template <class T> void Recycle(const Ref<T>& copy) {
    if (copy)
        PoolManager::Recycle(ObjectOf(*copy));
}

} // namespace engine
