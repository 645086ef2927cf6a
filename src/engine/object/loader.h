#pragma once
// Makes live objects from one designer's file, in three steps, so that files may refer to each other in
// circles:
//   1. All parts are made, empty; from then on the file can be found under its path.
//   2. Their fields are read. A file that one of them names takes its first step now and the others later.
//   3. When no file waits for its fields any more, the parts check their values.
//
// A record is laid over what its base has made, and both files' fields are read in that order. So what the
// game did meanwhile to the base's own living template never shows in another.
#include "engine/object/asset.h"
#include <list>

namespace engine {

class Loader {
public:
    Loader(const std::string& path, Symbol name) : file_(Document::FromFile(path)), name_(name) {}
    ~Loader(); // destroys what it made, unless told to keep it
    void Keep() { kept_ = true; }

    Object& MakeTemplate(Object& below);
    DataAsset& MakeAsset();
    // All objects hang below one that is inert. One that is broken is left out, here and later, and reported.
    Object& MakeScene();
    void EnterScene(Object& top); // switched off, so that no hook runs before all are there

    bool ReadMore(); // reads a scene's next top-level object, or all of another file; false when all is read
    void Check();

    // "#name" in the field that is being read.
    static Object* FindInner(std::string_view path);

private:
    // A file as it lies over an object: its own file, or the base of one of its objects.
    struct Source {
        Symbol path;
        const Source* user; // the file that is built on this one
        bool Serves(const Source& file) const { return this == &file || (user && user->Serves(file)); }
    };
    struct Made {
        Ref<Object> object;
        const Source* source;
        Symbol name; // of a base's outermost object: what the base calls it
    };
    struct Part {
        Ref<Object> object; // none: a data asset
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
    size_t read_ = 0; // parts
};

// A template's parsed file, cached for the templates that name it as their base.
const Document& BaseFile(const Data& path);
// Tells of a broken file that the game survives: in the log, or in the list of a check of everything.
void Report(const BadData& bad);

} // namespace engine
