#pragma once
// FIELDS lists a class's designer fields. It makes a table with each field's name, offset and type. Loading
// and copying use this table, so their code is compiled only once, not again for each class.
//
//     class Mine : public Component {
//     public:
//         float delay = 1;
//         Ref<Sprite> light;
//         FIELDS(Component, delay, light)
//     };
//
// Members that FIELDS doesn't name have their initial values in every copy. Every class that is derived from
// Component or DataAsset needs its own line. RECORD(a, b) does the same for a plain struct that fields hold,
// alone or in a std::vector.
#include "engine/object/data.h"
#include "engine/object/ref.h"
#include <array>
#include <cstring>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace engine {

class Object;
class Component;
struct Type;
struct Record;

// The address of `typeKey<T>` identifies the class T, even if T is only declared. `typeKey<T>` is a text that
// contains the name of T.
template <class T> constexpr const char* Signature() { return __PRETTY_FUNCTION__; }
template <class T> inline const char* const typeKey = Signature<T>();
using TypeKey = const char* const*;
std::string ClassName(TypeKey key);

// How to read, copy and check a field of one C++ type.
struct Kind {
    uint32_t size;
    bool plain; // copied as bytes
    void (*copy)(void* to, const void* from);
    // In a copy, makes the field's references point to the copy's own parts. Null if it holds no references.
    void (*repoint)(void* field);
    void (*read)(void* field, const Data& from);
    bool (*unset)(const void* field); // null if a file may leave the field out: see Need
};

struct Field {
    std::string_view name;
    uint32_t offset;
    const Kind* kind;
};

// The base of all classes with FIELDS: components and data assets.
class Described {
public:
    virtual ~Described() = default;
    // Called when all fields of its file are read. Throw BadData for values that can't work.
    virtual void Check() const {}
    // Called after Check, to complete what the file left out. If a component is built from several files, it
    // is called once for each file.
    virtual void OnLoad() {}
    virtual const Type& GetType() const = 0;
};

struct Type {
    std::string name; // without namespace
    TypeKey key;
    const Type* base;
    uint32_t size;
    uint16_t hooks;                 // of a component: one bit for each hook that it overrides
    Described* (*make)(Object* on); // null for an abstract class
    std::vector<Field> fields;      // those of the base class come first

    struct Run {
        uint32_t offset, size;
    };
    std::vector<Run> plain;    // neighbouring fields that are copied as one block
    std::vector<Field> others; // fields that can't be copied as bytes, such as a std::string
    std::vector<Field> inner;  // fields with references: in a copy, these must refer to the copy's own parts

    const Field* Find(std::string_view field) const;
    bool Is(TypeKey wanted) const {
        for (const Type* type = this; type; type = type->base)
            if (type->key == wanted)
                return true;
        return false;
    }
    void Copy(void* to, const void* from) const;
    void Repoint(void* in) const;
};

// Throws AbsentReference when one of the fields is an empty Need.
void CheckNeeds(const void* in, const std::vector<Field>& fields);

struct Record {
    std::vector<Field> fields;
    bool inner = false;
};

// ---- reading: one overload of Read for each type that a field can have

void Read(const Data& from, bool& to);
void Read(const Data& from, int& to);
void Read(const Data& from, int64_t& to);
void Read(const Data& from, uint32_t& to);
void Read(const Data& from, float& to);
void Read(const Data& from, double& to);
void Read(const Data& from, std::string& to);
void Read(const Data& from, Symbol& to);
void Read(const Data& from, Vec2& to);  // [1, 2], or 1 for both
void Read(const Data& from, Color& to); // "#RRGGBB" or "#RRGGBBAA"
void ReadRecord(const Data& from, void* record, const Record& type);
void ReadFields(const Data& from, void* to, const std::vector<Field>& fields, std::string_view except = {});
// Finds "#name" inside the template that is being read, and a template or data asset by its path.
Identity ReadReference(const Data& from, TypeKey wanted, void*& thing);

// An enum field is read from a number or from a value's name. Only the values 0 to 31 can be read. If an enum
// has values outside this range, specialise enumRange for it.
struct EnumRange {
    int first, count;
};
template <class E> inline constexpr EnumRange enumRange{0, 32};
template <auto V> constexpr const char* ValueSignature() { return __PRETTY_FUNCTION__; }
int ReadEnum(const Data& from, std::span<const char* const> signatures, int first);

template <class E>
requires std::is_enum_v<E>
void Read(const Data& from, E& to) {
    static constexpr auto signatures = []<int... V>(std::integer_sequence<int, V...>) {
        // Uses a bit cast, because a normal cast to a value that the enum lacks isn't a constant expression.
        return std::array{
            ValueSignature<__builtin_bit_cast(E, std::underlying_type_t<E>(enumRange<E>.first + V))>()...};
    }
    (std::make_integer_sequence<int, enumRange<E>.count>());
    to = E(ReadEnum(from, signatures, enumRange<E>.first));
}

template <class R>
requires requires(const R& r) { r.GetRecord(); }
void Read(const Data& from, R& to) { ReadRecord(from, &to, to.GetRecord()); }

template <class T> void Read(const Data& from, Ref<T>& to) {
    void* thing = nullptr;
    Identity identity = ReadReference(from, &typeKey<std::remove_const_t<T>>, thing);
    to = Ref<T>(static_cast<T*>(thing), identity);
}

template <class F> void Read(const Data& from, std::vector<F>& to) {
    to.clear();
    to.resize(from.Expect(Data::List).Count());
    for (size_t i = 0; i < to.size(); ++i) {
        Data item = from.At(i);
        item.Blame([&] { Read(item, to[i]); });
    }
}

// ---- copying: references into the copied tree are turned to the copy's own parts

Identity Repointed(Identity from, void*& thing);
void RepointRecord(void* record, const Record& type);

struct RefAccess {
    template <class T> static void Repoint(Ref<T>& r) {
        void* thing = const_cast<void*>(static_cast<const void*>(r.thing_));
        r.identity_ = Repointed(r.identity_, thing);
        r.thing_ = static_cast<T*>(thing);
    }
};

template <class F> struct Inner {
    static constexpr bool any = requires(const F& f) { f.GetRecord(); };
    static void Repoint(void* field) {
        if constexpr (any)
            RepointRecord(field, static_cast<F*>(field)->GetRecord());
    }
};
template <class T> struct Inner<Ref<T>> {
    static constexpr bool any = true;
    static void Repoint(void* field) { RefAccess::Repoint(*static_cast<Ref<T>*>(field)); }
};
template <class F> struct Inner<std::vector<F>> {
    static constexpr bool any = Inner<F>::any;
    static void Repoint(void* field) {
        for (auto& item : *static_cast<std::vector<F>*>(field))
            Inner<F>::Repoint(&item);
    }
};

template <class F> constexpr auto RepointerOf() -> void (*)(void*) {
    if constexpr (Inner<F>::any)
        return &Inner<F>::Repoint;
    else
        return nullptr;
}

template <class F> constexpr auto UnsetOf() -> bool (*)(const void*) {
    if constexpr (requires { F::mustBeSet; })
        return [](const void* field) { return !*static_cast<const F*>(field); };
    else
        return nullptr;
}

template <class F> inline constexpr Kind kind{
    sizeof(F),
    std::is_trivially_copyable_v<F>,
    [](void* to, const void* from) { *static_cast<F*>(to) = *static_cast<const F*>(from); },
    RepointerOf<F>(),
    [](void* field, const Data& from) { Read(from, *static_cast<F*>(field)); },
    UnsetOf<F>()};

// ---- what the macros expand to

struct FieldPlace {
    uint32_t offset = 0;
    const Kind* kind = nullptr;
    FieldPlace() = default;
    template <class F> FieldPlace(const void* self, const F* field)
        : offset(uint32_t(reinterpret_cast<const char*>(field) - static_cast<const char*>(self))),
          kind(&engine::kind<F>) {}
};

struct ClassFacts {
    const std::type_info& id;
    TypeKey key;
    uint32_t size;
    uint16_t hooks;
    Described* (*make)(Object*);
};
const Type& Describe(const ClassFacts& facts, const Type& base, std::ptrdiff_t baseOffset, const char* names,
                     const FieldPlace* fields, size_t count);
Record DescribeRecord(const char* names, const FieldPlace* fields, size_t count);

template <class T> Described* Make(Object* on); // defined in object.h
template <class T> constexpr auto MakerOf() -> Described* (*)(Object*) {
    if constexpr (std::is_abstract_v<T>)
        return nullptr;
    else
        return &Make<T>;
}

template <class T> struct ClassOf;
template <class T, class R> struct ClassOf<R (T::*)() const> { using type = T; };

enum Hook : uint16_t {
    kCreate = 1,
    kEnable = 2,
    kStart = 4,
    kStep = 8,
    kEnter = 16,
    kStay = 32,
    kExit = 64,
    kFrame = 128,
    kLate = 256,
    kDisable = 512,
    kDestroy = 1024
};

// Whether a class overrides a hook. If it doesn't, `&Class::OnFrame` is a pointer to a member of Component.
template <class Own, class Root> struct HookCheck {
    static constexpr bool overridden = false;
    static_assert(std::is_same_v<Own, Root>, "a hook with another signature would never be called");
};
template <class Self, class Root, class... A> struct HookCheck<void (Self::*)(A...), void (Root::*)(A...)> {
    static constexpr bool overridden = !std::is_same_v<Self, Root>;
};

// The hooks that a class overrides. `Root` is a parameter only because Component is not complete here.
template <class S, class Root = Component> constexpr uint16_t HooksOf() {
#define ENGINE_HOOK(NAME, BIT) (HookCheck<decltype(&S::NAME), decltype(&Root::NAME)>::overridden ? BIT : 0)
    if constexpr (std::is_base_of_v<Root, S>)
        return ENGINE_HOOK(OnCreate, kCreate) | ENGINE_HOOK(OnEnable, kEnable) |
               ENGINE_HOOK(OnStart, kStart) | ENGINE_HOOK(OnStep, kStep) | ENGINE_HOOK(OnEnter, kEnter) |
               ENGINE_HOOK(OnStay, kStay) | ENGINE_HOOK(OnExit, kExit) | ENGINE_HOOK(OnFrame, kFrame) |
               ENGINE_HOOK(OnLateFrame, kLate) | ENGINE_HOOK(OnDisable, kDisable) |
               ENGINE_HOOK(OnDestroy, kDestroy);
    else
        return 0;
#undef ENGINE_HOOK
}

} // namespace engine

// Takes the address, so that a bit-field doesn't compile.
#define ENGINE_FIELD(F) ::engine::FieldPlace(this, &F)
// ENGINE_EACH applies ENGINE_FIELD to each of up to 86 fields. A macro can't call itself, so ENGINE_EXPAND
// expands the rest of the list again and again.
#define ENGINE_PARENS ()
#define ENGINE_EXPAND(...) ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(__VA_ARGS__))))
#define ENGINE_EXPAND3(...) ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(__VA_ARGS__))))
#define ENGINE_EXPAND2(...) ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(__VA_ARGS__))))
#define ENGINE_EXPAND1(...) __VA_ARGS__
#define ENGINE_EACH(...) __VA_OPT__(ENGINE_EXPAND(ENGINE_NEXT(__VA_ARGS__)))
#define ENGINE_NEXT(F, ...) ENGINE_FIELD(F) __VA_OPT__(, ENGINE_AGAIN ENGINE_PARENS(__VA_ARGS__))
#define ENGINE_AGAIN() ENGINE_NEXT

#define FIELDS(BASE, ...)                                                                                    \
    const ::engine::Type& GetType() const override {                                                         \
        using Self = std::remove_cvref_t<decltype(*this)>;                                                   \
        static_assert(std::is_same_v<typename ::engine::ClassOf<decltype(&BASE::GetType)>::type, BASE>,      \
                      #BASE " has no FIELDS of its own");                                                    \
        static const ::engine::Type* theType;                                                                \
        if (theType)                                                                                         \
            return *theType;                                                                                 \
        constexpr uint16_t theHooks = ::engine::HooksOf<Self>();                                             \
        const ::engine::FieldPlace theFields[] = {ENGINE_EACH(__VA_ARGS__) __VA_OPT__(, ){}};                \
        theType = &::engine::Describe(                                                                       \
            {typeid(Self), &::engine::typeKey<Self>, sizeof(Self), theHooks, ::engine::MakerOf<Self>()},     \
            BASE::GetType(),                                                                                 \
            reinterpret_cast<const char*>(static_cast<const BASE*>(this)) -                                  \
                reinterpret_cast<const char*>(this),                                                         \
            #__VA_ARGS__, theFields, std::size(theFields) - 1);                                              \
        return *theType;                                                                                     \
    }

#define RECORD(...)                                                                                          \
    const ::engine::Record& GetRecord() const {                                                              \
        const ::engine::FieldPlace theFields[] = {ENGINE_EACH(__VA_ARGS__) __VA_OPT__(, ){}};                \
        static const ::engine::Record theRecord =                                                            \
            ::engine::DescribeRecord(#__VA_ARGS__, theFields, std::size(theFields) - 1);                     \
        return theRecord;                                                                                    \
    }
