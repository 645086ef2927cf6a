#pragma once
// The ship's level in this run. Coins are experience, and each level is a card to choose. The level bar plays
// its part: it hears onLeveling, fills up, calls LevelUp, counts one more card and calls EndLeveluping.
#include "combat/object_base.h"

class ShipLevel : public ObjectPart {
public:
    int startLevel = 1;
    FIELDS(ObjectPart, startLevel)

    int currentLevel = 1;
    int currentUpgradeLevel = 1; // up to here cards have been chosen
    float currentEXP = 0, totalEXP = 0;

    Event<float> onNumberExpChanged, onPercentExpChanged; // toward the next level
    Event<int> onLevelChanged;
    Event<> onLeveling;

    int UpgradePoint() const { return currentLevel - currentUpgradeLevel; } // cards to choose
    bool HasUpgradePoint() const { return UpgradePoint() > 0; }
    bool HasMustChooseAttackMod() const {
        return currentUpgradeLevel == startLevel;
    } // the first card is a gun
    int ExpNeedNextLevel() const;

    void AddExp(float exp); // one level at most: the rest waits for the next coin
    void StartLeveluping(); // one level more, whatever the experience
    void LevelUp();
    void EndLeveluping();

    void Initialize() override { currentLevel = currentUpgradeLevel = startLevel; }

private:
    void TellExp();
    bool isLeveling_ = false; // the bar is still showing the last one
};
