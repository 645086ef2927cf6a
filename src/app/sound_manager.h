#pragma once
// Music and effects by name. These functions may be called at any time: without a manager, or while sound is
// off, they play nothing. This class also decides which effects interrupt others, overlap, or are left out
// when they come too often.
#include "foundation/singleton.h"
#include <map>

// How a piece of music begins.
struct MusicStart {
    bool resume = false; // resumes this piece if it is paused, but never starts it
    bool fadein = false;
    float fadeDuration = 1;
    bool loop = true;
};

class SoundManager : public SingletonBindAlive<SoundManager> {
public:
    struct PlayerShot { // the sound of one ship's shots
        Clip clip;
        float volume = 1;
        bool isPlayOneShot = true;
        float deltaTime = 0.06f; // the minimum seconds between two shot sounds
        RECORD(clip, volume, isPlayOneShot, deltaTime)
    };

    std::vector<Clip> homeBGSounds, ingameBGSounds, bossBGSounds, enemyDestroys;
    Clip supportBGSound, winSound, loseSound;
    float homeVolume = 1, ingameVolume = 1, bossVolume = 1, supportVolume = 1, winVolume = 1, loseVolume = 1;
    Clip clickEffect, bulletDestroy, shieldTakeHit, shieldBreak, shipTakeHit, bossDestroy, shipDestroy,
        chipTake, healTake, levelUp, randomMod, chooseMod, toast, reward, warning, heartBeat;
    // An effect may interrupt another effect whose priority number is the same or larger.
    int bossDestroyPriority = 0, shipDestroyPriority = 0, chipTakePriority = 0, healTakePriority = 0,
        levelUpPriority = 0, chooseModPriority = 0;
    std::vector<PlayerShot> playerShotSounds;
    Need<SoundSource> backgroundMusic, soundEffect, playerSound;
    FIELDS(SingletonBindAlive<SoundManager>, homeBGSounds, ingameBGSounds, bossBGSounds, enemyDestroys,
           supportBGSound, winSound, loseSound, homeVolume, ingameVolume, bossVolume, supportVolume,
           winVolume, loseVolume, clickEffect, bulletDestroy, shieldTakeHit, shieldBreak, shipTakeHit,
           bossDestroy, shipDestroy, chipTake, healTake, levelUp, randomMod, chooseMod, toast, reward,
           warning, heartBeat, bossDestroyPriority, shipDestroyPriority, chipTakePriority, healTakePriority,
           levelUpPriority, chooseModPriority, playerShotSounds, backgroundMusic, soundEffect, playerSound)

    // ---- the player's switches
    static bool BackgroundMusicEnable();
    static void SetBackgroundMusicEnable(bool enable);
    static bool SoundEffectEnable();
    static void SetSoundEffectEnable(bool enable);
    static void ToggleSound(); // effects and music together
    static bool VibrateEnable();
    static void SetVibrateEnable(bool enable);
    static bool NotificationEnable();
    static void SetNotificationEnable(bool enable);
    static float BackgroundVolume();
    static void SetBackgroundVolume(float volume);
    static float SoundEffectVolume();
    static void SetSoundEffectVolume(float volume);

    // ---- music: one piece at a time
    static void PlayBackgroundHome(MusicStart start = {});
    static void PlayBackgroundIngame(MusicStart start = {});
    static void PlayBackgroundBoss(MusicStart start = {});
    static void PlayBackgroundSupport(MusicStart start = {});
    static void PlayBackgroundWin(MusicStart start = {});
    static void PlayBackgroundLose(MusicStart start = {});
    static void PauseBackgroundMusic(bool fadeout = false, float fadeDuration = 1);
    static void StopBackgroundMusic(bool fadeout = false, float fadeDuration = 1, Action<> onComplete = {});
    // Plays another loop beside the music, even while sound is off, until StopLoop is called for it.
    static Ref<SoundSource> Loop(Clip clip);
    static void StopLoop(const Ref<SoundSource>& source);

    // ---- effects
    enum class WhenBusy {
        Skip,
        // Replaces the playing effect. But if the playing effect is more important (has a smaller
        // `priority`), the new one isn't played.
        Override,
        Duplicate // always plays to its end, on a source of its own
    };
    static void PlaySoundEffect(Clip clip, WhenBusy whenBusy, float scaleVolume = 1, int priority = 0);
    static void PlayClickEffect();
    static void PlayBulletDestroy();
    static void PlayShieldTakehit();
    static void PlayShieldBreak(); // when the ship's shield breaks
    static void PlayShipTakeHit();
    static void PlayEnemyDestroy();
    static void PlayBossDestroy();
    static void PlayShipDestroy();
    static void PlayChipTake();
    static void PlayHealTake();
    static void PlayLevelup();
    static void PlayRandomMod();
    static void PlayChooseMod();
    static void PlayToast();
    static void PlayReward();
    static void PlayWarning();
    static void PlayHeartBeat();
    static void PlayShotPlayer(int shipIndex);

    void OnAwake() override;

private:
    using Clips = std::vector<Clip> SoundManager::*;
    using OneClip = Clip SoundManager::*;
    using Number = float SoundManager::*;
    using Priority = int SoundManager::*;

    static void PlayMusic(Clips pieces, Number volume, MusicStart start);
    static void PlayMusic(OneClip piece, Number volume, MusicStart start);
    void PlayMusic(Clip clip, float volume, MusicStart start);
    void StartMusic(float volume, MusicStart start);
    void Fade(float from, float to, float duration, Action<> then);
    Routine FadeSteps(float from, float to, float duration, Action<> then);
    static void PlayEffect(OneClip effect, WhenBusy whenBusy, float scaleVolume = 1,
                           Priority priority = nullptr);
    void PlayEffect(Clip clip, WhenBusy whenBusy, float scaleVolume = 1, int priority = 0);
    static Clip AnyOf(const std::vector<Clip>& clips);
    Clip AnotherOf(const std::vector<Clip>& pieces);

    RoutineRef fade_;          // only one fade at a time: an old one must not silence new music
    int soundingPriority_ = 0; // the priority of the newest effect on `soundEffect`
    std::map<const std::vector<Clip>*, Clip> lastPieces_;
};
