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

// All that comparing needs, so that it leaves the colliders themselves alone.
struct Triggers::Item {
    Bounds box;
    uint32_t number;
    uint8_t layer;
    bool round;
    Collider* collider;
};
struct Triggers::List {
    std::vector<Collider*> colliders;
    // Beside them, while contacts are being found: what they are like, and the cells that their middles lie
    // in.
    std::vector<Item> items;
    std::vector<uint16_t> cells;
    std::vector<uint32_t> large; // those that reach far beyond their cell
    float reach = 0;             // of the others
};
// One for each layer, and one for what was switched on since anybody looked: its layer may still be set.
static constexpr int kNewcomers = Layer::kMost;
Triggers::List* const Triggers::lists = new List[Layer::kMost + 1];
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

// The play field and what flies just beyond it, in squares.
struct Grid {
    static constexpr int kColumns = 32, kRows = 56;
    static constexpr float kCell = 1;

    static int Column(float x) { return IndexOf(x, kColumns); }
    static int Row(float y) { return IndexOf(y, kRows); }
    static constexpr int kNowhere = kColumns * kRows; // a cell that stays empty
    static int CellOf(Vec2 place) { return Row(place.y) * kColumns + Column(place.x); }

private:
    static int IndexOf(float place, int count) { // also of what is far away or nowhere
        float index = place / kCell + float(count) / 2;
        return index > 0 ? index < float(count) ? int(index) : count - 1 : 0;
    }
};

// Those that have no box yet. Whose layer was changed goes to the newcomers.
void Triggers::Measure(int layer) {
    static constexpr float kSmall = 1;
    List& list = lists[layer];
    for (size_t i = list.items.size(); i < list.colliders.size();) {
        Collider& collider = *list.colliders[i];
        if (collider.object.layer.Index() != layer) {
            Take(collider);
            Put(collider, kNewcomers);
            continue;
        }
        Bounds box = BoundsOf(collider);
        float reach = std::max(box.half.x, box.half.y);
        list.items.push_back(
            {box, collider.number_, uint8_t(layer), collider.shape == Collider::Circle, &collider});
        if (reach <= kSmall) {
            list.reach = std::max(list.reach, reach);
            list.cells.push_back(uint16_t(Grid::CellOf(box.middle)));
        } else {
            list.large.push_back(uint32_t(i));
            list.cells.push_back(Grid::kNowhere);
        }
        ++i;
    }
}

// ---- 2. overlaps

std::vector<Triggers::Overlap>& Triggers::overlaps = *new std::vector<Overlap>;

struct Triggers::Overlap {
    uint64_t key; // both numbers, the lower one first
    Collider *older, *younger;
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

void Triggers::Compare(const Item& a, const Item& b) {
    if (a.round && b.round) {
        Vec2 way = b.box.middle - a.box.middle;
        float reach = a.box.half.x + b.box.half.x;
        if (!(Dot(way, way) <= reach * reach))
            return;
    } else if (!a.box.Overlaps(b.box) || !engine::Overlap(Outline(*a.collider), Outline(*b.collider))) {
        return;
    }
    if (Related(a.collider->object, b.collider->object))
        return;
    if (a.number < b.number)
        overlaps.push_back({uint64_t(a.number) << 32 | b.number, a.collider, b.collider});
    else
        overlaps.push_back({uint64_t(b.number) << 32 | a.number, b.collider, a.collider});
}

// Those on one layer seek all that they meet on the layers where there are fewer.
void Triggers::FindOverlaps(int layer) {
    static auto& targets = *new std::vector<Item>;
    const List& seekers = lists[layer];
    targets.clear();
    for (int other = 0; other < Layer::kMost; ++other) {
        const List& list = lists[other];
        bool fewer = std::pair(list.items.size(), other) <= std::pair(seekers.items.size(), layer);
        if (fewer && Layer::TouchedBy(layer) >> other & 1)
            targets.insert(targets.end(), list.items.begin(), list.items.end());
    }
    if (targets.empty())
        return;

    // A target is entered wherever the middle of something small may be that touches it.
    struct Entry {
        uint32_t target;
        int next;
    };
    static std::array<int, Grid::kNowhere + 1> first;
    static auto& entries = *new std::vector<Entry>;
    first.fill(-1);
    entries.clear();
    for (uint32_t i = 0; i < targets.size(); ++i) {
        const Bounds& box = targets[i].box;
        Vec2 half = box.half + Vec2{seekers.reach, seekers.reach};
        int left = Grid::Column(box.middle.x - half.x), right = Grid::Column(box.middle.x + half.x);
        int top = Grid::Row(box.middle.y + half.y);
        for (int row = Grid::Row(box.middle.y - half.y); row <= top; ++row)
            for (int column = left; column <= right; ++column) {
                int& cell = first[size_t(row * Grid::kColumns + column)];
                entries.push_back({i, cell});
                cell = int(entries.size()) - 1;
            }
    }
    auto compare = [&](const Item& seeker, const Item& target) {
        bool twice = seeker.layer == target.layer && seeker.number >= target.number;
        if (!twice)
            Compare(seeker, target);
    };
    static auto& near = *new std::vector<uint32_t>;
    near.resize(seekers.cells.size());
    size_t count = 0;
    for (uint32_t i = 0; i < seekers.cells.size(); ++i) {
        near[count] = i;
        count += first[seekers.cells[i]] >= 0;
    }
    near.resize(count);
    for (uint32_t i : near)
        for (int at = first[seekers.cells[i]]; at >= 0; at = entries[size_t(at)].next)
            compare(seekers.items[i], targets[entries[size_t(at)].target]);
    for (size_t i : seekers.large)
        for (const Item& target : targets)
            compare(seekers.items[i], target);
}

// ---- 3. what changed

struct Triggers::Side {
    Collider* collider;
    uint32_t number;     // of the switching on that touched
    uint32_t activation; // of its object then
    uint32_t told = 0;   // how many of its components heard of this

    explicit Side(Collider& c)
        : collider(&c), number(c.number_), activation(activations[c.GetIdentity().slot]) {}
    bool Same() const { return collider->number_ == number; }
    bool ObjectStays() const { return activations[collider->GetIdentity().slot] == activation; }
};
struct Triggers::Contact {
    uint64_t key;
    Side older, younger;
    enum { Enter, Stay, Exit } what = Enter;
};

std::vector<Triggers::Contact>& Triggers::contacts = *new std::vector<Contact>;

void Triggers::CompareWithLastStep() {
    static auto& last = *new std::vector<Contact>;
    std::swap(contacts, last);
    contacts.clear();
    auto before = last.begin();
    auto endThoseBelow = [&](uint64_t key) {
        for (; before != last.end() && before->key < key; ++before)
            if (before->what != Contact::Exit) {
                contacts.push_back(*before);
                contacts.back().what = Contact::Exit;
            }
    };
    for (const Overlap& now : overlaps) {
        endThoseBelow(now.key);
        if (before != last.end() && before->key == now.key && before->what != Contact::Exit) {
            contacts.push_back(*before++);
            contacts.back().what = Contact::Stay;
        } else {
            contacts.push_back({now.key, Side(*now.older), Side(*now.younger)});
        }
    }
    endThoseBelow(~uint64_t(0));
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
        side.told = std::max(side.told, uint32_t(i + 1));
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
        lists[layer].items.clear();
        lists[layer].cells.clear();
        lists[layer].large.clear();
        lists[layer].reach = 0;
        Measure(layer);
    }
    Settle();
    for (int layer = 0; layer < Layer::kMost; ++layer)
        Measure(layer);

    overlaps.clear();
    for (int layer = 0; layer < Layer::kMost; ++layer)
        FindOverlaps(layer);
    std::sort(overlaps.begin(), overlaps.end(),
              [](const Overlap& a, const Overlap& b) { return a.key < b.key; });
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
