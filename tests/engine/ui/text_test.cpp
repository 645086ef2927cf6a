/*
 * Checks how a label measures its text, how it wraps and shrinks, and how a change of its width
 * moves its neighbours in a row. MakeText builds a label of size 40 in a rect given as JSON, and
 * WidthOf measures a text with it. Widths and heights are compared with other measurements rather
 * than with fixed numbers of a font, so the tests check proportions.
 */
#include "engine/ui/elements.h"

namespace engine {
namespace text_test {

Ref<Text> MakeText(const char* rect, std::string_view text) {
    Ref<Text> label = MakeRect({}, rect)->object.Add<Text>();
    label->size = 40;
    label->Set(text);
    return label;
}
float WidthOf(std::string_view text) { return MakeText(R"({"size": [0, 0]})", text)->PreferredSize().x; }

TEST(Text, MeasuresItsVisibleLetters) {
    const float word = WidthOf("Attack"), line = MakeText(R"({"size": [0, 0]})", "x")->PreferredSize().y;
    struct Case {
        const char* text;
        // At the label's size of 40, a size tag of 80 doubles both measures and one of 20 halves
        // them. A line break at the end adds a line, and an empty text keeps the height of one.
        float width, height;
        // Tags aren't counted but line breaks are, so two words of 6 letters on two lines make 13.
        // A letter with accents counts once, however many bytes it takes.
        int characters;
    } cases[] = {
        {"<color=red>Attack</color>", word, line, 6},
        {R"(<color="red">Att</color>ack)", word, line, 6},
        {"<size=80>Attack</size>", 2 * word, 2 * line, 6},
        {"<size=20><color=#33D811FF>Attack</color></size>", word / 2, line / 2, 6},
        {"Attack\nAttack", word, 2 * line, 13},
        {"Attack\n", word, 2 * line, 7},
        {"", 0, line, 0},
        {"a < b > c", WidthOf("a < b > c"), line, 9},
        {"Vui lòng chèn đúng giá trị!", WidthOf("Vui lòng chèn đúng giá trị!"), line, 27},
    };
    for (const Case& c : cases) {
        Ref<Text> label = MakeText(R"({"size": [0, 0]})", c.text);
        EXPECT_NEAR(label->PreferredSize().x, c.width, 0.5f) << c.text;
        EXPECT_NEAR(label->PreferredSize().y, c.height, 0.5f) << c.text;
        EXPECT_EQ(label->CharacterCount(), c.characters) << c.text;
    }
    EXPECT_GT(WidthOf("<b>Attack</b>"), word);
    EXPECT_EQ(MakeText(R"({"size": [0, 0]})", "<b>trị</b> <1>")->Plain(), "trị <1>");
}

TEST(Text, KeepsItsWidthWhileAClockRuns) {
    for (const char* role : {"number", "amount", "label", "body"}) {
        Ref<Text> clock = MakeText(R"({"size": [0, 0]})", "10:00");
        clock->font = role;
        const float width = clock->PreferredSize().x;
        for (const char* time : {"09:59", "07:41", "01:11"}) {
            clock->Set(time);
            EXPECT_NEAR(clock->PreferredSize().x, width, 0.1f) << role << " " << time;
        }
    }
}

TEST(Text, WrapsShrinksAndGivesItsElementItsSize) {
    const float line = MakeText(R"({"size": [0, 0]})", "x")->PreferredSize().y;
    Ref<Text> label = MakeText(R"({"size": [200, 10]})", "Each upgrade raises one of them");
    label->wrap = true;
    const float high = label->PreferredSize().y;
    EXPECT_GE(high, 3 * line);
    EXPECT_LE(label->PreferredSize().x, 200);

    label->shrink = true;
    // The width stays 200, so the wrapped text can fit into 70 percent of its height only with
    // smaller letters.
    Rect::Of(label->object)->SetHeight(high * 0.7f);
    EXPECT_LE(label->PreferredSize().y, high * 0.7f);

    Ref<Text> price = MakeText(R"({"size": [0, 0]})", "300");
    price->fit = true;
    Ref<Rect> row = MakeRect({}, R"({"size": [500, 100]})");
    row->object.Add<LayoutGroup>()->kind = LayoutGroup::Horizontal;
    Ref<Rect> icon = MakeRect(row, R"({"size": [50, 50]})");
    price->object.SetParent(&row->object, false);
    const float before = icon->transform.Position().x;
    price->Set("300000"); // price and icon stay in the middle together
    // The row centres its children. Three more digits widen the price by the width of 000, so the
    // pair begins half of that further left, and the icon, its first child, moves with it.
    EXPECT_NEAR(icon->transform.Position().x, before - WidthOf("000") / 2, 1);
}

} // namespace text_test
} // namespace engine
