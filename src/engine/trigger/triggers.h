#pragma once
// What the frame loop and the casts call of the triggers.
#include <cstdint>
#include <vector>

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
    static const std::vector<Collider*>& OnLayer(int layer); // all that are on

private:
    struct Item;
    struct List;
    static List* const lists;
    struct Overlap;
    struct Side;
    struct Contact;
    static std::vector<Overlap>& overlaps; // of this step
    static std::vector<Contact>& contacts; // and what came of them
    static void Put(Collider& collider, int list);
    static void Take(Collider& collider);
    static void Settle();
    static void Measure(int layer);
    static void Compare(const Item& a, const Item& b);
    static void FindOverlaps(int layer);
    static void CompareWithLastStep();
    static void Deliver(Contact& contact);
    static void Tell(Contact& contact, Side& side, const Side& other);
};

} // namespace engine
