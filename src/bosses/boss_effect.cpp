/*
 * Plays a boss's rage and death effects. StartBreakEffect stores the start time in rageBegan_, and
 * from it Updating works out the size of the heart, the flash and the beat sound, so the three
 * stay in step until EndBreakEffect resets it. At death, StartPreDieBoss delays its callback while
 * the boss breaks apart, and Burst adds the explosion.
 */
#include "bosses/boss_effect.h"
#include "app/sound_manager.h"
#include "combat/game_loader.h"
#include "combat/run.h"
#include "combat/view/camera_shake_manager.h"
#include "combat/view/slow_time.h"

COMPONENT(BossEffect);

static constexpr double kHeartSeconds = 0.95;

void BossEffect::PreloadIngame() {
    EnemyEffect::PreloadIngame();
    RegisterPool(boom, 1);
}

void BossEffect::Initialize() {
    EnemyEffect::Initialize();
    rageBegan_ = -1;
    rageMove.ResetState();
    heart->object.SetActive(false);
    if (preDieBoss)
        preDieBoss->SetActive(false);
}

// ---- rage -------------------------------------------------------------------------------------------------

void BossEffect::StartBreakEffect() {
    rageBegan_ = Clock::now;
    beats_ = 0;
    Tween::KillAll(*heart); // the light of the last rage may still be fading
    heart->object.SetActive(true);
    rageMove.Play();
    breakParticle->Play();
    CameraShakeManager::ShakeCamera(CameraShakeType::Normal);
}

void BossEffect::EndBreakEffect() {
    // Must be reset, or Updating would keep setting the scale and the flash against the fade
    // below.
    rageBegan_ = -1;
    Tween::Scale(*heart, {}, 0.3f);
    rageMove.GlideBack(0.3f);
    SetFlash(0);
}

void BossEffect::Rush(bool rushes) {
    Stretch(rushes);
    for (const Ref<Trail>& trail : trails)
        trail->SetEnabled(rushes);
}

// How strong the heartbeat is, from 0 to 1. Two beats follow each other, then there is a pause.
static float Heartbeat(double seconds) {
    auto beat = [&](double at) {
        // Adding one period keeps the argument of fmod positive for a beat that is still to come.
        float since = float(std::fmod(seconds + kHeartSeconds - at, kHeartSeconds));
        // Rises within 0.04 seconds, then dies away; without the rise the light would jump.
        return std::exp(-9 * since) * std::min(since / 0.04f, 1.0f);
    };
    // At 0.29 seconds the first beat has sunk to about 0.07 and the second adds 0.7 * 0.70, which
    // gives about 0.56.
    return std::min(beat(0) + 0.7f * beat(0.25), 1.0f);
}

void BossEffect::Updating() {
    EnemyEffect::Updating();
    if (rageBegan_ < 0)
        return;
    double seconds = Clock::now - rageBegan_;
    // The sound plays once for each pair of beats: at 0 seconds, at 0.95, at 1.9.
    if (seconds >= beats_ * kHeartSeconds) {
        ++beats_;
        if (!Run::Current().IsTest())
            SoundManager::PlayHeartBeat();
    }
    float beat = Heartbeat(seconds);
    heart->SetLocalScale(0.85f + 0.35f * beat);
    SetFlash(0.1f + 0.6f * beat);
}

// ---- death ------------------------------------------------------------------------------------------------

void BossEffect::StartPreDieBoss(Action<> onComplete) {
    if (!preDieBoss)
        return onComplete();
    SlowTime::Start(0.35f, 0.8f);
    CameraShakeManager::ShakeCamera(CameraShakeType::Normal);
    preDieBoss->SetActive(true);
    After(preDieTime, std::move(onComplete));
}

void BossEffect::Burst() {
    SlowTime::Start(0.4f, 0.8f);
    GameLoader::Instance()->SpawnEffectExplosion(boom, transform.Position());
}
