/*
 * Checks how the dragon's attributes are made up from the table row of his level, a share of the
 * hero's health and the gems worn, and how gold raises his level. The tables, the settings and
 * DragonAttr are shared instances, so tests change them in place and then ask for the result. Gems
 * are written straight into the save tables, which takes effect with RefreshAttr.
 */
#include "game/battle/dragon/DragonAttr.h"

#include <filesystem>

#include "engine/storage/Database.h"
#include "engine/storage/TemporaryFolder.h"
#include "game/battle/BattleTest.h"
#include "game/battle/dragon/DragonManager.h"
#include "game/configdb/dragonTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/gains.h"
#include "game/core/names/items.h"
#include "game/core/names/settings/levels.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"

namespace {
class DragonAttrTest : public BattleTest {
protected:
    // The tests compare with row 1 of the upgrade table, so each has to start at level 1.
    DragonAttrTest() { SettingMng::Set(settings::dragonLevel, 1); }

    ExcelDB& db = ExcelDB::Instance();
    DragonAttr& dragon = DragonAttr::Instance();
};
}  // namespace

TEST_F(DragonAttrTest, SharesTheHealthOfTheHeroOnceItHasLearntTo) {
    EXPECT_EQ(dragon.GetDragonAtkHp().health, db.DragonUpgradeTable(1)->Hp);
    const DragonSkillInfoTable& skill = *db.DragonSkillInfoTable(6);
    SettingMng::Set(skill.LevelSet, 1);
    // Damage is a percentage here: with 200 health and a Damage of 15 the share is 30. The cast
    // below drops any fraction.
    const float share =
        PlayerAttr::Instance().Attr(attributes::health) * db.DragonSkillTable(6, 1)->Damage * 0.01f;
    // One level too early the skill adds nothing, although its own level is already set.
    EXPECT_EQ(dragon.GetDragonAtkHp(skill.UnlockLevel - 1).health,
              db.DragonUpgradeTable(skill.UnlockLevel - 1)->Hp);
    EXPECT_EQ(dragon.GetDragonAtkHp(skill.UnlockLevel).health,
              db.DragonUpgradeTable(skill.UnlockLevel)->Hp + static_cast<int>(share));
}

TEST_F(DragonAttrTest, TakesTheGemsThatAreForIt) {
    const TemporaryFolder folder;
    const std::string tables = folder.path("excel.ldb"), packed = *Files::packagePath("excel.ldb");
    // Only a copy is changed, so the packed tables stay as they are for whoever loads them next.
    std::filesystem::copy(packed, tables);
    // The database is a temporary object, gone at the end of this statement and so before the copy
    // is loaded.
    Database(tables, Database::Mode::Write, Settings::text("secrets.database_key"))
        .run("update GemTable set Attr = 18, Lv4 = 50 where Id = 40");  // half as much health again
    ASSERT_TRUE(db.LoadExcelDB(tables));
    db.SaveGemTable().Insert({1, 40, 4, 6, 0});
    db.SaveRole1Table().Insert({61, 1});
    dragon.RefreshAttr();
    // An int, so the half is rounded down: 301 would give 301 + 150 = 451.
    const int health = db.DragonUpgradeTable(1)->Hp;
    EXPECT_EQ(dragon.Attr(attributes::health), static_cast<float>(health + health / 2))
        << "at once, not the next time";
    EXPECT_EQ(dragon.Attr(attributes::plansAtTheStart), 0.0f);
    // The shared tables outlive this test, so the packed ones have to be loaded again.
    db.LoadExcelDB(packed);
}

TEST_F(DragonAttrTest, MakesRoomForAnotherTowerBesideTheOthers) {
    constexpr int moreGrounds = 49;  // entry
    // The count is copied before the gem is worn, since the second begin below starts another
    // battle.
    const int before = begin(5).side().GroundCount;
    db.SaveGemTable().Insert({1, moreGrounds, 4, 6, 0});
    db.SaveRole1Table().Insert({61, 1});
    dragon.RefreshAttr();
    const GameCtrl& battle = begin(5);
    ASSERT_EQ(battle.side().GroundCount, before + 1);
    // Grounds count from 0, so the old count is the index of the new one: after 0 to 3 comes 4.
    const Vec2 place = battle.TowerGroundPosition(before);
    EXPECT_GT(place.length(), 3.0f) << "not on top of the dragon";
    for (int i = 0; i < before; ++i) EXPECT_GT(distance(place, battle.TowerGroundPosition(i)), 2.0f) << i;
}

TEST_F(DragonAttrTest, RisesForTheGoldOfTheNextLevel) {
    const int cost = db.DragonUpgradeTable(2)->UpgradeCoin;
    ItemMng::SetItem(items::gold, cost + 5, false);
    EXPECT_TRUE(DragonManager::DragonUpgrade());
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 5);
    EXPECT_EQ(dragon.Attr(attributes::health), static_cast<float>(db.DragonUpgradeTable(2)->Hp));
    // Taking the number of rows as the highest level holds as long as levels run from 1 without a
    // gap.
    const int highest = static_cast<int>(db.DragonUpgradeTable().size());
    SettingMng::Set(settings::dragonLevel, highest);
    EXPECT_FALSE(DragonManager::DragonUpgrade());
    EXPECT_EQ(SettingMng::Get(settings::dragonLevel), highest);
}
