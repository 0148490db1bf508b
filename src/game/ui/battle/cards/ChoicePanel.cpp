/*
 * Runs a page of cards from the deal to the farewell, while subclasses say what is drawn, how it
 * is shown and what a choice does. deal() draws through RefreshSkills and lets the cards arrive
 * one by one; DoRefresh draws again for a free turn, diamonds or an advert. Whoever takes cards
 * first asks decide(), which locks the page and starts leave(). That either deals the next cards
 * onto the same page or closes it and goes on. m_SkillList and isDecided are what all these steps
 * share.
 */
#include "game/ui/battle/cards/ChoicePanel.h"

#include <algorithm>
#include <utility>

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/attributes/elements.h"
#include "game/core/names/colours.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/payments.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/names/tips/cards.h"
#include "game/core/names/tips/draws.h"
#include "game/core/names/tips/stages.h"
#include "game/core/panels/secondsToSee.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/ui/battle/SkillDisplayItemBase.h"
#include "game/ui/battle/cards/SkillItem.h"
#include "game/ui/battle/skillLooks.h"
#include "game/ui/parts/copies.h"

namespace {
constexpr int learningStages = 3;  // until then nobody is shown what he can't pay or has for an advert
constexpr int mostTries = 20;      // to draw other cards ...
constexpr int triesForEach = 5;    // ... and to avoid one of the old ones
constexpr float betweenCards = 0.1f;
constexpr float untilHint = 0.15f;
constexpr float farewell = 0.2f;  // the chosen card swells, the others leave

bool isBeginner() { return SettingMng::Get(settings::highestStageOrder) < learningStages; }
}  // namespace

void ChoicePanel::onCreated() {
    btnRefreshDiam->onClick([this] { OnRefresh(); });
    btnRefreshAd->onClick([this] { OnRefreshAd(); });
}

void ChoicePanel::onStarted() {
    const std::string resistances = GameMng::GetResistString(resistancesOfCards());
    attrText->setText(resistances.empty() ? ""
                                          : LocalLanguage::GetTipsFormat(tips::resistances, resistances));
    deal();
    redrawWithSave(*this, &ChoicePanel::RefreshBtnShow);
}

// What no card can have would only raise hopes.
std::string ChoicePanel::resistancesOfCards() const {
    const std::string here = skillLooks::resistancesHere();
    std::string all;
    // Entries are parted by commas, and the number before the bar is the attribute: "12|0.3" gives
    // 12. What can't be read counts as 0. The entry itself is passed on unchanged.
    for (const std::string_view entry : split(here, ',')) {
        const int attribute = parseInt(entry.substr(0, entry.find('|'))).value_or(0);
        if (!deck.hasElement(attributes::elementOfResistance(attribute))) continue;
        if (!all.empty()) all += ',';
        all += entry;
    }
    return all;
}

void ChoicePanel::onDestroyed() { Choices::choiceClosed(); }

// Runs once as the page opens and again for whatever follows on the same page, so everything that
// belongs to one offer has to be reset here.
void ChoicePanel::deal() {
    showCopies<SkillItem>(*ownedSkills, *ownedSkill, deck.learned(),
                          [](SkillItem& cell, int skill) { cell.init(skill); });
    ownedSkills->setActive(ownedSkills->childCount() > 0);
    // Each new offer starts at the lowest price again, 40, then 50, then 60, and may be changed
    // for an advert once more.
    curRefreshCount = 0;
    RefreshSkills();
    arrival = start(showCards());
}

// The order matters: the cards, the buttons and their pauses all depend on m_SkillList, and some
// buttons also on what showSkills has marked.
void ChoicePanel::RefreshSkills() {
    m_SkillList = draw();
    showSkills();
    RefreshBtnShow();
    giveTimeToLook();
}

// One after the other, and each can be chosen as soon as it is there.
Routine ChoicePanel::showCards() {
    // All go dark first, as a card may still be lit from the offer before. Hidden ones are passed
    // over without a pause, so no gap is felt.
    for (SkillDisplayItemBase* card : skillItems) card->object().setActive(false);
    for (std::size_t i = 0; i < skillItems.size(); ++i) {
        if (isHidden(i)) continue;
        skillItems[i]->object().setActive(true);
        co_await waitRealSeconds(betweenCards);
    }
    co_await waitRealSeconds(untilHint);
    CheckHand();
}

void ChoicePanel::CheckHand() {
    KeyValueStore& store = KeyValueStore::instance();
    // The hand comes once for each deck, noted under its own key. A quick tap may have decided
    // while the cards were still arriving, and then there is nothing left to point at.
    if (isDecided || !isBeginner() || store.number(deck.firstHint) > 0) return;
    store.set(deck.firstHint, 1);
    PanelMng::ShowHand(skillItems[hintedCard()]->foot());
}

bool ChoicePanel::decide() {
    // exchange sets the flag and hands back what it was, so the first caller gets past this line
    // and a later one gets false. Anything that pays or teaches has to depend on that answer.
    if (std::exchange(isDecided, true)) return false;
    // Without this, the cards and buttons could still be tapped during the farewell.
    object().findOrAdd<CanvasGroup>().setCatchesTouches(false);
    start(leave());
    return true;
}

Routine ChoicePanel::leave() {
    co_await waitRealSeconds(farewell);
    // Asked once for each decision, since LevelChoicePanel answers by taking the next level. With
    // another offer to come, the page stays open and goOn waits for the last one.
    if (hasNext()) co_return dealAgain();
    co_await PoolMng::GetGameCtrl()->choices.bringNext();
    PanelMng::GoBack(panelName);
    goOn();
}

// A second quick tap would take a card that nobody has seen.
void ChoicePanel::dealAgain() {
    // Has to come before deal(): with the flag still set, the new cards could not be chosen and
    // the hand would not show.
    isDecided = false;
    object().findOrAdd<CanvasGroup>().setCatchesTouches(true);
    deal();
    for (const SkillDisplayItemBase* card : skillItems) card->button().wakeIn(secondsToSee);
}

// ---- other cards ----

bool ChoicePanel::isOffered(int price) {
    // A beginner sees a price only if he can pay it. Later on, prices beyond one's means are shown
    // as well.
    return !isBeginner() || ItemMng::ItemCount(items::diamonds) >= price;
}

bool ChoicePanel::hasOthers() const {
    // One open card that is not on the page is enough. Without it, another draw could only bring
    // the same again.
    const std::vector<int> all = deck.open();
    return std::ranges::any_of(all,
                               [this](int skill) { return std::ranges::count(m_SkillList, skill) == 0; });
}

void ChoicePanel::RefreshBtnShow() {
    // A free turn uses the diamond button, with no price on it. The advert is there for the first
    // change of an offer only, and a beginner isn't shown both: with 100 diamonds he sees the
    // advert first, and after it the button for 50.
    const bool canRefresh = hasOthers(), isFree = deck.freeRefreshes() > 0;
    const bool isForAdvert = !isFree && curRefreshCount == 0;
    const bool isSold = !isFree && isOffered(refreshPrice()) && !(isForAdvert && isBeginner());
    btnRefreshDiam->object().setActive(canRefresh && (isSold || isFree));
    btnRefreshAd->object().setActive(canRefresh && isForAdvert);
    showPrice(*btnRefreshDiam, isFree ? 0 : refreshPrice());
    txtDiamCount->setText(
        LocalLanguage::GetTipsFormat(tips::youHave, Util::FormatNum(ItemMng::ItemCount(items::diamonds))));
    txtDiamCount->object().setActive(canRefresh && isSold);
}

void ChoicePanel::giveTimeToLook() {
    btnRefreshAd->wakeIn(secondsToSee);
    deck.freeRefreshes() > 0 ? btnRefreshDiam->wakeIn(secondsToSee)
                             : btnRefreshDiam->wakeForNewTapsIn(secondsToSeePrice);
}

// The button needs a text named "price" somewhere below it and a "coin" beside that text. A price
// of 0 hides the coin and reads as free, and can't take the colour of lack.
void ChoicePanel::showPrice(Button& button, int price) {
    Text& label = *button.object().descendant("price")->find<Text>();
    label.object().parent()->child("coin")->setActive(price > 0);
    const std::string text = price > 0 ? std::to_string(price) : LocalLanguage::GetTips(tips::free);
    label.setText(ItemMng::ItemCount(items::diamonds) < price ? Util::GetRichText(text, colours::lack)
                                                              : text);
}

void ChoicePanel::OnRefresh() {
    if (isDecided) return;
    if (deck.freeRefreshes() > 0) return DoRefresh();
    const int price = refreshPrice(), left = ItemMng::ItemCount(items::diamonds) - price;
    const bool isUsedToIt = PoolMng::GetGameCtrl()->choices.hasPaidForOthers;
    // Too few diamonds go straight on, where CheckItem turns them down. Otherwise it asks, unless
    // he has paid before and could pay the same again: at a price of 40, 90 diamonds leave 50 and
    // need no question, while 70 leave 30 and do.
    if (left < 0 || (left >= price && isUsedToIt)) return payForOthers();
    // The first and the last ones are not for a stray tap.
    open(panels::spending, LocalLanguage::GetTipsFormat(tips::diamondsLeftThen, left),
         rewards::text(items::diamonds, price), {this, [this] { payForOthers(); }});
}

void ChoicePanel::payForOthers() {
    const int price = refreshPrice();
    // Checked again, because the question may be answered after a card was taken or the diamonds
    // were spent. Nothing may be deducted before this line.
    if (isDecided || !ItemMng::CheckItem(items::diamonds, price, true)) return;
    ItemMng::AddItem(items::diamonds, -price, deck.refreshSource, true);
    PoolMng::GetGameCtrl()->choices.hasPaidForOthers = true;
    DoRefresh();
}

void ChoicePanel::OnRefreshAd() {
    GameMng::WatchAds({this, [this] { DoRefresh(); }}, deck.refreshAdvert, false, false);
}

// Chance may bring the same cards again, which nobody asks for. The longer it does, the fewer have to be new.
void ChoicePanel::DoRefresh() {
    if (isDecided) return;
    ++curRefreshCount;
    deck.countRefresh();
    // A copy, as each try below overwrites m_SkillList.
    const std::vector<int> before = m_SkillList;
    const auto wasThere = [&before](int skill) { return std::ranges::count(before, skill) > 0; };
    for (int tries = 0; tries < mostTries; ++tries) {
        RefreshSkills();
        // The first five tries accept no old card, the next five one, then two, then three. After
        // the twentieth the last draw stands, whatever it holds.
        if (std::ranges::count_if(m_SkillList, wasThere) <= tries / triesForEach) break;
    }
    // Only now is the offer settled; told any earlier, a subclass would keep cards that were
    // thrown away again.
    refreshed();
    // Two arrivals at once would switch the same cards on and off against each other.
    stop(arrival);
    arrival = start(showCards());
}
