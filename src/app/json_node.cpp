/*
 * Wraps nlohmann's JSON tree so that nodes are cheap to pass around. Looking up an entry gives a
 * node that points into its parent's tree, and Own copies a shared tree just before Set or Append
 * changes it. A change to one node therefore doesn't show in another.
 */
#include "app/json_node.h"
#include "engine/object/saved_json.h"
#include <limits>
#include <nlohmann/json.hpp>

using Tree = nlohmann::ordered_json;

JSONNode::JSONNode() : tree_(std::make_shared<Tree>(Tree::object())) {}
JSONNode::JSONNode(bool truth) : tree_(std::make_shared<Tree>(truth)) {}
JSONNode::JSONNode(int number) : tree_(std::make_shared<Tree>(number)) {}
JSONNode::JSONNode(int64_t number) : tree_(std::make_shared<Tree>(number)) {}
JSONNode::JSONNode(double number) : tree_(std::make_shared<Tree>(number)) {}
JSONNode::JSONNode(std::string_view text) : tree_(std::make_shared<Tree>(text)) {}
// Starts as an array, so that even an empty vector is saved as [], which Read accepts as a list.
JSONNode JSONNode::EmptyList() { return JSONNode(std::make_shared<Tree>(Tree::array())); }

std::optional<JSONNode> JSONNode::Parse(std::string_view text) {
    auto tree = std::make_shared<Tree>(engine::ParseSaved(text));
    if (tree->is_discarded())
        return {};
    return JSONNode(std::move(tree));
}

std::string JSONNode::ToString() const {
    // Replaces invalid UTF-8. Otherwise `dump` would throw, and nothing would be saved.
    return tree_->dump(-1, ' ', false, Tree::error_handler_t::replace);
}

bool JSONNode::IsMissing() const { return tree_->is_null(); }
bool JSONNode::IsRecord() const { return tree_->is_object(); }
bool JSONNode::IsList() const { return tree_->is_array(); }
size_t JSONNode::Count() const { return IsList() ? tree_->size() : 0; }

// Holds null, for lookups that find no entry. It is never freed, so it outlasts all nodes. This
// reference counts as an owner, so Own copies the tree before a write.
static const auto& nothing = *new std::shared_ptr<Tree>(std::make_shared<Tree>());

JSONNode JSONNode::operator[](size_t i) const {
    // Points at the entry but shares ownership of the whole tree, so the entry stays valid after
    // the parent node is gone.
    return JSONNode(i < Count() ? std::shared_ptr<Tree>(tree_, &(*tree_)[i]) : nothing);
}
JSONNode JSONNode::operator[](std::string_view key) const {
    // If the tree isn't an object, find returns end, so a key may be looked up in any node.
    auto found = tree_->find(key);
    return JSONNode(found != tree_->end() ? std::shared_ptr<Tree>(tree_, &*found) : nothing);
}

template <class N> static bool ReadWhole(const Tree& from, N& to) {
    constexpr N least = std::numeric_limits<N>::min(), most = std::numeric_limits<N>::max();
    // Must come first, because is_number_integer is also true for unsigned numbers. Read into an
    // int, 3000000000 becomes 2147483647.
    if (from.is_number_unsigned())
        to = N(std::min<uint64_t>(from.get<uint64_t>(), uint64_t(most)));
    else if (from.is_number_integer())
        to = N(std::clamp<int64_t>(from.get<int64_t>(), least, most));
    else if (from.is_number()) {
        auto number = from.get<double>();
        // For int64_t, double(most) rounds up to 2^63, which doesn't fit, so >= must catch it
        // before the cast. Fractions are cut: 2.9 gives 2.
        to = number >= double(most) ? most : number <= double(least) ? least : N(number);
    }
    return from.is_number();
}
template <class V> static bool ReadIf(bool fits, const Tree& from, V& to) {
    if (fits)
        to = from.get<V>();
    return fits;
}

bool JSONNode::Read(bool& to) const { return ReadIf(tree_->is_boolean(), *tree_, to); }
bool JSONNode::Read(int& to) const { return ReadWhole(*tree_, to); }
bool JSONNode::Read(int64_t& to) const { return ReadWhole(*tree_, to); }
bool JSONNode::Read(float& to) const { return ReadIf(tree_->is_number(), *tree_, to); }
bool JSONNode::Read(double& to) const { return ReadIf(tree_->is_number(), *tree_, to); }
bool JSONNode::Read(std::string& to) const { return ReadIf(tree_->is_string(), *tree_, to); }

Tree& JSONNode::Own() {
    if (tree_.use_count() > 1)
        tree_ = std::make_shared<Tree>(*tree_);
    return *tree_;
}

JSONNode& JSONNode::Set(std::string_view key, const JSONNode& value) {
    if (!IsRecord())
        *this = JSONNode();
    Own()[std::string(key)] = *value.tree_;
    return *this;
}
void JSONNode::Append(const JSONNode& entry) { Own().push_back(*entry.tree_); }
