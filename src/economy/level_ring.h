#pragma once
#include "foundation/prelude.h"

// Shows the account's level in a ring, which fills with the experience towards the next level.
class LevelRing : public Component {
public:
    Need<Text> levelText;
    Need<Image> processImage;
    FIELDS(Component, levelText, processImage)

    void OnCreate() override;
    void OnEnable() override { SetProgression(); }

private:
    void SetProgression();
};
