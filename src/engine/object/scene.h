#pragma once
// Only one scene exists at a time: the old one is destroyed completely before the first hook of the new one
// runs. Parked copies, and objects that are kept across scenes, stay.
#include "engine/object/object.h"

namespace engine {

class Scenes {
public:
    // assets/scenes/<name>.json. Changes to the scene at the start of the next frame.
    static void Load(std::string_view name);
    // Loads the scene's assets over several frames, and changes to it after Activate.
    static void LoadInBackground(std::string_view name);
    static float Progress(); // of LoadInBackground: 0.9 when the scene is ready, 1 when it has started
    static void Activate();
    static void Cancel();

    static Symbol Current();
    static Object& Root(); // the parent of the scene's outermost objects

private:
    friend void AdvanceFrame();
    static void ChangeIfDue();
};

} // namespace engine
