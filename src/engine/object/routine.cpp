#include "engine/object/kernel.h"
#include "engine/object/log.h"

namespace engine {

struct RoutineState {
    Routine::Handle root, top; // the outermost routine, and the innermost one that it waits for
    Component* owner = nullptr;
    Identity identity;
    // The owner's number in `activations` and its `epoch_`, when the routine started. If one of them changes,
    // the routine ends.
    uint32_t activation = 0, epoch = 0;
    uint32_t serial = 0;
    bool stopped = false;
    Wait::For what{};
    uint64_t pass = 0; // the wait can only end after this step or frame
    double due = 0;
};

static auto& routines = *new std::vector<RoutineState*>;
static auto& freeStates = *new std::vector<RoutineState*>;
static uint64_t steps, frameEnds; // the number of steps and of frame ends so far

static uint64_t PassOf(Wait::For what) {
    return what == Wait::Step ? steps : what == Wait::EndOfFrame ? frameEnds : Clock::frame;
}

// ---- memory of routines, which is reused by size

#ifdef __SANITIZE_ADDRESS__ // reuses no memory, so that the sanitizer can check it
void* Routine::promise_type::operator new(size_t size) { return ::operator new(size); }
void Routine::promise_type::operator delete(void* frame, size_t) { ::operator delete(frame); }
#else
static constexpr size_t kGrain = 64, kSizes = 32;
static auto* const freeFrames = new std::vector<void*>[kSizes];

void* Routine::promise_type::operator new(size_t size) {
    size_t grains = (size + kGrain - 1) / kGrain;
    if (grains >= kSizes || freeFrames[grains].empty())
        return ::operator new(grains* kGrain);
    void* frame = freeFrames[grains].back();
    freeFrames[grains].pop_back();
    return frame;
}
void Routine::promise_type::operator delete(void* frame, size_t size) {
    size_t grains = (size + kGrain - 1) / kGrain;
    if (grains < kSizes)
        freeFrames[grains].push_back(frame);
    else
        ::operator delete(frame);
}
#endif

// ---- waiting

void Routine::promise_type::Pause::await_suspend(Handle waiting) const {
    RoutineState& state = *waiting.promise().state;
    state.top = waiting;
    state.what = wait.what;
    state.pass = PassOf(wait.what);
    if (wait.what == Wait::Frames)
        state.pass += uint64_t(std::max(wait.amount, 1.0)) - 1;
    state.due = (wait.what == Wait::RealTime ? Clock::real : Clock::now) + wait.amount;
}

void Routine::promise_type::Call::await_suspend(Handle waiting) const {
    inner.promise().state = waiting.promise().state;
    inner.promise().outer = waiting;
    waiting.promise().state->top = inner;
}

static bool Due(const RoutineState& state) {
    if (PassOf(state.what) <= state.pass)
        return false;
    if (state.what == Wait::Time)
        return Clock::now + Clock::kSlack >= state.due;
    return state.what != Wait::RealTime || Clock::real + Clock::kSlack >= state.due;
}

// ---- running

bool Routines::Going(const RoutineState& state) {
    return !state.stopped && state.identity.Alive() && activations[state.identity.slot] == state.activation &&
           state.owner->epoch_ == state.epoch;
}

// Runs the routine up to its next wait.
void Routines::Run(RoutineState& state) {
    for (;;) {
        Routine::Handle running = state.top;
        running.resume();
        if (!running.done()) {
            if (state.top == running)
                return;
            continue; // the routine has called an inner one, which runs next
        }
        Routine::Handle outer = running.promise().outer;
        if (!outer || !Going(state)) {
            if (std::exception_ptr error = running.promise().error)
                Guarded("routine", state.owner, [&] { std::rethrow_exception(error); });
            state.stopped = true;
            return;
        }
        state.top = outer; // the outer routine goes on, and gets the inner one's exception
    }
}

RoutineState* Routines::Start(Component& owner, Routine& steps) {
    RoutineState* state = freeStates.empty() ? new RoutineState : freeStates.back();
    if (!freeStates.empty())
        freeStates.pop_back();
    uint32_t serial = state->serial;
    *state = {};
    state->serial = serial + 1;
    state->owner = &owner;
    state->identity = owner.GetIdentity();
    state->activation = activations[state->identity.slot];
    state->epoch = owner.epoch_;
    state->root = state->top = steps.Release();
    state->root.promise().state = state;
    Run(*state);
    if (!Going(*state)) {
        End(state);
        return nullptr;
    }
    routines.push_back(state);
    return state;
}

void Routines::End(RoutineState* state) {
    ++state->serial;
    std::exchange(state->root, {}).destroy();
    freeStates.push_back(state);
}

void Routines::Resume(std::initializer_list<Wait::For> waits) {
    size_t n = routines.size(), kept = 0; // new routines are added behind these
    for (size_t i = 0; i < n; ++i) {
        RoutineState* state = routines[i];
        if (Going(*state) && std::find(waits.begin(), waits.end(), state->what) != waits.end() && Due(*state))
            Run(*state);
        if (Going(*state))
            routines[kept++] = state;
        else
            End(state);
    }
    routines.erase(routines.begin() + std::ptrdiff_t(kept), routines.begin() + std::ptrdiff_t(n));
}

void Routines::ResumeAfterStep() {
    ++steps;
    Resume({Wait::Step});
}
void Routines::ResumeAfterFrame() { Resume({Wait::Frames, Wait::Time, Wait::RealTime}); }
void Routines::ResumeAtEndOfFrame() {
    ++frameEnds;
    Resume({Wait::EndOfFrame});
}

void Routines::Sweep() { Resume({}); }

size_t Routines::Count() { return routines.size(); }

// ---- for the game

RoutineRef Component::StartRoutine(Routine steps) {
    if (!object.active_) {
        if (!object.inert_)
            LogError("a routine of " + std::string(TypeName()) + " can't start on the inactive object '" +
                     std::string(object.name.Text()) + "'");
        return {};
    }
    RoutineState* state = Routines::Start(*this, steps);
    return state ? RoutineRef{state, state->serial} : RoutineRef{};
}

bool RoutineRef::Running() const { return state && state->serial == serial && Routines::Going(*state); }
void RoutineRef::Stop() {
    if (state && state->serial == serial)
        state->stopped = true;
}

} // namespace engine
