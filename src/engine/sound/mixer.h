#pragma once
#include "engine/sound/recording.h"
#include <atomic>
#include <mutex>

namespace engine {

// Adds voices up. The game starts and stops them, another thread may call `Mix`; a short lock lies between.
// It answers no questions: what plays, and how long, the game knows by its own clock, heard or not.
class Mixer {
public:
    // The mixer that sound sources play through. Null when there is no sound device.
    static inline std::atomic<Mixer*> current = nullptr;

    // `source` stands for one SoundSource. Its own clip plays once at a time, short ones over it at `scale`.
    enum Part : uint8_t { Own, Short };
    void Play(uint32_t source, Part part, Recording& recording, bool loop, float volume, float scale);
    void Pause(uint32_t source);
    void Resume(uint32_t source, bool loop);
    void Stop(uint32_t source);
    void SetVolume(uint32_t source, float volume);

    void Mix(float* stereo, size_t frames);

private:
    struct Voice {
        uint32_t source;
        Part part;
        Reading reading;
        bool loop;
        float volume, scale;
        bool paused = false, stopped = false;
        float level = 0; // moves to where it should be within 5 ms: a jump would click
        bool AddTo(float* stereo, size_t frames, std::vector<float>& room); // false: it is over
    };
    template <class F> void Each(uint32_t source, F change);

    std::mutex lock_;
    std::vector<Voice> voices_;
    std::vector<float> room_;
};

// The system's sound device. It opens in the background, which may take most of a second; without one the
// game runs silently.
struct Speaker {
    static void Open();
    static void Close();
    static inline std::atomic<bool> silent = false; // all sound stands still
};

} // namespace engine
