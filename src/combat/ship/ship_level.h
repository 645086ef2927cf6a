#pragma once
// The ship's level in this run. Coins give experience, and for each level the player chooses a card. The
// level bar is part of each level-up: after onLeveling it fills up, calls LevelUp, counts one more card and
// calls EndLeveluping.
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
    // True until the player has chosen the first card, which must be a gun.
    bool HasMustChooseAttackMod() const { return currentUpgradeLevel == startLevel; }
    int ExpNeedNextLevel() const;

    void AddExp(float exp); // one call gains one level at most, however large `exp` is
    void StartLeveluping(); // gains a level, even if the experience isn't enough
    void LevelUp();
    void EndLeveluping();

    void Initialize() override { currentLevel = currentUpgradeLevel = startLevel; }

private:
    void TellExp();
    bool isLeveling_ = false; // the level bar still shows the last level-up
};
