#include "data.h"
#include "../platform/files.h"
#include <nlohmann/json.hpp>

namespace engine {

struct DataNode {
    Data::Kind kind;
    uint32_t line;
    uint32_t first = 0, count = 0; // of a list or record: its part of `inside`
    double number = 0;
    std::string_view text = {};
    std::string_view name = {}; // in its record
};

struct Document::Parts {
    std::string name;
    std::string letters; // of all texts: reserved for the whole file, so that they never move
    std::vector<DataNode> nodes;
    std::vector<uint32_t> inside;
};

namespace {

// Tells how far the parser has read.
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

// Hears the parser's events. What is open waits in `waiting` until its list or record ends.
struct Document::Builder {
    Parts& parts;
    const char* counted;
    const char* read = counted;
    uint32_t line = 1;
    std::string_view name = {};
    std::vector<uint32_t> open = {}, waiting = {};
    std::vector<size_t> firstWaiting = {};

    uint32_t Line() { // a number ends one letter late, behind its line's end perhaps
        for (; counted + 1 < read; ++counted)
            line += *counted == '\n';
        return line;
    }
    [[noreturn]] void Fail(const std::string& why) {
        throw BadFile(parts.name + ":" + std::to_string(Line()) + ": " + why);
    }
    std::string_view Keep(const std::string& text) {
        size_t begin = parts.letters.size();
        parts.letters += text;
        return {parts.letters.data() + begin, text.size()};
    }
    DataNode& Add(Data::Kind kind) {
        if (!open.empty())
            waiting.push_back(uint32_t(parts.nodes.size()));
        DataNode& node = parts.nodes.emplace_back(DataNode{kind, Line()});
        node.name = std::exchange(name, {});
        return node;
    }
    bool AddNumber(double number) {
        Add(Data::Number).number = number;
        return true;
    }
    bool Begin(Data::Kind kind) {
        uint32_t node = uint32_t(parts.nodes.size());
        Add(kind);
        open.push_back(node);
        firstWaiting.push_back(waiting.size());
        return true;
    }
    bool End() {
        DataNode& node = parts.nodes[open.back()];
        size_t first = firstWaiting.back();
        node.first = uint32_t(parts.inside.size());
        node.count = uint32_t(waiting.size() - first);
        parts.inside.insert(parts.inside.end(), waiting.begin() + std::ptrdiff_t(first), waiting.end());
        waiting.resize(first);
        open.pop_back();
        firstWaiting.pop_back();
        return true;
    }

    bool null() { return Add(Data::Nothing), true; }
    bool boolean(bool truth) { return Add(Data::Truth).number = truth, true; }
    bool number_integer(int64_t number) { return AddNumber(double(number)); }
    bool number_unsigned(uint64_t number) { return AddNumber(double(number)); }
    bool number_float(double number, const std::string&) { return AddNumber(number); }
    bool string(const std::string& text) { return Add(Data::Text).text = Keep(text), true; }
    bool binary(const std::vector<uint8_t>&) { return false; }
    bool start_object(size_t) { return Begin(Data::Record); }
    bool end_object() { return End(); }
    bool start_array(size_t) { return Begin(Data::List); }
    bool end_array() { return End(); }
    bool key(const std::string& text) {
        for (size_t i = firstWaiting.back(); i < waiting.size(); ++i)
            if (parts.nodes[waiting[i]].name == text)
                Fail("'" + text + "' stands here a second time");
        name = Keep(text);
        return true;
    }
    bool parse_error(size_t, const std::string&, const std::exception& error) {
        std::string why = error.what(); // "[...] parse error at line 3, column 7: what"
        size_t column = why.find("column");
        size_t colon = why.find(": ", column == std::string::npos ? 0 : column);
        Fail(colon == std::string::npos ? why : why.substr(colon + 2));
    }
};

Document::Document() : parts_(std::make_unique<Parts>()) {}
Document::~Document() = default;
Data Document::Root() const { return {this, 0}; }

std::unique_ptr<Document> Document::FromText(std::string text, std::string name) {
    std::unique_ptr<Document> document(new Document);
    Parts& parts = *document->parts_;
    parts.name = std::move(name);
    parts.letters.reserve(text.size());
    parts.nodes.reserve(text.size() / 16);
    Builder builder{parts, text.data()};
    Cursor begin{text.data(), &builder.read}, end{text.data() + text.size(), &builder.read};
    nlohmann::json::sax_parse(begin, end, &builder, nlohmann::json::input_format_t::json, true, true);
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

// ---- one value
// -----------------------------------------------------------------------------------------------------

const DataNode& Data::Node() const {
    static const DataNode nothing{Nothing, 0};
    return document_ ? document_->parts_->nodes[node_] : nothing;
}

Data::Kind Data::GetKind() const { return Node().kind; }

const Data& Data::Expect(Kind kind) const {
    static constexpr const char* names[] = {"nothing", "true or false", "a number",
                                            "a text",  "a list",        "a record"};
    if (GetKind() != kind)
        Fail(std::string("expected ") + names[kind] + ", not " + names[GetKind()]);
    return *this;
}

bool Data::AsTruth() const { return Expect(Truth).Node().number; }
double Data::AsNumber() const { return Expect(Number).Node().number; }
std::string_view Data::AsText() const { return Expect(Text).Node().text; }

size_t Data::Count() const { return Node().count; }
Data Data::At(size_t i) const { return {document_, document_->parts_->inside[Node().first + i]}; }
std::string_view Data::Name(size_t i) const { return At(i).Node().name; }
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
