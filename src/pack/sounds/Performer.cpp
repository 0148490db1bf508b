#include "pack/sounds/Performer.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <stdexcept>
#include <string_view>

#include "engine/base/lists.h"
#include "pack/sounds/pitches.h"

namespace {
struct Accent {
    double force = 0.0;
    bool isShort = false;
};

// What its last signs say; they are taken off.
Accent takeAccent(std::string& word) {
    Accent accent;
    for (; word.size() > 1; word.pop_back()) {
        if (word.back() == '!') {
            accent.force += 18.0;
        } else if (word.back() == '?') {
            accent.force -= 22.0;
        } else if (word.back() == '\'') {
            accent.isShort = true;
        } else {
            break;
        }
    }
    return accent;
}

double forceOfBeat(double beats) {
    if (beats == 0.0) return 5.0;
    return std::abs(beats - std::round(beats)) > 0.01 ? -5.0 : 0.0;
}

bool isOfChord(const std::string& word) {
    return std::string_view("*rtf0123456789").find(word[0]) != std::string_view::npos;
}
}  // namespace

std::size_t Section::length() const {
    std::size_t longest = 0;
    for (const auto& [name, its] : bars) longest = std::max(longest, its.size());
    return longest;
}

const Words* Section::bar(const std::string& name, std::size_t number) const {
    const auto line = bars.find(name);
    return line == bars.end() ? nullptr : &line->second[number % line->second.size()];
}

void Performer::play(const Section& section) {
    begin = score.seconds;
    length = section.length();
    if (length == 0) throw std::runtime_error("a section that is to be played is empty");
    readChords(section);
    readForces(section);
    for (const auto& [name, bars] : section.bars) {
        if (name != "chords" && name != "force") playLine(section, name);
    }
    score.seconds = begin + barSeconds() * static_cast<double>(length);
}

// ---- time ----

Performer::Moment Performer::momentOf(std::size_t bar, std::size_t word, std::size_t words) const {
    const double beats = score.beatsInBar * static_cast<double>(word) / static_cast<double>(words);
    const double barBegins = begin + barSeconds() * static_cast<double>(bar);
    return {beats, barBegins + score.beat * beats, barBegins + score.beat * swung(beats, words)};
}

// Eighths and sixteenths swing, triplets don't.
double Performer::swung(double beats, std::size_t words) const {
    const auto inBar = static_cast<std::size_t>(score.beatsInBar);
    if (swing == 0.5 || words % inBar != 0 || (words / inBar) % 2 != 0) return beats;
    const double whole = std::floor(beats + 1e-6), part = std::max(0.0, beats - whole);
    return whole + (part < 0.5 ? part * swing / 0.5 : swing + (part - 0.5) * (1.0 - swing) / 0.5);
}

// ---- what all follow ----

void Performer::readChords(const Section& section) {
    chords.clear();
    for (std::size_t bar = 0; bar < length; ++bar) {
        const Words* const words = section.bar("chords", bar);
        for (std::size_t i = 0; words && i < words->size(); ++i) {
            const std::string& word = (*words)[i];
            if (word != "-") chords.emplace_back(momentOf(bar, i, words->size()).written, chordOf(word));
        }
    }
}

void Performer::readForces(const Section& section) {
    forces.clear();
    for (std::size_t bar = 0; bar < length; ++bar) {
        const Words* const words = section.bar("force", bar);
        for (std::size_t i = 0; words && i < words->size(); ++i) {
            forces.emplace_back(momentOf(bar, i, words->size()).written, std::atof((*words)[i].c_str()));
        }
    }
}

const std::vector<int>& Performer::chordAt(double time) const {
    const std::vector<int>* found = nullptr;
    for (const auto& [at, chord] : chords) {
        if (at <= time + 0.001) found = &chord;
    }
    if (!found) throw std::runtime_error("an instrument asks for the chord, but there is none");
    return *found;
}

// It grows or falls evenly from one to the next.
double Performer::forceAt(double time) const {
    constexpr double usual = 80.0;
    for (std::size_t i = 0; i + 1 < forces.size(); ++i) {
        const auto& [at, force] = forces[i];
        const auto& [nextAt, nextForce] = forces[i + 1];
        if (time < nextAt) return force + (nextForce - force) * (time - at) / (nextAt - at);
    }
    return forces.empty() ? usual : forces.back().second;
}

// ---- notes ----

void Performer::playLine(const Section& section, const std::string& name) {
    lastBass = 0;
    for (std::size_t bar = 0; bar < length; ++bar) {
        const Words& words = *section.bar(name, bar);
        for (std::size_t i = 0; i < words.size(); ++i) {
            if (words[i] == "-") continue;
            const Moment moment = momentOf(bar, i, words.size());
            endNotes(moment.heard);
            if (words[i] != ".") playWord(name, words[i], moment);
        }
    }
    endNotes(begin + barSeconds() * static_cast<double>(length));
}

void Performer::playWord(const std::string& name, std::string word, const Moment& moment) {
    const Score::Player& player = score.players[name];
    const Accent accent = takeAccent(word);
    const double force = forceAt(moment.written) + accent.force + forceOfBeat(moment.beats);
    for (const int pitch : pitchesOf(word, player, moment.written)) {
        // Nobody is a machine: always the same small differences, so that the result stays the same.
        const double late = (player.drum < 0 ? 0.005 : 0.002) * chance();
        const int strength = std::clamp(static_cast<int>(force + 3.0 * chance()), 1, 127);
        open.push_back({score.notes.size(), accent.isShort});
        score.notes.push_back({name, std::max(0.0, moment.heard + late), 0.0, pitch + player.up, strength});
        lastBass = pitch;
    }
}

// Those that have gone on until now.
void Performer::endNotes(double time) {
    for (const auto& [place, isShort] : open) {
        Score::Note& note = score.notes[place];
        note.seconds = std::max(0.03, (time - note.at) * (isShort ? 0.45 : 0.94));
    }
    open.clear();
}

std::vector<int> Performer::pitchesOf(const std::string& word, const Score::Player& player,
                                      double time) const {
    if (word == "x") return {player.drum >= 0 ? player.drum : pitchOf(wantedNote)};
    if (isOfChord(word)) return fromChord(word, player.from, chordAt(time));
    std::vector<int> pitches;
    forEachPart(word, '+', [&](std::string_view note) {
        pitches.push_back(pitchOf(note == "NOTE" ? wantedNote : note));
    });
    return pitches;
}

std::vector<int> Performer::fromChord(const std::string& word, int from,
                                      const std::vector<int>& chord) const {
    const auto above = [from](int step) { return from + ((step - from) % 12 + 12) % 12; };
    // The bass goes the short way: a leading note finds its home next door and not an octave lower.
    const auto near = [&](int step) {
        const int low = above(step), high = low + 12, last = lastBass == 0 ? low : lastBass;
        return high <= from + 14 && std::abs(high - last) < std::abs(low - last) ? high : low;
    };
    if (word == "r") return {near(chord[0])};
    if (word == "t") return {near(chord[2])};
    if (word == "f") return {near(chord[std::min<std::size_t>(3, chord.size() - 1)])};
    std::vector<int> voiced;
    for (std::size_t i = 1; i < chord.size(); ++i) voiced.push_back(above(chord[i]));
    std::ranges::sort(voiced);
    if (word == "*") return voiced;
    const auto number = static_cast<std::size_t>(std::max(std::atoi(word.c_str()) - 1, 0));
    return {voiced[number % voiced.size()] + 12 * static_cast<int>(number / voiced.size())};
}

double Performer::chance() {  // -1 to 1
    seed = seed * 1664525u + 1013904223u;
    return static_cast<double>(seed >> 8) / (1 << 23) - 1.0;
}
