// All templates and data assets of assets/, by their paths. Each is loaded at its first use, and stays until
// the program ends.
//
// A broken file doesn't stop the others. Code that loads it gets BadData; a file or scene that refers to it
// gets an empty reference, and the log has a line.
#include "engine/object/files.h"
#include "engine/object/kernel.h"
#include "engine/object/loader.h"
#include "engine/object/log.h"
#include "engine/object/nearest.h"
#include "engine/object/project.h"
#include "engine/object/template.h"
#include <filesystem>
#include <set>
#include <unordered_map>

namespace fs = std::filesystem;

namespace engine {

template <class T> struct File {
    Symbol name; // "bullets/round"
    std::string path;
    Ref<T> living;
};

template <class T> struct Shelf {
    std::unordered_map<Symbol, File<T>> files;

    explicit Shelf(const char* folder) {
        fs::path top = Files::Assets() + "/" + folder;
        std::error_code absent;
        for (const fs::path& path : fs::recursive_directory_iterator(top, absent))
            if (path.extension() == ".json") {
                Symbol name = path.lexically_relative(top).replace_extension().string();
                files[name] = {name, path, {}};
            }
    }
    File<T>* Find(Symbol name) {
        auto found = files.find(name);
        return found == files.end() ? nullptr : &found->second;
    }
};

static auto& Templates() {
    static auto& shelf = *new Shelf<Object>("templates");
    return shelf;
}
static auto& Assets() {
    static auto& shelf = *new Shelf<DataAsset>("data");
    return shelf;
}

// Finds a data asset's file by its path, or by its name alone.
static File<DataAsset>* FindAssetFile(Symbol name) {
    if (File<DataAsset>* file = Assets().Find(name))
        return file;
    static auto& byName = []() -> auto& {
        auto& all = *new std::unordered_multimap<Symbol, File<DataAsset>*>;
        for (auto& [path, file] : Assets().files)
            all.emplace(path.Text().substr(path.Text().rfind('/') + 1), &file);
        return all;
    }
    ();
    auto [first, last] = byName.equal_range(name);
    if (first == last)
        return nullptr;
    if (std::next(first) != last)
        throw BadData("several data assets are called '" + std::string(name.Text()) + "': write the path");
    return first->second;
}

[[noreturn]] static void FailAbsent(const char* what, std::string_view name) {
    Nearest nearest(name);
    for (const auto& [known, file] : Templates().files)
        nearest.Try(known.Text());
    for (const auto& [known, file] : Assets().files)
        nearest.Try(known.Text());
    throw BadData("there is no " + std::string(what) + " '" + std::string(name) + "'" + nearest.Hint());
}

// The templates that are the base of others.
static auto& Bases() {
    static auto& kept = *new std::unordered_map<Symbol, std::unique_ptr<Document>>;
    return kept;
}

const Document& BaseFile(const Data& path) {
    Symbol name = path.AsText();
    std::unique_ptr<Document>& document = Bases()[name];
    if (!document) {
        File<Object>* file = Templates().Find(name);
        if (!file)
            path.Blame([&] { FailAbsent("template", name.Text()); });
        document = Document::FromFile(file->path);
    }
    return *document;
}

// The faults that FindFaults has found, each only once.
struct Faults {
    std::vector<std::string> real;
    std::vector<std::string> incomplete; // see IncompleteFile; only returned if there are no real faults

    static inline Faults* now = nullptr; // null while FindFaults isn't running
    Faults() { now = this; }
    ~Faults() { now = nullptr; }
};

void Report(const BadData& bad) {
    if (!Faults::now)
        return LogError(bad.what());
    const bool incomplete = dynamic_cast<const IncompleteFile*>(&bad);
    std::vector<std::string>& faults = incomplete ? Faults::now->incomplete : Faults::now->real;
    if (!std::ranges::count(faults, bad.what()))
        faults.push_back(bad.what());
}

// ---- loading ----------------------------------------------------------------------------------------------

// Files that are loaded together: the first one, and those that it refers to.
struct Round {
    std::vector<std::unique_ptr<Loader>> loaders; // null for a broken file
    std::set<const void*> files;
};
static Round* reading; // files whose fields are still to be read

// Whether the file has been read in this round, and is broken. It must not be read again: broken files that
// refer to each other would be read without end.
static bool HasFailed(const auto* file) {
    return file && !file->living && reading && reading->files.contains(file);
}

static void Begin(File<Object>& file, Round& round) {
    static Object& top = *Kernel::MakeTemplate("Templates", nullptr);
    round.files.insert(&file);
    auto loader = std::make_unique<Loader>(file.path, file.name);
    file.living = &loader->MakeTemplate(top);
    round.loaders.push_back(std::move(loader));
}
static void Begin(File<DataAsset>& file, Round& round) {
    round.files.insert(&file);
    auto loader = std::make_unique<Loader>(file.path, file.name);
    file.living = &loader->MakeAsset();
    round.loaders.push_back(std::move(loader));
}

template <class T> static Ref<T> Load(File<T>& file) {
    if (file.living)
        return file.living;
    Round round;
    std::exception_ptr failure;
    auto each = [&](auto step) {
        for (size_t i = 0; i < round.loaders.size(); ++i) {
            try {
                if (round.loaders[i])
                    step(*round.loaders[i]);
            } catch (const BadData& bad) {
                round.loaders[i] = nullptr;
                if (i == 0)
                    failure = std::current_exception();
                else
                    Report(bad);
            }
        }
    };
    Begin(file, round);
    Round* outer = std::exchange(reading, &round);
    each([](Loader& one) { one.ReadMore(); });
    reading = outer;
    each([](Loader& one) {
        one.Check();
        one.Keep();
    });
    if (failure)
        std::rethrow_exception(failure);
    return file.living;
}

// Returns the template or data asset of a file, and loads it first if necessary. If another template or data
// asset is being read, the objects and components are made now, but their fields are read later.
template <class T> static T* Refer(File<T>* file) {
    if (file && !file->living) {
        if (reading)
            Begin(*file, *reading);
        else
            Load(*file);
    }
    return file ? file->living.Find() : nullptr;
}

static void* PartOf(Object& object, TypeKey wanted) {
    if (wanted == &typeKey<Object>)
        return &object;
    if (wanted == &typeKey<Transform>)
        return &object.transform;
    for (Component* component : object.Components())
        if (component->GetType().Is(wanted))
            return component;
    return nullptr;
}

Identity ReadReference(const Data& from, TypeKey wanted, void*& thing) {
    if (!from)
        return {};
    std::string name(from.AsText());
    Object* object;
    if (name.starts_with('#')) {
        object = Loader::FindInner(std::string_view(name).substr(1));
        if (!object)
            from.Fail("this file has no object '" + name.substr(1) + "'");
    } else {
        File<DataAsset>* data = FindAssetFile(name);
        File<Object>* file = Templates().Find(name);
        if (!data && !file && Loader::FindInner(name))
            from.Fail("write '#" + name + "' for an object of this file");
        if (!data && !file)
            FailAbsent("template or data asset", name);
        if (HasFailed(data) || HasFailed(file))
            return {};
        try {
            DataAsset* asset = Refer(data);
            if (asset && asset->GetType().Is(wanted)) {
                thing = asset;
                return asset->GetIdentity();
            }
            object = Refer(file);
        } catch (const BadData& bad) {
            Report(bad);
            return {};
        }
    }
    thing = object ? PartOf(*object, wanted) : nullptr;
    if (!thing)
        from.Fail("'" + name + "' is no " + ClassName(wanted));
    return object->GetIdentity();
}

// ---- what the game calls ----------------------------------------------------------------------------------

bool HasTemplate(std::string_view path) { return Templates().Find(path); }

Ref<Object> LoadTemplate(std::string_view path) {
    File<Object>* file = Templates().Find(path);
    if (!file)
        FailAbsent("template", path);
    return Load(*file);
}

Ref<DataAsset> FindAsset(std::string_view name) {
    File<DataAsset>* file = FindAssetFile(name);
    return file ? Load(*file) : nullptr;
}
Ref<DataAsset> LoadAsset(std::string_view name) {
    File<DataAsset>* file = FindAssetFile(name);
    if (!file)
        FailAbsent("data asset", name);
    return Load(*file);
}

std::vector<std::string> FindFaults(const Action<>& load) {
    Faults found;
    ReportFaultsOf(load);
    return found.real.empty() ? found.incomplete : found.real;
}

static void LoadAll() {
    std::unordered_map<Symbol, std::exception_ptr> broken;
    for (auto& [name, file] : Templates().files)
        try {
            Load(file);
        } catch (const BadData&) {
            broken[name] = std::current_exception();
        }
    for (auto& [name, file] : Shelf<Object>("scenes").files)
        ReportFaultsOf([&] {
            Loader scene(file.path, name);
            scene.MakeScene();
            while (scene.ReadMore())
                ;
            scene.Check();
        });
    // Doesn't report the faults of a base, because a base may be incomplete. The files that are built on it
    // report its real faults.
    for (const auto& [name, fault] : broken)
        if (!Bases().contains(name))
            ReportFaultsOf([&] { std::rethrow_exception(fault); });
    for (auto& [name, file] : Assets().files)
        ReportFaultsOf([&] { Load(file); });
}

std::vector<std::string> CheckAllAssets() {
    try {
        Project::Get();
    } catch (const BadData& bad) { // all other files need this one
        return {bad.what()};
    }
    return FindFaults(LoadAll);
}

} // namespace engine
