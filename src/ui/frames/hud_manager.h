#pragma once
#include "foundation/singleton.h"

class Frame;
class HUD;

// Gives the back key to the highest layer that can use it, and can switch all of the player's input off.
class HUDManager : public SingletonFreeAlive<HUDManager> {
public:
    FIELDS(SingletonFreeAlive<HUDManager>)

    // Neither touches nor the back key reach anything while the hold lasts.
    static Hold IgnoreUserInput(const Component& holder) { return Pointer::Block(holder); }

    // True while the game answers a tap or the back key: the player has called for a frame that opens now.
    static bool PlayerActs();

    static const std::vector<HUD*>& GetHuds(); // those that are on, the lowest first
    // The lowest open popup, else the top screen of the run or of home.
    static Ref<Frame> GetFrameOnTopAllHUD();

    void OnFrame() override;

private:
    friend class HUD;
    static void Add(HUD& hud);
    static void Remove(HUD& hud);
};
