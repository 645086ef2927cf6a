#pragma once
// Only one scene exists at a time: the old one is destroyed completely before the first hook of the new one
// runs. Copies in their pools, and objects that are kept across scenes, stay.
#include "engine/object/object.h"

namespace engine {

class Scenes {
public:
    // Replaces the current scene by assets/scenes/<name>.json at the start of the next frame.
    static void Load(std::string_view name);
    // Loads a scene over several frames. It replaces the current scene after a call of Activate.
    static void LoadInBackground(std::string_view name);
    static float Progress(); // 0.9 when LoadInBackground has loaded the scene, 1 when the scene has started
    static void Activate();
    static void Cancel();

    static Symbol Current();
    static Object& Root(); // the parent of the scene's outermost objects

private:
    friend void AdvanceFrame();
    static void ChangeIfDue();
};

} // namespace engine
