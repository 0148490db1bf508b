/*
 * Fills the AwardItemView of this cell with one artifact, passes the tap on to it, and adds the
 * small icon of the tower that has it; a free artifact, with Belongs at 0, gets none here.
 */
#include "game/ui/artifacts/ArtiItemCtrl.h"

#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/core/AssetMng.h"
#include "game/core/names/icons.h"
#include "game/core/tour/marks.h"
#include "game/rules/parts/AwardItemView.h"

COMPONENT(ArtiItemCtrl);

void ArtiItemCtrl::Init(const SaveArtiTable& artifact, std::function<void()> tapped) {
    AwardItemView& cell = *find<AwardItemView>();
    cell.InitArtiItem(artifact);
    cell.onTap(std::move(tapped));
    if (artifact.Belongs > 0)
        showOwner(object(),
                  AssetMng::LoadIcon(TowerMng::GetTowerLookIcon(artifact.Belongs), icons::smallTower));
}
