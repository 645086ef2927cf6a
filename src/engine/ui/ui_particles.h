#pragma once
#include "engine/draw/particles.h"
#include "engine/ui/rect.h"

namespace engine {

// Particles inside the interface. They use canvas units and real time, and are drawn, faded and masked like a
// graphic of their element. The element can't have another graphic.
class UIParticles : public Particles {
public:
    UIParticles();
    FIELDS(Particles)

    void Tint(Color color) { startColor = color.WithAlpha(startColor.a); }

    void Check() const override { RequireRect(*this); }
    void OnCreate() override;

private:
    void Attach(bool) override {} // does nothing, because the canvas paints these particles
};

} // namespace engine
