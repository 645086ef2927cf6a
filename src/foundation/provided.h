#pragma once
// Lets a folder ask for something that only a folder later in the list of docs/architecture.md knows, without
// including it. The earlier folder declares the questions as virtual functions of a class T that derives from
// Provided<T>, and calls T::Current(). The later folder derives from T, overrides the functions and calls
// T::Provide. Without a provider, T's own functions answer, so they must return sensible defaults.
#include "foundation/prelude.h"

template <class T> class Provided {
public:
    static T& Current() {
        static T neutral;
        return provider ? static_cast<T&>(*provider) : neutral;
    }
    // `answers` is used until it is withdrawn or destroyed, or another provider replaces it.
    static void Provide(T& answers) { provider = &answers; }
    static void Withdraw(Provided& answers) {
        if (provider == &answers)
            provider = nullptr;
    }

    virtual ~Provided() { Withdraw(*this); }

private:
    static inline Provided* provider = nullptr;
};
