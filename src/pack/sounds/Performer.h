#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <utility>
#include <vector>

#include "pack/sounds/Score.h"

using Words = std::vector<std::string>;
using Bars = std::vector<Words>;

struct Section {
    std::map<std::string, Bars> bars;  // of each player, and of "chords" and "force"

    std::size_t length() const;
    const Words* bar(const std::string& name, std::size_t number) const;  // too short lines begin anew
};

// Plays written sections one after the other: makes notes of them.
class Performer {
public:
    // `note` is what stands for NOTE; long eighths take such a share of the beat.
    Performer(Score& played, std::string note, double longEighths)
        : score(played), wantedNote(std::move(note)), swing(longEighths) {}

    void play(const Section& section);

private:
    struct Moment {
        double beats;    // since the bar began
        double written;  // in seconds
        double heard;    // where swing puts it
    };
    struct OpenNote {
        std::size_t place;
        bool isShort;
    };

    double barSeconds() const { return score.beat * score.beatsInBar; }
    Moment momentOf(std::size_t bar, std::size_t word, std::size_t words) const;
    double swung(double beats, std::size_t words) const;

    void readChords(const Section& section);
    void readForces(const Section& section);
    const std::vector<int>& chordAt(double time) const;
    double forceAt(double time) const;

    void playLine(const Section& section, const std::string& name);
    void playWord(const std::string& name, std::string word, const Moment& moment);
    void endNotes(double time);
    std::vector<int> pitchesOf(const std::string& word, const Score::Player& player, double time) const;
    std::vector<int> fromChord(const std::string& word, int from, const std::vector<int>& chord) const;
    double chance();

    Score& score;
    std::string wantedNote;
    double swing;
    std::uint32_t seed = 7;

    double begin = 0.0;      // of the section
    std::size_t length = 0;  // its bars
    std::vector<std::pair<double, std::vector<int>>> chords;
    std::vector<std::pair<double, double>> forces;
    std::vector<OpenNote> open;  // those that go on
    int lastBass = 0;
};
