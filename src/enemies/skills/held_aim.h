#pragma once
// A skill that turns to the ship until HoldAim is called. All its volleys fly in the same direction:
//
//     Routine Steps() override {
//         co_await Charge();
//         HoldAim();
//         co_await Volleys(numberShot, deltaShot);
//     }
#include "enemies/skills/charged_skill.h"

template <class Kind> class HeldAim : public Kind {
public:
    FIELDS(Kind)

    void StartAttack() override {
        Kind::StartAttack();
        FollowShip();
    }
    void Updating() override {
        if (!held_)
            this->LookAtShip();
    }

protected:
    void HoldAim() { held_ = Kind::Aim(); }
    void FollowShip() { held_.reset(); }
    Vec2 Aim() const { return held_ ? *held_ : Kind::Aim(); }

private:
    std::optional<Vec2> held_;
};
