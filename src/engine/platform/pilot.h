#pragma once
// The pilot plays the real program without a window, as fast as the machine goes, from a short script. It
// knows fingers, texts and waits. What a screen is and how to fight, the game tells it.
#include "engine/object/maths.h"
#include <string>
#include <string_view>

namespace engine {

class Component;
struct Control;

// What the pilot asks of the game. See Pilot::SetGame.
class PilotGame {
public:
    virtual ~PilotGame() = default;

    // This active component, of the class that `until` waits for, is open, and nothing of it moves.
    virtual bool AtRest(const Component&) const { return true; }
    virtual Vec2 Ship() const { return {}; } // where the finger that steers takes hold
    virtual void Fight() {}                  // one frame of playing by itself: steers, taps
    virtual void Take(const std::string& upgrade) { (void)upgrade; } // gives the ship a card
    virtual void Die() {}                                            // the ship, at once
    virtual void Surprise(bool) {} // whether screens may open by themselves: only when a script wants it
    virtual int Owned(const std::string& /*thing*/) const { return 0; } // how many the player has
    // What `save FILE` stands for, below the player's folder.
    virtual std::string SaveFile() const { return "Save.json"; }

    virtual bool PlayDay() { return true; } // as a person would; true: the game is won
    virtual std::string Fault() const {
        return {};
    } // what must never be, whoever plays; asked four times a second

    // For the random player.
    virtual bool Fighting() const { return false; }      // the ship waits for a finger
    virtual Vec2 Prey() const { return {}; }             // a place from which the ship hits something
    virtual std::string Situation() const { return {}; } // changes when the player has got somewhere else

    // From a run's first frame until its last object should be gone. Its report follows.
    virtual bool InRun() const { return false; }
    struct Run {
        std::string mode, result;
        int wave = 0, hits = 0; // hits that it took
        size_t leftOver = 0;    // objects that it should have taken with it
    };
    virtual Run LastRun() const { return {}; }
};

struct Pilot {
    // As a finger would. Control is a text, an object's name or a field's: see FindControl.
    static void Tap(std::string_view control);
    static void Tap(const Control& control);
    static void Steer(Vec2 place); // on the field; the finger needs its time
    static void LetGo();
    static void PlayFrame(); // throws when the game logs an error or has a fault

    // ---- for the program's start and end
    static void SetGame(PilotGame& game); // the game that the pilot asks from now on
    static void PrintWords();
    static bool Begin(const std::string& script, const std::string& resume); // before the first scene
    static void Play();
    static int End(int argc, char** argv); // after the game has closed: the exit code, or another start
};

} // namespace engine
