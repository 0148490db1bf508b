/*
 * Raises the level of artifacts for gold and polish, and breaks up unwanted ones to give part of
 * that back. Both directions use the same price table through priceBetween, so a change there
 * alters refunds along with costs. The automatic ways of breaking up differ only in when they run
 * and how old an artifact must be; they gather ids and leave the rest to DecomposeArti, which
 * checks locks and pays out.
 */
#include <algorithm>

#include "engine/base/Log.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/artifactTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/Util.h"
#include "game/core/names/events/gear.h"
#include "game/core/names/items.h"
#include "game/core/names/materials/jewels.h"
#include "game/core/names/panels/artifacts.h"
#include "game/core/names/sources/growth.h"
#include "game/core/names/tips/artifacts.h"
#include "game/growth/ArtiManager.h"
#include "game/growth/artifactEffects.h"
#include "game/growth/artifactEntries.h"
#include "game/player/CacheUserData.h"
#include "game/player/ItemMng.h"
#include "game/player/TimeMng.h"

// Artifacts get better, and those that nobody wants make others better.

// ---- levels ----

namespace {
int priceBetween(int quality, int from, int to) {
    int price = 0;
    // A level's row holds the price of reaching it: from 3 to 5 costs rows 4 and 5. A level
    // without a row adds nothing.
    for (int level = from + 1; level <= to; ++level) {
        const ArtifactUpgradeTable* const row = ExcelDB::Instance().ArtifactUpgradeTable(quality, level);
        if (row) price += row->Upgrade;
    }
    return price;
}

void growEntries(SaveArtiTable& artifact, int steps) {
    std::vector<ArtifactEntry> entries = furtherEntries(artifact.SubEntry);
    // An artifact without further entries stays without them.
    if (entries.empty() || steps <= 0) return;
    for (int i = 0; i < steps; ++i) {
        // Checked anew at each step: with one place left, three steps add one entry and then let
        // entries grow twice. The same one may be drawn both times.
        if (entries.size() < mostFurtherEntries) {
            entries.push_back(drawFurtherEntry(artifact.Quality));
        } else {
            ArtifactEntry& grown = entries[ItemMng::chance.below(mostFurtherEntries)];
            grown.value += drawValue(grown.entry, grown.quality);
        }
    }
    artifact.SubEntry = textOf(entries);
}
}  // namespace

int ArtiManager::stepsBetween(int from, int to) {
    constexpr int levelsOfStep = 3;
    // Counts the multiples of 3 that are passed. From 2 to 7 gives 2 - 0 = 2, for levels 3 and 6;
    // dividing the difference of 5 would give only 1.
    return to / levelsOfStep - from / levelsOfStep;
}

int ArtiManager::upgradePrice(const SaveArtiTable& artifact, int levels) {
    return priceBetween(artifact.Quality, artifact.SLevel, artifact.SLevel + levels);
}

bool ArtiManager::EntryCanUpgrade(const SaveArtiTable& artifact) {
    if (artifact.SLevel >= levelCap(artifact)) return false;
    const int price = upgradePrice(artifact, 1);
    return ItemMng::ItemCount(items::gold) >= price && ItemMng::ItemCount(items::artifactPolish) >= price;
}

bool ArtiManager::EntryUpgrade(int seq, int levels) {
    SaveArtiTable* const artifact = ExcelDB::Instance().SaveArtiTable(seq);
    if (!artifact || levels <= 0) return false;
    // A jump beyond the cap is refused as a whole, not shortened.
    if (artifact->SLevel + levels > levelCap(*artifact)) {
        Util::ShowTip(tips::artifactAtCap);
        return false;
    }
    const int price = upgradePrice(*artifact, levels);
    // Both are checked before either is paid, so a lack of polish costs no gold.
    if (!ItemMng::CheckItem(items::gold, price, true) ||
        !ItemMng::CheckItem(items::artifactPolish, price, true))
        return false;
    ItemMng::AddItem(items::gold, -price, sources::artifactUpgrade, true);
    ItemMng::AddItem(items::artifactPolish, -price, sources::artifactUpgrade, true);
    // A copy, because the steps and the panel need the old level and entries after the artifact
    // has changed.
    const SaveArtiTable before = *artifact;
    artifact->SLevel += levels;
    growEntries(*artifact, stepsBetween(before.SLevel, artifact->SLevel));
    refreshTowers();
    open(panels::artifactUpgraded, seq, before.SLevel, before.SubEntry);
    fire(events::artifactUpgraded, seq);
    return true;
}

// ---- breaking up ----

namespace {
bool isUnwanted(const SaveArtiTable& artifact) {
    // Being raised by a single level, worn or locked is enough to keep an artifact, whatever its
    // quality.
    return artifact.SLevel == 0 && artifact.Belongs == 0 && artifact.LockState == 0 &&
           QuaEum::IsHasQ(CacheUserData::AutoDeQua(), artifact.Quality);
}

ArtiManager::Refund breakUpUnwanted(int age) {
    // The ids are collected first, since breaking up deletes rows from the table that this loop
    // walks.
    std::vector<int> unwanted;
    const int now = TimeMng::Now();
    for (const SaveArtiTable& artifact : ExcelDB::Instance().SaveArtiTable()) {
        // Those that came while nobody knew the time stay.
        const bool isOld = artifact.Timestamp > 0 && now - artifact.Timestamp > age;
        // Age 0 takes them however new they are, even those without a time.
        if (isUnwanted(artifact) && (age == 0 || isOld)) unwanted.push_back(artifact.Id);
    }
    if (age > 0) Log::info("ArtiAutoDecompose count:" + std::to_string(unwanted.size()));
    return ArtiManager::DecomposeArti(unwanted);
}

[[maybe_unused]] const bool breaksUpArtifacts = [] {
    // Runs while the program's static objects are set up, so TimeMng can call this without knowing
    // of artifacts.
    TimeMng::breakUpArtifacts = ArtiManager::ArtiAutoDecompose;
    return true;
}();
}  // namespace

ArtiManager::Refund ArtiManager::refundOf(const SaveArtiTable& artifact) {
    const ArtifactUpgradeTable* const row = ExcelDB::Instance().ArtifactUpgradeTable(artifact.Quality, 0);
    if (!row) return {};
    constexpr float share = 0.8f;
    // Four fifths come back, rounded down: of 99 spent on levels, 79 in gold, and 79 in polish on
    // top of what the row for level 0 gives.
    const int back =
        static_cast<int>(static_cast<float>(priceBetween(artifact.Quality, 0, artifact.SLevel)) * share);
    return {back, row->DecomposeExp + back};
}

ArtiManager::Refund ArtiManager::DecomposeArti(const std::vector<int>& seqs) {
    Refund all;
    for (const int seq : seqs) {
        const SaveArtiTable* const artifact = ExcelDB::Instance().SaveArtiTable(seq);
        // An id that is listed twice finds no artifact the second time, so it is paid for once.
        if (!artifact || artifact->LockState > 0) continue;
        const Refund refund = refundOf(*artifact);
        if (refund.polish <= 0) continue;  // for nothing it is better kept
        all.gold += refund.gold;
        all.polish += refund.polish;
        // Comes after the refund is worked out, as that reads the row which is deleted here.
        removeArti(seq);
    }
    if (all.polish > 0) ItemMng::AddItem(items::artifactPolish, all.polish, sources::artifactBreakUp, true);
    if (all.gold > 0) ItemMng::AddItem(items::gold, all.gold, sources::artifactBreakUp, true);
    return all;
}

ArtiManager::Refund ArtiManager::CheckCanDecImmediateAll() {
    // Mode 0 breaks up here and the other modes with the new day, so the two ways never both
    // apply.
    return CacheUserData::AutoDecomposeMode() == 0 ? breakUpUnwanted(0) : Refund();
}

void ArtiManager::ArtiAutoDecompose() {
    const int mode = CacheUserData::AutoDecomposeMode();
    // Mode 2 waits seven days, any other but 0 one day. Without a known time no age can be told,
    // so nothing happens.
    if (mode != 0 && TimeMng::Now() > 0)
        breakUpUnwanted(mode == 2 ? 7 * TimeMng::daySeconds : TimeMng::daySeconds);
}
