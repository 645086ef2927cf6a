#pragma once
// The part of the triggers that only the engine itself calls, not the game.
#include <vector>

namespace engine {

class Collider;
struct Contact;

struct Bodies {
    static void Move();
};

class Triggers {
public:
    static void FindContacts(); // also calls the hooks of both sides
    static void Forget();       // calls OnExit for destroyed colliders, before their memory is freed
    static void Add(Collider& collider);
    static void Remove(Collider& collider);
    static const std::vector<Collider*>& OnLayer(int layer); // the enabled colliders

private:
    static void Put(Collider& collider, int list);
    static void Take(Collider& collider);
    static void Settle();
    static void Measure(int layer);
    static void Tell(Contact& contact, int side);
};

} // namespace engine
