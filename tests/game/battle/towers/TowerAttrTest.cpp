/*
 * Checks how a tower's values come from its level, from cards, artifacts and techs. TowerMng hands
 * out the TowerAttr of a tower, and a reference to it shows later changes, so most tests take it
 * once and read it again. Where a test writes levels, techs or save rows directly, it calls the
 * matching refresh before it reads. Expected numbers are worked out from the same tables that the
 * game uses.
 */
#include "game/battle/towers/TowerAttr.h"

#include <cmath>

#include "game/battle/BattleTest.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/artifactTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/hits.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/attributes/towers.h"
#include "game/core/names/techs.h"
#include "game/player/SettingMng.h"

namespace {
class TowerAttrTest : public BattleTest {
protected:
    // The tower's base attack times the factor of the level, so 20 with a factor of 1.5 gives 30.
    float attackAt(int level) const {
        return db.TowerInfoTable(quill)->Attack * static_cast<float>(db.TowerUpgradeTable(level)->Atk);
    }
    // Stores the artifact and ties it to a part of the tower by the key quill * 10 + part, which
    // is 13 for part 3. It changes no values by itself: RefreshArtiAttr has to follow.
    void fit(int part, const SaveArtiTable& artifact) {
        db.SaveArtiTable().Insert(artifact);
        db.Save2TowerArtiTable().Insert({quill * 10 + part, artifact.Id});
    }

    static constexpr int quill = 1;
    ExcelDB& db = ExcelDB::Instance();
};
}  // namespace

TEST_F(TowerAttrTest, RisesWithItsLevelAndShowsTheNextOne) {
    const TowerAttr& tower = TowerMng::GetTowerAttr(quill);
    EXPECT_FLOAT_EQ(tower.Attr(attributes::attack), attackAt(1)) << "before anybody has built it";
    TowerMng::SetLevel(quill, 3);
    TowerMng::RefreshTowerAttr();
    EXPECT_FLOAT_EQ(tower.Attr(attributes::attack), attackAt(3));
    // Asking for level 4 shows what the next level would give. The line after it makes sure that
    // the tower itself has stayed at 3.
    EXPECT_FLOAT_EQ(TowerMng::GetTowerAttr(quill, 0, 4).Attr(attributes::attack), attackAt(4));
    EXPECT_FLOAT_EQ(TowerMng::GetTowerAttr(quill).Attr(attributes::attack), attackAt(3)) << "looking is free";
    EXPECT_TRUE(TowerMng::AddLevel(quill, 1));
    EXPECT_FLOAT_EQ(tower.Attr(attributes::attack), attackAt(4));
}

TEST_F(TowerAttrTest, TakesWhatCardsGiveForOneBattle) {
    TowerAttr& tower = TowerMng::GetTowerAttr(quill);
    const float attack = tower.Attr(attributes::attack);
    // Flat gifts are added before the rate and fixed ones after it. An attack of 100 becomes 110
    // with the rate, (100 + 10) * 1.1 = 121 with the flat 10, and 126 with the fixed 5.
    tower.AddTempAttrValue(attributes::attackRate, 0.1f);
    EXPECT_FLOAT_EQ(tower.Attr(attributes::attack), attack * 1.1f);
    tower.AddTempAttrValue(attributes::attack, 10.0f);
    EXPECT_FLOAT_EQ(tower.Attr(attributes::attack), (attack + 10.0f) * 1.1f);
    tower.AddFixedAttr(attributes::attack, 5.0f);
    EXPECT_FLOAT_EQ(tower.Attr(attributes::attack), (attack + 10.0f) * 1.1f + 5.0f);
    // For a rate the fixed gift counts in percent of what is there: 150 turns 0.1 into 0.1 * 1.5 =
    // 0.15.
    tower.AddFixedAttr(attributes::attackRate, 150.0f);
    EXPECT_FLOAT_EQ(tower.Attr(attributes::attackRate), 0.1f * 1.5f);
    // Ends the fixed gifts along with the others, since the attack is back at its first value.
    TowerMng::ClearAllTowerTempAttr();
    EXPECT_FLOAT_EQ(tower.Attr(attributes::attack), attack);
}

TEST_F(TowerAttrTest, TakesArtifactsAndTheirSuit) {
    const TowerAttr& tower = TowerMng::GetTowerAttr(quill);
    constexpr int compass = 10;  // its suit gives reach
    constexpr int attackShare = 1, healthShare = 2, speedShare = 4, greatHits = 5;
    for (const auto& [entry, attribute] : {std::pair{attackShare, attributes::attack},
                                           {healthShare, attributes::health},
                                           {speedShare, attributes::attackSpeed}}) {
        // Without this the artifacts of the round before would still be fitted and their ids 1 to
        // 4 taken. The refresh then brings the tower back to its plain value, against which the
        // gain is measured.
        db.SaveArtiTable().clear();
        db.Save2TowerArtiTable().clear();
        TowerMng::RefreshArtiAttr(quill);
        const float plain = tower.Attr(attribute);
        for (int part = 1; part <= 4; ++part) {
            const std::string further = part == 1 ? "" : std::to_string(greatHits) + "|2|3";
            fit(part, {part, compass, 2, 0, entry, further, 0, quill, 0});
        }
        TowerMng::RefreshArtiAttr(quill);
        // Four parts give the same entry, each its value times the factor of the upgrade row. With
        // 0.05 and 2 that makes 0.4, so 100 rises to 140, and MergeAdd reports the 40.
        const float rate = 4.0f * db.ArtifactEntryTable(entry)->Value * db.ArtifactUpgradeTable(2, 0)->Value1;
        EXPECT_NEAR(tower.Attr(attribute), plain * (1.0f + rate), 0.001f * plain) << attribute;
        EXPECT_NEAR(tower.MergeAdd(attribute), plain * rate, 0.001f * plain) << "as panels promise";
    }
    // The artifacts of the last round are still fitted here. Three of the four carry the further
    // entry and together must bring at least 9.
    EXPECT_GE(tower.MergeAdd(attributes::greatHits), 9.0f);
    EXPECT_FLOAT_EQ(tower.MergeAdd(attributes::suit), static_cast<float>(db.ArtifactTable(compass)->Type));
}

TEST_F(TowerAttrTest, HasMorePowerWithMoreAttackThatLasts) {
    TowerAttr& tower = TowerMng::GetTowerAttr(quill);
    const int before = PlayerAttr::GetPower(tower.GetAttr());
    tower.AddTempAttrValue(attributes::attack, 100.0f);
    EXPECT_EQ(PlayerAttr::GetPower(tower.GetAttr()), before) << "the cards end with their battle";
    // Takes the card's attack away again, so that the gain measured below comes from the artifact
    // alone.
    tower.ClearAllTempAttr();
    constexpr int attackShare = 1;
    fit(3, {1, 3, 5, 0, attackShare});
    TowerMng::RefreshArtiAttr(quill);
    const float gained = tower.MergeAdd(attributes::attack);
    // Power is a whole number, so the expected gain is rounded down: 12.3 more attack at a weight
    // of 2 asks for at least 24.
    EXPECT_GE(static_cast<float>(PlayerAttr::GetPower(tower.GetAttr()) - before),
              std::floor(gained * static_cast<float>(db.AttrTable(attributes::attack)->Power)));
}

TEST_F(TowerAttrTest, LearnsFromTheHero) {
    const TowerAttr& tower = TowerMng::GetTowerAttr(quill);
    const float attack = tower.Attr(attributes::attack);
    ASSERT_TRUE(TowerMng::AddTechLevel(techs::wrensAdvice, 1));
    TowerMng::RefreshTowerAttr();
    // The tech's value is a percentage of the hero's attack. With 10 percent and a hero who has
    // 200, the tower gains 20.
    const float share = TowerMng::GetTechValue(techs::wrensAdvice) * 0.01f;
    EXPECT_NEAR(tower.Attr(attributes::attack),
                attack + share * PlayerAttr::Instance().Attr(attributes::attack), 0.01f);
}

TEST_F(TowerAttrTest, RisesWithinLimits) {
    const int highest = db.TowerInfoTable(quill)->MaxLevel;
    // Starts one level below the highest, so the first step succeeds and the second is refused
    // without changing the level.
    TowerMng::SetLevel(quill, highest - 1);
    EXPECT_TRUE(TowerMng::AddLevel(quill, 1));
    EXPECT_FALSE(TowerMng::AddLevel(quill, 1));
    EXPECT_EQ(TowerMng::GetLevel(quill), highest);
    EXPECT_TRUE(TowerMng::isCanUpgradeTowerLv(20));
    EXPECT_FALSE(TowerMng::isCanUpgradeTowerLv(21));
    // A saved level may lie beyond the table. It must still yield a value, and no further level
    // may be added.
    TowerMng::SetTechLevel(techs::freshNettles, 999);
    EXPECT_GT(TowerMng::GetTechValue(techs::freshNettles), 0.0f) << "a level that is no longer there";
    EXPECT_FALSE(TowerMng::AddTechLevel(techs::freshNettles, 1));
}

TEST_F(TowerAttrTest, LooksGranderStepByStep) {
    // The level from which the fourth look is worn comes from the table. One level less still
    // shows the third, and a level far beyond all limits keeps the sixth.
    const int third = static_cast<int>(db.TowerTechUpgradeTable(techs::tallerLadders, 3)->Value1);
    const std::tuple<int, const char*> cases[] = {
        {0, "quill_1"}, {third - 1, "quill_3"}, {third, "quill_4"}, {999, "quill_6"}};
    for (const auto& [level, look] : cases) {
        TowerMng::SetLevel(quill, level);
        EXPECT_EQ(TowerMng::GetTowerLook(quill), look) << level;
    }
}
