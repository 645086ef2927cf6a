#pragma once
// Templates are inert live objects: their fields can be read and their methods called, but none of their
// hooks runs. A copy takes the designer's fields only; references inside the template are turned to the
// copy's own parts.
#include "engine/object/object.h"

namespace engine {

// In a file: the path of a template, "bullets/round", whose root has a T.
template <class T> class Template : public Ref<T> {
public:
    using Ref<T>::Ref;
    Template() = default;
    Template(const Ref<T>& r) : Ref<T>(r) {}
};
template <class T> struct Inner<Template<T>> : Inner<Ref<T>> {};
template <class T> void Read(const Data& from, Template<T>& to) {
    Ref<T> found;
    Read(from, found);
    to = found;
}

// A Ref<T> or Template<T> that every file must set: the loader refuses an empty one, with file and line. So the code
// that uses it asks nothing, and what a designer forgets never ends in the middle of a run. Only a file that serves as
// a base may leave it to those that are built on it.
template <class T> class Need : public Template<T> {
public:
    using Template<T>::Template;
    Need() = default;
    Need(const Ref<T>& r) : Template<T>(r) {}
    static constexpr bool mustBeSet = true;
};
template <class T> struct Inner<Need<T>> : Inner<Ref<T>> {};
template <class T> void Read(const Data& from, Need<T>& to) {
    Ref<T> found;
    Read(from, found);
    to = found;
}

// Where a copy is put: under a parent or at the top of the scene, in world units and degrees.
struct At {
    Vec2 position;
    float rotation = 0;
};

// As the template places itself below its parent. It has the template's own active switch.
Ref<Object> Copy(const Object& original, Object* parent = nullptr);
Ref<Object> Copy(const Object& original, Object* parent, At at);
template <class T> Ref<T> Copy(const Ref<T>& original, Object* parent = nullptr) {
    return Copy(original->object, parent)->template Get<T>();
}

// assets/templates/<path>.json, loaded on first use and kept. A missing or broken file throws BadData.
Ref<Object> LoadTemplate(std::string_view path);
bool HasTemplate(std::string_view path);
template <class T> Template<T> LoadTemplate(std::string_view path) {
    return LoadTemplate(path)->template Get<T>();
}

} // namespace engine
