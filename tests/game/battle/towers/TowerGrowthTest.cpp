/*
 * Checks how a tower grows and what that costs: the red dots that call the player, the gold for a
 * level, the bricks paid back for techs and the picture at the tower's foot. The tests set levels,
 * items and artifacts directly, then ask RedDot, TowerMng or the sprite for the outcome. Where
 * cases must not touch one another, the player's own save is cleared before each; the red dot
 * cases build on one another instead.
 */
#include "engine/render/Sprite.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "game/battle/BattleTest.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/PlayerSave.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/items.h"
#include "game/core/names/materials.h"
#include "game/core/names/materials/jewels.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/names/settings/towers.h"
#include "game/core/names/techs.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"

using TowerGrowthTest = BattleTest;

// Each case goes on from the one before.
TEST_F(TowerGrowthTest, CallsThePlayerWhenATowerCanGrow) {
    constexpr int quill = 1, ring = 2, attackShare = 1, plenty = 1'000'000'000;
    ExcelDB& db = ExcelDB::Instance();
    db.ownSave().clear();
    // The third field changes the save before the dot is asked for. An empty one leaves the state
    // as it is and looks at another dot, or at the same growth from the part instead of the whole
    // cell.
    const std::tuple<const char*, int, std::function<void()>, bool> cases[] = {
        {"no gold, no artifact", redDots::towerCell, [] {}, false},
        {"an artifact for a bare tower", redDots::towerCell, [&] { db.SaveArtiTable().Insert({1, 2, 5}); },
         true},
        {"it fits there", redDots::artifactPart(ring), [] {}, true},
        {"not here", redDots::artifactPart(1), [] {}, false},
        {"fitted", redDots::artifactPart(ring),
         [&] {
             // Both ends of the link are written: the artifact names its tower, and the row of the
             // slot, with the key 1 * 10 + 2 = 12, names artifact 1.
             db.SaveArtiTable(1)->Belongs = quill;
             db.Save2TowerArtiTable().Insert({quill * 10 + ring, 1});
         },
         false},
        {"nothing more to be done", redDots::towerCell, [] {}, false},
        {"a stronger one waits", redDots::artifactPart(ring),
         [&] { db.SaveArtiTable().Insert({2, 2, 5, 0, attackShare}); }, true},
        {"another tower has it", redDots::artifactPart(ring), [&] { db.SaveArtiTable(2)->Belongs = 2; },
         false},
        {"gold for a level", redDots::towerLevel, [] { ItemMng::SetItem(items::gold, plenty, false); }, true},
        {"and polish for the artifact", redDots::towerCell,
         [&] {
             // Gold is still plentiful here, so the tower goes to its highest level at the same
             // time. Otherwise the dot of the cell could come from a level that is for sale and
             // would say nothing about the polish.
             ItemMng::SetItem(items::artifactPolish, plenty, false);
             SettingMng::Set(settings::towerLevel(quill), db.TowerInfoTable(quill)->MaxLevel);
         },
         true},
        {"the tower is as high as it goes", redDots::towerLevel, [] {}, false},
    };
    for (const auto& [why, dot, given, isOn] : cases) {
        given();
        EXPECT_EQ(RedDot::isOn(dot, quill), isOn) << why;
    }
}

TEST_F(TowerGrowthTest, SellsALevelOnceAndOnlyWhereTheTowerCanHaveIt) {
    constexpr int quill = 1, frostMonocle = 10, gold = 1'000;
    ExcelDB& db = ExcelDB::Instance();
    const int most = db.TowerInfoTable(quill)->MaxLevel;
    const struct {
        const char* why;
        int tower, level, ladders;
        bool isSold;
    } cases[]{{"the first one", quill, 1, 0, true},
              {"too dear", quill, 19, 0, false},
              {"the ladders end", quill, 20, 0, false},
              {"as high as it goes", quill, most, 7, false},
              {"nobody has it yet", frostMonocle, 1, 0, false}};
    for (const auto& [why, tower, level, ladders, isSold] : cases) {
        // This has to come before the gold and the levels below, as each case starts from an empty
        // save.
        db.ownSave().clear();
        ItemMng::SetItem(items::gold, gold, false);
        TowerMng::SetLevel(tower, level);
        TowerMng::SetTechLevel(techs::tallerLadders, ladders);
        EXPECT_EQ(TowerMng::BuyLevel(tower), isSold) << why;
        EXPECT_EQ(TowerMng::GetLevel(tower), level + isSold) << why;
        // isSold counts as 0 or 1. In the first case the level goes from 1 to 1 + 1 = 2 and the
        // price is taken from 1000; elsewhere both stay as they were. The row of the starting
        // level is read even if nothing is sold, so the table needs one for the highest level too.
        EXPECT_EQ(ItemMng::ItemCount(items::gold), gold - isSold * db.TowerUpgradeTable(level)->UpgradeCoin)
            << why;
    }
}

TEST_F(TowerGrowthTest, PaysTechsBackOnceToWhoHasLearntThemForMore) {
    ExcelDB::Instance().LoadDataDB();
    const auto& paid = ExcelDB::Instance().TowerTechReturnTable();
    // Level 2 was paid for in two steps, so both rows count.
    const int bricks =
        paid.find(techs::hotterOvens, 1)->UpgradeCostCoin + paid.find(techs::hotterOvens, 2)->UpgradeCostCoin;
    TowerMng::SetTechLevel(techs::hotterOvens, 2);
    EXPECT_EQ(TowerMng::ReturnTechs(), 0) << "new players have paid today's prices";
    EXPECT_EQ(TowerMng::GetTechLevel(techs::hotterOvens), 2);
    // Zero stands for a player who has not been paid back yet. Without it the call below would
    // return 0, as the one above did.
    SettingMng::Set(settings::techRefunded, 0);
    EXPECT_EQ(TowerMng::ReturnTechs(), bricks);
    EXPECT_EQ(TowerMng::GetTechLevel(techs::hotterOvens), 0);
    // By now the tech is at level 0, and a second call finds nothing to pay.
    EXPECT_EQ(TowerMng::ReturnTechs(), 0);
}

TEST_F(TowerGrowthTest, GivesBackTheBricksOfAllTechsButTheLaddersInUse) {
    constexpr int quill = 1;
    ExcelDB& db = ExcelDB::Instance();
    // The row of a level holds the price of reaching it: whoever goes from the third ladder back
    // to the second gets price(tallerLadders, 3).
    const auto price = [&db](int tech, int level) {
        return db.TowerTechUpgradeTable(tech, level)->UpgradeCostCoin;
    };
    const int ladder3 = price(techs::tallerLadders, 3), ladder2 = price(techs::tallerLadders, 2);
    const struct {
        const char* why;
        // A tower at level 35 keeps two ladders, one at level 30 keeps one, and the first stays
        // even at level 1. Of three ladders the tower at 30 therefore gives back the third and the
        // second. One earlier reset doesn't hinder that; after two, a reset wants diamonds, which
        // a cleared save lacks.
        int towerLevel, ladders, fire, resets, bricks, laddersLeft;
    } cases[]{
        {"nothing learnt", 1, 1, 0, 0, 0, 1},
        {"the tower stands on the second", 35, 3, 0, 0, ladder3, 2},
        {"it stands below", 30, 3, 0, 1, ladder3 + ladder2, 1},
        {"all levels of a tech", 35, 2, 2, 0, price(techs::hotterOvens, 1) + price(techs::hotterOvens, 2), 2},
        {"the third time costs diamonds that are not there", 35, 2, 2, 2, 0, 2}};
    for (const auto& [why, towerLevel, ladders, fire, resets, bricks, laddersLeft] : cases) {
        db.ownSave().clear();
        TowerMng::SetLevel(quill, towerLevel);
        TowerMng::SetTechLevel(techs::tallerLadders, ladders);
        TowerMng::SetTechLevel(techs::hotterOvens, fire);
        SettingMng::Set(settings::techResets, resets);
        EXPECT_EQ(TowerMng::ResetTechs(), bricks > 0) << why;
        EXPECT_EQ(ItemMng::ItemCount(items::techStone), bricks) << why;
        EXPECT_EQ(TowerMng::GetTechLevel(techs::tallerLadders), laddersLeft) << why;
        // A refused reset must leave the ovens at their level, not take them without paying.
        EXPECT_EQ(TowerMng::GetTechLevel(techs::hotterOvens), bricks > 0 ? 0 : fire) << why;
    }
}

TEST_F(TowerGrowthTest, GetsSomethingNewAroundItsFootAtEachTenthLevel) {
    constexpr int quill = 1;
    const Object& tower = Assets::get<Template>("Juese/Towers/quill_1")->create();
    const Sprite* const trimmings = tower.descendant("trimmings")->find<Sprite>();
    // The picture is the level divided by ten and rounded down, so 19 still gives 1. It stops at
    // 14, however high the level in the save, and 0 means no picture at all.
    const std::tuple<const char*, int, int> cases[] = {
        {"not yet", 9, 0},     {"the first", 10, 1},          {"the same for ten levels", 19, 1},
        {"the last", 140, 14}, {"a spoilt save", 99'999, 14}, {"a tower built anew", 1, 0}};
    for (const auto& [why, level, picture] : cases) {
        SettingMng::Set(settings::towerLevel(quill), level);
        // One tower serves all cases, and it takes up the changed level while the world runs.
        World::current().run(0.1f);
        const std::string path = "figures/towers/trimmings/" + std::to_string(picture);
        EXPECT_EQ(trimmings->picture(), picture > 0 ? Assets::get<Picture>(path) : nullptr) << why;
    }
}
