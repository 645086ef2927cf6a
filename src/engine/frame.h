#pragma once

namespace engine {

// One frame of 1/60 s, in the order that all rules of the game count on. The program's loop calls it, and
// every test.
void AdvanceFrame();
void AdvanceFrames(int count);
void AdvanceSeconds(float seconds);

} // namespace engine
