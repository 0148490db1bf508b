#include "pack/sounds/Score.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstdlib>
#include <sstream>
#include <stdexcept>

#include "pack/sounds/pitches.h"

namespace {
using Words = std::vector<std::string>;
using Bars = std::vector<Words>;

Words wordsOf(const std::string& text) {
    std::istringstream stream(text);
    Words words;
    for (std::string word; stream >> word;) words.push_back(word);
    return words;
}

int numberOf(const std::string& word) { return std::atoi(word.c_str()); }

struct Section {
    std::map<std::string, Bars> bars;  // of each player, and of "chords" and "force"

    std::size_t length() const {
        std::size_t longest = 0;
        for (const auto& [name, its] : bars) longest = std::max(longest, its.size());
        return longest;
    }
    const Bars* of(const std::string& name) const {
        const auto found = bars.find(name);
        return found == bars.end() ? nullptr : &found->second;
    }
};

// ---- from bars to notes ----

// Plays one section after the other.
class Performer {
public:
    Performer(Score& played, std::string note, double longEighths)
        : score(played), wantedNote(std::move(note)), swing(longEighths) {}

    void play(const Section& its) {
        begin = score.seconds;
        length = its.length();
        if (length == 0) throw std::runtime_error("a section that is to be played is empty");
        readChords(its);
        readForces(its);
        for (const auto& [name, bars] : its.bars)
            if (name != "chords" && name != "force") playBars(name, bars);
        score.seconds = begin + barSeconds() * static_cast<double>(length);
    }

private:
    double barSeconds() const { return score.beat * score.beatsInBar; }
    double timeOf(std::size_t bar, std::size_t word, std::size_t words) const {
        return begin + barSeconds() * (static_cast<double>(bar) +
                                       static_cast<double>(word) / static_cast<double>(words));
    }

    void readChords(const Section& its) {
        chords.clear();
        const Bars* const line = its.of("chords");
        for (std::size_t bar = 0; line && bar < length; ++bar) {
            const Words& words = (*line)[bar % line->size()];
            for (std::size_t i = 0; i < words.size(); ++i)
                if (words[i] != "-") chords.emplace_back(timeOf(bar, i, words.size()), chordOf(words[i]));
        }
    }

    void readForces(const Section& its) {
        forces.clear();
        const Bars* const line = its.of("force");
        for (std::size_t bar = 0; line && bar < length; ++bar) {
            const Words& words = (*line)[bar % line->size()];
            for (std::size_t i = 0; i < words.size(); ++i)
                forces.emplace_back(timeOf(bar, i, words.size()), std::atof(words[i].c_str()));
        }
    }

    double forceAt(double time) const {
        constexpr double usual = 80.0;
        for (std::size_t i = 0; i + 1 < forces.size(); ++i) {
            const auto& [at, force] = forces[i];
            const auto& [nextAt, nextForce] = forces[i + 1];
            if (time < nextAt) return force + (nextForce - force) * (time - at) / (nextAt - at);
        }
        return forces.empty() ? usual : forces.back().second;
    }

    const std::vector<int>& chordAt(double time) const {
        const std::vector<int>* found = nullptr;
        for (const auto& [at, chord] : chords)
            if (at <= time + 0.001) found = &chord;
        if (!found) throw std::runtime_error("an instrument asks for the chord, but there is none");
        return *found;
    }

    void playBars(const std::string& name, const Bars& bars) {
        lastBass = 0;
        open.clear();
        for (std::size_t bar = 0; bar < length; ++bar) {
            const Words& words = bars[bar % bars.size()];
            for (std::size_t i = 0; i < words.size(); ++i) {
                if (words[i] == "-") continue;
                const double beats =
                    score.beatsInBar * static_cast<double>(i) / static_cast<double>(words.size());
                const double barBegins = begin + barSeconds() * static_cast<double>(bar);
                const double at = barBegins + score.beat * swung(beats, words.size());
                close(at);
                if (words[i] != ".") play(name, words[i], at, barBegins + score.beat * beats, beats);
            }
        }
        close(begin + barSeconds() * static_cast<double>(length));
    }

    // Eighths and sixteenths swing, triplets don't.
    double swung(double beats, std::size_t words) const {
        const auto inBar = static_cast<std::size_t>(score.beatsInBar);
        if (swing == 0.5 || words % inBar != 0 || (words / inBar) % 2 != 0) return beats;
        const double whole = std::floor(beats + 1e-6), part = std::max(0.0, beats - whole);
        return whole + (part < 0.5 ? part * swing / 0.5 : swing + (part - 0.5) * (1.0 - swing) / 0.5);
    }

    // The notes that have gone on until now.
    void close(double at) {
        for (const std::size_t i : open) {
            Score::Note& note = score.notes[i];
            const bool isShort = note.seconds < 0.0;
            note.seconds = std::max(0.03, (at - note.at) * (isShort ? 0.45 : 0.94));
        }
        open.clear();
    }

    struct Accent {
        double force = 0.0;
        bool isShort = false;
    };
    // What its last signs say; they are taken off.
    static Accent accentOf(std::string& word) {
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

    static double forceOfBeat(double beats) {
        return beats == 0.0 ? 5.0 : std::abs(beats - std::round(beats)) > 0.01 ? -5.0 : 0.0;
    }

    void play(const std::string& name, std::string word, double at, double plainAt, double beats) {
        const Score::Player& player = score.players[name];
        const Accent accent = accentOf(word);
        const double force = forceAt(plainAt) + accent.force + forceOfBeat(beats);
        for (const int pitch : pitchesOf(word, player, plainAt)) {
            // Nobody is a machine: always the same small differences, so that the result stays the same.
            const double late = (player.drum < 0 ? 0.005 : 0.002) * chance();
            const int strength = std::clamp(static_cast<int>(force + 3.0 * chance()), 1, 127);
            open.push_back(score.notes.size());
            score.notes.push_back(
                {name, std::max(0.0, at + late), accent.isShort ? -1.0 : 0.0, pitch + player.up, strength});
            lastBass = pitch;
        }
    }

    double chance() {  // -1 to 1
        seed = seed * 1664525u + 1013904223u;
        return static_cast<double>(seed >> 8) / (1 << 23) - 1.0;
    }

    std::vector<int> pitchesOf(const std::string& word, const Score::Player& player, double at) const {
        if (word == "x") return {player.drum >= 0 ? player.drum : pitchOf(wantedNote)};
        if (word == "*" || word == "r" || word == "t" || word == "f" ||
            std::isdigit(static_cast<unsigned char>(word[0])))
            return fromChord(word, player.from, chordAt(at));
        std::vector<int> pitches;
        std::istringstream parts(word);
        for (std::string part; std::getline(parts, part, '+');)
            pitches.push_back(pitchOf(part == "NOTE" ? wantedNote : part));
        return pitches;
    }

    std::vector<int> fromChord(const std::string& word, int from, const std::vector<int>& chord) const {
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
        std::sort(voiced.begin(), voiced.end());
        if (word == "*") return voiced;
        const auto number = static_cast<std::size_t>(std::max(numberOf(word) - 1, 0));
        return {voiced[number % voiced.size()] + 12 * static_cast<int>(number / voiced.size())};
    }

    Score& score;
    std::string wantedNote;
    double swing;
    std::uint32_t seed = 7;

    double begin = 0.0;  // of the section
    std::size_t length = 0;
    std::vector<std::pair<double, std::vector<int>>> chords;
    std::vector<std::pair<double, double>> forces;
    std::vector<std::size_t> open;  // notes that go on
    int lastBass = 0;
};

// ---- from text to bars ----

class Reader {
public:
    explicit Reader(const std::string& note) : wantedNote(note) {}

    Score read(std::string_view text) {
        std::istringstream lines{std::string(text)};
        std::string line;
        for (int number = 1; std::getline(lines, line); ++number) {
            if (!line.starts_with('#') && !readLine(line))
                throw std::runtime_error("line " + std::to_string(number) + " makes no sense: " + line);
        }
        Performer performer(score, wantedNote, swing);
        for (const std::string& name : order.empty() ? written : order) performer.play(sections[name]);
        if (score.notes.empty() && score.sounds.empty()) throw std::runtime_error("nothing is to be heard");
        if (score.seconds == 0.0) score.loops = false;
        return std::move(score);
    }

private:
    bool readLine(const std::string& text) {
        const Words words = wordsOf(text);
        if (words.empty()) return true;
        const std::string& first = words[0];
        if (const auto setting = settings().find(first); setting != settings().end())
            return setting->second(*this, words);
        if (first.front() == '[' && first.back() == ']') {
            section = first.substr(1, first.size() - 2);
            written.push_back(section);
            return sections.emplace(section, Section{}).second;
        }
        if (first.back() == ':') return readBars(first.substr(0, first.size() - 1), text);
        if (words.size() > 2 && words[1] == "=")
            return readPlayer(first, words, text.substr(text.find('=') + 1));
        return readSound(words, text);
    }

    // Lines that begin with a word of their own.
    using Setting = bool (*)(Reader& reader, const Words& words);
    static const std::map<std::string, Setting, std::less<>>& settings() {
        static const auto value = [](const Words& words, std::size_t i) {
            return i < words.size() ? std::atof(words[i].c_str()) : 0.0;
        };
        static const std::map<std::string, Setting, std::less<>> all{
            {"tempo",
             [](Reader& reader, const Words& words) {
                 reader.score.beat = 60.0 / value(words, 1);
                 reader.score.beatsInBar = static_cast<int>(value(words, 2));
                 return value(words, 1) > 0.0 && reader.score.beatsInBar > 0;
             }},
            {"swing",
             [](Reader& reader, const Words& words) {
                 reader.swing = value(words, 1) / 100.0;
                 return reader.swing >= 0.5 && reader.swing < 0.8;
             }},
            {"loud", [](Reader& reader,
                        const Words& words) { return (reader.score.loudness = value(words, 1)) < 0.0; }},
            {"peak",
             [](Reader& reader, const Words& words) {
                 reader.score.peak = value(words, 1);
                 return reader.score.peak > 0.0 && reader.score.peak <= 1.0;
             }},
            {"kit",
             [](Reader& reader, const Words& words) {
                 reader.score.kit = static_cast<int>(value(words, 1));
                 return words.size() == 2;
             }},
            {"once", [](Reader& reader, const Words&) { return !(reader.score.loops = false); }},
            {"vary",
             [](Reader& reader, const Words& words) {
                 reader.score.variants = static_cast<int>(value(words, 1));
                 reader.score.cents = value(words, 2);
                 return reader.score.variants > 1 && reader.score.cents > 0.0;
             }},
            {"also",
             [](Reader& reader, const Words& words) {
                 if (words.size() < 2) return false;
                 reader.score.otherNames.push_back({words[1], words.size() > 2 ? words[2] : ""});
                 return true;
             }},
            {"play",
             [](Reader& reader, const Words& words) {
                 reader.order.assign(words.begin() + 1, words.end());
                 return true;
             }},
        };
        return all;
    }

    bool readSound(const Words& words, const std::string& text) {
        char* end = nullptr;
        const double at = std::strtod(words[0].c_str(), &end);
        if (*end != '\0' || at < 0.0 || words.size() < 2) return false;
        score.sounds.push_back(
            {at, withNote(text.substr(text.find(words[0]) + words[0].size()), wantedNote)});
        return true;
    }

    bool readPlayer(const std::string& name, const Words& words, const std::string& rest) {
        if (words[2] == "notes") return phrases.emplace(name, Bars{}).second;
        Score::Player& player = score.players[name];
        if (words[2] != "midi" && words[2] != "drum") {
            player.effects = rest;
            return true;
        }
        if (words.size() < 4) return false;
        const std::size_t colon = words[3].find(':');
        if (colon != std::string::npos) player.bank = numberOf(words[3]);
        (words[2] == "midi" ? player.program : player.drum) =
            numberOf(words[3].substr(colon == std::string::npos ? 0 : colon + 1));
        for (std::size_t i = 4; i < words.size(); ++i) {
            if (words[i] == "calm" || words[i] == "full") {
                player.layer = words[i] == "calm" ? Score::Calm : Score::Full;
            } else if (++i == words.size() || !setUp(player, words[i - 1], words[i])) {
                return false;
            }
        }
        return player.from >= 0;
    }

    static bool setUp(Score::Player& player, const std::string& what, const std::string& value) {
        if (what == "from") player.from = pitchOf(value);
        const std::pair<const char*, int*> numbers[] = {
            {"volume", &player.volume}, {"pan", &player.pan}, {"hall", &player.hall}, {"up", &player.up}};
        for (const auto& [name, number] : numbers) {
            if (what != name) continue;
            *number = numberOf(value);
            return true;
        }
        return what == "from";
    }

    bool readBars(const std::string& name, const std::string& text) {
        const bool isPhrase = phrases.contains(name);
        if (score.beat == 0.0) return false;
        if (!isPhrase && !score.players.contains(name) && name != "chords" && name != "force") return false;
        if (!isPhrase && section.empty()) written.push_back(section = "all");
        Bars& bars = isPhrase ? phrases[name] : sections[section].bars[name];
        std::istringstream parts(text.substr(text.find(':') + 1));
        for (std::string part; std::getline(parts, part, '|');) {
            const Words bar = wordsOf(part);
            if (!bar.empty() && !addBar(bars, bar, name)) return false;
        }
        return !bars.empty();
    }

    bool addBar(Bars& bars, const Words& bar, const std::string& name) {
        if (bar.size() == 1 && bar[0] == "%") {
            if (!bars.empty()) bars.push_back(Words(bars.back()));
            return !bars.empty();
        }
        if (const auto phrase = phrases.find(bar[0]); bar.size() == 1 && phrase != phrases.end()) {
            const Bars copy = phrase->second;
            bars.insert(bars.end(), copy.begin(), copy.end());
            return true;
        }
        bars.push_back(bar);
        if (name == "force") return true;
        const auto makesSense = [&name](const std::string& word) {
            return name == "chords" ? word == "-" || !chordOf(word).empty() : isWord(word);
        };
        return isFair(bar.size()) && std::all_of(bar.begin(), bar.end(), makesSense);
    }

    static bool isWord(std::string word) {
        while (word.size() > 1 && std::string_view("!?'").find(word.back()) != std::string_view::npos)
            word.pop_back();
        if (word.size() == 1)
            return std::string_view("-.x*rtf123456789").find(word) != std::string_view::npos;
        std::istringstream parts(word);
        for (std::string part; std::getline(parts, part, '+');)
            if (part != "NOTE" && pitchOf(part) < 0) return false;
        return true;
    }

    // Five words in a bar of four beats are a slip, not a rhythm.
    bool isFair(std::size_t words) const {
        const auto beats = static_cast<std::size_t>(score.beatsInBar);
        return words % beats == 0 || beats % words == 0 || (words * 2) % beats == 0;
    }

    Score score;
    std::string wantedNote, section;
    double swing = 0.5;
    std::map<std::string, Section> sections;
    std::map<std::string, Bars> phrases;
    Words order, written;  // sections
};
}  // namespace

std::string withNote(std::string effects, const std::string& note) {
    constexpr std::string_view mark = "NOTE";
    for (std::size_t at; (at = effects.find(mark)) != std::string::npos;)
        effects.replace(at, mark.size(), note);
    return effects;
}

Score Score::parse(std::string_view text, const std::string& note) { return Reader(note).read(text); }

bool Score::hasLayers() const {
    return std::any_of(players.begin(), players.end(),
                       [](const auto& player) { return player.second.layer != Both; });
}
