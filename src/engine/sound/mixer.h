#pragma once
#include "engine/sound/recording.h"
#include <atomic>
#include <mutex>

namespace engine {

// Adds up all sounds that play. The sound device calls `Mix` from another thread, so a lock protects the
// sounds.
class Mixer {
public:
    // The mixer that sound sources play through. Null while the Speaker is closed.
    static inline std::atomic<Mixer*> current = nullptr;

    // A SoundSource plays one Own sound, and any number of Short ones at the same time.
    enum Part : uint8_t { Own, Short };
    // `source` is the number of a SoundSource. The sound's volume is `volume` * `scale`.
    void Play(uint32_t source, Part part, Recording& recording, bool loop, float volume, float scale);
    void Pause(uint32_t source);
    void Resume(uint32_t source, bool loop);
    void Stop(uint32_t source);
    void SetVolume(uint32_t source, float volume);

    void Mix(float* stereo, size_t frames);
    bool IsSilent(); // whether no sound was heard at the end of the last Mix

private:
    struct Voice {
        uint32_t source;
        Part part;
        Reading reading;
        bool loop;
        float volume, scale;
        size_t wait = 0; // frames of silence before it begins
        bool paused = false, stopped = false;
        float level = 0; // the present volume; it changes within 5 ms, because a sudden change makes a noise
        bool AddTo(float* stereo, size_t frames, std::vector<float>& room); // false when the sound is over
    };
    template <class F> void Each(uint32_t source, F change);

    std::mutex lock_;
    std::vector<Voice> voices_;
    std::vector<float> room_;
};

// The system's sound device. It is opened in the background, because that may take most of a second. Without
// a device the game runs silently.
struct Speaker {
    static void Open(); // if called again, tries once more if there is no device or it was lost
    static void Close();
    // A new sound waits for so long. Otherwise all sounds would begin with the frames that the device asks for
    // next, and a fast gun would limp.
    static size_t FramesSinceAsked();
    static inline std::atomic<bool> silent = false; // pauses all sounds
};

} // namespace engine
