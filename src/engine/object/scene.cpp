/*
 * Holds at most one requested scene beside the current one. A request makes the new scene through
 * its loader and stores it as the pending change, replacing one that still waits. ChangeIfDue then
 * reads it, in one call or in one step per call for a background load, and swaps the scenes once
 * it is ready and allowed.
 */
#include "engine/object/scene.h"
#include "engine/object/files.h"
#include "engine/object/kernel.h"
#include "engine/object/loader.h"
#include "engine/object/log.h"

namespace engine {

// A requested scene that hasn't started yet. Its loader keeps the objects, whose hooks don't run yet.
struct Change {
    Symbol name;
    std::unique_ptr<Loader> scene;
    bool inBackground, mayHappen;
    size_t objects, read = 0;
    bool ready = false;
};
static auto& change = *new std::optional<Change>;
static Symbol current;

static void Request(std::string_view name, bool inBackground) {
    try {
        auto scene =
            std::make_unique<Loader>(Files::Assets() + "/scenes/" + std::string(name) + ".json", name);
        size_t objects = scene->MakeScene().ChildCount();
        // Assigned only after the loader has succeeded, so BadData leaves an earlier request
        // waiting.
        change = Change{name, std::move(scene), inBackground, !inBackground, objects};
    } catch (const BadData& bad) {
        LogError(bad.what());
    }
}

void Scenes::Load(std::string_view name) { Request(name, false); }
void Scenes::LoadInBackground(std::string_view name) { Request(name, true); }

float Scenes::Progress() {
    if (!change)
        return 1;
    // The + 1 prevents a division by zero for a scene without objects. With 3 objects, 2 reads
    // give 0.9 * 2 / 4 = 0.45.
    return change->ready ? 0.9f : 0.9f * float(change->read) / float(change->objects + 1);
}
void Scenes::Activate() {
    if (change)
        change->mayHappen = true;
}
void Scenes::Cancel() { change.reset(); }

Symbol Scenes::Current() { return current; }
Object& Scenes::Root() { return Kernel::SceneTop(); }

void Scenes::ChangeIfDue() {
    if (!change)
        return;
    while (!change->ready) {
        change->ready = !change->scene->ReadMore();
        ++change->read;
        if (change->inBackground) // loads one object in each frame
            return;
    }
    if (!change->mayHappen)
        return;
    Change now = std::move(*change);
    change.reset(); // reset first, because the hooks may request another scene
    // Comes before LeaveScene, so an exception here would leave the current scene in place.
    now.scene->Check();
    current = now.name;
    Kernel::LeaveScene();
    now.scene->EnterScene(Kernel::SceneTop());
    Kernel::EnterScene();
}

} // namespace engine
