#pragma once
#include "../draw/renderer.h"
#include "rect.h"

namespace engine {

// On a root: the interface below it fills the camera's view, `width` canvas units across. Below another
// canvas: draws and hears touches in a layer of its own (`overrideSorting`), as the tutorial lifts what it
// points at.
class Canvas : public Component {
public:
    SortingLayer sortingLayer{"UI"};
    int order = 0;
    bool overrideSorting = false;
    Vec2 reference{1080, 1920};
    float match = 0; // 0: the reference width always fits; 1: the height
    FIELDS(Component, sortingLayer, order, overrideSorting, reference, match)

    void OnCreate() override;
    void OnLateFrame() override;
};

// Fades and switches off everything below it together.
class CanvasGroup : public Component {
public:
    float alpha = 1;
    bool interactable = true;   // off: buttons below don't answer, but still catch the touch
    bool blocksRaycasts = true; // off: touches go through
    FIELDS(Component, alpha, interactable, blocksRaycasts)
};

} // namespace engine
