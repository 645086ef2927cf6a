#pragma once
// No button uses these yet: a BasePopup names its closeButton.
#include "ui/frames/frame.h"

// Makes the button on its object close the screen that it is on.
class ButtonClose : public Component {
public:
    FIELDS(Component)
    void OnCreate() override;
};

// Makes the button on its object do the same as the back key on this layer.
class ButtonBack : public Component {
public:
    FIELDS(Component)
    void OnCreate() override;
};
