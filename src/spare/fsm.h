#pragma once
// Nothing in the game uses this file yet, because the enemies use a StateGraph. This file has a state machine
// that designers build from data assets.
#include "foundation/prelude.h"

class FSMStateController;
class FSMState;

class FSMAction : public DataAsset {
public:
    FIELDS(DataAsset)
    virtual void Act(FSMStateController& controller) = 0;
};
using FSMActions = std::vector<Ref<FSMAction>>;

class FSMDecision : public DataAsset {
public:
    // True: the decision is "no" during the first `elapsedTime` seconds of a state.
    bool useElapsedTime = false;
    float elapsedTime = 0;
    FIELDS(DataAsset, useElapsedTime, elapsedTime)

    virtual bool Decide(FSMStateController& controller) = 0;
    bool DecideWitElapssed(FSMStateController& controller);
};

struct FSMTransition {
    Ref<FSMDecision> decision;
    Ref<FSMState> trueState, falseState; // null: the state doesn't change
    FSMActions beforeActions, whileActions, afterActions;
    RECORD(decision, trueState, falseState, beforeActions, whileActions, afterActions)
};

class FSMState : public DataAsset {
public:
    FSMActions startActions, updateActions, endActions;
    std::vector<FSMTransition> transitions;
    FIELDS(DataAsset, startActions, updateActions, endActions, transitions)
};

// Call Initialize when the object is spawned, and Updating in each frame.
class FSMStateController : public Component {
public:
    Ref<FSMState> startState, remainState; // a transition to `remainState` changes nothing
    FSMActions alwaysUpdates;
    std::vector<FSMTransition> transitionsFromAnyState;
    FIELDS(Component, startState, remainState, alwaysUpdates, transitionsFromAnyState)

    Ref<FSMState> currentState;
    float stateTimeElapsed = 0;

    void Initialize();
    void Updating();
    void TransitionToState(const Ref<FSMState>& next, const FSMTransition& transition);

private:
    void DoAllAction(const FSMActions& actions);
};
