#pragma once
// A table of states: what a creature does in each state, and when it changes to another one.
//
//     struct E05States : StateGraph {
//         E05States() {
//             Any().To("Dead", &EnemyBase::IsDie);
//             In("Start").Start(&EnemyBase::Spawn).To("Move", &EnemyMove::CanMoveAppear);
//             In("Move").Start(&EnemyMove::StartMoveAppear).To("Attack", &EnemyMove::isEndMove);
//             In("Attack")
//                 .Start(&EnemyMove::StartMoveIdle, &EnemyAttack::Attack)
//                 .Update(&E05Attack::AimTarget)
//                 .End(&EnemyMove::EndMoveIdle)
//                 .To("Move", Not(&EnemyAttack::isAttacking));
//             In("Dead").Start(&EnemyBase::Die);
//         }
//     };
//
// The table refers to functions of any component on the creature's object. If a class overrides such a
// function, the state calls the override. For an action with an argument, or a condition with two tests,
// write a small function that takes the component. A family can derive its table from another one, and change
// only some states. All creatures of a family share one table, so it stores nothing about a single creature.
#include "foundation/prelude.h"
#include <deque>

// Calls a function of one of an object's components, or reads its field.
template <class R> class PartCall {
public:
    template <class M, class C> PartCall(M C::*member)
        : call_([member](Object& object) { return R(std::invoke(member, *object.Get<C>())); }) {}
    template <class C> PartCall(R (*function)(C&))
        : call_([function](Object& object) { return function(*object.Get<C>()); }) {}
    template <class F>
    requires requires(F lambda) { +lambda; }
    PartCall(F lambda) : PartCall(+lambda) {}
    explicit PartCall(std::function<R(Object&)> call) : call_(std::move(call)) {}

    R operator()(Object& object) const { return call_(object); }

private:
    std::function<R(Object&)> call_;
};
using StateAction = PartCall<void>;
using StateCondition = PartCall<bool>;
inline StateCondition Not(StateCondition holds) {
    return StateCondition(std::function([=](Object& object) { return !holds(object); }));
}

class StateGraph {
public:
    // Extra actions of one transition: before the old state's End, after it, and after the new state's Start.
    // Rarely needed.
    struct Passage {
        std::vector<StateAction> before, between, after;
    };

    class State {
    public:
        // Each call replaces the actions that the state had.
        template <class... F> State& Start(F... actions) { return Write(start_, actions...); }
        template <class... F> State& Update(F... actions) { return Write(update_, actions...); }
        template <class... F> State& End(F... actions) { return Write(end_, actions...); }
        // Adds a transition. After each update, the first transition whose condition is true is taken.
        State& To(std::string_view state, StateCondition when, Passage passage = {});
        State& Stay(); // removes all transitions

    private:
        friend class StateGraph;
        friend class StateController;
        struct Way {
            std::string_view to;
            StateCondition when;
            Passage passage;
        };
        template <class... F> State& Write(std::vector<StateAction>& cell, F... actions) {
            cell = {StateAction(actions)...};
            return *this;
        }
        std::string_view name_;
        std::vector<StateAction> start_, update_, end_;
        std::vector<Way> ways_;
    };

    // Returns a state; the first call with its name creates it. A creature begins in the state that was
    // created first. Names must be string literals.
    State& In(std::string_view state);
    // Returns the actions and transitions that apply in every state. They come before those of the current
    // state.
    State& Any() { return any_; }

private:
    friend class StateController;
    template <class G> friend const StateGraph& StatesOf();
    const State& Find(std::string_view state) const;
    void Check() const;
    State any_;
    std::deque<State> states_;
};

// The table that a family shares. Throws if a transition leads to an unknown state.
template <class G> const StateGraph& StatesOf() {
    static const G states;
    static const bool checked = (states.Check(), true);
    (void)checked;
    return states;
}

// Keeps the current state of one creature.
class StateController {
public:
    explicit StateController(Object& object) : object_(object) {}

    // Enters the first state. If the creature comes from the pool, the End of its last state isn't called.
    void Initialize(const StateGraph& states);
    void Updating(); // once a frame
    std::string_view CurrentState() const { return current_ ? current_->name_ : ""; }
    std::vector<std::string_view> AllStates() const; // the names of all states in its table
    // Whether `duration` seconds have passed since the creature's code last called OnExitState. A change of
    // the state doesn't restart this time.
    bool CheckIfCountDownElapsed(float duration) const { return duration <= stateTimeElapsed_; }
    void OnExitState() { stateTimeElapsed_ = 0; }

private:
    void Run(const std::vector<StateAction>& actions);
    void TakeWay(const StateGraph::State& from);

    Object& object_;
    const StateGraph* states_ = nullptr;
    const StateGraph::State* current_ = nullptr;
    float stateTimeElapsed_ = 0;
};
