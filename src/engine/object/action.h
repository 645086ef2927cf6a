#pragma once
// Callbacks that end with their owner.
//
// An Action is one callback. Two Actions are equal when they call the same method (or the same lambda with
// the same captures) for the same owner. But if the lambda captures more than 32 bytes, or a value such as a
// std::string, an Action is equal only to its own copies. Calling an Action does nothing after its owner has
// been destroyed.
//
// An Event is a list of Actions, its listeners. A listener may add and remove listeners, and dispatch the
// event again. A dispatch calls the listeners that were there when it began, except those removed meanwhile;
// new listeners wait for the next dispatch. Listeners are called in the order of the list. A new one fills
// the newest gap that a removed one has left, or comes last. A subscription ends when its owner is destroyed
// or returns to its pool. But a subscription that an object makes for itself in OnCreate or OnStart stays
// while the object is in its pool, because these hooks run only once.
#include "engine/object/ref.h"
#include <cstring>
#include <memory>
#include <vector>

namespace engine {

// A new subscription of `owner` ends when the returned Life ends. If this Life has the number 0, the
// subscription lasts until `owner` is destroyed.
Life TermOf(Identity owner);

template <class... A> class Action {
public:
    Action() = default;
    Action(std::nullptr_t) {}

    template <class T, class M> Action(T* owner, void (M::*method)(A...))
        : Action(owner, [owner, method](A... args) { (owner->*method)(args...); }) {}
    template <class T, class M>
    requires(sizeof...(A) > 0) Action(T* owner, void (M::*method)())
        : Action(owner, [owner, method] { (owner->*method)(); }) {}

    // A lambda that does nothing after its owner has been destroyed.
    template <class T, class F>
    requires std::is_class_v<F> Action(T* owner, F call) : Action(std::move(call)) {
        owner_ = owner->GetIdentity();
    }
    // A lambda without an owner. Let it capture a Ref, not `this`.
    template <class F>
    requires(!std::is_same_v<std::remove_cvref_t<F>, Action> &&
             (std::is_invocable_v<F&, A...> || std::is_invocable_v<F&>)) Action(F call) {
        if constexpr (sizeof(F) <= sizeof room_ && std::is_trivially_copyable_v<F>) {
            ClearPadding(new (room_) F(call));
            run_ = [](Action& a, A... args) { Invoke(*reinterpret_cast<F*>(a.room_), args...); };
        } else {
            large_ = std::make_shared<F>(std::move(call));
            run_ = [](Action& a, A... args) { Invoke(*static_cast<F*>(a.large_.get()), args...); };
        }
    }

    explicit operator bool() const { return run_ && (owner_ == Identity{} || owner_.Alive()); }
    void operator()(A... args) const {
        if (!*this)
            return;
        Action self = *this; // the call may replace or clear this callback
        self.run_(self, args...);
    }
    Identity Owner() const { return owner_; }
    friend bool operator==(const Action& a, const Action& b) {
        return a.run_ == b.run_ && a.large_ == b.large_ && a.owner_ == b.owner_ &&
               !std::memcmp(a.room_, b.room_, sizeof room_);
    }

private:
    // Clears the unused bytes between a lambda's captures, because Actions are compared byte by byte. If the
    // compiler can't do this, two equal lambdas with such bytes may count as different.
    template <class F> static void ClearPadding([[maybe_unused]] F* call) {
#if __has_builtin(__builtin_clear_padding)
        __builtin_clear_padding(call);
#endif
    }
    template <class F> static void Invoke(F& call, A... args) {
        if constexpr (std::is_invocable_v<F&, A...>)
            call(args...);
        else
            call();
    }

    void (*run_)(Action&, A...) = nullptr;
    Identity owner_; // empty for a callback without an owner
    alignas(8) char room_[32] = {};
    std::shared_ptr<void> large_;
};

template <class... A> class Event {
public:
    // A callback that is added twice is called only once in each dispatch.
    void Add(const Action<A...>& call) {
        Entry fresh{call, TermOf(call.Owner()), ++newest_};
        for (Entry& old : entries_)
            if (old.serial && old.call == call) {
                if (!old.Over())
                    fresh.serial = old.serial;
                old = fresh;
                return;
            }
        if (free_.empty() && entries_.size() == entries_.capacity())
            FreeEnded(); // otherwise the list of an event that is seldom dispatched would grow with each run
        if (free_.empty()) {
            entries_.push_back(fresh);
        } else {
            entries_[free_.back()] = fresh;
            free_.pop_back();
        }
    }
    template <class T, class F> void Add(T* owner, F call) { Add(Action<A...>(owner, call)); }
    // A function or lambda without an owner stays in the list for ever, so it can't capture anything.
    template <class F> void Add(F call) {
        static_assert(std::is_empty_v<F> || std::is_function_v<std::remove_pointer_t<F>>,
                      "name the owner of a listener that captures something: Add(this, [this] { ... })");
        Add(Action<A...>(call));
    }

    void Remove(const Action<A...>& call) {
        for (size_t i = 0; i < entries_.size(); ++i)
            if (entries_[i].serial && entries_[i].call == call)
                Free(i);
    }
    template <class T, class F> void Remove(T* owner, F call) { Remove(Action<A...>(owner, call)); }

    void Clear() {
        for (size_t i = entries_.size(); i-- > 0;)
            if (entries_[i].serial)
                Free(i);
    }
    size_t Count() const { return entries_.size() - free_.size(); }

    // An exception from a listener ends this dispatch and reaches its caller.
    void operator()(A... args) {
        uint64_t newest = newest_;
        for (size_t i = 0, n = entries_.size(); i < n; ++i) {
            if (!entries_[i].serial || entries_[i].serial > newest)
                continue;
            if (entries_[i].Over())
                Free(i);
            else
                entries_[i].call(args...);
        }
    }

private:
    struct Entry {
        Action<A...> call;
        Life term;
        uint64_t serial = 0; // 0 while this entry is free
        bool Over() const { return !call || (term.number && !term.Going()); }
    };
    void FreeEnded() {
        for (size_t i = entries_.size(); i-- > 0;)
            if (entries_[i].serial && entries_[i].Over())
                Free(i);
    }
    void Free(size_t i) {
        entries_[i] = {};
        free_.push_back(uint32_t(i));
    }
    std::vector<Entry> entries_;
    std::vector<uint32_t> free_;
    uint64_t newest_ = 0;
};

} // namespace engine
