/*
 * Fits the level choice panel to the tower deck: an event hands the chosen card to SkillAdd, and
 * the overrides decide when all cards may be claimed at once. Claims are counted in the battle's
 * choices, so the count outlasts a single panel.
 */
#include "engine/ui/Text.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/core/LocalLanguage.h"
#include "game/core/PoolMng.h"
#include "game/core/names/events.h"
#include "game/core/names/panels.h"
#include "game/core/names/sources.h"
#include "game/core/names/tips.h"
#include "game/ui/battle/LevelChoicePanel.h"

// Enough ink for a new tower, or for a better one.
class PanelTowerSkillUpgradeCtrl : public LevelChoicePanel {
public:
    PanelTowerSkillUpgradeCtrl() : LevelChoicePanel(towerDeck(), panels::towerSkillChoice) {}

private:
    static constexpr int levelsForAdvert = 8, mostClaims = 2;

    void onStarted() override;
    bool canClaimAll() const override {
        return LevelChoicePanel::canClaimAll() && battle->choices.hasGroundsFor(m_SkillList);
    }
    bool canClaimByAdvert() const override {
        // Holds at levels such as 8, 16 and 24, until two claims have been counted.
        return battle->m_CrystalLv % levelsForAdvert == 0 && battle->choices.adsCountTower < mostClaims;
    }
    // Ignores how the claim was paid, so one for diamonds also uses up one by advert.
    void countClaim(bool) override { ++battle->choices.adsCountTower; }
    int claimSource() const override { return sources::towerSkillClaim; }
    std::string_view claimAdvert() const override { return "塔技能全部获得"; }

    Ref<BaseGameCtrl> battle;
};
COMPONENT(PanelTowerSkillUpgradeCtrl);

void PanelTowerSkillUpgradeCtrl::onStarted() {
    // Set before the base starts, as the overrides use battle without a null check.
    battle = PoolMng::GetGameCtrl();
    title->setText(LocalLanguage::GetTips(tips::planForTowers));
    listen(events::towerSkillChosen, [this](int skill) { SkillAdd(skill); });
    LevelChoicePanel::onStarted();
}
