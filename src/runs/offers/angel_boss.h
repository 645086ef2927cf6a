#pragma once
// The angel. Between two waves it flies down, calls the ship to itself, gives it a gift and leaves. In the
// introduction it only speaks to the player.
#include "runs/offers/resting_ship.h"

class AngelBoss : public Component {
public:
    Vec2 startPosition, idlePosition, finishPosition; // only y counts: x is always the middle of the screen
    FIELDS(Component, startPosition, idlePosition, finishPosition)

    void Init(bool isTutorial, Action<> onCompleted);

private:
    Routine Visit();
    Routine Farewell();
    void EndVisit();
    Action<> onCompleted_;
    RestingShip ship_;
};
