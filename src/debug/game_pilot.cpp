/*
 * Answers the pilot's questions about the game and carries out its orders. The ship and the run
 * are looked up anew at each call, because they come and go. InRun also copies the run's state
 * into last_, which LastRun can still return when the run is gone, so InRun has to be called
 * during the run.
 */
#include "combat/game_loader.h"
#include "combat/ship/ship_base.h"
#include "debug/auto_pilot.h"
#include "engine/platform/pilot.h"
#include "mods/mod_data.h"
#include "runs/game_controller.h"
#include "ui/frames/frame.h"

// What the pilot asks of the game.
class GamePilot : public PilotGame {
public:
    // Also of a screen below: whatever moves above it still catches the finger.
    bool AtRest(const Component& screen) const override {
        // A screen that isn't a Frame counts as at rest.
        const auto* frame = dynamic_cast<const Frame*>(&screen);
        return !frame || (frame->Showed() && Pointer::Enabled() && !EachActive(Moves, nullptr));
    }
    std::string SaveFile() const override { return "SaveData/PlayerData.dat"; }
    Vec2 Ship() const override {
        Ref<ShipBase> ship = RunsShip();
        return ship ? ship->transform.Position() : Vec2{};
    }
    void Fight() override { autoPilot_.Play(RunsShip()); }
    void Take(const std::string& upgrade) override {
        // Call this only while there is a ship.
        FindAsset<ModData>("cards/" + upgrade)->ApplyTo(*RunsShip());
    }

    bool InRun() const override {
        if (!GameController::Initialized())
            return false;
        // Indexed by the run's state, so it must follow the order of that enum.
        static constexpr const char* results[] = {"quit", "quit", "lose", "win", "quit", "quit"};
        auto run = GameController::Instance();
        last_ = {IngameData::ModeName(), results[int(run->State())], run->Mode().CurrentWave()};
        return true;
    }
    Run LastRun() const override {
        // Counted at the time of the question, unlike the rest of last_.
        last_.leftOver = PoolManager::InUse();
        return last_;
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
    mutable Run last_; // as of the last frame in which there was one
};
static GamePilot pilot;
