/*
 * Registers the listed pools in OnCreate or OnStart, depending on the mode; with None, other code
 * has to call RegisterPools.
 */
#include "spare/pool_register.h"

COMPONENT(Poolable);
COMPONENT(PoolRegister);

void PoolRegister::RegisterPools() {
    for (const PoolSize& pool : pools)
        RegisterPool(pool.prefab, pool.size);
}

void PoolRegister::UnRegisterPools(bool destroyOnFinished) {
    for (const PoolSize& pool : pools)
        if (pool.prefab)
            PoolManager::UnRegisterPool(*pool.prefab);
    // Destroying takes the whole object with it, while the other branch only switches this
    // component off.
    if (destroyOnFinished)
        object.Destroy();
    else
        SetEnabled(false);
}

void PoolRegister::OnCreate() {
    if (startupPoolMode == StartupPoolMode::Awake)
        RegisterPools();
}

void PoolRegister::OnStart() {
    if (startupPoolMode == StartupPoolMode::Start)
        RegisterPools();
}
