/*
 * Tests sound at three levels. SoundTest has no device, and its clips advance with the game's
 * frames. MixerTest makes its own mixer the current one and fetches the mixed samples itself, so
 * they can be compared with the recording one by one. One test opens a real speaker with SDL's
 * disk driver, which writes the sound to a file, and the last one mixes in a second thread while
 * the game changes the source.
 */
#include "engine/engine.h"
#include "engine/object/files.h"
#include "engine/platform/frame.h"
#include "engine/sound/mixer.h"
#include <csignal>
#include <cstring>
#include <filesystem>
#include <gtest/gtest.h>
#include <sys/resource.h>
#include <thread>
using namespace engine;

namespace sound_test {

struct SoundTest : testing::Test {
    const Clip coin{"effects/chipTake"}, win{"effects/win"}, home{"music/home"};
    Ref<SoundSource> source = Object::New("source")->Add<SoundSource>();
    void Start(Clip clip, bool loop = false) {
        source->SetClip(clip);
        source->loop = loop;
        source->Play();
    }
    // Gives up after 6000 frames, or 100 seconds, so that a sound that doesn't end can't hang the
    // test.
    float SecondsUntilSilent() {
        int frames = 0;
        for (; source->Playing() && frames < 6000; ++frames)
            AdvanceFrame();
        return float(frames) / 60;
    }
};

TEST_F(SoundTest, PlaysAsLongAsItsClipWithoutADevice) {
    EXPECT_NEAR(home.Length(), 68.57f, 0.01f);
    EXPECT_THROW(Clip("effects/nothing"), BadData);

    Clock::scale = 0; // sound goes on while the game is paused
    Start(win);
    // The tolerance is a little more than a frame of 1/60 s, as the end is only noticed at a whole
    // frame.
    EXPECT_NEAR(SecondsUntilSilent(), win.Length(), 0.02f);
    Clock::scale = 1;

    Start(win);
    AdvanceSeconds(1);
    source->Pause();
    EXPECT_FALSE(source->Playing());
    AdvanceSeconds(5);
    source->Resume();
    // One second was played before the pause, and the five seconds of the pause must not count.
    EXPECT_NEAR(SecondsUntilSilent(), win.Length() - 1, 0.02f);

    Start(coin, true);
    AdvanceSeconds(10);
    source->SetClip(coin);
    EXPECT_TRUE(source->Playing()) << "it goes on if the clip is the same";
    source->SetClip(win);
    EXPECT_FALSE(source->Playing()) << "another clip stops it";
    // Resume() continues a paused sound, but must not start one that was stopped by a change of
    // clip.
    source->Resume();
    EXPECT_FALSE(source->Playing());

    // Sounds played by PlayOneShot() count for Playing() too, and Stop() ends them as well.
    source->PlayOneShot(win);
    source->PlayOneShot(coin);
    AdvanceSeconds(1);
    EXPECT_TRUE(source->Playing());
    source->Stop();
    EXPECT_FALSE(source->Playing());
}

// The destructor's body runs before the members are destroyed, so the current mixer is reset while
// this one still exists.
struct MixerTest : SoundTest {
    Mixer mixer;
    MixerTest() { Mixer::current = &mixer; }
    ~MixerTest() override { Mixer::current = nullptr; }

    // Mixes the sound in small pieces, and returns its left channel.
    std::vector<float> Hear(size_t frames) {
        // The odd size of the pieces makes their borders fall at changing places in the clip,
        // including its loop. The last piece is cut to what is left.
        std::vector<float> stereo(frames * 2), left(frames);
        for (size_t at = 0; at < frames; at += 509)
            mixer.Mix(&stereo[at * 2], std::min<size_t>(509, frames - at));
        for (size_t i = 0; i < frames; ++i)
            left[i] = stereo[i * 2];
        return left;
    }
    // Reads the clip without the mixer, which gives the samples that Hear() should return at full
    // volume.
    static std::vector<float> Samples(Clip clip, size_t frames) {
        std::vector<float> stereo(frames * 2), left(frames);
        Reading(Recording::Of(clip.Path())).Next(stereo.data(), frames);
        for (size_t i = 0; i < frames; ++i)
            left[i] = stereo[i * 2];
        return left;
    }
    static float Loudest(const std::vector<float>& sound) {
        float most = 0;
        for (float x : sound)
            most = std::max(most, std::abs(x));
        return most;
    }
};

TEST_F(MixerTest, LoopsFromTheLastSampleToTheFirst) {
    for (Clip clip : {coin, home}) { // `coin` is read from memory, `home` from its file
        Start(clip, true);
        size_t length = size_t(std::lround(clip.Length() * Recording::kRate));
        std::vector<float> once = Samples(clip, length), heard = Hear(length + 5000);
        // After the last sample the index starts over: heard[length + 2] must equal once[2].
        for (size_t i = 300; i < heard.size(); ++i) // skips the start, where the volume still rises
            ASSERT_NEAR(heard[i], once[i % length], 1e-5f) << i;
        source->Stop();
        // Lets the stopped clip fade out, so that its rest doesn't sound into the next one.
        Hear(1000);
    }
}

TEST_F(MixerTest, PausesResumesAndStopsWithoutAClick) {
    Start(home);
    std::vector<float> once = Samples(home, 30000), heard = Hear(10000);
    source->Pause();
    std::vector<float> fading = Hear(5000);
    // The pause fades the sound out instead of cutting it, but within 230 samples there must be
    // silence.
    EXPECT_EQ(Loudest({fading.begin() + 230, fading.end()}), 0);
    source->Resume();
    std::vector<float> after = Hear(5000);
    // The clip moved on by 221 samples while it faded, after the 10000 heard before. The first 300
    // are skipped because the volume rises again.
    for (size_t i = 300; i < after.size(); ++i) // the sound goes on from where it fell silent
        ASSERT_NEAR(after[i], once[10000 + 221 + i], 1e-5f) << i;
    source->SetClip(coin);
    std::vector<float> end = Hear(1000);
    // Joins all the pieces, so that the steps between them are measured, too.
    heard.insert(heard.end(), fading.begin(), fading.end());
    heard.insert(heard.end(), after.begin(), after.end());
    heard.insert(heard.end(), end.begin(), end.end());
    EXPECT_EQ(heard.back(), 0);
    // A click is a step between neighbouring samples that is larger than the music's own. The
    // factor 1.2 leaves a little room for the fades.
    float jump = 0, own = 0;
    for (size_t i = 1; i < heard.size(); ++i)
        jump = std::max(jump, std::abs(heard[i] - heard[i - 1]));
    for (size_t i = 1; i < once.size(); ++i)
        own = std::max(own, std::abs(once[i] - once[i - 1]));
    EXPECT_LT(jump, own * 1.2f);
}

TEST_F(SoundTest, ALostDeviceIsReplacedAndTheNewOneClosesWithoutAClick) {
    const std::string folder = Files::Saves() + "/sound", heard = folder + "/heard.raw";
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", heard.c_str(), 1);
    Speaker::Open(); // finds no device, because the folder is missing
    std::this_thread::sleep_for(std::chrono::milliseconds(300));
    std::filesystem::create_directories(folder);
    // Without this, writing beyond the size limit would end the process instead of failing with an
    // error.
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit fileSize;
    getrlimit(RLIMIT_FSIZE, &fileSize);
    // Only the soft limit becomes 0. The hard limit stays, so that the old value can be restored
    // below.
    const rlimit nothing{0, fileSize.rlim_max};
    setrlimit(RLIMIT_FSIZE, &nothing);
    Speaker::Open(); // this device is lost, because it can't write
    Start(home);
    std::this_thread::sleep_for(std::chrono::milliseconds(700));
    setrlimit(RLIMIT_FSIZE, &fileSize);
    // Waits for a second of sound. Calls Open() again and again, because it does nothing while the last device
    // is still being opened, or isn't lost yet.
    constexpr size_t kSecond = Recording::kRate * 2 * sizeof(float);
    // The file may not exist yet, which counts as empty. After 100 tries, about 10 seconds, the
    // loop gives up and the checks below decide.
    for (int tries = 0; tries < 100 && Files::Read(heard).value_or("").size() < kSecond; ++tries) {
        Speaker::Open();
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
    }
    Speaker::Close();
    Speaker::silent = false;
    const std::string bytes = Files::Read(heard).value();
    std::vector<float> samples(bytes.size() / sizeof(float));
    // Copies the bytes, because a string's characters can't simply be read as floats.
    std::memcpy(samples.data(), bytes.data(), samples.size() * sizeof(float));
    ASSERT_GT(MixerTest::Loudest(samples), 0.1f) << "the music doesn't go on";
    // Closing must fade the music out, so the last sample written is silence.
    EXPECT_EQ(samples.back(), 0) << "a click";
}

// Forty equal sounds would add up to far more than 1. The sum must be held at the limit, yet stay
// loud, so simply turning everything down isn't enough.
TEST_F(MixerTest, StaysBelowFullVolumeWithManySounds) {
    for (int i = 0; i < 40; ++i)
        source->PlayOneShot(Clip("effects/bossDestroy"));
    std::vector<float> crowd = Hear(20000);
    EXPECT_GT(Loudest(crowd), 0.95f);
    EXPECT_LE(Loudest(crowd), 1);
}

// Has no expectations of its own: it passes if the two threads get along without a crash or a
// deadlock, and a thread sanitizer can find races in it.
TEST_F(MixerTest, MixesInAnotherThread) {
    std::atomic<bool> over = false;
    std::thread device([&] {
        std::vector<float> stereo(1024);
        while (!over)
            mixer.Mix(stereo.data(), 512);
    });
    for (int i = 0; i < 300; ++i) {
        // The remainders by 2, 3, 5 and 10 repeat together after 30 rounds, so 300 rounds play
        // each combination ten times at changing moments of the mixing.
        Start(i % 3 ? home : win, i % 2);
        source->PlayOneShot(coin, 0.5f);
        source->SetVolume(float(i % 10) / 10);
        i % 5 ? source->Pause() : source->Stop();
        source->Resume();
    }
    // Must come before join(), which would otherwise wait forever for the loop above.
    over = true;
    device.join();
}

} // namespace sound_test
