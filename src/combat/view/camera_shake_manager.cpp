/*
 * Plays one camera shake at a time, chosen by type from typeInfors. ShakeCamera checks the
 * settings, Shake runs the tween, and OnLateFrame rounds the position if the type asks for it.
 */
#include "combat/view/camera_shake_manager.h"
#include "combat/view/battle_camera.h"

COMPONENT(CameraShakeManager);

void CameraShakeManager::ShakeCamera(CameraShakeType type) {
    CameraShakeManager* manager = registered.Find();
    if (manager && size_t(type) < manager->typeInfors.size() && manager->typeInfors[size_t(type)].use)
        manager->Shake(manager->typeInfors[size_t(type)], type);
}

void CameraShakeManager::Shake(const CameraShakeTypeInfor& how, CameraShakeType type) {
    // A shake of equal strength restarts the running one; None always gets through.
    if (shake_.Active() && type != CameraShakeType::None && type < priority_)
        return;
    shake_.Finish(); // moves the camera back to its place
    priority_ = type;
    // Following would overwrite the shaken position, so it rests until the tween completes.
    cameraFollowShip->SetEnabled(false);
    shake_ = Tween::Shake(*currentCamera, Tween::OfPosition, {how.strength, how.strength}, how.duration,
                          how.vibrato, how.randommess, how.fadeout)
                 .Ease(how.ease)
                 .OnComplete(this, [this] { cameraFollowShip->SetEnabled(true); });
}

void CameraShakeManager::OnLateFrame() {
    if (!Shaking() || !typeInfors[size_t(priority_)].snapping)
        return;
    Vec2 place = currentCamera->Position();
    currentCamera->SetPosition({std::round(place.x), std::round(place.y)});
}
