/*
 * Rumbles the first haptic device for 60 milliseconds; a failed opening is remembered and never
 * retried.
 */
#include "engine/platform/application.h"
#include <SDL2/SDL.h>

namespace engine {

void Application::Vibrate() {
    static SDL_Haptic* motor = SDL_InitSubSystem(SDL_INIT_HAPTIC) == 0 ? SDL_HapticOpen(0) : nullptr;
    if (motor && SDL_HapticRumbleInit(motor) == 0)
        SDL_HapticRumblePlay(motor, 0.6f, 60);
}

} // namespace engine
