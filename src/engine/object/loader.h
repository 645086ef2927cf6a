#pragma once
// Makes live objects from one designer's file, in three steps:
// 1. All objects and components are made, without their values.
// 2. Their fields are read. If a field of a template or data asset names another file, only step 1 of that
//    file is done at once. So two files can refer to each other.
// 3. When the fields of all these files are read, the values are checked.
//
// A file can be built on another template, its base. The fields of the base's file are read first, and the
// file's own fields replace them.
#include "engine/object/asset.h"
#include <list>

namespace engine {

class Loader {
public:
    Loader(const std::string& path, Symbol name) : file_(Document::FromFile(path)), name_(name) {}
    ~Loader(); // destroys the objects that it has made, unless Keep or EnterScene was called
    void Keep() { kept_ = true; }

    Object& MakeTemplate(Object& below);
    DataAsset& MakeAsset();
    // Returns an object whose children are the scene's objects. None of their hooks run yet. Broken objects
    // are reported and left out, here and in ReadMore.
    Object& MakeScene();
    // Moves the scene's objects to `top`, as its children. `top` is switched off, so that no hook runs before
    // all objects are there.
    void EnterScene(Object& top);

    // Reads the next object of a scene, or a whole template or asset. Returns false at the file's end.
    bool ReadMore();
    void Check();

    // Finds the object that a field names, such as "#arm/hand". Only works while the field is being read.
    static Object* FindInner(std::string_view path);

private:
    // A file that an object gets its values from: its own file, or a base.
    struct Source {
        Symbol path;
        const Source* user; // the file that is built on this one
        bool Serves(const Source& file) const { return this == &file || (user && user->Serves(file)); }
    };
    struct Made {
        Ref<Object> object;
        const Source* source;
        // A file can rename the outermost object of its base. This is that object's name in the base's file.
        // It is empty for all other objects.
        Symbol name;
    };
    struct Part {
        Ref<Object> object; // empty for a data asset
        Described* thing;
        Data fields;
        const Source* source;
    };
    class Reading;

    void MakeObject(const Data& from, Object& parent, const Source& source);
    void Lay(const Data& from, Object& object, const Source& source);
    void LayBase(const Data& path, Object& object, const Source& source);
    static void LayOwn(std::string_view key, const Data& value, Object& object);
    void LayComponent(std::string_view name, size_t which, const Data& fields, Object& object,
                      const Source& source);
    void ReplaceMorePlain(Component& special, const Source& source);
    void LayInner(std::string_view path, const Data& from, Object& object, const Source& source);
    Object* FindBelow(const Object& top, std::string_view path, const Source& source, bool ofBase) const;
    Object* OutermostOf(const Part& part) const;
    template <class F> void Try(const Part& part, F call);

    std::unique_ptr<Document> file_;
    Symbol name_;
    bool kept_ = false, scene_ = false;
    Ref<Object> root_;
    Ref<DataAsset> asset_;
    std::list<Source> sources_;
    std::vector<Made> made_;
    std::vector<Part> parts_;
    size_t read_ = 0; // the number of parts whose fields have been read
};

// A template's parsed file, cached for the templates that name it as their base.
const Document& BaseFile(const Data& path);
// Reports a broken file without stopping the game: in the log or, while FindFaults runs, in the list that it
// returns.
void Report(const BadData& bad);
// Calls `load`, and reports the mistake that ends it.
void ReportFaultsOf(auto load) {
    try {
        load();
    } catch (const BadData& bad) {
        Report(bad);
    }
}

} // namespace engine
