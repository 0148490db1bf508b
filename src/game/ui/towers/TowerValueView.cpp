#include "game/ui/towers/TowerValueView.h"

#include <fmt/format.h>

#include "engine/base/numbers.h"
#include "engine/object/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/towers/towerFigures.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/AssetMng.h"
#include "game/core/Util.h"
#include "game/core/localNumbers.h"
#include "game/core/names/colours.h"

COMPONENT(TowerValueView);

void TowerValueView::show(const Facts& facts) {
    const ArtifactEntryTable* const entry = ExcelDB::Instance().ArtifactEntryTable(facts.entry);
    icon->setPicture(entry ? AssetMng::LoadEntryIcon(entry->Icon) : nullptr);
    label->setText(entry ? std::string(entry->Name) : "");
    value->setText(facts.isRaised ? Util::GetRichText(facts.value, colours::good) : facts.value);
}

std::vector<TowerValueView::Facts> factsOf(const TowerFigures& figures) {
    const auto whole = [](const TowerFigure& figure) { return Util::FormatNum(roundHalfEven(figure.value)); };
    const auto exact = [](float value) { return localNumbers::text(fmt::format("{:.3g}", value)); };
    return {{7, whole(figures.attack), figures.attack.added > 0.0f},
            {8, whole(figures.health), figures.health.added > 0.0f},
            {3, exact(figures.reach.value), figures.reach.added > 0.0f},
            {4, exact(figures.attackSpeed.value), figures.attackSpeed.added > 0.0f},
            {5, whole(figures.greatHits), figures.greatHits.added > 0.0f},
            {6, whole(figures.greatDamage), figures.greatDamage.added > 0.0f},
            {9, localNumbers::percent(exact(figures.armour.value * 100.0f)), figures.armour.added > 0.0f},
            {10, exact(figures.repairSeconds.value), figures.repairSeconds.added < 0.0f}};
}
