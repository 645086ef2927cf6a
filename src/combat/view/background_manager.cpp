/*
 * Scrolls the sky and changes its mood when bosses come, rage and leave. In each frame
 * ParalaxRunner hands one displacement to its layers, and each layer scales it by its own
 * localSpeed. BackgroundManager listens to the boss events and acts on the light, the darkness and
 * the runner's pace; SetBackground replaces the runner when the zone's sky changes.
 */
#include "combat/view/background_manager.h"
#include "foundation/random_helper.h"

COMPONENT(ParalaxOffsetLayer);
COMPONENT(ParalaxMoveLayer);
COMPONENT(ParalaxRunner);
COMPONENT(MoveBG);
COMPONENT(MoveBGController);
COMPONENT(BackgroundManager);

// ---- scrolling layers -------------------------------------------------------------------------------------

void ParalaxRunner::OnFrame() {
    for (const Ref<ParalaxLayer>& layer : layers)
        layer->Scroll(velocity * (velocityScale * pace * Clock::delta));
}

void ParalaxOffsetLayer::Scroll(Vec2 detalPosition) {
    ScrollingPicture& picture = *Get<ScrollingPicture>();
    // The offset counts in whole pictures, so the distance is divided by the picture's size in the
    // world. Moving down by 1 unit raises the offset of a picture 20 units high by 0.05.
    Vec2 size = picture.picture.Size() / kDrawingUnits * transform.Scale();
    Vec2 axis{offsetType == OffsetType::Horizontal ? 1.0f : 0.0f,
              offsetType == OffsetType::Vertical ? 1.0f : 0.0f};
    Vec2 offset = picture.offset - detalPosition * axis * localSpeed / size;
    // Keeps only the fraction, from 0 up to 1: -0.05 becomes 0.95, which looks the same on a
    // tiling picture.
    picture.offset = {offset.x - std::floor(offset.x), offset.y - std::floor(offset.y)};
}

static float Wrapped(float at, float low, float high) {
    // An object comes back slightly inside the border, so it doesn't count as outside at once.
    // With limits of -26 and 26, -26.3 becomes 25.9.
    constexpr float kInside = 0.1f;
    if (at > high)
        return low + kInside;
    return at < low ? high - kInside : at;
}

void ParalaxMoveLayer::Scroll(Vec2 detalPosition) {
    Vec2 middle = transform.Position();
    for (const Ref<Transform>& thing : objects) {
        Vec2 place = thing->Position() + detalPosition * localSpeed;
        if (type == LayerType::Horizontal || type == LayerType::Both)
            place.x = Wrapped(place.x, middle.x + limit.left, middle.x + limit.right);
        if (type == LayerType::Vertical || type == LayerType::Both)
            place.y = Wrapped(place.y, middle.y + limit.bottom, middle.y + limit.top);
        thing->SetPosition(place);
    }
}

// ---- decorations ------------------------------------------------------------------------------------------

void MoveBG::StartMove() {
    object.SetActive(true);
    transform.SetPosition(startPoint);
}

void MoveBG::OnFrame() {
    transform.SetPosition(MoveTowards(transform.Position(), endPoint, moveSpeed * Clock::delta));
    // The exact comparison relies on MoveTowards stopping on endPoint and not passing it.
    // Switching the object off also makes IsMoving false, which frees the decoration for Send.
    if (transform.Position() == endPoint)
        object.SetActive(false);
}

Routine MoveBGController::Send() {
    // Waits delaySpawn once, then timeSpawn after each start. An empty list ends the routine.
    for (co_await Seconds(delaySpawn); !moveBGs.empty(); co_await Seconds(timeSpawn)) {
        Ref<MoveBG> next = RandomHelper::RandomInCollection(moveBGs);
        // Draws at most 20 times, so the loop ends even if all decorations are moving. In that
        // case the last one drawn starts again from its startPoint.
        for (int again = 1; again < 20 && next->IsMoving(); ++again)
            next = RandomHelper::RandomInCollection(moveBGs);
        next->StartMove();
    }
}

// ---- the whole sky ----------------------------------------------------------------------------------------

void BackgroundManager::OnAwake() {
    EventDispatcher::AddListener<EventKey::OnBossSpawnParam>(this, &BackgroundManager::OnBoss);
    // The end of the rage goes back to 0.4, the darkness of a normal boss fight, and not to a
    // bright sky.
    EventDispatcher::AddListener<EventKey::OnBossRage>(
        this, [this](const EventKey::OnBossRage& rage) { Darken(rage.isStart ? 0.75f : 0.4f); });
    EventDispatcher::AddListener<EventKey::OnMinibossSpawnParam>(
        this, [this](const EventKey::OnMinibossSpawnParam& boss) { Tint(boss.isSpawn, boss.light); });
}

void BackgroundManager::OnBoss(const EventKey::OnBossSpawnParam& boss) {
    Tint(boss.isSpawn, boss.light);
    Darken(boss.isSpawn ? 0.4f : 0);
    if (boss.isSpawn)
        Hush();
}

void BackgroundManager::SetBackground(const ZoneBackground& background) {
    staticBG->picture = background.staticBG;
    moveBGController->object.Destroy();
    moveBGController = Copy(background.runner, &moveBGContainer->object);
}

void BackgroundManager::Tint(bool isSpawn, Color color) {
    // Takes over only the hue; the strength of the light stays as it was set on bossBG.
    bossBG->color = color.WithAlpha(bossBG->color.a);
    bossBG->object.SetActive(isSpawn);
}

void BackgroundManager::Hush() {
    ParalaxRunner& runner = *moveBGController;
    auto set = [&runner](float pace) { runner.pace = pace; };
    Tween::Value(runner, 1, 0.05f, 1, set);
    // Both tweens start now, and the delay includes the first one's second. The sky crawls at 5 %
    // for 2.5 seconds and is back at full speed after 5.5.
    Tween::Value(runner, 0.05f, 1, 2, set).Delay(3.5f);
}

void BackgroundManager::Darken(float alpha) {
    night_.Kill();
    // Starts from the present alpha, so a change in the middle of another one doesn't jump.
    night_ = Tween::Value(*this, night->endColor.a, alpha, 0.8f, [this](float now) {
        night->startColor.a = now / 2; // the top stays lighter, because the boss is there
        night->endColor.a = now;
    });
}
