#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

// A sound or a piece of music, as a small text tells it. Each line is one of:
//
//   # a comment
//   0.05 synth 0.2 sine 880 fade l 0 0.2 0.2    this sound after 0.05 s; the rest is told to sox
//   loud -20 · peak 0.4       loudness in LUFS, of a loop as a whole, else at its loudest · or its highest
//                             sample
//   vary 4 90                 four files, x, x-2 ..., spread over 90 cents to either side
//   also dating               the same sound under another name
//   also combo2 E4            again under another name, with this note instead of NOTE
//
// Music adds players and what they play.
//   tempo 126 4 · swing 60 · kit 48 · once      beats a minute, beats in a bar · long eighths take 60 % ·
//                                               the drum kit · it has an end, else it is a loop
//   clarinet = midi 71 volume 92 pan -16 hall 40 from D4 up 12 full
//                             an instrument, or 8:24 with its bank; full or calm: only in that layer;
//                             up: sounds higher than written
//   snare = drum 38 volume 90 · key = synth 0.02 noise      one piece of the kit · sox; both play "x"
//   theme = notes             a phrase. Its name stands for its bars in any player's line.
//   [road] · play boots wren road               a section · the order of them
//   chords: G | C6 Cm6 | G/B D7 · force: 80 | 84 | 92       what "*" and numbers mean · how strongly all
//                                               play
//   clarinet: G5! D5 E5 G5' | - . 1 * | %       bars, each shared evenly by its words
//
// "-" goes on, "." is silence, "%" the bar before, "*" the whole chord, 1 2 3 its notes upwards from `from`,
// r t f its bass, third and fifth. "!" is strong, "?" soft, "'" short. Lines that are too short begin anew.
struct Score {
    enum Layer { Both, Calm, Full };

    struct Player {
        int program = -1, bank = 0;
        int drum = -1;
        std::string effects;                  // for sox; NOTE stands for the note
        int volume = 90, pan = 0, hall = 30;  // 0 to 127, -64 left to 63 right, 0 to 127
        int from = 48;                        // notes of a chord are sought from here upwards
        int up = 0;                           // semitones between what is written and what is heard
        Layer layer = Both;

        bool isHeardIn(Layer which) const { return layer == Both || layer == which; }
    };
    struct Note {
        std::string player;
        double at = 0.0, seconds = 0.0;
        int pitch = 60, force = 80;  // 1 to 127
    };
    struct Sound {
        double at = 0.0;
        std::string effects;
    };
    struct Alias {
        std::string name, note;
    };

    std::map<std::string, Player> players;
    std::vector<Note> notes;    // in no order
    std::vector<Sound> sounds;  // by sox, without a player
    std::vector<Alias> otherNames;
    int kit = 0;
    double seconds = 0.0;  // of the written bars
    double beat = 0.0;     // seconds
    int beatsInBar = 4;
    bool loops = true;
    double loudness = -20.0;  // LUFS
    double peak = 0.0;        // wished instead of a loudness, if it isn't 0
    int variants = 1;
    double cents = 0.0;  // how far they are spread

    bool hasLayers() const;

    // Throws with the number of the line that makes no sense.
    static Score parse(std::string_view text, const std::string& note = "G5");
    // What a layer has to play, as a standard MIDI file whose ticks are milliseconds. Empty without notes.
    std::string midi(Layer layer) const;
};

std::string withNote(std::string effects, const std::string& note);  // in place of NOTE
