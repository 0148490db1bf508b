/*
 * Lets the player pick artifacts, shows what breaking them up brings, and does it. The picked ids
 * are the shared state: touch and pickAll change them, confirm asks back where something precious
 * is among them, and breakUp empties them. The view does not redraw itself; it calls changed, and
 * whoever began it passes the current bag to show. begin has to come first, since it supplies both
 * callbacks.
 */
#include "game/ui/artifacts/ArtiBreakUpView.h"

#include <algorithm>

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/items.h"
#include "game/core/names/materials/jewels.h"
#include "game/core/names/tips/artifacts.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/names/tips/common.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/panels/orders.h"
#include "game/growth/ArtiManager.h"
#include "game/player/rewards.h"
#include "game/ui/artifacts/artifactWords.h"
#include "game/ui/parts/RewardRow.h"

COMPONENT(ArtiBreakUpView);

namespace {
// One reason is enough: quality 5 or more, a star level, or a tower that wears it. An id without a
// row counts as not precious.
bool isPrecious(const SaveArtiTable* artifact) {
    constexpr int legendary = 5;
    return artifact && (artifact->Quality >= legendary || artifact->SLevel > 0 || artifact->Belongs > 0);
}

// Those that towers wear are chosen one by one.
bool isFree(const SaveArtiTable* artifact) { return artifact->LockState <= 0 && artifact->Belongs == 0; }

// Asked when nothing in the bag is free. One worn and one locked artifact are reported as locked,
// since not all of them are worn.
int whyNone(const ArtiBreakUpView::List& bag) {
    if (bag.empty()) return tips::nothingYet;
    const bool isInUse = std::ranges::all_of(bag, [](const SaveArtiTable* one) { return one->Belongs > 0; });
    return isInUse ? tips::inUse : tips::artifactLocked;
}

SaveArtiTable* artifactOf(int seq) { return ExcelDB::Instance().SaveArtiTable(seq); }

// Adds up the refunds by item, so two artifacts with 3 and 2 polish show as 5. Items that bring
// nothing are left out. Each id must still have its row, as it is dereferenced unchecked.
std::string rewardOf(const std::set<int>& seqs) {
    OrderedMap<int, int> all;
    for (const int seq : seqs) {
        const ArtiManager::Refund one = ArtiManager::refundOf(*artifactOf(seq));
        if (one.polish > 0) all[items::artifactPolish] += one.polish;
        if (one.gold > 0) all[items::gold] += one.gold;
    }
    return rewards::text(all);
}
}  // namespace

void ArtiBreakUpView::onCreated() {
    btnAllSelect->onClick([this] { pickAll(); });
    btnConfimDec->onClick([this] { confirm(); });
    btnCancelDe->onClick([this] { end(); });
}

void ArtiBreakUpView::begin(std::function<List()> ofBag, std::function<void()> onChange) {
    bag = std::move(ofBag);
    changed = std::move(onChange);
    Choosen2DecLst.clear();
    // Active before changed is called, so that isOpen already answers true there.
    object().setActive(true);
    changed();
}

bool ArtiBreakUpView::isOpen() const { return object().isActive(); }

void ArtiBreakUpView::touch(const SaveArtiTable& artifact) {
    if (artifact.LockState > 0) return Util::ShowTip(tips::artifactLocked);
    // Erasing reports how many were removed: 0 means it was not picked, so it is picked now.
    if (!Choosen2DecLst.erase(artifact.Id)) Choosen2DecLst.insert(artifact.Id);
    changed();
}

void ArtiBreakUpView::pickAll() {
    const List all = bag();
    // Checked first, so the tip can tell why there is nothing to pick.
    if (std::ranges::none_of(all, isFree)) return Util::ShowTip(whyNone(all));
    for (const SaveArtiTable* artifact : all) {
        if (isFree(artifact)) Choosen2DecLst.insert(artifact->Id);
    }
    changed();
}

void ArtiBreakUpView::confirm() {
    if (Choosen2DecLst.empty()) return Util::ShowTip(tips::chooseToBreakUp);
    // The empty choice had to be turned away above, because none_of is true for an empty set and
    // would go straight on to breakUp.
    if (std::ranges::none_of(Choosen2DecLst, [](int seq) { return isPrecious(artifactOf(seq)); }))
        return breakUp();
    PanelMng::ShowMsgBoxPanel(MsgBoxType::Spending, LocalLanguage::GetTips(tips::breakUpPrecious),
                              LocalLanguage::GetTips(tips::confirm), {this, [this] { breakUp(); }},
                              orders::messageBox, LocalLanguage::GetTips(tips::cancel));
}

void ArtiBreakUpView::breakUp() {
    // Gets a copy of the ids; the set is cleared afterwards, before changed leads to a redraw.
    tellOf(ArtiManager::DecomposeArti({Choosen2DecLst.begin(), Choosen2DecLst.end()}));
    Choosen2DecLst.clear();
    changed();
}

void ArtiBreakUpView::end() {
    // Closed before changed is called, so that isOpen is false there. The picked ids stay until
    // the next begin or show.
    object().setActive(false);
    changed();
}

void ArtiBreakUpView::show(const List& shown) {
    // Picked ids that are no longer shown have to go before rewardOf runs, which needs a row for
    // each of them.
    std::set<int> stillThere;
    for (const SaveArtiTable* artifact : shown) {
        if (isPicked(artifact->Id)) stillThere.insert(artifact->Id);
    }
    Choosen2DecLst = std::move(stillThere);
    btnAllSelect->setGrey(std::ranges::none_of(shown, isFree));
    hint->object().setActive(Choosen2DecLst.empty());
    gains->show(rewardOf(Choosen2DecLst));
}
