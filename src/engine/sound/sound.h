#pragma once
#include "../object/object.h"

namespace engine {

// A sound from assets/sounds, by its path without ending: "effects/click".
class Clip {
public:
    Clip() = default;
    explicit Clip(std::string_view path); // throws BadData when there is none
    explicit operator bool() const { return id_; }
    std::string_view Path() const;
    float Length() const; // seconds
    friend bool operator==(Clip, Clip) = default;

private:
    friend struct Mixer;
    uint32_t id_ = 0;
};
void Read(const Data& from, Clip& to);

// Plays one clip, and any number of short ones over it. Sound knows no paused game.
class SoundSource : public Component {
public:
    Clip clip;
    float volume = 1;
    bool loop = false;
    FIELDS(Component, clip, volume, loop)

    void SetClip(Clip clip); // another one than it has stops it
    void SetVolume(float volume);
    void Play(); // from the start
    void Pause();
    void Resume(); // goes on where it paused; does nothing after Stop
    void Stop();   // the short ones too
    void PlayOneShot(Clip clip, float volumeScale = 1);
    bool Playing() const; // also while only a short one sounds; not while paused

    void OnDestroy() override;

private:
    friend struct Mixer;
    uint32_t voice_ = 0;
};

} // namespace engine
