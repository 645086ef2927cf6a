#pragma once
// The ship's shooting. While it is switched on, the ship fires by itself.
#include "combat/character_base.h"

class BulletBase;
class ShipPattern;
class ShipAttack;

enum class ShotPatternType { Basic, Double, Tripple, Gatling, Gun, X, Plasma };

// A gun, with its current shot pattern and its bullets. The subclasses are in weapons/.
class ShipAttackComponent : public Component {
public:
    FIELDS(Component)
    Ref<ShipAttack> shipAttack; // set before Initialize

    virtual void PreloadIngame() = 0; // called on the template, not on its copies
    virtual void Initialize() = 0;
    virtual void Updating() = 0; // called once a frame, even while shooting is off
    virtual void Attack() = 0; // called once a frame while shooting is on; fires when the next volley is due
    virtual void BulletUp() = 0;
    virtual void FocusUpgrade() = 0;
    virtual void ChangeToPattern(const Template<ShipPattern>& pattern) = 0;
};

class ShipAttack : public CharacterAttack {
public:
    Need<ShipAttackComponent> startAttackComponent;
    ShotPatternType PatternType = ShotPatternType::Basic; // a card lets the turrets copy it
    FIELDS(CharacterAttack, startAttackComponent, PatternType)

    Ref<ShipAttackComponent> currentAttackComponent;
    int currentLevelBulletUp = 0; // the current row of the shot pattern's table
    int shipIndex = 0;            // selects the shot sound

    bool CanShot() const { return canShot_; }
    void ChangeStateShot(bool state) { canShot_ = state; } // true: the ship and its drones fire

    // Gives a new bullet the ship's bullet size, bullet speed and special bonus, and calls Arm.
    void ChangingBullet(BulletBase& bullet) const;
    // Gives a bullet the ship's damage, and lets the cards change the bullet.
    void Arm(BulletBase& bullet) const;

    void Attack();
    void BulletUp();
    void Focus();
    void ChangePattern(const Template<ShipPattern>& pattern);
    // Gives the ship a new gun. The previous one stays on the ship, but no longer fires.
    void AddAttackComponent(const Template<ShipAttackComponent>& component);

    void PreloadIngame() override;
    void Initialize() override;
    void Updating() override;
    void Destroy() override { StopRoutines(); }

private:
    bool canShot_ = false;
};
