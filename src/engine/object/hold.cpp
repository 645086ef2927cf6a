/*
 * Keeps an entry per hold; Any and Least skip those whose holder is gone or was switched off
 * since, though they stay listed until End.
 */
#include "engine/object/hold.h"
#include "engine/object/object.h"
#include <algorithm>

namespace engine {

// `other` takes the old hold away, and its destructor ends it.
Hold& Hold::operator=(Hold other) noexcept {
    std::swap(list_, other.list_);
    std::swap(serial_, other.serial_);
    return *this;
}

void Hold::End() {
    Holds* list = std::exchange(list_, nullptr);
    if (list)
        std::erase_if(list->entries_, [this](const Holds::Entry& entry) { return entry.serial == serial_; });
}

Hold Holds::Add(const Component& holder, float amount) {
    if (!holder.object.Active())
        return {};
    Identity identity = holder.GetIdentity();
    entries_.push_back({++newest_, identity, activations[identity.slot], amount});
    return {*this, newest_};
}

bool Holds::Any() const { return std::ranges::any_of(entries_, &Entry::Going); }

float Holds::Least(float most) const {
    for (const Entry& entry : entries_)
        if (entry.Going())
            most = std::min(most, entry.amount);
    // Without a going entry this is `most` itself.
    return most;
}

} // namespace engine
