#pragma once
#include "engine/object/maths.h"
#include "engine/object/symbol.h"
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>

namespace engine {

class Document;
struct DataNode;

// A value that can't work. Thrown while a file is read, it gains the file's name and line on its way.
struct BadData : std::runtime_error {
    using std::runtime_error::runtime_error;
};
struct BadFile : BadData { // its message names file and line
    using BadData::BadData;
};

// One value of a designer's file. It knows its file and line, so that whoever refuses it can say where.
// A Data is small and valid as long as its Document.
class Data {
public:
    enum Kind : uint8_t { Nothing, Truth, Number, Text, List, Record };

    Data() = default;
    Kind GetKind() const;
    explicit operator bool() const { return GetKind() != Nothing; }

    // Each fails when the value is something else.
    const Data& Expect(Kind kind) const;
    bool AsTruth() const;
    double AsNumber() const;
    std::string_view AsText() const;

    size_t Count() const;                   // of a list or record; 0 of nothing
    Data At(size_t i) const;                // in the file's order
    std::string_view Name(size_t i) const;  // of a record's value
    Data Find(std::string_view name) const; // Nothing when the record has none

    [[noreturn]] void Fail(const std::string& why) const; // throws BadFile: "assets/x.json:12: why"
    std::string Place() const;                            // "assets/x.json:12"
    // Whatever is thrown without a place gets this one.
    template <class F> void Blame(F&& call) const {
        try {
            call();
        } catch (const BadFile&) {
            throw;
        } catch (const std::exception& e) {
            Fail(e.what());
        }
    }

private:
    friend class Document;
    Data(const Document* document, uint32_t node) : document_(document), node_(node) {}
    const DataNode& Node() const;

    const Document* document_ = nullptr;
    uint32_t node_ = 0;
};

// A JSON file with comments, read whole. A broken one throws BadData with its line.
class Document {
public:
    static std::unique_ptr<Document> FromFile(const std::string& path);
    static std::unique_ptr<Document> FromText(std::string text, std::string name);
    ~Document();
    Data Root() const;

private:
    friend class Data;
    struct Parts;
    struct Builder;
    Document();
    std::unique_ptr<Parts> parts_;
};

} // namespace engine
