/*
 * Checks at which moment a PoolRegister fills its pools in each of its three modes, and what it
 * removes when it is unregistered. Awake fills them on activation, Start by the next frame, and
 * None not at all.
 */
#include "engine/frame.h"
#include "engine/object/kernel.h"
#include "foundation/pool_register.h"
#include <gtest/gtest.h>

namespace pool_register_test {

TEST(PoolRegister, FillsPoolsWhenItIsDue) {
    for (auto mode : {StartupPoolMode::None, StartupPoolMode::Awake, StartupPoolMode::Start}) {
        Ref<Object> bullet = Kernel::MakeTemplate("bullet", nullptr), scene = Object::New("scene");
        bullet->Add<Poolable>();
        // While the scene is inactive, the component doesn't awake, so its mode and pools can be
        // set first.
        scene->SetActive(false);
        Ref<PoolRegister> pools = scene->Add<PoolRegister>();
        pools->startupPoolMode = mode;
        // The entry without a prefab has to be passed over without harm to the other one.
        pools->pools = {{bullet, 2}, {nullptr, 5}};

        scene->SetActive(true);
        EXPECT_EQ(PoolManager::HasPooled(*bullet), mode == StartupPoolMode::Awake);
        AdvanceFrame();
        EXPECT_EQ(PoolManager::HasPooled(*bullet), mode != StartupPoolMode::None);

        Ref<Object> copy = PoolManager::Spawn(*bullet, nullptr, {}, {1, 1}, 0, false);
        // With true, which only the mode None passes here, the scene object goes too.
        pools->UnRegisterPools(mode == StartupPoolMode::None);
        EXPECT_FALSE(copy) << "parked with the others, it went with them";
        EXPECT_EQ(bool(scene), mode != StartupPoolMode::None);
    }
}

} // namespace pool_register_test
