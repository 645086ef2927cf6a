#pragma once
// The player's ship, the only one in a run. Its parts are components of the same object, each in its own file
// in this folder. A dead ship is only disabled, because the player can revive it.
#include "combat/character_base.h"

class ShipAttack;
class ShipHealth;
class ShipHitbox;
class ShipLevel;
class ShipMove;
class ShipSkill;
class ShipSkin;
class ShipStat;

class ShipBase : public CharacterBase {
public:
    Need<Transform> DroneLeftPos, DroneRightPos; // the places of the drones
    Need<Transform> ShipTopTrans;                // above the ship, for its health bar
    Need<Transform> shipHealthPoint;             // a light on the ship, shown together with its health bar
    Need<Object> shipPreDieEffect;               // shown between the last hit and the explosion
    int chipCollection = 0;                      // coins picked up in this run
    int shipLives = 0;                           // how often the ship revives without asking the player
    FIELDS(CharacterBase, DroneLeftPos, DroneRightPos, ShipTopTrans, shipHealthPoint, shipPreDieEffect,
           chipCollection, shipLives)

    // The parts, set before any of them is initialised.
    Ref<ShipAttack> shipAttack;
    Ref<ShipHealth> shipHealth;
    Ref<ShipHitbox> shipHitbox;
    Ref<ShipLevel> shipLevel;
    Ref<ShipMove> shipMove;
    Ref<ShipSkill> shipSkill;
    Ref<ShipSkin> shipSkin;
    Ref<ShipStat> shipStat;

    Event<int> onChipChanged; // sent when the ship picks up coins, with the new chipCollection
    void AddChip(int chip);

    void SubLives() { shipLives = std::max(shipLives - 1, 0); }
    void StartRevive();
    void EndRevive() { isReviving = false; }
    bool isReviving = false; // from StartRevive until the revive state ends

    void Check() const override;
    void Initialize() override;
    void Killing(CharacterBase& victim) override;
    void Assising(CharacterBase& victim) override { Killing(victim); }
    void Die() override;
    void SelfDestruction() override;
    void RemoveMe() override {}

protected:
    const StateGraph& States() const override;

private:
    void Explode();
};
