/*
 * Lets the player fuse two or three pieces of gear into one of the next quality. All drawing
 * follows from the list of chosen ids: its first piece fixes the recipe, and the recipe says how
 * many places there are and what else fits. A tap changes the list, and everything is drawn again
 * from it. Fusing alters the save at once; a routine then plays the scene while a flag holds back
 * redraws and taps. The quick way needs no choice and repeats its rounds until nothing more comes
 * out.
 */
#include <algorithm>
#include <array>
#include <set>
#include <utility>
#include <vector>

#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/skillTables.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/panels/rewards.h"
#include "game/core/names/rewards.h"
#include "game/core/names/sounds/growth.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/names/tips/gear.h"
#include "game/core/names/tips/kinds.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/panels/orders.h"
#include "game/core/parts/MyScrollView.h"
#include "game/core/tour/marks.h"
#include "game/growth/EquipManager.h"
#include "game/growth/equipFusion.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/parts/growth/AttrRow.h"
#include "game/ui/parts/growth/EquipItemCtrl.h"
#include "game/ui/parts/growth/EquipView.h"
#include "game/ui/parts/moves.h"

// Two or three pieces of gear become a better one. The player picks them from his bag, or lets all go at
// once that have two more like them.
class DoFusionPanelView : public Component {
public:
    FIELDS(places, result, needText, about, equipName, levels, value, gift, btnDoFusion, btnQuickFusion,
           package, empty)
    void choose(std::vector<int> pieces);

private:
    void onStarted() override;
    void redraw();
    void showPlaces();
    void showResult();
    void showGain(const SaveEquipTable& kept, const EquipTable& kind);
    void showPackage();
    void EquipTouched(int seq);
    void DoFusion();
    void fuse();
    Routine reveal(int made);
    void onQuickFusion();

    // Looked up anew each time, since a piece may leave the save. It is null when nothing is
    // chosen or the first piece is gone, so callers have to check.
    const SaveEquipTable* first() const {
        return fusionEquip.empty() ? nullptr : EquipManager::GetEquip(fusionEquip.front());
    }
    bool isComplete() const;

    std::vector<int> fusionEquip;  // chosen; the first one gives the kind
    // True from a successful fuse until reveal is over. Meanwhile redraws and taps on pieces do
    // nothing, and neither way of fusing starts again.
    bool isCombining = false;
    bool isAdvised = false;  // what helps most is chosen for him, also after the first time

    std::array<Object*, 3> places{};
    EquipItemCtrl* result = nullptr;
    Text* needText = nullptr;
    Object* about = nullptr;  // what comes out
    Text* equipName = nullptr;
    AttrRow* levels = nullptr;
    AttrRow* value = nullptr;
    Text* gift = nullptr;
    Button* btnDoFusion = nullptr;
    Button* btnQuickFusion = nullptr;
    MyScrollView* package = nullptr;
    Object* empty = nullptr;
};
COMPONENT(DoFusionPanelView);
PANEL(panels::mergeThese, &DoFusionPanelView::choose);

namespace {
constexpr int columns = 5;
constexpr float flightSeconds = 0.35f, revealSeconds = 1.8f;
}  // namespace

void DoFusionPanelView::choose(std::vector<int> pieces) {
    fusionEquip = std::move(pieces);
    isAdvised = true;
}

void DoFusionPanelView::onStarted() {
    btnDoFusion->onClick([this] { DoFusion(); });
    btnQuickFusion->onClick([this] { onQuickFusion(); });
    // Nothing is picked for him when pieces were handed over, nor while a quick fusion is
    // possible: its button shows only as long as the choice is empty.
    if (fusionEquip.empty() && !EquipManager::HasRongheEquip()) choose(equipFusion::mostUseful().pieces);
    redrawWithSave(*this, &DoFusionPanelView::redraw);
}

// The number has to match exactly. With a first piece there is at least one chosen, so a recipe of
// 0 pieces is never complete.
bool DoFusionPanelView::isComplete() const {
    return first() && static_cast<int>(fusionEquip.size()) == equipFusion::recipeOf(*first()).pieces;
}

void DoFusionPanelView::redraw() {
    if (isCombining) return;  // the pieces are gone, but still to be seen
    // Ids whose piece has left the save drop out, among them those just fused. If the first one
    // goes, the next in line gives the kind.
    std::erase_if(fusionEquip, [](int seq) { return !EquipManager::GetEquip(seq); });
    showPlaces();
    showResult();
    // Has to follow showResult: both switch the row around needText, and only this one knows
    // whether the list is empty.
    showPackage();
    btnDoFusion->object().setActive(isComplete());
    // Never shown beside the other button: that one needs chosen pieces, this one needs none.
    btnQuickFusion->object().setActive(fusionEquip.empty() && EquipManager::HasRongheEquip());
}

void DoFusionPanelView::showPlaces() {
    // Until a first piece sets the recipe, all three places stay open. A recipe of two then hides
    // the third.
    const int used = first() ? equipFusion::recipeOf(*first()).pieces : 3;
    for (int i = 0; i < 3; ++i) {
        EquipItemCtrl* const cell = places[i]->child("cell")->find<EquipItemCtrl>();
        const bool isFilled = i < static_cast<int>(fusionEquip.size());
        places[i]->setActive(i < used);
        cell->object().setActive(isFilled);
        if (!isFilled) continue;
        cell->Init(fusionEquip[i]);
        if (EquipManager::IsEquipWeared(fusionEquip[i]))
            showOwner(cell->object(), Assets::get<Picture>("icons/hero"));
        // The id is copied, because the list may have changed by the time of the tap. A tap on a
        // filled place takes its piece out again.
        cell->SetTouchCallback([this, seq = fusionEquip[i]] { EquipTouched(seq); });
    }
}

void DoFusionPanelView::showResult() {
    const SaveEquipTable* const kept = first();
    result->object().setActive(kept);
    about->setActive(kept);
    needText->object().parent()->setActive(!isComplete());
    if (!kept) {
        // With nothing chosen the row holds general advice instead of a number: to choose
        // something, or that there is nothing to fuse.
        return needText->setText(
            LocalLanguage::GetTips(equipFusion::isAnyReady() ? tips::chooseToMerge : tips::nothingToMerge));
    }
    const equipFusion::Recipe recipe = equipFusion::recipeOf(*kept);
    const EquipTable& kind = *ExcelDB::Instance().EquipTable(kept->EquipId);
    // The recipe asks either for gear of one slot or for one kind, and the text names whichever
    // applies.
    const std::string wanted =
        recipe.isBySlot ? LocalLanguage::GetTips(tips::slotName(kind.Type)) : std::string(kind.Name);
    // The last number is what is still missing: a recipe of 3 with 1 chosen says 2. It would be 0
    // for a complete choice, but then the row is hidden.
    needText->setText(LocalLanguage::GetTipsFormat(tips::mergeNeeds,
                                                   Util::GetQualityText(kept->Quality, true), wanted,
                                                   recipe.pieces - static_cast<int>(fusionEquip.size())));
    result->Init2(kept->EquipId, kept->Quality + 1);
    showGain(*kept, kind);
}

// What the better quality changes, and which of its lines opens.
void DoFusionPanelView::showGain(const SaveEquipTable& kept, const EquipTable& kind) {
    const EquipQualityTable& before = *ExcelDB::Instance().EquipQualityTable(kept.Quality);
    const EquipQualityTable& after = *ExcelDB::Instance().EquipQualityTable(kept.Quality + 1);
    const AttrTable* const attribute = ExcelDB::Instance().AttrTable(kind.Attr);
    const auto valueOf = [&](int quality) {
        return Util::FormatPower(EquipManager::GetEquipAttrFromEquipId(kept.EquipId, quality).value);
    };
    equipName->setText(LocalLanguage::GetTipsFormat(tips::together, std::string(kind.Name),
                                                    Util::GetQualityText(kept.Quality + 1, true)));
    value->show({EquipView::signOf(kind), std::string(attribute ? std::string_view(attribute->Name) : ""),
                 valueOf(kept.Quality), valueOf(kept.Quality + 1), ""});
    // A limit that is far away says nothing, nor does one that the slot is beyond.
    const int level = EquipManager::GetEquipLevelOfType(kind.Type);
    // Shown from half of the old limit to just below the new one. With limits of 20 and 30 that
    // means slot levels 10 to 29: at 9, twice the level is 18 and too low, and at 30 the new limit
    // is already reached.
    const bool isNear = 2 * level >= before.MaxLevel && level < after.MaxLevel;
    levels->object().setActive(isNear && before.MaxLevel < after.MaxLevel);
    levels->show({Assets::get<Picture>("icons/up"), LocalLanguage::GetTips(tips::highestSlotLevel),
                  std::to_string(before.MaxLevel), std::to_string(after.MaxLevel), ""});
    // A line opens only where UpQuality rises with this step. The text is set in either case, but
    // stays hidden without such a rise.
    const bool opensLine = after.UpQuality > before.UpQuality;
    gift->object().setActive(opensLine);
    gift->setText(EquipView::extraText(kind, after.UpQuality));
}

// Without a choice all candidates are listed, afterwards only what fits the first piece. These
// then share one state: if 2 fit a recipe of 3, the whole list is faded. While something is chosen
// each redraw puts the list back to its top; otherwise it keeps its position.
void DoFusionPanelView::showPackage() {
    std::vector<equipFusion::Candidate> listed = equipFusion::candidates();
    if (const SaveEquipTable* const kept = first()) {
        const std::vector<SaveEquipTable> fitting = equipFusion::allThatFit(*kept);
        const bool areEnough = static_cast<int>(fitting.size()) >= equipFusion::recipeOf(*kept).pieces;
        listed.clear();
        for (const SaveEquipTable& piece : fitting) listed.push_back({piece, areEnough});
    }
    empty->setActive(listed.empty());
    // Overrules what showResult set: above an empty list the row stays hidden, even if the choice
    // is not complete.
    needText->object().parent()->setActive(!listed.empty() && !isComplete());
    package->SetParam(
        std::move(listed),
        [this](Object& cell, const equipFusion::Candidate& one) {
            EquipItemCtrl* const item = cell.find<EquipItemCtrl>();
            item->Init(one.piece.Id);
            // Faded pieces get this callback too, so isReady changes only how they look here.
            item->SetTouchCallback([this, seq = one.piece.Id] { EquipTouched(seq); });
            if (EquipManager::IsEquipWeared(one.piece.Id))
                showOwner(cell, Assets::get<Picture>("icons/hero"));
            const bool isChosen = std::ranges::count(fusionEquip, one.piece.Id) > 0;
            showMark(cell, Mark::Ticked, isChosen);
            cell.findOrAdd<CanvasGroup>().setAlpha(one.isReady ? 1.0f : 0.5f);
        },
        columns, fusionEquip.empty() ? package->GetStartIndex() : 0);
}

// Into a free place, or out of its own. Without the first one, which gives the kind, all begins anew.
void DoFusionPanelView::EquipTouched(int seq) {
    if (isCombining) return;
    const auto place = std::ranges::find(fusionEquip, seq);
    // In an empty list find returns the end, which is also the beginning. Without the second test
    // the very first tap would clear the list instead of adding to it.
    if (place == fusionEquip.begin() && !fusionEquip.empty()) {
        fusionEquip.clear();
    } else if (place != fusionEquip.end()) {
        fusionEquip.erase(place);
    } else if (!isComplete()) {
        // Once the choice is complete a further piece is ignored; one has to be taken out first.
        fusionEquip.push_back(seq);
    }
    // The choice is not part of the save, so it has to be drawn from here.
    redraw();
}

void DoFusionPanelView::DoFusion() {
    // Null lets the fusion start at once. Otherwise the player is first asked about the kind that
    // is named, and only his consent leads to fuse, which checks again that none is running.
    const EquipTable* const spent = equipFusion::betterSpent(fusionEquip);
    if (!spent) return fuse();
    GameMng::ShowMsgBoxPanel(MsgBoxType::Spending,
                             LocalLanguage::GetTipsFormat(tips::spendSpecial, spent->Name),
                             LocalLanguage::GetTips(tips::fuse), {this, [this] { fuse(); }},
                             orders::messageBox, LocalLanguage::GetTips(tips::cancel));
}

void DoFusionPanelView::fuse() {
    if (isCombining) return;
    std::vector<const Object*> flying;
    for (const Object* place : places) flying.push_back(place->child("cell"));
    // The save changes here, before anything is seen to move. 0 means that nothing was made, and
    // the panel then stays as it is.
    const int made = equipFusion::fuse(fusionEquip);
    if (made == 0) return;
    isCombining = true;
    SoundManager::Instance().PlaySound(Name(sounds::merged));
    for (const Object* cell : flying) {
        // Cells without a piece are inactive, so for a recipe of two only two fly.
        if (cell->isActive()) moves::putOn(*cell, result->object());
    }
    start(reveal(made));
}

// It is in the bag by now; this only makes a moment of it.
Routine DoFusionPanelView::reveal(int made) {
    // Emptied by hand, as redraw does nothing during the scene.
    for (Object* place : places) place->child("cell")->setActive(false);
    btnDoFusion->object().setActive(false);
    co_await waitRealSeconds(flightSeconds);
    moves::upgraded(result->object());
    // The rest of the scene: 1.8 - 0.35 = 1.45 seconds, so that revealSeconds covers the flight as
    // well.
    co_await waitRealSeconds(revealSeconds - flightSeconds);
    // Has to be reset before redraw, which would otherwise return at once.
    isCombining = false;
    open(panels::equipMerged, made);
    // Advice carries on from one fusion to the next. Without it the used ids are still in the
    // list, and redraw removes them.
    if (isAdvised) fusionEquip = equipFusion::mostUseful().pieces;
    redraw();
}

void DoFusionPanelView::onQuickFusion() {
    if (isCombining) return;
    // The ids from before, to tell afterwards which pieces are new.
    std::set<int> known;
    for (const SaveEquipTable& piece : ExcelDB::Instance().SaveEquipTable()) known.insert(piece.Id);
    while (!GameMng::doQuickFusion(true).empty()) {
    }  // what comes out may be fused again
    // Read from the save only after the last round: a piece that came out of one round and went
    // into the next is no longer there, so it is not announced.
    std::vector<std::string> made;
    for (const SaveEquipTable& piece : ExcelDB::Instance().SaveEquipTable()) {
        if (!known.contains(piece.Id))
            made.push_back(rewards::text(rewards::Equip, {piece.EquipId, piece.Quality}));
    }
    if (!made.empty()) open(panels::rewards, made, "", {});
}
