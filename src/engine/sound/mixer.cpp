#include "engine/sound/mixer.h"
#include "engine/object/log.h"
#include <SDL.h>
#include <algorithm>
#include <cmath>
#include <future>
#include <string_view>
#include <utility>

namespace engine {

// The most that a volume changes from one sample to the next.
static constexpr float kRamp = 1 / (0.005f * Recording::kRate);

void Mixer::Play(uint32_t source, Part part, Recording& recording, bool loop, float volume, float scale) {
    // This may decode the whole file, so it happens before the lock is taken.
    Voice voice{source, part, Reading(recording), loop, volume, scale};
    std::lock_guard guard(lock_);
    if (part == Own)
        for (Voice& old : voices_)
            old.stopped |= old.source == source && old.part == Own;
    voice.wait = Speaker::FramesSinceAsked();
    voices_.push_back(std::move(voice));
}

template <class F> void Mixer::Each(uint32_t source, F change) {
    std::lock_guard guard(lock_);
    for (Voice& voice : voices_)
        if (voice.source == source)
            change(voice);
}
void Mixer::Pause(uint32_t source) {
    Each(source, [](Voice& v) { v.paused = true; });
}
void Mixer::Resume(uint32_t source, bool loop) {
    Each(source, [=](Voice& v) {
        v.paused = false;
        v.loop = loop && v.part == Own;
    });
}
void Mixer::Stop(uint32_t source) {
    Each(source, [](Voice& v) { v.stopped = true; });
}
void Mixer::SetVolume(uint32_t source, float volume) {
    Each(source, [=](Voice& v) { v.volume = volume; });
}

bool Mixer::Voice::AddTo(float* stereo, size_t frames, std::vector<float>& room) {
    const size_t waits = std::min(wait, frames);
    wait -= waits;
    stereo += waits * 2;
    frames -= waits;
    bool silent = paused || stopped || Speaker::silent;
    float wanted = silent ? 0 : volume * scale;
    // Reads a paused sound only while it fades out. Resume continues from there.
    if (silent)
        frames = std::min(frames, size_t(std::ceil(level / kRamp)));
    size_t read = reading.Next(room.data(), frames);
    while (loop && read < frames) {
        reading.Rewind();
        size_t more = reading.Next(room.data() + read * 2, frames - read);
        if (more == 0)
            break;
        read += more;
    }
    for (size_t i = 0; i < read; ++i) {
        level += std::clamp(wanted - level, -kRamp, kRamp);
        stereo[i * 2] += room[i * 2] * level;
        stereo[i * 2 + 1] += room[i * 2 + 1] * level;
    }
    return read == frames && !(stopped && level == 0);
}

// A soft limiter: linear up to 0.8, then bent so that it never exceeds 1.
static float SoftClip(float x) {
    constexpr float kKnee = 0.8f, kRest = 1 - kKnee;
    float size = std::abs(x);
    return size <= kKnee ? x : std::copysign(kKnee + kRest * std::tanh((size - kKnee) / kRest), x);
}

void Mixer::Mix(float* stereo, size_t frames) {
    std::fill_n(stereo, frames * 2, 0.0f);
    std::lock_guard guard(lock_);
    room_.resize(std::max(room_.size(), frames * 2));
    std::erase_if(voices_, [&](Voice& voice) { return !voice.AddTo(stereo, frames, room_); });
    for (size_t i = 0; i < frames * 2; ++i)
        stereo[i] = SoftClip(stereo[i]);
}

bool Mixer::IsSilent() {
    std::lock_guard guard(lock_);
    return std::ranges::all_of(voices_, [](const Voice& voice) { return voice.level == 0; });
}

// ---- the device

static std::future<void> opening;
static SDL_AudioDeviceID device;
// Takes the place of a missing device, so that the sounds go on unheard until there is a device.
static constexpr std::string_view kSilentDriver = "dummy";
// True if any loudspeaker was removed after `device` was opened. SDL doesn't always say which one it was.
static std::atomic<bool> removed;

// How many frames the device asks for at once. They last 23 ms. With half as many, sound stutters on a busy
// computer; with twice as many, shots are heard late.
static constexpr size_t kBuffer = 1024;
// When the device last asked for sound, in milliseconds; 0 without a device.
static std::atomic<uint64_t> asked;

size_t Speaker::FramesSinceAsked() {
    return asked ? std::min(size_t(SDL_GetTicks64() - asked) * Recording::kRate / 1000, kBuffer) : 0;
}

// SDL calls this from any thread.
static int NoteRemoval(void*, SDL_Event* event) {
    if (event->type == SDL_AUDIODEVICEREMOVED && !event->adevice.iscapture)
        removed = true;
    return 0;
}

// Opens a device. If `driver` is null, SDL chooses the driver. Initialises the driver each time, because it
// can't connect again to a sound server that has restarted.
static bool OpenWith(const char* driver, Mixer& mixer) {
    SDL_AudioSpec wanted{};
    wanted.freq = Recording::kRate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = kBuffer;
    wanted.userdata = &mixer;
    wanted.callback = [](void* mixer, Uint8* bytes, int size) {
        asked = SDL_GetTicks64();
        static_cast<Mixer*>(mixer)->Mix(reinterpret_cast<float*>(bytes), size_t(size) / (2 * sizeof(float)));
    };
    SDL_ResetHint(SDL_HINT_AUDIODRIVER); // otherwise SDL may choose the driver of the last call again
    const bool ready = SDL_AudioInit(driver) == 0;
    removed = false; // SDL has closed the old device by now, so no event of that device can follow
    // SDL may have dropped the watch. Removing it first makes sure that there is only one.
    SDL_DelEventWatch(NoteRemoval, nullptr);
    SDL_AddEventWatch(NoteRemoval, nullptr);
    device = ready ? SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0) : 0;
    if (device)
        SDL_PauseAudioDevice(device, 0);
    return device;
}

static void OpenDevice(Mixer& mixer) {
    if (!OpenWith(nullptr, mixer)) {
        LogInfo(std::string("no sound: ") + SDL_GetError());
        if (!OpenWith(kSilentDriver.data(), mixer))
            Mixer::current = nullptr;
    }
    SDL_TLSCleanup(); // frees SDL's data of this thread, because SDL didn't start the thread
}

static bool IsLost() {
    SDL_PumpEvents(); // SDL may report a removed device only now
    return device && (removed || SDL_GetCurrentAudioDriver() == kSilentDriver);
}

void Speaker::Open() {
    auto isOpen = [] { return opening.wait_for(std::chrono::seconds(0)) == std::future_status::ready; };
    if (opening.valid() && !(isOpen() && IsLost()))
        return;
    static Mixer& mixer = *new Mixer;
    Mixer::current = &mixer; // sounds can start from now on; they are heard as soon as the device is open
    opening = std::async(std::launch::async, OpenDevice, std::ref(mixer));
}

void Speaker::Close() {
    Mixer* mixer = Mixer::current.exchange(nullptr);
    if (!opening.valid())
        return;
    opening.get();
    silent = true; // fades all sounds out, because a sudden end makes a noise
    // In milliseconds. A busy machine mixes the fade late, and a device that hangs never asks for it.
    constexpr int kLongestWait = 500;
    for (int waited = 0; mixer && !mixer->IsSilent() && waited < kLongestWait; ++waited)
        SDL_Delay(1);
    constexpr uint32_t kHeard = 50; // milliseconds until the loudspeaker has played the fade
    SDL_Delay(kHeard);
    SDL_AudioQuit(); // when this returns, no thread calls Mix any more
    asked = 0;
}

} // namespace engine
