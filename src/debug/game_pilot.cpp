#include "combat/game_loader.h"
#include "combat/ship/ship_base.h"
#include "debug/auto_pilot.h"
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
        Ref<ShipBase> ship = RunsShip();
        return ship ? ship->transform.Position() : Vec2{};
    }
    void Fight() override {
        if (Ref<ShipBase> ship = RunsShip(); ship && !ship->IsDie())
            Pilot::Steer(autoPilot_.Wish(*ship));
        else
            Pilot::LetGo();
    }

private:
    static Ref<ShipBase> RunsShip() {
        return GameLoader::Initialized() ? GameLoader::Instance()->ship : nullptr;
    }
    static bool Moves(const Object& object, void*) {
        Ref<Frame> frame = object.Get<Frame>();
        return frame && !frame->AtRest();
    }
    AutoPilot autoPilot_;
};
static GamePilot pilot;
