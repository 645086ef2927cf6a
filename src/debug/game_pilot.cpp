#include "engine/platform/pilot.h"
#include "ui/frames/frame.h"

// What the pilot asks of the game.
class GamePilot : public PilotGame {
public:
    bool AtRest(const Component& screen) const override {
        const auto* frame = dynamic_cast<const Frame*>(&screen);
        return !frame || (frame->Showed() && frame->AtRest());
    }
    std::string SaveFile() const override { return "SaveData/PlayerData.dat"; }
};
static GamePilot pilot;
