#include "combat/game_loader.h"
#include "combat/ship/ship_base.h"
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
    Vec2 Ship() const override {
        Ref<ShipBase> ship = GameLoader::Initialized() ? GameLoader::Instance()->ship : nullptr;
        return ship ? ship->transform.Position() : Vec2{};
    }

private:
    static bool Moves(const Object& object, void*) {
        Ref<Frame> frame = object.Get<Frame>();
        return frame && !frame->AtRest();
    }
};
static GamePilot pilot;
