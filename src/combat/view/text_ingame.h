#pragma once
#include "ui/tween_animation.h"

// One floating text: plays its animation and goes back to its pool.
class TextIngame : public Component {
public:
    Need<Text> txtContent;
    TweenAnimation animation;
    int numberPreload = 10;
    FIELDS(Component, txtContent, animation, numberPreload)

    void Show(std::string_view content);
    float Width(std::string_view content) const; // approximate, in world units
    Vec2 Middle() const;                         // the way from the text's position to its middle
    float Height() const;
};
