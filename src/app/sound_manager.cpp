/*
 * Plays the music and the sound effects, and keeps the player's sound switches and volumes in the
 * preferences. The static methods can be called without a manager: settings are still saved, but
 * nothing sounds. Music goes through one source, and a single fade routine changes its volume over
 * time, so a new fade replaces the old one. Effects share one source, where priorities decide
 * which is heard, or get a pooled copy each, so that they overlap. The player's shots have a third
 * source.
 */
#include "app/sound_manager.h"
#include "app/preferences.h"
#include "foundation/random_helper.h"

COMPONENT(SoundManager);

// PlayEffect takes its duplicates from this pool, so it must be registered before the first
// effect.
void SoundManager::OnAwake() { RegisterPool(soundEffect, 10); }

Clip SoundManager::AnyOf(const std::vector<Clip>& clips) { return RandomHelper::RandomInCollection(clips); }

// Picks a piece at random, but not the one that was played last if there is another.
Clip SoundManager::AnotherOf(const std::vector<Clip>& pieces) {
    // The memory is kept by the list's address, so each list has its own last piece, and callers
    // must pass a lasting list, not a temporary copy. With pieces A, B and C, and B played last,
    // the choice is between A and C. A list with a single piece repeats it.
    Clip& last = lastPieces_[&pieces];
    std::vector<Clip> others = pieces;
    std::erase(others, last);
    return last = AnyOf(others.empty() ? pieces : others);
}

// ---- the player's switches --------------------------------------------------------------------------------

static constexpr const char *kMusic = "BackgroundMusicEnable", *kMusicVolume = "BackgroundMusicVolume",
                            *kEffects = "SoundEffectEnable", *kEffectsVolume = "SoundEffectVolume",
                            *kVibrate = "VibrateEnable", *kNotify = "NotificationEnable";

float SoundManager::BackgroundVolume() { return Preferences::GetFloat(kMusicVolume, 1); }
float SoundManager::SoundEffectVolume() { return Preferences::GetFloat(kEffectsVolume, 1); }
// Both the switch and the volume count: at volume 0 the music is off, although the stored switch
// may still be on.
bool SoundManager::BackgroundMusicEnable() {
    return GamePrefData::GetBool(kMusic, true) && BackgroundVolume() > 0;
}
bool SoundManager::SoundEffectEnable() {
    return GamePrefData::GetBool(kEffects, true) && SoundEffectVolume() > 0;
}
void SoundManager::SetSoundEffectEnable(bool enable) { GamePrefData::SetBool(kEffects, enable); }

void SoundManager::SetBackgroundMusicEnable(bool enable) {
    // Compares the stored switch, not BackgroundMusicEnable, which is also false at volume 0.
    // Setting the same value again leaves the music as it is.
    if (enable == GamePrefData::GetBool(kMusic, true))
        return;
    GamePrefData::SetBool(kMusic, enable);
    if (!enable)
        PauseBackgroundMusic();
    else if (Initialized())
        registered->StartMusic(0.5f, {});
}

void SoundManager::ToggleSound() {
    bool on = !SoundEffectEnable();
    SetSoundEffectEnable(on); // must come first, because music starts only while effects are on
    SetBackgroundMusicEnable(on);
}

bool SoundManager::VibrateEnable() { return GamePrefData::GetBool(kVibrate, true); }
void SoundManager::SetVibrateEnable(bool enable) { GamePrefData::SetBool(kVibrate, enable); }
bool SoundManager::NotificationEnable() { return GamePrefData::GetBool(kNotify, true); }
void SoundManager::SetNotificationEnable(bool enable) { GamePrefData::SetBool(kNotify, enable); }

static void SetVolume(const char* key, float volume, const Ref<SoundSource>& source) {
    // Clamped before it is stored, so a volume of 1.4 is saved as 1. Without a manager the source
    // is empty, and the volume is only saved.
    volume = Clamp01(volume);
    Preferences::SetFloat(key, volume);
    if (source)
        source->SetVolume(volume);
}
void SoundManager::SetBackgroundVolume(float volume) {
    SetVolume(kMusicVolume, volume, Initialized() ? registered->backgroundMusic : nullptr);
}
void SoundManager::SetSoundEffectVolume(float volume) {
    SetVolume(kEffectsVolume, volume, Initialized() ? registered->soundEffect : nullptr);
}

// ---- music ------------------------------------------------------------------------------------------------

// Sets the clip even while music is off, so that it plays when the player turns music on. If the clip is
// playing already, it goes on.
void SoundManager::PlayMusic(Clip clip, float volume, MusicStart start) {
    if (fade_.Running()) // an interrupted fade must not leave the music too quiet
        backgroundMusic->SetVolume(BackgroundVolume() * volume);
    fade_.Stop();
    backgroundMusic->SetClip(clip);
    StartMusic(volume, start);
}

void SoundManager::StartMusic(float volume, MusicStart start) {
    // Music that is playing keeps its place and its volume. Music needs both switches on, so
    // turning effects off also keeps new music from starting.
    if (!BackgroundMusicEnable() || !SoundEffectEnable() || backgroundMusic->Playing())
        return;
    backgroundMusic->loop = start.loop;
    // Must be set before each start, because a fade-out leaves the source at volume 0. For
    // example, a player's volume of 0.5 and a piece's volume of 0.8 give 0.4.
    backgroundMusic->SetVolume(start.fadein ? 0 : BackgroundVolume() * volume);
    if (start.resume)
        backgroundMusic->Resume();
    else
        backgroundMusic->Play();
    if (start.fadein)
        Fade(0, BackgroundVolume(), start.fadeDuration, {});
}

// The piece and its volume are given as member pointers, because the static callers have no
// manager to read them from. They are looked up only once a manager is found.
void SoundManager::PlayMusic(OneClip piece, Number volume, MusicStart start) {
    if (SoundManager* manager = registered.Find())
        manager->PlayMusic(manager->*piece, manager->*volume, start);
}
void SoundManager::PlayMusic(Clips pieces, Number volume, MusicStart start) {
    if (SoundManager* manager = registered.Find())
        manager->PlayMusic(manager->AnotherOf(manager->*pieces), manager->*volume, start);
}

void SoundManager::PlayBackgroundHome(MusicStart start) {
    PlayMusic(&SoundManager::homeBGSounds, &SoundManager::homeVolume, start);
}
void SoundManager::PlayBackgroundIngame(MusicStart start) {
    PlayMusic(&SoundManager::ingameBGSounds, &SoundManager::ingameVolume, start);
}
void SoundManager::PlayBackgroundBoss(MusicStart start) {
    PlayMusic(&SoundManager::bossBGSounds, &SoundManager::bossVolume, start);
}
void SoundManager::PlayBackgroundSupport(MusicStart start) {
    PlayMusic(&SoundManager::supportBGSound, &SoundManager::supportVolume, start);
}
void SoundManager::PlayBackgroundWin(MusicStart start) {
    start.loop = false;
    // PlayMusic sets the clip even while music is off. Without this check, the win sound would
    // replace the waiting piece, and would play when the player turns music on later.
    if (BackgroundMusicEnable())
        PlayMusic(&SoundManager::winSound, &SoundManager::winVolume, start);
}
void SoundManager::PlayBackgroundLose(MusicStart start) {
    start.loop = false;
    if (BackgroundMusicEnable())
        PlayMusic(&SoundManager::loseSound, &SoundManager::loseVolume, start);
}

void SoundManager::PauseBackgroundMusic(bool fadeout, float fadeDuration) {
    if (!Initialized() || !registered->backgroundMusic->Playing())
        return;
    auto pause = [] { registered->backgroundMusic->Pause(); };
    if (fadeout)
        registered->Fade(registered->backgroundMusic->volume, 0, fadeDuration, pause);
    else
        pause();
}

void SoundManager::StopBackgroundMusic(bool fadeout, float fadeDuration, Action<> onComplete) {
    // If nothing is playing, there is nothing to wait for, so onComplete runs at once, before this
    // method returns. Callers must be ready for that.
    if (!Initialized() || !registered->backgroundMusic->Playing()) {
        onComplete();
        return;
    }
    // Keeps its own copy of onComplete, because after a fade it runs many frames later, when the
    // parameter is gone.
    auto stop = [onComplete] {
        registered->backgroundMusic->Stop();
        onComplete();
    };
    if (fadeout)
        registered->Fade(registered->backgroundMusic->volume, 0, fadeDuration, stop);
    else
        stop();
}

// The sound repeats until it is ended, so the caller must keep the source and pass it to StopLoop.
// Without a manager the result is empty, which StopLoop accepts. Each loop is an object of its
// own, so several can sound beside the music.
Ref<SoundSource> SoundManager::Loop(Clip clip) {
    if (!Initialized())
        return {};
    Ref<SoundSource> source = Object::New("loop", &registered->object)->Add<SoundSource>();
    source->loop = true;
    source->SetVolume(BackgroundVolume());
    source->SetClip(clip);
    source->Play();
    return source;
}

void SoundManager::StopLoop(const Ref<SoundSource>& source) {
    if (source)
        source->object.Destroy();
}

// Stopping the old fade also drops its last step. If music starts while a fade-out runs, the pause
// or stop that was to follow must not silence it.
void SoundManager::Fade(float from, float to, float duration, Action<> then) {
    fade_.Stop();
    fade_ = StartRoutine(FadeSteps(from, to, duration, std::move(then)));
}

Routine SoundManager::FadeSteps(float from, float to, float duration, Action<> then) {
    // The time is added before the volume is set, so the first step already moves: with a duration
    // of 0.5 and a frame of 0.1, it is a fifth of the way. A duration of 0 skips the loop and sets
    // the final volume at once.
    for (float t = 0; t < duration;) {
        t += Clock::delta;
        backgroundMusic->SetVolume(Lerp(from, to, t / duration));
        co_await NextFrame();
    }
    backgroundMusic->SetVolume(to);
    then();
}

// ---- effects ----------------------------------------------------------------------------------------------

// Limits how often a frequent effect sounds.
struct Throttle {
    double last = -1;
    bool Allows(double gap = 0.3) {
        // The negative start value means that nothing has sounded yet, so the first call passes.
        // After a sound at 10.0 with a gap of 0.3, a call at 10.2 is refused and one at 10.4
        // passes. A refused call doesn't change the time, so constant calls can't silence the
        // effect for good.
        if (last >= 0 && Clock::now - last <= gap)
            return false;
        last = Clock::now;
        return true;
    }
};

void SoundManager::PlayEffect(Clip clip, WhenBusy whenBusy, float scaleVolume, int priority) {
    if (!clip || !SoundEffectEnable())
        return;
    Ref<SoundSource> source = soundEffect;
    if (whenBusy == WhenBusy::Duplicate) {
        source = Spawn(soundEffect, &object);
        // Counts real time, so the copy returns to the pool even while the game's time stands
        // still. Duplicates neither check nor change the priority of the shared source.
        source->AfterReal(clip.Length(), [source] { Recycle(source); });
    } else {
        if (source->Playing()) {
            // A lower number is more important. While an effect of priority 1 sounds, one of
            // priority 2 is dropped, but one of priority 1 or 0 replaces it. Skip gives way to
            // whatever the shared source is playing, not just to the same effect.
            if (whenBusy == WhenBusy::Skip || soundingPriority_ < priority)
                return;
            source->Stop();
        }
        soundingPriority_ = priority;
    }
    source->PlayOneShot(clip, SoundEffectVolume() * scaleVolume);
}

void SoundManager::PlayEffect(OneClip effect, WhenBusy whenBusy, float scaleVolume, Priority priority) {
    // Without a priority the effect counts as 0, so an effect with a positive priority can't cut
    // it off.
    if (SoundManager* manager = registered.Find())
        manager->PlayEffect(manager->*effect, whenBusy, scaleVolume, priority ? manager->*priority : 0);
}

void SoundManager::PlaySoundEffect(Clip clip, WhenBusy whenBusy, float scaleVolume, int priority) {
    if (SoundManager* manager = registered.Find())
        manager->PlayEffect(clip, whenBusy, scaleVolume, priority);
}

// Quick taps neither pile up nor cut each other off.
void SoundManager::PlayClickEffect() { PlayEffect(&SoundManager::clickEffect, WhenBusy::Skip); }
void SoundManager::PlayToast() { PlayEffect(&SoundManager::toast, WhenBusy::Skip); }
void SoundManager::PlayReward() { PlayEffect(&SoundManager::reward, WhenBusy::Duplicate); }
void SoundManager::PlayWarning() { PlayEffect(&SoundManager::warning, WhenBusy::Duplicate); }
void SoundManager::PlayHeartBeat() { PlayEffect(&SoundManager::heartBeat, WhenBusy::Duplicate); }
void SoundManager::PlayRandomMod() { PlayEffect(&SoundManager::randomMod, WhenBusy::Duplicate); }
void SoundManager::PlayShieldBreak() { PlayEffect(&SoundManager::shieldBreak, WhenBusy::Duplicate); }
void SoundManager::PlayBossDestroy() {
    PlayEffect(&SoundManager::bossDestroy, WhenBusy::Override, 1, &SoundManager::bossDestroyPriority);
}
void SoundManager::PlayShipDestroy() {
    PlayEffect(&SoundManager::shipDestroy, WhenBusy::Override, 1, &SoundManager::shipDestroyPriority);
}
void SoundManager::PlayChipTake() {
    PlayEffect(&SoundManager::chipTake, WhenBusy::Override, 1, &SoundManager::chipTakePriority);
}
void SoundManager::PlayHealTake() {
    PlayEffect(&SoundManager::healTake, WhenBusy::Override, 1, &SoundManager::healTakePriority);
}
void SoundManager::PlayLevelup() {
    PlayEffect(&SoundManager::levelUp, WhenBusy::Override, 1, &SoundManager::levelUpPriority);
}
void SoundManager::PlayChooseMod() {
    // The scale is multiplied by the player's volume: at 0.5, this plays at 0.175.
    PlayEffect(&SoundManager::chooseMod, WhenBusy::Override, 0.35f, &SoundManager::chooseModPriority);
}

void SoundManager::PlayBulletDestroy() {
    static Throttle throttle;
    if (throttle.Allows())
        PlayEffect(&SoundManager::bulletDestroy, WhenBusy::Duplicate);
}
void SoundManager::PlayShieldTakehit() {
    static Throttle throttle;
    if (throttle.Allows())
        PlayEffect(&SoundManager::shieldTakeHit, WhenBusy::Duplicate);
}
void SoundManager::PlayShipTakeHit() {
    static Throttle throttle;
    if (throttle.Allows())
        PlayEffect(&SoundManager::shipTakeHit, WhenBusy::Duplicate);
}
void SoundManager::PlayEnemyDestroy() {
    static Throttle throttle;
    SoundManager* manager = registered.Find();
    // The manager is checked first, so that a call without one doesn't use up the gap.
    if (manager && throttle.Allows())
        manager->PlayEffect(AnyOf(manager->enemyDestroys), WhenBusy::Duplicate);
}

// Ships fire all the time, so their shots have a sound source of their own, and ignore the volume of the
// effects.
void SoundManager::PlayShotPlayer(int shipIndex) {
    static Throttle throttle;
    SoundManager* manager = registered.Find();
    if (!manager || shipIndex < 0 || shipIndex >= int(manager->playerShotSounds.size()) ||
        !SoundEffectEnable())
        return;
    const PlayerShot& shot = manager->playerShotSounds[size_t(shipIndex)];
    // The gap comes from the ship's own data, but the ships share one throttle. It is asked last,
    // so a call with a bad index or with effects off doesn't delay the next shot's sound.
    if (!throttle.Allows(shot.deltaTime))
        return;
    manager->playerSound->SetVolume(shot.volume);
    if (shot.isPlayOneShot) {
        manager->playerSound->PlayOneShot(shot.clip);
    } else {
        manager->playerSound->SetClip(shot.clip);
        manager->playerSound->Play();
    }
}
