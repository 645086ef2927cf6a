// Copies templates. Each object of the template remembers its newest copy. With it, a reference to a part of
// the template is changed into a reference to the same part of the copy.
#include "engine/object/template.h"
#include "engine/object/kernel.h"

namespace engine {

// Grows with each LooseCopy. A newestCopy_ counts only if its object's copyRound_ equals this
// number, so pointers from earlier rounds needn't be cleared.
static uint32_t copyRound;

struct Copier {
    // Copies an object with its components, then its children, and notes each copy in its
    // original. References are left for Finish, because they may lead to a part that is copied
    // later.
    static Object* Tree(const Object& from, Object* parent) {
        auto* to = new Object(from.name, parent, Object::Template); // runs no hooks until it is complete
        to->tag = from.tag;
        to->layer = from.layer;
        to->activeSelf_ = from.activeSelf_;
        to->transform.local_ = from.transform.local_;
        from.newestCopy_ = to;
        from.copyRound_ = copyRound;
        to->components_.reserve(from.components_.size());
        for (const Component* part : from.components_) {
            auto* copy = static_cast<Component*>(part->type_->make(to));
            copy->enabled_ = part->enabled_;
            part->type_->Copy(copy, part);
            // Keeps the components in the template's order, because SamePart pairs them by index.
            to->Adopt(*copy);
        }
        for (Object* child = from.first_; child; child = child->next_)
            Tree(*child, to);
        return to;
    }

    // Needs the complete tree from Tree. An object stays inert until the references in its own
    // components are changed.
    static void Finish(Object& copy) {
        for (Component* part : copy.components_)
            if (!part->type_->inner.empty())
                part->type_->Repoint(part);
        copy.inert_ = false;
        for (Object* child = copy.first_; child; child = child->next_)
            Finish(*child);
    }

    // Finds the part by its distance in bytes. If a component of 64 bytes starts at 1000, a thing
    // at 1016 is 16 bytes inside it, and the result is 16 bytes inside the copy's component with
    // the same index.
    static void* SamePart(const Object& original, void* thing) {
        auto* byte = static_cast<char*>(thing);
        for (size_t i = 0; i < original.components_.size(); ++i) {
            std::ptrdiff_t inside = byte - reinterpret_cast<char*>(original.components_[i]);
            if (inside >= 0 && inside < std::ptrdiff_t(original.components_[i]->type_->size))
                return reinterpret_cast<char*>(original.newestCopy_->components_[i]) + inside;
        }
        // The thing is in no component, so it belongs to the object itself, such as its transform.
        return reinterpret_cast<char*>(original.newestCopy_) +
               (byte - reinterpret_cast<const char*>(&original));
    }

    static Object* NewestOf(const Object& original) {
        return original.copyRound_ == copyRound ? original.newestCopy_ : nullptr;
    }
};

// Changes `thing` and returns the copy's identity only if the original was copied in this round. A
// reference to anything outside the template stays as it is.
Identity Repointed(Identity from, void*& thing) {
    Object* original = Kernel::ObjectOf(from);
    Object* copy = original ? Copier::NewestOf(*original) : nullptr;
    if (!copy)
        return from;
    thing = Copier::SamePart(*original, thing);
    return copy->GetIdentity();
}

Object* Kernel::LooseCopy(const Object& original) {
    ++copyRound;
    Object* copy = Copier::Tree(original, nullptr);
    Copier::Finish(*copy);
    return copy;
}

Ref<Object> Copy(const Object& original, Object* parent) {
    Object& host = Kernel::HostFor(parent);
    Ref<Object> copy = Kernel::LooseCopy(original);
    copy->SetParent(&host, false);
    return copy;
}

Ref<Object> Copy(const Object& original, Object* parent, At at) {
    Object& host = Kernel::HostFor(parent);
    Ref<Object> copy = Kernel::LooseCopy(original);
    // The copy has taken this flag from the template, and gets it back once it is placed.
    bool active = copy->ActiveSelf();
    copy->SetActive(false); // the copy's hooks must not run before it is in its place
    copy->SetParent(&host, false);
    copy->transform.Put(at.position, at.rotation, copy->transform.LocalScale());
    copy->SetActive(active);
    return copy;
}

} // namespace engine
