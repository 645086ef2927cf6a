#pragma once
// Actions and conditions that data files refer to.
#include "foundation/prelude.h"

// An action, such as opening a screen or preparing a game mode.
class GameAction : public DataAsset {
public:
    FIELDS(DataAsset)
    // Whether the button that runs the action can be pressed.
    virtual bool Unlocked() const { return true; }
    // `onCompleted` only runs if the action opens no screen. Both arguments are optional.
    virtual void Execute(Ref<Object> user = {}, Action<> onCompleted = {}) = 0;
};

// An action that changes a T, such as a zone or a turret.
template <class T> class GameActionOn : public DataAsset {
public:
    FIELDS(DataAsset)
    virtual void Execute(T& target) = 0;
    virtual void RemoveExecute(T&) {}
};

// A condition on the player's state.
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

// A condition on a T, such as a piece of gear or a ship.
template <class T> class GameConditionOn : public DataAsset {
public:
    FIELDS(DataAsset)
    virtual bool CheckCondition(const T& target) const = 0;
};
