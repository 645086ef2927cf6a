#pragma once
// The run around a fight, as the fight sees it. The run controller answers; where there is no run, in menus
// and while pools are filled, everything is neutral.
#include "foundation/event_key.h"
#include "foundation/provided.h"

class EnemyBase;
enum class EnemyType;

class Run : public Provided<Run> {
public:
    virtual GameState State() const { return GameState::None; }
    virtual bool IsWin() const { return false; }   // the last wave is over, and nothing can go wrong any more
    virtual bool IsTest() const { return false; }  // the test scene: no sounds, drops or reports
    virtual bool IsTrial() const { return false; } // the player tries a ship before buying it
    virtual bool IsTutorial() const { return false; }
    virtual bool IsSecondLesson() const { return false; } // the first run after the introduction
    virtual float DifficultMultiple() const { return 1; }
    virtual int ExpShipNeed(int level) const { return 100 * level; }

    virtual void OnRemoveEnemy(int score) { (void)score; }
    virtual void CheckWinWave() {}
    // What a dead enemy leaves behind, and the coins that it carried.
    virtual void Droping(const EnemyBase& enemy) { (void)enemy; }
    virtual void DropingChip(const EnemyBase& enemy) { (void)enemy; }
    virtual void DropingChipChest(EnemyType type, Vec2 position, int numberIcon) {
        (void)type, (void)position, (void)numberIcon;
    }
    virtual void AddDropPoint(Vec2 position, int point) { (void)position, (void)point; }
    virtual void AddClaimedItem(int id, int amount) { (void)id, (void)amount; } // for the result's list
    virtual bool CountsDefeats() const { return false; } // missions count what leaves the field now
    // The ship has no lives left: an open choice of cards closes, and the player is asked for a revival. In
    // the tutorial the field is cleared and help comes instead.
    virtual void OnPlayerDie() {}
    // The tutorial's miniboss is down: the display goes, and help comes three real seconds later.
    virtual void OnTutorialBossDie() {}
    virtual void OnShipInPlay() {} // the ship's fly-in is over, so the drones are launched
    // One more card to choose: the level bar counts it, then calls ShipLevel::EndLeveluping.
    virtual void OnLevelUp() {}
};
