/*
 * Plays generated sounds through SDL_mixer with a silent driver. The fixture writes tones into a
 * temporary package, load waits for a clip and source puts it on a new SoundSource of one shared
 * object. Loading and mixing go on in real time beside the test, so playUntil runs frames and
 * sleeps until a condition is met. Further tests reach below the sources, to the mixer's hook, a
 * forked process and MusicReader.
 */
#include "engine/audio/SoundSource.h"

#include <SDL_mixer.h>
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <fstream>
#include <thread>

#include "engine/audio/MusicReader.h"
#include "engine/base/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/TemporaryFolder.h"

namespace {
// A tone of this length in the simplest format that a sound file can have.
std::string tone(int milliseconds) {
    // Writes the lowest byte first, as the format wants its numbers.
    const auto number = [](unsigned value, int bytes) {
        std::string text;
        for (int i = 0; i < bytes; ++i) text += static_cast<char>(value >> (8 * i));
        return text;
    };
    std::string samples;
    // 8 samples a millisecond make 8000 a second. Eight low and eight high ones form a wave of 500
    // Hz, 28 to either side of the middle 128.
    for (int i = 0; i < 8 * milliseconds; ++i) samples += static_cast<char>(i % 16 < 8 ? 100 : 156);
    const auto size = static_cast<unsigned>(samples.size());
    // 36 is what follows the first size field ahead of the samples: 4 for WAVE, 24 for the format
    // chunk and 8 for the head of the data. One byte per sample, so 8000 is both the sample and
    // the byte rate.
    return "RIFF" + number(36 + size, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) +
           number(8000, 4) + number(8000, 4) + number(1, 2) + number(8, 2) + "data" + number(size, 4) +
           samples;
}

class SoundsTest : public testing::Test {
protected:
    SoundsTest() {
        Files::setPackageFolder(folder.path());
        std::filesystem::create_directories(folder.path("Assets/Sound"));
        // Named mp3 but filled with wave data, so loading has to go by the content.
        std::ofstream(folder.path("Assets/Sound/short.mp3")) << tone(50);
        std::ofstream(folder.path("Assets/Sound/long.mp3")) << tone(5000);
    }

    // Gives up after 2000 frames, at least 2 s, without saying so. Callers have to check the
    // condition themselves.
    void playUntil(const std::function<bool()>& isMet) {
        for (int frames = 0; frames < 2000 && !isMet(); ++frames) {
            world.advance(0.001f);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    SoundClip load(const char* name) {
        // Optional, since a null clip is an answer too: it ends the wait at once for a sound that
        // can't be loaded.
        std::optional<SoundClip> result;
        Sounds::current().load(name, {noOwner, [&](const SoundClip& clip) { result = clip; }});
        playUntil([&] { return result.has_value(); });
        return result.value_or(nullptr);
    }
    SoundSource& source(const SoundClip& clip) {
        SoundSource& made = object.add<SoundSource>();
        made.setClip(clip);
        return made;
    }

    std::string music(const char* seconds) {
        const std::string file = folder.path("Assets/Sound/music.ogg");
        // Needs the sox program. Makes a stereo tone of 300 Hz that lasts the given seconds.
        EXPECT_EQ(std::system(("sox -n -r 44100 -c 2 " + file + " synth " + seconds + " sine 300").c_str()),
                  0);
        return *Files::readPackage("Assets/Sound/music.ogg");
    }

    const TemporaryFolder folder;
    // Has to stand above world. Members are made in this order, and SDL reads the variable when
    // audio starts.
    const bool isSilent = setenv("SDL_AUDIODRIVER", "dummy", 1) == 0;
    World world;
    Object& object = Object::create("sounds");
};
}  // namespace

TEST_F(SoundsTest, PlaysOnceLoopsPausesAndStops) {
    const SoundClip clip = load("Assets/Sound/short.mp3");
    ASSERT_TRUE(clip);
    SoundSource& once = source(clip);
    SoundSource& loop = source(clip);
    loop.setLoop(true);
    once.play();
    loop.play();
    EXPECT_TRUE(once.isPlaying() && loop.isPlaying());
    playUntil([&] { return !once.isPlaying(); });
    EXPECT_FALSE(once.isPlaying());
    EXPECT_TRUE(loop.isPlaying());
    loop.pause();
    EXPECT_FALSE(loop.isPlaying());
    once.play();  // must not take the channel of what is paused
    loop.resume();
    EXPECT_TRUE(loop.isPlaying());
    loop.stop();
    // After stop there is nothing left to resume, unlike after pause.
    loop.resume();
    EXPECT_FALSE(loop.isPlaying());
}

TEST_F(SoundsTest, HasRoomForEffectsAndTwoPiecesThatFade) {
    const SoundClip clip = load("Assets/Sound/long.mp3");
    bool answeredAtOnce = false;
    Sounds::current().load("Assets/Sound/long.mp3",
                           {noOwner, [&](const SoundClip&) { answeredAtOnce = true; }});
    // The clip is loaded already, so the answer comes within the call.
    EXPECT_TRUE(answeredAtOnce);
    std::vector<SoundSource*> all;
    // All 23 need a channel at the same time. The clip lasts 5 s, so none is over before the
    // check.
    for (int i = 0; i < 23; ++i) all.push_back(&source(clip));
    for (SoundSource* one : all) one->play();
    all[0]->setVolume(0.25f);
    all[1]->setVolume(0.75f);
    EXPECT_TRUE(std::all_of(all.begin(), all.end(), [](const SoundSource* one) { return one->isPlaying(); }));
    const Ref<SoundSource> gone = all[0];
    // Destroys the sources while they play; the Ref must notice.
    destroyNow(&object);
    world.run(0.04f);
    EXPECT_FALSE(gone);
}

TEST_F(SoundsTest, UnpacksMusicWhileItIsHeard) {
    music("11");
    SoundSource& piece = source(load("Assets/Sound/music.ogg"));
    // The hook is a plain function on the audio thread and can't capture, hence static and atomic.
    // Once one byte isn't zero the flag stays set.
    static std::atomic<bool> isHeard;
    Mix_SetPostMix([](void*, std::uint8_t* all,
                      int size) { isHeard = isHeard || std::any_of(all, all + size, std::identity()); },
                   nullptr);
    piece.play();
    playUntil([] { return isHeard.load(); });
    EXPECT_TRUE(isHeard && piece.isPlaying());
    piece.stop();
    EXPECT_FALSE(piece.isPlaying());
}

TEST_F(SoundsTest, ACopyOfTheGameDoesNotWaitForTheMixer) {
    SoundClip clip = load("Assets/Sound/long.mp3");
    SoundSource& one = source(clip);
    one.play();
    // isMixing tells the test that the mixer is inside the hook, isCopied lets it out again.
    static std::atomic<bool> isMixing, isCopied;
    Mix_SetPostMix(
        [](void*, std::uint8_t*, int) {
            isMixing = true;
            isCopied.wait(false);
        },
        nullptr);
    playUntil([] { return isMixing.load(); });
    // The mixer is held in its hook, where SDL has the audio locked. The copy gets that lock but
    // not the thread that would release it, so a call that waits for it would hang.
    const pid_t copy = fork();
    if (copy == 0) {
        // Ends a copy that hangs, which then shows as a status other than 0.
        alarm(5);
        Sounds::current().leaveToParent();
        one.setVolume(0.5f);
        one.play();
        one.setClip(clip = nullptr);
        world.advance(0.02f);
        // Leaves without destructors or the rest of the test run, which belong to the parent.
        _exit(0);
    }
    // Must come after the fork, or the copy would not be made with the mixer held.
    isCopied = true;
    isCopied.notify_all();
    int end = -1;
    waitpid(copy, &end, 0);
    EXPECT_EQ(end, 0);
}

TEST_F(SoundsTest, MusicGoesOnFromItsEndWithoutAGap) {
    // Called for its effect: Mix_LoadWAV needs an open mixer, whose format it converts to.
    Sounds::current();
    const auto file = std::make_shared<const std::string>(music("0.3"));
    Mix_Chunk* const whole = Mix_LoadWAV(folder.path("Assets/Sound/music.ogg").c_str());
    ASSERT_TRUE(whole);
    const std::string once(reinterpret_cast<const char*>(whole->abuf), whole->alen);
    Mix_FreeChunk(whole);
    for (const bool loops : {false, true}) {
        MusicReader reader(file, loops);
        // Twice the length, to see what follows the end. The question marks give away bytes that
        // were not written.
        std::string heard(2 * once.size(), '?');
        // Unless the length is a multiple of 1000, one read spans the end and has to go on with
        // the beginning or with silence.
        for (std::size_t at = 0; at < heard.size(); at += 1000)
            reader.read(reinterpret_cast<std::uint8_t*>(heard.data()) + at,
                        static_cast<int>(std::min<std::size_t>(1000, heard.size() - at)));
        EXPECT_TRUE(heard == once + (loops ? once : std::string(once.size(), '\0'))) << loops;
    }
}

TEST_F(SoundsTest, MissingAndBrokenSoundsAreSaidOnce) {
    const Log::Catcher log;
    // Starts like an Ogg file, so it is the unpacking that fails.
    std::ofstream(folder.path("Assets/Sound/broken.mp3")) << "OggS but no sound";
    std::ofstream(folder.path("Assets/Sound/empty.mp3"));
    for (int i = 0; i < 2; ++i) {
        EXPECT_FALSE(load("Assets/Sound/none.mp3"));
        EXPECT_FALSE(load("Assets/Sound/empty.mp3"));
        EXPECT_FALSE(load("Assets/Sound/broken.mp3"));
    }
    // Three files asked for twice give three errors, not six.
    EXPECT_EQ(log.errors().size(), 3u);
    // Playing without a clip must do no harm.
    source(nullptr).play();
}
