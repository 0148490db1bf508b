#include "game/battle/dragon/DragonAttr.h"

#include "game/battle/BattleTest.h"
#include "game/battle/dragon/DragonManager.h"
#include "game/core/names/attributes.h"
#include "game/growth/growthSources.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"

namespace {
class DragonAttrTest : public BattleTest {
protected:
    DragonAttrTest() { SettingMng::Set(settings::dragonLevel, 1); }
    ~DragonAttrTest() override { growthSources::addGemEffects = nullptr; }

    ExcelDB& db = ExcelDB::Instance();
    DragonAttr& dragon = DragonAttr::Instance();
};
}  // namespace

TEST_F(DragonAttrTest, SharesTheHealthOfTheHeroOnceItHasLearntTo) {
    EXPECT_EQ(dragon.GetDragonAtkHp().health, db.DragonUpgradeTable(1)->Hp);
    const DragonSkillInfoTable& skill = *db.DragonSkillInfoTable(6);
    SettingMng::Set(skill.LevelSet, 1);
    const float share =
        PlayerAttr::Instance().Attr(attributes::health) * db.DragonSkillTable(6, 1)->Damage * 0.01f;
    EXPECT_EQ(dragon.GetDragonAtkHp(skill.UnlockLevel - 1).health,
              db.DragonUpgradeTable(skill.UnlockLevel - 1)->Hp);
    EXPECT_EQ(dragon.GetDragonAtkHp(skill.UnlockLevel).health,
              db.DragonUpgradeTable(skill.UnlockLevel)->Hp + static_cast<int>(share));
}

TEST_F(DragonAttrTest, TakesTheGemsThatAreForIt) {
    int forDragon = 0;
    for (const GemTable& gem : db.GemTable()) {
        if (gem.Target == gemTargets::dragon) forDragon = gem.Id;
    }
    db.SaveGemTable().Insert({1, forDragon, 4, 1, 0});
    db.SaveRole1Table().Insert({11, 1});
    growthSources::addGemEffects = [](int, int, growthSources::GemReader reader, GemEffects& effects) {
        if (reader == growthSources::DragonGems) effects.attributes.add(attributes::healthRate, 0.5f);
    };
    dragon.RefreshAttr();
    const int health = db.DragonUpgradeTable(1)->Hp;
    EXPECT_EQ(dragon.Attr(attributes::health), static_cast<float>(health + health / 2))
        << "at once, not the next time";
    EXPECT_EQ(dragon.Attr(attributes::plansAtTheStart), 0.0f);
}

TEST_F(DragonAttrTest, MakesRoomForAnotherTowerBesideTheOthers) {
    constexpr int moreGrounds = 121;
    const int before = begin(5).side().GroundCount;
    db.SaveGemTable().Insert({1, 49, 4, 6, 0});
    db.SaveRole1Table().Insert({61, 1});
    growthSources::addGemEffects = [](int, int, growthSources::GemReader reader, GemEffects& effects) {
        if (reader == growthSources::DragonGems) effects.attributes.add(moreGrounds, 1.0f);
    };
    dragon.RefreshAttr();
    const GameCtrl& battle = begin(5);
    ASSERT_EQ(battle.side().GroundCount, before + 1);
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
    const int highest = static_cast<int>(db.DragonUpgradeTable().size());
    SettingMng::Set(settings::dragonLevel, highest);
    EXPECT_FALSE(DragonManager::DragonUpgrade());
    EXPECT_EQ(SettingMng::Get(settings::dragonLevel), highest);
}
