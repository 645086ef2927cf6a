#pragma once
// Copies that are used again. Parked copies keep everything that was done to them: the enable hook and
// whoever spawned them set what must be set. First parked, first out.
#include "engine/object/log.h"
#include "engine/object/template.h"

namespace engine {

// On a component of a copy that wants to hear its pool events.
class IPoolable {
public:
    virtual ~IPoolable() = default;
    virtual void OnSpawnCallback() = 0;   // taken out, placed and active
    virtual void OnRecycleCallback() = 0; // about to be switched off and parked
};

class PoolManager {
public:
    // Makes parked copies until the pool has the given number. Do it behind the loading screen: a new copy costs a
    // hundred times one that is used again.
    static void RegisterPool(Object& original, int initialPoolSize);
    // Position and rotation are the world's, also under a parent; the scale is the copy's own. With
    // `createPoolIfNeed` off, a template that never had a pool gives a plain copy, which Recycle destroys.
    static Ref<Object> Spawn(Object& original, Object* parent = nullptr, Vec2 position = {},
                             Vec2 scale = {1, 1}, float rotation = 0, bool createPoolIfNeed = true);
    // Parks a copy. A second time it is no longer in use, and is destroyed.
    static void Recycle(Object& copy);
    static void RecycleAll(Object& original);
    static void RecycleAll();

    static bool HasPooled(const Object& object);  // it is a template with a pool
    static bool HasSpawned(const Object& object); // it is a copy in use
    static bool IsRegistered(const Object& object);
    static void UnRegisterPool(Object& original);
    static void DestroyPooled(Object& original);
    static void DestroyAll();

    static size_t InUse(); // copies out of all pools: 0 when a run has cleaned up after itself

private:
    friend class Object;
    static Pool& PoolOf(Object& original);
    static Object& NewCopy(Object& original);
    static void TakeOutOfUse(Object& copy);
    static void Park(Object& copy, const Ref<Object>& parked);
    static void Forget(Object& destroyed);
};

inline Object& ObjectOf(Object& object) { return object; }
inline Object& ObjectOf(const Component& component) { return component.object; }

// The same, for a Ref<Object> or a Ref to any component on the root of a template or a copy.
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
