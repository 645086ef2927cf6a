#pragma once

enum class GameMode { Conqueror, Infinity, Material, Gear };
inline constexpr int kGameModes = int(GameMode::Gear) + 1;

// The player's choices on the home screen, for the run that is loaded next.
struct IngameData {
    static inline GameMode currentGameMode = GameMode::Conqueror;
    static const char* ModeName() { // for analytics and reports
        static constexpr const char* names[kGameModes] = {"conqueror", "infinity", "material", "gear"};
        return names[int(currentGameMode)];
    }
};
