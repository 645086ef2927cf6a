#pragma once
#include "foundation/prelude.h"

// Makes the button on its object open a popup or a whole screen.
class ButtonOpen : public Component {
public:
    std::string frame;    // the class of the popup or screen
    bool isPanel = false; // `frame` is a whole screen, not a popup
    bool instead = false; // the popup replaces the one that is open
    FIELDS(Component, frame, isPanel, instead)

    void Check() const override;
    void OnCreate() override;
};
