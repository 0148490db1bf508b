/*
 * Feeds a shared choice panel with what is particular to the hero's skills: the cards to deal, the
 * limits on refreshing and claiming, and the row of skills already owned. The overrides answer
 * from the hero and the battle, which onStarted looks up before it lets ChoicePanel start. Counts
 * of adverts and refreshes are kept in the battle's choices and not here, so a later panel of the
 * same battle goes on counting.
 */
#include "engine/base/numbers.h"
#include "engine/ui/Text.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/core/LocalLanguage.h"
#include "game/core/PoolMng.h"
#include "game/core/names/events.h"
#include "game/core/names/panels.h"
#include "game/core/names/sources.h"
#include "game/core/names/techs.h"
#include "game/core/names/tips.h"
#include "game/ui/battle/ChoicePanel.h"
#include "game/ui/battle/SkillItem.h"
#include "game/ui/parts/copies.h"

// The hero has reached a level and learns something.
class SkillUpgradePanelCtrl : public ChoicePanel {
public:
    SkillUpgradePanelCtrl() : ChoicePanel(skillChoice) {}

private:
    static constexpr Kind skillChoice{.panel = panels::skillChoice,
                                      .draftPanel = panels::challengeSkillChoice,
                                      .firstHint = "sh1",
                                      .refreshSource = sources::skillRefresh,
                                      .claimSource = sources::skillClaim,
                                      .refreshAdvert = "角色技能刷新",
                                      .claimAdvert = "角色技能获得全部"};
    static constexpr int levelsForAdvert = 10, mostAdverts = 2;

    void onStarted() override;
    void showOwned() override;
    void drafted(int times, bool keepsMarked) override {
        GameCtrl::Instance->draftTowerSkills(times, keepsMarked);
    }

    std::vector<int> draw() override { return hero->getRandomSkills(cardCount()); }
    std::vector<int> open() const override { return hero->openSkills(); }
    void DoAddSkill(int skill) override { battle->choices.DoAddSkill(skill); }
    bool canClaimAll() const override {
        // The hero is asked about the whole page, and only if the base has nothing against it.
        return ChoicePanel::canClaimAll() && hero->IsRemainCountEnough(m_SkillList);
    }
    bool canClaimByAdvert() const override {
        // Levels 10, 20, 30 and so on qualify, as long as fewer than two claims by advert have
        // been counted.
        return hero->m_Level % levelsForAdvert == 0 && battle->choices.adsCount < mostAdverts;
    }
    // A claim without an advert adds 0.
    void countClaim(bool byAdvert) override { battle->choices.adsCount += byAdvert; }
    int freeRefreshes() const override {
        // What is left, not what was granted: a tech value of 3 after one refresh gives 2.
        return roundHalfEven(TowerMng::GetTechValue(techs::moreWind)) - battle->choices.refreshCount;
    }
    void countRefresh() override { ++battle->choices.refreshCount; }

    Ref<playerCtrl> hero;
    Ref<BaseGameCtrl> battle;
};
COMPONENT(SkillUpgradePanelCtrl);
PANEL(panels::challengeSkillChoice, &ChoicePanel::draft);

void SkillUpgradePanelCtrl::onStarted() {
    // Both must be set before the base starts, since the overrides use them without a check.
    hero = playerCtrl::Instance;
    battle = PoolMng::GetGameCtrl();
    if (!isDraft()) title->setText(LocalLanguage::GetTipsFormat(tips::level, battle->choices.GetShowLevel()));
    listen(events::skillChosen, [this](int skill) { SkillAdd(skill); });
    ChoicePanel::onStarted();
}

void SkillUpgradePanelCtrl::showOwned() {
    // A copy, so that adding the passive skills leaves the hero's own list alone.
    std::vector<int> skills = hero->skillList;
    skills.insert(skills.end(), hero->passiveSkillList.begin(), hero->passiveSkillList.end());
    showCopies<SkillItem>(*ownedSkills, *ownedSkill, skills,
                          [](SkillItem& cell, int skill) { cell.init(skill); });
}
