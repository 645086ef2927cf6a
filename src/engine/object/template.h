#pragma once
// Templates are inert objects: their fields can be read and their methods called, but none of their hooks
// run. A copy gets only the values of the designer's fields. References to parts of the template become
// references to the copy's own parts.
#include "engine/object/object.h"

namespace engine {

// A reference to a template whose root has a T. In a file it is the template's path, such as "bullets/round".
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

// A Ref<T> or Template<T> that every file must set. The loader refuses an empty one, so the code needn't test
// it. Only a file that is the base of other files may leave it out.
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

// Where a copy is placed, in world units and degrees.
struct At {
    Vec2 position;
    float rotation = 0;
};

// Copies a template as a child of `parent`, or of the scene's top. The copy is switched on if the template
// is.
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
