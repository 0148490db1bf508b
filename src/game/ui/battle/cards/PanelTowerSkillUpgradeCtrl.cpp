/*
 * Offers plans for towers and shows on the battlefield where a new one would stand. Each deal
 * looks for the next free ground if a card on offer brings a tower; one routine moves the view
 * there while another sketches the towers in turn. The battle's choices say whether all three
 * cards have room and whether an advert may pay for them. On closing, the sketch goes and the
 * camera follows its old target again.
 */
#include "engine/render/Camera.h"
#include "engine/ui/Text.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/cards/towerChoices.h"
#include "game/battle/towers/TowerGround.h"
#include "game/core/PoolMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/adverts.h"
#include "game/core/names/events/cards.h"
#include "game/core/names/panels/battle.h"
#include "game/core/names/sources/battles.h"
#include "game/core/names/tips/cards.h"
#include "game/ui/battle/cards/LevelChoicePanel.h"

// Enough ink for a new tower, or for a better one.
class PanelTowerSkillUpgradeCtrl : public LevelChoicePanel {
public:
    PanelTowerSkillUpgradeCtrl() : LevelChoicePanel(towerDeck(), panels::towerSkillChoice) {}

private:
    static constexpr int levelsForAdvert = 8, mostClaims = 2;

    void onStarted() override;
    void deal() override;
    void onDestroyed() override;
    std::vector<int> newTowers() const;
    Routine lookAtRound();
    Routine sketchTowers();
    bool canClaimAll() const override {
        // Three different cards are not enough: the new towers among them need ground to stand on
        // as well.
        return LevelChoicePanel::canClaimAll() && battle->choices.hasGroundsFor(m_SkillList);
    }
    bool canClaimByAdvert() const override {
        // Open at levels 8, 16, 24 and so on, until two claims are counted.
        return battle->choices.GetShowCrystalLevel() % levelsForAdvert == 0 &&
               battle->choices.adsCountTower < mostClaims;
    }
    // A claim for diamonds counts towards mostClaims just like one for an advert.
    void countClaim(bool) override { ++battle->choices.adsCountTower; }
    int claimSource() const override { return sources::towerSkillClaim; }
    std::string_view claimAdvert() const override { return adverts::allTowerCards; }

    Ref<BaseGameCtrl> battle;
    Ref<TowerGround> round;  // that a new tower will take
    Ref<Object> before;      // what the view followed
};
COMPONENT(PanelTowerSkillUpgradeCtrl);

void PanelTowerSkillUpgradeCtrl::onStarted() {
    // Has to be set before the base starts, which deals at once and asks canClaimAll and
    // canClaimByAdvert on the way.
    battle = PoolMng::GetGameCtrl();
    title->setText(LocalLanguage::GetTips(tips::planForTowers));
    listen(events::towerSkillChosen, [this](int skill) { SkillAdd(skill); });
    LevelChoicePanel::onStarted();
    start(sketchTowers());
}

void PanelTowerSkillUpgradeCtrl::deal() {
    // The next offer may lead to another ground or to none, and the old sketch would be left
    // standing.
    if (round) round->hideSketch();
    LevelChoicePanel::deal();
    // Must follow the deal, as newTowers reads the cards that were just drawn. Without a new tower
    // there is no ground to show, and the view stays where it is.
    round = newTowers().empty() ? nullptr : battle->groundAt(battle->side().nextGround());
    if (round) start(lookAtRound());
}

void PanelTowerSkillUpgradeCtrl::onDestroyed() {
    if (round) round->hideSketch();
    // before is empty if the view was never moved, and then the camera is left alone.
    if (Camera* const camera = Camera::main(); camera && before) camera->follow(before);
    LevelChoicePanel::onDestroyed();
}

std::vector<int> PanelTowerSkillUpgradeCtrl::newTowers() const {
    std::vector<int> towers = m_SkillList;
    std::erase_if(towers, [](int card) { return TowerChoices::towersIn({card}) == 0; });
    return towers;
}

// The view glides to the round that a new tower will take, so far that no card hides it. Time stands still.
Routine PanelTowerSkillUpgradeCtrl::lookAtRound() {
    constexpr float aboveTheCards = 0.53f;  // of half the view
    constexpr float glide = 0.2f, near = 0.02f;
    Camera* const camera = Camera::main();
    if (!camera) co_return;
    // Kept at the first glide only: by the next deal the camera follows nothing, and the way back
    // to the old target would be lost.
    if (!before) before = camera->target();
    camera->follow(nullptr);
    // The view's centre goes below the round, which so appears in the upper half: with a size of
    // 5, by 0.53 * 5 = 2.65.
    const Vec2 goal = round->position() - Vec2{0.0f, aboveTheCards * camera->size()};
    while (distance(camera->position(), goal) > near) {
        // Each frame covers a fifth of what is left, 1 to 0.8 to 0.64, and so never quite arrives.
        // near ends it.
        camera->setPosition(camera->position() + (goal - camera->position()) * glide);
        co_await nextFrame();
    }
}

// It shows each of those on offer in turn.
Routine PanelTowerSkillUpgradeCtrl::sketchTowers() {
    constexpr double secondsEach = 0.8;
    for (std::size_t turn = 0;; ++turn) {
        // Read anew at each turn, so that changed cards show up in the sketch without a restart.
        // An empty list has to be caught before the remainder is taken, which would divide by 0.
        const std::vector<int> towers = newTowers();
        if (round) towers.empty() ? round->hideSketch() : round->showSketch(towers[turn % towers.size()]);
        co_await waitRealSeconds(secondsEach);
    }
}
