#pragma once
#include "foundation/singleton.h"

// The head panel's row of level and currencies as a bar of its own, which outlives scenes.
class CurrencyInfor : public SingletonBindAlive<CurrencyInfor> {
public:
    FIELDS(SingletonBindAlive<CurrencyInfor>)

    static Ref<CurrencyInfor> Instance(); // made from the template ui/currency-bar when it is first wanted
};
