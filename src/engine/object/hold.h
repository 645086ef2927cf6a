#pragma once
// Whatever holds the game, such as blocked input or stopped time, is held by somebody and ends with them.
//
//     Routine Reveal() {
//         Hold inputLock = Pointer::Block(*this);
//         co_await Seconds(1);
//     }
//
// A hold ends with its variable, also in a routine that is stopped halfway, and when its holder is switched off
// or destroyed. The end of one hold leaves the others, so nobody needs to know who else holds the same thing.
#include "engine/object/ref.h"
#include <utility>
#include <vector>

namespace engine {

class Component;
class Holds;

class [[nodiscard("a hold ends with its variable")]] Hold {
public:
    Hold() = default;
    Hold(Hold && other) noexcept : list_(std::exchange(other.list_, nullptr)), serial_(other.serial_) {}
    Hold& operator=(Hold other) noexcept;
    ~Hold() { End(); }

    void End();

private:
    friend class Holds;
    Hold(Holds & list, uint64_t serial) : list_(&list), serial_(serial) {}
    Holds* list_ = nullptr;
    uint64_t serial_ = 0;
};

// All holds on one thing. The list must outlive them.
class Holds {
public:
    // A holder that is switched off holds nothing.
    Hold Add(const Component& holder, float amount = 0);
    bool Any() const;
    float Least(float most) const; // of the amounts

private:
    friend class Hold;
    struct Entry {
        uint64_t serial;
        Identity holder;
        uint32_t activation;
        float amount;
        bool Going() const { return holder.Alive() && activations[holder.slot] == activation; }
    };
    std::vector<Entry> entries_;
    uint64_t newest_ = 0;
};

} // namespace engine
