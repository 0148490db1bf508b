#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

// A sound as a small text tells it. Each line is one of:
//
//   # a comment
//   0.05 synth 0.2 sine 880 fade l 0 0.2 0.2    this sound after 0.05 s; the rest is told to sox
//   peak 0.4                                    how loud the loudest moment is; 0.7 without this line
//   also click                                  the same sound under another name
//   also combo2 D5                              again under another name, with this note instead of NOTE
//
// Music adds instruments and what they play. It has no end: what rings on past the last beat is heard at the
// first.
//
//   beat 0.3                                    seconds
//   harp = synth 1.2 pluck NOTE                 an instrument
//   harp: C4 - E4+G4 - | C5 - - -               one beat each: a note, a chord, or nothing new; "|" is for
//   the eye
//
// Lines of one instrument follow each other, and begin anew until the longest instrument has ended.
struct Recipe {
    struct Sound {
        double at = 0.0;      // seconds
        std::string effects;  // for sox
    };

    std::vector<Sound> sounds;
    std::vector<std::pair<std::string, std::string>> otherNames;  // and their notes
    double peak = 0.7;
    double loopSeconds = 0.0;  // 0: it has an end

    // Throws with the number of the line that makes no sense.
    static Recipe parse(std::string_view text);
    // The sounds with a note in place of NOTE.
    std::vector<Sound> inNote(const std::string& note) const;
};
