#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

// A sound or a piece of music, as a small text tells it. Each line of a sound is one of:
//
//   # a comment
//   0.05 synth 0.2 sine 880      this sound after 0.05 s; sox is told the rest
//   loud -20                     loudness in LUFS: of a loop as a whole, else at its loudest
//   peak 0.4                     its highest sample, instead of a loudness
//   vary 4 90                    four files, x, x-2 ..., spread over 90 cents to either side
//   also dating                  the same sound under another name
//   also combo2 E4               again under another name, with this note instead of NOTE
//
// Music also says how it goes and who plays:
//
//   tempo 126 4                  beats a minute, beats in a bar
//   swing 60                     long eighths take 60 % of a beat
//   kit 48                       the drum kit
//   once                         it has an end, else it is a loop
//   clarinet = midi 71 pan -16   an instrument, or 8:24 with its bank
//   snare = drum 38 volume 90    one piece of the kit
//   key = synth 0.02 noise       a sound by sox; NOTE stands for the note
//
// Behind an instrument may stand volume, pan, hall and up with a number, from with a note, and full or calm
// if only that layer has it (see Player). Then comes what they play:
//
//   theme = notes                a phrase: its name stands for its bars in any player's line
//   [road]                       here a section begins
//   play boots wren road         the order of the sections, else as they are written
//   chords: G | C6 Cm6 | G/B D7
//   force: 80 | 84 | 92          how strongly all play
//   clarinet: G5! D5 E5 G5' | - . 1 * | %
//
// Each bar is shared evenly by its words. Lines that are too short begin anew. The words are:
//
//   G5  C4+E4                    notes; behind them ! is strong, ? soft and ' short
//   x                            the piece of the kit, or the sound as it is
//   *  1 2 3  r t f              the whole chord; its notes upwards from `from`; its bass, third and fifth
//   -  .  %                      goes on; silence; the bar before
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
