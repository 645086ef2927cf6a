#pragma once
// Animates the ship's picture: it leans when it flies sideways, its flames flicker, and it flashes at a hit.
// The collider doesn't follow these movements.
#include "combat/object_base.h"

class ShipSkin : public ObjectPart {
public:
    Need<Transform> body;
    Need<Sprite> shipIcon, hitFlash; // both show the same picture; hitFlash brightens shipIcon
    std::vector<Ref<Transform>> flames;
    Need<Object> thirdFlame;
    std::vector<Picture> threeFlames;       // the ship pictures that have a third flame
    float leanWidth = 0.88f, leanAngle = 7; // the width and angle of a ship that flies sideways at leanSpeed
    float leanSpeed = 22;                   // units a second
    FIELDS(ObjectPart, body, shipIcon, hitFlash, flames, thirdFlame, threeFlames, leanWidth, leanAngle,
           leanSpeed)

    bool HasThirdFlame(Picture ship) const { return std::ranges::count(threeFlames, ship); }
    void Recoil() { recoil_ = 0.1f; } // called at each volley

    void Initialize() override;
    void OnEnable() override;
    void OnLateFrame() override;

private:
    void TakeHit();
    Routine Flash();

    Vec2 last_;
    float lean_ = 0, thrust_ = 0; // from -1 (left, down) to 1 (right, up)
    float recoil_ = 0;            // how far a volley has pushed the picture back
    RoutineRef flash_;
};
