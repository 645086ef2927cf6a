#pragma once
// What a creature does from frame to frame, as a table: a line a state, from top to bottom.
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
// The table names functions of any component on the creature's object; overriding one changes what the state
// does. What needs an argument or two tests is a small function that takes the component. A family that
// differs in a few cells derives from its kind's table and writes those cells again. A table belongs to all
// creatures of its family and knows nothing of any one of them.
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
    // What happens on the way from one state to another, around the old one's end: rarely anything.
    struct Passage {
        std::vector<StateAction> before, between, after;
    };

    class State {
    public:
        // Each call replaces the actions that the cell had.
        template <class... F> State& Start(F... actions) { return Write(start_, actions...); }
        template <class... F> State& Update(F... actions) { return Write(update_, actions...); }
        template <class... F> State& End(F... actions) { return Write(end_, actions...); }
        // Tried in the order written, after the update: the first that holds wins.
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

    // The state named first is where a life begins. Names are literals.
    State& In(std::string_view state);
    // Not a state: its update and its ways out come before those of whatever state is the current one.
    State& Any() { return any_; }

private:
    friend class StateController;
    template <class G> friend const StateGraph& StatesOf();
    const State& Find(std::string_view state) const;
    void Check() const;
    State any_;
    std::deque<State> states_;
};

// The one table of a family. A way to a state that it does not have throws here.
template <class G> const StateGraph& StatesOf() {
    static const G states;
    static const bool checked = (states.Check(), true);
    (void)checked;
    return states;
}

// Where one creature is in its table.
class StateController {
public:
    explicit StateController(Object& object) : object_(object) {}

    // Enters the first state. Whatever state an earlier life ended in is not left, only forgotten.
    void Initialize(const StateGraph& states);
    void Updating(); // once a frame
    std::string_view CurrentState() const { return current_ ? current_->name_ : ""; }
    std::vector<std::string_view> AllStates() const; // the names in its table
    // The clock runs on through changes of state: only OnExitState sets it back.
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
