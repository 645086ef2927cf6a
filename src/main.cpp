/*
 * Installs the game pilot before the engine runs, since Run returns only at the end.
 */
#include "engine/platform/application.h"
#include "pilot/game_pilot.h"

int main(int argc, char** argv) {
    InstallGamePilot();
    return engine::Application::Run(argc, argv);
}
