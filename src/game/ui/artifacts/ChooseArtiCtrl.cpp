/*
 * Runs the panel with one tower's artifacts. Init() sets the tower and part, then hands redraw()
 * to redrawWithSave, so buttons that only change the save do not redraw by themselves. redraw()
 * lists the bag first, since the chosen artifact, the cells and the card depend on m_artilst and
 * gains. Taps change m_Partid, ChoosenArtiId and sortValues. While breakUp is open, taps on cells
 * go to it and the card is hidden.
 */
#include "game/ui/artifacts/ChooseArtiCtrl.h"

#include <algorithm>
#include <tuple>

#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/towers/TowerMng.h"
#include "game/battle/towers/artifactChoice.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/SoundManager.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/panels/artifacts.h"
#include "game/core/names/settings/bags.h"
#include "game/core/names/sounds/growth.h"
#include "game/core/names/tips/artifacts.h"
#include "game/core/parts/FigureStand.h"
#include "game/core/parts/MyScrollView.h"
#include "game/core/tour/marks.h"
#include "game/growth/ArtiManager.h"
#include "game/growth/artifactEffects.h"
#include "game/player/CacheUserData.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/ui/artifacts/ArtiBreakUpView.h"
#include "game/ui/artifacts/ArtiInfoView.h"
#include "game/ui/artifacts/ArtiItemCtrl.h"
#include "game/ui/artifacts/artifactWords.h"
#include "game/ui/parts/growth/bagList.h"
#include "game/ui/parts/lockButton.h"
#include "game/ui/parts/moves.h"

COMPONENT(ChooseArtiCtrl);
PANEL(panels::artifacts, &ChooseArtiCtrl::Init);

namespace {
constexpr int columns = 3;
constexpr float figureSize = 100.0f, besideCard = -178.0f;
}  // namespace

void ChooseArtiCtrl::onCreated() {
    for (int i = 0; i < artifactParts; ++i) {
        // Parts count from 1 and the buttons from 0: artiBg[0] chooses part 1.
        artiBg[i]->onClick([this, part = i + 1] { choosePart(part); });
    }
    btnUpgrade->onClick([this] { open(panels::artifactUpgrade, ChoosenArtiId); });
    lockSign->onClick([this] { ChoosenLockState(); });
    btnRequire->onClick([this] { OnRequireClick(); });
    btnRemove->onClick([this] { OnRemoveClick(); });
    btnSort->onClick([this] {
        open(panels::artifactFilter, sortValues, {this, [this](ArtiChoosenValues values) {
                                                      sortValues = values;
                                                      redraw();
                                                  }});
    });
    btnMore->onClick([] { open(panels::artifactBoxes); });
    btnAutoDecompose->onClick([] { open(panels::artifactBreakUp); });
    // Breaking up gets a function instead of the list, as listBag() makes m_artilst anew with each
    // redraw.
    btnDecompose->onClick([this] { breakUp->begin([this] { return m_artilst; }, [this] { redraw(); }); });
}

void ChooseArtiCtrl::Init(int tower, int part) {
    tellOf(ArtiManager::CheckCanDecImmediateAll());
    // Read before the next line overwrites it: with 40 stored, ids from 41 on count as new for as
    // long as this panel keeps seenBefore.
    seenBefore = CacheUserData::LastArtifactSeen();
    CacheUserData::UpdateLastArtifactSeen(SettingMng::Get(settings::lastArtifact));
    m_Towerid = tower;
    const TowerInfoTable* const row = ExcelDB::Instance().TowerInfoTable(tower);
    towerName->setText(row ? std::string(row->Name) : "");
    stand->show("Towers/" + TowerMng::GetTowerLook(tower), figureSize);
    setPart(part);
    redrawWithSave(*this, &ChooseArtiCtrl::redraw);
}

void ChooseArtiCtrl::redraw() {
    listBag();
    // The chosen row may be gone, or setPart() left 0 for an empty place. The first of the sorted
    // list takes over, or 0 if nothing is listed.
    if (!ExcelDB::Instance().SaveArtiTable(ChoosenArtiId))
        ChoosenArtiId = m_artilst.empty() ? 0 : m_artilst.front()->Id;
    if (breakUp->isOpen()) breakUp->show(m_artilst);
    showParts();
    showBag();
    showChosen();
}

// What makes this tower better comes first, what other towers have last.
void ChooseArtiCtrl::listBag() {
    m_artilst = ArtiManager::GetArtiList(sortValues, m_Partid);
    gains.clear();
    for (const SaveArtiTable* artifact : m_artilst)
        gains[artifact->Id] = artifactChoice::gainOf(*artifact, m_Towerid, m_Partid);
    // false sorts before true, and the numbers are negated to put high ones first. A free artifact
    // with a gain of 5 comes before one with 2, and both before one with 30 that another tower
    // has. The Id settles ties, so equal ones do not change places between redraws.
    std::ranges::sort(m_artilst, {}, [this](const SaveArtiTable* one) {
        const bool isElsewhere = one->Belongs > 0 && one->Belongs != m_Towerid;
        return std::tuple(isElsewhere, -gains[one->Id], -one->Quality, -one->SLevel, one->Id);
    });
}

void ChooseArtiCtrl::showParts() {
    for (int i = 0; i < artifactParts; ++i) {
        const SaveArtiTable* const fitted = artifactIn(m_Towerid, i + 1);
        Object& place = artiBg[i]->object();
        Object& cell = *place.child("cell");
        cell.setActive(fitted);
        if (fitted) cell.find<ArtiItemCtrl>()->Init(*fitted, [this, part = i + 1] { choosePart(part); });
        // Init() has just put the owner's icon on the cell, but here the owner is this tower, so
        // it is given no picture.
        if (fitted) showOwner(cell, nullptr);
        showMark(place, Mark::Chosen, i + 1 == m_Partid);
    }
}

void ChooseArtiCtrl::showBag() {
    empty->setActive(m_artilst.empty());
    // An empty list may be due to the filter: asking again with the default one tells whether the
    // part has artifacts at all, and so which tip fits.
    const bool isFiltered = m_artilst.empty() && !ArtiManager::GetArtiList({}, m_Partid).empty();
    empty->findInChildren<Text>(true)->setText(
        LocalLanguage::GetTips(isFiltered ? tips::filterHidesAll : tips::noArtifacts));
    myScrollView->SetParam(
        m_artilst, [this](Object& cell, const SaveArtiTable* artifact) { showCell(cell, *artifact); },
        columns, myScrollView->GetStartIndex());
}

void ChooseArtiCtrl::showCell(Object& cell, const SaveArtiTable& artifact) {
    cell.find<ArtiItemCtrl>()->Init(artifact, [this, &artifact] { touch(artifact); });
    if (breakUp->isOpen()) {
        if (breakUp->isPicked(artifact.Id)) showMark(cell, Mark::Ticked);
        return;
    }
    if (artifact.Belongs == 0) showNews(cell, gains[artifact.Id] > 0, artifact.Id > seenBefore);
    if (artifact.Id == ChoosenArtiId) showMark(cell, Mark::Chosen);
}

void ChooseArtiCtrl::showChosen() {
    const SaveArtiTable* const artifact = ExcelDB::Instance().SaveArtiTable(ChoosenArtiId);
    const bool isShown = artifact && !breakUp->isOpen();
    card->setActive(isShown);
    empty->setLocalPosition(
        {card->isSelfActive() || breakUp->isOpen() ? besideCard : 0.0f, empty->localPosition().y});
    if (!isShown) return;
    const bool isWorn = artifact->Belongs > 0;  // by whichever tower: that one gives it back first
    // The info gets a part only when the chosen one would push out another: with part 2 filled and
    // a free artifact chosen, 2 is passed; for the fitted one itself, or an empty part, 0.
    const bool isRival = artifact->Belongs != m_Towerid && artifactIn(m_Towerid, m_Partid);
    infoObj->show(*artifact, m_Towerid, isRival ? m_Partid : 0);
    showLock(*lockSign, artifact->LockState > 0);
    btnUpgrade->setGrey(artifact->SLevel >= ArtiManager::levelCap(*artifact));
    btnRequire->object().setActive(!isWorn);
    btnRemove->object().setActive(isWorn);
}

// ---- what the player does ----

void ChooseArtiCtrl::setPart(int part) {
    m_Partid = part;
    sortValues = {};
    const SaveArtiTable* const fitted = artifactIn(m_Towerid, part);
    ChoosenArtiId = fitted ? fitted->Id : 0;
}

void ChooseArtiCtrl::choosePart(int part) {
    setPart(part);
    redraw();
    // setPart() cleared the filter, so an empty list means that nothing fits this part. The
    // exchange comes last in the condition: the flag is used up only when the boxes are unlocked
    // and about to open.
    if (m_artilst.empty() && UnlockFuncMng::IsUnlockByRoleLv(UnlockFuncIdx::ArtiGift) &&
        !std::exchange(*hasAutoShowArtiGift, true))
        open(panels::artifactBoxes);
}

void ChooseArtiCtrl::touch(const SaveArtiTable& artifact) {
    if (breakUp->isOpen()) return breakUp->touch(artifact);
    // The order of the bag does not depend on the choice, so the list is not made anew.
    ChoosenArtiId = artifact.Id;
    showBag();
    showChosen();
}

void ChooseArtiCtrl::ChoosenLockState() {
    SaveArtiTable* const artifact = ExcelDB::Instance().SaveArtiTable(ChoosenArtiId);
    if (artifact) artifact->LockState = artifact->LockState > 0 ? 0 : 1;
}

void ChooseArtiCtrl::OnRequireClick() {
    // A refusal ends it here, so the sound and the flight to the part come only when the artifact
    // was put on.
    if (!ArtiManager::SetTowerAtri(m_Towerid, m_Partid, ChoosenArtiId)) return;
    SoundManager::Instance().PlaySound(sounds::ring);
    moves::putOn(*infoObj->object().descendant("icon"), artiBg[m_Partid - 1]->object(), &stand->object());
}

void ChooseArtiCtrl::OnRemoveClick() {
    ArtiManager::RemoveTowerAtri(ChoosenArtiId);
    SoundManager::Instance().PlaySound(sounds::takenOff);
}
