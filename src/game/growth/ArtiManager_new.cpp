/*
 * Draws artifacts, gives them to the player and keeps the count of the artifact boxes. Rewards and
 * boxes come in through two hooks that ItemMng calls, boxes bought or filled by points through
 * OpenArtiGift; either way draw or CreateArti makes the artifacts, and give stores them and turns
 * them into reward texts. Creating one does not store it: only AddArti puts it into the save
 * table. Both box tracks share one sum of points and differ in how many boxes each has opened, so
 * a change to the points touches both.
 */
#include <algorithm>
#include <array>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/artifactTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/Config.h"
#include "game/core/RedDot.h"
#include "game/core/names/boxes.h"
#include "game/core/names/materials/jewels.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/names/rewards.h"
#include "game/core/names/settings/artifacts.h"
#include "game/core/names/settings/bags.h"
#include "game/core/names/sources/draws.h"
#include "game/core/names/stats/growth.h"
#include "game/growth/ArtiManager.h"
#include "game/growth/UniqueID.h"
#include "game/growth/artifactEntries.h"
#include "game/player/ItemMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/player/rewards.h"
#include "game/player/storedTimes.h"

// New artifacts, and the boxes in which they lie.

namespace {
using QualityChances = std::array<int, 4>;  // of 2 to 5

// The chances are weights and need not add up to 100. With {50, 30, 15, 5} and 85 drawn, 50 and
// then 30 are taken off, the remaining 5 is below 15, and the quality is 4. A weight of 0 is
// passed over.
int drawQuality(const QualityChances& chances) {
    int sum = 0, quality = 2;
    for (const int chance : chances) sum += chance;
    int drawn = ItemMng::chance.below(sum);
    for (const int chance : chances) {
        if (drawn < chance) break;
        drawn -= chance;
        ++quality;
    }
    return quality;
}

// A set without any suit means a free choice, so the result is never empty and draw can index into
// it.
std::vector<int> GetChooseSuits(unsigned set) {
    std::vector<int> suits, all;
    for (int suit = 1; suit <= SuitEum::suits; ++suit) {
        all.push_back(suit);
        if (SuitEum::IsHasSuitType(set, suit)) suits.push_back(suit);
    }
    return suits.empty() ? all : suits;
}

// `quality`: 0 for one by chance.
std::vector<SaveArtiTable> draw(int count, unsigned suitSet, int quality, const QualityChances& chances,
                                int level = 0) {
    constexpr int anyEntry = 99;
    const std::vector<int> suits = GetChooseSuits(suitSet);
    std::vector<SaveArtiTable> artifacts;
    for (int i = 0; i < count; ++i) {
        // Half of the draws take the last artifact of the suit, a quarter each of the other two.
        // Suit 2 has the ids 4 to 6: a place of 0.3 gives 6, 0.6 gives 5 and 0.9 gives 4.
        const float place = ItemMng::chance.share();
        const int drawn = quality >= 2 ? quality : drawQuality(chances);
        const int suit = suits[ItemMng::chance.below(static_cast<int>(suits.size()))];
        const int artiId = suit * 3 - (place < 0.5f ? 0 : place < 0.75f ? 1 : 2);
        const ArtifactTable* const kind = ExcelDB::Instance().ArtifactTable(artiId);
        // An artifact with a value of its own in the table keeps that as its main entry;
        // `anyEntry`, or a missing row, leaves it to chance.
        const int entry = kind && kind->Value != anyEntry ? kind->Value : GetRanId(true);
        artifacts.push_back(
            ArtiManager::CreateArti(artiId, drawn, entry, level, ArtiManager::CreateSubEntry(drawn)));
    }
    return artifacts;
}

// ---- rewards ----

constexpr int mostInEntry = 1000;  // a mail could ask for any number

// The numbers stand in the order in which grantArtifact reads them back. The further entries are
// not in the text, so an artifact granted from it gets newly drawn ones.
std::string entryOf(const SaveArtiTable& artifact) {
    std::string text = std::to_string(rewards::Artifact);
    for (const int number : {artifact.ArtiId, artifact.Quality, artifact.Entry, artifact.SLevel})
        text += "|" + std::to_string(number);
    return text;
}

std::vector<std::string> entriesOf(const std::vector<SaveArtiTable>& artifacts) {
    std::vector<std::string> entries;
    for (const SaveArtiTable& artifact : artifacts) entries.push_back(entryOf(artifact));
    return entries;
}

// Of what the player never wants, only the polish reaches him.
std::vector<std::string> give(std::vector<SaveArtiTable> artifacts, int source) {
    // All must be in the table before the check for unwanted ones runs, and the list is thinned
    // only after it: whatever the check took out of the table is found missing and left out of the
    // answer.
    for (const SaveArtiTable& artifact : artifacts) ArtiManager::AddArti(artifact, source);
    const int polish = ArtiManager::CheckCanDecImmediateAll().polish;
    std::erase_if(artifacts, [](const SaveArtiTable& artifact) {
        return !ExcelDB::Instance().SaveArtiTable(artifact.Id);
    });
    std::vector<std::string> entries = entriesOf(artifacts);
    if (polish > 0) entries.push_back(rewards::text(items::artifactPolish, polish));
    ItemMng::uploadSoon();
    return entries;
}

std::vector<std::string> grantArtifact(const rewards::Entry& entry, int source) {
    constexpr std::size_t fieldsOfOne = 4;
    const int first = entry.number(0), quality = entry.number(1);
    // With fewer than four fields the entry reads suit, quality and count, the count being 1 if it
    // is left out. With four it names one artifact: id, quality, main entry and level.
    if (entry.fields.size() < fieldsOfOne) {
        const int count = std::min(entry.number(2, 1), mostInEntry);
        return give(ArtiManager::GetRandomArti(count, first, quality, 0), source);
    }
    if (!ExcelDB::Instance().ArtifactTable(first)) {
        Log::errorOnce("There is no artifact " + std::to_string(first));
        return {};
    }
    return give({ArtiManager::CreateArti(first, quality, entry.number(2), entry.number(3),
                                         ArtiManager::CreateSubEntry(quality))},
                source);
}

std::vector<std::string> openArtifactBox(const ItemMng::Box& box) {
    // The two track boxes draw with the chances of their track and from all suits; any other box
    // goes by its own quality. Without `isGranted` the artifacts are only described, and nothing
    // is stored.
    const bool isOfTrack = box.id == items::artifactBox4 || box.id == items::artifactBox5;
    const ArtiManager::BoxTrack track =
        box.id == items::artifactBox5 ? ArtiManager::Level5 : ArtiManager::Level4;
    const std::vector<SaveArtiTable> artifacts =
        isOfTrack ? ArtiManager::drawBox(track, SuitEum::None, box.count)
                  : ArtiManager::GetRandomArti(box.count, 0, box.quality, 0);
    return box.isGranted ? give(artifacts, box.source) : entriesOf(artifacts);
}

// Sets the hooks while the statics are initialised, so ItemMng needs no call into this code to
// know them. The value itself is never read.
[[maybe_unused]] const bool givesArtifacts = [] {
    ItemMng::grantArtifact = grantArtifact;
    ItemMng::openArtifactBox = openArtifactBox;
    return true;
}();
}  // namespace

// The record takes the level before the entry, the other way round than the parameters. A whole
// batch is created before its first artifact is stored, so the ids must differ without help from
// the table.
SaveArtiTable ArtiManager::CreateArti(int artiId, int quality, int entry, int level,
                                      std::string_view furtherEntries) {
    const int seq = UniqueID(ExcelDB::Instance().SaveArtiTable(), settings::lastArtifact);
    return {seq, artiId, quality, level, entry, std::string(furtherEntries), TimeMng::Now(), 0, 0};
}

std::string ArtiManager::CreateSubEntry(int quality) {
    // Three draws in four give two further entries, the rest three. Each is drawn knowing only the
    // quality, not its neighbours.
    std::vector<ArtifactEntry> entries(ItemMng::chance.share() < 0.75f ? 2 : 3);
    for (ArtifactEntry& entry : entries) entry = drawFurtherEntry(quality);
    return textOf(entries);
}

std::vector<SaveArtiTable> ArtiManager::GetRandomArti(int count, int suit, int quality, int level) {
    return draw(count, SuitEum::of(suit), quality, Config::ArtifactQuality, level);
}

// The statistic counts every artifact; a source of 0 or less only keeps it out of the log of
// changes.
void ArtiManager::AddArti(const SaveArtiTable& artifact, int source) {
    StatMng::Record(stats::artifactsGained(artifact.Quality), 1);
    ExcelDB::Instance().SaveArtiTable().Insert(artifact);
    if (source > 0) {
        const std::string what = std::to_string(artifact.ArtiId) + "|" + std::to_string(artifact.Quality);
        ItemMng::logChange(source, rewards::Artifact, what, 1);
    }
}

// ---- boxes ----

namespace {
// Above 0 while the bought days last. A start at 1000 with two days of 86400 seconds leaves 73800
// at 100000.
int secondsOfRound(int now) {
    return storedTimes::get(settings::artifactRoundStart) + Config::eachArtiGiftRound * TimeMng::daySeconds -
           now;
}

// Whole boxes only: 250 points at 100 each make 2, and the other 50 wait for more. Opening a box
// leaves the points alone and raises the count of its track.
int boxesFilled() { return SettingMng::Get(settings::artifactPoints) / Config::eachArtiGiftCost; }
}  // namespace

// A negative answer means either that the time is unknown or that the round is over.
int ArtiManager::CheckArtiGiftTimes() {
    const int now = TimeMng::Now();
    return now > 0 ? secondsOfRound(now) : -1;
}

int ArtiManager::boxesLeft(BoxTrack track) {
    // The second track has nothing until its first purchase. Afterwards this asks only whether
    // there was one, so boxes filled in time can still be opened when the days are over.
    const bool isEver = track == Level4 || SettingMng::Get(settings::artifactRoundStart) > 0;
    return isEver ? boxesFilled() - SettingMng::Get(settings::artifactBoxesOpened(track)) : 0;
}

// A box that fills outside the bought days counts as opened on the second track. While nobody knows the time,
// the device is believed: what was paid for shall not be lost.
void ArtiManager::AddArtiGiftPoints(int points) {
    // What is left must be read before the points rise. With 7 filled and 5 opened, 2 are left; if
    // points fill 2 more outside the days, opened becomes 9 - 2 = 7, and 2 are still left.
    const int left = boxesLeft(Level5), now = TimeMng::Now();
    SettingMng::Add(settings::artifactPoints, points);
    if (secondsOfRound(now > 0 ? now : TimeMng::NowTime()) <= 0)
        SettingMng::Set(settings::artifactBoxesOpened(Level5), boxesFilled() - left);
}

void ArtiManager::buyBoxes() {
    constexpr int boxes = 10;
    const int left = std::max(CheckArtiGiftTimes(), 0);  // of days bought before: they come on top
    AddArtiGiftPoints(0);                                // what has filled until now does not count
    // A start in the future carries the old days over: with 3 days left, the new round runs for
    // those 3 and its own length.
    SettingMng::Set(settings::artifactRoundStart, TimeMng::Now() + left);
    SettingMng::Add(settings::artifactPoints, Config::eachArtiGiftCost * boxes);
    // The points just added fill boxes on both tracks. Counting as many as opened on the first
    // leaves the bought ones to the second alone.
    SettingMng::Add(settings::artifactBoxesOpened(Level4), boxes);
}

std::vector<SaveArtiTable> ArtiManager::drawBox(BoxTrack track, unsigned suits, int count) {
    return draw(count, suits, 0, track == Level4 ? Config::ArtiGiftLv4Rand : Config::ArtiGiftLv5Rand);
}

std::vector<std::string> ArtiManager::OpenArtiGift(BoxTrack track, int count) {
    // The rest may be 0 or less, and then nothing is counted or drawn. Otherwise the boxes are
    // booked as opened before their content is drawn.
    count = std::min(count, boxesLeft(track));
    if (count <= 0) return {};
    SettingMng::Add(settings::artifactBoxesOpened(track), count);
    const unsigned suits = SettingMng::Get(settings::artifactSuits(track));
    return give(drawBox(track, suits, count), sources::atticBoxes);
}

RED_DOT(redDots::artifactBoxes) {
    return ArtiManager::boxesLeft(ArtiManager::Level4) > 0 || ArtiManager::boxesLeft(ArtiManager::Level5) > 0;
}
