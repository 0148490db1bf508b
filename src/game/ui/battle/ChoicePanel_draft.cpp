#include <algorithm>
#include <utility>

#include "engine/ui/Button.h"
#include "game/battle/AutoPilot.h"
#include "game/battle/skillChoices.h"
#include "game/core/Util.h"
#include "game/core/names/tips.h"
#include "game/core/secondsToSee.h"
#include "game/ui/battle/ChoicePanel.h"
#include "game/ui/battle/SkillDisplayItemBase.h"

// An errand begins with cards instead of levels: two of four, several times in a row.

void ChoicePanel::draft(int times, bool keeps) {
    drafts = times;
    keepsMarked = keeps;
}

// An offer that lacks things to learn is filled up with tea. Nobody drinks it by mistake.
bool ChoicePanel::isLeftOut(std::size_t card) const {
    const auto before = m_SkillList.begin() + static_cast<std::ptrdiff_t>(card);
    if (std::find(m_SkillList.begin(), before, m_SkillList[card]) != before) return true;
    const auto others = std::ranges::count_if(m_SkillList, [](int one) { return one != skillChoices::tea; });
    return m_SkillList[card] == skillChoices::tea &&
           others >= static_cast<std::ptrdiff_t>(SkillDisplayItemBase::mostPicked);
}

bool ChoicePanel::isPicked() const {
    std::size_t offered = 0;
    for (std::size_t card = 0; card < skillItems.size(); ++card) offered += !isLeftOut(card);
    return SkillDisplayItemBase::picked.size() >= std::min(offered, SkillDisplayItemBase::mostPicked);
}

// Ten times two cards are many taps for who only wants to fight: good ones are picked already.
void ChoicePanel::pickAdvised() {
    std::vector<int> left;
    for (std::size_t card = 0; card < skillItems.size(); ++card) {
        const bool isMarked = std::ranges::count(SkillDisplayItemBase::picked, skillItems[card]) > 0;
        if (!isLeftOut(card) && !isMarked) left.push_back(m_SkillList[card]);
    }
    while (!isPicked()) {
        const int skill = AutoPilot::choose(left, kind.isForTowers);
        std::erase(left, skill);
        skillItems[std::ranges::find(m_SkillList, skill) - m_SkillList.begin()]->pick();
    }
    // The first of them goes when another one is marked.
    std::ranges::reverse(SkillDisplayItemBase::picked);
    // The second of two quick taps would take cards that nobody has seen.
    for (Button* keeps : {btnConfrim, btnKeepAll}) keeps->wakeIn(secondsToSee);
}

void ChoicePanel::confirm() {
    if (isDecided || !isPicked()) return Util::ShowTip(tips::chooseTwoSkills);
    keepPicked();
    draftsDone < drafts ? deal() : static_cast<void>(decide());
}

void ChoicePanel::keepPicked() {
    // The towers' cards come before this panel is gone, and must not find them picked.
    const std::vector<SkillDisplayItemBase*> kept = std::exchange(SkillDisplayItemBase::picked, {});
    for (const SkillDisplayItemBase* card : kept) DoAddSkill(card->skill());
    ++draftsDone;
}

// For who would mark no others anyway.
void ChoicePanel::keepMarked() {
    if (!decide()) return;
    keepsMarked = true;
    if (!isPicked()) pickAdvised();
    keepPicked();
    while (draftsDone < drafts) {
        RefreshSkills();
        keepPicked();
    }
}
