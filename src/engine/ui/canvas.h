#pragma once
#include "engine/draw/painter.h"
#include "engine/ui/rect.h"

namespace engine {

// An interface that fills the camera's view. A canvas inside another one works only while `overrideSorting`
// is on: it then puts its element into another sorting layer. The lessons use this to show a control in front
// of everything else.
class Canvas : public Renderer {
public:
    bool overrideSorting = false;
    Vec2 reference{1080, 1920};
    float match = 0; // 0: the view is always `reference.x` wide; 1: it is always `reference.y` high
    FIELDS(Renderer, overrideSorting, reference, match)

    void Check() const override { RequireRect(*this); }
    void OnCreate() override { FollowCamera(); }
    void OnLateFrame() override { FollowCamera(); }
    void Paint(Painter& painter) override;

private:
    friend struct Interface;
    void Attach(bool on) override;
    void FollowCamera();
    bool IsRoot() const;
    bool DrawsItself() const;
};

// Fades or disables its element together with all elements inside it.
class CanvasGroup : public Component {
public:
    float alpha = 1;            // 0: invisible, and touches go through
    bool interactable = true;   // off: controls don't react, but still catch the touch
    bool blocksRaycasts = true; // off: touches go through
    FIELDS(Component, alpha, interactable, blocksRaycasts)
    void Check() const override { RequireRect(*this); }
};

// Cuts its children off at the edges of its own rectangle. What is cut off can't be touched either.
class Mask : public Component {
public:
    FIELDS(Component)
    void Check() const override { RequireRect(*this); }
};

} // namespace engine
