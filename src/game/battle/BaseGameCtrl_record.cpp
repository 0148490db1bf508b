/*
 * Writes the battle's record at fitting moments and puts parts of it back. Requests to record are
 * gathered and carried out a moment later, and are held back while the player has a choice open,
 * since that choice is not kept. Towers are written as a short text that ReloadTowers takes apart
 * again and builds from. Luck is restored together with the time played, so chance goes on in the
 * same way from the same record.
 */
#include <algorithm>
#include <utility>

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/player/CacheUserData.h"
#include "game/player/TimeMng.h"

void BaseGameCtrl::keepLuck(int ofRecord) {
    if (ofRecord == 0) return;  // an old one lacks it
    luck = ofRecord;
    // The seed is the luck plus the whole seconds played: 500 and 12.7 seconds give 512. The game
    // time must therefore be restored before this call.
    chance() = Random(static_cast<std::uint64_t>(luck) + static_cast<std::uint64_t>(gameTime));
}

// Towers may go on learning behind the result: that is no battle to come back to.
void BaseGameCtrl::RecordGame() {
    // The exchange lets just the first of several requests start the timer; the others are covered
    // by the same write. The phase is tested first, so a finished battle doesn't leave the mark
    // set.
    if (phase == Phase::Over || std::exchange(isRecordDue, true)) return;
    after(0.0f, [this] {
        // The mark is taken back even if nothing gets written, or no later request could start a
        // timer again.
        const bool isDue = std::exchange(isRecordDue, false);
        if (isDue && choices.ScrollPanelCount == 0) writeGameData();  // else as soon as the player has chosen
    });
}

void BaseGameCtrl::RecordGameByTowerUp() {
    if (!TimeMng::IsCanRecordByTower()) return;
    CacheUserData::UpdateLastTowerUpTimes(TimeMng::Now());
    RecordGame();
}

// Whoever comes back goes on where he was, and not some seconds before. What he is being asked would be lost.
void BaseGameCtrl::recordLeaving() {
    // A hold by anyone but the player or the server is taken for an open question.
    const bool isAsked =
        std::ranges::any_of(holds, [](Hold by) { return by != Hold::Player && by != Hold::Server; });
    if (gameTime > 0.0f && !isEnding() && !isAsked && choices.ScrollPanelCount == 0) writeGameData();
}

void BaseGameCtrl::goOnWith(enemyCtrl& enemy, float hp) {
    // A recorded health of 900 with a maximum of 800 becomes 800, so the bar's share stays at 1 or
    // below.
    enemy.curHp = std::min(hp, enemy.maxHp);
    BossHpChange(enemy.InsId, enemy.curHp / enemy.maxHp);
}

// Each tower becomes ground|tower|health, with commas between the entries. Grounds without a tower
// are left out.
void BaseGameCtrl::writeTowers(std::string& built) const {
    built.clear();
    for (const auto& [ground, object] : side().buildTowers) {
        const TowerCtrl* const tower = object ? object->find<TowerCtrl>() : nullptr;
        if (!tower) continue;
        if (!built.empty()) built += ',';
        built.append(std::to_string(tower->m_TowerIndex)).append(1, '|');
        built.append(std::to_string(tower->m_TowerId)).append(1, '|');
        built.append(std::to_string(tower->healthToKeep()));
    }
}

void BaseGameCtrl::ReloadTowers(const std::string& cards, const std::string& built) {
    // The card counts come before the towers, because BuildTower asks on a reload which skills
    // have been taken.
    for (const std::vector<double>& entry : numberRows(cards, 2)) {
        const int skill = static_cast<int>(entry[0]);
        if (ExcelDB::Instance().TowerSkillTable(skill))
            side().dic_towerSkillTimes[skill] = static_cast<int>(entry[1]);
    }
    for (const std::vector<double>& entry : numberRows(built, 3)) {
        const int ground = static_cast<int>(entry[0]), type = static_cast<int>(entry[1]);
        // Entries on a ground beyond the open ones or with an unknown tower are passed over, so
        // GroundCount must be set before.
        const bool isThere =
            ground >= 0 && ground < side().GroundCount && ExcelDB::Instance().TowerInfoTable(type);
        if (isThere) BuildTower(true, ground, type, static_cast<int>(entry[2]), true);
    }
}
