/*
 * Saves a running battle as JSON text in CacheUserData, loads it into a new battle and compares
 * what comes back. Tests that call RecordGame let the world run briefly before they read GameData,
 * whereas the text from writeGameData is read at once. Other tests never ask for a record and
 * check whether the battle writes one by itself. The last tests load handwritten texts that are
 * broken, partly unknown or of another stage.
 */
#include "BattleTest.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/items.h"
#include "game/core/names/orbs.h"
#include "game/core/names/settings/progress.h"
#include "game/player/SettingMng.h"

namespace {
class JsonRecordTest : public BattleTest {
protected:
    // The text has to be stored before the load, as the new battle looks for it there. Stage 5 is
    // loaded whatever stage the text names. Callers go on with the returned battle, not with the
    // one they had.
    GameCtrl& resume(const std::string& text) {
        CacheUserData::UpdateGameData(text);
        return load(Fight::at(5));
    }
};
}  // namespace

TEST_F(JsonRecordTest, GoesOnAtTheSameSecondWithTheSameState) {
    GameCtrl* battle = &begin(5);
    battle->choices.skipAll();
    battle->choices.adsCountTower = 2;
    playerCtrl::Instance->addSkill(3);
    playerCtrl::Instance->AddPassiveSkill(1061);  // more health
    playerCtrl::Instance->addHp(-200.0f);
    playerCtrl::Instance->RecordDamage(1, 3e9);
    playerCtrl::Instance->AddEnemyKill(250);
    playerCtrl::Instance->AddBattleAttr(BattleGift::SecondWind, attributes::attack, 0.1f, false);
    const float attack = playerCtrl::Instance->Attr(attributes::attack);
    playerCtrl::Instance->InitAttr.set(attributes::lives, 0.5f);
    playerCtrl::Instance->m_Exp = 2.0f;
    battle->AddItem(items::gold, 70.0f);
    battle->TempItems[items::ink] = 1.0f;
    battle->MakeEnemys({.enemyId = 59, .level = 2, .loot = "1|2"});
    battle->allBoss.front()->curHp = 33.0f;
    battle->BuildTower(true, 0, 1);
    world.run(12.0f);
    battle->side().GetTower(1)->addHp(-1e9f);
    for (Object* enemy : battle->enemys->children()) enemy->setActive(false);
    world.run(1.0f);  // what they have dropped lies still, or has been picked up
    battle->RecordGame();
    world.run(0.1f);
    const std::string left = CacheUserData::GameData();
    ASSERT_NE(left, "");
    // Both are noted while this battle is still the current one, as the pointer moves to its
    // successor below.
    const int second = battle->gameTimeInt, lying = battle->drops->childCount();
    EXPECT_GT(lying, 0);

    battle = &resume(left);
    EXPECT_EQ(battle->gameTimeInt, second);
    EXPECT_FLOAT_EQ(playerCtrl::Instance->Attr(attributes::attack), attack);
    // The first row left must lie strictly after the saved second, so rows that were already due
    // may not remain in the table.
    EXPECT_TRUE(battle->waves.stageTable.front().Time > second) << "what has come does not come again";
    EXPECT_EQ(battle->drops->childCount(), lying);
    // Recording again after a single short run must give the very same text, which also covers
    // values that the checks above don't name.
    battle->RecordGame();
    world.run(0.02f);
    EXPECT_EQ(CacheUserData::GameData(), left);
}

TEST_F(JsonRecordTest, DrawsTheSameCardsAgainForWhoeverComesBack) {
    BaseGameCtrl& battle = begin(5, 3);
    battle.writeGameData();
    const std::string left = CacheUserData::GameData();
    // Loads one and the same record with a given seed and draws three cards. As seeds 1 and 2 must
    // agree, the draw has to follow from the record and not from the luck of the new battle.
    const auto cardsWith = [&](std::uint64_t luck) {
        CacheUserData::UpdateGameData(left);
        load(Fight::at(5), luck);
        return playerCtrl::Instance->getRandomSkills(3);
    };
    EXPECT_EQ(cardsWith(1), cardsWith(2));
}

TEST_F(JsonRecordTest, KeepsMoreSkillsThanThereAreSlots) {
    GameCtrl& battle = begin(5);
    const std::vector<int>& skills = playerCtrl::Instance->skillList;
    // Adds first-level skills while the list holds at most MaxSkillCount, so it ends one above
    // that limit. The size is read through a reference and grows with each skill.
    for (const SkillTable& row : ExcelDB::Instance().SkillTable())
        if (row.Level == 1 && skills.size() <= playerCtrl::MaxSkillCount)
            playerCtrl::Instance->addSkill(row.Id);
    // A copy and not a reference, so that loading can't change what the result is compared with.
    const std::vector<int> known = skills;
    battle.RecordGame();
    world.run(0.1f);
    resume(CacheUserData::GameData());
    EXPECT_EQ(playerCtrl::Instance->skillList, known);
}

TEST_F(JsonRecordTest, HoldsTheChoicesThatAreStillToCome) {
    BaseGameCtrl& battle = beginEmpty(5);
    battle.choices.skillUpgradeQuene = {Choices::oneLevel, 3};
    // Stands for a choice that is open on the screen. RecordGame must then leave the stored text
    // empty, while writeGameData writes all the same and has to keep the queue in its order.
    ++battle.choices.ScrollPanelCount;
    battle.RecordGame();
    world.run(0.1f);
    EXPECT_EQ(CacheUserData::GameData(), "") << "the one that is open would be lost";
    battle.writeGameData();
    EXPECT_EQ(resume(CacheUserData::GameData()).choices.skillUpgradeQuene,
              (std::deque{Choices::oneLevel, 3}));
}

TEST_F(JsonRecordTest, IsWrittenAsSoonAsATowerCardIsTaken) {
    GameCtrl& battle = beginEmpty(5);
    // Emptied first, so that a tower found after resume can only stem from a record written when
    // the card was taken.
    CacheUserData::UpdateGameData("");
    battle.choices.DoAddTowerSkill(1);
    world.run(0.1f);
    EXPECT_TRUE(resume(CacheUserData::GameData()).side().GetTower(1));
}

TEST_F(JsonRecordTest, IsWrittenWhileOnlyTheLastBossIsLeft) {
    GameCtrl& battle = beginEmpty(5);
    // Nobody calls RecordGame here. The boss is hurt but not killed, and the changed m_Exp makes a
    // later record differ from the first, so a different text after eleven seconds shows that the
    // battle has written again.
    call(battle, {.enemyId = 59, .isEnd = true}).addHp(-1.0f);
    world.run(0.1f);
    const std::string first = CacheUserData::GameData();
    playerCtrl::Instance->m_Exp = 2.0f;
    world.run(11.0f);
    EXPECT_NE(CacheUserData::GameData(), first);
}

TEST_F(JsonRecordTest, IsWrittenAsTheGameIsClosedUnlessAQuestionIsOpen) {
    GameCtrl* battle = &begin(5);
    battle->choices.skipAll();
    CacheUserData::UpdateGameData("");
    const auto close = [this] { world.tell("onQuit", [](Component& component) { component.onQuit(); }); };
    world.run(3.0f);
    // A Question hold must keep the closing game from writing, while the plain pause further down
    // must not.
    battle->PauseGame(BaseGameCtrl::Hold::Question);
    close();
    EXPECT_EQ(CacheUserData::GameData(), "");
    battle->ResumeGame(BaseGameCtrl::Hold::Question);
    battle->PauseGame();
    close();
    const int second = battle->gameTimeInt;
    EXPECT_GT(second, 1);
    battle = &resume(CacheUserData::GameData());
    EXPECT_EQ(battle->gameTimeInt, second);
}

TEST_F(JsonRecordTest, KeepsTheChestsThatWereEarnedBefore) {
    GameCtrl& battle = beginEmpty(5);
    // The clock is put at the end of the stage before the record is made. Although the resumed
    // battle is then lost, reward 1 of stage 5 must still be granted.
    battle.gameTimeInt = battle.stageTime;
    battle.RecordGame();
    world.run(0.1f);
    resume(CacheUserData::GameData()).ShowFailPanel();
    EXPECT_EQ(SettingMng::GetStageReward(5, 1), 1);
}

TEST_F(JsonRecordTest, IsWonWhenWhoEndsItWasDead) {
    GameCtrl& battle = beginEmpty(5);
    // The blow kills the boss who ends the stage, and the record is read before the victory is
    // booked. After resume nobody is left to kill, so the new battle must find out by itself that
    // it is won.
    call(battle, {.enemyId = 59, .isEnd = true}).addHp(-1e9f);
    world.run(0.1f);
    resume(CacheUserData::GameData());
    world.run(5.0f);
    EXPECT_EQ(SettingMng::Get(settings::highestStage), 5) << "he doesn't come again";
}

TEST_F(JsonRecordTest, IsNoneUntilTheLentWeaponIsFetched) {
    begin(GameCtrl::swordTrial);
    // In the test of the last boss the same eleven seconds are enough for a new record, so the
    // empty text isn't for lack of time.
    world.run(11.0f);
    EXPECT_EQ(CacheUserData::GameData(), "");
}

TEST_F(JsonRecordTest, IsNoneWhenItCannotBeRead) {
    const std::string whole = R"({"stage":5,"gameTime":90})";
    // Half of the 25 characters leaves an object that is never closed, stage 8000 can be parsed
    // but not played, and the last text is valid JSON but a list. Each must lead to a fresh battle
    // at second 0, an emptied record and exactly one logged error.
    const std::pair<const char*, std::string> cases[] = {
        {"cut", whole.substr(0, whole.size() / 2)},
        {"of a stage that is gone", R"({"stage":8000,"gameTime":90})"},
        {"no record", "[1,2]"}};
    for (const auto& [why, text] : cases) {
        const Log::Catcher log;
        EXPECT_EQ(resume(text).gameTimeInt, 0) << why;
        EXPECT_EQ(CacheUserData::GameData(), "") << why;
        EXPECT_EQ(log.errors().size(), 1u) << why;
    }
}

TEST_F(JsonRecordTest, LeavesOutWhatItDoesNotKnow) {
    // Good values stand beside unknown ones. Second 90, level 4, health 5 and skill 1 must
    // survive, while skills 950 and 0, the towers and the item 9999 drop out one by one without
    // spoiling the rest. The run afterwards shows that the battle can go on.
    GameCtrl& battle = resume(
        R"({"diff":-1,"stage":5,"stageType":0,"gameTime":90,"hp":5,"level":4,"skills":[1,950,0],"passiveSkills":[1900],)"
        R"("dic_towerSkillTimes":"999|1,x","buildTowers":"0|77|5,90|1|5","typeDamage":null,"crystalLv":-3,)"
        R"("toSpawnEnemy":[{"EnemyId":9999,"Total":5,"SpawnCount":0}],"spawnedSpecEnemy":[{"EnemyId":9999}],"lyingItems":[{"ItemId":9999}],"wings":2})");
    EXPECT_EQ(battle.gameTimeInt, 90);
    EXPECT_EQ(playerCtrl::Instance->m_Level, 4);
    EXPECT_EQ(playerCtrl::Instance->skillList, std::vector<int>{1});
    EXPECT_FLOAT_EQ(playerCtrl::Instance->curHp, 5.0f);
    EXPECT_TRUE(battle.side().towerIds.empty());
    EXPECT_EQ(battle.drops->childCount(), 0);
    world.run(1.0f);
    EXPECT_TRUE(BaseGameCtrl::isPlaying());
}

TEST_F(JsonRecordTest, StaysWithItsStage) {
    // The text itself is readable, but resume loads stage 5, so nothing of this record for stage 6
    // may be used.
    resume(R"({"stage":6,"gameTime":90})");
    EXPECT_EQ(GameCtrl::Instance->gameTimeInt, 0);
}
