#pragma once
#include "foundation/prelude.h"

// Makes the button on its object open a popup or a whole screen.
class ButtonOpen : public Component {
public:
    std::string frame;    // the class of the popup or screen
    bool isPanel = false; // opens a whole screen above the present one
    bool instead = false; // the popup replaces the one that is open
    FIELDS(Component, frame, isPanel, instead)

    void Check() const override;
    void OnCreate() override;
};
