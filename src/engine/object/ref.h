#pragma once
// References that know when their object is gone.
//
// Every object has a slot. The slot's number in `generations` changes when the object is destroyed. A
// reference compares this number with its own, so it never touches freed memory.
//
// The slot's number in `lives` changes when the object returns to its pool or is destroyed. Listeners, tweens
// and delayed calls compare it before they run. The number in `activations` changes when the object is
// switched off. Routines compare it before they run.
#include <concepts>
#include <cstdint>
#include <functional>
#include <stdexcept>
#include <string>
#include <typeinfo>

namespace engine {

inline constexpr uint32_t kMostObjects = 1u << 16;
extern uint32_t generations[kMostObjects];
extern uint32_t lives[kMostObjects];
extern uint32_t activations[kMostObjects];

std::string ClassName(const std::type_info& type); // the name that files use

struct AbsentReference : std::runtime_error {
    using std::runtime_error::runtime_error;
};
[[noreturn]] void ThrowAbsent(const std::type_info& type);

struct Identity {
    // Slot 0 always has generation 0, so Alive() is false for an empty reference.
    uint32_t slot = 0, generation = 1;

    bool Alive() const { return generations[slot] == generation; }
    friend bool operator==(const Identity&, const Identity&) = default;
};

template <class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    template <class U>
    requires std::convertible_to<U*, T*> Ref(U* thing)
        : thing_(thing), identity_(thing ? thing->GetIdentity() : Identity{}) {}
    template <class U>
    requires std::convertible_to<U*, T*> Ref(const Ref<U>& other)
        : thing_(other.thing_), identity_(other.identity_) {}
    Ref(T* thing, Identity identity) : thing_(thing), identity_(identity) {}

    explicit operator bool() const { return identity_.Alive(); }
    T* operator->() const {
        if (!identity_.Alive()) [[unlikely]]
            ThrowAbsent(typeid(T));
        return thing_;
    }
    T& operator*() const { return *operator->(); }
    T* Find() const { return identity_.Alive() ? thing_ : nullptr; }
    // A key for maps. It stays the same when the object is destroyed.
    Identity Id() const { return identity_; }
    Identity GetIdentity() const { return identity_; }

    template <class U> friend bool operator==(const Ref& a, const Ref<U>& b) { return a.Find() == b.Find(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Find() == b; }

private:
    template <class> friend class Ref;
    friend struct RefAccess;
    T* thing_ = nullptr;
    Identity identity_;
};

template <class T> Ref(T*) -> Ref<T>;

// A Life names one life of an object. The life begins when the object is made or leaves its pool, and ends
// when the object returns to its pool or is destroyed. Listeners, tweens and delayed calls keep a Life, and
// end with it. If they are made on an object in its pool, they never run. `number` is 1, 3, 5... in an
// object's lives, and 2, 4, 6... while it is in its pool.
struct Life {
    uint32_t slot = 0, number = 0;
    bool Going() const { return number % 2 && lives[slot] == number; }
};

} // namespace engine

template <> struct std::hash<engine::Identity> {
    size_t operator()(engine::Identity i) const { return size_t(i.generation) << 16 ^ i.slot; }
};
