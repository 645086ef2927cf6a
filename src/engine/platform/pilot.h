#pragma once
// The pilot plays the real program from a short script, without a window and as fast as the machine can. By
// itself it can touch, read texts and wait. PilotGame tells it what a screen is and how to fight.
#include "engine/object/maths.h"
#include <string>
#include <string_view>

namespace engine {

class Component;
struct Control;

// The functions that the pilot needs from the game that it plays. See Pilot::SetGame.
class PilotGame {
public:
    virtual ~PilotGame() = default;

    // Whether this component is open and no longer moves. The script's `until CLASS` waits for that.
    virtual bool AtRest(const Component&) const { return true; }
    virtual Vec2 Ship() const { return {}; } // where the ship is; a finger begins to steer there
    virtual void Fight() {}                  // steers or taps by itself, for one frame
    virtual void Take(const std::string& upgrade) { (void)upgrade; } // gives the ship a card
    virtual void Die() {}                                            // the ship loses all its hit points
    virtual void Surprise(bool) {} // whether popups may open by themselves, as for a player
    // How many of this thing the player has.
    virtual int Owned(const std::string& /*thing*/) const { return 0; }
    // The file in the player's folder that `save FILE` replaces.
    virtual std::string SaveFile() const { return "Save.json"; }

    // Plays a whole day as a person would; returns whether the game has been won.
    virtual bool PlayDay() { return true; }
    // Called four times a second. Returns what is wrong with the game, or an empty text.
    virtual std::string Fault() const { return {}; }

    // Only the random player calls these three functions.
    virtual bool Fighting() const { return false; } // whether a finger can steer the ship now
    virtual Vec2 Prey() const { return {}; }        // a place from which the ship hits an enemy or a chest
    // Describes where the player is. The text changes with the scene, the open screens and the wave.
    virtual std::string Situation() const { return {}; }

    // True from a run's first frame until the game has cleared the run away. Then the pilot prints LastRun.
    virtual bool InRun() const { return false; }
    struct Run {
        std::string mode, result;
        int wave = 0, hits = 0; // how often the ship was hit
        size_t leftOver = 0;    // objects of the run that still exist after its end
    };
    virtual Run LastRun() const { return {}; }
};

struct Pilot {
    // Taps as a finger would. `control` is a text, or the name of an object or field: see FindControl.
    static void Tap(std::string_view control);
    static void Tap(const Control& control);
    static void Steer(Vec2 place); // moves the finger towards this place on the field, for one frame
    static void LetGo();
    static void PlayFrame(); // throws if the game logs an error or has a fault

    // ---- for the program's start and end
    static void SetGame(PilotGame& game); // the game that the pilot plays from now on
    static void PrintWords();
    static bool Begin(const std::string& script, const std::string& resume); // call it before the first scene
    static void Play();
    // Call it after the game has closed. Returns the exit code, or restarts the program.
    static int End(int argc, char** argv);
};

} // namespace engine
