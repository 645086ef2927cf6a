#pragma once
// Data assets: the designers' tables. Each is one object that lives as long as the program. Many also hold
// the player's state.
#include "engine/object/object.h"

namespace engine {

class DataAsset : public Described {
public:
    DataAsset();
    ~DataAsset() override;
    DataAsset(const DataAsset&) = delete;

    Symbol name; // the file's name, without folder and ending

    const Type& GetType() const override;
    Identity GetIdentity() const { return identity_; }

private:
    Identity identity_;
};

// assets/data/<name>.json, loaded on first use and kept. Empty when there is no such file; a broken file
// throws BadData. The file's "class" names the asset's class; without "class", the class has the name of the
// file.
Ref<DataAsset> FindAsset(std::string_view name);
template <class T> Ref<T> FindAsset(std::string_view name) {
    Ref<DataAsset> found = FindAsset(name);
    return found ? Ref<T>(dynamic_cast<T*>(found.Find())) : Ref<T>();
}

// Like FindAsset, but for names that a person has typed: if there is no such file, it throws BadData, which
// suggests the nearest name.
Ref<DataAsset> LoadAsset(std::string_view name);

#define ASSET(CLASS) static const ::engine::Registered registered##CLASS(#CLASS, &::engine::Make<CLASS>)

// Returns the mistakes in the files that `load` loads, usually only the first one of each file. They aren't
// written to the log.
std::vector<std::string> FindFaults(const Action<>& load);
// Loads all templates, scenes and data assets, and returns their mistakes.
std::vector<std::string> CheckAllAssets();

} // namespace engine
