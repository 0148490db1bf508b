/*
 * Fights in the arena against a stored opponent or a sparring partner and checks that impossible
 * saves are tamed, that both sides stand equally well, what the camera shows, and how a fight
 * ends. The opponent has to be chosen before enter loads the scene, which is why meet stores the
 * save and chooses the user first. The getters of the scene take true for the player's side and
 * false for the other.
 */
#include "game/battle/arena/PvpSceneCtrl.h"

#include "../BattleTest.h"
#include "game/battle/arena/PvpCameraCtrl.h"
#include "game/battle/arena/sparring.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/core/names/arenaCoins.h"
#include "game/core/names/attributes.h"
#include "game/core/names/events/battle.h"
#include "game/growth/EquipManager.h"
#include "game/growth/PlayerAttr.h"
#include "game/player/ItemMng.h"
#include "game/player/UserData.h"

namespace {
constexpr int opponent = 12;

class PvpSceneCtrlTest : public BattleTest {
protected:
    void SetUp() override {
        ExcelDB::Instance().LoadDataDB();
        PlayerAttr::Init();
    }
    // The seed is fixed before the load, so the same test meets the same luck each time. The scene
    // isn't there at once: the world is stepped until Instance is set, and once more before
    // anybody uses it.
    PvpSceneCtrl& enter() {
        BaseGameCtrl::nextChance = Random(1);
        Scenes::load("PvpScene");
        while (!PvpSceneCtrl::Instance) world.run(World::stepSeconds);
        world.run(World::stepSeconds);
        return *PvpSceneCtrl::Instance;
    }
    PvpSceneCtrl& meet(std::string_view save) {
        UserData::SaveUserData(opponent, "Finch", Json::parse(save));
        UserInfo user;
        user.Uid = opponent;
        PvpSceneCtrl::choose(user, 1);
        return enter();
    }
    static int applause() { return ItemMng::ItemCount(items::arenaCoins); }
};
}  // namespace

TEST_F(PvpSceneCtrlTest, LeavesOutWhatIsImpossibleInAnothersSave) {
    // Levels beyond all tables, skills, towers, gear and antiques that nobody has, and strength from nowhere.
    const PvpSceneCtrl& fight =
        meet(R"({"set": [[5, 3], [16, 2000000000], [101, 999999], [6501, 77777], [6502, -4],
        [6503, 1900], [6504, 99], [6505, -1], [6511, 2000000000], [228, 10], [6392, 2000000000], [6393, 2000000000]],
        "role": [[1, 4]], "equip": [[4, 4444, 9, 1]],
        "arti": [[7, 1, 5, 15, 7, 0, 1, 0]], "artiSubs": ["1|5|9999999,2|5|9999999"], "artiTower": [[11, 0, 7]]})");
    const DragonCtrl& theirs = *fight.GetDragonCtrl(false);
    EXPECT_GT(theirs.maxHp, 0.0f);
    // These bounds are loose on purpose of the check: they don't fix a value but show that levels
    // such as 2000000000 have not turned into strength.
    EXPECT_LT(theirs.maxHp, 1e6f);
    const TowerAttr& tower = TowerMng::GetTowerAttr(1, opponent);
    EXPECT_LT(tower.Attr(attributes::attack), 1e5f);
    EXPECT_LT(tower.Attr(attributes::health), 1e6f);
    EXPECT_EQ(fight.side(false).standing().size(), 3u) << "the usual towers";
    // Half a minute of fighting shows that such an opponent can really be played against and
    // doesn't win or lose at once.
    world.run(30.0f);
    EXPECT_GT(fight.monstersOf(true), 0);
    EXPECT_FALSE(fight.isWon);
}

// Two of a kind would have the cards of both.
TEST_F(PvpSceneCtrlTest, HasNoTowerTwice) {
    constexpr int bakehouse = 4;
    for (const char* const save :
         {R"({"set": [[6504, 1], [6505, 4]]})", R"({"set": [[6504, 4], [6506, 4]]})"}) {
        std::map<int, int> count;
        // Counts the standing towers by kind. Three kinds must come out, so a tower that stood
        // twice would show as a missing kind as well as a count of 2.
        for (const TowerCtrl* tower : meet(save).side(false).standing()) ++count[tower->m_TowerId];
        EXPECT_EQ(count.size(), 3u) << save;
        EXPECT_EQ(count[bakehouse], 1) << save;
    }
}

TEST_F(PvpSceneCtrlTest, TakesNoBowForAHat) {
    // Places 1 and 2 both name piece 5. It may be worn in place 1, but place 2 must stay empty
    // although the save fills it.
    UserData::SaveUserData(opponent, "Finch",
                           Json::parse(R"({"role": [[1, 5], [2, 5]], "equip": [[5, 1, 9, 0]]})"));
    EXPECT_NE(EquipManager::wornIn(1, opponent), nullptr);
    EXPECT_EQ(EquipManager::wornIn(2, opponent), nullptr);
}

// Feet are below bodies: whoever mirrors the field by feet gives the upper side the better place.
TEST_F(PvpSceneCtrlTest, HasBothSidesEquallyFarFromTheMiddle) {
    sparring::choose();
    const PvpSceneCtrl& fight = enter();
    world.run(1.0f);
    // The absolute value makes the upper and the lower side comparable. The distance is taken from
    // placeOf and not from the position.
    const auto fromMiddle = [](const Component& who) {
        return std::abs(layers::placeOf(who.object()).y - layers::arenaMiddle);
    };
    EXPECT_FLOAT_EQ(fromMiddle(*fight.GetDragonCtrl(true)), fromMiddle(*fight.GetDragonCtrl(false)));
    EXPECT_FLOAT_EQ(fromMiddle(*fight.GetPlayerCtrl(true)), fromMiddle(*fight.GetPlayerCtrl(false)));
    const std::vector<TowerCtrl*> ours = fight.side(true).standing(), theirs = fight.side(false).standing();
    ASSERT_EQ(ours.size(), theirs.size());
    for (std::size_t i = 0; i < ours.size(); ++i)
        EXPECT_NEAR(fromMiddle(*ours[i]), fromMiddle(*theirs[i]), 0.1f) << "tower " << i;
    // Holds the farthest monster of each side, with index 0 for the other side and 1 for ours. The
    // check that the first is above 0 keeps two empty sides from passing as equal.
    std::array<float, 2> walked{};
    for (const enemyCtrl* enemy : fight.enemys->findAllInChildren<enemyCtrl>())
        walked[enemy->inTeam1] = std::max(walked[enemy->inTeam1], fromMiddle(*enemy));
    EXPECT_GT(walked[0], 0.0f);
    EXPECT_NEAR(walked[0], walked[1], 0.01f) << "the first monsters";
}

// Else nobody knows whom he faces, or why it is over.
TEST_F(PvpSceneCtrlTest, ShowsTheOtherSideFirstAndAgainOnceItIsHalfBeaten) {
    sparring::choose();
    const PvpSceneCtrl& fight = enter();
    const PvpCameraCtrl& view = *PvpCameraCtrl::Instance;
    // The view must be on the other side right after the start, and back on ours once
    // untilIntroduced has passed.
    EXPECT_TRUE(view.sees(false));
    world.run(PvpCameraCtrl::untilIntroduced);
    EXPECT_TRUE(view.sees(true));
    // Six tenths of the full health in one blow leave 40 percent, which is below half. The view
    // must go over within a second and be back three seconds later.
    fight.GetDragonCtrl(false)->EnterAddHp(-0.6f * fight.GetDragonCtrl(false)->maxHp);
    world.run(1.0f);
    EXPECT_TRUE(view.sees(false));
    world.run(3.0f);
    EXPECT_TRUE(view.sees(true));
}

TEST_F(PvpSceneCtrlTest, EndsAndPaysOnce) {
    sparring::choose();
    PvpSceneCtrl& fight = enter();
    // Payment is measured as a difference, so coins the player already has don't matter.
    const int before = applause();
    world.run(1.0f);
    // Both dragons fall and the battle is given up with no world step in between. The first ending
    // has to pay, and the others must add nothing, not even during the five seconds that follow.
    fight.GetDragonCtrl(false)->EnterAddHp(-1e9f);
    fight.GetDragonCtrl(true)->EnterAddHp(-1e9f);
    fire(events::battleEnds, 0);  // and the player gives up at the same time
    const int paid = applause() - before;
    EXPECT_GT(paid, 0);
    world.run(5.0f);
    EXPECT_EQ(applause() - before, paid);
}

TEST_F(PvpSceneCtrlTest, IsLostOnceTheTimeIsUpAndNobodyWalksForUs) {
    sparring::choose();
    PvpSceneCtrl& fight = enter();
    world.run(World::stepSeconds);
    fight.stageSeconds = 1;
    // Our monsters are switched off again before every step, since new ones may have come. When
    // the one second is over, only the other side has anybody left, and that decides the fight.
    // The limit of 200 steps ends the loop if no decision comes.
    for (int step = 0; step < 200 && !fight.isWon; ++step) {
        for (enemyCtrl* enemy : fight.enemys->findAllInChildren<enemyCtrl>()) {
            if (enemy->inTeam1) enemy->object().setActive(false);
        }
        world.run(World::stepSeconds);
    }
    EXPECT_EQ(fight.isWon, false);
    EXPECT_GT(fight.monstersOf(false), 0) << "whoever the other side has left";
}
