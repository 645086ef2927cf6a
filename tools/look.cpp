// Saves a picture of a template as it looks on the screen: see tools/look.
#include "engine/engine.h"
#include "engine/object/kernel.h"
#include "engine/object/loader.h"
#include "engine/platform/frame.h"
#include <cstdio>
#include <cstdlib>
using namespace engine;

static Ref<Object> Load(const std::string& name) {
    if (!name.ends_with(".json"))
        return LoadTemplate(name);
    static Loader file(name, "look");
    Ref<Object> made = &file.MakeTemplate(*Kernel::MakeTemplate("files", nullptr));
    file.ReadMore();
    file.Check();
    return made;
}

int main(int argc, char** argv) try {
    if (argc < 3) {
        std::puts("look TEMPLATE PICTURE.png [SECONDS [WIDTH HEIGHT]]");
        return 2;
    }
    if (argc > 5)
        Screen::SetTarget(nullptr, std::atoi(argv[4]), std::atoi(argv[5]));
    Object::New("camera")->Add<Camera>();
    Ref<Object> canvas = Object::New("canvas");
    canvas->Add<Rect>();
    canvas->Add<Canvas>()->sortingLayer = "UI";
    Ref<Object> original = Load(argv[1]);
    // A template that isn't part of the interface is placed in the middle of the field.
    Copy(*original, Rect::Of(*original) ? canvas.Find() : nullptr);
    AdvanceSeconds(argc > 3 ? float(std::atof(argv[3])) : 1);
    Screen::Save(argv[2]);
    return ErrorCount() ? 1 : 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
