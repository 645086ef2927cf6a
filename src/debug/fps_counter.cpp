#include "debug/fps_counter.h"

COMPONENT(TempSetFPSTarget);

// The game's own frame time is always 1/60 s, so it would tell nothing.
void TempSetFPSTarget::OnFrame() {
    if (!showFPS)
        return;
    deltaTime_ += (Screen::SecondsBetweenPictures() - deltaTime_) * 0.1f;
    fpsText->Set(Format("FPS:{0}", int(std::ceil(1 / deltaTime_))));
}
