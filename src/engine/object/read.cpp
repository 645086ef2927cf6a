// Reads a field from a value in a file, for the types that the engine itself knows.
#include "engine/object/fields.h"
#include "engine/object/nearest.h"
#include <limits>

namespace engine {

std::string ClassName(TypeKey key) {
    std::string_view signature = *key; // for example "... [with T = engine::Sprite]"
    size_t name = signature.find("T = ") + 4;
    // The name ends at ';' if more template arguments follow it, otherwise at ']'. The example
    // gives "engine::Sprite", and then "Sprite".
    signature = signature.substr(name, signature.find_first_of(";]", name) - name);
    return std::string(signature.starts_with("engine::") ? signature.substr(8) : signature);
}

template <class N> static void ReadWhole(const Data& from, N& to) {
    constexpr double exact = 1ll << 53; // larger numbers lose digits
    // For int and uint32_t the type's own limits apply, so a negative number is refused for
    // uint32_t. For int64_t the limits are -2^53 and 2^53.
    constexpr double least = std::max(double(std::numeric_limits<N>::min()), -exact);
    constexpr double most = std::min(double(std::numeric_limits<N>::max()), exact);
    double number = from.AsNumber();
    // NaN also fails here, since it differs from itself. Infinity passes, and is caught by the
    // range check.
    if (number != std::floor(number))
        from.Fail("expected a whole number");
    if (number < least || number > most)
        from.Fail("the number is too large");
    // Only now is the cast defined: converting a double outside the range of N is undefined
    // behaviour.
    to = N(number);
}

// Finds the name of an enum's value in a signature such as "... [with auto V = engine::Blend::Add]". Empty
// for a number that the enum lacks.
static std::string_view ValueName(std::string_view signature) {
    std::string_view value = signature.substr(signature.find("V = ") + 4);
    if (value.starts_with('(')) // the enum has no name for this number, as in "(engine::Blend)7"
        return {};
    value = value.substr(0, value.find_first_of(";]"));
    // Keeps what follows the last ':', so "engine::Blend::Add" gives "Add". Without a ':', rfind
    // returns npos, npos + 1 is 0, and the whole text stays.
    return value.substr(value.rfind(':') + 1);
}

// Accepts a number or a name. Entry i of `signatures` belongs to the number first + i: if `first`
// is -1, the number 1 is entry 2.
int ReadEnum(const Data& from, std::span<const char* const> signatures, int first) {
    if (from.GetKind() == Data::Number) {
        int number;
        Read(from, number);
        // In 64 bits, because a large number minus a negative `first` could overflow an int.
        const int64_t place = int64_t(number) - first;
        if (place < 0 || place >= int64_t(signatures.size()) || ValueName(signatures[size_t(place)]).empty())
            from.Fail("no value " + std::to_string(number));
        return number;
    }
    std::string_view wanted = from.AsText();
    Nearest nearest(wanted);
    for (size_t i = 0; i < signatures.size(); ++i) {
        std::string_view value = ValueName(signatures[i]);
        // A gap in the enum's numbers has no name; it must neither match an empty text nor be
        // offered as a hint.
        if (value.empty())
            continue;
        if (value == wanted)
            return first + int(i);
        nearest.Try(value);
    }
    from.Fail("no value '" + std::string(wanted) + "'" + nearest.Hint());
}

void Read(const Data& from, bool& to) { to = from.AsTruth(); }
void Read(const Data& from, int& to) { ReadWhole(from, to); }
void Read(const Data& from, int64_t& to) { ReadWhole(from, to); }
void Read(const Data& from, uint32_t& to) { ReadWhole(from, to); }
void Read(const Data& from, float& to) { to = float(from.AsNumber()); }
void Read(const Data& from, double& to) { to = from.AsNumber(); }
void Read(const Data& from, std::string& to) { to = from.AsText(); }
void Read(const Data& from, Symbol& to) { to = from.AsText(); }

void Read(const Data& from, Vec2& to) {
    // A single number sets both parts: 2 gives {2, 2}.
    if (from.GetKind() == Data::Number) {
        to.x = to.y = float(from.AsNumber());
        return;
    }
    if (from.Expect(Data::List).Count() != 2)
        from.Fail("expected two numbers");
    Read(from.At(0), to.x);
    Read(from.At(1), to.y);
}

void Read(const Data& from, Color& to) {
    std::optional<Color> color = ParseColor(from.AsText());
    if (!color)
        from.Fail("expected a colour, \"#RRGGBB\" or \"#RRGGBBAA\"");
    to = *color;
}

// Walks through the entries of the file, not through `fields`, so a field that the file omits
// keeps the value it had in `to`. The entry named `except` is passed over instead of being refused
// as unknown.
void ReadFields(const Data& from, void* to, const std::vector<Field>& fields, std::string_view except) {
    for (size_t i = 0; i < from.Expect(Data::Record).Count(); ++i) {
        std::string_view name = from.Name(i);
        if (name == except)
            continue;
        Data value = from.At(i);
        auto field =
            std::find_if(fields.begin(), fields.end(), [&](const Field& f) { return f.name == name; });
        if (field == fields.end()) {
            Nearest nearest(name);
            for (const Field& known : fields)
                nearest.Try(known.name);
            const std::string hint = nearest.Hint();
            value.Fail("no field '" + std::string(name) + "'" +
                       (hint.empty() ? " (A new field must also stand in the FIELDS or RECORD of its class.)"
                                     : hint));
        }
        // `offset` counts bytes, hence the cast to char*. `to` must point to an object of the
        // class that `fields` describes, because nothing here can check it.
        value.Blame([&] { field->kind->read(static_cast<char*>(to) + field->offset, value); });
    }
}

void ReadRecord(const Data& from, void* record, const Record& type) {
    ReadFields(from, record, type.fields);
    // Runs after the fields are read, since it looks at the filled record. The whole record is
    // blamed, because an omitted field has no value in the file to point at.
    from.Blame([&] { CheckNeeds(record, type.fields); });
}

} // namespace engine
