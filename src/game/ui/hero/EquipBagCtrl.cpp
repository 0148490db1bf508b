#include "game/ui/hero/EquipBagCtrl.h"

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/LocalLanguage.h"
#include "game/core/MyScrollView.h"
#include "game/core/marks.h"
#include "game/core/names/tips.h"
#include "game/growth/EquipManager.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/EquipItemCtrl.h"

COMPONENT(EquipBagCtrl);

namespace {
constexpr int perRow = 5, leastPlaces = 4 * perRow;  // empty ones show that there is room

void fill(Object& place, const SaveEquipTable& piece) {
    EquipItemCtrl* const cell = place.child("EquipItem")->find<EquipItemCtrl>();
    cell->object().setActive(piece.Id > 0);
    if (piece.Id <= 0) return;
    cell->Init(piece.Id);
    showMark(cell->object(), Mark::Better, EquipManager::isBetterThanWorn(piece));
}
}  // namespace

void EquipBagCtrl::onStarted() {
    btnSort->onClick([this] { BtnSortClick(); });
    btnFusion->onClick([] { open(panels::equipMerge); });
    btnFusion->object().setActive(GameMng::isReady(panels::equipMerge));
    redrawWithSave(*this, &EquipBagCtrl::RefreshPackage);
}

void EquipBagCtrl::showSlot(int wanted) {
    if (std::exchange(slot, wanted) == wanted || !package) return;
    RefreshPackage();
}

void EquipBagCtrl::BtnSortClick() {
    sortType = sortType % 3 + 1;
    RefreshPackage();
}

void EquipBagCtrl::RefreshPackage() {
    sortText->setText(LocalLanguage::GetTips(tips::sortByQuality - 1 + sortType));
    std::vector<SaveEquipTable> pieces = EquipManager::GetEquipList(slot, sortType, false, false);
    const std::size_t rows = (pieces.size() + perRow - 1) / perRow;
    pieces.resize(std::max<std::size_t>(rows * perRow, leastPlaces));
    package->SetParam(std::move(pieces), fill, perRow, package->GetStartIndex());
}
