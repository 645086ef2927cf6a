/*
 * Connects the engine's pilot with the game. Questions are answered from the current run, the
 * menus and the inventory, and fights go to one AutoPilot, which the DailyPlayer shares. InRun
 * also keeps the record that LastRun returns, so it must be called regularly during a run.
 * InstallGamePilot registers the one instance.
 */
#include "pilot/game_pilot.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_base.h"
#include "economy/inventory.h"
#include "engine/platform/pilot.h"
#include "hangar/gear_inventory.h"
#include "mods/mod_data.h"
#include "pilot/auto_pilot.h"
#include "pilot/daily_player.h"
#include "pilot/hand.h"
#include "pilot/watchdog.h"
#include "runs/game_controller.h"
#include "ui/frames/special_trigger_system.h"

// Sets AutoPilot::care. With 0.8, the pilot overlooks about one danger in five; without the
// option, it sees all of them.
static const DeveloperOption fightersCare("care=0.8");

// Answers the questions of the engine's pilot about this game.
class GamePilot : public PilotGame {
public:
    // A screen isn't at rest while another screen moves, because the tap could hit the other screen.
    bool AtRest(const Component& screen) const override {
        // Components that aren't frames have no opening animation to wait for here, so they count
        // as at rest.
        const auto* frame = dynamic_cast<const Frame*>(&screen);
        return !frame || (frame->Showed() && Hand::ScreenAtRest());
    }
    void Surprise(bool allowed) override { SpecialTriggerSystem::quiet = !allowed; }
    std::string SaveFile() const override { return "SaveData/PlayerData.dat"; }
    Vec2 Ship() const override {
        Ref<ShipBase> ship = RunsShip();
        return ship ? ship->transform.Position() : Vec2{};
    }
    // The ship may be null. Play then lets go of the controls and looks for a popup to answer.
    void Fight() override { Fighter().Play(RunsShip()); }
    bool PlayDay() override {
        DailyPlayer(Fighter()).PlayDay();
        return DailyPlayer::HasWon();
    }
    void Take(const std::string& upgrade) override {
        Ref<DataAsset> card = LoadAsset("cards/" + upgrade);
        // The cast to a reference throws if the asset isn't a card.
        dynamic_cast<ModData&>(*card).ApplyTo(*FlyingShip());
    }
    void Die() override { FlyingShip()->characterHealth->SetCurrentHp(0); }
    int Owned(const std::string& thing) const override {
        if (thing == "gears")
            return int(GearInventory::Instance()->GearItems().size());
        return Inventory::Instance()->Owned(dynamic_cast<Item&>(*LoadAsset("items/" + thing)).id);
    }

    bool Fighting() const override {
        Ref<ShipBase> ship = RunsShip();
        // A second frame on the HUD or a popup means that something other than the fight is in
        // front.
        return ship && !ship->IsDie() && GameController::Instance()->State() == GameState::Playing &&
               IngameHUD::Instance()->GetActiveFrames().size() == 1 && !PopupHUD::Instance()->GetFrameOnTop();
    }
    Vec2 Prey() const override {
        constexpr float kLow = -11;
        auto field = GameLoader::Instance();
        // Aims below the first enemy, or else the first chest, or else the middle of the field.
        if (!field->enemies.empty())
            return {field->enemies[0]->transform.Position().x, kLow};
        return {field->chests.empty() ? 0 : field->chests[0]->transform.Position().x, kLow};
    }
    std::string Situation() const override { return Watchdog::Situation(); }
    std::string Fault() const override { return watchdog_.Fault(); }

    bool InRun() const override {
        // Stores the new state and returns the old one, so the first call in a run is recognized.
        // After the run, `last_` keeps its final values.
        bool began = std::exchange(inRun_, GameController::Initialized());
        if (!inRun_)
            return false;
        if (!began)
            last_ = {}, hp_ = 0;
        // The index is the value of GameState, so the table must follow the order of that enum. A
        // run that is left before its end keeps "quit".
        static constexpr const char* results[] = {"quit", "quit", "lose", "win", "quit", "quit"};
        auto run = GameController::Instance();
        last_.mode = IngameData::ModeName();
        last_.result = results[int(run->State())];
        last_.wave = run->Mode().CurrentWave();
        if (Ref<ShipBase> ship = run->Ship()) {
            int hp = ship->characterHealth->CurrentHp();
            // Compares with the call before, so several hits between two calls count as one.
            // Health of 100, 80, 90, 70 gives two hits. `hp_` starts at 0, so the first reading is
            // never a hit.
            if (hp < hp_)
                ++last_.hits;
            hp_ = hp;
        }
        return true;
    }
    Run LastRun() const override {
        // Counted at the moment of the question, not when the run ended.
        last_.leftOver = PoolManager::InUse();
        return last_;
    }

private:
    static Ref<ShipBase> RunsShip() {
        return GameLoader::Initialized() ? GameLoader::Instance()->ship : nullptr;
    }
    // Returns the run's ship. If the run is still loading, plays frames until the ship is there.
    static Ref<ShipBase> FlyingShip() {
        // Half a minute at 60 frames a second.
        constexpr int kPatience = 30 * 60; // frames
        for (int frames = 0; !RunsShip(); ++frames) {
            if (frames == kPatience)
                throw std::runtime_error("there is no ship");
            Pilot::PlayFrame();
        }
        return RunsShip();
    }
    AutoPilot& Fighter() {
        if (auto care = fightersCare.Asked())
            autoPilot_.care = std::stof(*care);
        return autoPilot_;
    }
    AutoPilot autoPilot_;
    // Mutable, because the engine asks through const methods that still have to update this state.
    mutable Watchdog watchdog_;
    mutable Run last_; // the current run, or the last one
    mutable bool inRun_ = false;
    mutable int hp_ = 0;
};

void InstallGamePilot() {
    // Static, so that the pilot and its record outlive this call.
    static GamePilot pilot;
    Pilot::SetGame(pilot);
}
