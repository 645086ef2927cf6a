#pragma once
// The base of minibosses and bosses, called guardians. A guardian flies in while the ship doesn't fire,
// rests, attacks with one of its skills, flies to another place, and rests again: see guardian_states.h.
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
    virtual void EndIdle(); // lets the ship fire after the first rest
    void LetShipFire() const;

    void Initialize() override;

protected:
    bool isIdleAfterAppear = false;

private:
    void StartIdle(float seconds);
    Countdowner idleCountdowner_;
};
