#pragma once
#include "foundation/singleton.h"

class CameraFollowShip;

enum class CameraShakeType { None, Weak, Normal, Strong }; // a weaker shake never interrupts a stronger one

struct CameraShakeTypeInfor {
    bool use = false;
    float duration = 0, strength = 1; // duration in seconds, strength in world units
    int vibrato = 10;
    float randommess = 90;
    bool snapping = false; // the camera only moves by whole world units
    bool fadeout = true;
    Ease ease = Ease::Default;
    RECORD(use, duration, strength, vibrato, randommess, snapping, fadeout, ease)
};

class CameraShakeManager : public SingletonBind<CameraShakeManager> {
public:
    Need<Transform> currentCamera;
    Need<CameraFollowShip> cameraFollowShip;      // switched off during a shake
    std::vector<CameraShakeTypeInfor> typeInfors; // the index is the CameraShakeType
    FIELDS(SingletonBind<CameraShakeManager>, currentCamera, cameraFollowShip, typeInfors)

    // Does nothing in a scene without a CameraShakeManager.
    static void ShakeCamera(CameraShakeType type);
    bool Shaking() const { return shake_.Active(); }
    void OnLateFrame() override;

private:
    void Shake(const CameraShakeTypeInfor& how, CameraShakeType type);
    Tween shake_;
    CameraShakeType priority_ = CameraShakeType::None;
};
