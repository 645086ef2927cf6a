#pragma once
// The place and size of an interface element, and how they follow the parent's. All numbers are canvas units:
// the screen is 1080 wide. They are always up to date, even directly after code has filled a list or set a
// text.
//
// In a file, these short forms are nearly always enough:
//     "Rect": {"box": [24, 652, 504, 600]}    x, y, width, height from the parent's upper left corner
//     "Rect": {"box": [...], "hang": "bottom"}    keeps its distance to the lower edge when the parent grows;
//                      also "right", "middle", "left right" (stretches) or "all"
//     "Rect": {"fill": 0}    covers its parent except for a margin: one number, or [left, top, right, bottom]
//     "Rect": {"size": [192, 192]}    for a child whose place its parent's layout decides
#include "engine/object/object.h"

namespace engine {

struct Sides {
    float left = 0, top = 0, right = 0, bottom = 0;
};
void Read(const Data& from, Sides& to); // reads one number for all sides, or [left, top, right, bottom]

class Canvas;
class CanvasGroup;
class Graphic;
class Layout;
class Mask;

class Rect : public Component, private Placement {
public:
    Rect();
    FIELDS(Component, anchorMin, anchorMax, pivot, position, size, ignoreLayout, box, hang, fill)

    // Anchors are 0..1 of the parent, from the lower left. Where min and max differ, the element stretches
    // with the parent.
    Vec2 AnchorMin() const { return anchorMin; }
    Vec2 AnchorMax() const { return anchorMax; }
    void SetAnchors(Vec2 min, Vec2 max); // keeps position and size delta
    Vec2 Pivot() const { return pivot; }
    void SetPivot(Vec2 pivot); // the element stays where it is

    // The pivot's position, measured from the anchors: (0, 0) if the element exactly covers the area between
    // them.
    Vec2 AnchoredPosition() const;
    void SetAnchoredPosition(Vec2 position);
    Vec2 SizeDelta() const; // how much larger the element is than the area between its anchors
    void SetSizeDelta(Vec2 size);

    float Width() const { return Size().x; }
    float Height() const { return Size().y; }
    Vec2 Size() const;
    void SetSize(Vec2 size); // keeps the anchors
    void SetWidth(float width) { SetSize({width, Size().y}); }
    void SetHeight(float height) { SetSize({Size().x, height}); }

    struct Box {
        Vec2 min, max;
        Vec2 Size() const { return max - min; }
        Vec2 Middle() const { return (min + max) * 0.5f; }
        bool Contains(Vec2 p) const { return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y; }
    };
    Box LocalBox() const;                 // in the object's own units
    Box BoxIn(const Transform& of) const; // the box around the element, in the local coordinates of `of`
    Box WorldBox() const;

    static Rect* Of(const Object& object); // null if the object has no Rect
    void Check() const override;
    void OnLoad() override { TakeMeasures(); }

    // The other components on the element's object. They are looked up once and kept, because the interface
    // needs them for all elements in every frame.
    struct Parts {
        Layout* layout = nullptr;
        Graphic* graphic = nullptr;
        CanvasGroup* group = nullptr;
        Mask* mask = nullptr;
        Canvas* canvas = nullptr;
    };
    const Parts& GetParts() const;

private:
    friend class Layout;
    friend class LayoutGroup;

    Vec2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f}, pivot{0.5f, 0.5f};
    Vec2 position; // see AnchoredPosition
    // `read` is 0 if no file sets the field. Otherwise it is higher for a field that was read later. A template
    // can set "size", "box" and "fill" although its base has set another of them, and the last one counts.
    struct Extent : Vec2 {
        using Vec2::operator=;
        uint32_t read = 0;
    } size;                    // see SizeDelta
    bool ignoreLayout = false; // whether the parent's layout leaves this element out

    // The file's "box", "hang" and "fill", until anchors, position and size are computed from them.
    struct Measured {
        float x = 0, y = 0, width = 0, height = 0;
        uint32_t read = 0;
    } box;
    struct Edges {
        bool left = false, top = false, right = false, bottom = false, middle = false;
        friend bool operator==(const Edges&, const Edges&) = default;
    } hang;
    struct Margins : Sides {
        uint32_t read = 0;
    } fill;

    friend void Read(const Data& from, Extent& to);
    friend void Read(const Data& from, Measured& to);
    friend void Read(const Data& from, Edges& to);
    friend void Read(const Data& from, Margins& to);

    Vec2 PlaceInParent() const override;
    void SetPlaceInParent(Vec2 place) override;
    void ChildrenChanged() override;

    Rect* Above() const;
    Vec2 AnchorPoint() const;
    void TakeMeasures();
    void Changed();
    void Settle() const;
    void Resolve(const Rect* above);

    Vec2 resolved_;        // the size that Settle last computed
    uint32_t settled_ = 0; // the value of the counter `changes` when Settle last ran
    mutable Parts parts_;
    mutable size_t partsSeen_ = 0;
};

// For components that need a Rect: throws BadData at load when their object has none.
void RequireRect(const Component& component);

// Computes the size of its element, or the places of the element's children, when something reads them.
class Layout {
public:
    virtual ~Layout() = default;

protected:
    void Due(const Component& self); // call it when the arrangement must be computed again
    // Arrange must use these two functions to read and change the element's size. When the element grows, the
    // point `edge` (0..1 from the lower left) stays in its place.
    static Vec2 SizeNow(const Rect& rect) { return rect.resolved_; }
    static void Grow(Rect& rect, Vec2 size, Vec2 edge);

private:
    friend class Rect;
    virtual void Arrange(Rect& rect) = 0;
    virtual bool FollowsChildren() const { return false; }
    Vec2 arrangedFor_;
    bool due_ = true;
};

} // namespace engine
