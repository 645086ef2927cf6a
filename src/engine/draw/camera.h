#pragma once
#include "engine/draw/screen.h"
#include "engine/object/object.h"

namespace engine {

// Looks at the play field from above. The camera that was switched on last is the main one.
class Camera : public Component {
public:
    float orthographicSize = 18.2f; // half the height of the view, in world units
    Color background{0.03f, 0.04f, 0.1f, 1};
    FIELDS(Component, orthographicSize, background)

    static Ref<Camera> Main();
    float Aspect() const;                   // width / height
    Vec2 ViewportToWorld(Vec2 share) const; // 0 0 is the lower left corner, 1 1 the upper right
    Vec2 WorldToViewport(Vec2 place) const;
    Vec2 ScreenToWorld(Vec2 pixel) const; // pixels from the upper left
    Vec2 WorldToScreen(Vec2 place) const;

private:
    void Attach(bool on) override;
};

} // namespace engine
