#pragma once
// Items that offers give in the middle of a run: they act on the ship, and the result lists them.
#include "economy/item.h"

class ChipIG : public Item {
public:
    FIELDS(Item)
    void Claim(int amount, std::string_view position) override;
};

class GemIG : public Item {
public:
    FIELDS(Item)
    void Claim(int amount, std::string_view position) override;
};

class MaterialIG : public Item {
public:
    FIELDS(Item)
    void Claim(int amount, std::string_view position) override;
};

// Experience of the account.
class EXPItem : public Item {
public:
    FIELDS(Item)
    void Claim(int amount, std::string_view position) override;
};

class HealItem : public Item {
public:
    float percentHeal = 0.1f; // of the ship's hit points, each
    FIELDS(Item, percentHeal)
    void Claim(int amount, std::string_view position) override;
};
