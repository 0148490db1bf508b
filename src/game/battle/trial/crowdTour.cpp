/*
 * Puts monsters by hand into a battle that is going on. One stop loads a stage, and the stop after
 * it empties the battle and places bosses or a crowd there. The second kind uses
 * GameCtrl::Instance and playerCtrl::Instance unasked, so the scene has to be there before it
 * runs. Between the two, the chosen fight and the chance are handed over in static state.
 */
#include "engine/template/Scenes.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/core/names/settings/skins.h"
#include "game/core/tour/Tour.h"
#include "game/player/CacheUserData.h"
#include "game/player/SettingMng.h"

// Whoever is called at once: bosses of several lands, and a crowd to which everything happens.
namespace {
// The fight and the chance are set before the load, so that they are ready when the scene begins.
// The fixed seed 4 lets the chance start the same way on every visit.
void visit(int stage) {
    CacheUserData::UpdateGameData("");
    chosenFight = Fight::at(stage);
    BaseGameCtrl::nextChance = Random(4);
    Scenes::load("GameScene");
}

// Nobody else comes, and nobody shoots at them.
GameCtrl& emptied() {
    GameCtrl& battle = *GameCtrl::Instance;
    // Only the waves still to come are dropped; monsters already on the field stay, other than in
    // gatherCrowd.
    battle.waves = {};
    playerCtrl::Instance->RemoveSkill(1);
    return battle;
}

// All three health fields get the same 900, so the monster starts whole. The reference lets a
// caller change it further.
enemyCtrl& call(GameCtrl& battle, int enemyId, Vec2 place) {
    enemyCtrl& made = *battle.CreateOneEnemy(place, enemyId, 1, "", false, 0);
    made.maxHp = made.curHp = made.originMaxHp = 900.0f;
    return made;
}

// In rows of three.
void callBosses(std::initializer_list<int> bosses) {
    GameCtrl& battle = emptied();
    int place = 0;
    for (const int boss : bosses) {
        const Vec2 spot{static_cast<float>(place % 3), static_cast<float>(place / 3)};
        // The fifth boss has place 4, so column 1 and row 1, and stands at {0, 2}. Ten bosses need
        // a fourth row, where the last one stands alone at {-3.8, -8}.
        call(battle, boss, Vec2{-3.8f, 7.0f} + spot * Vec2{3.8f, -5.0f});
        ++place;
    }
}
}  // namespace

TOUR_STOP("bosses-begin", 545, 3.0f) { visit(12); }
TOUR_STOP("bosses", 546, 1.2f) { callBosses({58, 59, 79, 80, 60, 61, 45, 64, 62, 65}); }
TOUR_STOP("bosses-sand", 547, 3.0f) { visit(147); }
TOUR_STOP("bosses-sand-enter", 548, 1.2f) { callBosses({63, 66, 52, 68, 67, 36, 69, 70}); }
TOUR_STOP("bosses-night", 549, 3.0f) { visit(212); }
TOUR_STOP("bosses-night-enter", 550, 1.2f) { callBosses({71, 72, 73, 74, 75, 76, 77, 78}); }
TOUR_STOP("moments", 551, 3.0f) { visit(41); }
TOUR_STOP("moments-of-a-crowd", 552, 0.2f) {
    constexpr int skill = 1;
    using Moment = void (*)(enemyCtrl&);
    // Lambdas that capture nothing turn into plain function pointers, so a new moment may only use
    // its monster and constants such as skill. The last one takes 1000, more than the 900 health
    // that call gives.
    constexpr Moment moments[] = {
        [](enemyCtrl& one) { one.freeze(3.0f); },
        [](enemyCtrl& one) { one.slowDown(0.5f, 3.0f); },
        [](enemyCtrl& one) { one.Burn({.damage = 10.0f, .times = 6}, skill); },
        [](enemyCtrl& one) { one.paralysis(3.0f); },
        [](enemyCtrl& one) { one.addHp(-100.0f, skill); },
        [](enemyCtrl& one) { one.addHp(-1000.0f, skill, true); },
    };
    GameCtrl& battle = emptied();
    int column = 0;
    for (const Moment moment : moments) {
        // Each moment gets a column of four, with monsters 8 and 10 taking turns. The columns go
        // from x = -4.5 to 4.5, the rows from y = 8.6 down to 4.7.
        for (const int row : {0, 1, 2, 3})
            moment(call(battle, row % 2 ? 10 : 8,
                        {-4.5f + 1.8f * static_cast<float>(column), 8.6f - 1.3f * static_cast<float>(row)}));
        ++column;
    }
    playerCtrl::Instance->slowDown(0.5f, 3.0f);
    playerCtrl::Instance->addHp(-100.0f);
}

TOUR_STOP("crowd-around-wren", 552, 0.2f) {  // she is found at once, in a coat like theirs
    constexpr int purpleCoat = 1;
    GameCtrl& battle = emptied();
    SettingMng::Set(settings::wornSkin, purpleCoat);
    playerCtrl::Instance->SetDressUp(0);
    playerCtrl::Instance->maxHp = playerCtrl::Instance->curHp = 1e6f;
    const Vec2 place = playerCtrl::Instance->position();
    // 24 steps of 15 degrees make one full turn. The distance runs through 0.7, 0.95, 1.2 and 1.45
    // again and again, so the ring is four deep: number 5 stands at 75 degrees, 0.95 away.
    for (int i = 0; i < 24; ++i) call(battle, 8, place + direction(15.0f * i) * (0.7f + 0.25f * (i % 4)));
    // Back to 0, or later stops would find the purple coat still in the settings.
    SettingMng::Set(settings::wornSkin, 0);
}

TOUR_STOP("bosses-come", 553, 3.0f) { visit(26); }
TOUR_STOP("bosses-beside-kettle", 554, 9.0f) {  // both from above, and nobody hides the other
    GameCtrl& battle = emptied();
    BaseGameCtrl::m_DragonCtrl->maxHp = BaseGameCtrl::m_DragonCtrl->curHp = 1e6f;
    call(battle, 58, {0.0f, 7.0f}).curHp = 1e6f;
    call(battle, 59, {0.2f, 9.0f}).curHp = 1e6f;
}
