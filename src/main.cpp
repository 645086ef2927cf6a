#include "debug/game_pilot.h"
#include "engine/platform/application.h"

int main(int argc, char** argv) {
    InstallGamePilot();
    return engine::Application::Run(argc, argv);
}
