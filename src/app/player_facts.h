#pragma once
// What the launch and the interface ask about the player.
#include "foundation/provided.h"

// The tutorial's record answers. Without one, the player has had every lesson.
class Schooling : public Provided<Schooling> {
public:
    virtual bool IsNewPlayer() const { return false; }         // has not finished the introduction
    virtual bool BackKeyWorks() const { return true; }         // not before the lesson on equipping gear
    virtual bool PopupsOpenThemselves() const { return true; } // not before all lessons are done
};

// The inventory answers. Without one, the player owns nothing.
class Wallet : public Provided<Wallet> {
public:
    virtual int Owned(int /*item*/) const { return 0; }
};
