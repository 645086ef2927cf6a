#pragma once

namespace engine {

// Plays one frame of 1/60 s. The game's rules rely on the order of its steps.
void AdvanceFrame();
void AdvanceFrames(int count);
void AdvanceSeconds(float seconds);

} // namespace engine
