#pragma once
// What minibosses and bosses have in common. A guardian flies in while the ship holds its fire, rests, strikes with one of
// its skills, flies to another place, and rests again: guardian_states.h has the table.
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
    virtual void EndIdle(); // the end of the first idle lets the ship fire
    void LetShipFire() const;

    void Initialize() override;

protected:
    bool isIdleAfterAppear = false;

private:
    void StartIdle(float seconds);
    Countdowner idleCountdowner_;
};
