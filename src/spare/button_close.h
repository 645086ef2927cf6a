#pragma once
// Nothing in the game uses this file yet, because each BasePopup itself listens to its close button.
#include "ui/frames/frame.h"

// Makes the button on its object close the screen that it is on.
class ButtonClose : public Component {
public:
    FIELDS(Component)
    void OnCreate() override;
};

// Makes the button on its object do what the back key does in the button's layer.
class ButtonBack : public Component {
public:
    FIELDS(Component)
    void OnCreate() override;
};
