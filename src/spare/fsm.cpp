/*
 * Runs a state machine whose states, decisions and actions are data assets. Each update runs the
 * common actions, tests the transitions from any state, then runs the current state's own actions
 * and transitions, and adds the frame time last. Initialize must come first, because Updating
 * dereferences currentState.
 */
#include "spare/fsm.h"

ASSET(FSMState);
COMPONENT(FSMStateController);

bool FSMDecision::DecideWitElapssed(FSMStateController& controller) {
    return (!useElapsedTime || controller.stateTimeElapsed >= elapsedTime) && Decide(controller);
}

void FSMStateController::Initialize() {
    currentState = startState;
    DoAllAction(currentState->startActions);
}

void FSMStateController::Updating() {
    DoAllAction(alwaysUpdates);
    for (const FSMTransition& transition : transitionsFromAnyState)
        if (transition.decision->DecideWitElapssed(*this)) {
            TransitionToState(transition.trueState, transition);
            break;
        }
    // Read after the transitions from any state, so a state entered there already updates in this
    // frame.
    const FSMState& state = *currentState;
    DoAllAction(state.updateActions);
    // Checks all transitions, also after one of them has changed the state.
    for (const FSMTransition& transition : state.transitions)
        TransitionToState(transition.decision->DecideWitElapssed(*this) ? transition.trueState
                                                                        : transition.falseState,
                          transition);
    stateTimeElapsed += Clock::delta;
}

void FSMStateController::TransitionToState(const Ref<FSMState>& next, const FSMTransition& transition) {
    // A transition to the current state doesn't restart it: no actions run, and its time goes on.
    if (!next || next == remainState || next == currentState)
        return;
    DoAllAction(transition.beforeActions);
    DoAllAction(currentState->endActions);
    DoAllAction(transition.whileActions);
    currentState = next;
    DoAllAction(transition.afterActions);
    DoAllAction(currentState->startActions);
    // Reset last, so the start actions still see the old state's time.
    stateTimeElapsed = 0;
}

void FSMStateController::DoAllAction(const FSMActions& actions) {
    for (const Ref<FSMAction>& action : actions)
        action->Act(*this);
}
