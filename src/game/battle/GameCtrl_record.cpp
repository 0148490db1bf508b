/*
 * Turns the running battle into a JsonRecord and a record back into a battle, so that a player can
 * go on where he stopped. On the way out, writeGameData has record() fill lastRecord, turns that
 * into text and hands it to CacheUserData. On the way back, recordOfThisStage lets a record
 * through if it belongs to the present fight, and LoadGame spreads it over hero, dragon, towers,
 * monsters and choices. LoadGame sets the clock first, since the waves and the lists of boss times
 * are measured against it. A field added on one side needs its counterpart on the other.
 */
#include <algorithm>
#include <array>

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/stage/DropObject.h"
#include "game/battle/stage/JsonRecord.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/items.h"
#include "game/core/names/orbs.h"
#include "game/growth/PlayerAttr.h"
#include "game/player/CacheUserData.h"
#include "game/rules/tasks/dailyErrands.h"

namespace {
// Whoever has one slot left can take two new cards as an errand begins.
void fillSlots(std::vector<int>& slots, const std::vector<int>& skills) {
    // Short lists are filled up with zeros, long ones are never cut: were MaxSkillCount 4, {7, 56}
    // would become {7, 56, 0, 0}, while a list of five would stay at five.
    slots = skills;
    slots.resize(std::max<std::size_t>(skills.size(), playerCtrl::MaxSkillCount));
}

// Habits give theirs again as they are learned anew.
constexpr std::array keptGifts{BattleGift::Pet, BattleGift::SecondWind};

// The source is stored as the plain number of its BattleGift, so renumbering that enum would
// change what records already saved mean.
void listGiven(std::vector<GivenAttribute>& all) {
    all.clear();
    for (const BattleGift gift : keptGifts)
        PlayerAttr::Instance().gift(gift).forEach(
            [&](int attribute, float value) { all.push_back({static_cast<int>(gift), attribute, value}); });
}

// The same list of sources decides here as in listGiven. An entry from another source, or with a
// number that is no longer in keptGifts, is passed over and not given twice.
void giveAgain(playerCtrl& hero, const std::vector<GivenAttribute>& given) {
    for (const auto& [gift, attribute, value] : given) {
        if (std::ranges::count(keptGifts, static_cast<BattleGift>(gift)) > 0)
            hero.AddBattleAttr(static_cast<BattleGift>(gift), attribute, value, true);
    }
}

// Looks at direct children only. Inactive ones are left out, so that nothing already put away
// comes back after a restart.
void listItems(const Object& parent, std::vector<LyingItem>& all) {
    for (const Object* object : parent.children()) {
        if (const DropObject* const drop = object->isActive() ? object->find<DropObject>() : nullptr)
            all.push_back(drop->record());
    }
}

// Hands out the string that is there, old content included, or puts an empty one in its place.
// Afterwards the optional holds a value, and the reference stays good until that is reset.
std::string& roomOf(std::optional<std::string>& text) { return text ? *text : text.emplace(); }
}  // namespace

// ---- writing ----

// A weapon that is lent lies there only at the beginning: until it is fetched, the battle begins anew.
void GameCtrl::writeGameData() {
    // Leaving here touches neither lastRecord nor the cache, so whatever was saved before stays as
    // it was.
    if (isExperience) return;
    record(lastRecord);
    writeRecord(lastRecord, writtenRecord);
    CacheUserData::UpdateGameData(writtenRecord);
}

void GameCtrl::ClearGameData() {
    BaseGameCtrl::ClearGameData();
    // Otherwise the next record could still list monsters of the battle that is over.
    spawnedSpecEnemylst.clear();
    CacheUserData::UpdateGameData("");
}

// Over the one before, whose texts and lists lend their memory.
void GameCtrl::record(JsonRecord& now) const {
    now.diff = diff();
    now.stage = stage();
    now.stageType = stageType();
    now.goldCount = GetItem(items::gold);
    now.foundCount = GetItem(DailyErrand::treasureOf(stage()));
    now.crystalCount = GetItem(items::ink);
    now.gameTime = gameTimeInt;
    // Measured at the whole second, not at the exact time, because LoadGame sets gameTime to this
    // same second before the waves go on.
    now.lateRows = waves.lateRows(static_cast<float>(gameTimeInt));
    now.luck = luck;
    now.adsCount = choices.adsCount;
    now.adsCountTower = choices.adsCountTower;
    now.refreashCount = choices.refreshCount;
    now.reBornCount = m_RebornCount;
    now.isNearlyWon = m_ReadyToEnd;
    // The dragon may be dead before the phase says so. Either sign counts, and loadDragon then
    // lets it die again.
    now.isLost = phase == Phase::Lost || (m_DragonCtrl && m_DragonCtrl->IsDead);
    now.crystalLv = m_CrystalLv;
    // Without a hero this whole block is skipped, and these fields keep what the former record
    // held.
    if (const playerCtrl* const hero = playerCtrl::Instance) {
        // A fallen hero is written down with full health: at curHp 0 and maxHp 120 the record says
        // 120. Halves go to the even number, so 42.5 becomes 42.
        now.hp = roundHalfEven(hero->curHp > 0.0f ? hero->curHp : hero->maxHp);
        now.level = hero->m_Level;
        now.exp = roundHalfEven(hero->m_Exp);
        fillSlots(now.skills, hero->skillList);
        fillSlots(now.passiveSkills, hero->passiveSkillList);
        now.kills = hero->countedKills();
        now.lives = hero->InitAttr[attributes::lives];
        listGiven(now.given);
        writePairs(hero->typeDamage, roomOf(now.typeDamage));
    }
    // In the ring these fields are left alone, and LoadGame skips loadDragon for the same fight.
    if (!PoolMng::battle.is(Fight::Ring)) recordDragonAndTowers(now);
    // Goes in whole, spent rows too; loadMonsters sorts those out.
    now.toSpawnEnemy = waves.SpawnEnemyList;
    now.spawnedSpecEnemy.clear();
    // Entries may be null once a monster is gone. The others keep level, health and loot, so that
    // a wounded one does not come back whole.
    for (const enemyCtrl* enemy : spawnedSpecEnemylst) {
        if (enemy)
            now.spawnedSpecEnemy.push_back(
                {enemy->m_EnemyId, enemy->m_EnemyLevel, enemy->curHp, enemy->m_DropObjects, enemy->m_IsEnd});
    }
    now.lyingItems.clear();
    listItems(*drops, now.lyingItems);
    if (const playerCtrl* const hero = playerCtrl::Instance)  // what flies to him has not arrived
        listItems(hero->object(), now.lyingItems);
    now.skillUpgradeQuene = choices.left(false);
    now.towerSkillUpgradeQuene = choices.left(true);
    now.keptCards = choices.keptCards;
    now.keptPlans = choices.keptPlans;
}

// Dragon and towers are independent: without a dragon the towers and their damage are still
// written.
void GameCtrl::recordDragonAndTowers(JsonRecord& now) const {
    if (const DragonCtrl* const dragon = m_DragonCtrl) {
        now.dragonHp = roundHalfEven(dragon->curHp);
        now.dragonOver = roundHalfEven(dragon->curAtkOver);
        now.InvincibTimes = roundHalfEven(dragon->InvincibleTimes);
        now.ReviveAtkTimes = dragon->ReviveAtkTimes;
        now.totalKillEnemy = dragon->TotalKillEnemy;
    }
    writePairs(side().dic_towerSkillTimes, roomOf(now.dic_towerSkillTimes));
    writePairs(statistics.towerDamage, roomOf(now.towerDamage));
    writeTowers(roomOf(now.buildTowers));
}

// ---- reading ----

// Whoever sets out for another stage leaves the old one behind.
std::optional<JsonRecord> GameCtrl::recordOfThisStage() const {
    // Gives nothing both when no record is saved and when the saved one belongs to another fight,
    // so the caller need not tell the two apart.
    const std::optional<JsonRecord> record = JsonRecord::saved();
    return record && record->fight() == PoolMng::battle.fight ? record : std::nullopt;
}

void GameCtrl::LoadGame(const JsonRecord& record) {
    gameTimeInt = std::max(record.gameTime, 0);
    gameTime = static_cast<float>(gameTimeInt);
    earnChests();  // at once: the clock may stand for the last boss
    choices.adsCount = record.adsCount;
    choices.adsCountTower = record.adsCountTower;
    choices.refreshCount = record.refreashCount;
    m_RebornCount = record.reBornCount;
    m_CrystalLv = std::max(record.crystalLv, 1);
    if (playerCtrl* const hero = playerCtrl::Instance) {
        hero->AddEnemyKill(record.kills);
        // Must come before goOnWithTryPet, which takes the pet's gifts as the sign that the pet
        // was accepted.
        giveAgain(*hero, record.given);
        hero->ReloadData(record.hp, record.level, record.exp, record.skills, record.passiveSkills,
                         record.typeDamage.value_or(""));
        // Zero is a real count and is restored; a negative one leaves the hero with what he began
        // with.
        if (record.lives >= 0.0f) hero->InitAttr.set(attributes::lives, record.lives);
        goOnWithTryPet();
    }
    statistics.ReloadTowerDamage(record.towerDamage.value_or(""));
    if (!PoolMng::battle.is(Fight::Ring)) loadDragon(record);
    ReloadTowers(record.dic_towerSkillTimes.value_or(""), record.buildTowers.value_or(""));
    loadMonsters(record);
    // An item that the tables do not know is left out, and a heap of less than one counts as one.
    for (const LyingItem& item : record.lyingItems)
        if (ExcelDB::Instance().ItemTable(item.ItemId))
            DropItem(item.ItemId, {item.X, item.Y}, item.Count,
                     {.isFromElite = item.isFromElite, .liesThere = true, .heap = std::max(item.Heap, 1)});
    // Strictly earlier, so what is due in this very second still comes: at 300, an entry of 240
    // goes, while 300 and 360 stay.
    const auto isOver = [this](int second) { return second < gameTimeInt; };
    std::erase_if(m_BossTime, isOver);
    std::erase_if(m_ScaleTime, isOver);
    // As they were: what raises gains has done so before.
    TempItems[DailyErrand::treasureOf(stage())] = static_cast<float>(std::max(record.foundCount, 0));
    // Written straight into TempItems, replacing what is there, and never below zero.
    TempItems[items::gold] = static_cast<float>(std::max(record.goldCount, 0));
    TempItems[items::ink] = static_cast<float>(std::max(record.crystalCount, 0));
    OwnCrystal(0);
    choices.keptCards = record.keptCards;
    choices.keptPlans = record.keptPlans;
    choices.chooseLater(record.skillUpgradeQuene, record.towerSkillUpgradeQuene);
    keepLuck(record.luck);
}

// No health and no defeat means that the record knows nothing of a dragon, and the new one stays
// as it is. With isLost set, even a health of 0 is taken over, since the dragon is to die at the
// end.
void GameCtrl::loadDragon(const JsonRecord& record) const {
    DragonCtrl* const dragon = m_DragonCtrl;
    if (!dragon || (record.dragonHp <= 0 && !record.isLost)) return;
    dragon->goOnWith(record.dragonHp);
    dragon->curAtkOver = static_cast<float>(record.dragonOver);
    dragon->ReLoadInvincibStatus(record.InvincibTimes);
    dragon->ReviveAtkTimes = record.ReviveAtkTimes;
    dragon->TotalKillEnemy = record.totalKillEnemy;
    dragon->showBars(true);
    if (record.isLost) dragon->die();  // once more, and the player is asked once more
}

void GameCtrl::loadMonsters(const JsonRecord& record) {
    for (const SpawnedSpecEnemy& enemy : record.spawnedSpecEnemy) {
        // One call for each, since every one has its own health and loot.
        MakeEnemys({enemy.EnemyId, enemy.EnemyLevel, 1, enemy.FallingObjects, enemy.isEnd, enemy.Hp, true});
    }
    waves.SpawnEnemyList = record.toSpawnEnemy;
    // Rows without monsters left, or without a positive interval, go before the waves read the
    // list: one with SpawnCount 0 is erased, one with SpawnCount 3 and Interval 0.5 stays.
    std::erase_if(waves.SpawnEnemyList,
                  [](const ToSpawnEnemy& row) { return row.Interval <= 0.0f || row.SpawnCount <= 0; });
    waves.goOnAt(gameTime, m_IsEnd, record.lateRows);
    if (!record.isNearlyWon) return;
    // After goOnAt, not before, so that the waves are at rest in the end: nothing more is to come
    // in a battle that is nearly won.
    m_ReadyToEnd = m_IsEnd = true;
    waves.stop();
}
