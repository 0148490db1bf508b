#include "pack/sounds/Recipe.h"

#include <algorithm>
#include <sstream>
#include <stdexcept>

namespace {
struct Instrument {
    std::string effects;
    std::vector<std::string> notes;  // one a beat
};

std::string withNote(std::string effects, const std::string& note) {
    constexpr std::string_view mark = "NOTE";
    for (std::size_t at; (at = effects.find(mark)) != std::string::npos;)
        effects.replace(at, mark.size(), note);
    return effects;
}

std::string restOf(std::istringstream& line) {
    std::string rest;
    std::getline(line >> std::ws, rest);
    return rest;
}

class Parser {
public:
    Recipe read(std::string_view text) {
        std::istringstream lines{std::string(text)};
        std::string line;
        for (int number = 1; std::getline(lines, line); ++number) {
            if (!readLine(line))
                throw std::runtime_error("line " + std::to_string(number) + " makes no sense: " + line);
        }
        if (beat > 0.0) playInstruments();
        if (recipe.sounds.empty()) throw std::runtime_error("nothing is to be heard");
        return std::move(recipe);
    }

private:
    bool readLine(const std::string& text) {
        std::istringstream line(text);
        std::string first, second;
        if (!(line >> first) || first[0] == '#') return true;
        if (first == "peak") return line >> recipe.peak && recipe.peak > 0.0 && recipe.peak <= 1.0;
        if (first == "beat") return line >> beat && beat > 0.0;
        if (first == "also") {
            line >> first >> second;
            recipe.otherNames.emplace_back(first, second);
            return first != "also";
        }
        if (first.back() == ':') return readNotes(first.substr(0, first.size() - 1), line);
        char* end = nullptr;
        const double at = std::strtod(first.c_str(), &end);
        if (*end == '\0' && at >= 0.0) {
            recipe.sounds.push_back({at, restOf(line)});
            return !recipe.sounds.back().effects.empty();
        }
        instruments[first].effects = line >> second && second == "=" ? restOf(line) : "";
        return !instruments[first].effects.empty();
    }

    bool readNotes(const std::string& name, std::istringstream& line) {
        const auto instrument = instruments.find(name);
        if (instrument == instruments.end()) return false;
        for (std::string note; line >> note;)
            if (note != "|") instrument->second.notes.push_back(note);
        return true;
    }

    void playInstruments() {
        std::size_t beats = 0;
        for (const auto& [name, instrument] : instruments) beats = std::max(beats, instrument.notes.size());
        for (const auto& [name, instrument] : instruments)
            for (std::size_t i = 0; i < beats && !instrument.notes.empty(); ++i)
                play(instrument.effects, instrument.notes[i % instrument.notes.size()],
                     beat * static_cast<double>(i));
        recipe.loopSeconds = beat * static_cast<double>(beats);
    }

    void play(const std::string& effects, const std::string& chord, double at) {
        if (chord == "-") return;
        std::istringstream notes(chord);
        for (std::string note; std::getline(notes, note, '+');)
            recipe.sounds.push_back({at, withNote(effects, note)});
    }

    Recipe recipe;
    double beat = 0.0;
    std::map<std::string, Instrument> instruments;
};
}  // namespace

Recipe Recipe::parse(std::string_view text) { return Parser().read(text); }

std::vector<Recipe::Sound> Recipe::inNote(const std::string& note) const {
    std::vector<Sound> result = sounds;
    for (Sound& sound : result) sound.effects = withNote(sound.effects, note);
    return result;
}
