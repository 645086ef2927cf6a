#pragma once
#include "engine/draw/sprite.h"
#include "foundation/prelude.h"

// Light that runs around a shield from the point where it was hit. The shield's rim is made of equal cells,
// the first of them at the top.
class ShieldRipple : public Renderer {
public:
    Picture cell;
    int cells = 6;
    float radius = 1;              // from the middle of the shield to the middle of a cell
    float duration = 0.4f;         // seconds until the light reaches the opposite side
    float width = 60;              // degrees from the light's brightest point to its edge
    std::vector<Ref<Sprite>> skin; // the shield's own pictures, which flash at each hit
    FIELDS(Renderer, cell, cells, radius, duration, width, skin)

    void Start(Vec2 from);

    void OnDisable() override;
    void OnLateFrame() override;
    void Paint(Painter& painter) override;
    void PreparePictures() override { Prepare(cell); }

private:
    struct Wave {
        float angle; // where the wave began, relative to the shield's rotation
        double begin;
    };
    float Light(const Wave& wave, float angle) const; // the brightness at `angle`, from 0 to 1
    void SetFlash(float flash);
    std::vector<Wave> waves_; // the newest last
};
