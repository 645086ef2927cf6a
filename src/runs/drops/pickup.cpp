/*
 * Moves the pickups and gives their content to the ship. Initalize starts a burst in a random
 * direction, and OnFrame adds that burst to the subclass's Move, so a pickup already sinks, or
 * counts down to its flight, while it bursts out. On a touch, ItemShipHitbox calls AddToShip,
 * which runs Take once and hands the pickup back to GameLoader. Content such as numberChip or
 * SetItem's item must be set after the spawn and before that touch, because Take relies on it.
 */
#include "runs/drops/pickup.h"
#include "app/sound_manager.h"
#include "combat/game_loader.h"
#include "combat/play_field.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_level.h"
#include "combat/ship/ship_stat.h"
#include "combat/view/text_showup_manager.h"
#include "economy/inventory.h"
#include "hangar/gear_data.h"
#include "runs/game_controller.h"

COMPONENT(ChipDropController);
COMPONENT(WrenchDropController);
COMPONENT(ItemDropController);
COMPONENT(GearDropController);
COMPONENT(RerollDropController);
COMPONENT(ItemShipHitbox);
COMPONENT(GearDropMoveDot);

void ItemShipHitbox::OnEnter(Collider& other) {
    if (Ref<BaseDropController> drop = other.Get<BaseDropController>())
        drop->AddToShip(*shipBase);
}

// ---- every pickup -----------------------------------------------------------------------------------------

void BaseDropController::Initalize() {
    isApplied_ = false;
    appearDirection_ = Random::InsideCircle().Normalized();
    appearCountdowner_.StartCountdown(appearDuration);
    OnInitalize();
}

void BaseDropController::OnFrame() {
    if (appearCountdowner_.IsCountdowning()) {
        // Runs from 0 to 1 over the burst: with 0.1 of 0.4 seconds left, it is 0.75. The curve's
        // value is clamped because a curve can overshoot, which would take the speed out of its
        // range.
        float done = 1 - appearCountdowner_.Countdown() / appearDuration;
        float speed = appearSpeedRange.GetRatioValue(std::clamp(appearCuver.At(done), 0.0f, 1.0f));
        transform.Move(appearDirection_ * (speed * Clock::delta));
        appearCountdowner_.Countdowning();
    }
    Move();
}

void BaseDropController::AddToShip(ShipBase& ship) {
    // A second touch must not pay twice, so the mark is set before Take runs.
    if (isApplied_)
        return;
    isApplied_ = true;
    Take(ship);
    Destroy();
}
void BaseDropController::Destroy() { GameLoader::Instance()->DespawnDropItem(*this); }

void BaseDropController::Check() const {
    // OnFrame divides by this duration.
    if (appearDuration <= 0)
        throw BadData("appearDuration must be above 0");
}

// ---- coins ------------------------------------------------------------------------------------------------

void ChipDropController::Check() const {
    BaseDropController::Check();
    if (delayMoveToTarget <= 0 || speedRange.startValue <= 0)
        throw BadData(
            "this coin would never reach the ship: delayMoveToTarget and speedRange must be above 0");
}

void ChipDropController::OnInitalize() {
    delayToTargetCountdowner_.StartCountdown(delayMoveToTarget);
    appearSpin_ = {appearRotateSpeedRange.GetRandomValue(), appearRotateAcclerRange.GetRandomValue()};
    moveTargetSpin_ = {moveTargetRotateSpeedRange.GetRandomValue(),
                       moveTargetRotateAccelerRange.GetRandomValue()};
}

void ChipDropController::Move() {
    delayToTargetCountdowner_.Countdowning();
    Ref<ShipBase> ship = GameLoader::Instance()->ship;
    // While the ship is dead, the coin waits.
    bool flies = delayToTargetCountdowner_.IsTimeOut() && ship && !ship->IsDie();
    // A reference, so the changes below stay in the member. Each phase keeps its own spin, and a
    // coin whose ship dies in mid-flight goes back to the first one.
    Spin& spin = flies ? moveTargetSpin_ : appearSpin_;
    if (flies) {
        Vec2 target = ship->transform.Position();
        float distance = Distance(transform.Position(), target);
        // With the default values, a distance of 2 gives 60 / 4 = 15. A distance of 5 gives 2.4,
        // raised to 8, and a distance of 1 gives 60, cut to 25. The upper limit also catches a
        // distance of 0.
        float speed =
            std::clamp(speedBase / (distance * distance), speedRange.startValue, speedRange.endValue);
        transform.SetPosition(MoveTowards(transform.Position(), target, speed * Clock::delta));
    }
    sprite->SetLocalRotation(sprite->LocalRotation() - spin.speed * Clock::delta);
    spin.speed += spin.acceler * Clock::delta;
    // Only the waiting spin is limited; in flight the spin keeps accelerating.
    if (!flies)
        spin.speed =
            std::clamp(spin.speed, appearRotateLimitRange.startValue, appearRotateLimitRange.endValue);
}

void ChipDropController::Take(ShipBase& ship) {
    auto run = GameController::Instance();
    // Experience is given even in a trial, while coins, score and the list of claimed items are
    // not.
    if (run->Mode().CoinsGiveExp())
        ship.shipLevel->AddExp(float(numberChip));
    if (!run->isTrial) {
        ship.AddChip(numberChip);
        Inventory::Instance()->Add(ItemId::Coin, numberChip);
        run->Mode().OnTakeScore(score);
        run->AddClaimedItem(ItemId::Coin, numberChip);
        TextShowupManager::ShowAddChipText(Format("+{0}", numberChip), ship.transform.Position());
    }
    SoundManager::PlayChipTake();
    run->isDroping = false;
}

// ---- everything else --------------------------------------------------------------------------------------

void FallingDropController::Move() {
    // An enemy can die beside the screen, where the player wouldn't see the pickup.
    constexpr float kSide = ConfigIngameData::borderW / 2 - 0.5f;
    const Vec2 place = transform.Position();
    // The sideways limit applies in every frame, so the burst can't carry the pickup off the side
    // either.
    transform.SetPosition({std::clamp(place.x, -kSide, kSide), place.y - moveDownSpeed * Clock::delta});
    // A pickup that leaves the field is lost: Destroy doesn't call Take.
    if (BorderHelper::IsOutBound(transform.Position()))
        Destroy();
}

void WrenchDropController::Take(ShipBase& ship) {
    // Rounded up, so a small percentage still heals: 15 percent of 250 is 37.5 and heals 38.
    int heal = int(std::ceil(hp * float(ship.shipStat->maxHP.Value()) * 0.01f));
    ship.shipHealth->AddHpWithHealingEffect(heal, ShipHealth::Healed::HpUp);
    SoundManager::PlayHealTake();
}

void ItemDropController::SetItem(const Ref<Item>& item, int amount) {
    item_ = item;
    amount_ = amount;
    sprite->picture = item->icon;
}
void ItemDropController::Take(ShipBase&) {
    Inventory::Instance()->Add(item_->id, amount_);
    GameController::Instance()->AddClaimedItem(item_->id, amount_);
    SoundManager::PlayChipTake();
}

void GearDropController::SetItem(const Ref<GearHardData>& gear) {
    gearItemData_ = gear;
    sprite->picture = gear->icon;
}
void GearDropController::Take(ShipBase&) {
    gearItemData_->AddNewGear(0);
    GameController::Instance()->AddClaimedItem(gearItemData_->id, 1);
    SoundManager::PlayReward();
}

void RerollDropController::Take(ShipBase&) {
    Inventory::Instance()->Add(reroll->id, 1);
    SoundManager::PlayReward();
}

void GearDropMoveDot::OnFrame() {
    // The whole part selects the edge, the fraction the place on it. With four corners and 0.1
    // seconds an edge, time 0.25 gives 2.5: halfway from corner 2 to corner 3. After the last
    // corner the light returns to corner 0. The list of corners must not be empty.
    double edges = Clock::now / timeMovePerEdge, edge = std::floor(edges);
    size_t from = size_t(edge) % corners.size();
    transform.SetLocalPosition(
        Lerp(corners[from], corners[(from + 1) % corners.size()], float(edges - edge)));
}
