#pragma once
// Nothing in the game uses this file yet, because the game's managers are objects in the scenes, and its
// tables are data assets. This file has singletons that are made at their first use.
#include "foundation/singleton.h"

// "Prefabs/Curtain/Curtain" for the class Curtain, whatever its namespace.
template <class T> std::string ResourcePath(const std::string& folder) {
    std::string name = ClassName(typeid(T));
    name.erase(0, name.rfind(':') + 1);
    return folder + "/" + name + "/" + name;
}

// A copy of assets/templates/Prefabs/<class>/<class>.json that is destroyed with its scene.
template <class T> class SingletonResourcesPrefab : public SingletonBind<T> {
    using Bind = SingletonBind<T>;

public:
    FIELDS(SingletonBind<T>)

    static Ref<T> Instance() {
        if (!Bind::NeverMade())
            return Bind::registered;
        std::string path = ResourcePath<T>("Prefabs");
        if (!HasTemplate(path))
            LogError(Bind::LogLine("Wrong resources path: " + path + "!"));
        else if (!(Bind::registered = Copy(*LoadTemplate(path))->template Get<T>()))
            LogError(Bind::LogLine("Component not found in object: " + path + "!"));
        return Bind::registered;
    }
};

// Like SingletonResourcesPrefab, but it survives scene changes.
template <class T> class SingletonResourcesPrefabAlive : public SingletonResourcesPrefab<T> {
public:
    FIELDS(SingletonResourcesPrefab<T>)
    bool KeepAlive() const final { return true; }
};

// Data that is made at its first use. Dispose deletes it, and the next use makes new data.
template <class T, bool kPackaged> class SingletonData : public DataAsset {
public:
    FIELDS(DataAsset)

    static Ref<T> Instance() {
        if (!only && !Application::Quitting() && (only = Create())) {
            only->Initialize();
            LogDetail(LogLine("Initialized."));
        }
        return only ? Ref<T>(only) : Ref<T>();
    }
    static bool Initialized() { return only != nullptr; }
    static void Dispose() {
        if (!only)
            return;
        delete std::exchange(only, nullptr);
        LogDetail(LogLine("Destroyed."));
    }
    virtual void Initialize() {}

private:
    static T* Create() {
        if (!kPackaged)
            return new T;
        std::string path = ResourcePath<T>("Scriptable");
        Ref<T> packaged = FindAsset<T>(path);
        if (!packaged) {
            LogDetail(LogLine("Wrong resources path: " + path + "!"));
            return nullptr;
        }
        T* copy = new T;
        copy->GetType().Copy(copy, packaged.Find());
        return copy;
    }
    static std::string LogLine(const std::string& text) {
        return (kPackaged ? "[SingletonResourcesScriptable][" : "[SingletonScriptable][") +
               ClassName(typeid(T)) + "] " + text;
    }

    // Not freed at the end of the program, because the engine may be gone by then.
    static inline T* only = nullptr;
};

// Starts with the default values of its fields.
template <class T> using SingletonScriptable = SingletonData<T, false>;
// Starts as a copy of assets/data/Scriptable/<class>/<class>.json, which stays untouched.
template <class T> using SingletonResourcesScriptable = SingletonData<T, true>;
