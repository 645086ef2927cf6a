#include "runs/drops/drop_data.h"
#include "combat/game_loader.h"
#include "foundation/event_dispatcher.h"
#include "foundation/random_helper.h"
#include "hangar/gear_data.h"
#include "runs/game_controller.h"

ASSET(ChipDrop);
ASSET(WrenchDrop);
ASSET(MaterialDrop);
ASSET(GearDrop);
ASSET(RerollDrop);
ASSET(DropData);

// The first row of a rank; an empty one when there is none.
template <class Row> static Row RowOf(const std::vector<Row>& rows, EnemyType Row::*rank, EnemyType type) {
    auto found = std::ranges::find(rows, type, rank);
    return found == rows.end() ? Row() : *found;
}

// ---- every rule -------------------------------------------------------------------------------------------

void BaseDrop::Droping(Vec2 position, EnemyType type) const {
    int percent = RowOf(probabilityDropData, &TypeEnemyDropProbability::type, type).percent;
    if (!RandomHelper::RandomWithProbability(percent))
        return;
    int number = Number(type);
    if (DropBudgets* budgets = GameController::Instance()->Mode().Budgets())
        number = (budgets->*kind_).Take(number);
    for (int i = 0; i < number; ++i)
        DropOne(position, type);
}

int BaseDrop::Number(EnemyType type) const {
    return RowOf(numberDropDatas, &TypeEnemyNumberDrop::enemyType, type).numberRange.GetRandomValue();
}

Ref<BaseDropController> BaseDrop::DropOne(Vec2 position, EnemyType type) const {
    Ref<BaseDropController> drop = GameLoader::Instance()->SpawnDropItem(Original(), position);
    if (drop) {
        Fill(*drop, type);
        drop->Initalize();
    }
    return drop;
}

// ---- coins ------------------------------------------------------------------------------------------------

int ChipDrop::Number(EnemyType type) const {
    return RowOf(numberIconDropDatas, &TypeEnemyNumberIconDrop::type, type).iconRange.GetRandomValue();
}
void ChipDrop::Fill(BaseDropController& drop, EnemyType) const {
    auto run = GameController::Instance();
    static_cast<ChipDropController&>(drop).numberChip = run->Mode().GetChipInIcon();
    run->isDroping = true;
}
void ChipDrop::DropingChest(Vec2 position, EnemyType type, int numberIcon) const {
    int chip = GameController::Instance()->Mode().GetChipInChest(type, numberIcon);
    for (int i = 0; i < numberIcon; ++i)
        if (Ref<BaseDropController> icon = DropOne(position, type))
            static_cast<ChipDropController&>(*icon).numberChip = chip;
}

// ---- everything else --------------------------------------------------------------------------------------

void WrenchDrop::Fill(BaseDropController& drop, EnemyType type) const {
    auto& wrench = static_cast<WrenchDropController&>(drop);
    WrenchType size = RowOf(numberDropDatas, &TypeEnemyNumberDrop::enemyType, type).wrenchType;
    auto row = std::ranges::find(valueWrenchs, size, &TypeWrenchValue::type);
    wrench.hp = row->value;
    wrench.sprite->picture = row->picture;
}
void MaterialDrop::Fill(BaseDropController& drop, EnemyType) const {
    static_cast<ItemDropController&>(drop).SetItem(RandomHelper::RandomInCollection(materialCollector->items),
                                                   1);
}
void GearDrop::Fill(BaseDropController& drop, EnemyType) const {
    Ref<Item> gear = RandomHelper::RandomInCollection(gearCollector->items);
    static_cast<GearDropController&>(drop).SetItem(static_cast<GearHardData*>(gear.Find()));
}

// ---- a mode -----------------------------------------------------------------------------------------------

void ConquerorDropSystem::Droping(Vec2 position, EnemyType type) const {
    for (const Ref<BaseDrop>& rule : conquerorDrops)
        rule->Droping(position, type);
}
void ConquerorDropSystem::PreloadOpenApp() const {
    for (const Ref<BaseDrop>& rule : conquerorDrops)
        rule->PreloadOpenApp();
    conquerorChipDrop->PreloadOpenApp();
    conquerorChipChestDrop->PreloadOpenApp();
}

void DropData::OnLoad() {
    EventDispatcher::AddListener<EventKey::OnEnoughDropPoint>(this, &DropData::OnEnoughDropPoint);
}
