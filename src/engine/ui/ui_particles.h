#pragma once
#include "engine/draw/particles.h"
#include "engine/ui/rect.h"

namespace engine {

// Particles inside the interface: in canvas units, on real time, and drawn, faded and masked in the place of their
// element. The element can't have another graphic.
class UIParticles : public Particles {
public:
    UIParticles();
    FIELDS(Particles)

    void Tint(Color color) { startColor = color.WithAlpha(startColor.a); }

    void Check() const override { RequireRect(*this); }
    void OnCreate() override;

private:
    void Attach(bool) override {} // the canvas paints them
};

} // namespace engine
