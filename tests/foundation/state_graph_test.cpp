/*
 * Runs small ships through state tables and compares the text that their actions leave in the
 * shared string calls. A table derives from StateGraph and says what each state calls at its
 * start, in updates and at its end, and which condition leads where. Pilot builds an object with
 * the components that the table calls and gives the table to a StateController. Its Update clears
 * calls, runs one update and returns the calls followed by the state reached.
 */
#include "engine/platform/frame.h"
#include "foundation/state_graph.h"
#include <gtest/gtest.h>

namespace state_graph_test {

std::string calls;

class Ship : public Component {
public:
    FIELDS(Component)
    int hitPoints = 3;
    bool isReviving = false;
    bool IsDie() const { return hitPoints <= 0; }
    void Die() { calls += "die "; }
    void EndRevive() {
        // Without this, the next death would lead from Dead to Revive at once.
        isReviving = false;
        calls += "end-revive ";
    }
};

class Move : public Component {
public:
    FIELDS(Component)
    bool isMove = false, touched = false;
    void StartMoveAppear() { calls += "fly-in "; }
    void EndMoveAppear() {
        // Revive waits for the same flag, so a value left over from the arrival would end it at
        // its first update.
        isMove = false;
        calls += "arrived ";
    }
    void StartMoveRevive() { calls += "fly-back "; }
    // The table names this method of Move, and the call still reaches the override in SlowMove.
    virtual void MoveControl() { calls += "follow "; }
};

class SlowMove : public Move {
public:
    FIELDS(Move)
    void MoveControl() override { calls += "crawl "; }
};

class Attack : public Component {
public:
    FIELDS(Component)
    void Fire() { calls += "fire "; }
};

struct ShipStates : StateGraph {
    ShipStates() {
        // Checked before the update of the current state, so a ship that dies in Move doesn't fire
        // once more.
        Any().To("Dead", &Ship::IsDie);
        // The first state named with In is the one in which a ship starts.
        In("Appear").Start(&Move::StartMoveAppear).End(&Move::EndMoveAppear).To("Idle", &Move::isMove);
        In("Idle").Update(&Attack::Fire).To("Move", &Move::touched);
        In("Move").Update(&Attack::Fire, &Move::MoveControl).To("Idle", Not(&Move::touched));
        In("Dead").Start(&Ship::Die).To("Revive", &Ship::isReviving);
        In("Revive").Start(&Move::StartMoveRevive).End(&Ship::EndRevive).To("Idle", &Move::isMove);
    }
};

// Changes two states of the ship's table. In Idle, a drone doesn't fire, and its transition to Move has extra
// actions.
struct DroneStates : ShipStates {
    // The base constructor has already filled the table, so these calls replace single entries.
    // Update() without actions takes Fire out of Idle. The digits show the order within a
    // transition: before, the end of Idle, between, the start of Move, after.
    DroneStates() {
        In("Idle").Update().Stay().To("Move", [](Ship& ship) { return ship.hitPoints == 1; },
                                      {.before = {Say<'1'>}, .between = {Say<'3'>}, .after = {Say<'5'>}});
        In("Idle").End(Say<'2'>);
        // Only the start of Move changes. Its updates still call Fire and MoveControl.
        In("Move").Start(Say<'4'>);
    }
    template <char c> static void Say(Ship&) { calls += c; }
};

struct Pilot {
    Ref<Object> object = Object::New("ship");
    Ref<Ship> ship = object->Add<Ship>();
    Ref<Move> move;
    // Declared after object, because members are initialized in this order and the controller
    // needs the object.
    StateController states{*object};
    explicit Pilot(const StateGraph& graph = StatesOf<ShipStates>(), bool slow = false) {
        move = slow ? Ref<Move>(object->Add<SlowMove>()) : object->Add<Move>();
        object->Add<Attack>();
        // This already calls the start action of Appear, which belongs to Move, so the components
        // have to be added before it.
        states.Initialize(graph);
    }
    std::string Update() {
        calls.clear();
        states.Updating();
        return calls + "> " + std::string(states.CurrentState());
    }
};

TEST(StateGraph, TakesAShipThroughAllStates) {
    Pilot pilot;
    EXPECT_EQ(calls, "fly-in ");
    EXPECT_EQ(pilot.Update(), "> Appear");
    pilot.move->isMove = true;
    EXPECT_EQ(pilot.Update(), "arrived > Idle");
    pilot.move->touched = true;
    // An ordinary transition ends the update. Idle fires and leads to Move, but MoveControl is
    // first called in the next update.
    EXPECT_EQ(pilot.Update(), "fire > Move");
    EXPECT_EQ(pilot.Update(), "fire follow > Move");
    pilot.ship->hitPoints = 0;
    EXPECT_EQ(pilot.Update(), "die > Dead");
    EXPECT_EQ(pilot.Update(), "> Dead") << "IsDie is still true, but Die is called only once";
    pilot.ship->hitPoints = 3;
    pilot.ship->isReviving = true;
    EXPECT_EQ(pilot.Update(), "fly-back > Revive");
    pilot.move->isMove = true;
    EXPECT_EQ(pilot.Update(), "end-revive > Idle");
}

TEST(StateGraph, ATransitionOfAnyUpdatesTheNewStateInTheSameFrame) {
    Pilot pilot;
    pilot.ship->hitPoints = 0;
    pilot.ship->isReviving = true;
    // The transition of Any ends Appear (arrived) and starts Dead (die). Dead is updated at once
    // and, as isReviving is set, leads on to Revive (fly-back).
    EXPECT_EQ(pilot.Update(), "arrived die fly-back > Revive");
}

TEST(StateGraph, ADerivedTableReplacesSingleCells) {
    Pilot first(StatesOf<DroneStates>(), true), second;
    first.move->isMove = true;
    first.Update();
    EXPECT_EQ(first.Update(), "> Idle");
    first.ship->hitPoints = 1;
    EXPECT_EQ(first.Update(), "12345> Move");
    // Move leads back to Idle while touched is false, so it is set to keep the ship there.
    first.move->touched = true;
    EXPECT_EQ(first.Update(), "fire crawl > Move");
    EXPECT_EQ(second.Update(), "> Appear");
}

TEST(StateGraph, StopsWhenTheObjectReturnsToThePool) {
    struct Brief : StateGraph {
        Brief() {
            Any().To("Gone", &Ship::IsDie);
            In("Here");
            // The start action gives the object back to the pool. The update that otherwise
            // follows a transition of Any in the same frame must then be left out, or calls would
            // contain "die ".
            In("Gone").Start([](Ship& ship) { Recycle(ship.object); }).Update(&Ship::Die);
        }
    };
    Ref<Object> original = Object::New("original");
    original->Add<Ship>();
    Ref<Ship> copy = Spawn(original)->Get<Ship>();
    StateController states{copy->object};
    states.Initialize(StatesOf<Brief>());
    copy->hitPoints = 0;
    calls.clear();
    states.Updating();
    EXPECT_EQ(calls, "");
}

TEST(StateGraph, RefusesAMisspeltState) {
    struct Misspelt : StateGraph {
        Misspelt() { In("Idle").To("Atack", &Ship::IsDie); }
    };
    // The name is checked when the table is built, so the mistake shows before a ship ever takes
    // the transition.
    EXPECT_THROW(StatesOf<Misspelt>(), std::logic_error);
}

TEST(StateGraph, CountsTimeAcrossChangesOfState) {
    Pilot pilot;
    for (int frame = 0; frame < 30; ++frame) {
        // Appear lasts for the first 15 frames and Idle for the rest. A count that began again
        // with Idle would have only about half of the time and fail the check for 0.45 s.
        pilot.move->isMove = frame >= 15;
        AdvanceFrame();
        pilot.Update();
    }
    EXPECT_EQ(pilot.states.CurrentState(), "Idle");
    EXPECT_TRUE(pilot.states.CheckIfCountDownElapsed(0.45f));
    EXPECT_FALSE(pilot.states.CheckIfCountDownElapsed(0.55f));
    // Starts the count again, so not even 0.01 s have passed.
    pilot.states.OnExitState();
    EXPECT_FALSE(pilot.states.CheckIfCountDownElapsed(0.01f));
}

} // namespace state_graph_test
