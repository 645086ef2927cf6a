#pragma once
#include "foundation/prelude.h"

// The account's level, in a ring that fills to the experience gathered towards the next one.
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
