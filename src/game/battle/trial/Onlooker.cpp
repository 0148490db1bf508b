/*
 * Measures step by step how a battle looks and feels to its player, and gathers it in one
 * Impressions. Monsters in view are counted first, as the parts about bosses and crowds need that
 * number. Cards, pauses, bosses and the dragon's lowest health are followed as long as play goes
 * on; crowds and wounds only until the battle sets m_IsEnd. Many values come from comparing this
 * step with what the last one left in the fields, so look has to be called once after each step,
 * with that step's length.
 */
#include "game/battle/trial/Onlooker.h"

#include <algorithm>
#include <utility>

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/cards/skillChoices.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/night/TowerModeGameCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
namespace {
constexpr float hurry = 5.0f;  // seconds between two cards
constexpr float samePause = 0.5f, hurriedPause = 8.0f;
constexpr int few = 10, hardlyAny = 5;  // monsters
constexpr float heroShock = 0.4f, dragonShock = 0.05f;
constexpr float firstMinute = 60.0f, lastHalfMinute = 30.0f;

// A running mean without a stored sum: a mean of 4 after one step and a value of 6 give 4 + 2 / 2
// = 5.
void addToMean(double& mean, int& count, double value) { mean += (value - mean) / ++count; }
}  // namespace

void Onlooker::look(const BaseGameCtrl& battle, float stepSeconds) {
    if (!BaseGameCtrl::isPlaying()) return;
    now += stepSeconds;
    const int inView = watchMonsters(battle);
    watchCards(battle);
    watchPauses(battle, stepSeconds);
    if (const DragonCtrl* const kettle = battle.m_DragonCtrl)
        seen.dragonLowest = std::min(seen.dragonLowest, kettle->curHp / kettle->maxHp);
    watchBosses(battle, inView, stepSeconds);
    if (battle.m_IsEnd) return;
    countView(battle, inView, stepSeconds);
    watchWounds(battle);
}

// Answers how many are in view.
int Onlooker::watchMonsters(const BaseGameCtrl& battle) {
    std::unordered_map<int, bool> alive;
    int inView = 0;
    for (const Object* child : battle.enemys->children()) {
        const enemyCtrl* const enemy = child->isActive() ? child->find<enemyCtrl>() : nullptr;
        if (!enemy || enemy->IsDead) continue;
        const bool isSeen = BaseGameCtrl::viewRect().contains(enemy->getCenterPos());
        alive.emplace(enemy->InsId, isSeen);
        inView += isSeen;
    }
    // Whoever stood there a step ago and is not among the living now counts as fallen, in or out
    // of view as he was at that last look. So standing may be replaced only after this loop.
    for (const auto& [id, wasSeen] : standing) seen.unseenKills += !wasSeen && !alive.contains(id);
    standing = std::move(alive);
    return inView;
}

void Onlooker::watchBosses(const BaseGameCtrl& battle, int inView, float stepSeconds) {
    for (const Object* child : battle.enemys->children()) {
        const enemyCtrl* const boss = child->isActive() ? child->find<enemyCtrl>() : nullptr;
        if (!boss || !boss->isBoss() || boss->IsDead || !boss->isNeededToWin()) continue;
        const bool isSeen = BaseGameCtrl::viewRect().contains(boss->getCenterPos());
        if (boss->m_IsEnd) {
            watchLast(isSeen, inView, stepSeconds);
            seen.bossSkills = boss->skillsUsed;
        } else if (isSeen || guests.contains(boss->InsId)) {
            // Once seen, a guest stays on the clock even out of view. Two of them at once for
            // three seconds make six guestSeconds.
            guests.insert(boss->InsId);
            seen.guestSeconds += stepSeconds;
        }
    }
    seen.guests = static_cast<int>(guests.size());
}

void Onlooker::watchLast(bool isSeen, int inView, float stepSeconds) {
    if (!isSeen && seen.bossSeconds == 0.0f) return;
    seen.bossSeconds += stepSeconds;
    // The boss himself is in inView, so isSeen counts as 1 or 0 here: 1 <= 1 is the boss alone,
    // and 0 <= 0, with him and all others out of view, counts as alone too.
    if (inView <= isSeen) seen.bossAlone += stepSeconds;
}

void Onlooker::countView(const BaseGameCtrl& battle, int inView, float stepSeconds) {
    if (inView > 0 && seen.firstMonster == 0.0f) seen.firstMonster = now;
    empty = inView > 0 ? 0.0f : empty + stepSeconds;
    // The wait for the first monster also builds up in empty, but is back at 0 in the step that
    // sets firstMonster, so it stays out of longestEmpty. longestThin has no such condition and
    // includes the opening.
    if (seen.firstMonster > 0.0f) seen.longestEmpty = std::max(seen.longestEmpty, empty);
    thin = inView >= hardlyAny ? 0.0f : thin + stepSeconds;
    seen.longestThin = std::max(seen.longestThin, thin);
    now < firstMinute ? addToMean(seen.inFirstMinute, stepsInFirstMinute, inView)
                      : addToMean(seen.afterIt, stepsAfterIt, inView);
    if (now >= firstMinute && inView < few) seen.quiet += stepSeconds;
    if (battle.gameTime > static_cast<float>(battle.stageTime) - lastHalfMinute)
        addToMean(seen.beforeTheBoss, stepsBeforeTheBoss, inView);
}

void Onlooker::watchCards(const BaseGameCtrl& battle) {
    const playerCtrl* const wren = playerCtrl::Instance;
    // Both levels begin at 1 and each further one is a card: hero level 3 and crystal level 2 make
    // 2 + 1 = 3. Two levels in one step pass the loop twice, and the second is a hurried one.
    const int cards = (wren ? wren->m_Level - 1 : 0) + battle.m_CrystalLv - 1;
    for (; seen.cards < cards; ++seen.cards) {
        if (seen.cards == 0) seen.firstCard = now;
        if (seen.cards == 1) seen.secondCard = now;
        seen.hurriedCards += now - lastCard < hurry;
        lastCard = now;
    }
}

// Nobody sees the pages of such a battle: what they have brought comes one after the other.
void Onlooker::watchPauses(const BaseGameCtrl& battle, float stepSeconds) {
    ExcelDB& tables = ExcelDB::Instance();
    int sum = 0;
    if (const playerCtrl* const wren = playerCtrl::Instance) {
        for (const int skill : wren->skillList) {
            const SkillTable& row = *tables.SkillTable(skill);
            sum += row.Level;
            if (seen.newForm == 0.0f && row.Level >= skillChoices::firstEvolved) seen.newForm = now;
            if (seen.lastForm == 0.0f && row.NextSkillId == 0) seen.lastForm = now;
        }
        for (const int habit : wren->passiveSkillList) sum += tables.PassiveSkillTable(habit)->Level;
    }
    for (const auto& [plan, times] : battle.side().dic_towerSkillTimes) sum += times;
    if (const TowerModeGameCtrl* const night = TowerModeGameCtrl::Instance) sum -= night->plansFollowed;
    if (!battle.m_IsEnd) seen.longestWait = std::max(seen.longestWait, now - lastTaken);
    const Choices& choices = battle.choices;
    const bool isOwed = !choices.skillUpgradeQuene.empty() || !choices.towerSkillUpgradeQuene.empty();
    owed = isOwed ? owed + stepSeconds : 0.0f;
    if (!battle.m_IsEnd) seen.latestCard = std::max(seen.latestCard, owed);
    // The new sum is kept even when it has fallen, but only a rise goes on as something taken.
    // longestWait above needs the old lastTaken, which the next line overwrites.
    if (std::exchange(taken, sum) >= sum) return;
    const float played = now - std::exchange(lastTaken, now);
    // Rises at most half a second apart belong to one pause, measured from the last rise: 20.0,
    // 20.3 and 20.6 are one, and the next at 27.0 is hurried, as 6.4 is below 8.
    if (played <= samePause) return;
    seen.hurriedPauses += seen.pauses++ > 0 && played < hurriedPause;
    seen.bossPauses += seen.bossSeconds > 0.0f;
}

// The first call only notes the share of health. Healing costs nothing but lifts the mark: from
// 0.7 up to 0.8 answers 0, then down to 0.7 answers 0.1. What is lost adds up until watchWounds
// clears it.
float Onlooker::Wounds::feel(const LivingObject& who) {
    const float share = who.maxHp > 0.0f ? std::max(who.curHp, 0.0f) / who.maxHp : 0.0f;
    const float loss = health < 0.0f ? 0.0f : std::max(health - share, 0.0f);
    health = share;
    lost += loss;
    return loss;
}

void Onlooker::watchWounds(const BaseGameCtrl& battle) {
    if (const playerCtrl* const wren = playerCtrl::Instance) {
        const float loss = hero.feel(*wren);
        seen.heroLost += loss;
        if (loss > 0.0f && seen.firstWound == 0.0f) seen.firstWound = now;
    }
    if (const DragonCtrl* const kettle = battle.m_DragonCtrl) dragon.feel(*kettle);
    // Losses are judged when the whole second changes: 0.25 at 12.2 and 0.2 at 12.9 make one shock
    // of the hero, but at 12.9 and 13.5 they make none.
    if (static_cast<int>(now) == second) return;
    second = static_cast<int>(now);
    seen.heroShocks += hero.lost >= heroShock;
    seen.dragonShocks += dragon.lost >= dragonShock;
    hero.lost = dragon.lost = 0.0f;
}
