/*
 * Draws jagged lines between two places and hurts what touches them. The owner calls
 * UpdatePosition each frame, which moves the collider and redraws each bolt. Contacts arrive in
 * OnEnter; hitting the player switches the collider off, and OnFrame switches it on again after a
 * pause, which makes repeated hits possible.
 */
#include "combat/effects/lightning.h"
#include "combat/play_field.h"

COMPONENT(LightningLineBolt);
COMPONENT(LightningLine);

void LightningBolt::DrawLightning(Vec2 from, Vec2 to) {
    float length = Distance(from, to);
    // With segments of 0.8, a length of 3 gives 3 + 2 = 5 points. Short bolts get 4, so that they
    // still look jagged.
    size_t count = length <= segmentLength ? 4 : size_t(length / segmentLength) + 2;
    constexpr double kFlicker = 0.05; // seconds that a shape lasts; faster changes would look like noise
    // The offsets are kept between redraws, so the bolt follows its ends in every frame while its
    // shape holds. A new count needs new offsets at once.
    if (jags_.size() != count || Clock::now + Clock::kSlack >= drawnAnew_ + kFlicker) {
        drawnAnew_ = Clock::now;
        jags_.resize(count);
        for (Vec2& jag : jags_)
            jag = Vec2{Random::Range(-1.0f, 1.0f), Random::Range(-1.0f, 1.0f)} * randomStrength;
        // Keeps the first point exactly at `from`.
        jags_.front() = {};
    }
    std::vector<Vec2>& points = lineRenderer->points;
    points.resize(count);
    for (size_t i = 0; i < count; ++i)
        points[i] = Lerp(from, to, float(i) / float(count)) + jags_[i];
    // The loop stops short of the end: of 4 points, the last would lie at three quarters of the
    // way.
    points.back() = to;
}

void LightningLineBolt::Draw(Vec2 startPoint, Vec2 endPoint) {
    for (LightningBolt& bolt : lightningBolts)
        bolt.DrawLightning(startPoint, endPoint);
}

void LightningLineBolt::OnEnable() {
    for (LightningBolt& bolt : lightningBolts)
        bolt.lineRenderer->points.clear(); // otherwise the last lightning would show until the next Draw
}

void LightningLineBolt::Check() const {
    // DrawLightning divides by this length to get the number of points.
    for (const LightningBolt& bolt : lightningBolts)
        if (bolt.segmentLength <= 0)
            throw BadData("a bolt's segmentLength must be above 0");
}

void LightningLine::UpdatePosition(Vec2 startPoint, Vec2 endPoint) {
    if (!object.Active())
        return;
    // Must come before the two ToLocal calls, which depend on the new position.
    transform.SetPosition((startPoint + endPoint) / 2);
    collider->from = transform.ToLocal(startPoint);
    collider->to = transform.ToLocal(endPoint);
    lineBolt->Draw(startPoint, endPoint);
}

void LightningLine::OnEnter(Collider& other) {
    if (!IsTargeted(targetTypes, other.object.tag))
        return;
    if (other.object.tag == GameTag::Player) {
        // The pause affects all targets: while the collider is off, nothing else is hit by the
        // lightning.
        collider->SetEnabled(false);
        freeze_.StartCountdown(hitDamageCountdown);
    }
    if (Ref<IHitbox> victim = other.object.Get<IHitbox>())
        victim->TakeHit(hitInfor, transform.Position());
}

void LightningLine::OnFrame() {
    if (collider->Enabled())
        return;
    // The pause runs only while the collider is off.
    freeze_.Countdowning();
    if (freeze_.IsTimeOut())
        collider->SetEnabled(true); // calls OnEnter for everything that touches the lightning now
}
