/*
 * Fits the camera to the field's width, and follows a target sideways with damping. Both followers
 * share Follow, which limits the result to the field.
 */
#include "combat/view/battle_camera.h"
#include "combat/game_loader.h"
#include "combat/play_field.h"
#include "combat/ship/ship_base.h"

COMPONENT(CameraFixSize);
COMPONENT(CameraFollowTarget);
COMPONENT(CameraFollowShip);

void CameraFixSize::OnCreate() {
    ConfigIngameData::borderH = ConfigIngameData::borderW * float(Screen::Height()) / float(Screen::Width());
    Get<Camera>()->orthographicSize = ConfigIngameData::borderH / 2;
}

void CameraFollowTarget::OnLateFrame() {
    Follow(target ? target->Position() : Camera::Main()->transform.Position(),
           std::numeric_limits<float>::infinity());
}

void CameraFollowTarget::Follow(Vec2 followed, float maxSpeed) {
    Ref<Camera> camera = Camera::Main();
    // Half the field's width minus half the view's width. A view as wide as the field leaves 0,
    // which holds the camera at x = 0.
    float room = std::max(ConfigIngameData::borderW / 2 - camera->orthographicSize * camera->Aspect(), 0.0f);
    Vec2 place = transform.Position(), wanted = followed * Vec2{distanceMultiX, distanceMultiY};
    // Only x is used; the height never changes.
    float x = SmoothDamp(place, wanted, velocity_, smoothTime, maxSpeed, Clock::delta).x;
    transform.SetPosition({std::clamp(x, -room, room), place.y});
}

void CameraFollowShip::OnLateFrame() {
    if (Ref<ShipBase> ship = GameLoader::Instance()->ship)
        Follow(ship->transform.Position(), maxSpeed);
}
