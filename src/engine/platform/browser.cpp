/*
 * Logs the address and passes it to SDL, whose SDL_OpenURL returns 0 on success, so another result
 * becomes a warning.
 */
#include "engine/platform/browser.h"
#include "engine/object/log.h"
#include <SDL2/SDL.h>

namespace engine {

void OpenPage(const std::string& address) {
    LogDetail("Opens " + address);
    if (SDL_WasInit(SDL_INIT_VIDEO) && SDL_OpenURL(address.c_str()))
        LogWarning("The system can't open " + address);
}

} // namespace engine
