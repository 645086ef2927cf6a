#pragma once
// How the ship looks while it flies: it leans into its way, its flames breathe, and a hit flashes. Only the
// picture moves: the collider stays where it is.
#include "combat/object_base.h"

class ShipSkin : public ObjectPart {
public:
    Need<Transform> body;
    Need<Sprite> shipIcon, hitFlash; // the same picture twice: the second one is added to the first
    std::vector<Ref<Transform>> flames;
    Need<Object> thirdFlame;
    std::vector<Picture> threeFlames;       // the ship pictures that have a third flame
    float leanWidth = 0.88f, leanAngle = 7; // at full speed sideways
    float leanSpeed = 22;                   // units a second
    FIELDS(ObjectPart, body, shipIcon, hitFlash, flames, thirdFlame, threeFlames, leanWidth, leanAngle,
           leanSpeed)

    void Recoil() { recoil_ = 0.1f; } // called at each volley

    void Initialize() override;
    void OnEnable() override;
    void OnLateFrame() override;

private:
    void TakeHit();
    Routine Flash();

    Vec2 last_;
    float lean_ = 0, thrust_ = 0; // -1 to 1: to the right, upward
    float recoil_ = 0;            // units
    RoutineRef flash_;
};
