/*
 * Checks where elements lie after they are loaded, moved, resized or given a new parent, and how
 * layout groups and scroll views place their content. Elements are made from the fields of a file
 * by MakeRect, mostly without a screen, and the results are read without advancing a frame, so
 * each change has to take effect at once. Boxes in files count downwards from the upper left
 * corner, while positions of transforms grow upwards; Corner converts between the two.
 */
#include "engine/ui/elements.h"

namespace engine {
namespace rect_test {

void ExpectNear(Vec2 is, Vec2 wanted, const char* what) {
    EXPECT_NEAR(is.x, wanted.x, 0.01f) << what;
    EXPECT_NEAR(is.y, wanted.y, 0.01f) << what;
}

// Where an element lies in its parent, from the parent's upper left corner.
Vec2 Corner(const Ref<Rect>& rect) {
    // The element needs a parent with a Rect. In local boxes y grows upwards, so the distance from
    // the top is the parent's max.y minus the element's max.y.
    const Rect& parent = *Rect::Of(*rect->object.Parent());
    Rect::Box box = rect->BoxIn(parent.transform);
    return {box.min.x - parent.LocalBox().min.x, parent.LocalBox().max.y - box.max.y};
}

TEST(Rect, FollowsItsParentsSize) {
    // Example for "right": the box [10, 20, 100, 50] leaves 400 - 110 = 290 units to the right. At
    // a width of 600 it keeps them, so its corner moves to 600 - 290 - 100 = 210. With "all", the
    // four margins stay and the size grows with the parent, to 300 x 350.
    struct Case {
        const char* fields;
        Vec2 corner, size;           // in a parent of 400 x 200
        Vec2 laterCorner, laterSize; // after the parent has grown to 600 x 500
    } cases[] = {
        {R"({"box": [10, 20, 100, 50]})", {10, 20}, {100, 50}, {10, 20}, {100, 50}},
        {R"({"box": [10, 20, 100, 50], "pivot": [0, 0]})", {10, 20}, {100, 50}, {10, 20}, {100, 50}},
        {R"({"box": [10, 20, 100, 50], "hang": "bottom"})", {10, 20}, {100, 50}, {10, 320}, {100, 50}},
        {R"({"box": [10, 20, 100, 50], "hang": "right"})", {10, 20}, {100, 50}, {210, 20}, {100, 50}},
        {R"({"box": [10, 20, 100, 50], "hang": "middle"})", {10, 20}, {100, 50}, {110, 170}, {100, 50}},
        {R"({"box": [10, 20, 100, 50], "hang": "all"})", {10, 20}, {100, 50}, {10, 20}, {300, 350}},
        {R"({"box": [10, 20, 100, 50], "hang": "left right bottom"})",
         {10, 20},
         {100, 50},
         {10, 320},
         {300, 50}},
        {R"({"fill": 0})", {0, 0}, {400, 200}, {0, 0}, {600, 500}},
        {R"({"fill": [5, 6, 7, 8], "pivot": [1, 0]})", {5, 6}, {388, 186}, {5, 6}, {588, 486}},
        // The last one counts, so that a file can replace what its base says.
        {R"({"fill": 0, "box": [10, 20, 100, 50]})", {10, 20}, {100, 50}, {10, 20}, {100, 50}},
        {R"({"box": [10, 20, 30, 40], "size": [100, 50]})", {10, 20}, {100, 50}, {10, 20}, {100, 50}},
        {R"({"size": [100, 50]})", {150, 75}, {100, 50}, {250, 225}, {100, 50}},
        {R"({"anchorMin": [0, 1], "anchorMax": [1, 1], "pivot": [0, 1], "position": [10, -5], "size": [-20, 30]})",
         {10, 5},
         {380, 30},
         {10, 5},
         {580, 30}},
    };
    for (const Case& c : cases) {
        Ref<Rect> parent = MakeRect({}, R"({"size": [400, 200]})");
        Ref<Rect> rect = MakeRect(parent, c.fields);
        ExpectNear(Corner(rect), c.corner, c.fields);
        ExpectNear(rect->Size(), c.size, c.fields);
        parent->SetSize({600, 500});
        ExpectNear(Corner(rect), c.laterCorner, c.fields);
        ExpectNear(rect->Size(), c.laterSize, c.fields);
    }
}

TEST(Rect, FollowsItsTransform) {
    Ref<Rect> parent = MakeRect({}, R"({"size": [400, 200]})");
    Ref<Rect> rect = MakeRect(parent, R"({"box": [0, 0, 100, 50], "hang": "right"})");
    ExpectNear(rect->AnchoredPosition(), {-350, -25}, "as loaded");
    // The anchor is the parent's upper right corner and the pivot the element's middle, so the
    // parent's middle is 200 to the left of the anchor and 100 below it.
    rect->transform.SetLocalPosition({0, 0}); // the parent's middle
    ExpectNear(rect->AnchoredPosition(), {-200, -100}, "moved by its transform");
    // The right edge is now 250 from the middle, and 250 - 200 = 50.
    parent->SetWidth(500);
    ExpectNear(rect->transform.LocalPosition(), {50, 0}, "keeps its distance to the right");
    // The box is 100 x 50 around {300, 100}, counted from the parent's corner, so its own corner
    // stays at {250, 75}. Only the point that its position refers to changes.
    rect->SetPivot({0, 1});
    ExpectNear(Corner(rect), {250, 75}, "another pivot moves nothing");
}

TEST(Rect, KeepsItsPlaceOrItsFieldsUnderANewParent) {
    Ref<Rect> small = MakeRect({}, R"({"size": [100, 100]})"),
              large = MakeRect({}, R"({"size": [300, 300]})");
    large->transform.SetPosition({1000, 0});
    Ref<Rect> rect = MakeRect(small, R"({"box": [10, 10, 20, 20]})");
    Vec2 place = rect->transform.Position();
    rect->object.SetParent(&large->object, true);
    ExpectNear(rect->transform.Position(), place, "keeps its place");
    // Going back with its place kept restores the original fields, which the next step then
    // carries over unchanged.
    rect->object.SetParent(&small->object, true);
    rect->object.SetParent(&large->object, false);
    ExpectNear(Corner(rect), {10, 10}, "keeps its fields");
}

Ref<LayoutGroup> AddLayout(const Ref<Rect>& to, LayoutGroup::Kind kind, Vec2 spacing, bool fits) {
    Ref<LayoutGroup> layout = to->object.Add<LayoutGroup>();
    layout->kind = kind;
    layout->spacing = spacing;
    layout->fitHeight = fits;
    // A vertical group leaves its own width alone even if it fits its height, so the list below
    // stays 500 wide.
    layout->fitWidth = fits && kind != LayoutGroup::Vertical;
    return layout;
}

// A list of rows, each as high as its own content. After each change, all positions are correct at once, not
// only in the next frame.
TEST(Layout, IsUpToDateDirectlyAfterAChange) {
    Ref<Rect> list = MakeRect({}, R"({"size": [500, 0], "pivot": [0.5, 1]})");
    Ref<LayoutGroup> rows = AddLayout(list, LayoutGroup::Vertical, {0, 10}, true);
    rows->padding = {0, 20, 0, 5};
    rows->controlWidth = true;
    std::vector<Ref<Rect>> cells;
    for (int row = 0; row < 3; ++row) {
        Ref<Rect> line = MakeRect(list, R"({"size": [0, 0]})");
        AddLayout(line, LayoutGroup::Vertical, {}, true);
        cells.push_back(MakeRect(line, R"({"size": [50, 100]})"));
    }
    EXPECT_EQ(list->Height(), 20 + 3 * 100 + 2 * 10 + 5);
    ExpectNear(Corner(Rect::Of(*cells[2]->object.Parent())), {0, 20 + 2 * 110}, "third row");
    const float third = cells[2]->transform.Position().y;

    cells[0]->SetHeight(140);
    EXPECT_EQ(cells[2]->transform.Position().y, third - 40);
    // An inactive row gives up its height and one gap, so the third row moves up by 100 + 10.
    cells[1]->object.Parent()->SetActive(false);
    EXPECT_EQ(cells[2]->transform.Position().y, third - 40 + 110);
    EXPECT_EQ(list->Height(), 20 + 140 + 10 + 100 + 5);
    cells[2]->object.Parent()->SetSiblingIndex(0);
    ExpectNear(Corner(Rect::Of(*cells[0]->object.Parent())), {0, 20 + 110}, "now below the third row");
    cells[2]->object.Parent()->Destroy();
    ExpectNear(Corner(Rect::Of(*cells[0]->object.Parent())), {0, 20}, "the only row");
    ExpectNear(Rect::Of(*cells[0]->object.Parent())->Size(), {500, 140}, "as wide as the list");

    // The cell comes after one that is 140 high and is centred in the row: (500 - 50) / 2 = 225.
    cells[1]->object.SetParent(cells[0]->object.Parent());
    ExpectNear(Corner(cells[1]), {225, 140}, "moved to another row");
    cells[1]->object.SetSiblingIndex(0);
    ExpectNear(Corner(cells[1]), {225, 0}, "moved within its row");
}

TEST(Layout, PutsChildrenInTheirPlaces) {
    struct Case {
        LayoutGroup::Kind kind;
        Vec2 align;
        // The upper left corners of the first and the last child. The group has a size of 340 x 300, and four
        // children of 100 x 50.
        Vec2 first, last;
    } cases[] = {
        {LayoutGroup::Horizontal, {0, 1}, {0, 0}, {330, 0}},
        {LayoutGroup::Horizontal, {0.5f, 0.5f}, {-45, 125}, {285, 125}},
        {LayoutGroup::Vertical, {1, 0}, {240, 40}, {240, 250}},
        {LayoutGroup::Grid, {0, 1}, {0, 0}, {0, 70}},
        {LayoutGroup::Grid, {0.5f, 0.5f}, {10, 90}, {120, 160}},
    };
    // A horizontal row needs 4 * 100 + 3 * 10 = 430 units. It isn't squeezed into 340 but sticks
    // out: centred, it starts at -45. The grid fits three columns, as 3 * 100 + 2 * 10 = 320. The
    // fourth child is alone in the second row and is centred there by itself, at (340 - 100) / 2 =
    // 120.
    for (const Case& c : cases) {
        Ref<Rect> group = MakeRect({}, R"({"size": [340, 300]})");
        Ref<LayoutGroup> layout = AddLayout(group, c.kind, {10, 20}, false);
        layout->childAlignment = c.align;
        layout->cellSize = {100, 50};
        Ref<Rect> children[4];
        for (Ref<Rect>& child : children)
            child = MakeRect(group, R"({"size": [100, 50]})");
        ExpectNear(Corner(children[0]), c.first, "first");
        ExpectNear(Corner(children[3]), c.last, "fourth");
    }
}

TEST(Layout, AGridEnlargesTheCellsOfASingleRow) {
    Ref<Rect> group = MakeRect({}, R"({"size": [340, 300]})");
    Ref<LayoutGroup> layout = AddLayout(group, LayoutGroup::Grid, {20, 20}, false);
    layout->cellSize = {70, 35};
    layout->stretch = 2;
    // Two cells could be (340 - 20) / 2 = 160 wide, but stretch limits them to 2 * 70 = 140. Three
    // get (340 - 2 * 20) / 3 = 100, and four exactly 70. A fifth needs a second row, and the cells
    // keep 70.
    for (float width : {140, 140, 100, 70, 70}) {
        const Ref<Rect> child = MakeRect(group, "{}");
        ExpectNear(child->Size(), {width, width / 2}, "the newest cell");
    }
}

TEST(ScrollView, NormalizedPositionIsOneAtTheTop) {
    Ref<Rect> view = MakeRect({}, R"({"size": [300, 200]})");
    Ref<ScrollView> list = view->object.Add<ScrollView>();
    Ref<Rect> content = MakeRect(view, R"({"box": [0, 0, 300, 100]})");
    list->content = content;
    EXPECT_EQ(list->NormalizedPosition().y, 1) << "a short list is always at its top";
    AddLayout(content, LayoutGroup::Vertical, {}, true);
    for (int i = 0; i < 10; ++i)
        MakeRect(content, R"({"size": [300, 60]})");
    EXPECT_EQ(list->NormalizedPosition().y, 1) << "a list grows downwards";
    // Ten rows of 60 in a view of 200 leave 400 units to scroll. So 0 puts the content's top 400
    // above the view, and 0.25 puts it 0.75 * 400 = 300 above.
    list->SetNormalizedPosition({0, 0});
    EXPECT_EQ(Corner(content).y, -400);
    list->SetNormalizedPosition({0, 0.25f});
    EXPECT_EQ(Corner(content).y, -300);
    EXPECT_FLOAT_EQ(list->NormalizedPosition().y, 0.25f);
    // A value above 1 is limited to the top.
    list->SetNormalizedPosition({0, 2});
    EXPECT_EQ(Corner(content).y, 0);
}

} // namespace rect_test
} // namespace engine
