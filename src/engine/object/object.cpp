// The tree of objects: who hangs where, what is switched on, and how things end.
//
// Switching or destroying a tree changes it whole before any hook hears of it; hooks are then called from a
// list. So a hook that switches, hangs over or destroys its neighbours meets a tree that is of one piece, and
// is never skipped.
#include "kernel.h"
#include "log.h"
#include "pool.h"

namespace engine {

// Never destroyed: reachable at exit for the leak check, and there is no order of destruction to get wrong.
static auto& freeSlots = *new std::vector<uint32_t>;
static auto& slotObjects = *new std::vector<Object*>(1);
static auto& destroyed = *new std::vector<Object*>;
static auto& hearing = *new std::vector<Component*>; // a stack: hooks may switch other trees meanwhile

// ---- slots
// ---------------------------------------------------------------------------------------------------------

uint32_t Kernel::TakeSlot(Object* object) {
    uint32_t slot;
    if (!freeSlots.empty()) {
        slot = freeSlots.back();
        freeSlots.pop_back();
    } else {
        slot = uint32_t(slotObjects.size());
        if (slot >= kMostObjects)
            throw std::length_error("too many objects");
        slotObjects.push_back(nullptr);
    }
    slotObjects[slot] = object;
    ++generations[slot];
    ++lives[slot];
    return slot;
}

void Kernel::GiveSlot(uint32_t slot) {
    slotObjects[slot] = nullptr;
    freeSlots.push_back(slot);
}

Object* Kernel::ObjectOf(Identity identity) {
    return identity.Alive() ? slotObjects[identity.slot] : nullptr;
}
size_t Kernel::ObjectCount() { return slotObjects.size() - 1 - freeSlots.size(); }

bool EachActive(bool (*call)(const Object&, void*), void* with) {
    for (size_t i = 1; i < slotObjects.size(); ++i)
        if (slotObjects[i] && slotObjects[i]->Active() && call(*slotObjects[i], with))
            return true;
    return false;
}

// ---- life
// ----------------------------------------------------------------------------------------------------------

Object& Kernel::SceneTop() {
    static Object& top = *new Object("Scene", nullptr, Object::Top);
    return top;
}
Object& Kernel::KeptTop() {
    static Object& top = *new Object("Kept", nullptr, Object::Top);
    return top;
}
Object* Kernel::MakeTemplate(Symbol name, Object* parent) {
    return new Object(name, parent, Object::Template);
}

Ref<Object> Object::New(Symbol name, Object* parent) {
    return new Object(name, parent ? parent : &Kernel::SceneTop());
}

Object::Object(Symbol name, Object* parent, Kind kind)
    : name(name), inert_(kind == Template), top_(kind == Top) {
    if (parent && parent->dying_)
        throw AbsentReference("the parent is being destroyed");
    slot_ = Kernel::TakeSlot(this);
    generation_ = generations[slot_];
    transform.stale_ = true;
    if (parent) {
        Link(parent);
        inert_ |= parent->inert_;
    }
    active_ = !inert_ && (top_ || (parent && parent->active_));
}

Object::~Object() {
    for (Component* component : components_)
        delete component;
    Kernel::GiveSlot(slot_);
}

void Object::Doom(std::vector<Object*>& tree) {
    dying_ = true;
    tree.push_back(this);
    for (Object* child = first_; child; child = child->next_)
        if (!child->dying_)
            child->Doom(tree);
}

void Object::Destroy() {
    if (dying_ || top_)
        return;
    std::vector<Object*> tree;
    Doom(tree);
    if (active_)
        Switch(false);
    for (Object* object : tree)
        for (Component* c : object->components_)
            if (c->created_ && c->hooks_ & kDestroy)
                Guarded("OnDestroy", c, [&] { c->OnDestroy(); });
    for (Object* object : tree) {
        ++generations[object->slot_];
        ++lives[object->slot_];
        ++activations[object->slot_];
        if (object->pool_ || object->home_)
            PoolManager::Forget(*object);
        destroyed.push_back(object);
    }
    Unlink();
}

void Kernel::LeaveScene() {
    SceneTop().EachChild([](Object& object) { object.Destroy(); });
}

static auto& going = *new std::vector<Object*>; // what is destroyed from here on goes a frame later

bool Kernel::CollectDestroyed() {
    std::swap(going, destroyed);
    return !going.empty();
}

void Kernel::FreeDestroyed() {
    for (Object* object : going)
        delete object;
    going.clear();
}

void Object::KeepAcrossScenes() {
    if (parent_ == &Kernel::SceneTop())
        SetParent(&Kernel::KeptTop());
}

// ---- the tree
// ------------------------------------------------------------------------------------------------------

void Object::Link(Object* parent, Object* before) {
    parent_ = parent;
    next_ = before;
    previous_ = before ? before->previous_ : parent->last_;
    (previous_ ? previous_->next_ : parent->first_) = this;
    (next_ ? next_->previous_ : parent->last_) = this;
    if (parent->transform.placement_)
        parent->transform.placement_->ChildrenChanged();
}

void Object::Unlink() {
    if (!parent_)
        return;
    (previous_ ? previous_->next_ : parent_->first_) = next_;
    (next_ ? next_->previous_ : parent_->last_) = previous_;
    if (parent_->transform.placement_)
        parent_->transform.placement_->ChildrenChanged();
    parent_ = previous_ = next_ = nullptr;
}

void Object::SetParent(Object* parent, bool keepPlace) {
    if (!parent && !inert_)
        parent = &Kernel::SceneTop();
    if (parent == parent_ || dying_)
        return;
    if (parent && parent->dying_)
        throw AbsentReference("the new parent is being destroyed");
    for (Object* above = parent; above; above = above->parent_)
        if (above == this)
            throw std::logic_error("an object can't hang below itself");
    Place world;
    if (keepPlace)
        world = transform.World();
    Unlink();
    if (parent)
        Link(parent);
    if (keepPlace) {
        const Place outer = parent ? parent->transform.World() : Place{};
        transform.SetLocal(outer.ToInside(world.position), world.rotation - outer.rotation,
                           {outer.scale.x ? world.scale.x / outer.scale.x : 0,
                            outer.scale.y ? world.scale.y / outer.scale.y : 0});
    } else {
        transform.Touch();
    }
    bool active = activeSelf_ && !inert_ && parent && parent->active_;
    if (active != active_)
        Switch(active);
}

size_t Object::ChildCount() const {
    size_t count = 0;
    for (Object* child = first_; child; child = child->next_)
        ++count;
    return count;
}

Object* Object::Child(size_t i) const {
    Object* child = first_;
    while (child && i--)
        child = child->next_;
    return child;
}

Object* Object::Find(std::string_view path) const {
    size_t slash = path.find('/');
    Symbol first(path.substr(0, slash));
    Object* found = nullptr;
    for (Object* child = first_; child && !found; child = child->next_)
        if (child->name == first)
            found = slash == std::string_view::npos ? child : child->Find(path.substr(slash + 1));
    for (Object* child = first_; child && !found; child = child->next_)
        found = child->Find(path);
    return found;
}

size_t Object::SiblingIndex() const {
    size_t index = 0;
    for (Object* before = previous_; before; before = before->previous_)
        ++index;
    return index;
}

void Object::SetSiblingIndex(size_t i) {
    if (!parent_ || dying_)
        return;
    Object* parent = parent_;
    Unlink();
    Link(parent, parent->Child(i));
}

// ---- switching
// -----------------------------------------------------------------------------------------------------

void Object::SetActive(bool active) {
    if (active != activeSelf_ && parent_ && parent_->transform.placement_)
        parent_->transform.placement_->ChildrenChanged();
    activeSelf_ = active;
    bool should = active && !inert_ && !dying_ && parent_ && parent_->active_;
    if (should != active_)
        Switch(should);
}

void Object::Mark(bool on) {
    active_ = on;
    if (!on)
        ++activations[slot_];
    hearing.insert(hearing.end(), components_.begin(), components_.end());
    for (Object* child = first_; child; child = child->next_)
        if (child->activeSelf_ && child->active_ != on)
            child->Mark(on);
}

void Object::Switch(bool on) {
    size_t first = hearing.size();
    Mark(on);
    size_t last = hearing.size();
    if (on) {
        for (size_t i = first; i < last; ++i)
            if (hearing[i]->object.active_)
                hearing[i]->Wake();
    } else {
        for (size_t i = first; i < last; ++i)
            if (!hearing[i]->Leave())
                hearing[i] = nullptr;
        for (size_t i = first; i < last; ++i)
            if (Component* c = hearing[i]; c && !c->awake_)
                Guarded("OnDisable", c, [&] { c->OnDisable(); });
    }
    hearing.resize(first);
}

} // namespace engine
