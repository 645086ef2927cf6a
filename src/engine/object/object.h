#pragma once
// Objects are made of components, and form a tree. The game's code uses this header most.
//
// An object is active when it and all its parents are switched on. Except for OnCreate, OnDisable and
// OnDestroy, the hooks of a component run only while its object is active and the component is enabled. A hook
// may do anything, such as destroying its own object, because memory is freed at the end of the frame.
#include "engine/object/action.h"
#include "engine/object/clock.h"
#include "engine/object/fields.h"
#include "engine/object/layer.h"
#include "engine/object/routine.h"
#include "engine/object/transform.h"

namespace engine {

class Collider;
struct Pool;

class Object {
public:
    // Makes an object as a child of `parent`, or at the top of the scene.
    static Ref<Object> New(Symbol name, Object* parent = nullptr);

    Symbol name, tag;
    Layer layer;
    Transform transform{*this};

    bool Active() const { return active_; }         // whether it and all its parents are switched on
    bool ActiveSelf() const { return activeSelf_; } // whether it is switched on itself
    void SetActive(bool active);

    Object* Parent() const { return parent_ && !parent_->top_ ? parent_ : nullptr; }
    // A null parent means the top of the scene.
    void SetParent(Object* parent, bool keepPlace = true);
    size_t ChildCount() const;
    Object* Child(size_t i) const; // null if there is no child with that number
    // Finds a descendant by its name or a path such as "arm/hand", even if it is switched off. Null when
    // there is none.
    Object* Find(std::string_view path) const;
    size_t SiblingIndex() const;
    void SetSiblingIndex(size_t i); // a number that is too high means the last place
    void SetLastSibling() { SetSiblingIndex(~size_t(0)); }
    std::vector<Ref<Object>> Children() const;
    // `call` may destroy or move only the child that it gets. To change other children, iterate over
    // Children().
    template <class F> void EachChild(F call) const {
        for (Object* child = first_; child;) {
            Object* next = child->next_;
            call(*child);
            child = next;
        }
    }

    // The first component that is a T: T can be its class, a base class or an interface.
    template <class T> Ref<T> Get() const;
    template <class T> Ref<T> GetInChildren(bool alsoInactive = true) const; // this object is searched first
    template <class T> Ref<T> GetInParents() const;                          // this object is searched first
    template <class T> std::vector<Ref<T>> AllInChildren(bool alsoInactive = true) const;
    template <class T> Ref<T> Add();
    const std::vector<Component*>& Components() const { return components_; }

    // Runs OnDisable and OnDestroy in the whole tree. When this returns, all references into the tree are
    // empty.
    void Destroy();
    bool Dying() const { return dying_; }
    // Keeps the object and its children when the scene changes. Does nothing if the object has a parent.
    void KeepAcrossScenes();
    // An inert object runs no hooks. It is part of a template, or of a scene that is still loading.
    bool Inert() const { return inert_; }
    // The template of a copy that belongs to a pool.
    Ref<Object> Original() const { return original_; }

    Identity GetIdentity() const { return {slot_, generation_}; }
    Life GetLife() const { return {slot_, lives[slot_]}; }

private:
    friend class Component;
    friend class Transform;
    friend class PoolManager;
    friend class Scenes;
    friend class Loader;
    friend class Triggers;
    friend struct Copier;
    friend struct Kernel;

    enum Kind : uint8_t { Live, Template, Top };
    Object(Symbol name, Object* parent, Kind kind = Live);
    ~Object();
    void Link(Object* parent, Object* before = nullptr);
    void Unlink();
    void Switch(bool on); // switches the whole tree: first all objects are marked, then their hooks run
    void Mark(bool on);
    static void TellMarked(size_t first, bool on);
    static void End(const std::vector<Object*>& roots);
    void Doom(std::vector<Object*>& all);
    void BeginLife();
    void EndLife();
    void Adopt(Component& fresh);
    template <class F> bool Visit(bool alsoInactive, F call) const; // stops when `call` returns true

    uint32_t slot_, generation_;
    bool activeSelf_ = true, active_ = false, dying_ = false;
    bool inert_;
    bool top_;           // the invisible parent of a scene's outermost objects
    uint16_t hooks_ = 0; // the hooks that its components have, as bits
    Object *parent_ = nullptr, *first_ = nullptr, *last_ = nullptr, *next_ = nullptr, *previous_ = nullptr;
    std::vector<Component*> components_;

    // For a part of a template: its newest copy, and the number of the Copy call that made it.
    mutable Object* newestCopy_ = nullptr;
    mutable uint32_t copyRound_ = 0;
    Ref<Object> original_;
    Pool* pool_ = nullptr; // the pool for copies of this object
    Pool* home_ = nullptr; // for a copy in use: the pool that it returns to
    uint32_t homePlace_ = 0;
};

// A delayed call. Cancelling one that has run does nothing.
struct CallRef {
    uint64_t serial = 0;
    bool Waiting() const;
    void Cancel();
};

class Component : public Described {
public:
    Component();
    Component(const Component&) = delete;
    Object& object;
    Transform& transform;

    virtual void OnCreate() {}         // once, when its object is first active, even if it is disabled
    virtual void OnEnable() {}         // each time when it becomes active
    virtual void OnStart() {}          // once, before its first OnFrame; OnStep may run earlier
    virtual void OnStep() {}           // before bodies move and overlaps are found
    virtual void OnEnter(Collider&) {} // an overlap has begun; gets the other object's collider
    virtual void OnStay(Collider&) {}
    virtual void OnExit(Collider&) {}
    virtual void OnFrame() {}
    virtual void OnLateFrame() {} // after OnFrame and tweens, for cameras
    virtual void OnDisable() {}
    virtual void OnDestroy() {} // also on an inactive object, but only if OnCreate has run

    const Type& GetType() const override;
    std::string_view TypeName() const;
    Identity GetIdentity() const { return object.GetIdentity(); }
    bool Enabled() const { return enabled_; }
    void SetEnabled(bool enabled);
    template <class T> Ref<T> Get() const { return object.Get<T>(); }

    RoutineRef StartRoutine(Routine steps); // runs at once up to its first wait
    void StopRoutines() { ++epoch_; }
    // A delayed call also runs on a switched-off object, but not on one that is in its pool or destroyed.
    CallRef After(float seconds, Action<> call);     // waits during a pause; ships and enemies use this
    CallRef AfterReal(float seconds, Action<> call); // runs during a pause, too; screens use this

protected:
    // Runs before OnEnable and OnDisable. Engine components enter and leave their module's lists here.
    virtual void Attach(bool on) { (void)on; }

private:
    friend class Object;
    friend struct Copier;
    friend struct Kernel;
    friend class Routines;
    friend class Loader;
    friend class Triggers;

    void Wake();
    void Leave();
    void TellDisabled();
    void TellDestroyed();

    const Type* type_ = nullptr;
    uint32_t place_[3] = {}; // its places in the lists of step, frame and late hooks
    uint32_t epoch_ = 0;     // StopRoutines increments it, which ends all routines started before
    uint16_t hooks_ = 0;
    bool enabled_ = true, created_ = false, started_ = false;
    bool awake_ = false;
    bool owesDisable_ = false; // it was switched off, but its OnDisable has not run yet
};

// Returns a component of this class on any active object; empty when there is none. Slow, because it goes
// through all objects.
template <class T> Ref<T> FindLive();

// An entry in the list of classes that files can name. The macros COMPONENT and ASSET add it.
struct Registered {
    const char* name;
    Described* (*make)(Object* on);
    const char* file; // the source file of the class
    const Registered* next;

    static const Registered* first;
    Registered(const char* name, Described* (*make)(Object*), const char* file = __builtin_FILE())
        : name(name), make(make), file(file), next(first) {
        first = this;
    }
};
#define COMPONENT(CLASS) static const ::engine::Registered registered##CLASS(#CLASS, &::engine::Make<CLASS>)

// ---- definitions of the function templates

extern Object* building; // the object whose component is being constructed
class DataAsset;

template <class T> inline constexpr bool kHasFields =
    std::is_same_v<typename ClassOf<decltype(&T::GetType)>::type, T>;

template <class T> Described* Make(Object* on) {
    static_assert(kHasFields<T>, "without FIELDS of its own this class would be copied as its base");
    building = on;
    return new T;
}

// The component as a T, or null when it isn't one.
template <class T> T* As(Component& component) {
    if constexpr (std::is_same_v<T, Component>)
        return &component;
    else if constexpr (std::is_base_of_v<Component, T>) {
        static_assert(kHasFields<T>, "without FIELDS of its own this class can't be found");
        return component.GetType().Is(&typeKey<T>) ? static_cast<T*>(&component) : nullptr;
    } else
        return dynamic_cast<T*>(&component);
}

template <class T> Ref<T> Object::Get() const {
    for (Component* c : components_)
        if (T* found = As<T>(*c))
            return Ref<T>(found, GetIdentity());
    return {};
}

template <class T> Ref<T> Object::Add() {
    Component* fresh = static_cast<Component*>(Make<T>(this));
    Adopt(*fresh);
    return Ref<T>(static_cast<T*>(fresh), GetIdentity());
}

template <class F> bool Object::Visit(bool alsoInactive, F call) const {
    if (call(*this))
        return true;
    for (Object* child = first_; child; child = child->next_)
        if ((alsoInactive || child->activeSelf_) && child->Visit(alsoInactive, call))
            return true;
    return false;
}

template <class T> Ref<T> Object::GetInChildren(bool alsoInactive) const {
    Ref<T> found;
    Visit(alsoInactive, [&](const Object& o) { return bool(found = o.Get<T>()); });
    return found;
}

template <class T> Ref<T> Object::GetInParents() const {
    for (const Object* o = this; o; o = o->parent_)
        if (Ref<T> found = o->Get<T>())
            return found;
    return {};
}

template <class T> std::vector<Ref<T>> Object::AllInChildren(bool alsoInactive) const {
    std::vector<Ref<T>> found;
    Visit(alsoInactive, [&](const Object& o) {
        for (Component* c : o.components_)
            if (T* thing = As<T>(*c))
                found.push_back(Ref<T>(thing, o.GetIdentity()));
        return false;
    });
    return found;
}

// Calls `call` for every active object, until it returns true.
bool EachActive(bool (*call)(const Object& object, void* with), void* with);

template <class T> Ref<T> FindLive() {
    Ref<T> found;
    EachActive([](const Object& o, void* with) { return bool(*static_cast<Ref<T>*>(with) = o.Get<T>()); },
               &found);
    return found;
}

inline Identity Transform::GetIdentity() const { return object.GetIdentity(); }

} // namespace engine
