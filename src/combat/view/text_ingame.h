#pragma once
#include "foundation/prelude.h"

// One floating text: pops up, rises, fades and goes back to its pool.
class TextIngame : public Component {
public:
    Ref<Text> txtContent;
    float rise = 1.2f, duration = 0.6f; // world units, seconds
    FIELDS(Component, txtContent, rise, duration)

    void Show(std::string_view content);
};
