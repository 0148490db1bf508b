/*
 * Keeps track of which artifact sits in which tower, and filters and sorts those for the bag.
 * Fitting is recorded twice, as Belongs in the artifact and as Value in the table of places, and
 * both must change together. After such a change tellOfChange has the towers count anew before it
 * fires the event, so listeners find the new strength. Deleting an artifact goes through the same
 * removal if a tower has it.
 */
#include "game/growth/ArtiManager.h"

#include <algorithm>
#include <tuple>

#include "engine/object/Component.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/artifactTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/names/events/gear.h"
#include "game/core/names/tips/artifacts.h"
#include "game/growth/artifactEffects.h"
#include "game/growth/artifactEntries.h"
#include "game/player/ItemMng.h"

namespace {
constexpr int partsWithOwnKind = 2, kindsOfSuit = 3;

int suitOf(const SaveArtiTable& artifact) {
    const ArtifactTable* const kind = ExcelDB::Instance().ArtifactTable(artifact.ArtiId);
    return kind ? kind->Type : 0;
}

void emptyPlacesOf(int seq) {
    for (Save2TowerArtiTable& place : ExcelDB::Instance().Save2TowerArtiTable()) {
        // 0 stands for an empty place; the row itself remains.
        if (place.Value == seq) place.Value = 0;
    }
}

void tellOfChange(int seq) {
    ArtiManager::refreshTowers();
    fire(events::artifactFitted, seq);
    ItemMng::uploadSoon();
}
}  // namespace

int ArtiManager::levelCap(const SaveArtiTable& artifact) {
    // Quality is forced into 2 to 5 and gives index 0 to 3: quality 1 gets the cap of 2, quality 6
    // that of 5.
    return Config::ArtifactUpgrade[std::clamp(artifact.Quality, 2, 5) - 2];
}

// ---- in towers ----

bool ArtiManager::fits(int artiId, int part) {
    // Id 7 leaves 1 and fits part 1, id 8 leaves 2 and fits part 2, and id 9 leaves 0 and fits
    // neither. Parts 3 and 4 take any.
    return part > partsWithOwnKind || artiId % kindsOfSuit == part;
}

bool ArtiManager::SetTowerAtri(int tower, int part, int seq) {
    ExcelDB& db = ExcelDB::Instance();
    SaveArtiTable* const artifact = db.SaveArtiTable(seq);
    if (!artifact) return false;
    if (!fits(artifact->ArtiId, part)) {
        Util::ShowTip(tips::wrongPart);
        return false;
    }
    const int key = artifactPlace(tower, part);
    const Save2TowerArtiTable* const place = db.Save2TowerArtiTable(key);
    if (place && place->Value == seq) return false;
    // The one that is pushed out must stop belonging to the tower, or it would never count as
    // free.
    if (SaveArtiTable* const before = place ? db.SaveArtiTable(place->Value) : nullptr) before->Belongs = 0;
    // Has to come before the insert, since it would empty the new place as well.
    emptyPlacesOf(seq);
    db.Save2TowerArtiTable().Insert({key, seq});
    artifact->Belongs = tower;
    tellOfChange(seq);
    return true;
}

void ArtiManager::RemoveTowerAtri(int seq) {
    emptyPlacesOf(seq);
    if (SaveArtiTable* const artifact = ExcelDB::Instance().SaveArtiTable(seq)) artifact->Belongs = 0;
    tellOfChange(seq);
}

void ArtiManager::removeArti(int seq) {
    const SaveArtiTable* const artifact = ExcelDB::Instance().SaveArtiTable(seq);
    // Otherwise a place would go on naming an artifact that is gone.
    if (artifact && artifact->Belongs > 0) RemoveTowerAtri(seq);
    ExcelDB::Instance().SaveArtiTable().Delete(seq);
}

int ArtiManager::GetMatchTimesBySuit(int tower, int suit) {
    int count = 0;
    for (int part = 1; part <= artifactParts; ++part) {
        const SaveArtiTable* const artifact = artifactIn(tower, part);
        if (artifact && suitOf(*artifact) == suit) ++count;
    }
    return count;
}

// ---- the bag ----

namespace {
// One of the two rules about further entries: so many of these, each at least that good.
struct EntryRule {
    unsigned entries;
    int quality, count;  // as lists number their choices, from 0

    bool isMet(const std::vector<ArtifactEntry>& all) const {
        constexpr int anyQuality = 5;
        // Both numbers are compared with "more than", as they count from 0: quality 2 and count 1
        // ask for at least two entries of quality 3 or better. Even count 0 needs one that
        // matches.
        return std::ranges::count_if(all, [this](const ArtifactEntry& one) {
                   return EntryEum::IsHasEntry(entries, one.entry) &&
                          (quality >= anyQuality || one.quality > quality);
               }) > count;
    }
};

bool passes(const SaveArtiTable& artifact, const ArtiChoosenValues& values) {
    if (!QuaEum::IsHasQ(values.mainQua, artifact.Quality) ||
        !EntryEum::IsHasEntry(values.mainEntry, artifact.Entry) ||
        !SuitEum::IsHasSuitType(values.suit, suitOf(artifact)))
        return false;
    const std::vector<ArtifactEntry> entries = furtherEntries(artifact.SubEntry);
    return EntryRule{values.subEntry1, values.subQua1, values.subNumMin1}.isMet(entries) &&
           EntryRule{values.subEntry2, values.subQua2, values.subNumMin2}.isMet(entries);
}
}  // namespace

std::vector<const SaveArtiTable*> ArtiManager::GetArtiList(const ArtiChoosenValues& values, int part) {
    std::vector<const SaveArtiTable*> list;
    for (const SaveArtiTable& artifact : ExcelDB::Instance().SaveArtiTable()) {
        if (fits(artifact.ArtiId, part) && passes(artifact, values)) list.push_back(&artifact);
    }
    // Negative values put high quality and level first. The id comes last, so that equal artifacts
    // keep the same order each time. The list points into the table, so an entry is of no use once
    // its artifact is deleted.
    std::ranges::sort(list, {}, [](const SaveArtiTable* one) {
        return std::tuple(-one->Quality, -one->SLevel, one->ArtiId, one->Timestamp, one->Entry, one->Id);
    });
    return list;
}
