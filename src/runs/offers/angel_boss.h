#pragma once
// The angel: flies down between two waves, calls the ship to itself, gives it a gift and leaves. In the introduction
// it only has a word for the player.
#include "runs/offers/resting_ship.h"

class AngelBoss : public Component {
public:
    Vec2 startPosition, idlePosition, finishPosition; // in the middle of the screen, whatever x says
    FIELDS(Component, startPosition, idlePosition, finishPosition)

    void Init(bool isTutorial, Action<> onCompleted);

private:
    Routine Visit();
    Routine Farewell();
    void Leave();
    Action<> onCompleted_;
    RestingShip ship_;
};
