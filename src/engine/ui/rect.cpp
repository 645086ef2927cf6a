// A Rect stores its size relative to its parent's. When something reads the size, the parent's size is
// computed first, and then its own. Both are kept until any Rect changes: each change increments the counter
// `changes`.
#include "engine/ui/rect.h"
#include "engine/ui/graphic.h"
#include "engine/ui/layout.h"

namespace engine {

COMPONENT(Rect);

static constexpr Vec2 kScreen{1080, 1920}; // stands for the parent's size in a template without a parent

Rect::Rect() : Placement(transform) {
    if (Rect* above = Above())
        above->ChildrenChanged();
}

Rect* Rect::Of(const Object& object) { return static_cast<Rect*>(object.transform.GetPlacement()); }

Rect* Rect::Above() const {
    for (const Object* parent = object.Parent(); parent; parent = parent->Parent())
        if (Rect* rect = Of(*parent))
            return rect;
    return nullptr;
}

const Rect::Parts& Rect::GetParts() const {
    // Looks the parts up when the object has a new component. Comparing the number of components is enough,
    // because an object never loses one.
    if (partsSeen_ != object.Components().size()) {
        partsSeen_ = object.Inert() ? 0 : object.Components().size();
        parts_ = {object.Get<Layout>().Find(), object.Get<Graphic>().Find(), object.Get<CanvasGroup>().Find(),
                  object.Get<Mask>().Find(), object.Get<Canvas>().Find()};
    }
    return parts_;
}

// ---- changes ----------------------------------------------------------------------------------------------

// Marks the parent's layout as due. If the parent takes its size from its children, its own parent's layout
// is marked too, and so on.
void Rect::Changed() {
    ++changes;
    Rect* top = this;
    for (Rect* above = ignoreLayout ? nullptr : Above(); above; above = above->Above()) {
        Layout* layout = above->GetParts().layout;
        if (!layout)
            break;
        layout->due_ = true;
        top = above;
        if (!layout->FollowsChildren())
            break;
    }
    top->Touch();
}

void Rect::ChildrenChanged() {
    ++changes;
    if (Layout* layout = GetParts().layout) {
        layout->due_ = true;
        layout->FollowsChildren() ? Changed() : Touch();
    }
}

void Layout::Due(const Component& self) {
    due_ = true;
    if (Rect* rect = Rect::Of(self.object))
        rect->Changed();
}

void Layout::Grow(Rect& rect, Vec2 size, Vec2 edge) {
    const Vec2 more = size - rect.resolved_;
    rect.position += (rect.pivot - edge) * more;
    rect.size += more;
    rect.resolved_ = size;
}

// ---- places and sizes -------------------------------------------------------------------------------------

void Rect::Settle() const {
    if (settled_ == changes)
        return;
    const Rect* above = Above();
    if (above)
        above->Settle(); // this may run the parent's layout, which can compute this element too
    if (settled_ != changes)
        const_cast<Rect*>(this)->Resolve(above);
}

void Rect::Resolve(const Rect* above) {
    settled_ = changes;
    resolved_ = (anchorMax - anchorMin) * (above ? above->resolved_ : kScreen) + size;
    Layout* layout = GetParts().layout;
    if (layout && (layout->due_ || layout->arrangedFor_ != resolved_)) {
        layout->due_ = false;
        layout->Arrange(*this);
        layout->arrangedFor_ = resolved_;
    }
}

// In the parent's units, measured from the parent's pivot.
Vec2 Rect::AnchorPoint() const {
    const Rect* above = Above();
    Vec2 share = anchorMin + (anchorMax - anchorMin) * pivot;
    return (share - (above ? above->pivot : Vec2{0.5f, 0.5f})) * (above ? above->resolved_ : kScreen);
}

Vec2 Rect::PlaceInParent() const {
    Settle();
    return AnchorPoint() + position;
}
void Rect::SetPlaceInParent(Vec2 place) {
    Settle();
    position = place - AnchorPoint();
}

// ---- reading and setting ----------------------------------------------------------------------------------

Vec2 Rect::Size() const {
    Settle();
    return resolved_;
}
Vec2 Rect::AnchoredPosition() const {
    Settle();
    return position;
}
Vec2 Rect::SizeDelta() const {
    Settle();
    return size;
}

void Rect::SetAnchoredPosition(Vec2 to) {
    Settle();
    position = to;
    Touch();
}
void Rect::SetSizeDelta(Vec2 to) {
    Settle();
    if (to == size)
        return;
    size = to;
    Changed();
}
void Rect::SetSize(Vec2 to) { SetSizeDelta(SizeDelta() + to - Size()); }

void Rect::SetAnchors(Vec2 min, Vec2 max) {
    Settle();
    anchorMin = min;
    anchorMax = max;
    Changed();
}

void Rect::SetPivot(Vec2 to) {
    Vec2 moved = (to - pivot) * Size();
    Place now;
    now.Turn(transform.LocalRotation());
    now.scale = transform.LocalScale();
    now.position = transform.LocalPosition();
    pivot = to;
    Touch(); // moves the children, whose places are measured from the pivot
    SetPlaceInParent(now.ToOutside(moved));
}

Rect::Box Rect::LocalBox() const {
    Vec2 size = Size();
    return {-(pivot * size), (Vec2{1, 1} - pivot) * size};
}

static Rect::Box Around(const Rect::Box& box, auto convert) {
    Vec2 corners[]{convert(box.min), convert({box.max.x, box.min.y}), convert(box.max),
                   convert({box.min.x, box.max.y})};
    Rect::Box around{corners[0], corners[0]};
    for (Vec2 corner : corners) {
        around.min = {std::min(around.min.x, corner.x), std::min(around.min.y, corner.y)};
        around.max = {std::max(around.max.x, corner.x), std::max(around.max.y, corner.y)};
    }
    return around;
}
Rect::Box Rect::BoxIn(const Transform& of) const {
    return Around(LocalBox(), [&](Vec2 corner) { return of.ToLocal(transform.ToWorld(corner)); });
}
Rect::Box Rect::WorldBox() const {
    return Around(LocalBox(), [&](Vec2 corner) { return transform.ToWorld(corner); });
}

// ---- the short forms --------------------------------------------------------------------------------------

void Read(const Data& from, Sides& to) {
    if (from.GetKind() == Data::Number) {
        float all = float(from.AsNumber());
        to = {all, all, all, all};
        return;
    }
    if (from.Count() != 4)
        from.Fail("expected a number, or [left, top, right, bottom]");
    float* side[]{&to.left, &to.top, &to.right, &to.bottom};
    for (size_t i = 0; i < 4; ++i)
        Read(from.At(i), *side[i]);
}

static uint32_t lastRead;

void Read(const Data& from, Rect::Extent& to) {
    Read(from, static_cast<Vec2&>(to));
    to.read = ++lastRead;
}

void Read(const Data& from, Rect::Margins& to) {
    Read(from, static_cast<Sides&>(to));
    to.read = ++lastRead;
}

void Read(const Data& from, Rect::Measured& to) {
    if (from.Count() != 4)
        from.Fail("expected [x, y, width, height]");
    float* number[]{&to.x, &to.y, &to.width, &to.height};
    for (size_t i = 0; i < 4; ++i)
        Read(from.At(i), *number[i]);
    to.read = ++lastRead;
}

void Read(const Data& from, Rect::Edges& to) {
    to = {};
    std::string_view words = from.AsText();
    while (!words.empty()) {
        std::string_view word = words.substr(0, words.find(' '));
        words.remove_prefix(std::min(words.size(), word.size() + 1));
        if (word == "all")
            to = {true, true, true, true, false};
        else if (word == "left")
            to.left = true;
        else if (word == "right")
            to.right = true;
        else if (word == "top")
            to.top = true;
        else if (word == "bottom")
            to.bottom = true;
        else if (word == "middle")
            to.middle = true;
        else
            from.Fail("expected some of: left, right, top, bottom, middle, all");
    }
}

void RequireRect(const Component& component) {
    if (!Rect::Of(component.object))
        throw BadData("its object needs a Rect too");
}

void Rect::Check() const {
    const Object* parent = object.Parent();
    if (std::max(box.read, fill.read) > size.read && !ignoreLayout && parent && parent->Get<LayoutGroup>())
        throw BadData("its parent's LayoutGroup places it: set its 'size', not its 'box' or 'fill'");
    if (hang != Edges() && !box.read && !fill.read)
        throw BadData("'hang' works only together with a 'box'");
}

// Computes anchors, position and size delta from "box", "hang" and "fill". The parent comes first, because
// its size is needed.
void Rect::TakeMeasures() {
    if (!box.read && !fill.read)
        return;
    Rect* above = Above();
    if (above) {
        above->TakeMeasures();
        above->Settle();
    }
    Vec2 parent = above ? above->resolved_ : kScreen;
    if (fill.read > box.read) {
        box = {fill.left, fill.top, parent.x - fill.left - fill.right, parent.y - fill.top - fill.bottom,
               fill.read};
        hang = {true, true, true, true, false};
    }
    if (size.read > box.read) { // the base has the box, whose upper left corner stays
        box.width = size.x;
        box.height = size.y;
    }
    auto anchor = [&](bool low, bool high, float otherwise, float& min, float& max) {
        min = low ? 0 : high ? 1 : hang.middle ? 0.5f : otherwise;
        max = high ? 1 : min;
    };
    anchor(hang.left, hang.right, 0, anchorMin.x, anchorMax.x);
    anchor(hang.bottom, hang.top, 1, anchorMin.y, anchorMax.y);
    Vec2 whole{box.width, box.height}, lower{box.x, parent.y - box.y - box.height};
    size = whole - (anchorMax - anchorMin) * parent;
    position = lower + whole * pivot - (anchorMin + (anchorMax - anchorMin) * pivot) * parent;
    box = {};
    hang = {};
    fill = {};
    Changed();
}

} // namespace engine
