/*
 * Turns the figures of a tower into rows with icon, name and text. factsOf makes the texts and
 * decides which values count as raised; show looks up icon and name by the entry and colours what
 * is raised. An unknown entry leaves icon and name empty.
 */
#include "game/ui/towers/TowerValueView.h"

#include <fmt/format.h>

#include "engine/base/numbers.h"
#include "engine/object/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/towers/towerFigures.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/artifactTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Util.h"
#include "game/core/language/localNumbers.h"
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
    // Three significant digits: 1.2345 becomes 1.23.
    const auto exact = [](float value) { return localNumbers::text(fmt::format("{:.3g}", value)); };
    const auto fact = [](int entry, std::string text, const TowerFigure& figure) {
        return TowerValueView::Facts{entry, std::move(text), figure.added > 0.0f, figure.value};
    };
    // Repair is better the shorter it takes, so the signs turn round: 8 seconds with -2 added
    // become -8 with 2 added, which counts as raised. The text still shows 8.
    const TowerFigure quickness{-figures.repairSeconds.value, -figures.repairSeconds.added};
    // The order matters: TowerWithArtCtrl shows the first two apart and takes the rest by
    // position.
    return {fact(7, whole(figures.attack), figures.attack),
            fact(8, whole(figures.health), figures.health),
            fact(3, exact(figures.reach.value), figures.reach),
            fact(4, exact(figures.attackSpeed.value), figures.attackSpeed),
            fact(5, whole(figures.greatHits), figures.greatHits),
            fact(6, whole(figures.greatDamage), figures.greatDamage),
            fact(9, localNumbers::percent(exact(figures.armour.value * 100.0f)), figures.armour),
            fact(10, exact(figures.repairSeconds.value), quickness)};
}
