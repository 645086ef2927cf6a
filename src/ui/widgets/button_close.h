#pragma once
#include "ui/frames/frame.h"

// Beside a button: it closes the screen that it is on.
class ButtonClose : public Component {
public:
    FIELDS(Component)
    void OnCreate() override;
};

// Beside a button: it opens a popup, or a whole screen.
class ButtonOpen : public Component {
public:
    std::string frame; // its class
    bool isPanel = false;
    bool instead = false; // of the popup that is open
    FIELDS(Component, frame, isPanel, instead)
    void OnCreate() override;
};

// Beside a button: it does what the back key would do on this layer.
class ButtonBack : public Component {
public:
    FIELDS(Component)
    void OnCreate() override;
};
