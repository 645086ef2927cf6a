#pragma once
// The ship's level in this run. Coins give experience. For each new level, the player chooses a card. A
// level-up calls StartLeveluping, LevelUp and EndLeveluping. Between these calls, the level bar is animated.
#include "combat/object_base.h"

class ShipLevel : public ObjectPart {
public:
    int startLevel = 1;
    FIELDS(ObjectPart, startLevel)

    int currentLevel = 1;
    int currentUpgradeLevel = 1; // the player has chosen the cards up to this level
    float currentEXP = 0, totalEXP = 0;

    // The experience toward the next level, as a number and as a share.
    Event<float> onNumberExpChanged, onPercentExpChanged;
    Event<int> onLevelChanged;
    Event<> onLeveling;

    int UpgradePoint() const { return currentLevel - currentUpgradeLevel; } // number of cards to choose
    bool HasUpgradePoint() const { return UpgradePoint() > 0; }
    // True until the player has chosen the first card, which must be a shot pattern.
    bool HasMustChooseAttackMod() const { return currentUpgradeLevel == startLevel; }
    int ExpNeedNextLevel() const;

    void AddExp(float exp); // raises the level by 1 at most, however large `exp` is
    void StartLeveluping(); // raises the level by 1, whatever the experience is
    void LevelUp();
    void EndLeveluping();

    void Initialize() override { currentLevel = currentUpgradeLevel = startLevel; }

private:
    void TellExp();
    bool isLeveling_ = false; // the level bar is showing a level-up
};
