/*
 * Computes a stat from its base value and modifiers and keeps the rounded result until something
 * changes. Changes to the base value or the list set isDirty_; the next read goes through Cached,
 * which runs one formula, rounds and clears the flag. The formulas work in float, for an int stat
 * too.
 */
#include "foundation/stat.h"

// The last id given out. Both constructors raise it first, so ids start at 1, while a copied
// modifier keeps its original's id.
static uint32_t newest;

StatModifier::StatModifier() : id_(++newest) {}
StatModifier::StatModifier(float value, StatModType type) : Value(value), Type(type), id_(++newest) {}

void Read(const Data& from, StatModifier& to) {
    if (from.GetKind() == Data::Number)
        Read(from, to.Value);
    else
        ReadRecord(from, &to, to.GetRecord());
}

// An insertion sort: it is stable and allocates nothing, and the list is nearly sorted already.
static void SortByOrder(std::vector<StatModifier>& modifiers) {
    // Without an Order, a modifier sorts by its type: Flat 0, PercentAdd 1, PercentMult 2. A Flat
    // modifier with Order 3 therefore comes after all of these.
    auto order = [](const StatModifier& m) { return m.Order.value_or(int(m.Type)); };
    // Everything before `next` is sorted. upper_bound finds the place behind equal keys, so
    // modifiers with the same order keep the sequence in which they were added.
    for (auto next = modifiers.begin(); next != modifiers.end(); ++next)
        std::rotate(std::ranges::upper_bound(modifiers.begin(), next, order(*next), {}, order), next,
                    next + 1);
}

// PercentAdd modifiers that follow each other are summed and applied as one factor.
static float CalculateFinalValue(float value, std::vector<StatModifier>& modifiers) {
    SortByOrder(modifiers);
    float percent = 0;
    for (const StatModifier& m : modifiers) {
        if (m.Type == StatModType::PercentAdd) {
            percent += m.Value;
            continue;
        }
        // Applies the collected sum before another type acts, and resets it so that it counts
        // once. Base 100 with Flat 10, two PercentAdd 0.25 and PercentMult 0.5 gives 110, 165,
        // then 247.5, which an int stat rounds up to 248.
        value *= 1 + std::exchange(percent, 0.0f);
        value = m.Type == StatModType::Flat ? value + m.Value : value * (1 + m.Value);
    }
    // PercentAdd modifiers at the end of the list have no successor that applies them.
    return value * (1 + percent);
}

// The list's own order matters: base 100 with PercentAdd 0.25, then PercentMult 0.5, gives 187.5;
// the other way round it gives 175.
static float CalculateFinalValue1(float base, std::vector<StatModifier>& modifiers) {
    float value = base;
    for (const StatModifier& m : modifiers)
        if (m.Type == StatModType::PercentMult)
            value *= 1 + m.Value;
        else
            value += m.Type == StatModType::Flat ? m.Value : m.Value * base;
    return value;
}

static float CalculateFinalValue2(float value, std::vector<StatModifier>& modifiers) {
    for (const StatModifier& m : modifiers)
        value = m.Type == StatModType::Flat ? value + m.Value : value * (1 + m.Value);
    return value;
}

static void Round(float value, int& to) {
    // Limits in double, because float can't hold the largest int exactly and converting an
    // out-of-range number to int is undefined.
    constexpr double kLeast = std::numeric_limits<int>::min(), kMost = std::numeric_limits<int>::max();
    to = int(std::clamp(double(std::ceil(value)), kLeast, kMost));
}
static void Round(float value, float& to) { to = float(std::nearbyint(double(value) * 1e4) / 1e4); }

template <class T> T Stat<T>::Cached(float (*formula)(float, std::vector<StatModifier>&)) const {
    if (isDirty_) {
        Round(formula(float(baseValue_), modifiers_), value_);
        isDirty_ = false;
    }
    return value_;
}

template <class T> T Stat<T>::Value() const { return Cached(CalculateFinalValue); }
template <class T> T Stat<T>::Value1() const { return Cached(CalculateFinalValue1); }
template <class T> T Stat<T>::Value2() const { return Cached(CalculateFinalValue2); }

template <class T> void Stat<T>::SetBaseValue(T baseValue, bool reset) {
    if (reset)
        modifiers_.clear();
    // `|=` keeps the mark of an earlier change that nobody has read yet. The comparison needs the
    // old base value, so it comes before the assignment.
    isDirty_ |= reset || baseValue != baseValue_;
    baseValue_ = baseValue;
}

template <class T> void Stat<T>::Reset() { SetBaseValue(baseValue_, true); }

template <class T> void Stat<T>::AddModifier(const StatModifier& modifier) {
    modifiers_.push_back(modifier);
    isDirty_ = true;
}

template <class T> bool Stat<T>::RemoveModifier(const StatModifier& modifier) {
    // Finds a copy of the modifier too, since ids are compared. If it was added twice, one entry
    // stays.
    auto found = std::find(modifiers_.begin(), modifiers_.end(), modifier);
    if (found == modifiers_.end())
        return false;
    modifiers_.erase(found);
    isDirty_ = true;
    return true;
}

template <class T> bool Stat<T>::RemoveAllModifiersFromSource(const void* source) {
    // A null source matches the modifiers that have no Source.
    const bool removed = std::erase_if(modifiers_, [&](const StatModifier& m) { return m.Source == source; });
    isDirty_ |= removed;
    return removed;
}

// The member bodies are in this file, so other files can only link against these two
// instantiations.
template class Stat<int>;
template class Stat<float>;
