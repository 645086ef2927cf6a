#pragma once
#include "foundation/prelude.h"

// Shows how many pictures are drawn in a second.
class TempSetFPSTarget : public Component {
public:
    Need<Text> fpsText;
    bool showFPS = false;
    FIELDS(Component, fpsText, showFPS)

    void OnStart() override { fpsText->object.SetActive(showFPS); }
    void OnFrame() override;

private:
    float deltaTime_ = Screen::SecondsBetweenPictures(); // smoothed, so that the shown number doesn't jump
};
