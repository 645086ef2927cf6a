#pragma once
#include "engine/draw/painter.h"
#include "engine/ui/rect.h"

namespace engine {

// On a root object: makes the interface below it fill the camera's view, `reference.x` canvas units across.
// Below another canvas: while it is enabled and `overrideSorting` is on, its element is drawn and touched in
// a layer of its own. In this way the tutorial lifts the element that it points at.
class Canvas : public Renderer {
public:
    bool overrideSorting = false;
    Vec2 reference{1080, 1920};
    float match = 0; // 0: the reference width always fits; 1: the reference height does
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
    bool interactable = true;   // off: controls below don't react, but still catch the touch
    bool blocksRaycasts = true; // off: touches go through
    FIELDS(Component, alpha, interactable, blocksRaycasts)
    void Check() const override { RequireRect(*this); }
};

// Hides those parts of the elements below it that lie outside its own rectangle. They can't be touched
// either.
class Mask : public Component {
public:
    FIELDS(Component)
    void Check() const override { RequireRect(*this); }
};

} // namespace engine
