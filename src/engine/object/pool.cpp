#include "engine/object/pool.h"
#include "engine/object/format.h"
#include "engine/object/kernel.h"
#include "engine/object/log.h"

namespace engine {

// The copies of one template. A hook may destroy the template and its pool, so code that runs hooks keeps no
// pointer to the pool.
struct Pool {
    Ref<Object> unused;         // a switched-off object; its children are the copies in the pool
    std::vector<Object*> inUse; // each copy stores its index in this list
    int poolable;               // the index of the copy's component that is an IPoolable

    IPoolable* Listener(const Object& copy) const {
        return poolable < 0 ? nullptr : dynamic_cast<IPoolable*>(copy.Components()[size_t(poolable)]);
    }
};
static auto& pools = *new std::vector<Pool*>;

static int PoolablePart(const Object& object) {
    const auto& parts = object.Components();
    for (size_t i = 0; i < parts.size(); ++i)
        if (dynamic_cast<IPoolable*>(parts[i]))
            return int(i);
    return -1;
}

static Object& PoolsRoot() {
    static Ref<Object> place = [] {
        Ref<Object> made = Object::New("PoolManager", &Kernel::KeptTop());
        made->SetActive(false);
        return made;
    }();
    return *place;
}

Pool& PoolManager::PoolOf(Object& original) {
    if (!original.pool_) {
        original.pool_ = new Pool{Object::New(original.name, &PoolsRoot()), {}, PoolablePart(original)};
        pools.push_back(original.pool_);
    }
    return *original.pool_;
}

Object& PoolManager::NewCopy(Object& original) {
    Object* copy = Kernel::LooseCopy(original);
    copy->original_ = &original;
    return *copy;
}

void PoolManager::RegisterPool(Object& original, int initialPoolSize) {
    Ref<Object> unused = PoolOf(original).unused;
    for (auto count = int(unused->ChildCount()); count < initialPoolSize; ++count) {
        Object& copy = NewCopy(original);
        copy.SetParent(&Kernel::KeptTop(), false); // active for a moment, so that OnCreate runs now
        PutBack(copy, unused);
    }
}

// ---- spawning and recycling

Ref<Object> PoolManager::Spawn(Object& given, Object* parent, Vec2 position, Vec2 scale, float rotation,
                               bool createPoolIfNeed) {
    // If `given` is itself a copy from a pool, its template is copied instead.
    Object& original = given.original_ ? *given.original_ : given;
    Object& host = Kernel::HostFor(parent);
    bool pooled = createPoolIfNeed || original.pool_ || PoolablePart(original) >= 0;
    Pool* pool = pooled ? &PoolOf(original) : nullptr;
    Object* copy = pool ? pool->unused->first_ : nullptr;
    if (!copy)
        copy = pool ? &NewCopy(original) : Kernel::LooseCopy(original);

    copy->activeSelf_ = false; // the copy's hooks must not run before it is in its place
    copy->SetParent(&host, false);
    copy->transform.Put(position, rotation, scale);
    copy->BeginLife();
    IPoolable* listener = nullptr;
    if (pool) {
        listener = pool->Listener(*copy);
        copy->home_ = pool;
        copy->homePlace_ = uint32_t(pool->inUse.size());
        pool->inUse.push_back(copy);
    }
    Ref<Object> spawned = copy;
    Life life = copy->GetLife();
    copy->SetActive(true);
    if (listener && life.Going())
        Guarded("OnSpawnCallback", nullptr, [&] { listener->OnSpawnCallback(); });
    return spawned;
}

void PoolManager::Recycle(Object& copy) {
    if (!copy.home_) {
        LogDetail(
            Format("[PoolManager] Destroy '{0}' cause of it never register with pooled.", copy.name.Text()));
        copy.Destroy();
        return;
    }
    Ref<Object> unused = copy.home_->unused;
    IPoolable* listener = copy.home_->Listener(copy);
    TakeOutOfUse(copy);
    if (listener)
        Guarded("OnRecycleCallback", nullptr, [&] { listener->OnRecycleCallback(); });
    PutBack(copy, unused);
}

void PoolManager::TakeOutOfUse(Object& copy) {
    auto& inUse = copy.home_->inUse;
    inUse.back()->homePlace_ = copy.homePlace_;
    inUse[copy.homePlace_] = inUse.back();
    inUse.pop_back();
    copy.home_ = nullptr;
}

void PoolManager::PutBack(Object& copy, const Ref<Object>& unused) {
    copy.SetActive(false);
    copy.EndLife();
    if (unused)
        // The copy keeps its position, because the code that called Recycle may still read it.
        copy.SetParent(unused.Find());
    else
        copy.Destroy(); // the template and its pool were destroyed
}

// ---- many copies at once

static void RecycleEach(const std::vector<Object*>& copies) {
    for (Object* copy : copies)
        if (PoolManager::HasSpawned(*copy)) // a hook may have recycled this copy already
            PoolManager::Recycle(*copy);
}
void PoolManager::RecycleAll(Object& original) {
    if (original.pool_)
        RecycleEach(std::vector(original.pool_->inUse));
}
void PoolManager::RecycleAll() {
    std::vector<Object*> all;
    for (const Pool* pool : pools)
        all.insert(all.end(), pool->inUse.begin(), pool->inUse.end());
    RecycleEach(all);
}

static void DestroyAllBelow(const Object& unused) {
    for (const Ref<Object>& copy : unused.Children())
        if (copy)
            copy->Destroy();
}
void PoolManager::DestroyPooled(Object& original) {
    if (original.pool_)
        DestroyAllBelow(*original.pool_->unused);
}
void PoolManager::UnRegisterPool(Object& original) {
    RecycleAll(original);
    DestroyPooled(original);
}
void PoolManager::DestroyAll() {
    RecycleAll();
    for (const Ref<Object>& unused : PoolsRoot().Children())
        if (unused)
            DestroyAllBelow(*unused);
}

// ---- what belongs to a pool

bool PoolManager::HasPooled(const Object& object) { return object.pool_; }
bool PoolManager::HasSpawned(const Object& object) { return object.home_; }
bool PoolManager::IsRegistered(const Object& object) {
    return object.pool_ || object.home_ || PoolablePart(object) >= 0;
}

size_t PoolManager::InUse() {
    size_t count = 0;
    for (const Pool* pool : pools)
        count += pool->inUse.size();
    return count;
}

// Removes a destroyed copy from its pool. If a template is destroyed, this also destroys the copies in its
// pool, but not the copies in use.
void PoolManager::Forget(Object& destroyed) {
    if (destroyed.home_)
        TakeOutOfUse(destroyed);
    if (Pool* pool = destroyed.pool_) {
        destroyed.pool_ = nullptr;
        for (Object* copy : pool->inUse)
            copy->home_ = nullptr;
        std::erase(pools, pool);
        pool->unused->Destroy();
        delete pool;
    }
}

} // namespace engine
