#include "engine/object/loader.h"
#include "engine/object/kernel.h"
#include "engine/object/nearest.h"
#include <unordered_map>

namespace engine {

Loader::~Loader() {
    if (kept_)
        return;
    if (root_)
        root_->Destroy();
    delete asset_.Find();
}

// `macro` is the one that makes such a class known: COMPONENT or ASSET.
static const Registered& FindClass(std::string_view name, const Data& from, const char* macro) {
    static const auto& classes = []() -> auto& {
        std::unordered_map<std::string_view, const Registered*> all;
        for (const Registered* one = Registered::first; one; one = one->next)
            if (auto [same, isNew] = all.emplace(one->name, one); !isNew)
                throw BadData("two classes are called '" + std::string(one->name) + "': in " +
                              same->second->file + " and in " + one->file);
        return *new std::unordered_map(std::move(all));
    }
    ();
    auto found = classes.find(name);
    if (found != classes.end())
        return *found->second;
    Nearest nearest(name);
    for (const auto& [known, type] : classes)
        nearest.Try(known);
    const std::string wrong(name);
    from.Fail("no class '" + wrong + "'" + nearest.Hint() + " (A new class needs " + macro + "(" + wrong +
              "); in its source file.)");
}

// ---- first step: the parts --------------------------------------------------------------------------------

// Makes a component or a data asset.
template <class T> static T& Make(const Registered& type, const Data& from, Object& on) {
    std::unique_ptr<Described> made;
    from.Blame([&] {
        made.reset(type.make(&on));
        made->GetType(); // throws if there is a mistake in the FIELDS of the class
    });
    if (T* right = dynamic_cast<T*>(made.get())) {
        made.release();
        return *right;
    }
    from.Fail("'" + std::string(type.name) + "' is no " + ClassName(&typeKey<T>));
}

Object& Loader::MakeTemplate(Object& below) {
    const Source& own = sources_.emplace_back(Source{name_, nullptr});
    std::string_view path = name_.Text();
    root_ = Kernel::MakeTemplate(path.substr(path.rfind('/') + 1), &below);
    made_.push_back({root_, &own, {}});
    Lay(file_->Root(), *root_, own);
    return *root_;
}

DataAsset& Loader::MakeAsset() {
    Data root = file_->Root();
    std::string_view path = name_.Text(), name = path.substr(path.rfind('/') + 1);
    Data named = root.Find("class");
    if (!named && !std::isupper(name[0]))
        root.Fail("a data asset must name its class: \"class\": \"...\"");
    std::string_view type = named ? named.AsText() : name;
    // An empty object as the last argument of Make, because a data asset belongs to no object.
    static Object& nowhere = *Kernel::MakeTemplate("nowhere", nullptr);
    asset_ = &Make<DataAsset>(FindClass(type, named ? named : root, "ASSET"), root, nowhere);
    asset_->name = name;
    parts_.push_back({{}, asset_.Find(), root, nullptr});
    return *asset_;
}

Object& Loader::MakeScene() {
    scene_ = true;
    const Source& own = sources_.emplace_back(Source{});
    root_ = Kernel::MakeTemplate(name_, nullptr);
    Data file = file_->Root().Expect(Data::Record);
    for (size_t i = 0; i < file.Count(); ++i)
        if (file.Name(i) != "objects")
            file.At(i).Fail("a scene has nothing but 'objects'");
    Data objects = file.Find("objects");
    for (size_t i = 0; i < objects.Count(); ++i) {
        try {
            MakeObject(objects.At(i), *root_, own);
        } catch (const BadData& bad) {
            Report(bad);
            root_->last_->Destroy();
        }
    }
    return *root_;
}

void Loader::EnterScene(Object& top) {
    for (const Made& made : made_)
        if (made.object)
            made.object->inert_ = false;
    root_->EachChild([&](Object& object) { object.SetParent(&top, false); });
}

void Loader::MakeObject(const Data& from, Object& parent, const Source& source) {
    Object* object = Kernel::MakeTemplate({}, &parent);
    made_.push_back({object, &source, {}});
    Lay(from, *object, source);
}

void Loader::Lay(const Data& from, Object& object, const Source& source) {
    if (Data base = from.Expect(Data::Record).Find("base"))
        LayBase(base, object, source);
    for (size_t i = 0; i < from.Count(); ++i) {
        std::string_view key = from.Name(i);
        Data value = from.At(i);
        if (key.starts_with('#')) {
            LayInner(key.substr(1), value, object, source);
        } else if (!key.empty() && std::isupper(key[0])) {
            if (value.GetKind() != Data::List)
                LayComponent(key, 0, value, object, source);
            else
                for (size_t which = 0; which < value.Count(); ++which)
                    LayComponent(key, which, value.At(which), object, source);
        } else if (key == "children") {
            for (size_t child = 0; child < value.Expect(Data::List).Count(); ++child)
                MakeObject(value.At(child), object, source);
        } else if (key != "base") {
            value.Blame([&] { LayOwn(key, value, object); });
        }
    }
    if (Data position = from.Find("position"); position && object.transform.GetPlacement())
        position.Fail("'position' does nothing on an object with a Rect; use the Rect's 'box'");
}

void Loader::LayOwn(std::string_view key, const Data& value, Object& object) {
    using engine::Read;
    Transform& transform = object.transform;
    float degrees;
    Vec2 pair;
    if (key == "name")
        Read(value, object.name);
    else if (key == "tag")
        Read(value, object.tag);
    else if (key == "layer")
        Read(value, object.layer);
    else if (key == "active")
        Read(value, object.activeSelf_);
    else if (key == "position")
        Read(value, pair), transform.SetLocalPosition(pair);
    else if (key == "rotation")
        Read(value, degrees), transform.SetLocalRotation(degrees);
    else if (key == "scale")
        Read(value, pair), transform.SetLocalScale(pair);
    else {
        Nearest nearest(key);
        for (const char* known :
             {"name", "tag", "layer", "active", "position", "rotation", "scale", "children", "base"})
            nearest.Try(known);
        value.Fail("an object has no '" + std::string(key) + "'" + nearest.Hint());
    }
}

void Loader::LayBase(const Data& from, Object& object, const Source& source) {
    Symbol path = from.AsText();
    for (const Source* user = &source; user; user = user->user)
        if (user->path == path)
            from.Fail("'" + std::string(path.Text()) + "' is built on itself");
    const Source& own = sources_.emplace_back(Source{path, &source});
    Data base = BaseFile(from).Root();
    Data named = base.Expect(Data::Record).Find("name");
    std::string_view name = named ? named.AsText() : path.Text().substr(path.Text().rfind('/') + 1);
    made_.push_back({&object, &own, name});
    if (object.name == Symbol())
        object.name = name;
    Lay(base, object, own);
}

// Makes a component, or uses the one that the object's base file has already made. `which` is its number
// among the object's components of this class.
void Loader::LayComponent(std::string_view name, size_t which, const Data& fields, Object& object,
                          const Source& source) {
    const Registered& type = FindClass(name, fields, "COMPONENT");
    Component* component = nullptr;
    size_t found = 0; // components of this class so far
    for (Component* one : object.components_) {
        if (one->type_->make != type.make)
            continue;
        if (found == which)
            component = one;
        ++found;
    }
    if (!component) {
        component = &Make<Component>(type, fields, object);
        object.Adopt(*component);
        ReplaceMorePlain(*component, source);
    }
    parts_.push_back({&object, component, fields, &source});
}

// Puts `special` in the place of a component from the base file, if the class of `special` is derived from
// that component's class. `special` takes over the fields that the base has set. For example, a popup's file
// can replace the general popup class by its own.
void Loader::ReplaceMorePlain(Component& special, const Source& source) {
    std::vector<Component*>& all = special.object.components_;
    auto plain = all.end();
    for (Part& part : parts_) {
        if (part.object != Ref<Object>(&special.object) || part.source == &source)
            continue;
        const Type* type = static_cast<Component*>(part.thing)->type_;
        if (plain == all.end() && type != special.type_ && special.type_->Is(type->key))
            plain = std::find(all.begin(), all.end(), part.thing);
        if (plain != all.end() && part.thing == *plain)
            part.thing = &special;
    }
    if (plain == all.end())
        return;
    delete std::exchange(*plain, &special);
    all.pop_back();
}

void Loader::LayInner(std::string_view path, const Data& from, Object& object, const Source& source) {
    if (path.empty())
        from.Fail("'#' needs the name of an object of the base");
    Object* inner = FindBelow(object, path, source, true);
    if (!inner)
        from.Fail("the base has no object '" + std::string(path) + "'");
    if (Data name = from.Expect(Data::Record).Find("name"))
        name.Fail("this object keeps the name that its base gave it");
    Lay(from, *inner, source);
}

// ---- inner objects by name --------------------------------------------------------------------------------

// Whether the object has this name or path: "arm/hand" is an object "hand" on an object "arm".
static bool Lies(const Object* object, std::string_view path) {
    size_t slash = path.rfind('/');
    return object && object->name.Text() == path.substr(slash + 1) &&
           (slash == std::string_view::npos || Lies(object->Parent(), path.substr(0, slash)));
}

static bool IsBelow(const Object& top, const Object* object) {
    do
        object = object->Parent();
    while (object && object != &top);
    return object;
}

// Finds the object that `path` names in the file `source`. The file's own objects come first, then those of
// its bases. If `ofBase` is true, the file's own objects don't count.
Object* Loader::FindBelow(const Object& top, std::string_view path, const Source& source, bool ofBase) const {
    Object* found = nullptr;
    for (const Made& made : made_) {
        Object* object = made.object.Find();
        if (!object || !made.source->Serves(source) || !(made.name.Text() == path || Lies(object, path)) ||
            !IsBelow(top, object))
            continue;
        if (made.source != &source)
            found = found ? found : object;
        else if (!ofBase)
            return object;
    }
    return found;
}

// ---- second step: their fields ----------------------------------------------------------------------------

// Marks the part whose fields are being read. Marks can be nested, because a field can load another file.
class Loader::Reading {
public:
    Reading(const Loader& loader, const Part& part) : loader(loader), part(part), before_(now) { now = this; }
    ~Reading() { now = before_; }
    const Loader& loader;
    const Part& part;
    static inline const Reading* now;

private:
    const Reading* before_;
};

// Finds the nearest object with this name. Searches inside the object whose fields are being read, then
// inside its parent, and so on.
Object* Loader::FindInner(std::string_view path) {
    const Reading* now = Reading::now;
    Object* own = now ? now->part.object.Find() : nullptr;
    if (!own || path.empty())
        return own;
    Object* found = nullptr;
    for (const Object* near = own; near && !found; near = near->parent_)
        found = now->loader.FindBelow(*near, path, *now->part.source, false);
    const auto leftOut = [](const Made& made) { return !made.object; };
    if (!found && std::ranges::any_of(now->loader.made_, leftOut))
        throw AbsentReference("'" + std::string(path) + "' is broken, or isn't there");
    return found;
}

Object* Loader::OutermostOf(const Part& part) const {
    Object* object = part.object.Find();
    while (scene_ && object && object->parent_ != root_.Find())
        object = object->parent_;
    return object;
}

// Calls `call`. In a scene, its error is only reported, and the object with this part is left out.
template <class F> void Loader::Try(const Part& part, F call) {
    if (!scene_)
        return part.fields.Blame(call);
    try {
        part.fields.Blame(call);
    } catch (const BadData& bad) {
        Report(bad);
        OutermostOf(part)->Destroy();
    }
}

bool Loader::ReadMore() {
    const Object* outermost = nullptr;
    for (; read_ < parts_.size(); ++read_) {
        const Part& part = parts_[read_];
        if (scene_) {
            const Object* now = OutermostOf(part);
            if (!now) // the object was left out, because another part of it has failed
                continue;
            if (outermost && now != outermost)
                return true;
            outermost = now;
        }
        Reading reading(*this, part);
        Try(part, [&] {
            Data enabled = part.object ? part.fields.Expect(Data::Record).Find("enabled") : Data();
            if (enabled)
                engine::Read(enabled, static_cast<Component*>(part.thing)->enabled_);
            ReadFields(part.fields, part.thing, part.thing->GetType().fields,
                       part.object ? "enabled" : "class");
        });
    }
    return false;
}

void Loader::Check() {
    for (const Part& part : parts_)
        if (part.object || asset_)
            Try(part, [&] {
                try {
                    CheckNeeds(part.thing, part.thing->GetType().fields);
                    part.thing->Check();
                    part.thing->OnLoad();
                } catch (...) { // if several files describe this component, the error names the last one
                    auto last = std::find_if(parts_.rbegin(), parts_.rend(),
                                             [&](const Part& other) { return other.thing == part.thing; });
                    last->fields.Blame([] { throw; });
                }
            });
}

} // namespace engine
