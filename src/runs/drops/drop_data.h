#pragma once
// The rules for what a dead enemy drops, by its rank. Each mode has its own rules. A wave of the campaign
// also limits how many pickups of each kind drop: see DropBudget.
#include "enemies/enemy_base.h"
#include "foundation/event_key.h"
#include "runs/drops/pickup.h"
#include "runs/mode_controller.h"

enum class WrenchType { Small, Normal, Huge };

struct TypeEnemyDropProbability {
    EnemyType type = EnemyType::Normal;
    int percent = 0;
    RECORD(type, percent)
};
struct TypeEnemyNumberDrop {
    EnemyType enemyType = EnemyType::Normal;
    WrenchType wrenchType = WrenchType::Small;
    RangeIntValue numberRange;
    RECORD(enemyType, wrenchType, numberRange)
};

class BaseDrop : public DataAsset {
public:
    std::vector<TypeEnemyDropProbability> probabilityDropData;
    std::vector<TypeEnemyNumberDrop> numberDropDatas;
    int numberPreload = 0;
    FIELDS(DataAsset, probabilityDropData, numberDropDatas, numberPreload)

    void Droping(Vec2 position, EnemyType type) const;
    // Always drops one pickup, even if the wave's limit is reached.
    virtual void DropOne(Vec2 position, EnemyType type) const = 0;
    virtual Ref<BaseDropController> Pickup() const = 0;
    void PreloadOpenApp() const { RegisterPool(Pickup(), numberPreload); }

protected:
    explicit BaseDrop(DropBudget DropBudgets::*kind) : kind_(kind) {}
    virtual int Number(EnemyType type) const;

private:
    DropBudget DropBudgets::*const kind_;
};

class ChipDrop : public BaseDrop {
public:
    struct TypeEnemyNumberIconDrop {
        EnemyType type = EnemyType::Normal;
        RangeIntValue iconRange;
        RECORD(type, iconRange)
    };
    std::vector<TypeEnemyNumberIconDrop> numberIconDropDatas;
    Need<ChipDropController> iconTemplate;
    FIELDS(BaseDrop, numberIconDropDatas, iconTemplate)
    ChipDrop() : BaseDrop(&DropBudgets::icon) {}

    // Ignores the wave's limit on pickups.
    void DropingChest(Vec2 position, EnemyType type, int numberIcon) const;
    void DropOne(Vec2 position, EnemyType type) const override;
    Ref<BaseDropController> Pickup() const override { return iconTemplate; }

protected:
    int Number(EnemyType type) const override;

private:
    void DropIcon(Vec2 position, int numberChip) const;
};

class WrenchDrop : public BaseDrop {
public:
    struct TypeWrenchValue {
        WrenchType type = WrenchType::Small;
        float value = 0; // percent of the ship's hit points
        Picture picture;
        RECORD(type, value, picture)
    };
    std::vector<TypeWrenchValue> valueWrenchs;
    Need<WrenchDropController> wrenchTemplate;
    FIELDS(BaseDrop, valueWrenchs, wrenchTemplate)
    WrenchDrop() : BaseDrop(&DropBudgets::wrench) {}

    void DropOne(Vec2 position, EnemyType type) const override;
    Ref<BaseDropController> Pickup() const override { return wrenchTemplate; }
    void Check() const override;
};

class MaterialDrop : public BaseDrop {
public:
    Need<ItemCollector> materialCollector;
    Need<ItemDropController> materialDropTemplate;
    FIELDS(BaseDrop, materialCollector, materialDropTemplate)
    MaterialDrop() : BaseDrop(&DropBudgets::material) {}

    void DropOne(Vec2 position, EnemyType type) const override;
    Ref<BaseDropController> Pickup() const override { return materialDropTemplate; }
    void Check() const override;
};

class GearDrop : public BaseDrop {
public:
    Need<ItemCollector> gearCollector;
    Need<GearDropController> gearDropTemplate;
    FIELDS(BaseDrop, gearCollector, gearDropTemplate)
    GearDrop() : BaseDrop(&DropBudgets::gear) {}

    void DropOne(Vec2 position, EnemyType type) const override;
    Ref<BaseDropController> Pickup() const override { return gearDropTemplate; }
    void Check() const override;
};

class RerollDrop : public BaseDrop {
public:
    Need<RerollDropController> rerollTemplate;
    FIELDS(BaseDrop, rerollTemplate)
    RerollDrop() : BaseDrop(&DropBudgets::reroll) {}

    void DropOne(Vec2 position, EnemyType type) const override;
    Ref<BaseDropController> Pickup() const override { return rerollTemplate; }
};

// What dead enemies drop in one mode.
struct ConquerorDropSystem {
    std::vector<Ref<BaseDrop>> conquerorDrops; // each dead enemy may drop each of these
    Need<ChipDrop> conquerorChipDrop;          // used for an enemy that carries coins
    Need<ChipDrop> conquerorChipChestDrop;     // used for a chest
    RECORD(conquerorDrops, conquerorChipDrop, conquerorChipChestDrop)

    void Droping(Vec2 position, EnemyType type) const;
    void PreloadOpenApp() const;
};

class DropData : public SingletonAsset<DropData> {
public:
    std::vector<ConquerorDropSystem> dropSystem; // the index is a GameMode
    Need<GearDrop> enoughDropPoint;              // drops a piece of gear for 1000 drop points
    FIELDS(SingletonAsset<DropData>, dropSystem, enoughDropPoint)

    static const ConquerorDropSystem& Current() {
        return Instance()->dropSystem[size_t(IngameData::currentGameMode)];
    }
    void Check() const override;
    void OnLoad() override;

private:
    void OnEnoughDropPoint(const EventKey::OnEnoughDropPoint& where) {
        enoughDropPoint->DropOne(where.Position, EnemyType::Normal);
    }
};
