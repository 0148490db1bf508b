/*
 * Plays generated silent files through the real sound manager, with a dummy audio driver, and
 * judges it by the sources found playing under the kept root. Loading takes time, so a test either
 * waits for a condition frame by frame or uses heardLater, which first waits for one more file to
 * load. The manager is a single instance, while every test gets its own folder and world.
 */
#include "game/core/SoundManager.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/storage/Files.h"
#include "engine/storage/TemporaryFolder.h"

namespace {
// Silence of this length in the simplest format that a sound file can have.
std::string silence(unsigned milliseconds) {
    // Writes the lowest byte first, as the format wants: 8000 is 0x1F40 and becomes 40 1F 00 00.
    const auto number = [](unsigned value, int bytes) {
        std::string text;
        for (int i = 0; i < bytes; ++i) text += static_cast<char>(value >> (8 * i));
        return text;
    };
    // One channel of 8000 one-byte samples a second makes 8 bytes a millisecond, so 50 ms take 400
    // bytes. The 36 added below is the rest of the header after the first size field. Samples of 8
    // bits are unsigned, which puts silence at 0x80 and not at 0.
    const unsigned size = 8 * milliseconds;
    return "RIFF" + number(36 + size, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) +
           number(8000, 4) + number(8000, 4) + number(1, 2) + number(8, 2) + "data" + number(size, 4) +
           std::string(size, '\x80');
}

class SoundManagerTest : public testing::Test {
protected:
    SoundManagerTest() {
        Files::setPackageFolder(folder.path());
        Files::setDataFolder(folder.path("data"));
        std::filesystem::create_directories(folder.path("Assets/Sound"));
        for (const char* name : {"city", "battle", "boss", "hum"}) write(name, 5000);
        write("tap", 50);
    }
    void write(const std::string& name, unsigned milliseconds) const {
        std::ofstream(folder.path("Assets/Sound/" + name + ".mp3")) << silence(milliseconds);
    }
    // Moves game time and real time on together and gives up after 2000 turns, so a condition that
    // never comes true fails the test instead of hanging it.
    void playUntil(const std::function<bool()>& isMet) {
        for (int frames = 0; frames < 2000 && !isMet(); ++frames) {
            world.advance(0.001f);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        EXPECT_TRUE(isMet());
    }
    // How many are heard now.
    int heard() const {
        // Sources that have finished stay under the root to be used again, so finding one is not
        // enough and it must be playing.
        const auto all = keptRoot().findAllInChildren<SoundSource>();
        return static_cast<int>(
            std::count_if(all.begin(), all.end(), [](auto* source) { return source->isPlaying(); }));
    }
    // The same, once all has been loaded.
    int heardLater() {
        // The extra file is loaded but not played, so it does not add to the count. This relies on
        // loads finishing in the order in which they were asked for.
        bool isLoaded = false;
        Sounds::current().load("Assets/Sound/tap.mp3",
                               {noOwner, [&isLoaded](const SoundClip&) { isLoaded = true; }});
        playUntil([&isLoaded] { return isLoaded; });
        return heard();
    }

    const TemporaryFolder folder;
    // Members are initialised in the order of their declaration, so the driver is chosen before
    // the manager below is first asked for.
    const bool isSilent = setenv("SDL_AUDIODRIVER", "dummy", 1) == 0;
    const Log::Catcher log;
    World world;
    SoundManager& sounds = SoundManager::Instance();
};
}  // namespace

TEST_F(SoundManagerTest, GoesBackToTheMusicBefore) {
    sounds.PlayMusic("battle");
    sounds.PlayMusic("boss");
    EXPECT_EQ(heardLater(), 1) << "the first one came too late";
    sounds.PlayMusic("boss");  // a second boss
    sounds.StopMusic("boss");
    sounds.StopMusic("boss");  // both are beaten
    EXPECT_EQ(heard(), 1) << "the battle goes on";
    // Pausing the battle brings the count to 0, which shows that the one piece heard after the
    // boss was the battle.
    sounds.PauseMusic("battle");
    EXPECT_EQ(heard(), 0);
    sounds.ResumeMusic("battle");
    EXPECT_EQ(heard(), 1);
    sounds.StopAllMusic();
    EXPECT_EQ(heard(), 0);
}

TEST_F(SoundManagerTest, FadesWithoutHarmToWhatBeginsMeanwhile) {
    sounds.PlayMusic("city");
    EXPECT_EQ(heardLater(), 1);
    // The old piece still sounds while it fades, so starting the same name again makes two. After
    // three seconds the fade must have ended the old one and spared the new one.
    sounds.StopMusicSlowly();
    sounds.PlayMusic("city");
    EXPECT_EQ(heard(), 2);
    world.run(3.0f);
    EXPECT_EQ(heard(), 1);
}

TEST_F(SoundManagerTest, ForgetsWhatWasStoppedBeforeItWasLoaded) {
    // No frame passes between start and stop, so the files arrive after nobody wants them any more
    // and must not start then.
    sounds.PlaySound("hum", true);
    sounds.StopLoopSound("hum");
    sounds.PlayMusic("city");
    sounds.StopAllMusic();
    EXPECT_EQ(heardLater(), 0);
}

TEST_F(SoundManagerTest, PlaysSoManySoundsAtOnceAndEachOfThemOnce) {
    // There are 90 requests for 30 different files. The repeats must not sound twice, and 21 is as
    // many as may be heard together.
    for (int i = 0; i < 30; ++i) {
        write("hum" + std::to_string(i), 5000);
        for (int volley = 0; volley < 3; ++volley) sounds.PlaySound("hum" + std::to_string(i));
    }
    playUntil([this] { return heard() == 21; });
}

TEST_F(SoundManagerTest, LetsTheMusicGrowWithTheDangerAndStepBackBehindWhatMatters) {
    write("march", 5000);
    write("march-full", 5000);
    write("boss1", 500);  // the same rule as the boss
    sounds.PlayMusic("march");
    EXPECT_EQ(heardLater(), 2) << "both layers, which stay together";
    // Sorted, because the order of the sources does not tell which layer is which.
    const auto volumes = [] {
        std::vector<float> all;
        for (const SoundSource* source : keptRoot().findAllInChildren<SoundSource>())
            if (source->isPlaying()) all.push_back(source->volume());
        std::sort(all.begin(), all.end());
        return all;
    };
    EXPECT_EQ(volumes(), (std::vector{0.0f, 1.0f}));
    // The two layers share the volume: a danger of 0.25 gives 0.25 to one and 0.75 to the other.
    // While boss1 plays at 1, both are halved to 0.125 and 0.375, and they recover once its 500 ms
    // are over. These fractions are exact in a float, so comparing with == works.
    sounds.SetDanger(0.25f);
    world.run(1.0f);
    EXPECT_EQ(volumes(), (std::vector{0.25f, 0.75f}));
    sounds.PlaySound("boss1");
    playUntil([&] { return volumes() == std::vector{0.125f, 0.375f, 1.0f}; });
    playUntil([&] { return volumes() == std::vector{0.25f, 0.75f}; });
}

TEST_F(SoundManagerTest, HumsOnlyWhileTheWorldMoves) {
    sounds.PlaySound("hum", true);
    EXPECT_EQ(heardLater(), 1);
    const SoundSource& hum = *keptRoot().findInChildren<SoundSource>();
    // A halted world turns the loop down to 0 without ending it, so the same source is heard again
    // at pace 1.
    for (const float pace : {0.0f, 1.0f}) {
        world.setTimeScale(pace);
        world.advance(0.02f);
        EXPECT_EQ(hum.volume(), pace);
    }
}

TEST_F(SoundManagerTest, KeepsACrowdOfShotsApart) {
    // The files last five seconds, far longer than the five volleys, so no sound ends before the
    // count is taken.
    for (const char* shot : {"quill", "arrow", "ray", "ice", "flame", "wren-hurt"}) write(shot, 5000);
    sounds.PlaySound("wren-hurt");
    const auto volley = [&] {
        for (const char* shot : {"quill", "arrow", "ray", "ice", "flame", "wren-hurt"})
            sounds.PlaySound(shot);
        world.run(0.1f);
    };
    for (int i = 0; i < 5; ++i) volley();
    playUntil([this] { return heard() == 9; });  // eight shots and a chirp
}

TEST_F(SoundManagerTest, UsesItsSourcesAgain) {
    sounds.PlaySound("missing");
    sounds.PlaySound("tap");
    playUntil([this] { return heard() == 1; });
    // Once tap is loaded, a further request is heard at once, without waiting for a frame.
    for (int i = 0; i < 3; ++i) {
        playUntil([this] { return heard() == 0; });
        sounds.PlaySound("tap");
        EXPECT_EQ(heard(), 1);
    }
    playUntil([this] { return heard() == 0; });
    sounds.PlaySound("hum", true);
    sounds.PlaySound("hum", true);
    playUntil([this] { return heard() == 1; });
    sounds.StopAllLoopSound();
    EXPECT_EQ(heard(), 0);
    // Four taps and a loop that was asked for twice must get by with two sources, and the missing
    // file must not use up another.
    EXPECT_LE(keptRoot().findAllInChildren<SoundSource>().size(), 2);
}

TEST_F(SoundManagerTest, RemembersTheSwitches) {
    EXPECT_FALSE(sounds.isMute(SoundManager::Music));
    sounds.setMute(SoundManager::Music, true);
    // Destroying the manager's object makes the next Instance() build a new one, which has to read
    // the switches from storage. The reference in sounds is dead from here on.
    destroyNow(&sounds.object());
    EXPECT_TRUE(SoundManager::Instance().isMute(SoundManager::Music));
    EXPECT_FALSE(SoundManager::Instance().isMute(SoundManager::Effects));
}
