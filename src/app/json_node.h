#pragma once
// A part of the player's save. Reading never throws. If the file lacks a value, or has one of another type,
// the variable isn't changed.
//
// A record lists its saved values in one place, in the order of the file:
//
//     struct Slot {
//         int level = 0, rank = 0;
//         void Keep(auto& fields) { fields(JSONKey::level, level, JSONKey::rank, rank); }
//     };
//
// A record that needs more has its own FromJSON and ToJSON.
#include "app/json_key.h"
#include <cstdint>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <vector>

class JSONReader;
class JSONWriter;
template <class R>
concept KeepsFields = requires(R& record, JSONReader& fields) {
    record.Keep(fields);
};
template <class R>
concept SavesItself = requires(R& record) {
    record.ToJSON();
};

class JSONNode {
public:
    JSONNode(); // an empty JSON object: {}
    static std::optional<JSONNode> Parse(std::string_view text);
    std::string ToString() const;

    // ---- reading
    bool IsMissing() const;
    bool IsRecord() const;
    bool IsList() const;
    size_t Count() const; // the number of entries in a list
    // A missing entry gives a node from which every Read fails.
    JSONNode operator[](size_t i) const;
    JSONNode operator[](std::string_view key) const;

    // Each Read returns whether the node held a value of that kind.
    bool Read(bool& to) const;
    bool Read(int& to) const; // a number out of range is clamped
    bool Read(int64_t& to) const;
    bool Read(float& to) const;
    bool Read(double& to) const;
    bool Read(std::string& to) const;
    template <class E>
    requires std::is_enum_v<E>
    bool Read(E& to) const { // may give a number that the enum lacks, so the record must check it
        int number;
        const bool known = Read(number);
        if (known)
            to = E(number);
        return known;
    }
    template <SavesItself R> bool Read(R& to) const {
        if (IsRecord())
            to.FromJSON(*this);
        return IsRecord();
    }
    template <KeepsFields R>
    requires(!SavesItself<R>) bool Read(R& to) const {
        if (IsRecord())
            ReadFields(to);
        return IsRecord();
    }
    template <KeepsFields R> void ReadFields(R& to) const; // for use in a record's own FromJSON
    // A list of any length.
    template <class T> bool Read(std::vector<T>& to) const {
        if (IsList())
            to.assign(Count(), T());
        return ReadEntries(to);
    }
    // Reads a list into a table without changing the table's length. Entries that the file lacks aren't
    // changed.
    template <class T> bool ReadEntries(std::vector<T>& to) const {
        for (size_t i = 0; i < to.size() && i < Count(); ++i) {
            T entry = to[i];
            (*this)[i].Read(entry);
            to[i] = entry;
        }
        return IsList();
    }
    template <class T> bool Read(std::string_view key, T& to) const { return (*this)[key].Read(to); }
    template <class T> bool ReadEntries(std::string_view key, std::vector<T>& to) const {
        return (*this)[key].ReadEntries(to);
    }

    // ---- writing
    JSONNode(bool truth);
    JSONNode(int number);
    JSONNode(int64_t number);
    JSONNode(double number);
    JSONNode(std::string_view text);
    JSONNode(const std::string& text) : JSONNode(std::string_view(text)) {}
    JSONNode(const char* text) : JSONNode(std::string_view(text)) {}
    template <class E>
    requires std::is_enum_v<E> JSONNode(E value) : JSONNode(int(value)) {}
    template <SavesItself R> JSONNode(const R& record) : JSONNode(record.ToJSON()) {}
    template <KeepsFields R>
    requires(!SavesItself<R>) JSONNode(const R& record) : JSONNode(FieldsOf(record)) {}
    template <KeepsFields R> static JSONNode FieldsOf(const R& record);
    template <class T> JSONNode(const std::vector<T>& list) : JSONNode(EmptyList()) {
        for (const T& entry : list)
            Append(entry);
    }
    JSONNode& Set(std::string_view key, const JSONNode& value); // a new key is added at the end

private:
    using Tree = nlohmann::ordered_json;
    explicit JSONNode(std::shared_ptr<Tree> tree) : tree_(std::move(tree)) {}
    static JSONNode EmptyList();
    void Append(const JSONNode& entry);
    Tree& Own();

    // Several nodes can share a tree. Own copies a shared tree before a node changes it.
    std::shared_ptr<Tree> tree_;
};

// A record's Keep gets one of these two classes: JSONReader reads the fields, and JSONWriter writes them.
class JSONReader {
public:
    explicit JSONReader(const JSONNode& from) : from_(from) {}

    template <class T, class... More> void operator()(std::string_view key, T& value, More&&... more) {
        from_.Read(key, value);
        if constexpr (sizeof...(More) > 0)
            (*this)(more...);
    }
    // Reads a list into a table without changing the table's length.
    template <class T> void Entries(std::string_view key, std::vector<T>& table) {
        from_.ReadEntries(key, table);
    }
    // For a value that JSONWriter writes only if it isn't 0, false or empty. If the file lacks the value, it
    // becomes 0, false or empty.
    template <class T> void Sparse(std::string_view key, T& value) {
        value = {};
        from_.Read(key, value);
    }

private:
    const JSONNode& from_;
};

class JSONWriter {
public:
    JSONNode to;

    template <class T, class... More> void operator()(std::string_view key, const T& value, More&&... more) {
        to.Set(key, value);
        if constexpr (sizeof...(More) > 0)
            (*this)(more...);
    }
    template <class T> void Entries(std::string_view key, const std::vector<T>& table) { to.Set(key, table); }
    template <class T> void Sparse(std::string_view key, const T& value) {
        if (value != T{})
            to.Set(key, value);
    }
};

template <KeepsFields R> void JSONNode::ReadFields(R& to) const {
    JSONReader fields(*this);
    to.Keep(fields);
}
template <KeepsFields R> JSONNode JSONNode::FieldsOf(const R& record) {
    JSONWriter fields;
    const_cast<R&>(record).Keep(fields); // JSONWriter doesn't change the record
    return fields.to;
}
