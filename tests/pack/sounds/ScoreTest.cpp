/*
 * Parses scores into notes and compares their times and pitches, checks which line an error names,
 * and tests that a mix reaches its loudness.
 */
#include "pack/sounds/Score.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <tuple>

#include "pack/sounds/Mix.h"
#include "pack/sounds/pitches.h"

namespace {
// When each note is heard, in quarters of a second, and its pitch.
std::string tuneOf(const Score& score, const std::string& player) {
    // Sorted by time; notes that sound together keep the score's order, which the expected chords
    // rely on.
    std::multimap<long, int> heard;
    for (const Score::Note& note : score.notes)
        if (note.player == player) heard.emplace(std::lround(note.at * 4), note.pitch);
    std::string tune;
    for (const auto& [at, pitch] : heard) tune += std::to_string(at) + ":" + std::to_string(pitch) + " ";
    return tune;
}
}  // namespace

TEST(Score, SharesABarEvenlyAndFindsTheNotesOfTheChord) {
    const std::string players =
        "tempo 120 4\nharp = midi 46 from C4\nbass = midi 32 from C2\n"
        "drum = drum 36\nsong = notes\nsong: C4 E4 G4 C5\n";
    // At tempo 120 a beat lasts half a second, so a bar of four is 8 quarter seconds. Four signs
    // stand 2 apart, two signs 4. The bass goes from 47 up to 48, one step, instead of down to 36,
    // which would be eleven.
    const std::tuple<const char*, const char*, const char*, const char*> cases[] = {
        {"quarters", "harp", "harp: C4 E4 . G4", "0:60 2:64 6:67 "},
        {"a note that goes on, and one that is repeated", "harp", "harp: C4 - C4 -", "0:60 4:60 "},
        {"the whole chord", "harp", "chords: G\nharp: * . . .", "0:62 0:67 0:71 "},
        {"its notes upwards, beyond the last one", "harp", "chords: C\nharp: 1 2 3 4",
         "0:60 2:64 4:67 6:72 "},
        {"the bass goes the short way", "bass", "chords: B C\nbass: r r", "0:47 4:48 "},
        {"the bar before", "harp", "harp: C4 | %", "0:60 8:60 "},
        {"a phrase", "harp", "harp: song", "0:60 2:64 4:67 6:72 "},
        {"short lines begin anew", "drum", "drum: x . . .\nharp: C4 | E4", "0:36 8:36 "},
    };
    for (const auto& [why, player, lines, tune] : cases)
        EXPECT_EQ(tuneOf(Score::parse(players + lines), player), tune) << why;
}

TEST(Score, TellsWhichLineMakesNoSense) {
    for (const char* line : {"peak 3", "loud 3", "tempo 0 4", "also", "0.1", "harp: C4", "harp synth 1 pluck",
                             "-1 synth 1 sine", "bell: H4", "bell: C4 C4 C4 C4 C4", "bell: %"}) {
        try {
            Score::parse(std::string("tempo 60 4\nbell = midi 9\n0 synth 1 sine\n") + line);
            ADD_FAILURE() << line;
        } catch (const std::runtime_error& error) {
            EXPECT_NE(std::string(error.what()).find("line 4"), std::string::npos) << line;
        }
    }
}

TEST(Mix, MakesATuneAsLoudAsWishedWithoutClipping) {
    Samples samples(2 * rate * channels);
    // A quiet wave with spikes of 40 samples in every 30000, reaching up to 1.0. Raising the whole
    // must not raise these: they have to end below 0.9.
    for (std::size_t i = 0; i < samples.size(); ++i)
        samples[i] =
            0.1f * std::sin(0.1f * static_cast<float>(i / channels)) + (i % 30000 < 40 ? 0.9f : 0.0f);
    setLoudness(samples, -14.0, true);
    EXPECT_LT(*std::max_element(samples.begin(), samples.end()), 0.9f);
    EXPECT_NEAR(loudnessOf(samples, false), -14.0, 1.5);
}
