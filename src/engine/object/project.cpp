/*
 * Loads the project file on first use and then hands out the same constant object. The pairs of
 * layers are checked before any caller sees the result, so a wrong name shows up at loading.
 */
#include "engine/object/project.h"
#include "engine/object/files.h"

namespace engine {

// Each pair in "touching" must name two of the project's layers.
static void CheckPairs(const Data& pairs, const std::vector<Symbol>& layers) {
    for (size_t i = 0; i < pairs.Count(); ++i) {
        const Data pair = pairs.At(i);
        if (pair.Count() != 2)
            pair.Fail("expected two layers");
        // A count of 0 means an unknown layer, and 2 or more an ambiguous one; both are refused.
        for (const Data& layer : {pair.At(0), pair.At(1)})
            if (std::ranges::count(layers, Symbol(layer.AsText())) != 1)
                layer.Fail("'" + std::string(layer.AsText()) + "' must stand once in 'layers'");
    }
}

const Project& Project::Get() {
    // If loading throws, the static stays unset, and the next call tries again.
    static const Project project = [] {
        const std::string file = Files::Assets() + "/project.json";
        if (!Files::Exists(file))
            throw BadFile("The game's own files are missing: there is no " + file);
        const auto document = Document::FromFile(file);
        Project read;
        Read(document->Root(), read);
        CheckPairs(document->Root().Find("touching"), read.layers);
        return read;
    }();
    return project;
}

} // namespace engine
