/*
 * Sets up a battle and leads it through the situations in which its screen looks different:
 * warnings, cards, scrolls, the pause and the end. The stops share one running game, and many
 * build on what an earlier one left behind, such as an open panel, a skill or a level. Moving or
 * removing a stop can therefore break those after it. goOn() gives a stop a running battle without
 * panels, and press() works a button of the pause.
 */
#include <array>

#include "engine/template/Scenes.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/damageSources.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/stage/Suspense.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/events/battleScreen.h"
#include "game/core/names/events/bosses.h"
#include "game/core/names/orbs.h"
#include "game/core/names/panels/battle.h"
#include "game/core/names/pets.h"
#include "game/core/names/settings/petsInBattle.h"
#include "game/core/panels/BackKey.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/tour/Tour.h"
#include "game/player/CacheUserData.h"
#include "game/player/SettingMng.h"
#include "game/ui/battle/SkillsDisplayItem.h"

// Each screen over a battle that is going on.
namespace {
constexpr int bat = 6, kingGrudge = 59;
constexpr Vec2 farBelow{4.0f, -27.0f};

// Both queues are emptied before the panels close, so that no waiting choice is left to follow.
// The battle must be loaded already.
void goOn() {
    Choices& choices = GameCtrl::Instance->choices;
    choices.skillUpgradeQuene.clear();  // each stop has pages of its own
    choices.towerSkillUpgradeQuene.clear();
    PanelMng::ClearPanels();
    GameCtrl::Instance->ResumeGame();
}
// Works only while the pause panel is there, so it belongs after a stop that opened it.
void press(const char* button) {
    PanelMng::GetPanel(panels::pause)->descendant(button)->find<Button>()->click();
}
}  // namespace

TOUR_STOP("battle-screen", 430, 8.6f) {
    CacheUserData::UpdateGameData("");  // from its beginning
    // The fight and its chance are set before the scene loads, for the battle begins with it. The
    // fixed seed keeps chance from varying between runs.
    chosenFight = Fight::at(6);
    BaseGameCtrl::nextChance = Random(7);
    Scenes::load("GameScene");
}
TOUR_STOP("battle-wave-announced", 431, 0.3f) {
    GameCtrl::Instance->choices.breath = 1e12f;  // no cards before their time
    goOn();
    fire(events::waveAnnounced, false);
}
// 0.48 lies below the half but above the quarter, so only the first of Kettle's two warnings is
// due. Just the message is sent; his health is not touched here.
TOUR_STOP("battle-kettle-at-half", 431, 0.6f) { fire(events::dragonHealthChanged, 0.48f); }
TOUR_STOP("battle-boss", 432, 0.6f) {
    fire(events::waveAnnounced, true);
    GameCtrl::Instance->MakeEnemys({.enemyId = kingGrudge});
}
TOUR_STOP("battle-far-away", 433, 1.0f) { playerCtrl::Instance->setPosition(farBelow); }
TOUR_STOP("battle-tower-to-draw", 433, 1.8f) {
    GameCtrl& battle = *GameCtrl::Instance;
    battle.m_CrystalLv = 6;
    battle.AddItem(items::ink, 100.0f);
    // The hero has to stand on the tower's ground, with the level and the ink given beforehand.
    playerCtrl::Instance->setPosition(battle.TowerGroundPosition(1));
}
TOUR_STOP("battle-tower-to-draw-anew", 433, 3.2f) {
    constexpr int quillTower = 1, ground = 1;
    GameCtrl& battle = *GameCtrl::Instance;
    battle.AddTowerSkill(quillTower, true, ground);
    // Runs after this stop has returned. It refers to the GameCtrl itself, not to a local, and
    // looks the tower up only then. The loss is far beyond what a tower would have.
    const auto breakIt = [&battle] { battle.side().GetTower(quillTower)->addHp(-1e9f); };
    battle.after(0.7f, breakIt);  // the cards have left
}
TOUR_STOP("battle-choice", 434, 1.0f) {
    playerCtrl* const hero = playerCtrl::Instance;
    for (const int skill : {1, 6, 113}) hero->addSkill(skill);
    for (const int skill : {1001, 1005}) hero->AddPassiveSkill(skill);
    GameCtrl& battle = *GameCtrl::Instance;
    if (Suspense* const suspense = battle.find<Suspense>()) battle.object().removeNow(*suspense);
    // Takes back the huge pause between cards from battle-wave-announced; with it still in force
    // the cards of this level would not come.
    battle.choices.breath = 0.0f;
    battle.choices.LevelUp(1);
    Tour::expect(panels::skillChoice);
}
TOUR_STOP("battle-choice-helps", 434, 0.3f) {  // a habit, and the skill that it brings on
    constexpr int rollingPin = 43, goodBoots = 1006;
    // The hero gets the skill before the card is filled, so that the card can find it. The panel
    // is the one that battle-choice opened.
    playerCtrl::Instance->addSkill(rollingPin);
    Object& panel = *PanelMng::GetPanel(panels::skillChoice);
    panel.findInChildren<SkillsDisplayItem>()->init(goodBoots, false, false);
}
TOUR_STOP("battle-choice-golden", 434, 0.3f) {  // new forms, and what brings them
    constexpr int fullPin = 47, barrel = 48, goodBoots = 1006, fullSnowball = 117, winterCoat = 1021;
    playerCtrl::Instance->addSkill(fullPin);
    playerCtrl::Instance->AddPassiveSkill(winterCoat);
    const std::vector<SkillsDisplayItem*> cards =
        PanelMng::GetPanel(panels::skillChoice)->findAllInChildren<SkillsDisplayItem>();
    constexpr std::array shown{goodBoots, barrel, fullSnowball};
    // Bounded by both sizes: if the panel has fewer than three cards, the remaining skills are
    // left out.
    for (std::size_t i = 0; i < shown.size() && i < cards.size(); ++i) cards[i]->init(shown[i], false, false);
}
TOUR_STOP("battle-choice-made", 435, 0.15f) {
    PanelMng::GetPanel(panels::skillChoice)->descendant("skillItems")->find<Button>()->click();
}
TOUR_STOP("battle-tower-choice", 436, 2.0f) {  // each eighth one offers all three for an advert, too
    goOn();
    GameCtrl::Instance->m_CrystalLv = 8;
    GameCtrl::Instance->choices.CrystalLevelUp(1, true);
    Tour::expect(panels::towerSkillChoice);
}
TOUR_STOP("battle-scroll-rolls", 437, 1.0f) {
    goOn();
    GameCtrl::Instance->choices.showScroll(3, false);
    Tour::expect(panels::skillScroll);
}
// Does nothing itself: it shows the scroll of the stop before, some time later.
TOUR_STOP("battle-scroll", 438, 3.5f) {}
TOUR_STOP("battle-scroll-of-one", 438, 5.5f) {
    goOn();
    GameCtrl::Instance->choices.showScroll(1, false);
    Tour::expect(panels::skillScroll);
}
TOUR_STOP("battle-tower-scroll", 439, 5.5f) {
    // Given before the scroll opens, so that the towers already have cards by then.
    for (const int card : {1, 11, 12, 13}) GameCtrl::Instance->AddTowerSkill(card, true);
    goOn();
    GameCtrl::Instance->choices.showScroll(5, true);
    Tour::expect(panels::towerScroll);
}
TOUR_STOP("battle-paused", 440, 0.6f) {
    SettingMng::Set(settings::battlePet, pets::madam);
    // The pet and the skills come before the pause, so that its panel has them to show.
    for (const int skill : {1005, 1010, 1015, 1020, 1025}) playerCtrl::Instance->AddPassiveSkill(skill);
    goOn();
    BackKey::press(sceneRoot());
    Tour::expect(panels::pause);
}
TOUR_STOP("battle-paused-towers", 441, 0.6f) {
    // Relies on the pause that battle-paused left open.
    Object& pause = *PanelMng::GetPanel(panels::pause);
    pause.descendant("btnTower")->find<Toggle>()->setOn(true);
    pause.descendant("btn")->find<Button>()->click();
}
TOUR_STOP("battle-statistics", 442, 1.0f) { press("btnStatistics"); }
TOUR_STOP("battle-hero-down", 443, 2.5f) {
    goOn();
    playerCtrl::Instance->curHp = 1.0f;  // no single hit would be enough so early
    // With 1 health left, a loss of the full health is enough, and the source names the bat as the
    // culprit.
    playerCtrl::Instance->addHp(-playerCtrl::Instance->maxHp, damageSources::monster(bat));
}
TOUR_STOP("battle-last-boss", 444, 0.6f) {
    GameCtrl::Instance->MakeEnemys({.enemyId = kingGrudge});
    fire(events::battleProgress, 1.0f);
}
TOUR_STOP("battle-few-are-left", 445, 0.3f) {
    constexpr int monster = 5;
    goOn();
    // Tells of each boss's death without killing him, so that listeners let go of the bosses
    // before the few that are left are announced.
    for (const auto& boss : GameCtrl::Instance->allBoss) fire(events::bossDied, boss->InsId);
    fire(events::fewAreLeft, 12, monster);
}
