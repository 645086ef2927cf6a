#pragma once
// What the frame loop and the casts call of the triggers.
#include <vector>

namespace engine {

class Collider;
struct Contact;

struct Bodies {
    static void Move();
};

class Triggers {
public:
    static void FindContacts(); // and tells all who are concerned
    static void Forget();       // exits from what was destroyed, before its memory goes
    static void Add(Collider& collider);
    static void Remove(Collider& collider);
    static const std::vector<Collider*>& OnLayer(int layer); // all that are on

private:
    static void Put(Collider& collider, int list);
    static void Take(Collider& collider);
    static void Settle();
    static void Measure(int layer);
    static void Tell(Contact& contact, int side);
};

} // namespace engine
