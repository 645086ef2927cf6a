#pragma once
// A Hold blocks input, or slows the game down, for as long as its holder needs it.
//
//     Routine Reveal() {
//         Hold inputLock = Pointer::Block(*this);
//         co_await Seconds(1);
//     }
//
// A hold ends with its variable, also in a routine that is stopped halfway, and when its holder's object is
// switched off or destroyed. Other holds on the same thing stay, so no holder needs to know of the others.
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

// All holds on one thing, such as input. This list must exist longer than its holds.
class Holds {
public:
    // Does nothing if the holder's object isn't active.
    Hold Add(const Component& holder, float amount = 0);
    bool Any() const;
    // A hold's `amount` is, for example, a game speed. Returns the smallest one, but at most `most`.
    float Least(float most) const;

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
