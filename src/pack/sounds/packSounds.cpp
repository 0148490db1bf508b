#include "pack/sounds/packSounds.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <map>
#include <sstream>
#include <stdexcept>

#include "pack/package/Command.h"
#include "pack/package/inParallel.h"
#include "pack/sounds/Recipe.h"

namespace fs = std::filesystem;

namespace {
constexpr int rate = 44100;
constexpr int channels = 2;
constexpr const char* defaultNote = "C5";

using Samples = std::vector<float>;  // left and right in turn

std::vector<std::string> sox(const std::vector<std::string>& from, const std::vector<std::string>& to) {
    std::vector<std::string> command{"sox", "-V1"};
    command.insert(command.end(), from.begin(), from.end());
    command.insert(command.end(), {"-r", std::to_string(rate), "-c", std::to_string(channels)});
    command.insert(command.end(), to.begin(), to.end());
    return command;
}

Samples play(const std::string& effects) {
    std::vector<std::string> command = sox({"-n"}, {"-t", "f32", "-"});
    std::istringstream words(effects);
    for (std::string word; words >> word;) command.push_back(word);
    const std::string bytes = outputOf(command);
    Samples samples(bytes.size() / sizeof(float));
    std::memcpy(samples.data(), bytes.data(), samples.size() * sizeof(float));
    return samples;
}

std::size_t placeOf(double seconds) {
    return static_cast<std::size_t>(std::lround(seconds * rate)) * channels;
}

// What sounds the same is played once: a tune has hundreds of notes, but few different ones.
std::map<std::string, Samples> playEach(const std::vector<Recipe::Sound>& sounds) {
    std::map<std::string, Samples> played;
    for (const Recipe::Sound& sound : sounds) played[sound.effects];
    std::vector<std::pair<const std::string, Samples>*> entries;
    for (auto& entry : played) entries.push_back(&entry);
    inParallel(entries.size(), [&entries](std::size_t i) { entries[i]->second = play(entries[i]->first); });
    return played;
}

// All sounds at their times. What a loop has beyond its end goes on at its beginning, so no seam is heard.
Samples mix(const std::vector<Recipe::Sound>& sounds, double loopSeconds) {
    std::map<std::string, Samples> played = playEach(sounds);
    std::size_t length = placeOf(loopSeconds);
    if (loopSeconds == 0.0)
        for (const Recipe::Sound& sound : sounds)
            length = std::max(length, placeOf(sound.at) + played[sound.effects].size());
    Samples sum(length);
    for (const Recipe::Sound& sound : sounds) {
        std::size_t place = placeOf(sound.at);
        for (const float sample : played[sound.effects]) sum[place++ % length] += sample;
    }
    return sum;
}

void setPeak(Samples& samples, double peak) {
    float loudest = 0.0f;
    for (const float sample : samples) loudest = std::max(loudest, std::abs(sample));
    if (loudest == 0.0f) throw std::runtime_error("nothing is to be heard");
    for (float& sample : samples) sample *= static_cast<float>(peak) / loudest;
}

std::string toOgg(const Samples& samples) {
    const std::string bytes(reinterpret_cast<const char*>(samples.data()), samples.size() * sizeof(float));
    const std::string format = std::to_string(rate), count = std::to_string(channels);
    return outputOf(sox({"-t", "f32", "-r", format, "-c", count, "-"}, {"-C", "4", "-t", "ogg", "-"}), bytes);
}

std::vector<Package::File> filesOf(const std::string& name, const std::string& text) {
    const Recipe recipe = Recipe::parse(text);
    std::vector<std::pair<std::string, std::string>> names = recipe.otherNames;
    names.emplace_back(name, "");
    std::map<std::string, std::string> playedInNote;
    std::vector<Package::File> files;
    for (const auto& [fileName, note] : names) {
        std::string& content = playedInNote[note];
        if (content.empty()) {
            Samples samples = mix(recipe.inNote(note.empty() ? defaultNote : note), recipe.loopSeconds);
            setPeak(samples, recipe.peak);
            content = toOgg(samples);
        }
        files.push_back({"Assets/Sound/" + fileName + ".mp3", content});
    }
    return files;
}
}  // namespace

std::size_t packSounds(Package& package, const fs::path& project) {
    struct Job {
        fs::path file;
        std::string text;
        std::uint64_t source;
        std::vector<Package::File> made;
    };
    std::vector<Job> jobs;
    const fs::path folder = project / "assets/sounds";
    if (!fs::exists(folder)) return 0;
    const std::uint64_t packer = fingerprintOfFolder(project / "src/pack/sounds");
    for (const auto& entry : fs::directory_iterator(folder)) {
        if (entry.path().extension() != ".txt") continue;
        Job job{entry.path(), readFile(entry.path()), 0, {}};
        job.source = fingerprint(job.text, packer);
        if (!package.keep("sounds/" + job.file.stem().string(), job.source)) jobs.push_back(std::move(job));
    }
    inParallel(jobs.size(), [&jobs](std::size_t i) {
        try {
            jobs[i].made = filesOf(jobs[i].file.stem().string(), jobs[i].text);
        } catch (const std::exception& error) {
            throw std::runtime_error(jobs[i].file.string() + ": " + error.what());
        }
    });
    for (const Job& job : jobs) package.put("sounds/" + job.file.stem().string(), job.source, job.made);
    return jobs.size();
}
