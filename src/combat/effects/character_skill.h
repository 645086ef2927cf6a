#pragma once
#include "combat/object_base.h"

// What acts on a character for a while: burns and the like.
class CharacterSkill : public ObjectPart {
public:
    FIELDS(ObjectPart)
};
