/*
 * Holds three panels that show gem data and change nothing. Two share GemLines, which turns lines
 * of a target and its words into rows and shows a substitute when there are none: one feeds it the
 * total of the gems that are set, the other the entries possible for a slot and quality. The third
 * sets the name of each quality beside its chance.
 */
#include <array>

#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/gemTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/AssetMng.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/icons.h"
#include "game/core/names/panels/gems.h"
#include "game/core/panels/Panel.h"
#include "game/growth/GemMng.h"
#include "game/ui/gems/GemFacts.h"
#include "game/ui/parts/copies.h"

// Panels that only tell.
namespace {
// The hero and the dragon are checked before the towers, as they have no row of their own to look
// up here. A target that is no tower either stands for friends.
const Picture* faceOf(int target) {
    if (target == gemTargets::hero) return Assets::get<Picture>("icons/hero");
    if (target == gemTargets::dragon) return Assets::get<Picture>("Ui/Sprites/Icon/Head/touxiang02");
    const TowerInfoTable* const tower = ExcelDB::Instance().TowerInfoTable(target);
    return tower ? AssetMng::LoadIcon(tower->Icon, icons::tower) : Assets::get<Picture>("icons/friends");
}

void fillLine(UiRect& row, const GemMng::Line& line) {
    // The row template needs children called "face" and "words", with an image and a text on them.
    row.object().child("face")->find<Image>()->setPicture(faceOf(line.target));
    row.object().child("words")->find<Text>()->setText(line.words);
}

class GemLines : public Component {
public:
    FIELDS(lines, line, empty)

protected:
    void show(const std::vector<GemMng::Line>& all);

private:
    Object* lines = nullptr;
    const Template* line = nullptr;
    Object* empty = nullptr;
};

void GemLines::show(const std::vector<GemMng::Line>& all) {
    // The parent is switched and not the list alone, so its frame goes as well when there is
    // nothing to list.
    lines->parent()->setActive(!all.empty());
    empty->setActive(all.empty());
    showCopies<UiRect>(*lines, *line, all, fillLine);
}
}  // namespace

// What all gems that are set give together.
class PanelGemTotalAttrCtrl : public GemLines {
    void onStarted() override { show(GemMng::TotalGemAttr()); }
};
COMPONENT(PanelGemTotalAttrCtrl);

// What a gem of that slot and quality could do.
class GemAvailableEntryCtrl : public GemLines {
public:
    void Init(int part, int quality);
};
COMPONENT(GemAvailableEntryCtrl);
PANEL(panels::gemEntries, &GemAvailableEntryCtrl::Init);

void GemAvailableEntryCtrl::Init(int part, int quality) {
    std::vector<GemMng::Line> all;
    for (const auto& [entry, weight] : GemMng::GetAvailbleGemList(part, quality)) {
        const GemTable* const row = ExcelDB::Instance().GemTable(entry);
        // An entry without a row in the table is shown with the hero's face, so its words are not
        // lost.
        all.push_back({GemMng::GetGemDes(entry, quality), row ? row->Target : gemTargets::hero});
    }
    show(all);
}

// How likely a drawn gem has each quality, the best one first.
class PanelGemRandDetailCtrl : public Component {
public:
    FIELDS(names, txtlst)

private:
    void onStarted() override;

    // Both run in the same order: a name and a chance with the same index belong together.
    std::array<Text*, 5> names{}, txtlst{};
};
COMPONENT(PanelGemRandDetailCtrl);

void PanelGemRandDetailCtrl::onStarted() {
    for (int i = 0; i < 5; ++i) {
        // Turns the order round: row 0 gets quality 4 and row 4 gets quality 0.
        const int quality = 4 - i;
        names[i]->setText(GemFacts::nameOf(quality));
        txtlst[i]->setText(localNumbers::percent(localNumbers::text(GemMng::percentOf(quality))));
    }
}
