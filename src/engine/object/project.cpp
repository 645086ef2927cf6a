#include "project.h"
#include "../platform/files.h"

namespace engine {

const Project& Project::Get() {
    static const Project project = [] {
        Project read;
        Read(Document::FromFile(Files::Assets() + "/project.json")->Root(), read);
        return read;
    }();
    return project;
}

} // namespace engine
