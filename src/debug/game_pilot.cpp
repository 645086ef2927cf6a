#include "engine/platform/pilot.h"
#include "ui/frames/frame.h"

// What the pilot asks of the game.
class GamePilot : public PilotGame {
public:
    // Also of a screen below: whatever moves above it still catches the finger.
    bool AtRest(const Component& screen) const override {
        const auto* frame = dynamic_cast<const Frame*>(&screen);
        return !frame || (frame->Showed() && Pointer::Enabled() && !EachActive(Moves, nullptr));
    }
    std::string SaveFile() const override { return "SaveData/PlayerData.dat"; }

private:
    static bool Moves(const Object& object, void*) {
        Ref<Frame> frame = object.Get<Frame>();
        return frame && !frame->AtRest();
    }
};
static GamePilot pilot;
