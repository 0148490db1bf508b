/*
 * Keeps the arena team in the settings, one number for each place, and holds no copy of its own,
 * so that each question reads the present state. settingOf finds the setting of a place, chosen
 * reads it, placeOf searches through chosen, and toggle does the writing, for formFirst too.
 * Candidates come from the tables, limited by the highest stage reached; the last functions follow
 * the chains of skills to tell what the chosen habits open.
 */
#include "game/battle/arena/arenaTeam.h"

#include <algorithm>
#include <array>
#include <functional>
#include <limits>

#include "game/battle/arena/PvpPlayerCtrl.h"
#include "game/battle/cards/skillChoices.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/redDots/battles.h"
#include "game/core/names/settings/arena.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/skills.h"
#include "game/player/SettingMng.h"
#include "game/rules/parts/heroFigure.h"

namespace {
constexpr int bakehouse = 4;

// The place matters for habits and towers; there is one skill, so its place is ignored.
int settingOf(arenaTeam::Kind kind, int place) {
    switch (kind) {
        case arenaTeam::Skill:
            return settings::arenaSkill;
        case arenaTeam::Habit:
            return settings::arenaPassive(place);
        case arenaTeam::Tower:
            return settings::arenaTower(place);
    }
    return 0;
}

// Asked for id 0, this finds the first empty place, because chosen answers 0 there. -1 means that
// no place holds it.
int placeOf(arenaTeam::Kind kind, int id) {
    int place = 0;
    while (place < arenaTeam::places(kind) && arenaTeam::chosen(kind, place) != id) ++place;
    return place < arenaTeam::places(kind) ? place : -1;
}

template <class Rows, class Fits>
std::vector<int> openOnes(const Rows& rows, Fits fits) {
    const int reached = SettingMng::Get(settings::highestStageOrder);
    std::vector<int> open;
    for (const auto& row : rows) {
        if (row.UnlockLevel <= reached && fits(row)) open.push_back(row.Id);
    }
    return open;
}

int sizeOf(arenaTeam::Kind kind) {
    int taken = 0;
    for (int place = 0; place < arenaTeam::places(kind); ++place) taken += arenaTeam::chosen(kind, place) > 0;
    return taken;
}

std::vector<int> habits() {
    std::vector<int> chosen;
    for (int place = 0; place < arenaTeam::places(arenaTeam::Habit); ++place) {
        if (const int habit = arenaTeam::chosen(arenaTeam::Habit, place)) chosen.push_back(habit);
    }
    return chosen;
}

// The row of that level in the chain of a skill; none if it ends before.
const SkillTable* levelOf(int skill, int level) {
    // Gives the first row at that level or above, so a chain that begins higher answers with its
    // first row.
    const SkillTable* row = ExcelDB::Instance().SkillTable(skill);
    while (row && row->Level < level) row = ExcelDB::Instance().SkillTable(row->NextSkillId);
    return row;
}
}  // namespace

int arenaTeam::places(Kind kind) { return kind == Skill ? 1 : kind == Habit ? 2 : 3; }
// Negative settings read as empty too, so that everything else needs to compare with 0 alone.
int arenaTeam::chosen(Kind kind, int place) { return std::max(SettingMng::Get(settingOf(kind, place)), 0); }
bool arenaTeam::isIn(Kind kind, int id) { return placeOf(kind, id) >= 0; }

std::vector<int> arenaTeam::candidates(Kind kind) {
    ExcelDB& tables = ExcelDB::Instance();
    if (kind == Tower) return openOnes(tables.TowerInfoTable(), [](const auto&) { return true; });
    if (kind == Habit)
        return openOnes(tables.PassiveSkillTable(), [](const auto& row) { return row.Level == 1; });
    // Only first levels are offered, since the higher ones are reached through the habits.
    return openOnes(tables.SkillTable(), [](const SkillTable& row) {
        return row.Level == 1 && row.NoRand <= 0 && row.Id <= skills::lastOfHero;
    });
}

// With habits 12 and 0, toggling 15 fills the second place; toggling 12 then clears the first and
// leaves 15 where it is. With both places taken, a third habit changes nothing and gives false.
bool arenaTeam::toggle(Kind kind, int id) {
    const int former = placeOf(kind, id);
    const int place = former >= 0 ? former : placeOf(kind, 0);
    if (place < 0) return false;
    SettingMng::Set(settingOf(kind, place), former >= 0 ? 0 : id);
    return true;
}

int arenaTeam::size() {
    int taken = 0;
    for (const Kind kind : {Skill, Habit, Tower}) taken += sizeOf(kind);
    return taken;
}

bool arenaTeam::canGrow() {
    return std::ranges::any_of(std::array{Skill, Habit, Tower}, [](Kind kind) {
        // Where less is open than there are places, that is the limit: with two open towers, two
        // of three count as full.
        return sizeOf(kind) < std::min(places(kind), static_cast<int>(candidates(kind).size()));
    });
}

RED_DOT(redDots::arenaTeam) { return arenaTeam::canGrow(); }

void arenaTeam::formFirst() {
    // One thing chosen of any kind is enough to leave the team as the player has it.
    if (size() > 0) return;
    for (const Kind kind : {Skill, Habit, Tower}) {
        std::vector<int> open = candidates(kind);
        if (kind == Tower) {  // what was found last, beside the one for crowds
            constexpr int before = std::numeric_limits<int>::max();
            // Sorts from the highest id down, with the bakehouse ahead of all: 1, 4, 7, 10 becomes
            // 4, 10, 7, 1, and the first three are taken.
            std::ranges::sort(open, std::greater(),
                              [](int tower) { return tower == bakehouse ? before : tower; });
        }
        const std::size_t most = std::min(open.size(), static_cast<std::size_t>(places(kind)));
        for (std::size_t i = 0; i < most; ++i) toggle(kind, open[i]);
    }
}

int arenaTeam::reached(int skill) { return PvpPlayerCtrl::GetMaxSkill(skill, habits()); }

int arenaTeam::weaponSkill() {
    const EquipTable* const weapon = ExcelDB::Instance().EquipTable(heroFigure::weaponOf(0));
    return weapon ? weapon->SkillId : 0;
}

int arenaTeam::raisedBy(int habit, int level) {
    const PassiveSkillTable* const row = ExcelDB::Instance().PassiveSkillTable(habit);
    // The weapon's skill is asked first, so it is the answer when the habit would open both. A
    // skill of 0 or a chain that ends too early simply does not match.
    for (const int skill : {weaponSkill(), chosen(Skill, 0)}) {
        const SkillTable* const better = levelOf(skill, level);
        if (row && better && better->NeedAttr == row->AttrId) return skill;
    }
    return 0;
}
