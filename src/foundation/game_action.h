#pragma once
// Behaviour that designers put into their tables.
#include "foundation/prelude.h"

// Does one thing: opens a screen, prepares a mode.
class GameAction : public DataAsset {
public:
    FIELDS(DataAsset)
    // Whether the button that runs it can be pressed.
    virtual bool Unlocked() const { return true; }
    // `onCompleted` runs when the action is done, which may be later. Both arguments are optional.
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

// Defines a condition without fields: CONDITION(HasNewGear) { return ...; }
#define CONDITION(CLASS)                                                                                     \
    class CLASS : public GameCondition {                                                                     \
    public:                                                                                                  \
        FIELDS(GameCondition)                                                                                \
        bool CheckCondition() const override;                                                                \
    };                                                                                                       \
    ASSET(CLASS);                                                                                            \
    bool CLASS::CheckCondition() const

// Answers a question about a T: a gear, a ship.
template <class T> class GameConditionOn : public DataAsset {
public:
    FIELDS(DataAsset)
    virtual bool CheckCondition(const T& target) const = 0;
};
