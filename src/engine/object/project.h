#pragma once
#include "engine/object/fields.h"

namespace engine {

// assets/project.json: the names that all files share. Read on first use.
struct Project {
    std::string title;
    std::vector<Symbol> scenes; // the game starts with the first one
    std::vector<Symbol> layers;
    std::vector<std::vector<Symbol>> touching; // pairs of layers that collide
    std::vector<Symbol> sortingLayers;         // from back to front
    RECORD(title, scenes, layers, touching, sortingLayers)

    static const Project& Get();
};

} // namespace engine
