/*
 * Tracks the enabled cameras and converts between world places, shares of the view and pixels.
 * Pixel conversions go through the shares and turn y over, because pixels count downwards.
 */
#include "engine/draw/camera.h"

namespace engine {

COMPONENT(Camera);

static auto& cameras = *new std::vector<Camera*>; // the enabled ones, the newest last

void Camera::Attach(bool on) {
    if (on)
        cameras.push_back(this);
    else
        std::erase(cameras, this);
}

// When the newest camera is switched off, the one enabled before it takes over.
Ref<Camera> Camera::Main() { return cameras.empty() ? nullptr : cameras.back(); }

float Camera::Aspect() const { return float(Screen::Width()) / float(Screen::Height()); }

Vec2 Camera::ViewportToWorld(Vec2 share) const {
    Vec2 half{orthographicSize * Aspect(), orthographicSize};
    // Maps shares from 0..1 to -1..1: a y of 0.75 lies half of orthographicSize above the camera.
    return transform.Position() + (share * 2 - Vec2{1, 1}) * half;
}
Vec2 Camera::WorldToViewport(Vec2 place) const {
    Vec2 way = place - transform.Position();
    return {0.5f + way.x / (2 * orthographicSize * Aspect()), 0.5f + way.y / (2 * orthographicSize)};
}
Vec2 Camera::ScreenToWorld(Vec2 pixel) const {
    return ViewportToWorld({pixel.x / float(Screen::Width()), 1 - pixel.y / float(Screen::Height())});
}
Vec2 Camera::WorldToScreen(Vec2 place) const {
    Vec2 share = WorldToViewport(place);
    return {share.x * float(Screen::Width()), (1 - share.y) * float(Screen::Height())};
}

} // namespace engine
