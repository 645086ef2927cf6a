#pragma once
// What falls out of a dead enemy, by its rank. Each mode has rules of its own; a wave of the campaign also has a
// budget for each kind of pickup, which the mode controller keeps.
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
    void PreloadOpenApp() const { RegisterPool(Original(), numberPreload); }

protected:
    explicit BaseDrop(DropBudget DropBudgets::*kind) : kind_(kind) {}
    virtual Ref<BaseDropController> Original() const = 0;
    virtual int Number(EnemyType type) const;
    virtual void Fill(BaseDropController& drop, EnemyType type) const { (void)drop, (void)type; }
    Ref<BaseDropController> DropOne(Vec2 position, EnemyType type) const;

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
    Template<ChipDropController> iconTemplate;
    FIELDS(BaseDrop, numberIconDropDatas, iconTemplate)
    ChipDrop() : BaseDrop(&DropBudgets::icon) {}

    void DropingChest(Vec2 position, EnemyType type, int numberIcon) const; // without a budget

protected:
    Ref<BaseDropController> Original() const override { return iconTemplate; }
    int Number(EnemyType type) const override;
    void Fill(BaseDropController& drop, EnemyType type) const override;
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
    Template<WrenchDropController> wrenchTemplate;
    FIELDS(BaseDrop, valueWrenchs, wrenchTemplate)
    WrenchDrop() : BaseDrop(&DropBudgets::wrench) {}

protected:
    Ref<BaseDropController> Original() const override { return wrenchTemplate; }
    void Fill(BaseDropController& drop, EnemyType type) const override;
};

class MaterialDrop : public BaseDrop {
public:
    Ref<ItemCollector> materialCollector;
    Template<ItemDropController> materialDropTemplate;
    FIELDS(BaseDrop, materialCollector, materialDropTemplate)
    MaterialDrop() : BaseDrop(&DropBudgets::material) {}

protected:
    Ref<BaseDropController> Original() const override { return materialDropTemplate; }
    void Fill(BaseDropController& drop, EnemyType type) const override;
};

class GearDrop : public BaseDrop {
public:
    Ref<ItemCollector> gearCollector;
    Template<GearDropController> gearDropTemplate;
    FIELDS(BaseDrop, gearCollector, gearDropTemplate)
    GearDrop() : BaseDrop(&DropBudgets::gear) {}

    using BaseDrop::DropOne;

protected:
    Ref<BaseDropController> Original() const override { return gearDropTemplate; }
    void Fill(BaseDropController& drop, EnemyType type) const override;
};

class RerollDrop : public BaseDrop {
public:
    Template<RerollDropController> rerollTemplate;
    FIELDS(BaseDrop, rerollTemplate)
    RerollDrop() : BaseDrop(&DropBudgets::reroll) {}

protected:
    Ref<BaseDropController> Original() const override { return rerollTemplate; }
};

// The rules of one mode.
struct ConquerorDropSystem {
    std::vector<Ref<BaseDrop>> conquerorDrops; // of every enemy
    Ref<ChipDrop> conquerorChipDrop;           // of one that carries coins
    Ref<ChipDrop> conquerorChipChestDrop;      // of a chest
    RECORD(conquerorDrops, conquerorChipDrop, conquerorChipChestDrop)

    void Droping(Vec2 position, EnemyType type) const;
    void PreloadOpenApp() const;
};

class DropData : public SingletonAsset<DropData> {
public:
    std::vector<ConquerorDropSystem> dropSystem; // by GameMode
    Ref<GearDrop> enoughDropPoint;               // when enough enemies have died, in any mode
    FIELDS(SingletonAsset<DropData>, dropSystem, enoughDropPoint)

    static const ConquerorDropSystem& Current() {
        return Instance()->dropSystem[size_t(IngameData::currentGameMode)];
    }
    void OnLoad() override;

private:
    void OnEnoughDropPoint(const EventKey::OnEnoughDropPoint& where) {
        enoughDropPoint->DropOne(where.Position, EnemyType::Normal);
    }
};
