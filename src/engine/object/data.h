#pragma once
#include "engine/object/maths.h"
#include "engine/object/ref.h"
#include "engine/object/symbol.h"
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>

namespace engine {

class Document;
struct DataNode;

// Thrown for a value that can't work. While a file is read, the file's name and line are added.
struct BadData : std::runtime_error {
    using std::runtime_error::runtime_error;
};
struct BadFile : BadData { // its message names file and line
    using BadData::BadData;
};
// The file lacks something that it needs. If another file is broken, that is probably the reason.
struct IncompleteFile : BadFile {
    using BadFile::BadFile;
};

// One value of a designer's file. It knows its file and line, so that an error can name them. A Data is small
// to copy, and valid as long as its Document.
class Data {
public:
    enum Kind : uint8_t { Nothing, Truth, Number, Text, List, Record };

    Data() = default;
    Kind GetKind() const;
    explicit operator bool() const { return GetKind() != Nothing; }

    // Each of these throws BadData when the value is of another kind.
    const Data& Expect(Kind kind) const;
    bool AsTruth() const;
    double AsNumber() const;
    std::string_view AsText() const;

    size_t Count() const;                   // of a list or record; 0 for Nothing; throws for other kinds
    Data At(size_t i) const;                // in the order of the file
    std::string_view Name(size_t i) const;  // the name of a record's value
    Data Find(std::string_view name) const; // of kind Nothing if there is no such value

    [[noreturn]] void Fail(const std::string& why) const; // throws BadFile: "assets/x.json:12: why"
    std::string Place() const;                            // "assets/x.json:12"
    // Calls `call`. If it throws an exception without a file and line, adds those of this value.
    template <class F> void Blame(F&& call) const {
        try {
            call();
        } catch (const BadFile&) {
            throw;
        } catch (const AbsentReference& e) {
            throw IncompleteFile(Place() + ": " + e.what());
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

// The content of a JSON file, which may have comments. A broken file throws BadData with the line.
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
