#include "engine/object/project.h"
#include "engine/platform/files.h"

namespace engine {

const Project& Project::Get() {
    static const Project project = [] {
        const std::string file = Files::Assets() + "/project.json";
        if (!Files::Exists(file))
            throw BadFile("The game's own files are missing: there is no " + file);
        Project read;
        Read(Document::FromFile(file)->Root(), read);
        return read;
    }();
    return project;
}

} // namespace engine
