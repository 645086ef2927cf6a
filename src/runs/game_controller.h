#pragma once
// One run, from the loading screen to its result. This class handles pause, death, revival, victory and
// defeat; the mode decides what follows. All delays are routines of this component, so that the run's end
// stops them.
//
//   None -> Playing <-> Pause         by the pause popup and the choice of cards
//           Playing  -> Revive -> Playing, once
//           Playing  -> Win    Playing, Revive -> Lose    these two states are final
#include "app/scene_loader.h"
#include "combat/run.h"
#include "economy/item.h"
#include "foundation/singleton.h"
#include "runs/mode_controller.h"

class GameLoader;
class ShipBase;

class GameController : public SingletonBind<GameController>, public Run, public ComingRun {
public:
    Need<GameLoader> gameLoader;
    bool isTest = false; // the developers' test scene: no waves, and the mode isn't told what happens
    FIELDS(SingletonBind<GameController>, gameLoader, isTest)

    bool isTrial = false;   // the player tries a ship that he doesn't own
    int reviveTime = 0;     // how often the player was revived
    bool isDroping = false; // a coin is flying to the ship, so the next wave comes later

    ModeController& Mode() const { return *mode_; }
    // Returns the run's mode. If it is of another class, logs an error and returns null.
    template <class T> Ref<T> GetModeController() const {
        T* mode = As<T>(*mode_);
        if (!mode)
            LogError("Get Wrong GameController!!! This is " + std::string(mode_->TypeName()) + " not " +
                     ClassName(typeid(T)));
        return mode;
    }

    Ref<CombatPanel> Combat() const { return panel_; }
    Ref<ShipBase> Ship() const; // null before it is spawned and after the run's end

    bool CanPause() const; // false before the start, while the ship is dead, and after the end

    // The functions that change the state do nothing when the diagram at the top of this file doesn't allow
    // the change.
    void Pause();
    void Resume();
    void Revive();
    void Win();
    void WinNow();                          // called when the player leaves after the last wave
    void Lose(bool forceLose = false);      // with `forceLose`, also ends a paused run
    void QuitGame();                        // from the pause popup: shows no result, but pays the coin bonus
    void NextWave();                        // called when the angel has left
    void NextWaveCheat();                   // for developers: clears the field and skips to the next wave
    bool IsOver() const { return isOver_; } // won, lost or left

    // The items that the run has brought, merged by id, for the result.
    void AddClaimedItem(int id, int amount) override;
    void AddClaimedItem(const ItemClaim& item) { AddClaimedItem(item.id, item.amount); }
    const std::vector<ItemStack>& ItemClaimedCollector() const { return itemClaimedCollector_; }

    // ---- for the fight: see combat/run.h
    GameState State() const override { return state_; }
    bool IsWin() const override;
    bool IsTest() const override { return isTest; }
    bool IsTrial() const override { return isTrial; }
    bool IsTutorial() const override;
    bool IsSecondLesson() const override;
    float DifficultMultiple() const override;
    int ExpShipNeed(int level) const override;
    void OnRemoveEnemy(int score) override;
    void CheckWinWave() override;
    void Droping(const EnemyBase& enemy) override;
    void DropingChip(const EnemyBase& enemy) override;
    void DropingChipChest(EnemyType type, Vec2 position, int numberIcon) override;
    void AddDropPoint(Vec2 position, int point) override;
    bool CountsDefeats() const override;
    void OnPlayerDie() override;
    void OnTutorialBossDie() override;
    void OnShipInPlay() override;
    void OnLevelUp() override;

    void OnAwake() override;
    void OnStart() override;
    void OnDestroy() override;

private:
    static constexpr Vec2 shipSpawnPosition{0, -15};

    std::vector<Action<>> PreloadSteps() override;
    Routine Open();
    void StartGame();
    Routine Begin();
    Routine OfferRevival();
    bool HasTimeForRevival() const;
    void RescueNewcomer();
    void SetState(GameState state);
    void Finish();
    void PayWhatIsDue(); // pays the player for the run when he closes the program

    Ref<ModeController> mode_;
    Ref<CombatPanel> panel_;
    GameState state_ = GameState::None;
    bool isOver_ = false; // the run is won, lost or left
    Hold standstill_;     // stops the game's clock in a pause and while a revival is offered
    bool diedInPause_ = false;
    std::vector<ItemStack> itemClaimedCollector_;
};
