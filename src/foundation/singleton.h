#pragma once
// Managers, tables and records that exist once and are reached from anywhere: GameController::Instance()->...
//
// A manager is set up in OnAwake. A second one of its class removes itself. While things are torn down
// nothing is looked for or made again: from a manager's end on there is none, until another one registers
// itself.
#include "prelude.h"

// Lives in a scene and goes with it. `Base` is the kind of component that it is.
template <class T, class Base = Component> class SingletonBind : public Base {
public:
    FIELDS(Base)

    static Ref<T> Instance() {
        if (NeverMade() && !(registered = FindLive<T>()))
            LogError("[SingletonMono][" + ClassName(typeid(T)) + "] must be added to scene before run!");
        return registered;
    }
    // Whether there is one; looks for nothing.
    static bool Initialized() { return bool(registered); }

    void OnCreate() final {
        Base::OnCreate();
        if (!registered)
            registered = static_cast<T*>(this);
        if (registered.Find() != this) {
            LogDetail("[SingletonMono][" + ClassName(typeid(T)) + "] Initialized multiple times");
            this->object.Destroy();
            return;
        }
        if (KeepAlive())
            this->object.KeepAcrossScenes();
        OnAwake();
    }
    virtual void OnAwake() {}
    virtual bool KeepAlive() const { return false; }

protected:
    static bool NeverMade() { return registered.Id() == Identity{} && !Application::Quitting(); }
    static inline Ref<T> registered; // empty, but with an identity: there was one
};

// Lives in the first scene and stays.
template <class T> class SingletonBindAlive : public SingletonBind<T> {
public:
    FIELDS(SingletonBind<T>)
    bool KeepAlive() const final { return true; }
};

// Stays, and is made by whoever asks first when no scene brings it.
template <class T> class SingletonFreeAlive : public SingletonBindAlive<T> {
public:
    FIELDS(SingletonBindAlive<T>)

    static Ref<T> Instance() {
        if (SingletonBind<T>::NeverMade() && !(SingletonBind<T>::registered = FindLive<T>()))
            Object::New(Symbol(ClassName(typeid(T))))->template Add<T>();
        return SingletonBind<T>::registered;
    }
};

// A designers' table or the player's record: assets/data/ has one file that is called like the class.
template <class T> class SingletonAsset : public DataAsset {
public:
    FIELDS(DataAsset)

    static Ref<T> Instance() {
        static Ref<T> only;
        if (!only)
            only = FindAsset<T>(ClassName(typeid(T)));
        return only;
    }
};
