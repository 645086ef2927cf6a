#pragma once
#include "engine/object/fields.h"

namespace engine {

// assets/project.json: the names that all files share. Read on first use.
struct Project {
    std::string title;
    std::vector<Symbol> scenes; // the first one opens the game
    std::vector<Symbol> layers;
    std::vector<std::vector<Symbol>> touching; // pairs of layers
    std::vector<Symbol> sortingLayers;         // from back to front
    RECORD(title, scenes, layers, touching, sortingLayers)

    static const Project& Get();
};

} // namespace engine
