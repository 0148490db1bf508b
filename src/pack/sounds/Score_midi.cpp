/*
 * Writes the notes of a score as the bytes of a MIDI file with a single track. Notes may come in
 * any order: they first go into a multimap sorted by tick and turn, and from there the track is
 * written in one pass, each event with its distance from the one before. Melodic players get
 * channels of their own in the order they are first met, while all drum pieces share one.
 */
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <stdexcept>

#include "pack/sounds/Score.h"

namespace {
constexpr int drumChannel = 9, lastChannel = 15;
constexpr std::uint32_t ringsOn = 5000;  // ticks after the last note

// A note that ends where the same one begins anew must end first.
enum Turn { SetUp, End, Begin };
using Events = std::multimap<std::pair<std::uint32_t, Turn>, std::string>;  // by ticks

std::string message(int kind, int channel, int first, int second) {
    return {static_cast<char>(kind | channel), static_cast<char>(first), static_cast<char>(second)};
}

std::string choice(int channel, int program) {
    return {static_cast<char>(0xC0 | channel), static_cast<char>(program)};
}

// Everything here lies at tick 0 and sorts before a note that begins there. Events with equal keys
// keep the order they were added in, so the bank comes before the program, as MIDI asks for.
void addInstrument(Events& events, int channel, const Score::Player& player) {
    const auto control = [&](int what, int value) {
        events.emplace(std::pair{0, SetUp}, message(0xB0, channel, what, value));
    };
    control(0, player.bank);
    events.emplace(std::pair{0, SetUp}, choice(channel, player.program));
    control(7, player.volume);
    control(10, 64 + player.pan);
    control(91, player.hall);
}

// The one of its own, which is set up when it is first asked for.
int channelOf(const std::string& name, const Score::Player& player, std::map<std::string, int>& known,
              Events& events) {
    if (player.drum >= 0) return drumChannel;
    // The size is taken before the entry is added, so the first player gets 0. Channel 9 is
    // skipped: index 8 stays 8, index 9 becomes 10, and index 14 takes the last one, 15.
    const auto [entry, isNew] = known.emplace(name, static_cast<int>(known.size()));
    const int channel = entry->second + (entry->second >= drumChannel ? 1 : 0);
    if (channel > lastChannel) throw std::runtime_error("more than fifteen instruments");
    if (isNew) addInstrument(events, channel, player);
    return channel;
}

void putNumber(std::string& bytes, std::uint32_t number, int size) {
    while (size-- > 0) bytes += static_cast<char>(number >> (8 * size));
}

// Seven bits a byte, the highest first, and all but the last byte marked with 128. So 200 ticks
// become 129 and 72.
void putDelay(std::string& bytes, std::uint32_t ticks) {
    std::string delay(1, static_cast<char>(ticks & 127));
    while (ticks >>= 7) delay.insert(delay.begin(), static_cast<char>((ticks & 127) | 128));
    bytes += delay;
}

std::string trackOf(const Events& events) {
    // The length is given because the text begins with a zero byte. With 1000 ticks a beat in the
    // header, a beat of one second makes a tick a millisecond.
    std::string track("\0\xFF\x51\x03\x0F\x42\x40", 7);  // a beat is a second
    std::uint32_t now = 0;
    for (const auto& [when, event] : events) {
        putDelay(track, when.first - now);
        track += event;
        now = when.first;
    }
    putDelay(track, ringsOn);
    track += std::string("\xBF\x07\x64", 3);
    return track + std::string("\0\xFF\x2F\0", 4);
}

std::string fileOf(const std::string& track) {
    std::string file = "MThd";
    putNumber(file, 6, 4);
    putNumber(file, 0, 2);
    putNumber(file, 1, 2);
    putNumber(file, 1000, 2);
    file += "MTrk";
    putNumber(file, static_cast<std::uint32_t>(track.size()), 4);
    return file + track;
}
}  // namespace

std::string Score::midi(Layer layer) const {
    Events events;
    std::map<std::string, int> known;
    for (const Note& note : notes) {
        const Player& player = players.at(note.player);
        if (!player.effects.empty() || !player.isHeardIn(layer)) continue;
        const int channel = channelOf(note.player, player, known, events);
        // Drum pieces have no channel volume of their own, so theirs goes into the force: 80 at
        // volume 90 gives 72. It stays at 1 or more, since a force of 0 would mean the end of a
        // note.
        const int force = player.drum < 0 ? note.force : std::clamp(note.force * player.volume / 100, 1, 127);
        const auto begin = static_cast<std::uint32_t>(std::lround(note.at * 1000.0));
        const auto end = static_cast<std::uint32_t>(std::lround((note.at + note.seconds) * 1000.0));
        events.emplace(std::pair{begin, Begin}, message(0x90, channel, note.pitch, force));
        // A note lasts at least one tick. If it ended where it begins, End would sort before Begin
        // and the note would never be stopped.
        events.emplace(std::pair{std::max(end, begin + 1), End}, message(0x80, channel, note.pitch, 0));
    }
    // This has to be asked before the kit is chosen, for that event would make a layer without
    // notes look filled.
    if (events.empty()) return {};
    events.emplace(std::pair{0, SetUp}, choice(drumChannel, kit));
    return fileOf(trackOf(events));
}
