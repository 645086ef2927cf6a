/*
 * Draws waves of light that run both ways around a rim of cells, away from the point of a hit.
 * Start adds a wave and lights up the skin, OnLateFrame ends the flash and drops old waves, and
 * Paint adds up the light of all waves for each cell.
 */
#include "mods/shields/shield_ripple.h"
#include "engine/draw/painter.h"

COMPONENT(ShieldRipple);

void ShieldRipple::Start(Vec2 from) {
    waves_.push_back({AngleOf(transform.ToLocal(from)), Clock::now});
    SetFlash(0.8f);
}

void ShieldRipple::OnDisable() {
    waves_.clear();
    SetFlash(0);
}

void ShieldRipple::OnLateFrame() {
    if (waves_.empty())
        return;
    // Must come before the removal below, because back() needs a wave in the list. The newest wave
    // decides, so a new hit prolongs the flash.
    if (Clock::now - waves_.back().begin > 2.5 * Clock::kStep)
        SetFlash(0);
    std::erase_if(waves_, [this](const Wave& wave) { return Clock::now - wave.begin >= duration; });
}

void ShieldRipple::SetFlash(float flash) {
    for (const Ref<Sprite>& sprite : skin)
        sprite->flash = flash;
}

// Halfway through, the peak is 90 degrees from the start. With a width of 60, a cell 60 degrees
// away gets 0.5 * (1 - 30 / 60) = 0.25.
float ShieldRipple::Light(const Wave& wave, float angle) const {
    float time = float(Clock::now - wave.begin) / duration;
    float away = std::abs(SignedAngle(DirectionOf(wave.angle), DirectionOf(angle)));
    return (1 - time) * Clamp01(1 - std::abs(away - 180 * time) / width);
}

void ShieldRipple::Paint(Painter& painter) {
    if (waves_.empty())
        return;
    for (int i = 0; i < cells; ++i) {
        float angle = 360 * float(i) / float(cells), light = 0;
        for (const Wave& wave : waves_)
            light += Light(wave, angle);
        Place place = transform.World();
        place.position = transform.ToWorld(DirectionOf(angle) * radius);
        place.Turn(place.rotation + angle);
        painter.Picture(cell, place, cell.Size() / kDrawingUnits, Color().WithAlpha(std::min(light, 1.0f)),
                        Blend::Add);
    }
}
