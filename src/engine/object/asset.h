#pragma once
// Data assets: designers' tables, each one live object for the whole process. Many also hold the player's
// state.
#include "engine/object/object.h"

namespace engine {

class DataAsset : public Described {
public:
    DataAsset();
    ~DataAsset() override;
    DataAsset(const DataAsset&) = delete;

    Symbol name; // the file's, without folder and ending

    const Type& GetType() const override;
    Identity GetIdentity() const { return identity_; }

private:
    Identity identity_;
};

// assets/data/<name>.json, loaded on first use and kept. None when there is no such file; a broken one throws
// BadData. The file's "class" says what it is; without one it is of the class that it is named after.
Ref<DataAsset> FindAsset(std::string_view name);
template <class T> Ref<T> FindAsset(std::string_view name) {
    Ref<DataAsset> found = FindAsset(name);
    return found ? Ref<T>(dynamic_cast<T*>(found.Find())) : Ref<T>();
}

// For names that a person has typed: an absent one throws BadData, which suggests the nearest.
Ref<DataAsset> LoadAsset(std::string_view name);

#define ASSET(CLASS) static const ::engine::Registered registered##CLASS(#CLASS, &::engine::Make<CLASS>)

// Loads every template, scene and data asset there is, and returns what is wrong with them, a line each.
std::vector<std::string> CheckAllAssets();

} // namespace engine
