/*
 * Turns an enemy's death into pickups through tables keyed by its rank. Droping rolls the chance,
 * gets a count from Number, passes it through the mode's budget and calls DropOne for each pickup
 * that remains. A direct call of DropOne skips both chance and budget, as OnEnoughDropPoint does
 * for its gear. ConquerorDropSystem runs the rules of one mode in turn, and the Check methods
 * reject data that the lookups and draws here can't use.
 */
#include "runs/drops/drop_data.h"
#include "combat/game_loader.h"
#include "foundation/event_dispatcher.h"
#include "foundation/random_helper.h"
#include "runs/game_controller.h"
#include "runs/gear_pool.h"

ASSET(ChipDrop);
ASSET(WrenchDrop);
ASSET(MaterialDrop);
ASSET(GearDrop);
ASSET(RerollDrop);
ASSET(DropData);

// The first row for the rank `type`, or an empty row when there is none.
template <class Row> static Row RowOf(const std::vector<Row>& rows, EnemyType Row::*rank, EnemyType type) {
    // The rank's field is passed in because the tables name it differently, type or enemyType.
    auto found = std::ranges::find(rows, type, rank);
    return found == rows.end() ? Row() : *found;
}

// ---- all rules --------------------------------------------------------------------------------------------

void BaseDrop::Droping(Vec2 position, EnemyType type) const {
    // An empty row has percent 0, so a rank that is missing from the table gets no chance to drop.
    int percent = RowOf(probabilityDropData, &TypeEnemyDropProbability::type, type).percent;
    if (!RandomHelper::RandomWithProbability(percent))
        return;
    int number = Number(type);
    // A mode without budgets returns null, and the number stands. Otherwise kind_, set by the
    // subclass's constructor, selects the budget: for a ChipDrop this line reads budgets->icon.
    if (DropBudgets* budgets = GameController::Instance()->Mode().Budgets())
        number = (budgets->*kind_).Take(number);
    for (int i = 0; i < number; ++i)
        DropOne(position, type);
}

int BaseDrop::Number(EnemyType type) const {
    return RowOf(numberDropDatas, &TypeEnemyNumberDrop::enemyType, type).numberRange.GetRandomValue();
}

// Returns null when the run is over.
template <class T> static Ref<T> SpawnPickup(const Template<T>& original, Vec2 position) {
    Ref<T> pickup = GameLoader::Instance()->SpawnDropItem<T>(original, position);
    // A pickup from the pool can still be marked as taken from its last use; without Initalize the
    // ship couldn't take it again.
    if (pickup)
        pickup->Initalize();
    return pickup;
}

// ---- coins ------------------------------------------------------------------------------------------------

int ChipDrop::Number(EnemyType type) const {
    // This counts coins, not their worth, which DropOne asks of the mode for each coin.
    return RowOf(numberIconDropDatas, &TypeEnemyNumberIconDrop::type, type).iconRange.GetRandomValue();
}
void ChipDrop::DropOne(Vec2 position, EnemyType) const {
    DropIcon(position, GameController::Instance()->Mode().GetChipInIcon());
}
void ChipDrop::DropingChest(Vec2 position, EnemyType type, int numberIcon) const {
    // The mode is asked again for each coin and gets the total count, so the coins of one chest
    // can differ in worth.
    for (int i = 0; i < numberIcon; ++i)
        DropIcon(position, GameController::Instance()->Mode().GetChipInChest(type, numberIcon));
}
void ChipDrop::DropIcon(Vec2 position, int numberChip) const {
    if (Ref<ChipDropController> icon = SpawnPickup(iconTemplate, position)) {
        icon->numberChip = numberChip;
        // Set only when a coin has really spawned; ChipDropController::Take clears it.
        GameController::Instance()->isDroping = true;
    }
}

// ---- everything else --------------------------------------------------------------------------------------

void WrenchDrop::DropOne(Vec2 position, EnemyType type) const {
    // The rank gives a size, and the size gives the healing and the picture. A rank without a row
    // falls back to Small, which Check doesn't require in valueWrenchs, hence the test below.
    WrenchType size = RowOf(numberDropDatas, &TypeEnemyNumberDrop::enemyType, type).wrenchType;
    auto row = std::ranges::find(valueWrenchs, size, &TypeWrenchValue::type);
    if (row == valueWrenchs.end())
        return;
    if (Ref<WrenchDropController> wrench = SpawnPickup(wrenchTemplate, position)) {
        wrench->hp = row->value;
        wrench->sprite->picture = row->picture;
    }
}
void WrenchDrop::Check() const {
    for (const TypeEnemyNumberDrop& row : numberDropDatas)
        if (!std::ranges::count(valueWrenchs, row.wrenchType, &TypeWrenchValue::type))
            throw BadData("a wrenchType of numberDropDatas has no row in valueWrenchs");
}

void MaterialDrop::DropOne(Vec2 position, EnemyType) const {
    // The item is drawn before the spawn, so no pickup appears without content.
    if (Ref<Item> material = RandomHelper::RandomInCollection(materialCollector->items))
        if (Ref<ItemDropController> pickup = SpawnPickup(materialDropTemplate, position))
            pickup->SetItem(material, 1);
}
void MaterialDrop::Check() const {
    if (materialCollector->items.empty())
        throw BadData("materialCollector is empty");
}

void GearDrop::DropOne(Vec2 position, EnemyType) const {
    if (Ref<GearHardData> gear = DrawGear(*gearCollector))
        if (Ref<GearDropController> pickup = SpawnPickup(gearDropTemplate, position))
            pickup->SetItem(gear);
}
void GearDrop::Check() const { CheckGearPool(gearCollector); }

void RerollDrop::DropOne(Vec2 position, EnemyType) const { SpawnPickup(rerollTemplate, position); }

// ---- the rules of a mode ----------------------------------------------------------------------------------

void ConquerorDropSystem::Droping(Vec2 position, EnemyType type) const {
    for (const Ref<BaseDrop>& rule : conquerorDrops)
        rule->Droping(position, type);
}
void ConquerorDropSystem::PreloadOpenApp() const {
    for (const Ref<BaseDrop>& rule : conquerorDrops)
        rule->PreloadOpenApp();
    // Droping doesn't use these two fields, so the loop above doesn't cover them.
    conquerorChipDrop->PreloadOpenApp();
    conquerorChipChestDrop->PreloadOpenApp();
}

void DropData::Check() const {
    // Current uses the game mode as an index without testing the range.
    if (int(dropSystem.size()) != kGameModes)
        throw BadData("dropSystem needs one row for each game mode");
}

void DropData::OnLoad() {
    EventDispatcher::AddListener<EventKey::OnEnoughDropPoint>(this, &DropData::OnEnoughDropPoint);
}
