/*
 * Builds the tables that FIELDS and RECORD ask for, and copies, checks and searches objects
 * through them. Describe starts with the base's fields, adds the class's own and then sorts them
 * into byte runs, fields that need their own copy function, and fields with references. Type::Copy
 * uses the first two lists and Type::Repoint the third, so a copy needs both steps, in that order.
 * The tables of classes live until the program ends.
 */
#include "engine/object/fields.h"
#include "engine/object/object.h"
#include <deque>

namespace engine {

// Pairs the n-th name with the n-th place. The names are views into `names`, so that text must
// outlive the fields; the macros pass a literal.
static void AddFields(std::vector<Field>& to, const char* names, const FieldPlace* fields, size_t count) {
    for (size_t i = 0; i < count; ++i) {
        names += std::strspn(names, " ,\n");
        size_t length = std::strcspn(names, " ,\n");
        to.push_back({{names, length}, fields[i].offset, fields[i].kind});
        names += length;
    }
}

const Type& Describe(const ClassFacts& facts, const Type& base, std::ptrdiff_t baseOffset, const char* names,
                     const FieldPlace* fields, size_t count) {
    // A deque doesn't move its elements when it grows, so references to a Type and the `base`
    // pointers stay valid.
    static auto& types = *new std::deque<Type>;
    Type& type = types.emplace_back(Type{
        ClassName(facts.id), facts.key, &base, facts.size, facts.hooks, facts.make, base.fields, {}, {}, {}});
    // The base's offsets are reused unchanged, which works only if both start at the same address.
    if (baseOffset != 0)
        throw std::logic_error(type.name + " must name " + base.name + " as its first base");
    AddFields(type.fields, names, fields, count);
    for (size_t i = base.fields.size(); i < type.fields.size(); ++i)
        if (base.Find(type.fields[i].name)) // a template would only set the base's field
            throw std::logic_error(type.name + " can't have a field '" + std::string(type.fields[i].name) +
                                   "', because " + base.name + " has one");
    for (const Field& field : type.fields) {
        // Such a field also goes into one of the two lists below, because it must be copied before
        // it is repointed.
        if (field.kind->repoint)
            type.inner.push_back(field);
        // Two floats at offsets 16 and 20 become one run of 8 bytes at 16. Padding between fields
        // starts a new run.
        if (!field.kind->plain)
            type.others.push_back(field);
        else if (!type.plain.empty() && type.plain.back().offset + type.plain.back().size == field.offset)
            type.plain.back().size += field.kind->size;
        else
            type.plain.push_back({field.offset, field.kind->size});
    }
    return type;
}

Record DescribeRecord(const char* names, const FieldPlace* fields, size_t count) {
    Record record;
    AddFields(record.fields, names, fields, count);
    // A nested record counts even if it holds no references, because its kind has a repoint
    // function in any case.
    for (const Field& field : record.fields)
        record.inner |= field.kind->repoint != nullptr;
    return record;
}

void RepointRecord(void* record, const Record& type) {
    if (!type.inner)
        return;
    for (const Field& field : type.fields)
        if (field.kind->repoint)
            field.kind->repoint(static_cast<char*>(record) + field.offset);
}

void CheckNeeds(const void* in, const std::vector<Field>& fields) {
    for (const Field& field : fields)
        if (field.kind->unset && field.kind->unset(static_cast<const char*>(in) + field.offset))
            throw AbsentReference("needs a '" + std::string(field.name) + "'");
}

const Field* Type::Find(std::string_view field) const {
    for (const Field& f : fields)
        if (f.name == field)
            return &f;
    return nullptr;
}

// Both objects must already be constructed, because the fields in `others` are assigned over
// existing values. Members outside the table are left alone.
void Type::Copy(void* to, const void* from) const {
    auto* target = static_cast<char*>(to);
    auto* source = static_cast<const char*>(from);
    for (const Run& run : plain)
        std::memcpy(target + run.offset, source + run.offset, run.size);
    for (const Field& field : others)
        field.kind->copy(target + field.offset, source + field.offset);
}

void Type::Repoint(void* in) const {
    for (const Field& field : inner)
        field.kind->repoint(static_cast<char*>(in) + field.offset);
}

// The end of the chain that Type::Is follows: it has no base, and no fields for a derived class to
// inherit.
const Type& Component::GetType() const {
    static const Type root{
        "Component", &typeKey<Component>, nullptr, sizeof(Component), 0, nullptr, {}, {}, {}, {}};
    return root;
}

} // namespace engine
