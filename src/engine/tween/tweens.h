#pragma once

namespace engine {

struct Tweens {
    static void Advance(); // called by the frame loop
};

} // namespace engine
