/*
 * Measures what an artifact would do for a tower and, by that measure, finds or fits better ones
 * from the bag. gainOf compares two trial copies of the tower made by figuresWith, and isBetter
 * turns the gain into yes or no for one place. isBetterWaiting remembers its answers per place
 * until stateOfAll gives another number, while isWanted and fitAll work them out afresh. anyPlace
 * sets the order in which unlocked towers get their turn.
 */
#include "game/battle/towers/artifactChoice.h"

#include <algorithm>
#include <cstdint>
#include <map>
#include <utility>
#include <vector>

#include "engine/base/numbers.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/Player.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/towerTables.h"
#include "game/growth/ArtiManager.h"
#include "game/growth/artifactEffects.h"

namespace {
// Red dots ask again and again, and it takes some time to try a whole bag on ten towers.
struct Answers {
    std::uint64_t state = 0;
    std::map<int, bool> byPlace;
};

// Another number as soon as the towers or the artifacts have changed.
std::uint64_t stateOfAll() {
    constexpr std::uint64_t prime = 1'099'511'628'211;
    // Power stands for the towers here, and the loop mixes in each artifact. Fitting one changes
    // its Belongs and so renews the answers. Unsigned numbers wrap around, so overflow does no
    // harm.
    std::uint64_t state = static_cast<std::uint64_t>(TowerMng::Power);
    for (const SaveArtiTable& artifact : ExcelDB::Instance().SaveArtiTable()) {
        for (const int number : {artifact.Id, artifact.SLevel, artifact.Belongs})
            state = (state ^ static_cast<std::uint64_t>(number)) * prime;
    }
    return state;
}

// From the bag, for that place. A free one takes whatever fits.
bool isBetter(const SaveArtiTable& artifact, int tower, int part) {
    // Belongs is 0 for those in the bag. The gain is in whole percent, so on a taken place an
    // improvement of 0.4 rounds to 0 and doesn't count.
    return artifact.Belongs == 0 && ArtiManager::fits(artifact.ArtiId, part) &&
           (!artifactIn(tower, part) || artifactChoice::gainOf(artifact, tower, part) > 0);
}

bool findBetter(int tower, int part) {
    for (const SaveArtiTable& artifact : ExcelDB::Instance().SaveArtiTable()) {
        if (isBetter(artifact, tower, part)) return true;
    }
    return false;
}

bool fitBest(int tower, int part) {
    const SaveArtiTable* best = nullptr;
    int highest = 0;
    for (const SaveArtiTable& artifact : ExcelDB::Instance().SaveArtiTable()) {
        if (!isBetter(artifact, tower, part)) continue;
        const int gain = artifactChoice::gainOf(artifact, tower, part);
        // Without the test for no best yet, a free place would stay empty if its candidates gain
        // 0. On a tie the earlier one stays.
        if (!best || gain > highest) best = &artifact, highest = gain;
    }
    return best && ArtiManager::SetTowerAtri(tower, part, best->Id);
}

// Calls with each place for an artifact, those of the highest towers first, until the answer is true.
template <class Call>
bool anyPlace(Call call) {
    std::vector<int> towers;
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        if (TowerMng::GetIsTowerUnlock(tower.Id)) towers.push_back(tower.Id);
    }
    // The negated level puts high towers first; equal levels go by Id.
    std::ranges::sort(towers, {}, [](int tower) { return std::pair(-TowerMng::GetLevel(tower), tower); });
    return std::ranges::any_of(towers, [&call](int tower) {
        bool isEnough = false;
        for (int part = 1; part <= artifactParts && !isEnough; ++part) isEnough = call(tower, part);
        return isEnough;
    });
}
}  // namespace

TowerFigures artifactChoice::figuresWith(int tower, int part, const SaveArtiTable* artifact) {
    FittedArtifacts fitted = artifactsOf(ExcelDB::ownSave(), tower);
    // Parts count from 1, the array from 0.
    fitted[part - 1] = artifact;
    // This is a copy, so trying an artifact leaves the tower's real attributes alone.
    TowerAttr changed = TowerMng::GetTowerAttr(tower);
    changed.fit(fitted);
    return figuresOf(changed);
}

int artifactChoice::gainOf(const SaveArtiTable& artifact, int tower, int part) {
    const float now = strengthOf(figuresWith(tower, part, artifactIn(tower, part)));
    const float then = strengthOf(figuresWith(tower, part, &artifact));
    // Going from 200 to 230 gives 15. A tower without strength gives 0 instead of a division by
    // zero.
    return now > 0.0f ? roundHalfEven((then / now - 1.0f) * 100.0f) : 0;
}

bool artifactChoice::isBetterWaiting(int tower, int part) {
    Answers& answers = Player::part<Answers>();
    // One changed number throws away the answers for all places, as an artifact moved on one tower
    // can matter to the others.
    if (const std::uint64_t state = stateOfAll(); state != answers.state) answers = {state, {}};
    const auto [place, isNew] = answers.byPlace.try_emplace(artifactPlace(tower, part));
    if (isNew) place->second = findBetter(tower, part);
    return place->second;
}

bool artifactChoice::isWanted(const SaveArtiTable& artifact) {
    return anyPlace([&artifact](int tower, int part) { return isBetter(artifact, tower, part); });
}

bool artifactChoice::isAnyWaiting() { return anyPlace(isBetterWaiting); }

void artifactChoice::fitAll() {
    constexpr int rounds = 3;  // what a tower leaves may be better than what another one has
    for (int round = 0; round < rounds; ++round) {
        bool hasChanged = false;
        // The answer is false even after a change, so that anyPlace goes on to the last place.
        anyPlace([&hasChanged](int tower, int part) {
            hasChanged |= fitBest(tower, part);
            return false;
        });
        if (!hasChanged) return;
    }
}
