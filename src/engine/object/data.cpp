#include "engine/object/data.h"
#include "engine/object/files.h"
#include <nlohmann/json.hpp>

namespace engine {

// One value of a file. The values of a list or record lie side by side in `nodes`. The last node is the
// file's outermost value.
struct DataNode {
    uint32_t kind : 3, line : 29;
    uint32_t name; // the value's name in its record: an index into `letters`
    struct Stretch {
        uint32_t first, count;
    };
    union {
        double number;
        Stretch stretch; // a text's place in `letters`, or the place of a list's values in `nodes`
    };
};

struct Document::Parts {
    std::string name;
    std::string letters; // all names and texts; each name ends with a zero byte
    std::vector<DataNode> nodes;
};

namespace {

// Explains the most frequent mistakes, where the parser only says what it expected.
std::string InPlainWords(const std::string& why) {
    auto says = [&](const char* part) { return why.find(part) != std::string::npos; };
    if (says("unexpected end of input"))
        return "the file ends too early: a bracket is missing";
    if (says("; expected end of input"))
        return "the file should end above: there is a bracket too many";
    if (says("unexpected '}'; expected string literal") || says("unexpected ']'; expected '['"))
        return "remove the comma before this bracket";
    // Another bracket or a colon tells that the closing bracket itself is missing.
    const bool unclosed = says("unexpected '}'") || says("unexpected ']'") || says("unexpected ':'");
    if (!unclosed && says("unexpected") && (says("; expected '}'") || says("; expected ']'")))
        return "a comma is missing before this value";
    return why;
}

// Shows how far the parser has read.
struct Cursor {
    using iterator_category = std::input_iterator_tag;
    using value_type = char;
    using difference_type = std::ptrdiff_t;
    using pointer = const char*;
    using reference = const char&;

    const char* at;
    const char** read;

    const char& operator*() const { return *at; }
    Cursor& operator++() {
        *read = ++at;
        return *this;
    }
    Cursor operator++(int) {
        Cursor before = *this;
        ++*this;
        return before;
    }
    bool operator==(const Cursor& other) const { return at == other.at; }
    bool operator!=(const Cursor& other) const { return at != other.at; }
};

} // namespace

// Receives the parser's events. `waiting` holds the values of the lists and records that haven't ended yet.
struct Document::Builder {
    Parts& parts;
    const char* counted;
    const char* read = counted;
    uint32_t line = 1;
    uint32_t name = 0;
    struct Open {
        DataNode node;
        size_t first; // the index of its first value in `waiting`
    };
    std::vector<Open> open = {};
    std::vector<DataNode> waiting = {};

    // Returns the number of the current line. The last character read doesn't count yet: it can be the line
    // feed after a value such as 12.
    uint32_t Line() {
        for (; counted + 1 < read; ++counted)
            if (*counted == '\n')
                ++line;
        return line;
    }
    [[noreturn]] void Fail(const std::string& why) {
        throw BadFile(parts.name + ":" + std::to_string(Line()) + ": " + why);
    }
    DataNode Node(Data::Kind kind) {
        DataNode node{};
        node.kind = kind;
        node.line = Line();
        node.name = std::exchange(name, 0);
        return node;
    }
    bool Add(Data::Kind kind, double number) {
        waiting.push_back(Node(kind));
        waiting.back().number = number;
        return true;
    }
    bool Begin(Data::Kind kind) {
        open.push_back({Node(kind), waiting.size()});
        return true;
    }
    bool End() {
        auto [node, first] = open.back();
        open.pop_back();
        node.stretch = {uint32_t(parts.nodes.size()), uint32_t(waiting.size() - first)};
        parts.nodes.insert(parts.nodes.end(), waiting.begin() + std::ptrdiff_t(first), waiting.end());
        waiting.resize(first);
        waiting.push_back(node);
        return true;
    }

    bool null() { return Add(Data::Nothing, 0); }
    bool boolean(bool truth) { return Add(Data::Truth, truth); }
    bool number_integer(int64_t number) { return Add(Data::Number, double(number)); }
    bool number_unsigned(uint64_t number) { return Add(Data::Number, double(number)); }
    bool number_float(double number, const std::string&) { return Add(Data::Number, number); }
    bool string(const std::string& text) {
        waiting.push_back(Node(Data::Text));
        waiting.back().stretch = {uint32_t(parts.letters.size()), uint32_t(text.size())};
        parts.letters += text;
        return true;
    }
    bool binary(const std::vector<uint8_t>&) { return false; }
    bool start_object(size_t) { return Begin(Data::Record); }
    bool end_object() { return End(); }
    bool start_array(size_t) { return Begin(Data::List); }
    bool end_array() { return End(); }
    bool key(const std::string& text) {
        for (size_t i = open.back().first; i < waiting.size(); ++i)
            if (parts.letters.data() + waiting[i].name == text)
                Fail("'" + text + "' stands here a second time");
        name = uint32_t(parts.letters.size());
        parts.letters.append(text.c_str(), text.size() + 1);
        return true;
    }
    bool parse_error(size_t, const std::string&, const std::exception& error) {
        std::string why = error.what(); // for example "[...] parse error at line 3, column 7: reason"
        size_t column = why.find("column");
        size_t colon = why.find(": ", column == std::string::npos ? 0 : column);
        Fail(InPlainWords(colon == std::string::npos ? why : why.substr(colon + 2)));
    }
};

Document::Document() : parts_(std::make_unique<Parts>()) {}
Document::~Document() = default;
Data Document::Root() const { return {this, uint32_t(parts_->nodes.size() - 1)}; }

std::unique_ptr<Document> Document::FromText(std::string text, std::string name) {
    std::unique_ptr<Document> document(new Document);
    Parts& parts = *document->parts_;
    parts.name = std::move(name);
    Builder builder{parts, text.data()};
    Cursor begin{text.data(), &builder.read}, end{text.data() + text.size(), &builder.read};
    nlohmann::json::sax_parse(begin, end, &builder, nlohmann::json::input_format_t::json, true, true);
    parts.nodes.push_back(builder.waiting[0]);
    parts.nodes.shrink_to_fit(); // saves memory, because many files stay loaded for a while
    parts.letters.shrink_to_fit();
    return document;
}

std::unique_ptr<Document> Document::FromFile(const std::string& path) {
    std::optional<std::string> text = Files::Read(path);
    std::string assets = Files::Assets();
    std::string name = path.starts_with(assets) ? "assets" + path.substr(assets.size()) : path;
    if (!text)
        throw BadFile(name + ": can't be read");
    return FromText(std::move(*text), std::move(name));
}

// ---- one value --------------------------------------------------------------------------------------------

const DataNode& Data::Node() const {
    static const DataNode nothing{};
    return document_ ? document_->parts_->nodes[node_] : nothing;
}

Data::Kind Data::GetKind() const { return Kind(Node().kind); }

const Data& Data::Expect(Kind kind) const {
    static constexpr const char* names[] = {"nothing", "true or false", "a number",
                                            "a text",  "a list",        "a record"};
    if (GetKind() != kind)
        Fail(std::string("expected ") + names[kind] + ", not " + names[GetKind()]);
    return *this;
}

bool Data::AsTruth() const { return Expect(Truth).Node().number; }
double Data::AsNumber() const { return Expect(Number).Node().number; }
std::string_view Data::AsText() const {
    auto [first, count] = Expect(Text).Node().stretch;
    return {document_->parts_->letters.data() + first, count};
}

size_t Data::Count() const {
    if (GetKind() != Nothing && GetKind() != Record)
        Expect(List);
    return Node().stretch.count;
}
Data Data::At(size_t i) const { return {document_, Node().stretch.first + uint32_t(i)}; }
std::string_view Data::Name(size_t i) const { return document_->parts_->letters.data() + At(i).Node().name; }
Data Data::Find(std::string_view name) const {
    for (size_t i = 0; i < Count(); ++i)
        if (Name(i) == name)
            return At(i);
    return {};
}

std::string Data::Place() const {
    return document_ ? document_->parts_->name + ":" + std::to_string(Node().line) : "";
}
void Data::Fail(const std::string& why) const {
    if (!document_)
        throw BadData(why);
    throw BadFile(Place() + ": " + why);
}

} // namespace engine
