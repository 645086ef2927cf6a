#pragma once
// Lists the bullets, mines or minions that a skill must remove when it stops. Objects that are gone don't
// count, even if the pool has reused them.
#include "foundation/prelude.h"

template <class T> class SentOut {
public:
    void Add(const Ref<T>& one) {
        all_.push_back(one);
        lives_.push_back(ObjectOf(*one).GetLife());
    }
    const std::vector<Ref<T>>& Left() {
        size_t kept = 0;
        for (size_t i = 0; i < all_.size(); ++i)
            if (lives_[i].Going()) {
                all_[kept] = all_[i];
                lives_[kept++] = lives_[i];
            }
        all_.resize(kept);
        lives_.resize(kept);
        return all_;
    }
    void LetGo() {
        all_.clear();
        lives_.clear();
    }
    // Calls `end` for each object. Empties the list before, because `end` may change it.
    template <class F> void TakeBack(F end) {
        const auto all = std::exchange(all_, {});
        const auto lives = std::exchange(lives_, {});
        for (size_t i = 0; i < all.size(); ++i)
            if (lives[i].Going())
                end(all[i]);
    }

private:
    std::vector<Ref<T>> all_;
    std::vector<Life> lives_; // lives_[i] tells whether all_[i] is gone
};
