#pragma once
#include "engine/object/object.h"

namespace engine {

// A sound from assets/sounds, by its path without the file's ending: "effects/click".
class Clip {
public:
    Clip() = default;
    explicit Clip(std::string_view path); // throws BadData if there is no such sound
    explicit operator bool() const { return path_ != Symbol(); }
    std::string_view Path() const { return path_.Text(); }
    float Length() const; // seconds
    friend bool operator==(Clip, Clip) = default;

private:
    Symbol path_;
};
void Read(const Data& from, Clip& to);

// Plays one clip, and with PlayOneShot any number of others at the same time. Sounds go on while the game is
// paused. Playing() also works without a sound device, because it only needs the clip's length.
class SoundSource : public Component {
public:
    Clip clip;
    float volume = 1;
    bool loop = false;
    FIELDS(Component, clip, volume, loop)
    SoundSource();

    void SetClip(Clip wanted); // a different clip stops the one that plays
    void SetVolume(float wanted);
    void Play(); // plays the clip from its start
    void Pause();
    void Resume(); // goes on where it paused; does nothing after Stop
    void Stop();   // also stops the clips of PlayOneShot
    void PlayOneShot(Clip clip, float volumeScale = 1);
    bool Playing() const; // true also while only a clip of PlayOneShot plays; false while paused

    void OnDestroy() override;

private:
    uint32_t number_; // identifies it in the mixer
    bool playing_ = false, paused_ = false;
    double begun_ = 0, pausedAt_ = 0, shortEnd_ = 0;
};

} // namespace engine
