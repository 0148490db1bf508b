#include "pack/sounds/Score.h"

#include <algorithm>
#include <cstdlib>
#include <optional>
#include <sstream>
#include <stdexcept>

#include "engine/base/lists.h"
#include "pack/sounds/Performer.h"
#include "pack/sounds/pitches.h"

namespace {
Words wordsOf(const std::string& text) {
    std::istringstream stream(text);
    Words words;
    for (std::string word; stream >> word;) words.push_back(word);
    return words;
}

int numberOf(const std::string& word) { return std::atoi(word.c_str()); }
double numberAt(const Words& words, std::size_t place) {
    return place < words.size() ? std::atof(words[place].c_str()) : 0.0;
}

// From text to written bars, which a Performer plays.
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
        if (const std::optional<bool> makesSense = readSetting(words)) return *makesSense;
        const std::string& first = words[0];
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

    // Lines that begin with a word of their own. Answers whether they make sense, and nothing for others.
    std::optional<bool> readSetting(const Words& words) {
        const std::string& setting = words[0];
        const double first = numberAt(words, 1), second = numberAt(words, 2);
        if (setting == "tempo") {
            score.beat = 60.0 / first;
            score.beatsInBar = static_cast<int>(second);
            return first > 0.0 && score.beatsInBar > 0;
        }
        if (setting == "swing") {
            swing = first / 100.0;
            return swing >= 0.5 && swing < 0.8;
        }
        if (setting == "kit") {
            score.kit = static_cast<int>(first);
            return words.size() == 2;
        }
        if (setting == "once") {
            score.loops = false;
            return true;
        }
        if (setting == "loud") {
            score.loudness = first;
            return first < 0.0;
        }
        if (setting == "peak") {
            score.peak = first;
            return first > 0.0 && first <= 1.0;
        }
        if (setting == "vary") {
            score.variants = static_cast<int>(first);
            score.cents = second;
            return score.variants > 1 && score.cents > 0.0;
        }
        if (setting == "also") {
            if (words.size() < 2) return false;
            score.otherNames.push_back({words[1], words.size() > 2 ? words[2] : ""});
            return true;
        }
        if (setting == "play") {
            order.assign(words.begin() + 1, words.end());
            return true;
        }
        return std::nullopt;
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
        return true;
    }

    static bool setUp(Score::Player& player, const std::string& what, const std::string& value) {
        if (what == "from") {
            player.from = pitchOf(value);
            return player.from >= 0;
        }
        int* const number = what == "volume" ? &player.volume
                            : what == "pan"  ? &player.pan
                            : what == "hall" ? &player.hall
                            : what == "up"   ? &player.up
                                             : nullptr;
        if (number) *number = numberOf(value);
        return number != nullptr;
    }

    bool readBars(const std::string& name, const std::string& text) {
        const bool isPhrase = phrases.contains(name);
        if (score.beat == 0.0) return false;
        if (!isPhrase && !score.players.contains(name) && name != "chords" && name != "force") return false;
        if (!isPhrase && section.empty()) written.push_back(section = "all");
        Bars& bars = isPhrase ? phrases[name] : sections[section].bars[name];
        for (const std::string_view part : split(std::string_view(text).substr(text.find(':') + 1), '|')) {
            const Words bar = wordsOf(std::string(part));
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
        return isFair(bar.size()) && std::ranges::all_of(bar, makesSense);
    }

    static bool isWord(std::string word) {
        while (word.size() > 1 && std::string_view("!?'").find(word.back()) != std::string_view::npos)
            word.pop_back();
        if (word.size() == 1)
            return std::string_view("-.x*rtf123456789").find(word) != std::string_view::npos;
        return std::ranges::all_of(
            split(word, '+'), [](std::string_view note) { return note == "NOTE" || pitchOf(note) >= 0; });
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
    return std::ranges::any_of(players, [](const auto& player) { return player.second.layer != Both; });
}
