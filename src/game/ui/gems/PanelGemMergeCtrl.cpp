/*
 * Merges gems, either five that the player picks or whatever can be merged at once. fusionGem
 * holds the picks in the order of the taps, and its first gem decides what else the list offers.
 * GemTouched changes the picks and calls redraw, which draws sockets, result, hint, buttons and
 * list from them. MergeGem and mergeAll both ask first if something of worth would go, then hand
 * the merged gems to show.
 */
#include <algorithm>
#include <array>
#include <map>
#include <tuple>

#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/gems.h"
#include "game/core/names/panels/rewards.h"
#include "game/core/names/settings/bags.h"
#include "game/core/names/sounds/growth.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/names/tips/gear.h"
#include "game/core/names/tips/gems.h"
#include "game/core/panels/orders.h"
#include "game/core/parts/MyScrollView.h"
#include "game/core/tour/marks.h"
#include "game/growth/GemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/gems/GemDescItemCtrl.h"
#include "game/ui/gems/GemFacts.h"
#include "game/ui/gems/gemPlace.h"

namespace {
struct Offer {
    const SaveGemTable* gem;
    bool isReady;  // there are five alike
};
}  // namespace

// Five gems of a slot and a quality become one that is better.
class PanelGemMergeCtrl : public Component {
public:
    FIELDS(sockets, result, hint, gems, empty, btnMerge, btnQuickMerge)

private:
    void onStarted() override;
    void redraw();
    void fillPlace(Object& place, const Offer& offer);
    void GemTouched(int seq);
    void MergeGem();
    void mergeAll();
    void ask(const std::string& question, std::function<void()> merge);
    void show(const std::vector<std::string>& merged);
    bool isChosen(int seq) const { return std::ranges::find(fusionGem, seq) != fusionGem.end(); }

    // Ids and not rows, so each redraw looks the gems up anew. GemTouched keeps it free of
    // duplicates and at mergeCount or fewer.
    std::vector<int> fusionGem;  // those that the player has chosen

    std::array<GemDescItemCtrl*, GemMng::mergeCount> sockets{};
    GemItemCtrl* result = nullptr;
    Text* hint = nullptr;
    MyScrollView* gems = nullptr;
    Object* empty = nullptr;
    Button* btnMerge = nullptr;
    Button* btnQuickMerge = nullptr;
};
COMPONENT(PanelGemMergeCtrl);

namespace {
constexpr int columns = 5;

// What there are five of comes first, and of those alike what is set comes last.
std::vector<Offer> offers(const GemMng::List& gems) {
    std::map<std::pair<int, int>, int> alike;
    // Counted over the whole list before the first offer is made, since isReady needs the full
    // number. With seven gems of one slot and quality all seven are ready, with four none is.
    for (const SaveGemTable* gem : gems) ++alike[{gem->Part, gem->Quality}];
    std::vector<Offer> all;
    for (const SaveGemTable* gem : gems)
        all.push_back({gem, alike[{gem->Part, gem->Quality}] >= GemMng::mergeCount});
    std::ranges::sort(all, {}, [](const Offer& offer) {
        const SaveGemTable& gem = *offer.gem;
        // Compared from left to right. false sorts before true, so ready gems lead and set ones
        // follow the unset of their kind; the minus puts the higher quality first. The id settles
        // ties, which keeps places from changing between redraws.
        return std::tuple(!offer.isReady, -gem.Quality, gem.Part, GemMng::IsGemWeared(gem.Id), gem.Entry,
                          gem.Id);
    });
    return all;
}

// Looking at the first is enough because offers puts the ready ones in front. Keep the two in
// step.
bool isAnyReady(const std::vector<Offer>& offered) { return !offered.empty() && offered.front().isReady; }
}  // namespace

void PanelGemMergeCtrl::onStarted() {
    btnMerge->onClick([this] { MergeGem(); });
    btnQuickMerge->onClick([this] { mergeAll(); });
    for (int i = 0; i < GemMng::mergeCount; ++i) {
        // Reading fusionGem[i] holds because a free socket takes no touches, so a tap comes from a
        // socket with a pick in it.
        sockets[i]->Btn().onClick([this, i] { GemTouched(fusionGem[i]); });
    }
    redrawWithSave(*this, &PanelGemMergeCtrl::redraw);
}

void PanelGemMergeCtrl::redraw() {
    // With a pick made, the list is asked for with that gem's id; 0 asks without one.
    const std::vector<Offer> offered =
        offers(GemMng::GetGemList2(fusionGem.empty() ? 0 : fusionGem.front(), true, GemMng::BestFirst));
    const SaveGemTable* const first =
        fusionGem.empty() ? nullptr : ExcelDB::Instance().SaveGemTable(fusionGem.front());
    for (std::size_t i = 0; i < sockets.size(); ++i) {
        // Picks fill the sockets from the left: with two chosen, the third and later ones are
        // drawn free.
        sockets[i]->Init(i < fusionGem.size() ? ExcelDB::Instance().SaveGemTable(fusionGem[i]) : nullptr);
    }
    const bool isFull = fusionGem.size() == GemMng::mergeCount;
    result->object().setActive(first);
    // One quality up in the same slot. No entry is given, as it is not known before the merge.
    if (first) result->InitWithDetail(0, first->Quality + 1, first->Part);
    hint->setText(first             ? GemFacts::nameOf(first->Quality + 1)
                  : offered.empty() ? ""
                                    : LocalLanguage::GetTips(isAnyReady(offered) ? tips::chooseFiveGems
                                                                                 : tips::nothingToMerge));
    empty->setActive(offered.empty());
    btnMerge->object().setActive(!offered.empty());
    // Grey while picks are lacking, but still there, so a tap can say what is missing.
    btnMerge->setGrey(!isFull);
    // Hidden as soon as a gem is picked, so that merging everything is not mistaken for merging
    // the picks.
    btnQuickMerge->object().setActive(fusionGem.empty() && GemMng::CheckHasGemCanMerge());
    gems->SetParam(
        offered, [this](Object& place, const Offer& offer) { fillPlace(place, offer); }, columns,
        gems->GetStartIndex());
}

void PanelGemMergeCtrl::fillPlace(Object& place, const Offer& offer) {
    const GemItemCtrl* const cell = fillGemPlace(place, offer.gem);
    // The id is copied into the handler, which outlives this call and the offer.
    cell->view().onTap([this, seq = offer.gem->Id] { GemTouched(seq); });
    showOwner(cell->object(),
              GemMng::IsGemWeared(offer.gem->Id) ? Assets::get<Picture>("icons/hero") : nullptr);
    showMark(cell->object(), Mark::Ticked, isChosen(offer.gem->Id));
    cell->object().findOrAdd<CanvasGroup>().setAlpha(offer.isReady ? 1.0f : 0.5f);
}

void PanelGemMergeCtrl::GemTouched(int seq) {
    if (isChosen(seq)) {
        // Later picks move up: with 7, 9 and 12 chosen, a tap on 9 leaves 7 and 12. If the first
        // one goes, the next takes over its part in the list and the result.
        std::erase(fusionGem, seq);
    } else if (fusionGem.size() < GemMng::mergeCount) {
        fusionGem.push_back(seq);
    }
    redraw();
}

void PanelGemMergeCtrl::MergeGem() {
    if (fusionGem.size() < GemMng::mergeCount) return Util::ShowTip(tips::chooseFiveGems);
    const auto merge = [this] {
        // The picks are cleared before MergeGems runs, so that a redraw on the way does not look
        // for gems that are used up.
        show(GemMng::MergeGems(std::exchange(fusionGem, {})));
        redraw();
    };
    // Gems that are in use by the player go only after a question.
    if (std::ranges::none_of(fusionGem, GemMng::IsGemWeared)) return merge();
    ask(LocalLanguage::GetTips(tips::mergeSetGem), merge);
}

// Those whose traits can be drawn anew may have cost the player something.
void PanelGemMergeCtrl::mergeAll() {
    const auto merge = [this] { show(GemMng::DoQuickFusion()); };
    const std::vector<Offer> spare = offers(GemMng::spareGems());
    // The first spare offer has the best quality among the ready ones, so if it is below
    // worstToReroll, so are the others that can go.
    if (!isAnyReady(spare) || spare.front().gem->Quality < GemMng::worstToReroll) return merge();
    ask(LocalLanguage::GetTipsFormat(tips::spendSpecial, GemFacts::nameOf(spare.front().gem->Quality)),
        merge);
}

void PanelGemMergeCtrl::ask(const std::string& question, std::function<void()> merge) {
    GameMng::ShowMsgBoxPanel(MsgBoxType::Spending, question, LocalLanguage::GetTips(tips::fuse),
                             {this, std::move(merge)}, orders::messageBox,
                             LocalLanguage::GetTips(tips::cancel));
}

void PanelGemMergeCtrl::show(const std::vector<std::string>& merged) {
    // Nothing was merged, so there is neither sound nor panel.
    if (merged.empty()) return;
    SoundManager::Instance().PlaySound(sounds::merged);
    if (merged.size() > 1) return open(panels::rewards, merged, "", {});
    // A single one tells at once what it can do.
    open(panels::gem, SettingMng::Get(settings::lastGem), 0);
}
