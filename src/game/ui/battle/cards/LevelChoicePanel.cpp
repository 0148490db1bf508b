/*
 * Offers three cards for a level and teaches one of them, or all three for diamonds or an advert.
 * Both ways pass decide() before take(), so one offer can't be taken twice. Cards that were
 * changed for a price are handed to the battle's choices, and draw() asks for them there before it
 * deals new ones.
 */
#include "game/ui/battle/cards/LevelChoicePanel.h"

#include <algorithm>
#include <set>

#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiRect.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/payments.h"
#include "game/core/names/tips/common.h"
#include "game/core/panels/secondsToSee.h"
#include "game/player/ItemMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/ui/battle/SkillDisplayItemBase.h"

namespace {
constexpr int claimAllPrice = 150;  // diamonds
constexpr std::size_t middle = 1;   // of the cards
}  // namespace

void LevelChoicePanel::onCreated() {
    ChoicePanel::onCreated();
    btnClaimAllDiam->onClick([this] { OnClaimAllDiam(); });
    btnClaimAllAd->onClick([this] { OnClaimAllAd(); });
}

// First those that were paid for as the game ended, if they can still be learned.
std::vector<int> LevelChoicePanel::draw() {
    const std::vector<int> kept = PoolMng::GetGameCtrl()->choices.takeKeptOffer(deck.isForTowers);
    const std::vector<int> all = deck.open();
    // all_of is true for an empty list as well, so only the comparison of sizes below keeps an
    // offer of nothing off the page.
    const bool isOpen =
        std::ranges::all_of(kept, [&](int card) { return std::ranges::count(all, card) > 0; });
    if (isOpen && kept.size() == skillItems.size()) return kept;
    return deck.draw(static_cast<int>(skillItems.size()), 1);
}

void LevelChoicePanel::showSkills() {
    for (std::size_t i = 0; i < skillItems.size() && i < m_SkillList.size(); ++i)
        skillItems[i]->init(m_SkillList[i], false, false);
    const float aside = skillItems[middle]->button().rect().anchoredPosition().x -
                        skillItems.front()->button().rect().anchoredPosition().x;
    // Keeps the visible cards in the centre. With 300 between two cards and only the third hidden,
    // the row moves 150 to the right; with only the first hidden, 150 to the left; with both
    // hidden it stays.
    const int missing = static_cast<int>(isHidden(middle + 1)) - static_cast<int>(isHidden(0));
    UiRect& row = *skillItems[middle]->object().parent()->find<UiRect>();
    row.setAnchoredPosition({0.5f * aside * static_cast<float>(missing), 0.0f});
}

// Where less than three things are left, an offer is filled up with the same again.
bool LevelChoicePanel::isHidden(std::size_t card) const {
    if (card == middle || card >= m_SkillList.size()) return false;
    // The middle card always stays, and twins give way to it: 7 7 9 hides the first, 7 9 7 the
    // third, 7 7 7 both outer ones.
    return m_SkillList[card] == m_SkillList[middle] ||
           (card > middle && m_SkillList[card] == m_SkillList.front());
}

std::size_t LevelChoicePanel::hintedCard() const { return middle; }

void LevelChoicePanel::refreshed() {
    PoolMng::GetGameCtrl()->choices.keepOffer(m_SkillList, deck.isForTowers);
}

bool LevelChoicePanel::hasNext() const {
    return PoolMng::GetGameCtrl()->choices.takeNextLevel(deck.isForTowers);
}

// ---- one of them ----

void LevelChoicePanel::SkillAdd(int skill) {
    // Comes before anything is learned, so a second tap in the farewell teaches nothing.
    if (!decide()) return;
    for (const SkillDisplayItemBase* card : skillItems) {
        if (!card->isChosen()) card->find<Animator>()->trigger("leave");
    }
    take({skill});
}

void LevelChoicePanel::take(const std::vector<int>& skills) {
    for (const int skill : skills) deck.learn(skill);
    // Saved after the last card is learned, so that all three of a claim are in it together.
    if (BaseGameCtrl* const battle = PoolMng::GetGameCtrl()) battle->writeGameData();
}

// ---- all three ----

bool LevelChoicePanel::canClaimAll() const {
    // A set drops twins: 7 9 7 leaves two for three cards, and then there is no full set to sell.
    return std::set(m_SkillList.begin(), m_SkillList.end()).size() == skillItems.size();
}

void LevelChoicePanel::RefreshBtnShow() {
    // Has to come first: it shows or hides the count of diamonds for its own button, and the line
    // for the claim may only switch it on again.
    ChoicePanel::RefreshBtnShow();
    const bool canTakeAll = canClaimAll(), sellsAll = canTakeAll && isOffered(claimAllPrice);
    if (sellsAll) txtDiamCount->object().setActive(true);
    showPrice(*btnClaimAllDiam, claimAllPrice);
    btnClaimAllDiam->object().setActive(sellsAll);
    btnClaimAllAd->object().setActive(canTakeAll && canClaimByAdvert());
}

void LevelChoicePanel::giveTimeToLook() {
    ChoicePanel::giveTimeToLook();
    btnClaimAllAd->wakeIn(secondsToSee);
    btnClaimAllDiam->wakeForNewTapsIn(secondsToSee);
}

// They lie right below the cards, where many tap in haste: so it always asks.
void LevelChoicePanel::OnClaimAllDiam() {
    if (isDecided || !ItemMng::CheckItem(items::diamonds, claimAllPrice, true)) return;
    open(panels::spending, btnClaimAllDiam->object().findInChildren<Text>()->text(),
         rewards::text(items::diamonds, claimAllPrice), {this, [this] { payForAll(); }});
}

void LevelChoicePanel::payForAll() {
    // The answer may come late, so both are asked again. DoClaimAll would refuse a decided page
    // too, but only after the diamonds were gone.
    if (isDecided || !ItemMng::CheckItem(items::diamonds, claimAllPrice, true)) return;
    ItemMng::AddItem(items::diamonds, -claimAllPrice, claimSource(), true);
    DoClaimAll(false);
}

void LevelChoicePanel::OnClaimAllAd() {
    GameMng::WatchAds({this, [this] { DoClaimAll(true); }}, claimAdvert(), false, false);
}

void LevelChoicePanel::DoClaimAll(bool byAdvert) {
    // A claim that comes too late is not counted either, since countClaim follows this check.
    if (!decide()) return;
    countClaim(byAdvert);
    Util::ShowTip(tips::allClaimed);
    for (const SkillDisplayItemBase* card : skillItems) card->find<Animator>()->trigger("choose");
    take(m_SkillList);
}
