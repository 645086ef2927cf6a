#include "engine/ui/ui_particles.h"
#include "engine/ui/graphic.h"

namespace engine {

// The canvas paints only graphics, so this graphic paints the particles.
class ParticlesGraphic : public Graphic {
public:
    ParticlesGraphic() { raycastTarget = false; }
    FIELDS(Graphic)
    void Paint(Painter& painter, const Rect&) override { Get<UIParticles>()->Paint(painter); }
};

COMPONENT(UIParticles);
COMPONENT(ParticlesGraphic);

UIParticles::UIParticles() {
    worldSpace = false;
    unscaled = true;
}

void UIParticles::OnCreate() {
    if (!Get<ParticlesGraphic>())
        object.Add<ParticlesGraphic>();
}

} // namespace engine
