#pragma once
// A part of the player's save. Reading is tolerant: what is missing or of another kind leaves a value as it
// was, and nothing throws.
//
//     void Slot::FromJSON(const JSONNode& node) { node.Read(JSONKey::level, level); }
//     JSONNode Slot::ToJSON() const { return JSONNode().Set(JSONKey::level, level); }
#include "json_key.h"
#include <cstdint>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <vector>

class JSONNode {
public:
    JSONNode(); // a record without keys
    static std::optional<JSONNode> Parse(std::string_view text);
    std::string ToString() const;

    // ---- reading
    bool IsRecord() const;
    bool IsList() const;
    size_t Count() const; // of a list
    // Where there is nothing, a node from which nothing can be read.
    JSONNode operator[](size_t i) const;
    JSONNode operator[](std::string_view key) const;

    // Each answers whether there was something to read.
    bool Read(bool& to) const;
    bool Read(int& to) const; // a number too large becomes the largest
    bool Read(int64_t& to) const;
    bool Read(float& to) const;
    bool Read(double& to) const;
    bool Read(std::string& to) const;
    template <class E>
    requires std::is_enum_v<E>
    bool Read(E& to) const {
        int number;
        return Read(number) && (to = E(number), true);
    }
    template <class R>
    requires requires(R& record, const JSONNode& node) { record.FromJSON(node); }
    bool Read(R& to) const { return IsRecord() && (to.FromJSON(*this), true); }
    // A list of any length.
    template <class T> bool Read(std::vector<T>& to) const {
        if (IsList())
            to.assign(Count(), T());
        return ReadEntries(to);
    }
    // A table that keeps its own length: entry by entry, as far as both go.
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
    template <class R>
    requires requires(const R& record) { record.ToJSON(); }
    JSONNode(const R& record) : JSONNode(record.ToJSON()) {}
    template <class T> JSONNode(const std::vector<T>& list) : JSONNode(EmptyList()) {
        for (const T& entry : list)
            Append(entry);
    }
    JSONNode& Set(std::string_view key, const JSONNode& value); // a new key comes last

private:
    using Tree = nlohmann::ordered_json;
    explicit JSONNode(std::shared_ptr<Tree> tree) : tree_(std::move(tree)) {}
    static JSONNode EmptyList();
    void Append(const JSONNode& entry);
    Tree& Own();

    // A part shares the tree that it was read from; whoever writes into a shared one takes a copy first.
    std::shared_ptr<Tree> tree_;
};
