/*
 * Hands out the one currency bar, and copies it from its template when there is none.
 */
#include "economy/currency_infor.h"

COMPONENT(CurrencyInfor);

Ref<CurrencyInfor> CurrencyInfor::Instance() {
    if (!Initialized())
        Copy(*LoadTemplate("ui/currency-bar"));
    return registered;
}
