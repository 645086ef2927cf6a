#pragma once
#include "combat/object_base.h"

// What a character's state looks like.
class CharacterEffect : public ObjectPart {
public:
    FIELDS(ObjectPart)
};
