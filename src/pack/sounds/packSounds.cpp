/*
 * Plays the scores that have changed and puts them into the package as Ogg. For each layer,
 * fluidsynth plays the MIDI notes and sox the effects; both are summed into one buffer of
 * interleaved samples, which is brought to its loudness or peak, trimmed unless it loops, and
 * encoded once for each variant. The scores are played in parallel, but the package is touched
 * only before and after that.
 */
#include "pack/sounds/packSounds.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <fstream>
#include <map>
#include <sstream>
#include <stdexcept>

#include "engine/storage/TemporaryFolder.h"
#include "pack/package/Command.h"
#include "pack/package/inParallel.h"
#include "pack/sounds/Mix.h"
#include "pack/sounds/Score.h"

namespace fs = std::filesystem;

namespace {
constexpr double quieterCalm = 2.5;  // LUFS by which the calm layer lies below the full one

// ---- the programs that play ----

const std::string raw = fmt::format("-t f32 -r {} -c {}", rate, channels);

// The arguments are parted at white space and quotes mean nothing here, so no single argument can
// contain a space.
std::string sox(const std::string& arguments, std::string_view input = {}) {
    std::vector<std::string> command{"sox", "-V1"};
    std::istringstream words(arguments);
    for (std::string word; words >> word;) command.push_back(word);
    return outputOf(command, input);
}

// Rounds down to whole frames, so an incomplete one at the end is dropped and the channels stay in
// step.
Samples samplesOf(const std::string& bytes) {
    Samples samples(bytes.size() / sizeof(float) / channels * channels);
    std::memcpy(samples.data(), bytes.data(), samples.size() * sizeof(float));
    return samples;
}

Samples playMidi(const std::string& midi) {
    if (midi.empty()) return {};
    const TemporaryFolder folder;  // fluidsynth reads and writes files only
    const std::string notes = folder.path("notes.mid"), sound = folder.path("sound.raw");
    // The stream is a temporary, so the file is written and closed before fluidsynth starts.
    std::ofstream(notes, std::ios::binary) << midi;
    outputOf({"fluidsynth", "-n",
              "-i",         "-q",
              "-R",         "1",
              "-C",         "0",
              "-g",         "0.5",
              "-r",         std::to_string(rate),
              "-o",         "synth.polyphony=512",
              "-o",         "synth.dynamic-sample-loading=1",
              "-o",         "synth.reverb.room-size=0.55",
              "-o",         "synth.reverb.damp=0.35",
              "-o",         "synth.reverb.level=0.5",
              "-T",         "raw",
              "-O",         "float",
              "-F",         sound,
              SOUND_FONT,   notes});
    // Small loudspeakers make nothing of the lowest, and the font is a little dull.
    return samplesOf(sox(raw + " - " + raw + " - highpass 45 bass -3 170 treble 5 5000", readFile(sound)));
}

// ---- all that a layer plays ----

std::size_t placeOf(double seconds) {
    // Rounds to a frame first and multiplies then, so a place is always that of a first channel.
    // Rounding afterwards could swap the channels.
    return static_cast<std::size_t>(std::lround(seconds * rate)) * channels;
}

// What a loop has beyond its end goes on at its beginning, so no seam is heard.
void add(Samples& sum, const Samples& more, double at, float volume, bool isLoop) {
    std::size_t place = placeOf(at);
    // Only what has an end may grow, and then the place below never wraps. A loop keeps its
    // length: in one of 8 s, a sound of 1 s that starts at 7.5 s has its second half at the
    // beginning.
    if (!isLoop) sum.resize(std::max(sum.size(), place + more.size()));
    for (const float sample : more) sum[place++ % sum.size()] += volume * sample;
}

Samples mix(const Score& score, Score::Layer layer) {
    Samples sum(score.loops ? placeOf(score.seconds) : 0);
    add(sum, playMidi(score.midi(layer)), 0.0, 1.0f, score.loops);
    // The key is the text of the effects after NOTE has been replaced, so each pitch is played by
    // itself. The force is applied only when adding, so strong and soft notes share the same
    // samples.
    std::map<std::string, Samples> played;  // what sounds the same is played once
    const auto addSound = [&](const std::string& effects, double at, float volume) {
        Samples& samples = played[effects];
        if (samples.empty()) samples = samplesOf(sox("-n " + raw + " - " + effects));
        add(sum, samples, at, volume, score.loops);
    };
    // Sounds without a player belong to no layer and are heard in both.
    for (const Score::Sound& sound : score.sounds) addSound(sound.effects, sound.at, 1.0f);
    for (const Score::Note& note : score.notes) {
        const Score::Player& player = score.players.at(note.player);
        if (player.effects.empty() || !player.isHeardIn(layer)) continue;
        // A pitch of 69 gives %0, and 60 gives %-9.
        const std::string semitones = fmt::format("%{}", note.pitch - 69);  // from A4: so sox counts
        addSound(withNote(player.effects, semitones), note.at, static_cast<float>(note.force) / 127.0f);
    }
    return sum;
}

// ---- how loud and how long it is ----

float loudestOf(const Samples& samples) {
    float loudest = 0.0f;
    for (const float sample : samples) loudest = std::max(loudest, std::abs(sample));
    return loudest;
}

// Scales all samples alike, so that the loudest lands on the peak. Silence has to be refused, as
// it would mean a division by zero.
void setPeak(Samples& samples, double peak) {
    const float loudest = loudestOf(samples);
    if (loudest == 0.0f) throw std::runtime_error("nothing is to be heard");
    for (float& sample : samples) sample *= static_cast<float>(peak) / loudest;
}

// It ends where no more is heard: one that rings on in silence would take the place of another.
void trimEnd(Samples& samples) {
    constexpr float silence = 1.0f / 80.0f;  // of the loudest
    const float loudest = loudestOf(samples);
    const auto isHeard = [&](float sample) { return std::abs(sample) >= loudest * silence; };
    const auto last = std::find_if(samples.rbegin(), samples.rend(), isHeard);
    // The distance from the end of the reversed range is the number of samples up to the last one
    // heard. It is rounded up to a whole frame: with two channels, 5 become 6 and 6 stay 6.
    samples.resize(static_cast<std::size_t>(samples.rend() - last + 1) / channels * channels);
    // The fade takes a twentieth of a second, but at most a quarter of a short sound. If it comes
    // to 0 frames, the loop doesn't run and nothing is divided by it.
    const std::size_t fade = std::min<std::size_t>(samples.size() / channels / 4, rate / 20);
    // Counts backwards from the last sample. The whole-number division gives all channels of a
    // frame the same factor, from 0 in the last frame upwards.
    for (std::size_t i = 0; i < fade * channels; ++i)
        samples[samples.size() - 1 - i] *= static_cast<float>(i / channels) / static_cast<float>(fade);
}

Samples render(const Score& score, Score::Layer layer) {
    Samples samples = mix(score, layer);
    // Calm is lowered only if there is a full layer to compare it with: at -20 LUFS it is set to
    // -22.5. A wished peak holds for both layers alike.
    const bool isBelow = score.hasLayers() && layer == Score::Calm;
    score.peak > 0.0 ? setPeak(samples, score.peak)
                     : setLoudness(samples, score.loudness - (isBelow ? quieterCalm : 0.0), score.loops);
    // A loop must keep the exact length of its bars, as its end has already been folded into its
    // beginning.
    if (!score.loops) trimEnd(samples);
    return samples;
}

// ---- files ----

std::string toOgg(const Samples& samples, double cents) {
    const std::string_view bytes(reinterpret_cast<const char*>(samples.data()),
                                 samples.size() * sizeof(float));
    // `speed` shifts the pitch and changes the length with it: 90 cents are a factor of about
    // 1.053. `rate` then brings the result back to the common sample rate. Without a shift neither
    // is needed.
    const std::string pitch =
        cents == 0.0 ? "" : fmt::format(" speed {:.6f} rate {}", std::exp2(cents / 1200.0), rate);
    return sox(raw + " - -C 3 -t ogg -" + pitch, bytes);
}

// One for each layer and pitch, by what its name has at its end.
std::map<std::string, std::string> play(const Score& score) {
    std::map<std::string, std::string> files;
    for (const Score::Layer layer : {Score::Calm, Score::Full}) {
        // A score without layers is played once, in the calm pass, and so gets the plain name.
        if (layer == Score::Full && !score.hasLayers()) continue;
        const Samples samples = render(score, layer);
        for (int i = 0; i < score.variants; ++i) {
            // Spreads the variants evenly and includes both ends: four of them at 90 cents are
            // shifted by -90, -30, 30 and 90. A single one stays as it is, which also avoids
            // dividing by zero.
            const double share = score.variants > 1 ? 2.0 * i / (score.variants - 1) - 1.0 : 0.0;  // -1 to 1
            const std::string end = layer == Score::Full ? "-full" : i > 0 ? fmt::format("-{}", i + 1) : "";
            files[end] = toOgg(samples, share * score.cents);
        }
    }
    return files;
}

// Names with the same note share one rendering, and the score is parsed anew for each different
// note. The file's own name joins the aliases with an empty note, which stands for the default of
// the parser.
std::vector<Package::File> filesOf(const std::string& name, const std::string& text) {
    std::vector<Score::Alias> names = Score::parse(text).otherNames;
    names.push_back({name, ""});
    std::map<std::string, std::map<std::string, std::string>> playedInNote;
    std::vector<Package::File> files;
    for (const auto& [fileName, note] : names) {
        auto& played = playedInNote[note];
        if (played.empty()) played = play(note.empty() ? Score::parse(text) : Score::parse(text, note));
        for (const auto& [end, content] : played)
            files.push_back({"Assets/Sound/" + fileName + end + ".mp3", content});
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
    // The sources of this folder go into every fingerprint, so a change to the code here has all
    // scores played again, even if their texts are the same.
    const std::uint64_t packer = fingerprintOfFolder(project / "src/pack/sounds");
    for (const auto& entry : fs::recursive_directory_iterator(folder)) {
        if (entry.path().extension() != ".txt") continue;
        Job job{entry.path(), readFile(entry.path()), 0, {}};
        job.source = fingerprint(job.text, packer);
        // Subfolders are searched too, but only the stem names the entry and the files, so stems
        // must differ across all folders.
        if (!package.keep("sounds/" + job.file.stem().string(), job.source)) jobs.push_back(std::move(job));
    }
    // Music takes longest, so it begins.
    std::sort(jobs.begin(), jobs.end(),
              [](const Job& one, const Job& other) { return one.text.size() > other.text.size(); });
    // Each call writes to its own job only, and the list no longer changes its size, so no lock is
    // needed.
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
