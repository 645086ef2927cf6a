// Finds all contacts first, and calls the hooks afterwards:
// 1. Each layer has a list of its enabled colliders. Every step computes a box around each collider.
// 2. A grid finds the colliders that overlap, without comparing all of them with each other.
// 3. The overlaps are compared with those of the last step: a new one calls OnEnter, an old one OnStay, a
//    missing one OnExit. Switching a collider on gives it a new number, so its overlaps count as new.
// 4. The hooks are called, those of the older collider first. A hook may spawn, recycle, destroy and switch
//    anything, because the colliders are checked before each call.
#include "engine/trigger/triggers.h"
#include "engine/object/log.h"
#include "engine/object/sort.h"
#include "engine/trigger/outline.h"
#include <array>

namespace engine {

// ---- 1. lists and boxes

struct Item {
    Bounds box;
    Collider* collider;
    uint32_t number;
    bool round;
    float Reach() const { return std::max(box.half.x, box.half.y); }
};
struct ColliderList {
    std::vector<Collider*> colliders;
    std::vector<Item> items; // one for each collider, with its box; only valid during FindContacts
};
// One list for each layer, and one for newcomers: colliders switched on since the last step, whose layer may
// still change.
static constexpr int kNewcomers = Layer::kMost;
static auto& lists = *new std::array<ColliderList, Layer::kMost + 1>;

void Triggers::Put(Collider& collider, int list) {
    auto& colliders = lists[size_t(list)].colliders;
    collider.list_ = uint8_t(list);
    collider.index_ = uint32_t(colliders.size());
    colliders.push_back(&collider);
}
void Triggers::Take(Collider& collider) {
    auto& colliders = lists[collider.list_].colliders;
    colliders[collider.index_] = colliders.back();
    colliders[collider.index_]->index_ = collider.index_;
    colliders.pop_back();
}

void Triggers::Add(Collider& collider) {
    static uint32_t newest = 0;
    collider.number_ = ++newest;
    Put(collider, kNewcomers);
}
void Triggers::Remove(Collider& collider) {
    collider.number_ = 0;
    Take(collider);
}

void Triggers::Settle() {
    auto& newcomers = lists[kNewcomers].colliders;
    for (Collider* collider : newcomers)
        Put(*collider, collider->object.layer.Index());
    newcomers.clear();
}
const std::vector<Collider*>& Triggers::OnLayer(int layer) {
    Settle();
    return lists[size_t(layer)].colliders;
}

// Computes the boxes of the colliders that have none yet. A collider whose layer has changed moves to the
// list of newcomers, from which Settle puts it into its new layer's list.
void Triggers::Measure(int layer) {
    auto& [colliders, items] = lists[size_t(layer)];
    while (items.size() < colliders.size()) {
        // The loop mostly waits for memory, so the next colliders are fetched in advance.
        if (size_t ahead = items.size() + 8; ahead < colliders.size())
            __builtin_prefetch(&colliders[ahead]->object);
        Collider& c = *colliders[items.size()];
        if (c.object.layer.Index() == layer) {
            items.push_back({BoundsOf(c), &c, c.number_, c.shape == Collider::Circle});
        } else {
            Take(c);
            Put(c, kNewcomers);
        }
    }
}

// ---- 2. overlaps

struct Pair {
    uint64_t key; // the numbers of both colliders, the older collider's first
    Collider *older, *younger;
    friend bool operator==(const Pair& a, const Pair& b) { return a.key == b.key; }
};
static auto& pairs = *new std::vector<Pair>;

// Whether one object contains the other in the tree, as a ship contains its shield.
static bool Related(const Object& a, const Object& b) {
    auto isWithin = [](const Object* object, const Object& top) {
        while (object && object != &top)
            object = object->Parent();
        return object != nullptr;
    };
    return isWithin(&a, b) || isWithin(&b, a);
}

static bool Overlap(const Item& a, const Item& b) {
    if (!a.round || !b.round)
        return a.box.Overlaps(b.box) && Overlap(Outline(*a.collider), Outline(*b.collider));
    Vec2 way = b.box.middle - a.box.middle;
    float reach = a.box.half.x + b.box.half.x;
    return Dot(way, way) <= reach * reach;
}

static void Compare(const Item& seeker, const Item& target) {
    if (!Overlap(seeker, target) || Related(seeker.collider->object, target.collider->object))
        return;
    const auto& [older, younger] =
        std::minmax(seeker, target, [](auto& a, auto& b) { return a.number < b.number; });
    pairs.push_back({uint64_t(older.number) << 32 | younger.number, older.collider, younger.collider});
}

// Square cells, one world unit wide, over the field and a little beyond it.
class Grid {
public:
    void Clear() {
        first_.fill(-1);
        entries_.clear();
    }
    void Enter(uint32_t item, Vec2 low, Vec2 high) {
        int left = Column(low.x), right = Column(high.x), top = Row(high.y);
        for (int row = Row(low.y); row <= top; ++row)
            for (int column = left; column <= right; ++column) {
                int& first = first_[size_t(row * kColumns + column)];
                entries_.push_back({item, first});
                first = int(entries_.size()) - 1;
            }
    }
    template <class F> void EachAt(Vec2 place, F call) const {
        int entry = first_[size_t(Row(place.y) * kColumns + Column(place.x))];
        for (; entry >= 0; entry = entries_[size_t(entry)].next)
            call(entries_[size_t(entry)].item);
    }

private:
    static constexpr int kColumns = 32, kRows = 56;
    static int Column(float x) { return IndexOf(x, kColumns); }
    static int Row(float y) { return IndexOf(y, kRows); }
    static int IndexOf(float place, int count) { // works for a position that is far away or NaN, too
        float index = place + float(count) / 2;
        return index > 0 ? index < float(count) ? int(index) : count - 1 : 0;
    }

    struct Entry {
        uint32_t item;
        int next;
    };
    std::array<int, kColumns * kRows> first_; // each cell's first entry; -1: none
    std::vector<Entry> entries_;
};

// Compares each collider of this layer (a seeker) with the targets: the colliders of this layer and of all
// layers that have fewer colliders. The grid lists a target in every cell from which a small seeker can touch
// it. So a small seeker only looks into the cell of its centre. A large seeker is compared with all targets.
static void FindPairs(int layer) {
    static constexpr float kSmall = 1;
    static auto& targets = *new std::vector<Item>;
    static auto& grid = *new Grid;

    const std::vector<Item>& seekers = lists[size_t(layer)].items;
    if (seekers.empty())
        return;
    targets.clear();
    for (int other = 0; other < Layer::kMost; ++other) {
        const std::vector<Item>& items = lists[size_t(other)].items;
        bool fewer = std::pair(items.size(), other) <= std::pair(seekers.size(), layer);
        if (fewer && Layer::TouchedBy(layer) >> other & 1)
            targets.insert(targets.end(), items.begin(), items.end());
    }
    if (targets.empty())
        return;

    float reach = 0;
    for (const Item& seeker : seekers)
        if (seeker.Reach() <= kSmall)
            reach = std::max(reach, seeker.Reach());
    grid.Clear();
    for (uint32_t i = 0; i < targets.size(); ++i) {
        Vec2 middle = targets[i].box.middle, half = targets[i].box.half + Vec2{reach, reach};
        grid.Enter(i, middle - half, middle + half);
    }
    for (const Item& seeker : seekers)
        if (seeker.Reach() <= kSmall)
            grid.EachAt(seeker.box.middle, [&](uint32_t i) { Compare(seeker, targets[i]); });
        else
            for (const Item& target : targets)
                Compare(seeker, target);
}

// ---- 3. comparing with the last step

struct Contact {
    struct Side {
        Collider* collider;
        uint32_t number;     // the collider's number when the contact began
        uint32_t activation; // the object's number in `activations` when the contact began
        uint32_t told = 0;   // how many of its components were told of the contact

        Side(Collider* c, uint32_t number)
            : collider(c), number(number), activation(activations[c->GetIdentity().slot]) {}
        bool ObjectStays() const { return activations[collider->GetIdentity().slot] == activation; }
    };
    uint64_t key;
    Side sides[2]; // the older collider first
    enum { Enter, Stay, Exit } what = Enter;

    explicit Contact(const Pair& pair)
        : key(pair.key), sides{{pair.older, uint32_t(pair.key >> 32)}, {pair.younger, uint32_t(pair.key)}} {}
};
static auto& contacts = *new std::vector<Contact>;

static void CompareWithLastStep() {
    static auto& last = *new std::vector<Contact>;
    std::swap(contacts, last);
    std::erase_if(last, [](const Contact& contact) { return contact.what == Contact::Exit; });
    contacts.clear();
    auto before = last.begin();
    auto keep = [&](auto what) {
        contacts.push_back(*before++);
        contacts.back().what = what;
    };
    for (const Pair& now : pairs) {
        while (before != last.end() && before->key < now.key)
            keep(Contact::Exit);
        if (before != last.end() && before->key == now.key)
            keep(Contact::Stay);
        else
            contacts.emplace_back(now);
    }
    while (before != last.end())
        keep(Contact::Exit);
}

// ---- 4. calling the hooks

void Triggers::Tell(Contact& contact, int which) {
    static constexpr struct {
        Hook hook;
        const char* name;
        void (Component::*call)(Collider&);
    } kHooks[] = {{kEnter, "OnEnter", &Component::OnEnter},
                  {kStay, "OnStay", &Component::OnStay},
                  {kExit, "OnExit", &Component::OnExit}};
    const auto& [hook, name, call] = kHooks[contact.what];

    Contact::Side &side = contact.sides[which], &other = contact.sides[1 - which];
    // Skips most calls: many contacts stay, but few objects have OnStay.
    if (hook == kStay && !(side.collider->object.hooks_ & kStay))
        return;
    auto isOn = [](const Contact::Side& s) { return s.collider->number_ == s.number; };
    const std::vector<Component*>& components = side.collider->object.Components();
    bool exit = contact.what == Contact::Exit;
    for (uint32_t i = 0, n = exit ? side.told : uint32_t(components.size()); i < n; ++i) {
        // OnEnter and OnStay run only while both colliders are on. OnExit runs unless this object was
        // switched off during the contact.
        if (exit ? !side.ObjectStays() : !isOn(side) || !isOn(other))
            return;
        side.told = std::max(side.told, i + 1);
        Component* component = components[i];
        if (component->awake_ && component->hooks_ & hook)
            Guarded(name, component, [&] { (component->*call)(*other.collider); });
    }
}

void Triggers::FindContacts() {
    for (int layer = 0; layer < Layer::kMost; ++layer) {
        lists[size_t(layer)].items.clear();
        Measure(layer);
    }
    Settle();
    for (int layer = 0; layer < Layer::kMost; ++layer)
        Measure(layer);

    pairs.clear();
    for (int layer = 0; layer < Layer::kMost; ++layer)
        FindPairs(layer);
    SortByNumber(pairs, [](const Pair& pair) { return pair.key; });
    // Removes repeated pairs: two colliders of one layer find each other twice.
    pairs.erase(std::unique(pairs.begin(), pairs.end()), pairs.end());

    CompareWithLastStep();
    for (Contact& contact : contacts) {
        Tell(contact, 0);
        Tell(contact, 1);
    }
}

void Triggers::Forget() {
    auto isAlive = [](const Contact::Side& side) { return side.collider->GetIdentity().Alive(); };
    for (Contact& contact : contacts) {
        if (contact.what == Contact::Exit) // OnExit has already run, and the colliders may be freed
            continue;
        if (isAlive(contact.sides[0]) && isAlive(contact.sides[1]))
            continue;
        contact.what = Contact::Exit;
        Tell(contact, 0);
        Tell(contact, 1);
    }
}

} // namespace engine
