#pragma once
#include "combat/character_base.h"

class ShipBase : public CharacterBase {
public:
    FIELDS(CharacterBase)
    void RemoveMe() override {} // a dead ship waits for its revival
};
