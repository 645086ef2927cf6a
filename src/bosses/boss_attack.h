#pragma once
// What a boss strikes with. A skill's numbers are rows, one for each phase:
//
//     struct FanRow {
//         int numberShot = 3, numberBullet = 5;
//         float deltaShot = 0.7f, damagePercent = 1, bulletSpeed = 7;
//         RECORD(numberShot, numberBullet, deltaShot, damagePercent, bulletSpeed)
//     };
//     class FanSkill : public BossVolleySkill<FrontBullet, FanRow> {
//     public:
//         FIELDS(BossVolleySkill)
//
//     private:
//         void Volley() override {
//             for (Vec2 way : Fan(Aim(), Row().numberBullet, 12))
//                 if (Ref<FrontBullet> shot = Fire())
//                     shot->Shoot(Row().bulletSpeed, way);
//         }
//     };
#include "bosses/boss_base.h"
#include "enemies/skills/shot_skill.h"

class BossAttack : public SkillAttack {
public:
    Ref<Skill> rageAttack;
    FIELDS(SkillAttack, rageAttack)

    void StartRage();
    void EndRage();
    const StateGraph& States() const override;

protected:
    std::vector<Ref<Skill>> AllSkills() const override;
};

// Any kind of skill, with rows.
template <class Kind, class R> class BossSkill : public Kind {
public:
    std::vector<R> attackDatas;
    FIELDS(Kind, attackDatas)

    void Updating() override { this->attack->template Owner<EnemyBase>().LookTarget(true); }

    void Check() const override {
        if (attackDatas.empty())
            throw BadData("it needs a row for each phase");
    }

protected:
    // Of the phase. A rage has none for the first one. Phases beyond the last row take that.
    const R& Row() const {
        const BossBase& boss = this->attack->template Owner<BossBase>();
        size_t row = boss.CurrentPhaseIndex() - (boss.bossAttack->rageAttack.Find() == this);
        return attackDatas[std::min(row, attackDatas.size() - 1)];
    }
};

// Charges, then fires volleys.
template <class B, class R> class BossVolleySkill : public BossSkill<ShotSkill<B>, R> {
    using Base = BossSkill<ShotSkill<B>, R>;

public:
    FIELDS(Base)

protected:
    Routine Steps() override {
        co_await this->Charge();
        co_await this->Volleys(this->Row().numberShot, this->Row().deltaShot);
    }
    Ref<B> Fire(Vec2 aside = {}) const { return ShotSkill<B>::Fire(this->Row().damagePercent, aside); }
};
