#pragma once
// Items that the player gets from offers during a run. Each item takes effect immediately. The result screen
// lists the coins, gems and materials.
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

// Turns into random materials as soon as the player gets it.
class MaterialIG : public Item {
public:
    FIELDS(Item)
    std::vector<ItemClaim> Open(int amount) const override;
    void Claim(int amount, std::string_view position) override;
};

// Experience for the player's account.
class EXPItem : public Item {
public:
    FIELDS(Item)
    void Claim(int amount, std::string_view position) override;
};

class HealItem : public Item {
public:
    float percentHeal = 0.1f; // the share of the ship's hit points that each of these items restores
    FIELDS(Item, percentHeal)
    void Claim(int amount, std::string_view position) override;
};
