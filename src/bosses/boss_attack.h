#pragma once
// The attacks of a boss. The numbers of a skill stand in rows, one for each phase. docs/recipes.md shows how
// to write a boss.
#include "bosses/boss_base.h"
#include "enemies/skills/shot_skill.h"

class BossAttack : public SkillAttack {
public:
    Ref<Skill> rageAttack;
    FIELDS(SkillAttack, rageAttack)

    void Check() const override;
    void StartRage();
    void EndRage();
    const StateGraph& States() const override;

    // The rage attack needs a row for each rage, all other skills need a row for each phase.
    static BossBase::Rows RowsOf(const Skill& skill);

protected:
    std::vector<Ref<Skill>> AllSkills() const override;
};

// Gives any kind of skill a row of numbers for each phase.
template <class Kind, class R> class BossSkill : public Kind {
public:
    std::vector<R> attackDatas;
    FIELDS(Kind, attackDatas)

    void Check() const override {
        Kind::Check();
        BossBase::CheckRows(*this, "attackDatas", attackDatas.size(), BossAttack::RowsOf(*this));
    }

protected:
    // The row of the current phase or rage.
    const R& Row() const {
        const BossBase& boss = this->attack->template Owner<BossBase>();
        return attackDatas[boss.RowIndex(*this, attackDatas.size(), BossAttack::RowsOf(*this))];
    }
};

// Charges, then fires numberShot volleys. Each bullet deals damagePercent of the boss's attack, rounded up.
template <class B, class R> class BossVolleySkill : public BossSkill<ShotSkill<B>, R> {
    using Base = BossSkill<ShotSkill<B>, R>;

public:
    float delayAfterAttack = 0; // extra seconds after the last volley
    FIELDS(Base, delayAfterAttack)

protected:
    Routine Steps() override {
        co_await this->Charge();
        co_await this->Volleys(this->Row().numberShot, this->Row().deltaShot);
        if (delayAfterAttack > 0)
            co_await Seconds(delayAfterAttack);
    }
    Ref<B> Fire(Vec2 aside = {}) const {
        return ShotSkill<B>::Fire(RoundedUp(this->Row().damagePercent), aside);
    }
};
