/*
 * Shows a tower as its owner has it. The panel hands Init the tower and the player's id, and the
 * id goes on to the lookups of level, look, attributes and artifacts, so that they tell of that
 * player and not of ours. Init fills the name, level, figure and values, then leaves the artifacts
 * to ShowArtiItem.
 */
#include <array>

#include "engine/ui/Text.h"
#include "game/battle/towers/TowerMng.h"
#include "game/battle/towers/towerFigures.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/towerTables.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/towers.h"
#include "game/core/names/tips/towers.h"
#include "game/core/parts/FigureStand.h"
#include "game/growth/artifactEffects.h"
#include "game/player/Trimmings.h"
#include "game/player/UserData.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/towers/TowerValueView.h"

// A tower of another player, with all that he has made of it.
class TowerDescripCtrl : public Component {
public:
    FIELDS(titleText, lvText, stand, equipBg, infoTexts)
    void Init(int towerId, int uid);

private:
    void ShowArtiItem(int towerId, int uid);

    Text* titleText = nullptr;
    Text* lvText = nullptr;
    FigureStand* stand = nullptr;
    std::array<AwardItemView*, artifactParts> equipBg{};
    // As many as factsOf returns. Init reads one fact for each, so more views than facts would
    // read past the end.
    std::array<TowerValueView*, 8> infoTexts{};
};
COMPONENT(TowerDescripCtrl);

PANEL(panels::tower, &TowerDescripCtrl::Init);

void TowerDescripCtrl::Init(int towerId, int uid) {
    constexpr float figureSize = 120.0f;  // of a unit, in pixels
    const TowerInfoTable* const tower = ExcelDB::Instance().TowerInfoTable(towerId);
    if (!tower) return;
    titleText->setText(tower->Name);
    lvText->setText(LocalLanguage::GetTipsFormat(tips::levelNow, TowerMng::GetLevel(towerId, uid)));
    // There may be no figure, and then there is nothing to trim.
    if (Object* const figure = stand->show("Towers/" + TowerMng::GetTowerLook(towerId, uid), figureSize))
        Trimmings::showOf(uid, *figure);
    const std::vector<TowerValueView::Facts> facts = factsOf(figuresOf(TowerMng::GetTowerAttr(towerId, uid)));
    for (std::size_t i = 0; i < infoTexts.size(); ++i) infoTexts[i]->show(facts[i]);
    ShowArtiItem(towerId, uid);
}

void TowerDescripCtrl::ShowArtiItem(int towerId, int uid) {
    // Parts count from 1 and the array from 0: part 1 sits in equipBg[0].
    for (int part = 1; part <= artifactParts; ++part) {
        AwardItemView& place = *equipBg[part - 1];
        const SaveArtiTable* const artifact = artifactIn(towerId, part, UserData::saveOf(uid));
        place.object().setActive(artifact);
        // An empty place is hidden and must be skipped, as artifact is null here.
        if (!artifact) continue;
        place.InitArtiItem(*artifact);
        place.SetState(false, false);  // what he has locked is his own affair
    }
}
