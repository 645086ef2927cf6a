#pragma once
// Behaviour that designers put into their tables.
#include "prelude.h"

// Does one thing: opens a screen, prepares a mode.
class GameAction : public DataAsset {
public:
    FIELDS(DataAsset)
    // Whether the button that runs it can be pressed.
    virtual bool Unlocked() const { return true; }
    // For whom, and whom to tell when it is done, which may be later: either can be none.
    virtual void Execute(Ref<Object> user = {}, Action<> onCompleted = {}) = 0;
};

// Changes a T: a zone, a turret.
template <class T> class GameActionOn : public DataAsset {
public:
    FIELDS(DataAsset)
    virtual void Execute(T& target) = 0;
    virtual void RemoveExecute(T&) {}
};

// Answers a question about the player's state.
class GameCondition : public DataAsset {
public:
    FIELDS(DataAsset)
    virtual bool CheckCondition() const = 0;
};

// One without fields is a line: CONDITION(HasNewGear) { return ...; }
#define CONDITION(CLASS)                                                                                     \
    class CLASS : public GameCondition {                                                                     \
    public:                                                                                                  \
        FIELDS(GameCondition)                                                                                \
        bool CheckCondition() const override;                                                                \
    };                                                                                                       \
    ASSET(CLASS);                                                                                            \
    bool CLASS::CheckCondition() const

// Answers one about a T: a gear, a ship.
template <class T> class GameConditionOn : public DataAsset {
public:
    FIELDS(DataAsset)
    virtual bool CheckCondition(const T& target) const = 0;
};
