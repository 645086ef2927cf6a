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
    virtual bool IsWin() const { return false; }   // the last wave is over, so the ship can't lose
    virtual bool IsTest() const { return false; }  // the test scene: no sounds, drops or reports
    virtual bool IsTrial() const { return false; } // the player tries a ship before buying it
    virtual bool IsTutorial() const { return false; }
    // True in the player's first run after the introduction, because this run is the tutorial's second
    // lesson.
    virtual bool IsSecondLesson() const { return false; }
    virtual float DifficultMultiple() const { return 1; }
    virtual int ExpShipNeed(int level) const { return 100 * level; }

    virtual void OnRemoveEnemy(int score) { (void)score; }
    virtual void CheckWinWave() {}
    // These drop what a dead enemy or chest leaves behind: items, and coins.
    virtual void Droping(const EnemyBase& enemy) { (void)enemy; }
    virtual void DropingChip(const EnemyBase& enemy) { (void)enemy; }
    virtual void DropingChipChest(EnemyType type, Vec2 position, int numberIcon) {
        (void)type, (void)position, (void)numberIcon;
    }
    virtual void AddDropPoint(Vec2 position, int point) { (void)position, (void)point; }
    // Adds an item to the list on the result screen.
    virtual void AddClaimedItem(int id, int amount) { (void)id, (void)amount; }
    virtual bool CountsDefeats() const { return false; } // whether dead enemies count for missions now
    // Called when the ship has no lives left. Closes an open choice of cards and offers the player a revival.
    // In the tutorial it clears the field instead, and the angel comes to help.
    virtual void OnPlayerDie() {}
    // Called when the tutorial's miniboss dies. Hides the display; three real seconds later, the angel comes.
    virtual void OnTutorialBossDie() {}
    virtual void OnShipInPlay() {} // called when the ship has flown in; launches the drones
    // The player may choose one more card. The level bar counts it and then calls ShipLevel::EndLeveluping.
    virtual void OnLevelUp() {}
};
