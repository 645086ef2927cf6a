#pragma once
#include "foundation/singleton.h"

class Frame;
class HUD;

// Gives the back key to the highest layer that can use it, and can switch all of the player's input off.
class HUDManager : public SingletonFreeAlive<HUDManager> {
public:
    FIELDS(SingletonFreeAlive<HUDManager>)

    // Touches and the back key do nothing while the hold lasts.
    static Hold IgnoreUserInput(const Component& holder) { return Pointer::Block(holder); }

    // True while the game handles a tap or the back key. Frames that open in this time were opened by the
    // player.
    static bool PlayerActs();

    static const std::vector<HUD*>& GetHuds(); // the layers that are switched on, sorted by `order`
    // Despite its name, returns the popup at the bottom of the stack. Without a popup, returns the top screen
    // of the run or of home.
    static Ref<Frame> GetFrameOnTopAllHUD();

    void OnFrame() override;

private:
    friend class HUD;
    static void Add(HUD& hud);
    static void Remove(HUD& hud);
};
