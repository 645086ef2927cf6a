#pragma once
// Managers, tables and records that exist only once. Any code can reach them: GameController::Instance()->...
//
// A manager initialises itself in OnAwake. A second manager of the same class destroys itself. After a
// manager has been destroyed, Instance() returns an empty reference and creates no new manager.
#include "foundation/prelude.h"

// A manager that is part of a scene and is destroyed with it. `Base` is Component or a screen layer's class.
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
    static inline Ref<T> registered; // keeps the id of a destroyed instance, so that NeverMade stays false
    static std::string LogLine(const std::string& text) {
        return "[SingletonMono][" + ClassName(typeid(T)) + "] " + text;
    }

private:
    // Only screen layers have another base than Component.
    static constexpr bool kIsLayer = !std::is_same_v<Base, Component>;
    static std::string LayerLogLine(const std::string& text) {
        return "[SINGLETON] Class " + ClassName(typeid(T)) + " " + text;
    }
};

// A manager that is part of the first scene and survives scene changes.
template <class T> class SingletonBindAlive : public SingletonBind<T> {
public:
    FIELDS(SingletonBind<T>)
    bool KeepAlive() const final { return true; }
};

// A manager that survives scene changes, and is created on first use if no scene has one.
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

// A table of game data or a record of the player. Its file in assets/data/ has the name of the class.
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
