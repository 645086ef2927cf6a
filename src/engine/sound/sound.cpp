/*
 * Lets game objects play sounds. A SoundSource keeps its own times on the real clock, from which
 * Playing() answers, and passes each command to the mixer under its number. If there is no mixer,
 * only the times change.
 */
#include "engine/sound/sound.h"
#include "engine/sound/mixer.h"

namespace engine {

COMPONENT(SoundSource);

// Looks the recording up at once, so a wrong path throws here and not when the sound is first
// played.
Clip::Clip(std::string_view path) : path_(path) { Recording::Of(path_); }
float Clip::Length() const { return path_ == Symbol() ? 0 : Recording::Of(path_).Length(); }

void Read(const Data& from, Clip& to) {
    std::string_view path = from.AsText();
    to = path.empty() ? Clip() : Clip(path);
}

// ---- sources

// Calls `command` with the mixer, if there is one.
static void Tell(auto command) {
    if (Mixer* mixer = Mixer::current)
        command(*mixer);
}

SoundSource::SoundSource() {
    static uint32_t newest = 0;
    number_ = ++newest;
}

void SoundSource::SetClip(Clip wanted) {
    if (wanted == clip)
        return;
    Stop();
    clip = wanted;
}

void SoundSource::SetVolume(float wanted) {
    volume = wanted;
    Tell([&](Mixer& m) { m.SetVolume(number_, volume); });
}

void SoundSource::Play() {
    // Without this `paused_` would stay true, and Playing() would deny the new sound.
    if (paused_)
        Stop();
    if (!clip)
        return;
    playing_ = true;
    begun_ = Clock::real;
    Tell([&](Mixer& m) { m.Play(number_, Mixer::Own, Recording::Of(clip.Path()), loop, volume, 1); });
}

void SoundSource::PlayOneShot(Clip shot, float volumeScale) {
    if (!shot)
        return;
    // Keeps the latest end: a clip of 3 s begun at 10 ends at 13, and one of 1 s begun at 11
    // doesn't shorten that.
    shortEnd_ = std::max(shortEnd_, Clock::real + shot.Length());
    Tell([&](Mixer& m) {
        m.Play(number_, Mixer::Short, Recording::Of(shot.Path()), false, volume, volumeScale);
    });
}

bool SoundSource::Playing() const {
    return !paused_ && (Clock::real + Clock::kSlack < shortEnd_ ||
                        (playing_ && (loop || Clock::real + Clock::kSlack < begun_ + clip.Length())));
}

void SoundSource::Pause() {
    if (!Playing())
        return;
    paused_ = true;
    pausedAt_ = Clock::real;
    Tell([&](Mixer& m) { m.Pause(number_); });
}

void SoundSource::Resume() {
    if (!paused_)
        return;
    paused_ = false;
    // Moves the times on by the length of the pause. Begun at 10, paused at 12 and resumed at 20,
    // a clip counts as begun at 18, with 2 s played.
    begun_ += Clock::real - pausedAt_;
    shortEnd_ += Clock::real - pausedAt_;
    Tell([&](Mixer& m) { m.Resume(number_, loop); });
}

void SoundSource::Stop() {
    playing_ = paused_ = false;
    shortEnd_ = 0;
    Tell([&](Mixer& m) { m.Stop(number_); });
}

// The mixer knows only the number, so a loop would otherwise play on without its source.
void SoundSource::OnDestroy() { Stop(); }

} // namespace engine
