#pragma once
// Facts about the player that the launch and the interface need from higher folders.
#include "foundation/provided.h"

// The tutorial's record provides the answers. Without it, the player has finished all lessons.
class Schooling : public Provided<Schooling> {
public:
    virtual bool IsNewPlayer() const { return false; }         // has not finished the introduction
    virtual bool BackKeyWorks() const { return true; }         // not before the lesson on equipping gear
    virtual bool PopupsOpenThemselves() const { return true; } // not before all lessons are done
};

// The inventory provides the answers. Without it, the player owns nothing.
class Wallet : public Provided<Wallet> {
public:
    virtual int Owned(int /*item*/) const { return 0; }
};
