// Contacts are found first and told after, in four passes over plain arrays.
//
// 1. Each layer has a list of its colliders that are on. Every step writes down the upright box around each.
// 2. For two layers that meet, the shorter list is entered into a grid, and all on the longer one look into
// the
//    cells that they lie in. Whatever is beyond the grid shares the cells at its rim: as sure, only slower.
// 3. Switching on gives a collider the next number, so an overlap is a pair of numbers. The sorted pairs are
//    walked beside the last step's: new ones enter, those in both stay, those missing exit. What was off and
//    on again has another number, and enters without being a special case.
// 4. Now hooks are called, those of the older collider's object first. They may spawn, park, destroy and
// switch
//    whatever they like, so before each call both numbers are compared again. The pointers are good all the
//    while: memory goes at the end of a frame, after Forget.
#include "triggers.h"
#include "../object/log.h"
#include "outline.h"
#include <array>

namespace engine {

// ---- 1. lists and boxes

struct Grid {
    static constexpr int kColumns = 16, kRows = 28; // the play field and what flies just beyond it
    static constexpr float kCell = 2;

    struct Entry {
        uint32_t item;
        int next;
    };
    std::array<int, kColumns * kRows> first; // entry of each cell, or -1
    std::vector<Entry> entries;
    bool filled = false;

    static int CellOf(float place, int count) { // also of what is far away or nowhere
        float cell = place / kCell + float(count) / 2;
        return cell > 0 ? cell < float(count) ? int(cell) : count - 1 : 0;
    }
    template <class F> static void EachCell(const Bounds& box, F call) {
        Vec2 low = box.middle - box.half, high = box.middle + box.half;
        int left = CellOf(low.x, kColumns), right = CellOf(high.x, kColumns), top = CellOf(high.y, kRows);
        for (int row = CellOf(low.y, kRows); row <= top; ++row)
            for (int column = left; column <= right; ++column)
                call(size_t(row * kColumns + column));
    }
    void Fill(const std::vector<Bounds>& items) {
        filled = true;
        first.fill(-1);
        entries.clear();
        for (uint32_t i = 0; i < items.size(); ++i)
            EachCell(items[i], [&](size_t cell) {
                entries.push_back({i, first[cell]});
                first[cell] = int(entries.size()) - 1;
            });
    }
};

struct ColliderList {
    std::vector<Collider*> colliders;
    std::vector<Bounds> boxes; // beside them, while contacts are being found
    Grid grid;
};
// One for each layer, and one for what was switched on since anybody looked: its layer may still be set.
static constexpr int kNewcomers = Layer::kMost;
static auto& lists = *new std::array<ColliderList, Layer::kMost + 1>;
static uint32_t newestNumber;

void Triggers::Put(Collider& collider, int list) {
    collider.list_ = uint8_t(list);
    collider.index_ = uint32_t(lists[list].colliders.size());
    lists[list].colliders.push_back(&collider);
}
void Triggers::Take(Collider& collider) {
    auto& colliders = lists[collider.list_].colliders;
    colliders[collider.index_] = colliders.back();
    colliders[collider.index_]->index_ = collider.index_;
    colliders.pop_back();
}

void Triggers::Add(Collider& collider) {
    collider.number_ = ++newestNumber;
    Put(collider, kNewcomers);
}
void Triggers::Remove(Collider& collider) {
    Take(collider);
    collider.number_ = 0;
}

void Triggers::Settle() {
    auto& newcomers = lists[kNewcomers].colliders;
    for (Collider* collider : newcomers)
        Put(*collider, collider->object.layer.Index());
    newcomers.clear();
}
const std::vector<Collider*>& Triggers::OnLayer(int layer) {
    Settle();
    return lists[layer].colliders;
}

// Those that have no box yet. Whose layer was changed goes to the newcomers.
void Triggers::Measure(int layer) {
    auto& [colliders, boxes, grid] = lists[layer];
    while (boxes.size() < colliders.size()) {
        Collider& collider = *colliders[boxes.size()];
        if (collider.object.layer.Index() == layer) {
            boxes.push_back(BoundsOf(collider));
        } else {
            Take(collider);
            Put(collider, kNewcomers);
        }
    }
}

// ---- 2. overlaps

struct Triggers::Side {
    Collider* collider;
    uint32_t number;     // of the switching on that touched
    uint32_t activation; // of its object then
    size_t told = 0;     // how many of its components heard of this

    explicit Side(Collider& c)
        : collider(&c), number(c.number_), activation(activations[c.GetIdentity().slot]) {}
    bool Same() const { return collider->number_ == number; }
    bool ObjectStays() const { return activations[collider->GetIdentity().slot] == activation; }
};
struct Triggers::Contact {
    Side older, younger;
    enum { Enter, Stay, Exit } what = Enter;

    Contact(Collider& a, Collider& b)
        : older(a.number_ < b.number_ ? a : b), younger(a.number_ < b.number_ ? b : a) {}
    uint64_t Key() const { return uint64_t(older.number) << 32 | younger.number; }
};

// Satellites, blasts and shields hang below what they belong to.
static bool Related(const Object& a, const Object& b) {
    for (const Object* above = &a; above; above = above->Parent())
        if (above == &b)
            return true;
    for (const Object* above = b.Parent(); above; above = above->Parent())
        if (above == &a)
            return true;
    return false;
}

static bool Overlap(const Collider& a, const Bounds& boxA, const Collider& b, const Bounds& boxB) {
    if (!boxA.Overlaps(boxB))
        return false;
    if (a.shape != Collider::Circle || b.shape != Collider::Circle)
        return Overlap(Outline(a), Outline(b));
    return Distance(boxA.middle, boxB.middle) <= boxA.half.x + boxB.half.x;
}

std::vector<Triggers::Contact>&Triggers::overlaps = *new std::vector<Contact>,
    &Triggers::contacts = *new std::vector<Contact>;

void Triggers::FindOverlaps(int layer, int other) {
    if (lists[layer].colliders.size() > lists[other].colliders.size())
        std::swap(layer, other);
    ColliderList &few = lists[layer], &many = lists[other];
    if (few.colliders.empty())
        return;
    if (!few.grid.filled)
        few.grid.Fill(few.boxes);
    for (size_t i = 0; i < many.colliders.size(); ++i)
        Grid::EachCell(many.boxes[i], [&](size_t cell) {
            for (int at = few.grid.first[cell]; at >= 0; at = few.grid.entries[size_t(at)].next) {
                uint32_t k = few.grid.entries[size_t(at)].item;
                Collider &a = *few.colliders[k], &b = *many.colliders[i];
                bool twice = layer == other && a.number_ >= b.number_; // or itself
                if (!twice && Overlap(a, few.boxes[k], b, many.boxes[i]) && !Related(a.object, b.object))
                    overlaps.emplace_back(a, b);
            }
        });
}

// ---- 3. what changed

void Triggers::CompareWithLastStep() {
    static auto& last = *new std::vector<Contact>;
    std::swap(contacts, last);
    contacts.clear();
    auto before = last.begin();
    auto endUntil = [&](uint64_t key) {
        for (; before != last.end() && before->Key() < key; ++before)
            if (before->what != Contact::Exit) {
                contacts.push_back(*before);
                contacts.back().what = Contact::Exit;
            }
    };
    for (const Contact& now : overlaps) {
        endUntil(now.Key());
        if (before != last.end() && before->Key() == now.Key() && before->what != Contact::Exit) {
            contacts.push_back(*before++);
            contacts.back().what = Contact::Stay;
        } else {
            contacts.push_back(now);
        }
    }
    endUntil(~uint64_t(0));
}

// ---- 4. telling

void Triggers::Tell(Contact& contact, Side& side, const Side& other) {
    static constexpr struct {
        Hook hook;
        const char* name;
        void (Component::*call)(Collider&);
    } kHooks[] = {{kEnter, "OnEnter", &Component::OnEnter},
                  {kStay, "OnStay", &Component::OnStay},
                  {kExit, "OnExit", &Component::OnExit}};
    const auto& [hook, name, call] = kHooks[contact.what];

    const std::vector<Component*>& components = side.collider->object.Components();
    bool exit = contact.what == Contact::Exit;
    for (size_t i = 0, n = exit ? side.told : components.size(); i < n; ++i) {
        // An exit reaches all who heard the enter, unless they were switched off since; the other may be
        // gone.
        if (exit ? !side.ObjectStays() : !side.Same() || !other.Same())
            return;
        side.told = std::max(side.told, i + 1);
        Component* component = components[i];
        if (component->hooks_ & hook && component->awake_)
            Guarded(name, component, [&] { (component->*call)(*other.collider); });
    }
}
void Triggers::Deliver(Contact& contact) {
    Tell(contact, contact.older, contact.younger);
    Tell(contact, contact.younger, contact.older);
}

void Triggers::FindContacts() {
    for (int layer = 0; layer < Layer::kMost; ++layer) {
        lists[layer].boxes.clear();
        lists[layer].grid.filled = false;
        Measure(layer);
    }
    Settle();
    for (int layer = 0; layer < Layer::kMost; ++layer)
        Measure(layer);

    overlaps.clear();
    for (int layer = 0; layer < Layer::kMost; ++layer)
        for (int other = layer; other < Layer::kMost; ++other)
            if (Layer::TouchedBy(layer) >> other & 1)
                FindOverlaps(layer, other);
    auto byKey = [](const Contact& a, const Contact& b) { return a.Key() < b.Key(); };
    std::sort(overlaps.begin(), overlaps.end(), byKey);
    auto same = [](const Contact& a, const Contact& b) { return a.Key() == b.Key(); }; // met in several cells
    overlaps.erase(std::unique(overlaps.begin(), overlaps.end(), same), overlaps.end());
    CompareWithLastStep();
    for (Contact& contact : contacts)
        Deliver(contact);
}

void Triggers::Forget() {
    for (Contact& contact : contacts)
        if (contact.what != Contact::Exit && !(contact.older.collider->GetIdentity().Alive() &&
                                               contact.younger.collider->GetIdentity().Alive())) {
            contact.what = Contact::Exit;
            Deliver(contact);
        }
}

} // namespace engine
