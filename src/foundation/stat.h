#pragma once
// Numbers that upgrades change: a base value and a list of modifiers. A stat is computed when it is read
// after a change.
#include "foundation/prelude.h"

enum class StatModType {
    Flat,        // adds its value
    PercentAdd,  // 0.25 is 25 %; all of these are summed up first
    PercentMult, // multiplies by itself, after the others
};

// Copies of a modifier are the same modifier: it can be taken away by any of them, but not by another one
// that only has the same numbers.
class StatModifier {
public:
    float Value = 0;
    StatModType Type = StatModType::Flat;
    RECORD(Value, Type)
    std::optional<int> Order;     // a lower one applies first; not set: the number of its Type
    const void* Source = nullptr; // whoever granted it; only compared, never followed

    StatModifier();
    StatModifier(float value, StatModType type);
    friend bool operator==(const StatModifier& a, const StatModifier& b) { return a.id_ == b.id_; }

private:
    uint32_t id_;
};
void Read(const Data& from, StatModifier& to); // a plain number is a Flat modifier

// T is int, rounded up, or float, rounded to four decimals.
template <class T> class Stat {
public:
    Stat(T baseValue = 0) : baseValue_(baseValue) {}

    T Value() const;
    // Two other formulas, which take the modifiers unsorted. All three share one cached result.
    T Value1() const; // each PercentAdd adds its share of the base value
    T Value2() const; // each PercentAdd multiplies by itself
    T GetBaseValue() const { return baseValue_; }
    // `reset` also removes all modifiers.
    void SetBaseValue(T baseValue, bool reset = false);
    void Reset();
    void AddModifier(const StatModifier& modifier); // a modifier added twice applies twice
    bool RemoveModifier(const StatModifier& modifier);
    bool RemoveAllModifiersFromSource(const void* source); // returns whether there was one

private:
    T Cached(float (*formula)(float base, std::vector<StatModifier>& modifiers)) const;

    T baseValue_;
    mutable T value_ = 0;
    mutable bool isDirty_ = true;
    mutable std::vector<StatModifier> modifiers_;
};
using IntStat = Stat<int>;
using FloatStat = Stat<float>;

// A whole number for what doubles again and again in an endless run. It ends where twice as much still fits in an int.
inline int Bounded(double value) { return int(std::min(value, 1e9)); }

// In a file a stat is its base value.
template <class T> void Read(const Data& from, Stat<T>& to) {
    T baseValue;
    Read(from, baseValue);
    to.SetBaseValue(baseValue);
}
