#pragma once
#include "foundation/singleton.h"

// Shows the account's level and the currencies, like the head panel at home. The bar stays when the scene
// changes. The game doesn't show this bar yet.
class CurrencyInfor : public SingletonBindAlive<CurrencyInfor> {
public:
    FIELDS(SingletonBindAlive<CurrencyInfor>)

    static Ref<CurrencyInfor> Instance(); // the first call makes it from the template ui/currency-bar
};
