#include "debug/fps_counter.h"

COMPONENT(TempSetFPSTarget);

// Measures real time, because a frame of the game always counts as 1/60 s.
void TempSetFPSTarget::OnFrame() {
    if (!showFPS)
        return;
    deltaTime_ += (Screen::SecondsBetweenPictures() - deltaTime_) * 0.1f;
    fpsText->Set(Format("FPS:{0}", int(std::ceil(1 / deltaTime_))));
}
