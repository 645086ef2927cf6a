#pragma once
#include "engine/object/symbol.h"
#include <memory>
#include <vector>

struct OggVorbis_File;

namespace engine {

// A file from assets/sounds, played in stereo. A frame is one sample for the left and one for the right, and
// there are 44,100 of them in a second.
class Recording {
public:
    static constexpr int kRate = 44100;

    // Read on first use and kept. Throws BadData when there is no such file.
    static Recording& Of(Symbol path);

    float Length() const { return float(frames_) / kRate; }

private:
    friend class Reading;
    explicit Recording(std::string_view path);

    std::string file_;
    size_t frames_;
    std::vector<float> samples_; // filled only for a short recording, when it is first played
};

// Reads a recording piece by piece. A short recording comes from memory, a long one from its file.
class Reading {
public:
    explicit Reading(Recording& recording);
    // Returns how many frames it has read: fewer at the recording's end.
    size_t Next(float* stereo, size_t frames);
    void Rewind();

private:
    struct Close {
        void operator()(OggVorbis_File* file) const;
    };
    static std::unique_ptr<OggVorbis_File, Close> Open(const std::string& file);
    static size_t Decode(OggVorbis_File& file, float* stereo, size_t frames);

    friend class Recording;
    const Recording* recording_; // another thread may read its samples, because they never change
    std::unique_ptr<OggVorbis_File, Close> stream_;
    size_t at_ = 0;
};

} // namespace engine
