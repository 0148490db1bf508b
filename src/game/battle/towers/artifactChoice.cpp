#include "game/battle/towers/artifactChoice.h"

#include <cstdint>
#include <map>

#include "engine/base/numbers.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/Player.h"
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
    std::uint64_t state = static_cast<std::uint64_t>(TowerMng::Power);
    for (const SaveArtiTable& artifact : ExcelDB::Instance().SaveArtiTable()) {
        for (const int number : {artifact.Id, artifact.SLevel, artifact.Belongs})
            state = (state ^ static_cast<std::uint64_t>(number)) * prime;
    }
    return state;
}

bool findBetter(int tower, int part) {
    const bool isFree = !artifactIn(tower, part);
    for (const SaveArtiTable& artifact : ExcelDB::Instance().SaveArtiTable()) {
        if (artifact.Belongs == 0 && ArtiManager::fits(artifact.ArtiId, part) &&
            (isFree || artifactChoice::gainOf(artifact, tower, part) > 0))
            return true;
    }
    return false;
}
}  // namespace

TowerFigures artifactChoice::figuresWith(int tower, int part, const SaveArtiTable* artifact) {
    FittedArtifacts fitted = artifactsOf(ExcelDB::ownSave(), tower);
    fitted[part - 1] = artifact;
    TowerAttr changed = TowerMng::GetTowerAttr(tower);
    changed.fit(fitted);
    return figuresOf(changed);
}

int artifactChoice::gainOf(const SaveArtiTable& artifact, int tower, int part) {
    const float now = strengthOf(figuresWith(tower, part, artifactIn(tower, part)));
    const float then = strengthOf(figuresWith(tower, part, &artifact));
    return now > 0.0f ? roundHalfEven((then / now - 1.0f) * 100.0f) : 0;
}

bool artifactChoice::isBetterWaiting(int tower, int part) {
    Answers& answers = Player::part<Answers>();
    if (const std::uint64_t state = stateOfAll(); state != answers.state) answers = {state, {}};
    const auto [place, isNew] = answers.byPlace.try_emplace(artifactPlace(tower, part));
    if (isNew) place->second = findBetter(tower, part);
    return place->second;
}
