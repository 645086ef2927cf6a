#pragma once
// Lightning between two places.
#include "combat/hit.h"
#include "foundation/countdowner.h"

// One strand of a bolt.
struct LightningBolt {
    Need<Line> lineRenderer;
    float segmentLength = 0.8f;      // distance between two corners of the line
    Vec2 randomStrength{0.3f, 0.3f}; // how far a corner is moved at random
    RECORD(lineRenderer, segmentLength, randomStrength)

    void DrawLightning(Vec2 from, Vec2 to);

private:
    std::vector<Vec2> jags_;
    double drawnAnew_ = 0; // when the corners were last moved
};

class LightningLineBolt : public Component {
public:
    std::vector<LightningBolt> lightningBolts;
    FIELDS(Component, lightningBolts)

    void Draw(Vec2 startPoint, Vec2 endPoint); // call it in each frame
    void Check() const override;
    void OnEnable() override;
};

// Lightning that hurts everything it touches. It hits the ship again every `hitDamageCountdown` seconds.
class LightningLine : public Component {
public:
    std::vector<TargetType> targetTypes;
    Need<Collider> collider; // must have the shape Edge and be on the same object
    Need<LightningLineBolt> lineBolt;
    float hitDamageCountdown = 0.52f;
    FIELDS(Component, targetTypes, collider, lineBolt, hitDamageCountdown)

    HitInfor hitInfor; // filled by the owner

    void SetActive(bool active) { object.SetActive(active); }
    void UpdatePosition(Vec2 startPoint, Vec2 endPoint); // call it in each frame
    void OnEnable() override { collider->SetEnabled(true); }
    void OnEnter(Collider& other) override;
    void OnFrame() override;

private:
    Countdowner freeze_;
};
