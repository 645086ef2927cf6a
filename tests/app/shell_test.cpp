/*
 * Drives the started game through simulated time and checks its saves, scene changes, music and
 * sound effects. The fixture writes a save and loads the logo scene, which leads home, so its
 * tests begin at home with the lessons done. Saves may be written in the background, so tests wait
 * for the disk before they read the file. The launch test does without the fixture because it must
 * damage the game's files before anything is loaded.
 */
#include "app/game_manager.h"
#include "app/scene_loader.h"
#include "app/sound_manager.h"
#include "checks.h"
#include "combat/ingame_data.h"
#include "economy/inventory.h"
#include "economy/new_tutorial_sytem_data.h"
#include "engine/platform/frame.h"
#include "engine/platform/pilot.h"
#include "foundation/event_dispatcher.h"
#include "tutorial/introduction.h"
#include "ui/frames/layers.h"
#include "ui/frames/special_trigger_system.h"
#include "ui/widgets/button_explorer.h"
#include <filesystem>
#include <gtest/gtest.h>

namespace shell_test {

// Starts the game as the program does, for a player who has finished the lessons.
class Shell : public testing::Test {
protected:
    // The save must be on the disk before the logo scene starts the game. The listener is added
    // after the first arrival at home, so `arrivals` counts later ones.
    Shell() {
        Files::Write(save, R"({"tutorial":{"it":true,"ch":true,"eq":true,"gp":true,"inf":true}})");
        Scenes::Load("Logo");
        AdvanceSeconds(2);
        loader = SceneLoader::Instance();
        EventDispatcher::AddListener(EventKey::OnLoadHomeScene, loader.Find(), [this] { ++arrivals; });
    }
    // A plain search in the file's text. The tests use 87654 coins because such a number is
    // unlikely to turn up elsewhere in a save.
    bool Saved(const char* text) const {
        return Files::Read(save).value_or("").find(text) != std::string::npos;
    }
    std::string save = Files::Saves() + "/SaveData/PlayerData.dat";
    Ref<SceneLoader> loader;
    int arrivals = 0;
};

TEST_F(Shell, SavesAtHomeAndWhenTheFocusIsLostAndRestoresABackup) {
    EXPECT_EQ(GameManager::Instance()->State(), GameManager::States::Started);
    AdvanceSeconds(1);
    GameData::AwaitTheDisk();
    EXPECT_TRUE(Saved("inventory"));
    Inventory::Instance()->Add(1, 87654, "test");
    Application::onFocus(true);
    EXPECT_FALSE(Saved("87654"));
    // There is no wait for the disk here: the save must be complete when the call returns, since
    // the program may not run on afterwards.
    Application::onFocus(false);
    EXPECT_TRUE(Saved("87654"));

    Inventory::Instance()->Add(1, 100, "test");
    const int coins = Inventory::Instance()->Owned(1);
    GameData::Backup();
    Inventory::Instance()->Add(1, 50, "test");
    GameData::Restore();
    // The 50 coins added after the backup must be gone again.
    EXPECT_EQ(Inventory::Instance()->Owned(1), coins);
}

// A crash doesn't save. All changes at home must therefore be in the save soon after they are made.
TEST_F(Shell, ACrashUndoesNothingThatWasDoneAtHome) {
    AdvanceSeconds(2);
    Inventory::Instance()->Add(1, 87654, "test");
    AdvanceSeconds(1.1f);
    GameData::AwaitTheDisk();
    EXPECT_TRUE(Saved("87654")) << "at home";

    Inventory::Instance()->ClearQuietly(1); // sends no event, so the game doesn't save
    // The quiet removal of the coins reaches the file only if this event causes a save.
    EventDispatcher::Dispatch<EventKey::OnEquipGear>();
    AdvanceSeconds(1.1f);
    GameData::AwaitTheDisk();
    EXPECT_FALSE(Saved("87654")) << "gear was put on";

    // The coins were cleared above, so the total is 87654 again. Added to the earlier coins it
    // would be 175308, and the search would miss it.
    Inventory::Instance()->Add(1, 87654, "test");
    // 25 purchases, 0.2 seconds apart, take five seconds. A save that waited for a quiet second
    // would be put off by each of them, so the delay needs an upper limit.
    for (int purchase = 0; purchase < 25; ++purchase) {
        AdvanceSeconds(0.2f);
        Inventory::Instance()->Add(2, 1, "test");
    }
    GameData::AwaitTheDisk();
    EXPECT_TRUE(Saved("87654")) << "five seconds after the first of many purchases";

    Inventory::Instance()->ClearQuietly(1); // sends no event, so the game doesn't save
    IngameData::currentGameMode = GameMode::Gear;
    loader->LoadGamePlayScene();
    AdvanceSeconds(12);
    GameData::AwaitTheDisk();
    // The coins were removed without an event, so their absence from the file shows that going
    // into a run saves too.
    EXPECT_FALSE(Saved("87654")) << "in a run";
}

TEST_F(Shell, APlayerIsToldOfAFailedSaveAndCanTryAgain) {
    static const std::string folder = Files::Saves() + "/SaveData";
    // With a file where the folder belongs, no save can be written. The old folder has to go
    // first, as a file can't take its place.
    const auto refuse = [] {
        std::filesystem::remove_all(folder);
        Files::Write(folder, "a file where the folder belongs");
    };
    // Three saves fail, with two files each: the save in the background, the save after the first "Try
    // again", and the save when the game quits.
    ExpectErrors(6);
    SpecialTriggerSystem::quiet = true; // otherwise the day's gifts would open first
    loader->LoadHomeScene();
    AdvanceSeconds(5);
    GameData::AwaitTheDisk();
    refuse();
    Inventory::Instance()->Add(1, 87654, "test");
    AdvanceSeconds(1.1f);
    GameData::AwaitTheDisk();
    AdvanceSeconds(2);
    Pilot::Tap("Try again");
    AdvanceSeconds(2);
    // The first "Try again" failed because the obstacle was still there. Removing it lets the
    // second one succeed, which must also close the message.
    Files::Delete(folder);
    Pilot::Tap("Try again");
    AdvanceSeconds(2);
    EXPECT_TRUE(Saved("87654"));
    EXPECT_FALSE(PopupHUD::Instance()->GetFrameOnTop());

    refuse();
    // Stands in for the player's answer when the save at the end fails. It clears the obstacle and
    // returns true, after which the save must succeed.
    Application::pretendedAnswer = [] {
        Files::Delete(folder);
        return true;
    };
    Application::onQuit();
    EXPECT_TRUE(Saved("87654"));
    // The answer is global and would otherwise stay in force for later tests in the same process.
    Application::pretendedAnswer = nullptr;
}

TEST_F(Shell, TheTutorialShowsBothLoadingScreens) {
    loader->LoadTutorialScene();
    AdvanceSeconds(0.25f);
    EXPECT_TRUE(loader->background->Active());
    AdvanceSeconds(0.45f);
    EXPECT_EQ(loader->ingameBackground->alpha, 1);
    // The times add up: the run's screen is opaque at 0.7 seconds, and this step ends 0.1 seconds
    // before its minimum time has passed since then.
    AdvanceSeconds(loader->ingameDuration - 0.1f);
    EXPECT_EQ(Scenes::Current().Text(), "Home") << "the run's screen stays at least for its minimum time";
    EXPECT_FALSE(Pointer::Enabled());
    AdvanceSeconds(1.2f);
    EXPECT_EQ(Scenes::Current().Text(), "Tutorial");
    EXPECT_FALSE(loader->ingameBackground->object.Active());
}

TEST_F(Shell, ASecondSceneRequestReplacesTheFirst) {
    // The counter isn't reset between the rounds, so the kind of loading that sends no event must
    // come first: 0 arrivals, then 1.
    for (auto [type, events] : {std::pair(LoadSceneType::LoadNormal, 0), {LoadSceneType::LoadAsyn, 1}}) {
        loader->LoadGamePlayScene();
        AdvanceSeconds(0.4f);
        EXPECT_EQ(Scenes::Current().Text(), "Home") << "the run must still be loading";
        loader->LoadHomeScene(type);
        AdvanceSeconds(4);
        EXPECT_EQ(Scenes::Current().Text(), "Home");
        EXPECT_EQ(arrivals, events);
        EXPECT_TRUE(Pointer::Enabled());
        EXPECT_FALSE(loader->ingameBackground->object.Active());
        // Nothing of the replaced request may be left over, neither a disabled pointer nor a
        // screen that covers home.
        EXPECT_EQ(loader->fade->color.a, 0);
    }
}

TEST_F(Shell, TheIntroductionHasMusicAndItsSkipButtonLeadsHome) {
    auto lessons = NewTutorialSytemData::Instance();
    // Undoes the finished lessons from the fixture's save, so that skipping has something to
    // finish.
    lessons->Reset();
    loader->LoadTutorialScene();
    AdvanceSeconds(5);
    Ref<SoundManager> sound = SoundManager::Instance();
    EXPECT_TRUE(sound->backgroundMusic->Playing() && sound->backgroundMusic->clip == sound->supportBGSound);
    // Shows the button directly instead of waiting for the introduction to do so.
    IngameHUD::Instance()->GetActiveFrame<TutorialIntro>()->skipTut->object.SetActive(true);
    AdvanceFrame();
    Pilot::Tap("Skip");
    AdvanceSeconds(0.5f);
    EXPECT_EQ(Scenes::Current().Text(), "Home");
    EXPECT_TRUE(lessons->FinishAllTutorial() && Pointer::Enabled());
    // Leaving in the middle of the introduction must not leave the game's time slowed or stopped.
    EXPECT_EQ(Clock::scale, 1);
}

TEST_F(Shell, EveryModeHasTheMusicOfARun) {
    Ref<SoundManager> sound = SoundManager::Instance();
    for (GameMode mode : {GameMode::Conqueror, GameMode::Infinity, GameMode::Gear, GameMode::Material}) {
        IngameData::currentGameMode = mode;
        loader->LoadGamePlayScene();
        AdvanceSeconds(12);
        // Any of the run's pieces will do, so the test looks for the clip in the list.
        EXPECT_TRUE(std::ranges::count(sound->ingameBGSounds, sound->backgroundMusic->clip)) << int(mode);
        loader->LoadHomeScene();
        AdvanceSeconds(4);
    }
}

TEST_F(Shell, GoesBackToTheLogo) {
    loader->LoadLogoScene();
    AdvanceSeconds(2);
    EXPECT_EQ(Scenes::Current().Text(), "Logo");
    EXPECT_EQ(arrivals, 0);
    EXPECT_TRUE(Pointer::Enabled());
}

TEST_F(Shell, SavesAtTheEndEvenWhenAQuitListenerFails) {
    ExpectErrors(1);
    // The exception costs one logged error, but quitting must go on to its state and the save must
    // still be written.
    EventDispatcher::AddListener<EventKey::OnQuit>(GameManager::Instance().Find(),
                                                   [] { throw std::runtime_error("no result"); });
    Inventory::Instance()->Add(1, 87654, "test");
    GameManager::Instance()->Quit();
    EXPECT_EQ(GameManager::Instance()->State(), GameManager::States::Quiting);
    Application::onQuit();
    EXPECT_TRUE(Saved("87654"));
}

// Without the file of the coins, the game would forget the player's coins and save without them.
TEST(Launch, EndsBeforeItReadsTheSaveIfAFileOfTheGameIsBroken) {
    const std::string assets = Files::Saves() + "/assets", saves = Files::Saves() + "/SaveData";
    const std::string save = R"({"inventory":[{"i":1,"a":500}]})";
    Files::Write(saves + "/PlayerData.dat", save);
    // The damage is done to a copy, which the variable below makes the game use. Both must happen
    // before the first scene is loaded.
    std::filesystem::copy("assets", assets, std::filesystem::copy_options::recursive);
    Files::Write(assets + "/data/items/coin.json", "{");
    setenv("EMBERWAKE_ASSETS", assets.c_str(), 1);

    ExpectErrors(1);
    Scenes::Load("Logo");
    AdvanceSeconds(2);
    EXPECT_EQ(LastError(), "assets/data/items/coin.json:1: the file ends too early: a bracket is missing");
    // Losing the focus and quitting both save in a running game. After this failed start they must
    // leave the file unchanged, with its 500 coins, and put no other file beside it.
    Application::onFocus(false);
    Application::onQuit();
    EXPECT_EQ(Files::Read(saves + "/PlayerData.dat"), save);
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(saves), {}), 1) << "files in the folder";
}

TEST_F(Shell, NotificationsAreOnUntilThePlayerSwitchesThemOff) {
    EXPECT_TRUE(SoundManager::NotificationEnable());
    SoundManager::SetNotificationEnable(false);
    EXPECT_FALSE(SoundManager::NotificationEnable());
    // The choice must be stored, not just held in memory.
    EXPECT_TRUE(Preferences::Has("NotificationEnable"));
}

TEST_F(Shell, AButtonCanHaveASoundOfItsOwn) {
    Ref<SoundManager> sound = SoundManager::Instance();
    Ref<Object> object = Object::New("button");
    object->Add<Rect>();
    Ref<ButtonExplorer> button = object->Add<ButtonExplorer>();
    for (Clip own : {Clip(), sound->bossDestroy}) { // a button without its own sound plays the usual click
        button->clickSoundEffect = own;
        button->OnPointerClick();
        EXPECT_TRUE(sound->soundEffect->Playing());
        AdvanceSeconds(sound->clickEffect.Length() + 0.1f);
        // By now the usual click has ended, so silence is expected for the empty clip. The other
        // sound is longer than the click and must still be heard, which shows that it was played
        // instead.
        EXPECT_EQ(sound->soundEffect->Playing(), bool(own));
    }
}

TEST_F(Shell, MusicFollowsItsSwitchAndAnOldFadeDoesntSilenceIt) {
    Ref<SoundManager> sound = SoundManager::Instance();
    SoundSource& music = *sound->backgroundMusic;
    SoundManager::ToggleSound();
    EXPECT_FALSE(music.Playing());
    SoundManager::ToggleSound();
    EXPECT_TRUE(music.Playing());
    EXPECT_EQ(music.volume, 0.5f);

    // With a single piece to choose from, home has to pick the clip that is already in use.
    sound->homeBGSounds = {music.clip};
    // The fade would end after 0.5 seconds and start the boss music. Home music is requested at
    // 0.4 seconds, so neither the fade nor its callback may take effect afterwards.
    SoundManager::StopBackgroundMusic(true, 0.5f, [] { SoundManager::PlayBackgroundBoss(); });
    AdvanceSeconds(0.4f);
    SoundManager::PlayBackgroundHome();
    AdvanceSeconds(1);
    EXPECT_EQ(music.clip, sound->homeBGSounds[0]);
    EXPECT_EQ(music.volume, sound->homeVolume);

    Ref<SoundSource> hum = SoundManager::Loop(sound->clickEffect);
    AdvanceSeconds(2);
    EXPECT_TRUE(hum->Playing());
    SoundManager::StopLoop(hum);
    // Stopping a loop also removes its source, which empties the reference.
    EXPECT_FALSE(hum);
}

TEST_F(Shell, APieceOfMusicIsntPlayedTwiceInARow) {
    const Ref<SoundSource> music = SoundManager::Instance()->backgroundMusic;
    for (int wave = 0; wave < 10; ++wave) {
        SoundManager::PlayBackgroundIngame();
        const Clip last = music->clip;
        SoundManager::PlayBackgroundBoss();
        // The boss music came in between, so comparing with the clip that is playing now isn't
        // enough: the run's last piece must be remembered. Ten rounds make it unlikely that a
        // choice by pure chance passes.
        SoundManager::PlayBackgroundIngame();
        EXPECT_NE(music->clip, last) << wave;
    }
}

TEST_F(Shell, CoinSoundsInterruptOnlyEachOther) {
    const Ref<SoundManager> sound = SoundManager::Instance();
    const float coin = sound->chipTake.Length();
    SoundManager::PlayLevelup();
    SoundManager::PlayLevelup(); // the second call interrupts the first sound
    SoundManager::PlayChipTake();
    AdvanceSeconds(coin + 0.1f);
    // A coin's sound would have ended by now, so what still plays is the sound of the level.
    EXPECT_TRUE(sound->soundEffect->Playing()) << "the call of a level is left alone";

    AdvanceSeconds(sound->levelUp.Length());
    SoundManager::PlayChipTake();
    AdvanceSeconds(coin / 2);
    SoundManager::PlayChipTake();
    // The check falls at 1.25 lengths after the first coin. Its sound would have ended at 1, while
    // the second, begun at 0.5, lasts until 1.5.
    AdvanceSeconds(coin * 0.75f); // longer than the rest of the first coin's sound
    EXPECT_TRUE(sound->soundEffect->Playing()) << "a later coin is heard";
}

TEST_F(Shell, AFrequentEffectIsThrottled) {
    const auto heard = [] {
        auto sources = SoundManager::Instance()->object.AllInChildren<SoundSource>(false);
        return std::ranges::count_if(sources, &SoundSource::Playing, &Ref<SoundSource>::operator*);
    };
    // The waits add up from the first sound: a call after 0.2 seconds is dropped, and one after
    // 0.35 seconds is heard. The dropped call must not start the waiting time anew.
    for (auto [wait, sounds] : {std::pair(0.0f, 1), {0.2f, 0}, {0.15f, 1}}) {
        AdvanceSeconds(wait);
        const auto before = heard();
        SoundManager::PlayBulletDestroy();
        EXPECT_EQ(heard() - before, sounds) << wait;
    }
}

TEST_F(Shell, TenVolleysASecondMakeTenSounds) {
    SoundSource& shots = *SoundManager::Instance()->playerSound;
    for (int volley = 0; volley < 10; ++volley) {
        SoundManager::PlayShotPlayer(0);
        EXPECT_TRUE(shots.Playing()) << volley;
        // Stopped by hand so that the next check can succeed only through a new sound, even if the
        // clip is longer than 0.1 seconds.
        shots.Stop();
        AdvanceSeconds(0.1f);
    }
}

} // namespace shell_test
