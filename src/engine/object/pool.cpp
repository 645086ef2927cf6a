#include "pool.h"
#include "format.h"
#include "kernel.h"
#include "log.h"

namespace engine {

// The copies of one template. Parked ones are taken from the front; what was destroyed while parked is
// skipped there.
struct Pool {
    std::vector<Ref<Object>> parked;
    size_t front = 0;
    std::vector<Object*> inUse; // each knows its place here
    int poolable = -1;          // which of a copy's components is an IPoolable

    size_t ParkedCount() const { return parked.size() - front; }
    Object* Take() {
        Object* copy = nullptr;
        while (!copy && front < parked.size())
            copy = parked[front++].Find();
        if (front > 64 && front * 2 > parked.size()) {
            parked.erase(parked.begin(), parked.begin() + std::ptrdiff_t(front));
            front = 0;
        }
        return copy;
    }
    IPoolable* Listener(const Object& copy) const {
        return poolable < 0 ? nullptr : dynamic_cast<IPoolable*>(copy.Components()[size_t(poolable)]);
    }
};
static auto& pools = *new std::vector<Pool*>;
static size_t copiesInUse;

static int PoolablePart(const Object& object) {
    const auto& parts = object.Components();
    for (size_t i = 0; i < parts.size(); ++i)
        if (dynamic_cast<IPoolable*>(parts[i]))
            return int(i);
    return -1;
}

static Object& ParkingPlace() {
    static Ref<Object> place = [] {
        Ref<Object> made = Object::New("PoolManager", &Kernel::KeptTop());
        made->SetActive(false);
        return made;
    }();
    return *place;
}

Pool& PoolManager::PoolOf(Object& original) {
    if (!original.pool_) {
        original.pool_ = new Pool;
        original.pool_->poolable = PoolablePart(original);
        pools.push_back(original.pool_);
    }
    return *original.pool_;
}

void PoolManager::RegisterPool(Object& original, int initialPoolSize) {
    Pool& pool = PoolOf(original);
    while (int(pool.ParkedCount()) < initialPoolSize) // active for a moment: its creation hooks run now
        Park(*Copy(original, &Kernel::KeptTop(), At{}), pool);
}

// ---- out and back
// --------------------------------------------------------------------------------------------------

Ref<Object> PoolManager::Spawn(Object& given, Object* parent, Vec2 position, Vec2 scale, float rotation,
                               bool createPoolIfNeed) {
    // A copy that multiplies itself means its template: a pool for each copy would never be used again.
    Object& original = given.Original() && !given.Inert() ? *given.Original() : given;
    bool recorded = createPoolIfNeed || original.pool_ || PoolablePart(original) >= 0;
    Pool* pool = recorded ? &PoolOf(original) : nullptr;
    Object* copy = pool ? pool->Take() : nullptr;
    if (!copy) {
        copy = Kernel::LooseCopy(original);
        copy->SetActive(false);
    }
    copy->SetParent(parent, false);
    copy->transform.SetLocal({}, 0, scale);
    copy->transform.SetPosition(position);
    copy->transform.SetRotation(rotation);
    ++lives[copy->slot_]; // what was begun on the parked copy belongs to nobody
    if (pool) {
        copy->home_ = pool;
        copy->homePlace_ = uint32_t(pool->inUse.size());
        pool->inUse.push_back(copy);
        ++copiesInUse;
    }
    Ref<Object> spawned = copy;
    copy->SetActive(true);
    if (IPoolable* listener = pool && spawned ? pool->Listener(*copy) : nullptr)
        listener->OnSpawnCallback();
    return spawned;
}

void PoolManager::TakeOutOfUse(Object& copy) {
    Pool& pool = *copy.home_;
    Object* last = pool.inUse.back();
    pool.inUse[copy.homePlace_] = last;
    last->homePlace_ = copy.homePlace_;
    pool.inUse.pop_back();
    copy.home_ = nullptr;
    --copiesInUse;
}

void PoolManager::Park(Object& copy, Pool& pool) {
    copy.SetActive(false);
    copy.SetParent(&ParkingPlace(), false);
    ++lives[copy.slot_]; // what it began is over
    pool.parked.push_back(&copy);
}

void PoolManager::Recycle(Object& copy) {
    Pool* pool = copy.home_;
    if (!pool) {
        LogDetail(
            Format("[PoolManager] Destroy '{0}' cause of it never register with pooled.", copy.name.Text()));
        copy.Destroy();
        return;
    }
    TakeOutOfUse(copy);
    Ref<Object> still = &copy;
    if (IPoolable* listener = pool->Listener(copy))
        listener->OnRecycleCallback();
    if (still && !copy.home_)
        Park(copy, *pool);
}

void PoolManager::RecycleAll(Pool& pool) {
    std::vector<Object*> copies = pool.inUse; // hooks may recycle others of them
    for (Object* copy : copies)
        if (copy->home_ == &pool)
            Recycle(*copy);
}
void PoolManager::RecycleAll(Object& original) {
    if (original.pool_)
        RecycleAll(*original.pool_);
}
void PoolManager::RecycleAll() {
    for (size_t i = 0; i < pools.size(); ++i)
        RecycleAll(*pools[i]);
}

// ---- questions and ends
// --------------------------------------------------------------------------------------------

bool PoolManager::HasPooled(const Object& object) { return object.pool_; }
bool PoolManager::HasSpawned(const Object& object) { return object.home_; }
bool PoolManager::IsRegistered(const Object& object) {
    return object.pool_ || object.home_ || PoolablePart(object) >= 0;
}
size_t PoolManager::InUse() { return copiesInUse; }

void PoolManager::DestroyParked(Pool& pool) {
    while (Object* copy = pool.Take())
        copy->Destroy();
}
void PoolManager::DestroyPooled(Object& original) {
    if (original.pool_)
        DestroyParked(*original.pool_);
}
void PoolManager::UnRegisterPool(Object& original) {
    RecycleAll(original);
    DestroyPooled(original);
}
void PoolManager::DestroyAll() {
    RecycleAll();
    for (size_t i = 0; i < pools.size(); ++i)
        DestroyParked(*pools[i]);
}

// A copy that dies in use is no longer in use; a template takes its parked copies with it.
void PoolManager::Forget(Object& destroyed) {
    if (destroyed.home_)
        TakeOutOfUse(destroyed);
    if (Pool* pool = std::exchange(destroyed.pool_, nullptr)) {
        while (!pool->inUse.empty())
            TakeOutOfUse(*pool->inUse.back());
        DestroyParked(*pool);
        std::erase(pools, pool);
        delete pool;
    }
}

} // namespace engine
