/*
 * Answers questions about days, stages, unlocks and resistances from the config tables and the
 * player's settings. OnCreateRole alone writes something: the moment from which GetGameDay counts,
 * so it has to come first. The three GetStageUnlock lookups share one scan and differ only in the
 * table and in which rows count.
 */
#include <algorithm>
#include <cmath>

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/stageTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/attributes/elements.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/settings/skins.h"
#include "game/core/names/skills.h"
#include "game/core/names/tips/kinds.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/storedTimes.h"
#include "game/rules/GameMng.h"

namespace {
// The first row whose unlock level is that order.
template <class Row, class Condition>
int unlockedBy(const Table<Row>& rows, int order, Condition counts) {
    for (const Row& row : rows) {
        // An order of 0 or less matches nothing, so rows whose unlock level is 0 are not taken for
        // something that a stage opens.
        if (order > 0 && row.UnlockLevel == order && counts(row)) return row.Id;
    }
    return 0;
}
}  // namespace

// ---- days and stages ----

void GameMng::OnCreateRole() {
    // A second call keeps the first time, or the count of days would start over.
    if (storedTimes::get(settings::roleMade) <= 0) SettingMng::Set(settings::roleMade, TimeMng::Now());
}

int GameMng::GetGameDay() {
    const int secondDay = TimeMng::NextDay(storedTimes::get(settings::roleMade));
    // Two hours before secondDay this is -2/24 + 1 = 0.92, rounded up to day 1; six hours after
    // it, 1.25 gives day 2. The cast keeps the fraction that the rounding needs.
    return roundUp((static_cast<double>(TimeMng::Now()) - secondDay) / TimeMng::daySeconds + 1.0);
}

const StageTable* GameMng::GetStageByOrder(int order) {
    const Table<StageTable>& all = ExcelDB::Instance().StageTable();
    const StageTable* stage = all.find(1);
    // A road that leads back to itself has no more steps than there are stages.
    for (std::size_t steps = 0; stage && stage->Order != order; ++steps) {
        // With 3 stages at most 3 links are followed, then the search ends with none. A Next that
        // names no row ends it too.
        stage = steps < all.size() ? all.find(stage->Next) : nullptr;
    }
    return stage;
}

int GameMng::GetMapIdx(int stage) {
    // This takes the key of the stage's row, not its order as the lookups around it do.
    const StageTable* const row = ExcelDB::Instance().StageTable(stage);
    return row ? row->Map : 0;
}

int GameMng::GetStageUnlockTower(int stageOrder) {
    return unlockedBy(ExcelDB::Instance().TowerInfoTable(), stageOrder,
                      [](const TowerInfoTable&) { return true; });
}

int GameMng::GetStageUnlockSkill(int stageOrder) {
    return unlockedBy(ExcelDB::Instance().SkillTable(), stageOrder, [](const SkillTable& skill) {
        // Higher levels, ids past the hero's last and rows with NoRand above 0 are passed over,
        // even where their unlock level fits.
        return skill.Id <= skills::lastOfHero && skill.Level == 1 && skill.NoRand <= 0;
    });
}

int GameMng::GetStageUnlockPassiveSkill(int stageOrder) {
    return unlockedBy(ExcelDB::Instance().PassiveSkillTable(), stageOrder,
                      [](const PassiveSkillTable& skill) { return skill.Level == 1; });
}

std::string GameMng::GetResistString(std::string_view enemyResistance) {
    std::string all;
    for (const std::vector<double>& row : numberRows(enemyResistance, 2)) {
        // A resistance of 20 is shown as "-20" percent, since it takes that much off the damage;
        // -10 becomes "+10". The sign is put in front by hand, hence the absolute value.
        const int element = cutToZero(row[0]) - attributes::resisted(0), percent = cutToZero(row[1]);
        const std::string text =
            LocalLanguage::GetTips(tips::damageName(element)) + "\u00A0" +
            localNumbers::percent((percent > 0 ? "-" : "+") + std::to_string(std::abs(percent)));
        const auto color = static_cast<std::size_t>(element - 1);  // huge below it
        if (!all.empty()) all += "   ";
        // An element without a colour in the list keeps its plain text, so nothing is read past
        // the end.
        all += color < Config::DamageTypeColor.size()
                   ? Util::GetRichText(text, Config::DamageTypeColor[color])
                   : text;
    }
    return all;
}

std::vector<int> GameMng::GetDressUpReplaceSkillList() {
    std::vector<int> skills;
    for (int slot = 0; slot < 3; ++slot) {
        // Slots without a choice are left out, so a place in the answer does not tell the slot.
        if (const int skill = SettingMng::Get(settings::skinSkill(slot)); skill != 0) skills.push_back(skill);
    }
    return skills;
}
