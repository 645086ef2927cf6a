#pragma once
// The rules of one game mode. GameController adds this component to its own object and tells it what happens
// in the run; the mode decides what follows. The mode's routines end with the run.
#include "combat/ingame_data.h"
#include "foundation/stat.h"

class CombatPanel;
class GameController;
enum class EnemyType;

// How many pickups of one kind a wave may drop, and how many it has dropped.
struct DropBudget {
    int number = 0, spawned = 0;
    int Take(int wanted) {
        int taken = std::clamp(number - spawned, 0, wanted);
        spawned += taken;
        return taken;
    }
};
struct DropBudgets {
    DropBudget icon, wrench, material, gear, reroll; // `icon` is for coins
};

class ModeController : public Component {
public:
    FIELDS(Component)
    Ref<GameController> gameManager;

    virtual GameMode Mode() const = 0;
    virtual float DifficultMultiple() const = 0;  // multiplies the stats of new enemies
    virtual int ExpShipNeed(int level) const = 0; // the experience from `level` to the next level

    virtual void Preload() {}                         // fills the pools, behind the loading screen
    virtual void Initialize() = 0;                    // called when the scene has been loaded
    virtual Ref<CombatPanel> OpenCombatPanel() const; // opens the campaign's display by default
    virtual void Start() = 0;                         // called three seconds after the ship began to fly in

    // Called when an enemy has died or left, and for each enemy on the field when the run ends.
    virtual void OnRemoveEnemy(int score) = 0;
    // Checks whether the wave is over, and goes on if it is.
    virtual void CheckWinWave() = 0;
    virtual bool CountsDefeats() const { return false; } // whether missions count the enemies of this wave
    virtual void NextWave() = 0;
    virtual bool IsCompleted() const = 0;       // the last wave is over, or its boss has no hit points left
    virtual int CurrentWave() const = 0;        // counted from 1; 0 before the first wave
    virtual int MaxWave() const { return 0; }   // 0 in modes that don't show the number of waves
    virtual int TimeLimit() const { return 0; } // seconds; 0: no limit
    // The experience that the account gets for this run: 1 is as much as for a won zone.
    virtual float ExpRate(bool isWin, bool isSkiped) const = 0;

    virtual void OnPlayerRevive() {}
    virtual void OnLevelUp() {}
    virtual void OnTakeScore(int score) { (void)score; } // a coin reached the ship

    // ---- what dead enemies drop
    virtual DropBudgets* Budgets() { return nullptr; } // null: the number of pickups isn't limited
    virtual int GetChipInIcon() const { return ChipInIcon(DifficultMultiple()); } // coins in one pickup
    // The coins in each pickup that a chest drops.
    virtual int GetChipInChest(EnemyType type, int numberIcon) const;
    virtual bool CoinsGiveExp() const { return true; }

    // Ends the run: pays the bonus for its coins and clears the field. Then Win or Lose is called, unless the
    // player has quit.
    void Finish();
    virtual void Win() = 0;
    virtual void Lose() = 0;

    int ChipGain() const { return chipGain_; } // the coin bonus that Finish paid

    // Each dead enemy except a boss gives drop points, and 1000 points drop a piece of gear.
    static constexpr int maxDropPoint = 1000;
    bool dropable = false; // enemies give drop points; true if the campaign's current zone is the newest
    void AddDropPoint(Vec2 position, int point);

    bool IsPaused() const; // true in a pause and after the run's end: nothing must be spawned

protected:
    // Waits while the ship is dead or the run is paused. Once the run is over, this routine never ends.
    Routine WhilePlaying();
    static void AddPassExp(int points);
    // tools/balance/rules.py has the same formula: coins_in_icon.
    static int ChipInIcon(float multipler) { return Bounded(std::ceil((multipler * 0.2f + 0.8f) * 5)); }
    static void GoHome();

private:
    int chipGain_ = 0, dropPoint_ = 0;
};

// Makes the class of a mode known to the game. Each mode's source file has such a line:
// MODE(Conqueror, ConquerorModeController);
#define MODE(NAME, CLASS)                                                                                    \
    static const GameModes registered##CLASS(                                                                \
        GameMode::NAME, [](Object& run) -> Ref<ModeController> { return run.Add<CLASS>(); })

struct GameModes {
    using Add = Ref<ModeController> (*)(Object&);
    static inline Add add[kGameModes] = {};
    GameModes(GameMode mode, Add how) { add[size_t(mode)] = how; }
};
