/*
 * Checks how JSON templates, scenes, data assets, fonts and picture borders become live objects,
 * and which message a faulty file gives. The fixture points the engine at its own folder, the
 * tests write small files there, and then load them by name or let CheckAllAssets report on the
 * whole folder. Small component classes defined here give the files something to fill, and the
 * hooks of one of them append to a shared list from which the scene tests read the order of
 * events. The ProjectAssets tests do without the fixture; those that walk through folders use
 * relative paths, so they must run from the project's root.
 */
#include "checks.h"
#include "engine/draw/svg.h"
#include "engine/engine.h"
#include "engine/platform/frame.h"
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <set>
using namespace engine;
namespace fs = std::filesystem;

namespace assets_test {

// Filled by the hooks of Part in the order in which they run. The tests compare the whole list, so
// an entry left from an earlier step would make them fail; they clear it between two scene
// changes.
std::vector<std::string> heard;

// Has one field of each kind that a file can fill here: numbers, a vector, a list, references,
// layers and an enum. The spelling hints in the error test depend on these field names.
class Part : public Component {
public:
    int number = 0;
    float share = 1;
    Vec2 place;
    std::vector<std::string> words;
    // In a file, "#hand" means an object of the same file, while a name without # means a template
    // or data asset.
    Ref<Transform> arm;
    Ref<Part> friendly;
    Template<Part> other;
    LayerMask seen;
    // The gap between 0 and 5 matters: the error test writes 4, which must be refused although it
    // lies between two valid values.
    enum Mood { Calm, Angry = 5 } mood = Calm;
    FIELDS(Component, number, share, place, words, arm, friendly, other, seen, mood)

    int played = 0; // not in FIELDS: each copy starts with 0
    // Throws without knowing the file. The loader puts the path and the line of the component in
    // front, as the case with the number -1 expects.
    void Check() const override {
        if (number < 0)
            throw BadData("number must not be below 0");
    }
    void OnCreate() override { heard.push_back("create " + std::string(object.name.Text())); }
    // Creates a new object in the middle of a destruction on purpose. The scene test expects that
    // neither "create debris" nor "destroy debris" is ever heard.
    void OnDestroy() override {
        heard.push_back("destroy " + std::string(object.name.Text()));
        Object::New("debris")->Add<Part>();
    }
};
COMPONENT(Part);

// Derived from Part, so that a template can put it in the place of its base's Part.
class SpecialPart : public Part {
public:
    int more = 0;
    FIELDS(Part, more)
};
COMPONENT(SpecialPart);

// Declares `number` a second time, below a class that already has it. A file could not tell the
// two apart, so loading this class must fail with a message that names both classes.
class TwicePart : public SpecialPart {
public:
    int number = 0;
    FIELDS(SpecialPart, number)
};
COMPONENT(TwicePart);

class Gun : public Component {
public:
    struct Shot {
        // A Need must be filled by the file or by its base. A missing entry and an explicit null
        // both give the error "needs a".
        Need<Part> bullet;
        RECORD(bullet)
    };
    Need<Transform> muzzle;
    std::vector<Shot> shots;
    FIELDS(Component, muzzle, shots)
};
COMPONENT(Gun);

class Card : public DataAsset {
public:
    int price = 0;
    std::vector<Ref<Card>> next;
    FIELDS(DataAsset, price, next)

    int loaded = 0;
    // Counts the cards in `next` that already had their price when OnLoad ran. A card that is
    // created but not yet read still has the price 0 and would not be counted.
    size_t known = 0;
    void OnLoad() override {
        ++loaded;
        for (const Ref<Card>& card : next)
            known += card->price > 0;
    }
};
ASSET(Card);

// The drawing is 9 units wide and high. The border test relies on this: borders of 4 and 5 just
// fit, 4 and 6 don't.
constexpr const char* kBox = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"/>)";

// Each test writes its own few files.
class Assets : public testing::Test {
public:
    // Runs before each test of the fixture, so every test starts with a valid project.json. Its
    // layers are Default and Ship; the error test uses Enemy as a layer that doesn't exist.
    Assets() {
        fs::create_directories(folder);
        // The last argument makes the call replace a value that is already set in the environment.
        setenv("EMBERWAKE_ASSETS", folder.c_str(), 1);
        Write("project.json", R"({"layers": ["Default", "Ship"], "touching": [["Ship", "Default"]],
                                  "sortingLayers": ["Default", "UI"]})");
    }
    void Write(const std::string& path, std::string_view text) {
        fs::create_directories((folder / path).parent_path());
        // The stream is a temporary, so the file is written out and closed at the end of this
        // statement and can be loaded on the next line. An existing file is replaced, not
        // extended.
        std::ofstream(folder / path) << text;
    }
    fs::path folder = Files::Saves() + "/assets";
};

// Each case is a faulty template and the start of the message it must give. The number is the line
// of the fault, counted from 1: "numbr" stands after two line breaks, so its message begins with
// ":3:".
TEST_F(Assets, ABrokenFileIsReportedWithItsLineAndReason) {
    struct {
        const char *text, *error;
    } cases[] = {
        {"{\n \"Part\": {\n  \"numbr\": 1}}", ":3: no field 'numbr'; did you mean 'number'?"},
        {"{\"Part\": {\n\"shots\": 1}}",
         ":2: no field 'shots' (A new field must also stand in the FIELDS or RECORD of its class.)"},
        {"{\n \"Prat\": {}}", ":2: no class 'Prat'; did you mean 'Part'? (A new class needs COMPONENT(Prat); "
                              "in its source file.)"},
        {"{\n \"Card\": {}}", ":2: 'Card' is no Component"},
        {"{\n \"TwicePart\": {}}",
         ":2: assets_test::TwicePart can't have a field 'number', because assets_test::SpecialPart has one"},
        {"{\n\n \"postion\": 1}", ":3: an object has no 'postion'; did you mean 'position'?"},
        {"{\"layer\": \"Shi\"}", ":1: the project has no layer 'Shi'; did you mean 'Ship'?"},
        {"{\"Part\": {\"seen\": [\n\"Ship\",\n\"Enemy\"]}}", ":3: the project has no layer 'Enemy'"},
        {"{\"Part\": {\n\"number\": \"3\"}}", ":2: expected a number, not a text"},
        {"{\"Part\": {\n\"mood\": \"Agry\"}}", ":2: no value 'Agry'; did you mean 'Angry'?"},
        {"{\"Part\": {\n\"mood\": 4}}", ":2: no value 4"},
        {"{\"Part\": {\n\"mood\": 300000000}}", ":2: no value 300000000"},
        {"{\"Part\": {\n\"number\": 1.5}}", ":2: expected a whole number"},
        {"{\"Part\": {\n\"words\": \"one\"}}", ":2: expected a list, not a text"},
        {"{\"Part\": {\n\"place\": [1, 2, 3]}}", ":2: expected two numbers"},
        {"{\"Part\": {\n\"arm\": \"#hand\"}}", ":2: this file has no object 'hand'"},
        {"{\"children\": [{\"name\": \"hand\"}],\n\"Part\": {\"friendly\": \"#hand\"}}",
         ":2: '#hand' is no "},
        {"{\"Part\": {\n\"other\": \"fin\"}}",
         ":2: there is no template or data asset 'fin'; did you mean 'fine'?"},
        {"{\"children\": [{\"name\": \"hand\"}],\n\"Part\": {\"arm\": \"hand\"}}",
         ":2: write '#hand' for an object of this file"},
        {"{\n\"base\": \"nothing\"}", ":2: there is no template 'nothing'"},
        {"{\n\"base\": \"x\"}", ":2: 'x' is built on itself"},
        {"{\"base\": \"fine\",\n\"#hand\": {}}", ":2: the base has no object 'hand'"},
        {"{\n// why not\n\"Part\": {\"number\": -1}}", ":3: number must not be below 0"},
        {"{\n\"Gun\": {}}", ":2: needs a 'muzzle'"},
        {"{\n\"Gun\": {\"muzzle\": null}}", ":2: needs a 'muzzle'"},
        {"{\"base\": \"gun\",\n\"Gun\": {\"muzzle\": null}}", ":2: needs a 'muzzle'"},
        {"{\"base\": \"gun\", \"Gun\": {\"shots\": [\n{\"bullet\": \"fine\"},\n{}]}}",
         ":3: needs a 'bullet'"},
        {"{\"Part\": {\"number\": 1,\n\"number\": 2}}", ":2: 'number' stands here a second time"},
        {"{\"Part\": {\"number\": 1\n\n\"share\": 2}}", ":3: a comma is missing before this value"},
        {"{\"children\": [{}\n{}]}", ":2: a comma is missing before this value"},
        {"{\"Part\": {\"words\": [\"a\",\n\"share\": 2}}",
         ":2: syntax error while parsing array - unexpected ':'; expected ']'"},
        {"{\"scale\": 2,\n}", ":2: remove the comma before this bracket"},
        {"{\"Part\": {\"seen\": [\"Ship\",\n]}}", ":2: remove the comma before this bracket"},
        {"{\"Part\": {}},\n\"scale\": 2}", ":1: the file should end above"},
        {"{\n\"Part\": {}", ":2: the file ends too early"},
        {"{\"base\": \"fine\",\n\"#\": {\"scale\": 2}}", ":2: '#' needs the name of an object of the base"},
        {"{\"Rect\": {},\n\"position\": [0, 2]}", ":2: 'position' does nothing on an object with a Rect"},
        {"{\"Rect\": {\"size\": 9,\n\"hang\": \"bottom\"}}", ":1: 'hang' works only together with a 'box'"},
        {"{\"Rect\": {}, \"LayoutGroup\": {}, \"children\": [\n{\"Rect\": {\"box\": [1, 2, 3, 4]}}]}",
         ":2: its parent's LayoutGroup places it"},
        {"{\"Rect\": {}, \"LayoutGroup\": {}, \"children\": [\n{\"Rect\": {\"fill\": 0}}]}",
         ":2: its parent's LayoutGroup places it"},
        {"{\"Rect\": {},\n\"Sprite\": {}}", ":2: the interface doesn't show a Sprite"},
        {"{\"Rect\": {}, \"children\": [\n{\"Sprite\": {}}]}", ":2: the interface doesn't show a Sprite"},
        {"{\"Collider\": {\"size\": [1, 2]}}", ":1: a Circle has a 'radius'"},
        {"{\"Image\": {\n\"picture\": \"bix\"}}", ":2: no picture 'bix'; did you mean 'box'?"},
        {"{\"Image\": {\n\"picture\": \"round\"}}",
         ":2: no picture 'round': the game reads only .svg files here, not 'round.png'"},
        {"{\"SoundSource\": {\n\"clip\": \"bang\"}}", ":2: no sound 'bang'"},
        {"", ":1: "},
    };
    // The cases refer to these files. "fine" is a valid base and the hint for "fin", "gun" has its
    // muzzle set to its own object, "box" is the hint for "bix", and "round" exists only in a
    // format that isn't read here.
    Write("templates/fine.json", "{\"Part\": {}}");
    Write("templates/gun.json", "{\"Gun\": {\"muzzle\": \"#\"}}");
    Write("templates/x.json", "{}");
    Write("sprites/box.svg", kBox);
    Write("sprites/round.png", "");
    for (const auto& [text, error] : cases) {
        // Every case overwrites the same file, so the test also fails if the engine remembers a
        // failed load and doesn't read the file again.
        Write("templates/x.json", text);
        try {
            LoadTemplate("x");
            // Records the failure and goes on, so that one run shows all the cases that are
            // wrongly accepted.
            ADD_FAILURE() << "accepted: " << text;
        } catch (const BadData& bad) {
            // Only the beginning is compared. An expected text may therefore stop early, as ":1: "
            // does for the empty file, where only the place is checked.
            EXPECT_TRUE(
                std::string_view(bad.what()).starts_with("assets/templates/x.json" + std::string(error)))
                << bad.what() << "\nexpected " << error;
        }
    }
}

// Many files need these. Their own faults are reported, but not what follows from them in other files.
TEST_F(Assets, ABrokenSharedFileIsReportedOnce) {
    // A valid project, written back after each case, so that the next case has only its own fault.
    const char* project = R"({"layers": ["Default"], "sortingLayers": ["UI"]})";
    struct {
        const char *file, *wrong, *error;
    } cases[] = {
        {"project.json", "{\"title\": \"x\"\n\"layers\": []}", ":2: a comma is missing before this value"},
        {"project.json", "{\"layers\": [\"Default\"],\n\"touching\": [[\"Default\", \"Shp\"]]}",
         ":2: 'Shp' must stand once in 'layers'"},
        {"fonts/fonts.json", "[{\"name\": \"body\",\n\"font\": \"Jura-Blod.otf\"}]",
         ":2: no font 'Jura-Blod.otf'"},
        {"fonts/fonts.json", "[\n{\"name\": \"body\"}]", ":2: needs a 'font'"},
    };
    // All three depend on the broken file, directly through layers and fonts or through their
    // references to "a". Without the rule tested here, one fault would give several reports.
    Write("templates/a.json", R"({"Rect": {}, "Text": {}, "Part": {}})");
    Write("templates/b.json", R"({"Rect": {}, "Text": {}, "Gun": {"muzzle": "a"}})");
    Write("templates/c.json", R"({"Gun": {"muzzle": "#", "shots": [{"bullet": "a"}]}})");
    for (const auto& [file, wrong, error] : cases) {
        Write(file, wrong);
        const std::vector<std::string> reported = CheckAllAssets();
        // Must be an ASSERT, because the next line reads the first element, which doesn't exist if
        // nothing was reported.
        ASSERT_EQ(reported.size(), 1u) << error << "\n" << testing::PrintToString(reported);
        EXPECT_TRUE(reported[0].starts_with("assets/" + std::string(file) + error)) << reported[0];
        Write("project.json", project);
    }
}

TEST_F(Assets, ABrokenBaseThatRefersToItsUsersIsReportedOnce) {
    Write("templates/gun.json", "{\"Part\": {\"other\": \"double\", \"friendly\": \"fan\",\n\"numbr\": 1}}");
    Write("templates/double.json", R"({"base": "gun"})");
    Write("templates/fan.json", R"({"base": "gun"})");
    EXPECT_EQ(CheckAllAssets(), std::vector<std::string>{
                                    "assets/templates/gun.json:2: no field 'numbr'; did you mean 'number'?"});
}

TEST_F(Assets, AWrongBorderIsReportedOnce) {
    // "bix" has no drawing. "box" needs 4 + 6 = 10 units of a drawing that has 9, and "round"
    // needs 4 + 5 = 9, which just fits.
    Write("sprites/borders.json",
          "{\n\"bix\": [1, 2, 3, 4],\n\"box\": [4, 4, 6, 5],\n\"round\": [4, 4, 5, 5]}");
    // Both drawings are also shown by a template, so a wrong border is met twice: in borders.json
    // and through the template. It must still be reported once.
    for (const char* name : {"box", "round"}) {
        Write("sprites/" + std::string(name) + ".svg", kBox);
        Write("templates/" + std::string(name) + ".json",
              R"({"Rect": {}, "Image": {"picture": ")" + std::string(name) + "\"}}");
    }
    const std::vector<std::string> reported = CheckAllAssets();
    ASSERT_EQ(reported.size(), 2u) << testing::PrintToString(reported);
    EXPECT_EQ(reported[0], "assets/sprites/borders.json:2: no picture 'bix'; did you mean 'box'?");
    EXPECT_TRUE(reported[1].starts_with("assets/sprites/borders.json:3: ")) << reported[1];
    // The message must name the drawing as well as the borders file, since the fault lies in how
    // the two fit together.
    EXPECT_NE(reported[1].find("box.svg"), std::string::npos) << reported[1];
    EXPECT_EQ(Picture("round").NineSlice().bottom, 5) << "it fits, though its neighbours don't";
}

TEST_F(Assets, TwoClassesWithTheSameNameAreReportedWithTheirFiles) {
    // Registers the name Part again, beside COMPONENT(Part) above, with a different source file.
    static const Registered second("Part", nullptr, "bosses/copy.cpp");
    // The file doesn't mention Part, and a Card is no component either. Still the clash of names
    // must be what is reported.
    Write("templates/x.json", "{\"Card\": {}}");
    try {
        LoadTemplate("x");
        ADD_FAILURE() << "loaded, though two classes are called Part";
    } catch (const BadData& bad) {
        // Both source files must be named, so that the reader can find both classes.
        for (const char* told : {"Part", "bosses/copy.cpp", "assets_test.cpp"})
            EXPECT_NE(std::string(bad.what()).find(told), std::string::npos) << bad.what();
    }
}

TEST_F(Assets, ATemplateCanHaveABase) {
    // "#label" finds an object two levels down, and "#button" is the root itself, which is named
    // after the last part of the path "ui/button".
    Write("templates/ui/button.json", R"({
        "layer": "Ship", "position": [1, 2],
        "Part": {"number": 1, "words": ["a", "b"], "arm": "#label", "friendly": "#button", "mood": "Angry"},
        "children": [{"name": "box", "children": [{"name": "label", "Part": {"number": 2}}]}]})");
    // With a list, the first entry changes the base's Part and the second adds another one.
    // "#box/label" changes an object of the base by its path, and `children` are added to those of
    // the base.
    Write("templates/play.json", R"({
        "base": "ui/button", "scale": 2,
        "Part": [{"words": ["c"]}, {"number": 7, "arm": "#label"}],
        "#box/label": {"Part": {"share": 0.5}, "children": [{"name": "star"}]},
        "children": [{"name": "label"},
                     {"base": "ui/button", "name": "small", "Part": {"arm": "#label"}}]})");
    Ref<Object> play = LoadTemplate("play");
    EXPECT_EQ(play->name, "play");
    EXPECT_EQ(play->layer, "Ship");
    EXPECT_EQ(play->transform.LocalPosition(), (Vec2{1, 2}));
    EXPECT_EQ(play->transform.LocalScale(), (Vec2{2, 2}));

    // One Part from the base and one added. The cast below relies on this count, so the test must
    // stop here if it is wrong.
    ASSERT_EQ(play->Components().size(), 2u);
    Ref<Part> first = play->Get<Part>();
    // Get gives the first Part, so the second can only be reached by its index.
    auto* second = static_cast<Part*>(play->Components()[1]);
    EXPECT_EQ(first->number, 1);
    EXPECT_EQ(first->mood, Part::Angry);
    // A list replaces the base's list as a whole: ["a", "b"] and ["c"] give just "c". `number` and
    // `mood`, which the first entry doesn't name, keep the base's values.
    EXPECT_EQ(first->words, std::vector<std::string>{"c"});
    EXPECT_EQ(first->friendly, first) << "the base's #button refers to the object that is now called play";

    Object* inner = play->Find("box/label");
    // The base wrote this "#label", so it means box/label, even though play.json adds a nearer
    // child called label.
    EXPECT_EQ(&first->arm->object, inner) << "a base's reference ignores an added object of the same name";
    // Here play.json itself wrote "#label", so its own new child is meant, whose parent is the
    // root.
    EXPECT_EQ(second->arm->object.Parent(), play.Find()) << "the file's own object comes first";
    EXPECT_EQ(inner->Get<Part>()->number, 2);
    EXPECT_EQ(inner->Get<Part>()->share, 0.5f);
    EXPECT_TRUE(inner->Find("star"));

    Object* small = play->Find("small");
    // This "#label" also stands in play.json, but inside "small". It finds the label within that
    // copy, not the one directly below the root.
    EXPECT_EQ(&small->Get<Part>()->arm->object, small->Find("box/label")) << "the nearest one wins";
    // The star was added to what play.json builds from the base. The base itself must not have
    // changed.
    EXPECT_EQ(LoadTemplate("ui/button")->Find("star"), nullptr);
}

TEST_F(Assets, ADerivedComponentReplacesTheBasesOne) {
    Write(
        "templates/a.json",
        R"({"Part": {"number": 1, "share": 0.5}, "children": [{"name": "b", "Part": {"friendly": "#a"}}]})");
    // The base has a Part and this file names a class derived from it. The result is one
    // SpecialPart, not two components: 0.5 comes from the base, 2 and 3 from this file.
    Write("templates/c.json", R"({"base": "a", "SpecialPart": {"number": 2, "more": 3}})");
    Ref<Object> made = LoadTemplate("c");
    ASSERT_EQ(made->Components().size(), 1u);
    Ref<SpecialPart> part = made->Get<SpecialPart>();
    EXPECT_EQ(part->number, 2);
    EXPECT_EQ(part->share, 0.5f);
    EXPECT_EQ(part->more, 3);
    // The base's child referred to the Part that was replaced. Its reference must lead to the new
    // component.
    EXPECT_EQ(made->Find("b")->Get<Part>()->friendly, part);
}

TEST_F(Assets, ATextHasTheColourOfItsFontUnlessItsFileGivesOne) {
    Write("fonts/fonts.json", R"([{"name": "body", "font": "Jura-Bold.otf", "color": "#FF0000"},
                                  {"name": "label", "font": "Jura-Bold.otf", "color": "#00FF00"}])");
    Write("templates/body.json", R"({"Rect": {}, "Text": {}})");
    // Changes only the font. The colour must follow to green; had the base's red been passed on
    // like a value given in a file, this text would stay red.
    Write("templates/label.json", R"({"base": "body", "Text": {"font": "label"}})");
    Write("templates/white.json", R"({"base": "label", "Text": {"color": "#FFFFFF"}})");
    EXPECT_EQ(LoadTemplate("body")->Get<Text>()->color, (Color{1, 0, 0, 1}));
    EXPECT_EQ(LoadTemplate("label")->Get<Text>()->color, (Color{0, 1, 0, 1}));
    EXPECT_EQ(LoadTemplate("white")->Get<Text>()->color, (Color{1, 1, 1, 1}));
}

TEST_F(Assets, TemplatesMayReferInCircles) {
    Write("templates/a.json", R"({"Part": {"number": 1, "other": "b"}})");
    // This file is built on "a" and refers to it, while "a" refers to this one, so loading either
    // leads back to itself.
    Write("templates/b.json", R"({"base": "a", "Part": {"number": 2, "other": "a"}})");
    Template<Part> a = LoadTemplate<Part>("a");
    EXPECT_EQ(a->other->number, 2);
    // The same template must come back at the end of the circle, not a second one loaded from the
    // same file.
    EXPECT_EQ(a->other->other, a);
    EXPECT_TRUE(a->object.Inert());
}

TEST_F(Assets, ACopyStartsFresh) {
    Write("templates/a.json", R"({"Part": {"number": 1, "arm": "#hand"}, "children": [{"name": "hand"}]})");
    Template<Part> original = LoadTemplate<Part>("a");
    // Not in FIELDS, so the 5 must not reach a copy, whereas `number` is copied.
    original->played = 5;
    Ref<Part> copy = Copy<Part>(original);
    // Changes the first copy before the second is made. If both shared anything with the original,
    // the 9 would show up in the second.
    copy->number = copy->played = 9;
    Ref<Part> another = Copy<Part>(original);
    EXPECT_EQ(another->number, 1);
    EXPECT_EQ(another->played, 0);
    // References within the original are turned to the matching object of the copy, so each copy
    // has its own hand.
    EXPECT_EQ(&another->arm->object, another->object.Find("hand"));
}

TEST_F(Assets, ADataAssetExistsOnlyOnce) {
    // This file gives no class and is loaded as a Card, while the other two state theirs. A card
    // is found by its short name, "bolt", as well as by its path, "cards/ray". Card and bolt refer
    // to each other.
    Write("data/Card.json", R"({"price": 5, "next": ["bolt", "cards/ray"]})");
    Write("data/cards/bolt.json", R"({"class": "Card", "price": 6, "next": ["Card"]})");
    Write("data/cards/ray.json", R"({"class": "Card", "price": 7})");
    Ref<Card> card = FindAsset<Card>("Card");
    // Changed in memory only. The later FindAsset must show 50, which proves that it returns the
    // same object and doesn't read the file again.
    card->price = 50;
    EXPECT_EQ(card->known, 2u) << "all are read before the first OnLoad";
    EXPECT_EQ(card->next[0]->next[0], card);
    EXPECT_EQ(FindAsset("cards/bolt"), card->next[0]);
    EXPECT_EQ(FindAsset<Card>("Card")->price, 50);
    EXPECT_EQ(card->loaded, 1);
    // An unknown name gives an empty reference here instead of an exception.
    EXPECT_FALSE(FindAsset("absent"));
}

TEST_F(Assets, ABrokenFileDoesntStopTheOthers) {
    // Refers to a template that can't be loaded. The file itself is still usable; only this
    // reference stays empty.
    Write("templates/good.json", R"({"Part": {"number": 3, "other": "bad"}})");
    Write("templates/bad.json", R"({"Part": {"number": "many"}})");
    // "broken" fails in Check and "odd" has an unknown class. "whole" is valid but refers to
    // "broken", so it must be created all the same.
    Write("scenes/Home.json", R"({"objects": [
        {"name": "broken", "Part": {"number": -1}},
        {"name": "whole", "Part": {"friendly": "#broken"}}, {"name": "odd", "Prat": {}}]})");
    Write("templates/unarmed.json", R"({"Gun": {}})"); // not an error, because armed.json sets the muzzle
    Write("templates/armed.json", R"({"base": "unarmed", "Gun": {"muzzle": "#"}})");
    ExpectErrors(3);
    Ref<Part> good = LoadTemplate<Part>("good");
    EXPECT_EQ(good->number, 3);
    EXPECT_FALSE(good->other);
    EXPECT_THROW(LoadTemplate("bad"), BadData);

    Scenes::Load("Home");
    AdvanceFrame();
    EXPECT_EQ(heard, std::vector<std::string>{"create whole"});
    // One report each for bad.json, "broken" and "odd". The references to them from good.json and
    // "whole" add none.
    EXPECT_EQ(CheckAllAssets().size(), 3u);
}

TEST_F(Assets, TheOldSceneIsDestroyedBeforeTheNewOneStarts) {
    ExpectErrors(1);
    // "hud" refers to an object that comes later in the file, so references can be resolved only
    // after all objects are read.
    Write("scenes/Home.json", R"({"objects": [
        {"name": "hud", "Part": {"friendly": "#menu"}, "children": [{"name": "inner", "Part": {}}]},
        {"name": "menu", "Part": {}}]})");
    Scenes::Load("Home");
    EXPECT_TRUE(heard.empty()) << "the scene changes only in the next frame";
    AdvanceFrame();
    // A parent comes before its children, and siblings follow in the order of the file.
    std::vector<std::string> created{"create hud", "create inner", "create menu"};
    EXPECT_EQ(heard, created);
    EXPECT_EQ(Scenes::Root().Child(0)->Get<Part>()->friendly->object.name, "menu");

    heard.clear();
    Scenes::Load("Home");
    AdvanceFrame();
    // The same scene again: all three old objects must end before the first new one begins.
    std::vector<std::string> expected{"destroy hud", "destroy inner", "destroy menu"};
    expected.insert(expected.end(), created.begin(), created.end());
    EXPECT_EQ(heard, expected) << "objects made during the destruction never run";
    // Only "hud" and "menu". The debris that the three OnDestroy calls made must not end up in the
    // new scene.
    EXPECT_EQ(Scenes::Root().ChildCount(), 2u);

    heard.clear();
    // A scene that doesn't exist leaves the present one as it is: no object is destroyed and the
    // name stays. This is the one error expected above.
    Scenes::Load("Nowhere");
    AdvanceFrame();
    EXPECT_TRUE(heard.empty());
    EXPECT_EQ(Scenes::Current(), "Home");
}

TEST_F(Assets, ABackgroundLoadWaitsAndCanBeReplaced) {
    Write("scenes/Home.json", R"({"objects": [{"name": "home", "Part": {}}, {"name": "menu"}]})");
    Write("scenes/Battle.json", R"({"objects": [{"name": "ship", "Part": {}}]})");
    Scenes::LoadInBackground("Home");
    EXPECT_LT(Scenes::Progress(), 0.9f);
    AdvanceFrames(5);
    // The progress stops at 0.9 until Activate is called, however many frames pass, and no hook
    // has run yet.
    EXPECT_EQ(Scenes::Progress(), 0.9f);
    EXPECT_TRUE(heard.empty());

    // Replaces "Home", which is waiting to be activated. Its objects must never be created, so
    // "create home" must not be heard later.
    Scenes::LoadInBackground("Battle");
    AdvanceFrames(5);
    // Only gives permission; the scene changes in the next frame, so the progress is still 0.9
    // right after.
    Scenes::Activate();
    EXPECT_EQ(Scenes::Progress(), 0.9f);
    AdvanceFrame();
    EXPECT_EQ(Scenes::Progress(), 1);
    EXPECT_EQ(heard, std::vector<std::string>{"create ship"});
}

TEST(ProjectAssets, AreAllRight) {
    for (const std::string& wrong : CheckAllAssets())
        ADD_FAILURE() << wrong;
}

TEST(ProjectAssets, CanBeDrawn) {
    for (const fs::path& file : fs::recursive_directory_iterator("assets/sprites"))
        if (file.extension() == ".svg") {
            // Inside the loop, so that one faulty drawing doesn't hide the ones after it.
            try {
                RasterizeSvg(file, 16);
            } catch (const BadData& wrong) {
                ADD_FAILURE() << wrong.what();
            }
        }
}

// All texts in quotes in the files of these folders.
static std::set<std::string> TextsIn(std::initializer_list<const char*> folders) {
    std::set<std::string> texts;
    for (const char* folder : folders)
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder))
            if (entry.is_regular_file()) {
                std::ifstream file(entry.path());
                // Splits at every quote, also across lines, so the code between two texts lands in
                // the set as well. A lookup matches only a whole piece: "battle/coin2" doesn't
                // count as a use of "battle/coin".
                for (std::string text; std::getline(file, text, '"');)
                    texts.insert(text);
            }
    return texts;
}

// Nothing hits an enemy with a misspelt tag. GameTag in src/combat/play_field.h has all tags.
TEST(ProjectAssets, HaveTagsThatTheCodeKnows) {
    const std::set<std::string> known = TextsIn({"src"});
    // Must match the way the templates are written, with exactly one space after the colon. Only
    // the first tag of a line is looked at.
    const std::string_view kTag = "\"tag\": \"";
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator("assets/templates")) {
        std::ifstream file(entry.path());
        std::string line;
        for (int number = 1; std::getline(file, line); ++number)
            if (const size_t found = line.find(kTag); found != std::string::npos) {
                // For a line with two spaces and then "tag": "Enemy", found is 2 and kTag has 8
                // characters, so the tag begins at 10. The closing quote is at 15, which leaves 5
                // characters.
                const size_t begin = found + kTag.size();
                const std::string tag = line.substr(begin, line.find('"', begin) - begin);
                if (!known.contains(tag))
                    ADD_FAILURE() << entry.path().string() << ":" << number << ": no tag '" << tag << "'";
            }
    }
}

// The name of each drawing and template, such as "battle/coin", must stand in a file or in the code. The
// screens in frames/ are exceptions, because the game finds them by the names of their classes.
TEST(ProjectAssets, AreUsed) {
    std::set<std::string> named = TextsIn({"assets/data", "assets/scenes", "assets/templates", "src"});
    auto expectNamed = [&](const fs::path& folder, const char* ending, const char* advice) {
        for (const fs::path& file : fs::recursive_directory_iterator(folder)) {
            // For example, assets/sprites/battle/coin.svg becomes battle/coin, the form in which
            // files and code name it.
            std::string name = file.lexically_relative(folder).replace_extension();
            if (file.extension() == ending && !name.starts_with("frames/") && !named.contains(name))
                ADD_FAILURE() << file.string() << ": nothing in assets/ or src/ names \"" << name << "\". "
                              << advice;
        }
    };
    expectNamed(
        "assets/sprites", ".svg",
        "Show the drawing somewhere, or delete it. If only a test shows it, keep it beside that test.");
    // Must come after the check of the drawings: a drawing that only a test names still counts as
    // unused, but a template doesn't.
    named.merge(TextsIn({"tests"})); // a test may use a template that the game doesn't use yet
    expectNamed("assets/templates", ".json", "Use the template somewhere, or delete it.");
}

} // namespace assets_test
