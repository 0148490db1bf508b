#include "game/ui/battle/cards/DraftPanel.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/battle/cards/skillChoices.h"
#include "game/battle/trial/AutoPilot.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/cards.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/panels/secondsToSee.h"
#include "game/ui/battle/SkillDisplayItemBase.h"

namespace {
constexpr std::size_t mostPicked = 2;

// A habit looks small beside any skill: it is marked once nothing else is left.
int advised(const std::vector<int>& cards, bool isForTowers) {
    std::vector<int> skills = cards;
    if (!isForTowers) std::erase_if(skills, skillChoices::isPassive);
    return AutoPilot::choose(skills.empty() ? cards : skills, isForTowers);
}
}  // namespace

void DraftPanel::init(int times, bool keeps) {
    drafts = times;
    keepsMarked = keeps;
}

void DraftPanel::onCreated() {
    ChoicePanel::onCreated();
    btnConfrim->onClick([this] { confirm(); });
    btnKeepAll->onClick([this] { keepMarked(); });
    for (SkillDisplayItemBase* card : skillItems) {
        card->onPick([this, card] {
            std::ranges::count(picked, card) > 0 ? unpick(*card) : pick(*card);
            btnConfrim->setGrey(!isPicked());
        });
    }
}

void DraftPanel::onStarted() {
    ChoicePanel::onStarted();
    if (keepsMarked) keepMarked();
}

std::vector<int> DraftPanel::draw() {
    return deck.draw(static_cast<int>(skillItems.size()), static_cast<int>(mostPicked));
}

void DraftPanel::showSkills() {
    picked.clear();
    for (std::size_t i = 0; i < skillItems.size() && i < m_SkillList.size(); ++i)
        skillItems[i]->init(m_SkillList[i], false, true);
    pickCount->setText(fmt::format("{}/{}", draftsDone + 1, drafts));
    allPicked->setText(LocalLanguage::GetTipsFormat(tips::valueOf, LocalLanguage::GetTips(tips::recommended),
                                                    fmt::format("{0}/{0}", drafts)));
    btnKeepAll->object().setActive(!deck.isForTowers || !isLast());  // if more follow
    pickAdvised();
}

// An offer that lacks things to learn is filled up with tea. Nobody drinks it by mistake.
bool DraftPanel::isHidden(std::size_t card) const {
    const auto before = m_SkillList.begin() + static_cast<std::ptrdiff_t>(card);
    if (std::find(m_SkillList.begin(), before, m_SkillList[card]) != before) return true;
    const auto others = std::ranges::count_if(m_SkillList, [](int one) { return one != skillChoices::tea; });
    return m_SkillList[card] == skillChoices::tea && others >= static_cast<std::ptrdiff_t>(mostPicked);
}

// One of the lower two: below the others lie cards.
std::size_t DraftPanel::hintedCard() const { return skillItems.size() - 2; }

void DraftPanel::RefreshBtnShow() {
    ChoicePanel::RefreshBtnShow();
    btnConfrim->setGrey(!isPicked());
}

// The second of two quick taps would take cards that nobody has seen.
void DraftPanel::giveTimeToLook() {
    ChoicePanel::giveTimeToLook();
    for (Button* keeps : {btnConfrim, btnKeepAll}) keeps->wakeIn(secondsToSee);
}

bool DraftPanel::isPicked() const {
    std::size_t offered = 0;
    for (std::size_t card = 0; card < skillItems.size(); ++card) offered += !isHidden(card);
    return picked.size() >= std::min(offered, mostPicked);
}

void DraftPanel::pick(SkillDisplayItemBase& card) {
    if (picked.size() == mostPicked) unpick(*picked.front());
    picked.push_back(&card);
    card.mark(true);
}

void DraftPanel::unpick(SkillDisplayItemBase& card) {
    std::erase(picked, &card);
    card.mark(false);
}

// Ten times two cards are many taps for who only wants to fight: good ones are picked already.
void DraftPanel::pickAdvised() {
    std::vector<int> left;
    for (std::size_t card = 0; card < skillItems.size(); ++card) {
        const bool isMarked = std::ranges::count(picked, skillItems[card]) > 0;
        if (!isHidden(card) && !isMarked) left.push_back(m_SkillList[card]);
    }
    while (!isPicked()) {
        const int skill = advised(left, deck.isForTowers);
        std::erase(left, skill);
        pick(*skillItems[std::ranges::find(m_SkillList, skill) - m_SkillList.begin()]);
    }
    // The first of them goes when another one is marked.
    std::ranges::reverse(picked);
}

void DraftPanel::confirm() {
    if (isDecided || !isPicked()) return Util::ShowTip(tips::chooseTwoSkills);
    keepPicked();
    draftsDone < drafts ? deal() : static_cast<void>(decide());
}

void DraftPanel::keepPicked() {
    for (const SkillDisplayItemBase* card : picked) deck.learn(card->skill());
    ++draftsDone;
}

// For who would mark no others anyway.
void DraftPanel::keepMarked() {
    if (!decide()) return;
    keepsMarked = true;
    if (!isPicked()) pickAdvised();
    keepPicked();
    while (draftsDone < drafts) {
        RefreshSkills();
        keepPicked();
    }
}
