#pragma once
// The one way for a folder to ask one above it. The lower folder declares the questions as virtual functions of a
// class T that derives from Provided<T>, and calls T::Current(). The higher folder derives from T and calls
// T::Provide. While nobody provides, T's own functions answer, so each must say what holds without a provider.
#include "foundation/prelude.h"

template <class T> class Provided {
public:
    static T& Current() {
        static T neutral;
        return provider ? static_cast<T&>(*provider) : neutral;
    }
    // Until `answers` is withdrawn or destroyed, or another provider takes its place.
    static void Provide(T& answers) { provider = &answers; }
    static void Withdraw(Provided& answers) {
        if (provider == &answers)
            provider = nullptr;
    }

    virtual ~Provided() { Withdraw(*this); }

private:
    static inline Provided* provider = nullptr;
};
