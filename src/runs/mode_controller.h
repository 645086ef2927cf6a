#pragma once
// The rules of one game mode. The run controller puts it beside itself and tells it what happens; it decides
// what that means. Its routines end with the run.
#include "combat/ingame_data.h"
#include "foundation/prelude.h"

class CombatPanel;
class GameController;
enum class EnemyType;

// Pickups of one kind that a wave may still drop.
struct DropBudget {
    int number = 0, spawned = 0;
    int Take(int wanted) {
        int taken = std::clamp(number - spawned, 0, wanted);
        spawned += taken;
        return taken;
    }
};
struct DropBudgets {
    DropBudget icon, wrench, material, gear, reroll; // icon: coins
};

class ModeController : public Component {
public:
    FIELDS(Component)
    Ref<GameController> gameManager;

    virtual GameMode Mode() const = 0;
    virtual float DifficultMultiple() const = 0;  // of the stats of what comes now
    virtual int ExpShipNeed(int level) const = 0; // to leave it

    virtual void Preload() {}                         // the pools, behind the loading screen
    virtual void Initialize() = 0;                    // as soon as the scene stands
    virtual Ref<CombatPanel> OpenCombatPanel() const; // the campaign's
    virtual void Start() = 0;                         // three seconds after the ship began to fly in

    virtual void OnRemoveEnemy(int score) = 0; // it died or left; also when the run's end clears the field
    virtual void CheckWinWave() = 0;           // something left: is the wave over?
    virtual bool CountsDefeats() const { return false; } // missions count what leaves now
    virtual void NextWave() = 0;
    virtual bool IsCompleted() const = 0;       // this is the last wave
    virtual int CurrentWave() const = 0;        // from 1; 0 before the first
    virtual int MaxWave() const { return 0; }   // 0: they go on without end
    virtual int TimeLimit() const { return 0; } // seconds; 0: none
    // The account's experience for this run: 1 is that of a zone won.
    virtual float ExpRate(bool isWin, bool isSkiped) const = 0;

    virtual void OnPlayerRevive() {}
    virtual void OnLevelUp() {}
    virtual void OnTakeScore(int score) { (void)score; } // of a coin that reached the ship

    // ---- what falls out of the dead
    virtual DropBudgets* Budgets() { return nullptr; } // none: as much as the rules say
    virtual int GetChipInIcon() const { return ChipInIcon(DifficultMultiple()); } // coins in one pickup
    virtual int GetChipInChest(EnemyType type, int numberIcon) const;             // in each one of a chest
    virtual bool CoinsGiveExp() const { return true; }

    // The run is over: pays the bonus for its coins and clears the field. Win or Lose follow, unless the player
    // just left.
    void Finish();
    virtual void Win() = 0;
    virtual void Lose() = 0;

    int ChipGain() const { return chipGain_; } // that bonus

    // Kills add up; each time they pass 1000 a piece of gear falls. Only in the newest zone.
    static constexpr int maxDropPoint = 1000;
    bool dropable = false;
    void AddDropPoint(Vec2 position, int point);

    bool IsPaused() const; // or the run is over: nothing new comes

protected:
    Routine WhilePlaying(); // while the ship is gone or cards are chosen, the mode stands still
    static void AddPassExp(int points);
    static int ChipInIcon(float multipler) { return int(std::ceil((multipler * 0.2f + 0.8f) * 5)); }
    static void GoHome();

private:
    int chipGain_ = 0, dropPoint_ = 0;
};

// A mode makes itself known in its own source file: MODE(Conqueror, ConquerorModeController);
#define MODE(NAME, CLASS)                                                                                    \
    static const GameModes registered##CLASS(                                                                \
        GameMode::NAME, [](Object& run) -> Ref<ModeController> { return run.Add<CLASS>(); })

struct GameModes {
    using Add = Ref<ModeController> (*)(Object&);
    static inline Add add[4] = {};
    GameModes(GameMode mode, Add how) { add[size_t(mode)] = how; }
};
