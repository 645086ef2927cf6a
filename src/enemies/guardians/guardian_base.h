#pragma once
// The base class of minibosses and bosses, called guardians. When a guardian has flown in and rested, it lets
// the ship fire. guardian_states.h has the states of a guardian.
#include "enemies/enemy_base.h"
#include "foundation/countdowner.h"

class GuardianBase : public EnemyBase {
public:
    float idleTimeAfterAppear = 1.5f, idleTimeAfterAttack = 1.2f;
    FIELDS(EnemyBase, idleTimeAfterAppear, idleTimeAfterAttack)

    void StartIdleAfterAppear();
    void StartIdleAfterAttack() { StartIdle(idleTimeAfterAttack); }
    void CountdownIdle() { idleCountdowner_.Countdowning(); }
    bool IsEndIdle() const { return idleCountdowner_.IsTimeOut(); }
    virtual void EndIdle(); // after the first rest, lets the ship fire again
    void LetShipFire() const;

    void Initialize() override;

protected:
    bool isIdleAfterAppear = false;

private:
    void StartIdle(float seconds);
    Countdowner idleCountdowner_;
};
