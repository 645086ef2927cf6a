/*
 * Builds tables of named states and moves one object through its table. A controller only points
 * into the shared graph, so the graph must outlive it. Initialize has to come before AllStates;
 * until then Updating does nothing.
 */
#include "foundation/state_graph.h"

StateGraph::State& StateGraph::State::To(std::string_view state, StateCondition when, Passage passage) {
    ways_.push_back({state, std::move(when), std::move(passage)});
    return *this;
}

StateGraph::State& StateGraph::State::Stay() {
    ways_.clear();
    return *this;
}

StateGraph::State& StateGraph::In(std::string_view name) {
    for (State& state : states_)
        if (state.name_ == name)
            return state;
    // A deque keeps references to its earlier states valid when it grows at the end, and callers
    // hold such references while they build the table.
    states_.emplace_back().name_ = name;
    return states_.back();
}

const StateGraph::State& StateGraph::Find(std::string_view name) const {
    for (const State& state : states_)
        if (state.name_ == name)
            return state;
    throw std::logic_error("there is no state '" + std::string(name) + "'");
}

// Uses Find only for its exception, so that a misspelt target shows up before a creature takes
// that transition.
void StateGraph::Check() const {
    for (const State::Way& way : any_.ways_)
        Find(way.to);
    for (const State& state : states_)
        for (const State::Way& way : state.ways_)
            Find(way.to);
}

void StateController::Initialize(const StateGraph& states) {
    states_ = &states;
    // The table needs at least one state, because front() of an empty deque is undefined.
    current_ = &states.states_.front();
    Run(current_->start_);
}

void StateController::Updating() {
    if (!current_)
        return;
    Life life = object_.GetLife();
    Run(states_->any_.update_);
    TakeWay(states_->any_);
    if (!life.Going()) // the creature died, and the pool may have reused it already
        return;
    // Read only now, because a transition from Any may just have changed the state; the new state
    // then updates in the same frame.
    const StateGraph::State& state = *current_;
    Run(state.update_);
    if (life.Going())
        TakeWay(state);
    stateTimeElapsed_ += Clock::delta;
}

std::vector<std::string_view> StateController::AllStates() const {
    std::vector<std::string_view> names;
    for (const StateGraph::State& state : states_->states_)
        names.push_back(state.name_);
    return names;
}

void StateController::Run(const std::vector<StateAction>& actions) {
    for (const StateAction& action : actions)
        action(object_);
}

void StateController::TakeWay(const StateGraph::State& from) {
    for (const auto& way : from.ways_) {
        if (!way.when(object_))
            continue;
        // Counts as taken but runs nothing, and later transitions aren't tried. Without this, an
        // Any transition to "Dead" would restart that state each frame while its condition holds.
        if (way.to == current_->name_)
            return;
        const StateGraph::State& next = states_->Find(way.to);
        Run(way.passage.before);
        Run(current_->end_);
        Run(way.passage.between);
        // Set before Start runs, so those actions already see the new state in CurrentState.
        current_ = &next;
        Run(next.start_);
        Run(way.passage.after);
        return;
    }
}
