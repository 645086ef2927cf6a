/*
 * Turns Ogg Vorbis files into stereo float frames. Recording::Of keeps one Recording for each
 * path, and its constructor checks the file without decoding its sound. A Reading then hands out
 * the frames through Next: from samples that all readings of a short recording share, or from a
 * stream of its own for a long one. Because each Reading has its own position, one recording can
 * sound several times at once.
 */
#include "engine/sound/recording.h"
#include "engine/object/data.h"
#include "engine/object/files.h"
#include "engine/object/nearest.h"
#include <algorithm>
#include <cstring>
#include <unordered_map>
#include <vorbis/vorbisfile.h>

namespace engine {

// Recordings of up to two seconds are decoded as a whole. That takes 2 ms; for a piece of music it would take
// 110 ms.
static constexpr size_t kShort = 2 * Recording::kRate;

Recording& Recording::Of(Symbol path) {
    static auto& all = *new std::unordered_map<Symbol, std::unique_ptr<Recording>>;
    // If the constructor throws, the entry stays null, so the next call tries the file again. The
    // pointer keeps the Recording at one address while the map grows, which a Reading relies on.
    std::unique_ptr<Recording>& recording = all[path];
    if (!recording)
        recording.reset(new Recording(path.Text()));
    return *recording;
}

Recording::Recording(std::string_view path)
    : file_(Files::Assets() + "/sounds/" + std::string(path) + ".ogg") {
    if (!Files::Exists(file_)) {
        Nearest nearest(path);
        nearest.TryFiles(Files::Assets() + "/sounds", ".ogg");
        throw BadData("no sound '" + std::string(path) + "'" + nearest.Hint());
    }
    auto file = Reading::Open(file_);
    // Nothing resamples later: a file with 22,050 samples a second would play twice as fast.
    if (ov_info(file.get(), -1)->rate != kRate)
        throw BadData(file_ + " must have " + std::to_string(kRate) + " samples a second");
    frames_ = size_t(ov_pcm_total(file.get(), -1));
}

void Reading::Close::operator()(OggVorbis_File* file) const {
    ov_clear(file);
    delete file;
}

std::unique_ptr<OggVorbis_File, Reading::Close> Reading::Open(const std::string& file) {
    auto opened = std::make_unique<OggVorbis_File>();
    // Until this succeeds, a plain pointer owns the struct, so a failure deletes it without
    // ov_clear.
    if (ov_fopen(file.c_str(), opened.get()) != 0)
        throw BadData("no sound can be read from " + file);
    return std::unique_ptr<OggVorbis_File, Close>(opened.release());
}

Reading::Reading(Recording& recording) : recording_(&recording) {
    if (recording.frames_ > kShort) {
        stream_ = Open(recording.file_);
    } else if (recording.samples_.empty()) {
        recording.samples_.resize(recording.frames_ * 2);
        // If fewer frames than expected can be decoded, the rest stays zero, which is silence.
        Decode(*Open(recording.file_), recording.samples_.data(), recording.frames_);
    }
}

size_t Reading::Decode(OggVorbis_File& file, float* stereo, size_t frames) {
    size_t done = 0;
    while (done < frames) {
        float** channels;
        int stream;
        long got = ov_read_float(&file, &channels, int(frames - done), &stream);
        // The library may return fewer frames than asked for, hence the loop. Zero is the end and
        // a negative number an error; both keep what was decoded so far.
        if (got <= 0)
            break;
        // A mono file plays its one channel on both sides.
        const float *left = channels[0], *right = channels[ov_info(&file, -1)->channels > 1 ? 1 : 0];
        for (long i = 0; i < got; ++i, ++done) {
            stereo[done * 2] = left[i];
            stereo[done * 2 + 1] = right[i];
        }
    }
    return done;
}

size_t Reading::Next(float* stereo, size_t frames) {
    if (stream_)
        return Decode(*stream_, stereo, frames);
    // `at_` never passes `frames_`, so this can't wrap around. At the end it gives 0 until Rewind.
    frames = std::min(frames, recording_->frames_ - at_);
    std::copy_n(recording_->samples_.data() + at_ * 2, frames * 2, stereo);
    at_ += frames;
    return frames;
}

void Reading::Rewind() {
    at_ = 0;
    if (stream_)
        ov_pcm_seek(stream_.get(), 0);
}

} // namespace engine
