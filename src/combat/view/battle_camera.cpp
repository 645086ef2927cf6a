#include "combat/view/battle_camera.h"
#include "combat/game_loader.h"
#include "combat/play_field.h"
#include "combat/ship/ship_base.h"

COMPONENT(CameraFixSize);
COMPONENT(CameraFollowShip);

void CameraFixSize::OnCreate() {
    ConfigIngameData::borderH = ConfigIngameData::borderW * float(Screen::Height()) / float(Screen::Width());
    Get<Camera>()->orthographicSize = ConfigIngameData::borderH / 2;
}

void CameraFollowShip::OnLateFrame() {
    Ref<ShipBase> ship = GameLoader::Instance()->ship;
    if (!ship)
        return;
    Ref<Camera> camera = Get<Camera>();
    float room = std::max(ConfigIngameData::borderW / 2 - camera->orthographicSize * camera->Aspect(), 0.0f);
    Vec2 place = transform.Position(), wanted{ship->transform.Position().x, place.y};
    place = SmoothDamp(place, wanted, velocity_, smoothTime, maxSpeed, Clock::delta);
    transform.SetPosition({std::clamp(place.x, -room, room), place.y});
}
