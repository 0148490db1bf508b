/*
 * Adapts the shared level choice to the hero's deck. The base class runs the choice, and the
 * overrides here supply the title, the conditions for claiming all cards and the count of adverts
 * used. That count lives in the battle's choices, so it outlasts a single panel.
 */
#include "engine/ui/Text.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/adverts.h"
#include "game/core/names/events/cards.h"
#include "game/core/names/panels/battle.h"
#include "game/core/names/sources/battles.h"
#include "game/core/names/tips/counts.h"
#include "game/ui/battle/cards/LevelChoicePanel.h"

// The hero has reached a level and learns something.
class SkillUpgradePanelCtrl : public LevelChoicePanel {
public:
    SkillUpgradePanelCtrl() : LevelChoicePanel(heroDeck(), panels::skillChoice) {}

private:
    static constexpr int levelsForAdvert = 10, mostAdverts = 2;

    void onStarted() override;
    void deal() override;
    bool canClaimAll() const override {
        return LevelChoicePanel::canClaimAll() && playerCtrl::Instance->IsRemainCountEnough(m_SkillList);
    }
    bool canClaimByAdvert() const override {  // she may be levels ahead of her cards
        // Level 20 qualifies and level 21 does not, and fewer than two adverts may have been
        // counted in this battle.
        return battle->choices.GetShowLevel() % levelsForAdvert == 0 &&
               battle->choices.adsCount < mostAdverts;
    }
    // The flag adds 1 for an advert and 0 for any other claim.
    void countClaim(bool byAdvert) override { battle->choices.adsCount += byAdvert; }
    int claimSource() const override { return sources::skillClaim; }
    std::string_view claimAdvert() const override { return adverts::allCards; }

    Ref<BaseGameCtrl> battle;
};
COMPONENT(SkillUpgradePanelCtrl);

void SkillUpgradePanelCtrl::onStarted() {
    // Set before the base class starts, because deal() and the advert checks read it.
    battle = PoolMng::GetGameCtrl();
    listen(events::skillChosen, [this](int skill) { SkillAdd(skill); });
    LevelChoicePanel::onStarted();
}

void SkillUpgradePanelCtrl::deal() {
    title->setText(LocalLanguage::GetTipsFormat(tips::level, battle->choices.GetShowLevel()));
    LevelChoicePanel::deal();
}
