#pragma once
// Nothing in the game uses this file yet, because PreloadIngame and PreloadOpenApp fill the pools, behind a
// loading screen.
#include "foundation/prelude.h"

// Marks a template whose copies always go back to a pool, however they are spawned.
class Poolable : public Component, public IPoolable {
public:
    FIELDS(Component)
    void OnSpawnCallback() override {}
    void OnRecycleCallback() override {}
};

enum class StartupPoolMode { None, Awake, Start };

struct PoolSize {
    Ref<Object> prefab;
    int size = 0;
    RECORD(prefab, size)
};

// Fills pools for a scene before they are needed.
class PoolRegister : public Component {
public:
    StartupPoolMode startupPoolMode = StartupPoolMode::None;
    std::vector<PoolSize> pools;
    FIELDS(Component, startupPoolMode, pools)

    void RegisterPools();
    void UnRegisterPools(bool destroyOnFinished);

    void OnCreate() override;
    void OnStart() override;
};
