#pragma once
// What the frame loop calls of the triggers.

namespace engine {

class Collider;

struct Bodies {
    static void Move();
};

class Triggers {
public:
    static void FindContacts(); // and tells all who are concerned
    static void Forget();       // exits from what was destroyed, before its memory goes
    static void Add(Collider& collider);
    static void Remove(Collider& collider);
};

} // namespace engine
