/*
 * Parses short recipes and compares the timed sounds, or the line named in the error.
 */
#include "pack/sounds/Recipe.h"

#include <gtest/gtest.h>

#include <stdexcept>

TEST(Recipe, ShortInstrumentsBeginAnewUntilTheLongestHasEnded) {
    // The harp's two lines follow each other: four beats of 0.5 make 2 seconds, and the bar line
    // takes no time. The drum's two beats last 1 second, so it starts again at 1.0.
    const Recipe recipe = Recipe::parse(
        "beat 0.5\n"
        "harp = synth 1 pluck NOTE\n"
        "drum = synth 0.1 noise\n"
        "harp: C4 - | E4+G4\n"
        "harp: A4\n"
        "drum: x -\n");
    EXPECT_DOUBLE_EQ(recipe.loopSeconds, 2.0);
    std::string tune;
    for (const Recipe::Sound& sound : recipe.sounds)
        tune += std::to_string(sound.at).substr(0, 3) + " " + sound.effects + "\n";
    EXPECT_EQ(tune,
              "0.0 synth 0.1 noise\n1.0 synth 0.1 noise\n"
              "0.0 synth 1 pluck C4\n1.0 synth 1 pluck E4\n1.0 synth 1 pluck G4\n1.5 synth 1 pluck A4\n");
}

TEST(Recipe, TellsWhichLineMakesNoSense) {
    for (const char* line :
         {"peak 3", "beat 0", "also", "0.1", "harp: C4", "harp synth 1 pluck", "-1 synth 1 sine"}) {
        try {
            Recipe::parse(std::string("0 synth 1 sine\n") + line);
            ADD_FAILURE() << line;
        } catch (const std::runtime_error& error) {
            EXPECT_NE(std::string(error.what()).find("line 2"), std::string::npos) << line;
        }
    }
}
