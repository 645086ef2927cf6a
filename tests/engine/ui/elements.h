#pragma once
#include "engine/engine.h"
#include "engine/platform/frame.h"
#include <gtest/gtest.h>

namespace engine {

// A camera and a canvas that fills its view: 1080 x 1920 units.
inline Ref<Rect> MakeScreen() {
    Object::New("camera")->Add<Camera>();
    Ref<Object> object = Object::New("screen");
    Ref<Rect> rect = object->Add<Rect>();
    object->Add<Canvas>();
    return rect;
}

// Makes an element with the fields that a file would have: R"({"box": [24, 652, 504, 600]})"
inline Ref<Rect> MakeRect(const Ref<Rect>& parent, const char* fields, Symbol name = "element") {
    Ref<Rect> rect = Object::New(name, parent ? &parent->object : nullptr)->Add<Rect>();
    std::unique_ptr<Document> file = Document::FromText(fields, "test");
    ReadFields(file->Root(), rect.Find(), rect->GetType().fields);
    rect->OnLoad();
    return rect;
}

} // namespace engine
