/*
 * Finds for a card its one flag in the player's settings, then raises or reads it. Noting and
 * asking share the same lookup, so they agree on the place, and nothing here lowers a flag again.
 */
#include "game/battle/cards/heldCards.h"

#include "game/battle/cards/skillChoices.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/core/names/settings/heldCards.h"
#include "game/player/SettingMng.h"

namespace {
// Places begin at 1. Place 0 means no flag: raise() does nothing then, and isUp() says no.
struct Flag {
    int setting = 0, place = 0;

    void raise() const {
        if (place > 0 && !isUp()) SettingMng::SetFlag(setting, place, true);
    }
    bool isUp() const { return place > 0 && SettingMng::GetFlag(setting, place); }
};

// The flag belongs to the type or attribute, not to the level, so one star held makes the other
// stars of that skill count as held.
Flag flagOfSkill(int card) {
    const SkillTable* const skill =
        skillChoices::isActive(card) ? ExcelDB::Instance().SkillTable(card) : nullptr;
    if (skill) return {settings::skillsHeld, skill->Type};
    const PassiveSkillTable* const habit =
        skillChoices::isPassive(card) ? ExcelDB::Instance().PassiveSkillTable(card) : nullptr;
    return habit ? Flag{settings::habitsHeld, habit->AttrId} : Flag{};
}

// Card 32 gets place 32 of the first setting, card 33 place 1 of the next. Card 0 ends at place 0,
// which is no flag.
Flag flagOfPlan(int card) {
    constexpr int flags = 32;
    return {settings::plansHeld((card - 1) / flags), (card - 1) % flags + 1};
}
}  // namespace

void heldCards::noteSkill(int card) { flagOfSkill(card).raise(); }
bool heldCards::hasSkill(int card) { return flagOfSkill(card).isUp(); }
void heldCards::notePlan(int card) { flagOfPlan(card).raise(); }
bool heldCards::hasPlan(int card) { return flagOfPlan(card).isUp(); }
