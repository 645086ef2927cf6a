#pragma once
// Numbers that upgrades change: a base value and a list of modifiers. After a change, the result is computed
// when it is next read.
#include "foundation/prelude.h"

// How a modifier changes the value. The types are applied in this order.
enum class StatModType {
    Flat,        // adds its value
    PercentAdd,  // 0.25 adds 25 %; two of these modifiers add 50 %
    PercentMult, // 0.25 multiplies by 1.25; two of these modifiers multiply by 1.25 * 1.25
};

// Each modifier has an id, which its copies share. RemoveModifier compares ids, not values.
class StatModifier {
public:
    float Value = 0;
    StatModType Type = StatModType::Flat;
    RECORD(Value, Type)
    std::optional<int> Order;     // the lowest Order is applied first; the default is Type's number
    const void* Source = nullptr; // the object that added it; only compared, never accessed

    StatModifier();
    StatModifier(float value, StatModType type);
    friend bool operator==(const StatModifier& a, const StatModifier& b) { return a.id_ == b.id_; }

private:
    uint32_t id_;
};
void Read(const Data& from, StatModifier& to); // a plain number is a Flat modifier

// T is int or float. An int value is rounded up, a float value is rounded to four decimals.
template <class T> class Stat {
public:
    Stat(T baseValue = 0) : baseValue_(baseValue) {}

    T Value() const;
    // Two other formulas, which ignore `Order`. Value, Value1 and Value2 share one cached result, so use only
    // one of them for each stat.
    T Value1() const; // each PercentAdd adds a share of the base value: 0.25 adds 25 % of it
    T Value2() const; // each PercentAdd multiplies, as PercentMult does
    T GetBaseValue() const { return baseValue_; }
    // `reset` also removes all modifiers.
    void SetBaseValue(T baseValue, bool reset = false);
    void Reset();
    void AddModifier(const StatModifier& modifier); // a modifier added twice applies twice
    bool RemoveModifier(const StatModifier& modifier);
    bool RemoveAllModifiersFromSource(const void* source); // returns whether there were any

private:
    T Cached(float (*formula)(float base, std::vector<StatModifier>& modifiers)) const;

    T baseValue_;
    mutable T value_ = 0;
    mutable bool isDirty_ = true;
    mutable std::vector<StatModifier> modifiers_;
};
using IntStat = Stat<int>;
using FloatStat = Stat<float>;

// Converts a number to int, and limits it to a billion. In an endless run, some numbers grow without end.
inline int Bounded(double value) { return int(std::min(value, 1e9)); }

// A data file only sets a stat's base value.
template <class T> void Read(const Data& from, Stat<T>& to) {
    T baseValue;
    Read(from, baseValue);
    to.SetBaseValue(baseValue);
}
