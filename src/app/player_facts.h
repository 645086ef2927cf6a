#pragma once
// GameManager and the interface ask these classes about the player, because they can't include `economy/`.
#include "foundation/provided.h"

// Tells which lessons the player has finished. The tutorial's record implements it. Without that record, all
// lessons count as finished.
class Schooling : public Provided<Schooling> {
public:
    virtual bool IsNewPlayer() const { return false; }         // the player hasn't finished the introduction
    virtual bool BackKeyWorks() const { return true; }         // false until the lesson on gear is over
    virtual bool PopupsOpenThemselves() const { return true; } // false until all lessons are over
};

// Tells how many of an item the player owns. The inventory implements it. Without an inventory, he owns
// nothing.
class Wallet : public Provided<Wallet> {
public:
    virtual int Owned(int /*item*/) const { return 0; }
};
