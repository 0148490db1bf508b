#include <cmath>
#include <utility>

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/configdb/ExcelDB.h"

namespace {
// A damage can pass what an int holds.
template <class Number>
std::string listText(const OrderedMap<int, Number>& entries) {
    std::string text;
    for (const auto& [key, value] : entries) {
        if (!text.empty()) text += ',';
        text += std::to_string(key) + '|' + std::to_string(std::llrint(value));
    }
    return text;
}
}  // namespace

void BaseGameCtrl::RecordGame() {
    if (std::exchange(isRecordDue, true)) return;
    after(0.0f, [this] {
        const bool isDue = std::exchange(isRecordDue, false);
        if (isDue && ScrollPanelCount == 0) writeGameData();  // else as soon as the player has chosen
    });
}

void BaseGameCtrl::keepOffer(const std::vector<int>& cards, bool isForTowers) {
    std::deque<int>& queue = isForTowers ? towerSkillUpgradeQuene : skillUpgradeQuene;
    (isForTowers ? keptPlans : keptCards) = cards;
    queue.push_front(oneLevel);
    writeGameData();
    queue.pop_front();
    takeKeptOffer(isForTowers);
}

std::vector<int> BaseGameCtrl::takeKeptOffer(bool isForTowers) {
    return std::exchange(isForTowers ? keptPlans : keptCards, {});
}

std::string BaseGameCtrl::takenCards() const { return listText(side().dic_towerSkillTimes); }
std::string BaseGameCtrl::damageText(const OrderedMap<int, double>& damage) { return listText(damage); }

std::string BaseGameCtrl::builtTowers() const {
    std::string built;
    for (const TowerCtrl* tower : side().standing()) {
        if (!built.empty()) built += ',';
        built += std::to_string(tower->m_TowerIndex) + '|' + std::to_string(tower->m_TowerId) + '|' +
                 std::to_string(roundHalfEven(tower->curHp));
    }
    return built;
}

void BaseGameCtrl::chooseLater(const std::vector<int>& skills, const std::vector<int>& towerSkills) {
    constexpr int mostOfScroll = 5;
    const auto isKnown = [](int asked) { return asked == oneLevel || (asked > 0 && asked <= mostOfScroll); };
    std::ranges::copy_if(skills, std::back_inserter(skillUpgradeQuene), isKnown);
    std::ranges::copy_if(towerSkills, std::back_inserter(towerSkillUpgradeQuene), isKnown);
    checkSoon();
}

void BaseGameCtrl::ReloadTowers(const std::string& cards, const std::string& built) {
    for (const std::vector<double>& entry : numberRows(cards, 2)) {
        const int skill = static_cast<int>(entry[0]);
        if (ExcelDB::Instance().TowerSkillTable(skill))
            side().dic_towerSkillTimes[skill] = static_cast<int>(entry[1]);
    }
    for (const std::vector<double>& entry : numberRows(built, 3)) {
        const int ground = static_cast<int>(entry[0]), type = static_cast<int>(entry[1]);
        const bool isThere =
            ground >= 0 && ground < side().GroundCount && ExcelDB::Instance().TowerInfoTable(type);
        if (isThere) BuildTower(true, ground, type, static_cast<int>(entry[2]), true);
    }
}
