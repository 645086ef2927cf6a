#pragma once

// Tells the engine's pilot how this game is played.
void InstallGamePilot();
