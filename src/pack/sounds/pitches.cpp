/*
 * Reads the names of notes and chords into numbers. Both readers leave the letter and its sharp or
 * flat to one helper, which also tells how many characters it has used; what follows is then read
 * as an octave or as the kind of chord. A name that makes no sense is answered with -1 or an empty
 * list.
 */
#include "pack/sounds/pitches.h"

#include <algorithm>
#include <map>
#include <string>

namespace {
// Semitones above the root. The transparent comparison allows a lookup by string_view without
// making a string.
const std::map<std::string, std::vector<int>, std::less<>> chordKinds{
    {"", {0, 4, 7}},         {"m", {0, 3, 7}},         {"7", {0, 4, 7, 10}},    {"m7", {0, 3, 7, 10}},
    {"maj7", {0, 4, 7, 11}}, {"6", {0, 4, 7, 9}},      {"m6", {0, 3, 7, 9}},    {"9", {0, 4, 10, 14}},
    {"m9", {0, 3, 10, 14}},  {"maj9", {0, 4, 11, 14}}, {"add9", {0, 4, 7, 14}}, {"sus4", {0, 5, 7}},
    {"sus2", {0, 2, 7}},     {"7sus4", {0, 5, 7, 10}}, {"dim", {0, 3, 6}},      {"dim7", {0, 3, 6, 9}},
    {"m7b5", {0, 3, 6, 10}}, {"aug", {0, 4, 8}},       {"7b9", {0, 4, 10, 13}}, {"5", {0, 7}}};

// The step within the octave and how many letters name it; -1: none.
int stepOf(std::string_view note, std::size_t& length) {
    constexpr int steps[] = {9, 11, 0, 2, 4, 5, 7};
    length = 0;
    if (note.empty() || note[0] < 'A' || note[0] > 'G') return -1;
    int step = steps[note[0] - 'A'];
    length = 1;
    if (note.size() > 1 && note[1] == '#') ++step, ++length;
    if (note.size() > 1 && note[1] == 'b') --step, ++length;
    // Cb would be -1 and becomes 11; B# would be 12 and becomes 0.
    return (step + 12) % 12;
}
}  // namespace

int pitchOf(std::string_view note) {
    std::size_t length = 0;
    const int step = stepOf(note, length);
    // Exactly one digit must follow, so "C", "C10" and "C4x" are no notes.
    if (step < 0 || length + 1 != note.size() || note[length] < '0' || note[length] > '9') return -1;
    return 12 * (note[length] - '0' + 1) + step;
}

std::vector<int> chordOf(std::string_view chord) {
    std::size_t length = 0;
    const int root = stepOf(chord, length);
    if (root < 0) return {};
    const std::size_t slash = std::min(chord.find('/'), chord.size());
    const auto kind = chordKinds.find(chord.substr(length, slash - length));
    if (kind == chordKinds.end()) return {};
    // G/B gives 11, then 7, 11 and 2. Without a slash the root stands twice: C gives 0, then 0, 4
    // and 7.
    std::vector<int> notes{slash < chord.size() ? stepOf(chord.substr(slash + 1), length) : root};
    if (notes[0] < 0) return {};
    for (const int step : kind->second) notes.push_back((root + step) % 12);
    return notes;
}
