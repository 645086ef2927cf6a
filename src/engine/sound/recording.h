#pragma once
#include "engine/object/symbol.h"
#include <memory>
#include <vector>

struct OggVorbis_File;

namespace engine {

// A file of assets/sounds: 44,100 frames a second, heard as left and right.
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
    std::vector<float> samples_; // of a short one, from its first reading on
};

// One pass through a recording. A short one is read from memory, a long one from its file, piece by piece.
class Reading {
public:
    explicit Reading(Recording& recording);
    size_t Next(float* stereo, size_t frames); // fewer at the end
    void Rewind();

private:
    struct Close {
        void operator()(OggVorbis_File* file) const;
    };
    static std::unique_ptr<OggVorbis_File, Close> Open(const std::string& file);
    static size_t Decode(OggVorbis_File& file, float* stereo, size_t frames);

    friend class Recording;
    const Recording* recording_; // whose samples, once read, never change
    std::unique_ptr<OggVorbis_File, Close> stream_;
    size_t at_ = 0;
};

} // namespace engine
