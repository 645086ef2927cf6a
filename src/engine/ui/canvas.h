#pragma once
#include "engine/draw/painter.h"
#include "engine/ui/rect.h"

namespace engine {

// On a root: the interface below it fills the camera's view, `reference.x` canvas units across. Below another
// canvas: draws and hears touches in a layer of its own while `overrideSorting` is on, as the tutorial lifts
// what it points at. Switch the component off and the element lies among its neighbours again.
class Canvas : public Renderer {
public:
    bool overrideSorting = false;
    Vec2 reference{1080, 1920};
    float match = 0; // 0: the reference width always fits; 1: the height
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

// Fades and switches off everything below it together.
class CanvasGroup : public Component {
public:
    float alpha = 1;            // at 0, touches go through as well
    bool interactable = true;   // off: buttons below don't answer, but still catch the touch
    bool blocksRaycasts = true; // off: touches go through
    FIELDS(Component, alpha, interactable, blocksRaycasts)
    void Check() const override { RequireRect(*this); }
};

// Cuts off what lies outside its own rectangle, for the eye and for touches.
class Mask : public Component {
public:
    FIELDS(Component)
    void Check() const override { RequireRect(*this); }
};

} // namespace engine
