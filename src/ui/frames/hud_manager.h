#pragma once
#include "foundation/singleton.h"

class HUD;

// Gives the back key to the highest layer that can use it, and can switch all of the player's input off.
class HUDManager : public SingletonFreeAlive<HUDManager> {
public:
    FIELDS(SingletonFreeAlive<HUDManager>)

    // Neither touches nor the back key reach anything while the hold lasts.
    static Hold IgnoreUserInput(const Component& holder) { return Pointer::Block(holder); }

    static const std::vector<HUD*>& GetHuds(); // those that are on, the lowest first

    void OnFrame() override;

private:
    friend class HUD;
    static void Add(HUD& hud);
    static void Remove(HUD& hud);
};
