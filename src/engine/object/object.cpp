// The tree of objects: their parents, switching them on and off, and destroying them.
//
// When a tree is switched or destroyed, all of it changes before the first hook is called. So a hook that
// switches, moves or destroys its neighbours finds a consistent tree, and no hook is skipped.
#include "engine/object/kernel.h"
#include "engine/object/pool.h"

namespace engine {

// These are never destroyed, because some code still uses them while the program ends.
static auto& freeSlots = *new std::vector<uint32_t>;
static auto& slotObjects = *new std::vector<Object*>(1);
static auto& destroyed = *new std::vector<Object*>;
// The components of the tree that is being switched on or off. This is a stack, because a hook may switch a
// second tree before the first one is finished.
static auto& marked = *new std::vector<Component*>;
// The objects that are being freed. Objects that are destroyed meanwhile are freed in the next frame.
static auto& going = *new std::vector<Object*>;

// ---- slots

uint32_t Kernel::TakeSlot(Object* object) {
    if (freeSlots.empty()) {
        if (slotObjects.size() == kMostObjects)
            throw std::length_error("too many objects");
        freeSlots.push_back(uint32_t(slotObjects.size()));
        slotObjects.push_back(nullptr);
    }
    uint32_t slot = freeSlots.back();
    freeSlots.pop_back();
    slotObjects[slot] = object;
    ++generations[slot];
    lives[slot] |= 1;
    return slot;
}

void Kernel::GiveSlot(uint32_t slot) {
    ++generations[slot];
    lives[slot] += lives[slot] % 2;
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

// ---- making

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

Ref<Object> Object::New(Symbol name, Object* parent) { return new Object(name, &Kernel::HostFor(parent)); }

Object::Object(Symbol name, Object* parent, Kind kind)
    : name(name),
      slot_(Kernel::TakeSlot(this)),
      generation_(generations[slot_]),
      inert_(kind == Template),
      top_(kind == Top) {
    if (parent) {
        Link(parent);
        inert_ |= parent->inert_;
    }
    active_ = top_ || (!inert_ && parent && parent->active_);
}

Object::~Object() {
    for (Component* component : components_)
        delete component;
    Kernel::GiveSlot(slot_);
}

void Object::BeginLife() {
    lives[slot_] |= 1;
    for (Object* child = first_; child; child = child->next_)
        child->BeginLife();
}

void Object::EndLife() {
    lives[slot_] += lives[slot_] % 2;
    for (Object* child = first_; child; child = child->next_)
        child->EndLife();
}

// ---- ending

void Object::Destroy() {
    if (!dying_ && !top_)
        End({this});
}

// Runs OnDisable and OnDestroy while all references into these trees are valid. Afterwards, all these
// references become empty.
void Object::End(const std::vector<Object*>& roots) {
    std::vector<Object*> all;
    size_t first = marked.size();
    for (Object* root : roots) {
        root->Unlink();
        root->Doom(all);
        if (root->active_)
            root->Mark(false);
    }
    TellMarked(first, false);
    for (Object* object : all)
        for (size_t i = 0; i < object->components_.size(); ++i) // OnDestroy may add a component
            object->components_[i]->TellDestroyed();
    for (Object* root : roots)
        root->EndLife();
    for (Object* object : all)
        ++generations[object->slot_];
    destroyed.insert(destroyed.end(), all.begin(), all.end());
    for (Object* object : all)
        if (object->pool_ || object->home_)
            PoolManager::Forget(*object);
}

void Object::Doom(std::vector<Object*>& all) {
    dying_ = true;
    all.push_back(this);
    for (Object* child = first_; child; child = child->next_)
        child->Doom(all);
}

void Kernel::LeaveScene() {
    Object& top = SceneTop();
    top.active_ = false;
    while (top.first_) { // repeats, because OnDestroy may make new objects
        std::vector<Object*> roots;
        top.EachChild([&](Object& root) { roots.push_back(&root); });
        Object::End(roots);
    }
}
void Kernel::EnterScene() { SceneTop().Switch(true); }

bool Kernel::CollectDestroyed() {
    std::swap(going, destroyed);
    return !going.empty();
}

void Kernel::FreeDestroyed() {
    ForgetStarts();
    for (Object* object : going)
        delete object;
    going.clear();
}

// ---- the tree

void Object::Link(Object* parent, Object* before) {
    parent_ = parent;
    next_ = before;
    previous_ = before ? before->previous_ : parent->last_;
    (previous_ ? previous_->next_ : parent->first_) = this;
    (next_ ? next_->previous_ : parent->last_) = this;
    if (parent->transform.placement_)
        parent->transform.placement_->ChildrenChanged();
}

// A destroyed object keeps its parent pointer, because its position may still be read.
void Object::Unlink() {
    if (!parent_)
        return;
    (previous_ ? previous_->next_ : parent_->first_) = next_;
    (next_ ? next_->previous_ : parent_->last_) = previous_;
    if (parent_->transform.placement_)
        parent_->transform.placement_->ChildrenChanged();
    previous_ = next_ = nullptr;
}

Object& Kernel::HostFor(Object* parent) {
    Object& host = parent ? *parent : Kernel::SceneTop();
    if (host.dying_)
        throw AbsentReference("the parent is being destroyed");
    return host;
}

void Object::SetParent(Object* parent, bool keepPlace) {
    if (dying_ || (inert_ && !parent)) // a template never enters the scene
        return;
    Object& host = Kernel::HostFor(parent);
    if (&host == parent_)
        return;
    for (Object* above = &host; above; above = above->parent_)
        if (above == this)
            throw std::logic_error("an object can't hang below itself");
    const Place world = keepPlace ? transform.World() : Place{};
    Unlink();
    Link(&host);
    ++Placement::changes;
    transform.Touch();
    if (keepPlace) {
        Vec2 outer = host.transform.Scale();
        transform.Put(world.position, world.rotation,
                      {outer.x ? world.scale.x / outer.x : 0, outer.y ? world.scale.y / outer.y : 0});
        if (host.transform.placement_)
            host.transform.placement_->ChildrenChanged(); // a layout gives the object another place
    }
    bool active = activeSelf_ && !inert_ && host.active_;
    if (active != active_)
        Switch(active);
}

void Object::KeepAcrossScenes() {
    if (parent_ == &Kernel::SceneTop())
        SetParent(&Kernel::KeptTop());
}

std::vector<Ref<Object>> Object::Children() const {
    std::vector<Ref<Object>> children;
    EachChild([&](Object& child) { children.push_back(&child); });
    return children;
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
    Unlink();
    Link(parent_, parent_->Child(i));
    transform.Touch(); // a layout may give the object another place
}

// ---- switching

void Object::SetActive(bool active) {
    if (active != activeSelf_ && parent_ && parent_->transform.placement_)
        parent_->transform.placement_->ChildrenChanged();
    activeSelf_ = active;
    bool should = active && !inert_ && !dying_ && parent_ && parent_->active_;
    if (should != active_)
        Switch(should);
}

void Object::Switch(bool on) {
    size_t first = marked.size();
    Mark(on);
    TellMarked(first, on);
}

void Object::Mark(bool on) {
    active_ = on;
    if (!on) {
        ++activations[slot_];
        for (Component* component : components_)
            component->Leave();
    }
    marked.insert(marked.end(), components_.begin(), components_.end());
    for (Object* child = first_; child; child = child->next_)
        if (child->activeSelf_ && child->active_ != on)
            child->Mark(on);
}

void Object::TellMarked(size_t first, bool on) {
    for (size_t i = first, last = marked.size(); i < last; ++i)
        on ? marked[i]->Wake() : marked[i]->TellDisabled();
    marked.resize(first);
}

} // namespace engine
