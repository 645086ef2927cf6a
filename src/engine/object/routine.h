#pragma once
// A routine is a function that can wait for frames or seconds. It belongs to a component, and ends when the
// component's object is switched off. A routine that stops itself runs up to its next wait.
#include <coroutine>
#include <cstddef>
#include <cstdint>
#include <exception>
#include <type_traits>
#include <utility>

namespace engine {

class Component;
struct RoutineState;

struct [[nodiscard("co_await it")]] Wait {
    enum For : uint8_t { Frames, Time, RealTime, Step, EndOfFrame } what;
    double amount = 0;
};
// A routine can co_await these waits, and other routines. A wait for frames or seconds lasts at least until
// the next frame. NextStep and EndOfFrame can end in the same frame.
inline Wait NextFrame() { return {Wait::Frames, 1}; }
inline Wait Frames(int n) { return {Wait::Frames, double(n)}; }
inline Wait Seconds(float s) { return {Wait::Time, s}; }
inline Wait RealSeconds(float s) { return {Wait::RealTime, s}; }
inline Wait NextStep() { return {Wait::Step}; }
inline Wait EndOfFrame() { return {Wait::EndOfFrame}; }

class [[nodiscard("pass it to StartRoutine or co_await it")]] Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    struct promise_type {
        RoutineState* state = nullptr;
        Handle outer;
        std::exception_ptr error;

        static void* operator new(size_t size);
        static void operator delete(void* frame, size_t size);
        Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { error = std::current_exception(); }

        struct Pause {
            Wait wait;
            bool await_ready() const { return false; }
            void await_suspend(Handle waiting) const;
            void await_resume() const {}
        };
        struct Call { // waits for an inner routine, and throws its exception in the outer one
            Handle inner;
            bool await_ready() const { return false; }
            void await_suspend(Handle waiting) const;
            void await_resume() const {
                if (inner.promise().error)
                    std::rethrow_exception(inner.promise().error);
            }
        };
        Pause await_transform(Wait wait) { return {wait}; }
        Call await_transform(const Routine& inner) { return {inner.handle_}; }
    };

    Routine(Routine && other) noexcept : handle_(std::exchange(other.handle_, {})) {}
    ~Routine() {
        if (handle_)
            handle_.destroy();
    }
    Handle Release() { return std::exchange(handle_, {}); }

private:
    explicit Routine(Handle handle) : handle_(handle) {}
    Handle handle_;
};

struct RoutineRef {
    RoutineState* state = nullptr;
    uint32_t serial = 0;

    bool Running() const;
    void Stop();
};

template <class T> inline constexpr bool kKept = !std::is_reference_v<T>;
template <class T>
concept RoutineOwner = requires(T* t) {
    static_cast<const Component*>(t);
};

} // namespace engine

// A routine's arguments must still exist after its waits, so a reference doesn't compile as an argument. A
// lambda can't be a routine, because its captures could be gone after a wait.
template <class... Arguments> struct std::coroutine_traits<engine::Routine, Arguments...> {
    static_assert((engine::kKept<Arguments> && ...),
                  "a free routine takes its arguments by value; a lambda can't be a routine");
    using promise_type = engine::Routine::promise_type;
};
template <engine::RoutineOwner Self, class... Arguments>
struct std::coroutine_traits<engine::Routine, Self&, Arguments...> {
    static_assert((engine::kKept<Arguments> && ...), "a routine takes its arguments by value");
    using promise_type = engine::Routine::promise_type;
};
