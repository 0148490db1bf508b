#include "game/battle/BattleTest.h"
#include "game/core/RedDot.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"

using TowerGrowthTest = BattleTest;

// Each case goes on from the one before.
TEST_F(TowerGrowthTest, CallsThePlayerWhenATowerCanGrow) {
    constexpr int quill = 1, ring = 2, plenty = 1'000'000'000;
    ExcelDB& db = ExcelDB::Instance();
    db.ownSave().clear();
    const std::tuple<const char*, int, std::function<void()>, bool> cases[] = {
        {"no gold, no artifact", redDots::towerCell, [] {}, false},
        {"an artifact for a bare tower", redDots::towerCell, [&] { db.SaveArtiTable().Insert({1, 1, 5}); },
         true},
        {"it fits any part", redDots::artifactPart(ring), [] {}, true},
        {"fitted", redDots::artifactPart(ring),
         [&] {
             db.SaveArtiTable(1)->Belongs = quill;
             db.Save2TowerArtiTable().Insert({quill * 10 + ring, 1});
         },
         false},
        {"nothing more to be done", redDots::towerCell, [] {}, false},
        {"gold for a level", redDots::towerLevel, [] { ItemMng::SetItem(items::gold, plenty, false); }, true},
        {"and polish for the artifact", redDots::towerCell,
         [&] {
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
