#pragma once
// The code of a fight calls these functions to ask about the run and to report events to it. The run
// controller overrides them. Where there is no run, as in menus, the defaults apply.
#include "foundation/event_key.h"
#include "foundation/provided.h"

class EnemyBase;
enum class EnemyType;

class Run : public Provided<Run> {
public:
    virtual GameState State() const { return GameState::None; }
    virtual bool IsWin() const { return false; }      // the last wave is over, so the ship can't lose
    virtual bool IsTest() const { return false; }     // the test scene, which has no drops and few sounds
    virtual bool IsTrial() const { return false; }    // the player tries a ship before buying it
    virtual bool IsTutorial() const { return false; } // the introduction: a new player's first run
    // True in the player's first run after the introduction. This run is the second lesson.
    virtual bool IsSecondLesson() const { return false; }
    virtual float DifficultMultiple() const { return 1; }
    virtual int ExpShipNeed(int level) const { return 100 * level; }

    virtual void OnRemoveEnemy(int score) { (void)score; }
    virtual void CheckWinWave() {}
    // These functions drop the items and coins of dead enemies and chests.
    virtual void Droping(const EnemyBase& enemy) { (void)enemy; }
    virtual void DropingChip(const EnemyBase& enemy) { (void)enemy; }
    virtual void DropingChipChest(EnemyType type, Vec2 position, int numberIcon) {
        (void)type, (void)position, (void)numberIcon;
    }
    virtual void AddDropPoint(Vec2 position, int point) { (void)position, (void)point; }
    // Adds an item to the list on the result screen.
    virtual void AddClaimedItem(int id, int amount) { (void)id, (void)amount; }
    virtual bool CountsDefeats() const { return false; } // whether dead enemies count for missions now
    // Called when the ship has no lives left. Offers the player a revival, or ends the run. In the
    // introduction, the angel comes to help instead.
    virtual void OnPlayerDie() {}
    // Called when the introduction's miniboss dies. The angel comes three seconds later.
    virtual void OnTutorialBossDie() {}
    virtual void OnShipInPlay() {} // called when the ship has flown in; launches the drones
    // Called at each level-up. Lets the player choose a card.
    virtual void OnLevelUp() {}
};
