/*
 * Runs a panel on which skills are offered as cards, to take one or as a draft. deal() draws an
 * offer and shows its cards; RefreshSkills() fills them and RefreshBtnShow() works out which
 * buttons may be seen. Other cards come through DoRefresh(), whether free, paid or for an advert.
 * SkillAdd() and DoClaimAll() have to pass decide(), which lets just one through and starts
 * leave(); calls that come back later from questions or adverts therefore test isDecided again.
 */
#include "game/ui/battle/ChoicePanel.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>

#include "engine/animation/Animator.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiRect.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/core/LocalLanguage.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/names/colours.h"
#include "game/core/names/events.h"
#include "game/core/names/items.h"
#include "game/core/names/tips.h"
#include "game/core/secondsToSee.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/ui/battle/SkillDisplayItemBase.h"
#include "game/ui/battle/skillLooks.h"

namespace {
constexpr int claimAllPrice = 150;  // diamonds
constexpr int learningStages = 3;   // until then nobody is shown what he can't pay or has for an advert
constexpr std::size_t middle = 1;   // of the cards
constexpr int mostTries = 20;       // to draw other cards ...
constexpr int triesForEach = 5;     // ... and to avoid one of the old ones
constexpr float betweenCards = 0.1f;
constexpr float untilHint = 0.15f;
constexpr float singleOffer = 350.0f, allOffers = 718.0f;  // wide
constexpr float farewell = 0.2f;                           // the chosen card swells, the others leave

bool isBeginner() { return SettingMng::Get(settings::highestStageOrder) < learningStages; }
// A beginner with 100 diamonds is not shown the offer for 150; after those stages anybody is.
bool isOffered(int price) { return !isBeginner() || ItemMng::ItemCount(items::diamonds) >= price; }
}  // namespace

void ChoicePanel::onCreated() {
    btnRefreshDiam->onClick([this] { OnRefresh(); });
    btnRefreshAd->onClick([this] { OnRefreshAd(); });
    if (btnClaimAllDiam) btnClaimAllDiam->onClick([this] { OnClaimAllDiam(); });
    if (btnClaimAllAd) btnClaimAllAd->onClick([this] { OnClaimAllAd(); });
    // A panel without this button has no cards to mark either, so the wiring ends here.
    if (!btnConfrim) return;
    btnConfrim->onClick([this] { confirm(); });
    btnKeepAll->onClick([this] { keepMarked(); });
    for (SkillDisplayItemBase* card : skillItems) card->onPick([this] { btnConfrim->setGrey(!isPicked()); });
}

void ChoicePanel::onStarted() {
    const std::string resistances = GameMng::GetResistString(skillLooks::resistancesHere());
    attrText->setText(resistances.empty() ? ""
                                          : LocalLanguage::GetTipsFormat(tips::resistances, resistances));
    deal();
    redrawWithSave(*this, &ChoicePanel::RefreshBtnShow);
    if (keepsMarked) keepMarked();
}

void ChoicePanel::deal() {
    showOwned();
    ownedSkills->setActive(ownedSkills->childCount() > 0);
    if (isDraft()) {
        // draftsDone counts from 0, so the first of three reads 1/3; at 3/3 the button below is
        // gone for towers.
        pickCount->setText(fmt::format("{}/{}", draftsDone + 1, drafts));
        btnKeepAll->object().setActive(!kind.isForTowers || draftsDone + 1 < drafts);  // if more follow
    }
    curRefreshCount = 0;
    // Remembered for the whole deal, and before RefreshSkills() looks at the buttons: once the
    // free ones are used up, the button goes away instead of turning into one that costs diamonds.
    hadFreeRefresh = freeRefreshes() > 0;
    RefreshSkills();
    start(showCards());
}

// One after the other, and each can be chosen as soon as it is there.
Routine ChoicePanel::showCards() {
    for (SkillDisplayItemBase* card : skillItems) card->object().setActive(false);
    centreCards();
    for (std::size_t i = 0; i < skillItems.size(); ++i) {
        if (isHidden(i)) continue;
        skillItems[i]->object().setActive(true);
        // Real time, as the battle may stand still behind the panel.
        co_await waitRealSeconds(betweenCards);
    }
    co_await waitRealSeconds(untilHint);
    CheckHand();
}

// Where less than three things are left, an offer is filled up with the same again, side by side.
bool ChoicePanel::isRepeated(std::size_t card) const {
    return card != middle && card < m_SkillList.size() && m_SkillList[card] == m_SkillList[middle];
}

void ChoicePanel::centreCards() const {
    if (isDraft()) return;
    const float aside = skillItems[middle]->button().rect().anchoredPosition().x -
                        skillItems.front()->button().rect().anchoredPosition().x;
    // If only the right card is a repeat this is 1, and the row moves right by half the distance
    // between cards: 120 where they lie 240 apart. With both or neither it stays in the middle.
    const int missing = static_cast<int>(isRepeated(middle + 1)) - static_cast<int>(isRepeated(0));
    UiRect& row = *skillItems[middle]->object().parent()->find<UiRect>();
    row.setAnchoredPosition({0.5f * aside * static_cast<float>(missing), 0.0f});
}

void ChoicePanel::CheckHand() {
    KeyValueStore& store = KeyValueStore::instance();
    // The number in the store makes the hint come once for each kind of panel, and not after a
    // choice has been made.
    if (isDecided || !isBeginner() || store.number(kind.firstHint) > 0) return;
    store.set(kind.firstHint, 1);
    // Of a draft's four one of the lower two: below the others lie cards.
    PanelMng::ShowHand(skillItems[isDraft() ? skillItems.size() - 2 : middle]->foot());
}

void ChoicePanel::RefreshSkills() {
    m_SkillList = keptOffer();
    if (m_SkillList.empty()) m_SkillList = draw();
    for (std::size_t i = 0; i < skillItems.size() && i < m_SkillList.size(); ++i)
        skillItems[i]->init(m_SkillList[i], false, isDraft());
    // The marks come first, as RefreshBtnShow() greys the confirm button by them.
    if (isDraft()) pickAdvised();
    RefreshBtnShow();
}

// Those that were paid for as the game ended, if they can still be learned.
std::vector<int> ChoicePanel::keptOffer() const {
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    const std::vector<int> kept =
        battle ? battle->choices.takeKeptOffer(kind.isForTowers) : std::vector<int>{};
    const std::vector<int> all = open();
    const bool isOpen =
        std::ranges::all_of(kept, [&](int card) { return std::ranges::count(all, card) > 0; });
    // An empty list passes the test above, so the size has to fit too; otherwise a new offer is
    // drawn.
    return isOpen && kept.size() == skillItems.size() ? kept : std::vector<int>{};
}

// False when the cards on show are all that is still open, as a refresh could then bring nothing
// new.
bool ChoicePanel::hasOthers() const {
    const std::vector<int> all = open();
    return std::any_of(all.begin(), all.end(), [this](int skill) {
        return std::find(m_SkillList.begin(), m_SkillList.end(), skill) == m_SkillList.end();
    });
}

bool ChoicePanel::canClaimAll() const {
    // A set drops repeats: 4, 4, 9 leaves two for three cards, so the offer isn't sold as a whole.
    return std::set(m_SkillList.begin(), m_SkillList.end()).size() == skillItems.size();
}

void ChoicePanel::RefreshBtnShow() {
    const bool canRefresh = hasOthers();
    txtDiamCount->setText(
        LocalLanguage::GetTipsFormat(tips::youHave, Util::FormatNum(ItemMng::ItemCount(items::diamonds))));
    // An advert pays for the first refresh of a deal, and just when no free one is left.
    const bool isForAdvert = freeRefreshes() <= 0 && curRefreshCount == 0;
    // A beginner who can have an advert doesn't see the price beside it.
    const bool isSold = !hadFreeRefresh && isOffered(refreshPrice()) && !(isForAdvert && isBeginner());
    const bool isFree = freeRefreshes() > 0;
    btnRefreshDiam->object().setActive(canRefresh && (isSold || isFree));
    // They may lie where another button was, or below the thumb that steers.
    for (Button* offer : {btnRefreshDiam, btnRefreshAd, btnClaimAllDiam, btnClaimAllAd}) {
        const bool isDear = offer == btnClaimAllDiam || (offer == btnRefreshDiam && !isFree);
        if (offer) isDear ? offer->wakeForNewTapsIn(secondsToSee) : offer->wakeIn(secondsToSee);
    }
    showPrice(*btnRefreshDiam, isFree ? 0 : refreshPrice());
    btnRefreshDiam->image().setPicture(
        Assets::get<Picture>(isFree ? "theme/button-secondary-94" : "theme/quiet"));
    btnRefreshAd->object().setActive(canRefresh && isForAdvert);
    const bool canTakeAll = !isDraft() && canClaimAll(), sellsAll = canTakeAll && isOffered(claimAllPrice);
    txtDiamCount->object().setActive((canRefresh && isSold) || sellsAll);
    // Ends here for a draft, as the claim buttons below may not exist.
    if (isDraft()) return btnConfrim->setGrey(!isPicked());
    showPrice(*btnClaimAllDiam, claimAllPrice);
    btnClaimAllDiam->object().setActive(sellsAll);
    btnClaimAllAd->object().setActive(canTakeAll && canClaimByAdvert());
    Object& row = *btnClaimAllAd->object().parent();
    // Counted after both buttons have been switched, or the width would follow the old state.
    const bool isSingle = std::ranges::count_if(row.children(), &Object::isSelfActive) == 1;
    row.find<UiRect>()->setWidth(isSingle ? singleOffer : allOffers);
}

void ChoicePanel::showPrice(Button& button, int price) {
    Text& label = *button.object().descendant("price")->find<Text>();
    label.object().parent()->child("coin")->setActive(price > 0);
    const std::string text = price > 0 ? std::to_string(price) : LocalLanguage::GetTips(tips::free);
    // A price of 0 can't be more than he has, so the word for free doesn't get the colour of lack.
    label.setText(ItemMng::ItemCount(items::diamonds) < price ? Util::GetRichText(text, colours::lack)
                                                              : text);
}

// ---- other cards ----

void ChoicePanel::OnRefresh() {
    if (isDecided) return;
    if (freeRefreshes() > 0) return DoRefresh();
    const int price = refreshPrice(), left = ItemMng::ItemCount(items::diamonds) - price;
    // At a price of 50, somebody with 120 pays at once, as 70 remain; with 80 he is asked, as 30
    // wouldn't pay for another. With 30 he goes on too, and CheckItem() turns him down.
    if (left < 0 || left >= price) return payForOthers();
    // His last ones are not for a stray tap.
    ::open(panels::spending, LocalLanguage::GetTipsFormat(tips::diamondsLeftThen, left),
           rewards::text(rewards::Item, {items::diamonds, price}), {this, [this] { payForOthers(); }});
}

void ChoicePanel::payForOthers() {
    // Read before DoRefresh() raises the count, and checked again, as the question may have stood
    // open for a while.
    const int price = refreshPrice();
    if (isDecided || !ItemMng::CheckItem(items::diamonds, price, true)) return;
    ItemMng::AddItem(items::diamonds, -price, kind.refreshSource, true);
    DoRefresh();
}

void ChoicePanel::OnRefreshAd() {
    GameMng::WatchAds({this, [this] { DoRefresh(); }}, kind.refreshAdvert, false, false);
}

void ChoicePanel::DoRefresh() {
    if (isDecided) return;
    ++curRefreshCount;
    countRefresh();
    // Chance may bring the same cards again, which nobody asks for. The longer it does, the fewer have to be
    // new.
    const std::vector<int> before = m_SkillList;
    const auto wasThere = [&before](int skill) { return std::ranges::find(before, skill) != before.end(); };
    for (int tries = 0; tries < mostTries; ++tries) {
        RefreshSkills();
        // Draws 1 to 5 allow no old card, 6 to 10 one, 11 to 15 two. From the 16th on three may be
        // old, so an offer of three is then taken as it is.
        if (std::ranges::count_if(m_SkillList, wasThere) <= tries / triesForEach) break;
    }
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    // Stored after the loop, since RefreshSkills() would take a kept offer instead of drawing.
    if (battle && !isDraft()) battle->choices.keepOffer(m_SkillList, kind.isForTowers);
    // Cards may still be appearing from the last offer, and that routine would mix with the new
    // one. leave() can't be among those stopped, since isDecided was tested above.
    stopRoutines();
    start(showCards());
}

// ---- all three ----

// They lie right below the cards, where many tap in haste: so it always asks.
void ChoicePanel::OnClaimAllDiam() {
    if (isDecided || !ItemMng::CheckItem(items::diamonds, claimAllPrice, true)) return;
    ::open(panels::spending, btnClaimAllDiam->object().findInChildren<Text>()->text(),
           rewards::text(rewards::Item, {items::diamonds, claimAllPrice}), {this, [this] { payForAll(); }});
}

void ChoicePanel::payForAll() {
    // Tested again, for between question and answer the diamonds may be spent or a card chosen.
    if (isDecided || !ItemMng::CheckItem(items::diamonds, claimAllPrice, true)) return;
    ItemMng::AddItem(items::diamonds, -claimAllPrice, kind.claimSource, true);
    DoClaimAll(false);
}

void ChoicePanel::OnClaimAllAd() {
    GameMng::WatchAds({this, [this] { DoClaimAll(true); }}, kind.claimAdvert, false, false);
}

void ChoicePanel::DoClaimAll(bool byAdvert) {
    if (!decide()) return;
    countClaim(byAdvert);
    Util::ShowTip(tips::allClaimed);
    for (const SkillDisplayItemBase* card : skillItems) card->find<Animator>()->trigger("choose");
    take(m_SkillList);
}

void ChoicePanel::take(const std::vector<int>& skills) {
    // Learns them all before the game is written below, so that this save holds the whole choice.
    for (const int skill : skills) DoAddSkill(skill);
    if (const BaseGameCtrl* const battle = PoolMng::GetGameCtrl()) battle->writeGameData();
}

// ---- one of them ----

void ChoicePanel::SkillAdd(int skill) {
    if (!decide()) return;
    for (const SkillDisplayItemBase* card : skillItems) {
        if (!card->isChosen()) card->find<Animator>()->trigger("leave");
    }
    take({skill});
}

// Only once, however fast somebody taps.
bool ChoicePanel::decide() {
    if (std::exchange(isDecided, true)) return false;
    // Stops further taps on the cards while the panel takes its leave.
    object().findOrAdd<CanvasGroup>().setCatchesTouches(false);
    start(leave());
    return true;
}

Routine ChoicePanel::leave() {
    co_await waitRealSeconds(farewell);
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    // Closes this panel before anything follows it. A draft goes on through drafted() and does not
    // resume the battle here; any other choice does.
    PanelMng::GoBack(isDraft() ? kind.draftPanel : kind.panel);
    if (isDraft()) {
        drafted(drafts, keepsMarked);
    } else if (battle) {
        battle->ResumeGame();
    }
}
