#include "stat.h"

static uint32_t newest;

StatModifier::StatModifier() : id_(++newest) {}
StatModifier::StatModifier(float value, StatModType type) : Value(value), Type(type), id_(++newest) {}

void Read(const Data& from, StatModifier& to) {
    if (from.GetKind() == Data::Number)
        Read(from, to.Value);
    else
        ReadRecord(from, &to, to.GetRecord());
}

static float Modified(float value, const std::vector<StatModifier>& modifiers) {
    float percent = 0;
    for (const StatModifier& m : modifiers)
        if (m.Type == StatModType::Flat)
            value += m.Value;
        else if (m.Type == StatModType::PercentAdd)
            percent += m.Value;
    value *= 1 + percent;
    for (const StatModifier& m : modifiers)
        if (m.Type == StatModType::PercentMult)
            value *= 1 + m.Value;
    return value;
}

static void Round(float value, int& to) {
    constexpr double kLeast = std::numeric_limits<int>::min(), kMost = std::numeric_limits<int>::max();
    to = int(std::clamp(double(std::ceil(value)), kLeast, kMost));
}
static void Round(float value, float& to) { to = float(std::nearbyint(double(value) * 1e4) / 1e4); }

template <class T> T Stat<T>::Value() const {
    if (isDirty_) {
        Round(Modified(float(baseValue_), modifiers_), value_);
        isDirty_ = false;
    }
    return value_;
}

template <class T> void Stat<T>::SetBaseValue(T baseValue, bool reset) {
    if (reset)
        modifiers_.clear();
    isDirty_ |= reset || baseValue != baseValue_;
    baseValue_ = baseValue;
}

template <class T> void Stat<T>::Reset() { SetBaseValue(baseValue_, true); }

template <class T> void Stat<T>::AddModifier(const StatModifier& modifier) {
    modifiers_.push_back(modifier);
    isDirty_ = true;
}

template <class T> bool Stat<T>::RemoveModifier(const StatModifier& modifier) {
    auto found = std::find(modifiers_.begin(), modifiers_.end(), modifier);
    if (found == modifiers_.end())
        return false;
    modifiers_.erase(found);
    isDirty_ = true;
    return true;
}

template class Stat<int>;
template class Stat<float>;
