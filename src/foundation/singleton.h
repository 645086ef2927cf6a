#pragma once
// Managers, tables and records that exist once and are reached from anywhere: GameController::Instance()->...
//
// A manager is set up in OnAwake. A second one of its class removes itself. Once a manager has been
// destroyed, Instance() is empty until another one registers itself, so that teardown never creates a new one.
#include "foundation/prelude.h"

// Lives in a scene and goes with it. `Base` is the kind of component that it is.
template <class T, class Base = Component> class SingletonBind : public Base {
public:
    FIELDS(Base)

    static Ref<T> Instance() {
        if (NeverMade()) {
            registered = FindLive<T>();
            if (!registered)
                LogError(kIsLayer ? LayerLogLine("must be added to scene before run!")
                                  : LogLine("must be added to scene before run! Instance=null"));
        }
        return registered;
    }
    // Whether an instance is registered; unlike Instance(), it never searches or logs.
    static bool Initialized() { return bool(registered); }

    void OnCreate() final {
        Base::OnCreate();
        if (!registered)
            registered = static_cast<T*>(this);
        if (registered.Find() != this) {
            if (kIsLayer)
                LogWarning(LayerLogLine("is initialized multiple times!"));
            else
                LogDetail(LogLine("Initialized multiple times"));
            this->object.Destroy();
            return;
        }
        if (KeepAlive())
            this->object.KeepAcrossScenes();
        LogDetail(LogLine(KeepAlive() ? "Initialized. KeepAlive=True" : "Initialized. KeepAlive=False"));
        OnAwake();
    }
    void OnDestroy() override {
        if (registered.Id() == this->GetIdentity())
            LogDetail(LogLine("Destroyed."));
        Base::OnDestroy();
    }
    virtual void OnAwake() {}
    virtual bool KeepAlive() const { return false; }

protected:
    static bool NeverMade() { return registered.Id() == Identity{} && !Application::Quitting(); }
    static inline Ref<T> registered; // keeps its identity after the instance is destroyed
    static std::string LogLine(const std::string& text) {
        return "[SingletonMono][" + ClassName(typeid(T)) + "] " + text;
    }

private:
    // Only layers of screens have another base than Component.
    static constexpr bool kIsLayer = !std::is_same_v<Base, Component>;
    static std::string LayerLogLine(const std::string& text) {
        return "[SINGLETON] Class " + ClassName(typeid(T)) + " " + text;
    }
};

// Is placed in the first scene and survives scene changes.
template <class T> class SingletonBindAlive : public SingletonBind<T> {
public:
    FIELDS(SingletonBind<T>)
    bool KeepAlive() const final { return true; }
};

// Survives scene changes, and is created on first use when no scene has one.
template <class T> class SingletonFreeAlive : public SingletonBindAlive<T> {
public:
    FIELDS(SingletonBindAlive<T>)

    static Ref<T> Instance() {
        if (SingletonBind<T>::NeverMade()) {
            SingletonBind<T>::registered = FindLive<T>();
            if (!SingletonBind<T>::registered)
                Object::New(Symbol(ClassName(typeid(T))))->template Add<T>();
        }
        return SingletonBind<T>::registered;
    }
};

// A designers' table or the player's record: assets/data/ has one file that is called like the class.
template <class T> class SingletonAsset : public DataAsset {
public:
    FIELDS(DataAsset)

    static Ref<T> Instance() {
        static Ref<T> only;
        if (!only) {
            only = FindAsset<T>(ClassName(typeid(T)));
            if (!only)
                LogDetail("Resouce data file no found " + ClassName(typeid(T)));
        }
        return only;
    }
};
