/*
 * Shows the steps of one pass at a time, sells its two paid tiers and takes several rewards at
 * once. ShowPanel changes the pass: it loads the steps, has InitToken draw rows and buttons, and
 * scrolls to where the player should look. A save calls InitToken alone, so the rows change but
 * the place in the list is kept. Row i belongs to steps[i] throughout, and both taking and
 * scrolling count on that.
 */
#include <algorithm>
#include <array>

#include "engine/storage/KeyValueStore.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/arena.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/names/tips/offers.h"
#include "game/core/names/tips/people.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/offers/passes.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/Tabs.h"
#include "game/ui/parts/copies.h"
#include "game/ui/parts/moves.h"
#include "game/ui/shop/offers/TokenAwardItemCtrl.h"

// The passes, one on each tab: a way with three rewards on each of its steps.
class TokenPanelCtrl : public Component {
public:
    FIELDS(title, togs, counted, laneNames, roll, content, item, btnTakeAll, btnBuy45, btnBuy128)

private:
    void onStarted() override;
    void ShowPanel(int tab);
    void InitToken();
    void showButtons();
    void takeAll();
    void showWhereThePlayerIs();
    const passes::Step* nextStep() const;

    passes::Way tokenType = passes::Level;
    // A copy for the open tab. Pointers from nextStep lead into it and are good only until
    // ShowPanel fills it again.
    std::vector<passes::Step> steps;
    Text* title = nullptr;
    Tabs* togs = nullptr;
    Text* counted = nullptr;  // above the steps
    std::vector<Text*> laneNames;
    ScrollView* roll = nullptr;
    Object* content = nullptr;
    const Template* item = nullptr;
    Button* btnTakeAll = nullptr;
    PriceButton* btnBuy45 = nullptr;   // the plain pass
    PriceButton* btnBuy128 = nullptr;  // that with sugar
};
COMPONENT(TokenPanelCtrl);

namespace {
constexpr std::string_view lastTab = "TokenType";
// The place in this array is the tab. whatCounts below goes by the value of the way instead, so a
// new way needs an entry in both, each in its own order.
constexpr std::array tabs{passes::Level, passes::Road, passes::Attic, passes::Garden};
constexpr std::array whatCounts{tips::passLevel, tips::arenaWon, tips::stageRanking,
                                tips::arenaWon};  // by way
constexpr std::array tiers{passes::Free, passes::Plain, passes::Sugar};
}  // namespace

void TokenPanelCtrl::onStarted() {
    const int last = KeyValueStore::instance().number(lastTab);
    const auto* const tab = std::ranges::find(tabs, static_cast<passes::Way>(last));
    // What is saved is the way, not the tab, so the tabs may change places without opening the
    // wrong pass. A saved value that is not among them opens the first.
    togs->open(tab == tabs.end() ? 0 : static_cast<int>(tab - tabs.begin()));
    btnTakeAll->onClick([this] { takeAll(); });
    togs->onOpen([this](int open) { ShowPanel(open); });
    redrawWithSave(*this, &TokenPanelCtrl::InitToken);
}

// The way must be set first, since the calls below read it. The rows must be drawn before the
// scrolling looks for them among the children.
void TokenPanelCtrl::ShowPanel(int tab) {
    tokenType = tabs[tab];
    KeyValueStore::instance().set(lastTab, tokenType);
    steps = passes::stepsOf(tokenType);
    title->setText(LocalLanguage::GetTips(tips::passName(tokenType)));
    counted->setText(LocalLanguage::GetTips(whatCounts[tokenType]));
    for (const passes::Tier tier : tiers)
        laneNames[tier]->setText(LocalLanguage::GetTips(
            tier == passes::Free ? tips::free : tips::passTier(tokenType == passes::Level, tier)));
    InitToken();
    showWhereThePlayerIs();
}

void TokenPanelCtrl::InitToken() {
    const int reached = passes::reached(tokenType);
    // Found once for all rows, so that one row at most gets the limit mark. There is none when the
    // last step is reached.
    const passes::Step* const next = nextStep();
    showCopies<TokenAwardItemCtrl>(
        *content, *item, steps, [&](TokenAwardItemCtrl& row, const passes::Step& step) {
            row.InitTokenItem(tokenType, step, reached, next && step.id == next->id);
        });
    showButtons();
}

// None: all are behind the player.
const passes::Step* TokenPanelCtrl::nextStep() const {
    const int reached = passes::reached(tokenType);
    // Takes the first match, so the steps must come in rising order. With needs of 10, 20 and 30
    // and 20 reached, it is the step at 30.
    const auto next = std::ranges::find_if(steps, [=](const auto& step) { return step.needs > reached; });
    return next == steps.end() ? nullptr : &*next;
}

void TokenPanelCtrl::showButtons() {
    const int reached = passes::reached(tokenType);
    // With needs of 10, 20, 30 and 40 and 20 reached, 2 steps are behind and 2 ahead. Both buttons
    // carry the same words, as these depend on the steps and not on the tier.
    const auto behind = static_cast<int>(
        std::ranges::count_if(steps, [reached](const auto& step) { return step.needs <= reached; }));
    const int ahead = static_cast<int>(steps.size()) - behind;
    const std::string held = ahead > 0 ? LocalLanguage::GetTipsFormat(tips::passHolds, behind, ahead)
                                       : LocalLanguage::GetTips(tips::passHoldsAll);
    for (const auto& [button, tier] : {std::pair{btnBuy45, passes::Plain}, {btnBuy128, passes::Sugar}}) {
        button->object().child("title")->find<Text>()->setText(held);
        button->object().setActive(!passes::isOwned(tokenType, tier));
        button->offer(Price::money(passes::offerOf(tokenType, tier)));
    }
    // Rewards are counted, not steps: a free and a plain one on the same step make 2. A single one
    // can be tapped in its row, so the button appears from two upwards.
    int ready = 0;
    for (const passes::Step& step : steps)
        ready += static_cast<int>(std::ranges::count_if(
            tiers, [&](passes::Tier tier) { return passes::isReady(tokenType, tier, step); }));
    btnTakeAll->object().setActive(ready > 1);
}

void TokenPanelCtrl::takeAll() {
    std::vector<moves::Gain> gains;
    for (std::size_t i = 0; i < steps.size(); ++i) {
        const auto& row = *content->child(static_cast<int>(i))->find<TokenAwardItemCtrl>();
        for (const passes::Tier tier : tiers) {
            // Asks for every tier of every step without a check before it; an empty answer means
            // that there was nothing to take.
            std::string reward = passes::take(tokenType, tier, steps[i]);
            if (!reward.empty())
                gains.push_back(
                    {&row.award(tier).object(), std::move(reward), passes::sourceOf(tokenType, tier)});
        }
    }
    // Claimed together in one call after the loop, with the place of each reward on the screen,
    // and not at all when nothing came.
    if (!gains.empty()) moves::claim(gains);
}

// Or at the first thing that waits for him.
void TokenPanelCtrl::showWhereThePlayerIs() {
    const auto waits = std::ranges::find_if(steps, [this](const passes::Step& step) {
        return std::ranges::any_of(tiers,
                                   [&](passes::Tier tier) { return passes::isReady(tokenType, tier, step); });
    });
    const passes::Step* const next = nextStep();
    const auto place = waits != steps.end() ? waits - steps.begin() : next ? next - steps.data() : 0;
    // Also covers a pass without steps, where place is 0 and there is no child to show.
    if (place >= content->childCount()) return;
    Layout::arrangeAll();  // the steps need their places
    roll->showPart(*content->child(static_cast<int>(place))->find<UiRect>());
}
