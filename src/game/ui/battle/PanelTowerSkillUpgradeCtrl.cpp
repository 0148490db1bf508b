#include "engine/ui/Text.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/core/LocalLanguage.h"
#include "game/core/PoolMng.h"
#include "game/core/names/events.h"
#include "game/core/names/panels.h"
#include "game/core/names/sources.h"
#include "game/core/names/tips.h"
#include "game/ui/battle/ChoicePanel.h"
#include "game/ui/battle/SkillDisplayItemBase.h"

// Enough ink for a new tower, or for a better one.
class PanelTowerSkillUpgradeCtrl : public ChoicePanel {
public:
    PanelTowerSkillUpgradeCtrl() : ChoicePanel(towerChoice) {}

private:
    static constexpr Kind towerChoice{.panel = panels::towerSkillChoice,
                                      .draftPanel = panels::challengeTowerSkillChoice,
                                      .firstHint = "sh2",
                                      .refreshSource = sources::towerSkillRefresh,
                                      .claimSource = sources::towerSkillClaim,
                                      .refreshAdvert = "塔技能刷新",
                                      .claimAdvert = "塔技能全部获得",
                                      .isForTowers = true};
    static constexpr int levelsForAdvert = 8, mostClaims = 2;

    void onStarted() override;

    std::vector<int> draw() override {
        const int toTake = isDraft() ? static_cast<int>(SkillDisplayItemBase::mostPicked) : 1;
        return battle->choices.getRandomTowerSkills(cardCount(), true, toTake);
    }
    std::vector<int> open() const override { return battle->choices.openTowerSkills(); }
    void DoAddSkill(int skill) override { battle->choices.DoAddTowerSkill(skill); }
    bool canClaimAll() const override {
        return ChoicePanel::canClaimAll() && battle->choices.hasGroundsFor(m_SkillList);
    }
    bool canClaimByAdvert() const override {
        return battle->m_CrystalLv % levelsForAdvert == 0 && battle->choices.adsCountTower < mostClaims;
    }
    void countClaim(bool) override { ++battle->choices.adsCountTower; }
    void drafted(int, bool) override { battle->ResumeGame(); }

    Ref<BaseGameCtrl> battle;
};
COMPONENT(PanelTowerSkillUpgradeCtrl);
PANEL(panels::challengeTowerSkillChoice, &ChoicePanel::draft);

void PanelTowerSkillUpgradeCtrl::onStarted() {
    battle = PoolMng::GetGameCtrl();
    if (!isDraft()) title->setText(LocalLanguage::GetTips(tips::planForTowers));
    listen(events::towerSkillChosen, [this](int skill) { SkillAdd(skill); });
    ChoicePanel::onStarted();
}
