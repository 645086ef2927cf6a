/*
 * Collects experience and carries out level-ups. While isLeveling_ is set, AddExp still counts
 * experience but sends no progress; EndLeveluping sends it afterwards.
 */
#include "combat/ship/ship_level.h"
#include "app/sound_manager.h"
#include "combat/run.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_skill.h"
#include "combat/ship/ship_stat.h"

COMPONENT(ShipLevel);

int ShipLevel::ExpNeedNextLevel() const { return Run::Current().ExpShipNeed(currentLevel); }

void ShipLevel::AddExp(float exp) {
    exp *= 1 + Owner<ShipBase>().shipStat->expGain.Value();
    totalEXP += exp;
    currentEXP += exp;
    float need = float(ExpNeedNextLevel());
    if (currentEXP >= need) {
        // The surplus counts toward the next level: with 90 points, a gain of 30 and a need of
        // 100, 20 remain. The need was read before currentLevel rises.
        currentEXP -= need;
        StartLeveluping();
    }
    if (!isLeveling_)
        TellExp();
}

void ShipLevel::StartLeveluping() {
    ++currentLevel;
    isLeveling_ = true;
    onLeveling();
}

void ShipLevel::TellExp() {
    onNumberExpChanged(currentEXP);
    onPercentExpChanged(currentEXP / float(ExpNeedNextLevel()));
}

void ShipLevel::LevelUp() {
    auto& ship = Owner<ShipBase>();
    onLevelChanged(currentLevel);
    // Loops over a copy, because a card's action may change levelupMods.
    for (const auto& mod : std::vector(ship.shipSkill->levelupMods))
        mod->ActionLevelup(ship);
    ship.shipStat->damageExtend += ship.shipStat->attackPerLevel.Value();
    if (int hp = ship.shipStat->hpPerLevel.Value(); hp > 0) {
        // The maximum rises first, to make room for the new hit points.
        ship.shipStat->maxHP.AddModifier({float(hp), StatModType::Flat});
        ship.shipHealth->AddHp(hp);
    }
    if (!ship.IsDie())
        SoundManager::PlayLevelup();
    Run::Current().OnLevelUp();
}

void ShipLevel::EndLeveluping() {
    isLeveling_ = false;
    TellExp();
}
