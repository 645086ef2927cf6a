#pragma once
// The sky behind the fight: a still picture, scrolling layers with different speeds and, now and then, a
// decoration that crosses the sky. The templates are in templates/skies/.
#include "foundation/countdowner.h"
#include "foundation/event_dispatcher.h"
#include "foundation/singleton.h"

class ParalaxLayer : public Component {
public:
    float localSpeed = 1; // 0.5: half as fast as the ParalaxRunner
    FIELDS(Component, localSpeed)
    virtual void Scroll(Vec2 detalPosition) = 0;
};

// Scrolls one tiling picture.
class ParalaxOffsetLayer : public ParalaxLayer {
public:
    enum class OffsetType { None, Horizontal, Vertical }; // the axis along which the picture scrolls
    OffsetType offsetType = OffsetType::Vertical;
    FIELDS(ParalaxLayer, offsetType)
    void Scroll(Vec2 detalPosition) override;
};

// Moves objects. An object that flies out at one side comes back at the opposite side.
class ParalaxMoveLayer : public ParalaxLayer {
public:
    // Vertical: an object that flies out at the bottom comes back at the top.
    enum class LayerType { None, Horizontal, Vertical, Both };
    struct Limit { // the area in which the objects move, relative to the layer
        float left = -14, right = 14, top = 26, bottom = -26;
        RECORD(left, right, top, bottom)
    };
    std::vector<Ref<Transform>> objects;
    Limit limit;
    LayerType type = LayerType::Both;
    FIELDS(ParalaxLayer, objects, limit, type)
    void Scroll(Vec2 detalPosition) override;
};

class ParalaxRunner : public Component {
public:
    std::vector<Ref<ParalaxLayer>> layers;
    Vec2 velocity{0, -1};
    float velocityScale = 1;
    FIELDS(Component, layers, velocity, velocityScale)
    float pace = 1; // a factor on the speed; small while a boss arrives
    void OnFrame() override;
};

// A decoration that crosses the sky from startPoint to endPoint.
class MoveBG : public Component {
public:
    Vec2 startPoint, endPoint;
    float moveSpeed = 1;
    FIELDS(Component, startPoint, endPoint, moveSpeed)

    bool IsMoving() const { return object.ActiveSelf(); }
    void StartMove();
    void OnFrame() override;
};

// Starts a random decoration at regular intervals.
class MoveBGController : public Component {
public:
    std::vector<Ref<MoveBG>> moveBGs;
    float delaySpawn = 4, timeSpawn = 16; // seconds before the first decoration, and between two
    FIELDS(Component, moveBGs, delaySpawn, timeSpawn)
    void OnEnable() override { StartRoutine(Send()); }

private:
    Routine Send();
};

// The sky of one zone.
struct ZoneBackground {
    Picture staticBG;
    Need<ParalaxRunner> runner;
    RECORD(staticBG, runner)
};

class BackgroundManager : public SingletonBind<BackgroundManager> {
public:
    Need<Sprite> staticBG;
    Need<Sprite> bossBG; // a light in the colour of the current boss
    Need<Line> night;    // darkens the sky during a boss fight, and more while the boss rages
    Need<Transform> moveBGContainer;
    Need<ParalaxRunner> moveBGController;
    FIELDS(SingletonBind<BackgroundManager>, staticBG, bossBG, night, moveBGContainer, moveBGController)

    void SetBackground(const ZoneBackground& background);
    void OnAwake() override;

private:
    void OnBoss(const EventKey::OnBossSpawnParam& boss);
    void Tint(bool isSpawn, Color color);
    void Hush(); // nearly stops the scrolling while a boss arrives
    void Darken(float alpha);
    Tween night_;
};
