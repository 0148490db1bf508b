/*
 * Gives the hero single skills in emptied battles and checks what comes of them, by the health of
 * enemies, the objects that exist or the list of skills. Skill 1 is taken away where its hits
 * would mix with those of the skill in question. Enemies that have to last get a million health,
 * so that they survive and a drop still shows. Where a skill comes in a number of pieces, the
 * expected count is read from the skill table.
 */
#include <algorithm>

#include "BattleTest.h"
#include "game/battle/shots/KnifeCtrl.h"
#include "game/battle/zones/CircleDamageZoneCrtl.h"
#include "game/battle/zones/GemCollide.h"
#include "game/battle/zones/damageZoneCtrl.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"

using HeroSkillsTest = BattleTest;

TEST_F(HeroSkillsTest, HurtWhoComesNear) {
    for (const int skill :
         {8, 15, 22, 28, 29, 34, 36, 43, 50, 57, 64, 71, 78, 85, 92, 99, 106, 112, 113, 120, 127}) {
        GameCtrl& battle = beginEmpty();
        playerCtrl& hero = *playerCtrl::Instance;
        hero.RemoveSkill(1);
        std::vector<enemyCtrl*> around;
        // Eight enemies, one for each 45 degrees, so that a skill that flies in one direction
        // finds somebody too.
        for (int i = 0; i < 8; ++i) {
            around.push_back(&call(battle, {.enemyId = 1}));
            around.back()->maxHp = around.back()->curHp = 1e6f;
        }
        hero.addSkill(skill);
        const auto isHurt = [](const enemyCtrl* enemy) { return enemy->curHp < 1e6f; };
        bool isAnyHurt = false;  // not each bottle lands where somebody stands
        for (int second = 0; second < 30 && !isAnyHurt; ++second) {
            float degrees = 0.0f;
            // They walk on their own, so each second puts them back in the ring, 3 away from
            // wherever the hero is now.
            for (enemyCtrl* enemy : around)
                enemy->setPosition(hero.position() + direction(degrees += 45.0f) * 3.0f);
            world.run(1.0f);
            isAnyHurt = std::any_of(around.begin(), around.end(), isHurt);
        }
        EXPECT_TRUE(isAnyHurt) << skill;
    }
}

TEST_F(HeroSkillsTest, BottlesHurtWithinTheCircleToo) {
    GameCtrl& battle = beginEmpty();
    playerCtrl& hero = *playerCtrl::Instance;
    hero.addSkill(50);
    enemyCtrl& enemy = call(battle, {.enemyId = 1});
    enemy.maxHp = enemy.curHp = 1e6f;
    enemy.SetStop(9.0f);
    enemy.setPosition(hero.position() + Vec2{1.0f, 0.0f});
    world.run(0.1f);
    // Damage is booked under its source, here 3 for the puddle and 8 for the circle. Both have to
    // be above 0, so neither may keep the other from hurting the same enemy.
    constexpr int puddle = 9, bottles = 3, circle = 8;
    damageZoneCtrl* const ink = SpawnSkill<damageZoneCtrl>(puddle, enemy.position());
    ink->init(true, {.damage = 1.0f, .source = bottles}, 3.0f);
    world.run(2.0f);
    for (const int skill : {bottles, circle}) EXPECT_GT(hero.typeDamage[skill], 0.0) << skill;
}

namespace {
// Read from the table, so the tests still hold when the number of pieces changes there.
std::size_t shots(int skill) {
    return static_cast<std::size_t>(ExcelDB::Instance().SkillTable(skill)->BulletCount);
}
}  // namespace

TEST_F(HeroSkillsTest, AreLearnedWhileTheHeroIsDown) {
    beginEmpty();
    playerCtrl& hero = *playerCtrl::Instance;
    hero.addHp(-1e9f);
    for (const int skill : {3, 8, 15, 22, 28, 34, 50, 57, 63, 64, 78, 83, 91, 113, 120}) hero.addSkill(skill);
    world.run(0.5f);
    // Caught from the revival on, when the skills learned while the hero was down have to start
    // for the first time.
    const Log::Catcher log;
    hero.Revive(1.0f, false);
    world.run(1.0f);
    EXPECT_EQ(log.errors(), std::vector<std::string>());
    EXPECT_EQ(hero.object().findAllInChildren<GemCollide>().size(), shots(63));
}

TEST_F(HeroSkillsTest, TakeBackWhatStaysForGood) {
    const GameCtrl& battle = beginEmpty();
    playerCtrl& hero = *playerCtrl::Instance;
    // Knives and circles hang under the battle's bullets and seals under the hero, so each kind
    // has to be looked for in its own place.
    const auto knives = [&] { return battle.bullets->findAllInChildren<KnifeCtrl>().size(); };
    const auto seals = [&] { return hero.object().findAllInChildren<GemCollide>().size(); };
    const auto circles = [&] { return battle.bullets->findAllInChildren<CircleDamageZoneCrtl>().size(); };
    hero.addSkill(50);
    hero.addSkill(63);
    hero.addSkill(83);
    // One step lets the skills put out their pieces before the hero falls, so the revival meets
    // pieces that exist already.
    world.run(World::stepSeconds);
    hero.addHp(-1e9f);
    hero.Revive(1.0f, true);
    world.run(10.0f);
    EXPECT_EQ(knives(), shots(83));
    EXPECT_EQ(seals(), shots(63));
    // Falls once more, now with a look after half a second: what stays for good may be neither
    // lost nor doubled by a revival.
    hero.addHp(-1e9f);
    hero.Revive(1.0f, true);
    world.run(0.5f);
    EXPECT_EQ(knives(), shots(83));
    EXPECT_EQ(seals(), shots(63));
    EXPECT_EQ(circles(), 1u);
    // RemoveSkill takes the kind, where addSkill took the id of one of its stages: 50, 63 and 83
    // belong to the kinds 8, 9 and 12.
    hero.RemoveSkill(8);
    hero.RemoveSkill(9);
    hero.RemoveSkill(12);
    world.run(0.5f);
    EXPECT_EQ(knives(), 0u);
    EXPECT_EQ(seals(), 0u);
    EXPECT_EQ(circles(), 0u);
}

// Somebody tough right before the hero, who counts what hits him.
TEST_F(HeroSkillsTest, HitAsOftenAsTheyMay) {
    // The seconds belong to the hits: a circle that hurts early and then once a second makes 3
    // within 2.5 seconds. A longer run would count the next round as well.
    const std::tuple<const char*, int, float, int> cases[] = {
        {"five pencils, then they are sharpened", 85, 3.0f, 5},
        {"ten out of a box", 91, 6.0f, 10},
        {"hot air every half second while it lasts", 120, 2.5f, 3},
        {"one cut for each cast", 71, 1.6f, 1},
        {"a circle once a second", 50, 2.5f, 3},
    };
    for (const auto& [why, skill, seconds, hits] : cases) {
        GameCtrl& battle = beginEmpty();
        playerCtrl& hero = *playerCtrl::Instance;
        hero.RemoveSkill(1);
        enemyCtrl& enemy = call(battle, {.enemyId = 1});
        enemy.setPosition(hero.position() + hero.m_Direction);
        enemy.maxHp = enemy.curHp = 1e6f;
        enemy.pose(99.0f);
        hero.addSkill(skill);
        int counted = 0;
        for (float time = 0.0f, last = enemy.curHp; time < seconds; time += World::stepSeconds) {
            world.run(World::stepSeconds);
            // Counts the steps in which health fell and not how far, so two hits within the same
            // step are one.
            counted += enemy.curHp < last;
            last = enemy.curHp;
        }
        EXPECT_EQ(counted, hits) << why;
    }
}

TEST_F(HeroSkillsTest, AreTriedOneAfterTheOther) {
    beginEmpty();
    playerCtrl& hero = *playerCtrl::Instance;
    // 147 is the last stage, so the upgrade after it goes round to 141. AddNextSkill moves on to
    // the first stage of the next kind, from 141 round to 1 and then to 8.
    hero.addTestSkill(146);
    hero.UpgradeSkill();
    EXPECT_EQ(hero.skillList, std::vector{147});
    hero.UpgradeSkill();
    EXPECT_EQ(hero.skillList, std::vector{141});
    hero.AddNextSkill();
    EXPECT_EQ(hero.skillList, std::vector{1});
    hero.AddNextSkill();
    EXPECT_EQ(hero.skillList, std::vector{8});
}

TEST_F(HeroSkillsTest, DoWhatWeaponsAddToThem) {
    constexpr int pushes = 32, strongerAfterKill = 38;  // attributes
    for (const bool hasGift : {false, true}) {
        GameCtrl& battle = beginEmpty();
        playerCtrl& hero = *playerCtrl::Instance;
        hero.RemoveSkill(1);
        for (const int attribute : {pushes, strongerAfterKill})
            hero.InitAttr.set(attribute, hasGift ? 0.6f : 0.0f);
        const auto put = [&](float ahead, float health) -> enemyCtrl& {
            enemyCtrl& enemy = call(battle, {.enemyId = 1});
            enemy.setPosition(hero.position() + hero.m_Direction * ahead);
            enemy.maxHp = enemy.curHp = health;
            enemy.pose(99.0f);
            return enemy;
        };
        // The one in front has a single point of health and dies of the first quill. Whoever
        // stands behind is hurt if the quill flies on, which the attribute has to bring about.
        put(2.0f, 1.0f);
        const enemyCtrl& behind = put(4.0f, 1e6f);
        const Vec2 place = behind.position();
        hero.addSkill(1);
        world.run(1.2f);
        const bool isHit = behind.curHp < 1e6f;
        EXPECT_EQ(isHit, hasGift) << "a quill flies on after its first kill";
        // Quills are taken away before the push is tried, so that a move of the enemy comes from
        // skill 99.
        hero.RemoveSkill(1);
        hero.addSkill(99);
        world.run(1.5f);
        const bool isMoved = distance(behind.position(), place) > 0.3f;
        EXPECT_EQ(isMoved, hasGift) << "To and Fro pushes";
    }
}

TEST_F(HeroSkillsTest, LettersThatBurstReachFurtherThanTheyFly) {
    constexpr int fanMail = 14, bursting = 47;  // kind and attribute
    const auto& skills = ExcelDB::Instance().SkillTable();
    // Range and id come from the first entry of this kind, so the distance below follows the
    // table.
    const auto letters = std::ranges::find(skills, fanMail, &SkillTable::Type);
    for (const bool hasGift : {false, true}) {
        GameCtrl& battle = beginEmpty();
        playerCtrl& hero = *playerCtrl::Instance;
        hero.RemoveSkill(1);
        hero.InitAttr.set(bursting, hasGift ? 1.0f : 0.0f);
        enemyCtrl& enemy = call(battle, {.enemyId = 1});
        // Stands 1.5 beyond the range, out of reach for the letters themselves, so damage here has
        // to come from the burst.
        enemy.setPosition(hero.position() + hero.m_Direction * (letters->Range + 1.5f));
        enemy.maxHp = enemy.curHp = 1e6f;
        enemy.pose(99.0f);
        hero.addSkill(letters->Id);
        world.run(2.5f);
        EXPECT_EQ(enemy.curHp < 1e6f, hasGift);
    }
}
