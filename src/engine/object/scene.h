#pragma once
// Scenes replace each other: the old one is torn down whole before the first hook of the new one runs.
// Objects kept across scenes, and parked copies, stay.
#include "engine/object/object.h"

namespace engine {

class Scenes {
public:
    // assets/scenes/<name>.json. Takes effect at the next frame's start; the caller runs on.
    static void Load(std::string_view name);
    // Loads the scene's assets over several frames, and changes to it after Activate.
    static void LoadInBackground(std::string_view name);
    static float Progress(); // of the background load: 0.9 when ready, 1 when the scene is there
    static void Activate();
    static void Cancel();

    static Symbol Current();
    static Object& Root(); // what lies at the top of the scene hangs here

private:
    friend void AdvanceFrame();
    static void ChangeIfDue();
};

} // namespace engine
