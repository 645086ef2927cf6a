#pragma once
// The rules of one game mode. The run controller puts it beside itself and tells it what happens; it decides
// what that means. Its routines end with the run.
#include "combat/ingame_data.h"
#include "foundation/stat.h"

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
    virtual float DifficultMultiple() const = 0;  // scales the stats of what is spawned now
    virtual int ExpShipNeed(int level) const = 0; // the experience needed to leave `level`

    virtual void Preload() {}                         // fills the pools, behind the loading screen
    virtual void Initialize() = 0;                    // as soon as the scene stands
    virtual Ref<CombatPanel> OpenCombatPanel() const; // the default is the campaign's
    virtual void Start() = 0;                         // three seconds after the ship began to fly in

    // An enemy died or left; also called when the run's end clears the field.
    virtual void OnRemoveEnemy(int score) = 0;
    virtual void CheckWinWave() = 0;                     // something left: is the wave over?
    virtual bool CountsDefeats() const { return false; } // missions count the enemies that leave now
    virtual void NextWave() = 0;
    virtual bool IsCompleted() const = 0;       // the last wave is over, from its boss's empty bar on
    virtual int CurrentWave() const = 0;        // from 1; 0 before the first
    virtual int MaxWave() const { return 0; }   // 0: the waves never end
    virtual int TimeLimit() const { return 0; } // seconds; 0: none
    // The account's experience for this run: 1 is that of a zone won.
    virtual float ExpRate(bool isWin, bool isSkiped) const = 0;

    virtual void OnPlayerRevive() {}
    virtual void OnLevelUp() {}
    virtual void OnTakeScore(int score) { (void)score; } // a coin reached the ship

    // ---- what falls out of the dead
    virtual DropBudgets* Budgets() { return nullptr; } // without budgets the rules alone decide
    virtual int GetChipInIcon() const { return ChipInIcon(DifficultMultiple()); } // coins in one pickup
    virtual int GetChipInChest(EnemyType type, int numberIcon) const; // coins in each pickup of a chest
    virtual bool CoinsGiveExp() const { return true; }

    // The run is over: pays the bonus for its coins and clears the field. Win or Lose follow, unless the player
    // just left.
    void Finish();
    virtual void Win() = 0;
    virtual void Lose() = 0;

    int ChipGain() const { return chipGain_; } // the coin bonus that Finish paid

    // Kills earn drop points, and each 1000 of them drop a piece of gear, but only in the newest zone.
    static constexpr int maxDropPoint = 1000;
    bool dropable = false;
    void AddDropPoint(Vec2 position, int point);

    bool IsPaused() const; // also when the run is over: nothing is spawned then

protected:
    Routine WhilePlaying(); // waits while the ship is dead or the run is paused
    static void AddPassExp(int points);
    static int ChipInIcon(float multipler) { return Bounded(std::ceil((multipler * 0.2f + 0.8f) * 5)); }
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
    static inline Add add[kGameModes] = {};
    GameModes(GameMode mode, Add how) { add[size_t(mode)] = how; }
};
