/*
 * Turns rows of the skill and tower tables into what a card shows: name, quality, and the number
 * that changes. For the hero's skills, change() compares a row with the one named by its
 * PreSkillId and picks a single difference, while whole() describes an active skill by itself. For
 * towers, givenBy() reads the attributes of a card, jewels included, and the effect text and the
 * changed attribute are both built on it. Rows that are missing lead to empty results or zero.
 */
#include "game/ui/battle/skillLooks.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/cards/skillChoices.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/stageTables.h"
#include "game/configdb/towerModeTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/Util.h"
#include "game/core/language/GString.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/elements.h"
#include "game/core/names/attributes/gains.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/attributes/towers.h"
#include "game/core/names/pickups.h"
#include "game/core/names/skills.h"
#include "game/core/names/tips/cards.h"
#include "game/core/names/tips/counts.h"
#include "game/growth/PlayerAttr.h"

namespace {
constexpr int tea = 1, passive = 2, active = 3, evolved = 5, evolvedTwice = 6;  // qualities
constexpr std::size_t places = 3;                                               // of numbers in a text

// Levels up to lastStar are ordinary stars; the next one is the first evolution, and whatever lies
// above counts as the second.
int activeQuality(int level) {
    if (level <= skillLooks::lastStar) return active;
    return level == skillLooks::lastStar + 1 ? evolved : evolvedTwice;
}

// Attributes and how much a card gives of each. A jewel may give its own percent instead.
std::vector<std::vector<double>> givenBy(const TowerSkillTable& card) {
    std::vector<std::vector<double>> given = numberRows(card.Attr, 2);
    const std::vector<std::vector<double>> jewel = numberRows(card.GemBonusId, 2);
    // Without a jewel, or with an index outside the rows, the card's own values stand.
    if (jewel.empty() || jewel[0][1] < 0.0 || jewel[0][1] >= static_cast<double>(given.size())) return given;
    const float more = TowerMng::GetTowerAttr(card.AdditionId).Attr(static_cast<int>(jewel[0][0])) - 1.0f;
    // The attribute is a factor: 1.25 leaves 0.25 and so writes 25 over the card's value. A factor
    // below 1 changes nothing.
    if (more >= 0.0f) given[static_cast<std::size_t>(jewel[0][1])][1] = roundHalfEven(more * 100.0f);
    return given;
}
}  // namespace

skillLooks::Skill skillLooks::skill(int id) {
    ExcelDB& tables = ExcelDB::Instance();
    if (skillChoices::isActive(id)) {
        const SkillTable* const row = tables.SkillTable(id);
        return row ? Skill{row->Name, row->Des, row->Level, activeQuality(row->Level)} : Skill{};
    }
    if (skillChoices::isPassive(id)) {
        const PassiveSkillTable* const row = tables.PassiveSkillTable(id);
        return row ? Skill{row->Name, row->Des, row->Level, passive} : Skill{};
    }
    const ItemTable* const row = tables.ItemTable(items::tea);
    // Ids that are neither active nor passive are shown as tea from skillChoices::tea upwards;
    // lower ones give an empty Skill.
    return row && id >= skillChoices::tea ? Skill{row->Name, row->Des, 1, tea} : Skill{};
}

// ---- in numbers ----

namespace {
// Zero counts as a gain and becomes "+0".
std::string withSign(const std::string& number) { return number.starts_with('-') ? number : "+" + number; }
std::string inSeconds(float time) { return LocalLanguage::GetTipsFormat(tips::seconds, time); }
// Small ones have a decimal, so that no card promises nothing.
std::string percent(float share) {
    const float number = share * 100.0f;
    // A share of 0.004 becomes +0.4 percent, where whole numbers would show +0. From one percent
    // on it is rounded to a whole number, a half going to the even side: 0.125 gives +12.
    return localNumbers::percent(withSign(std::abs(number) < 1.0f
                                              ? localNumbers::text(std::round(number * 10.0f) / 10.0f)
                                              : std::to_string(roundHalfEven(number))));
}

// Some attributes count percents and say so in their names, for lists. On a card the number says it.
constexpr std::string_view countsPercents = "(%)";

// "Speed (%)" becomes "Speed". The spaces go after the suffix, since one may stand before it. An
// unknown attribute has an empty name.
std::string nameOf(int attribute) {
    const AttrTable* const row = ExcelDB::Instance().AttrTable(attribute);
    std::string_view name = row ? std::string_view(row->Name) : "";
    if (name.ends_with(countsPercents)) name.remove_suffix(countsPercents.size());
    while (name.ends_with(' ')) name.remove_suffix(1);
    return std::string(name);
}

// One shot at once is nothing to tell: then the number compares better that its hits will show.
skillLooks::Change firstStar(const SkillTable& skill) {
    if (skill.BulletCount > 1)
        return {LocalLanguage::GetTips(tips::atOnce), "", std::to_string(skill.BulletCount)};
    const float damage = skill.Damage * PlayerAttr::Instance().Attr(attributes::attack);
    return {LocalLanguage::GetTips(tips::force), "", Util::FormatNum(roundHalfEven(damage))};
}

// Without a cooldown the skill never pauses; the storm counts as endless whatever its cooldown.
bool isEndless(const SkillTable& skill) { return skill.Cd <= 0.0f || skill.Id == skillChoices::storm; }

// Whatever differs first is what the player will notice.
skillLooks::Change activeChange(const SkillTable& next) {
    const SkillTable* const now = ExcelDB::Instance().SkillTable(next.PreSkillId);
    if (!now) return firstStar(next);
    if (next.BulletCount > now->BulletCount)
        return {LocalLanguage::GetTips(tips::atOnce), std::to_string(now->BulletCount),
                std::to_string(next.BulletCount)};
    // Must come before the comparison of durations, or a skill that has just become endless would
    // be shown with a number of seconds.
    if (isEndless(next) && !isEndless(*now))
        return {LocalLanguage::GetTips(tips::lasts), inSeconds(now->Duration),
                LocalLanguage::GetTips(tips::always)};
    // Unlike the other tests this one also reports a decrease.
    if (next.Duration != now->Duration)
        return {LocalLanguage::GetTips(tips::lasts), inSeconds(now->Duration), inSeconds(next.Duration)};
    if (next.Penetrate > now->Penetrate)
        return {nameOf(attributes::pierced), std::to_string(now->Penetrate), std::to_string(next.Penetrate)};
    if (next.Scale > now->Scale) {
        const auto size = [](float scale) {
            return localNumbers::percent(std::to_string(roundHalfEven(100.0f * scale)));
        };
        return {nameOf(attributes::size), size(now->Scale), size(next.Scale)};
    }
    // Damage from 12 to 15 reads as +25 percent. The lower bound keeps a former damage of zero
    // from dividing by zero.
    return {LocalLanguage::GetTips(tips::force), "",
            percent(next.Damage / std::max(now->Damage, 0.01f) - 1.0f)};
}

std::string amount(int attribute, float value) {
    const AttrTable* const row = ExcelDB::Instance().AttrTable(attribute);
    // Rates are stored as shares, so 0.05 reads +5 percent. Other attributes are printed as they
    // are, and a 5 gets its percent sign only if the name ends in one.
    if (row && row->IsRate >= 1) return percent(value);
    const std::string number = withSign(localNumbers::text(value));
    return row && row->Name.ends_with(countsPercents) ? localNumbers::percent(number) : number;
}

skillLooks::Change passiveChange(const PassiveSkillTable& next) {
    const PassiveSkillTable* const now = ExcelDB::Instance().PassiveSkillTable(next.PreSkillId);
    // This value would mean little on a card, so it is told as the seconds that the hero's own
    // code derives from it.
    if (next.AttrId == attributes::letterReach)
        return {LocalLanguage::GetTips(tips::allLettersEvery),
                now ? inSeconds(playerCtrl::secondsToTidy(*now)) : "",
                inSeconds(playerCtrl::secondsToTidy(next))};
    const auto text = [&next](float value) {
        // Up to lastOfShare the id alone decides that the value is a share; the attribute table is
        // not asked.
        return next.Id <= skills::lastOfShare ? percent(value) : amount(next.AttrId, value);
    };
    // The first level has no predecessor, and its old value stays empty.
    return {nameOf(next.AttrId), now ? text(now->Value) : "", text(next.Value)};
}
}  // namespace

skillLooks::Change skillLooks::change(int skill) {
    ExcelDB& tables = ExcelDB::Instance();
    const SkillTable* const active = skillChoices::isActive(skill) ? tables.SkillTable(skill) : nullptr;
    if (active) return activeChange(*active);
    const PassiveSkillTable* const passive =
        skillChoices::isPassive(skill) ? tables.PassiveSkillTable(skill) : nullptr;
    return passive ? passiveChange(*passive) : Change{};
}

// For an active skill the earlier star is ignored, so an evolved one shows its shots or force
// instead of a gain. Passive skills are told as in change().
skillLooks::Change skillLooks::whole(int skill) {
    const SkillTable* const active =
        skillChoices::isActive(skill) ? ExcelDB::Instance().SkillTable(skill) : nullptr;
    return active ? firstStar(*active) : change(skill);
}

// ---- towers ----

int skillLooks::changedAttribute(const TowerSkillTable& card) {
    const std::vector<std::vector<double>> given = givenBy(card);
    return given.empty() ? 0 : static_cast<int>(given[0][0]);
}

std::string skillLooks::resistancesHere() {
    ExcelDB& tables = ExcelDB::Instance();
    // A stage without a row has an empty text, which resistanceHere() then reads as no resistance.
    const auto of = [](const auto* stage) { return stage ? stage->EnemyResistance : ""; };
    return PoolMng::battle.is(Fight::Night) ? of(tables.TMStageTable(BaseGameCtrl::stage()))
                                            : of(tables.StageTable(BaseGameCtrl::stage()));
}

// The first row that fits the element wins, and decimals are cut off.
int skillLooks::resistanceHere(int element) {
    for (const std::vector<double>& row : numberRows(resistancesHere(), 2)) {
        if (attributes::elementOfResistance(static_cast<int>(row[0])) == element)
            return static_cast<int>(row[1]);
    }
    return 0;
}

// Values are multiplied before they go into the text: 25 taken twice reads 50. No more than three
// are used, and places without a value stay empty.
std::string skillLooks::towerEffect(const TowerSkillTable& card, int times) {
    std::array<std::string, places> texts;
    const std::vector<std::vector<double>> given = givenBy(card);
    for (std::size_t i = 0; i < std::min(given.size(), places); ++i)
        texts[i] = localNumbers::text(static_cast<float>(given[i][1] * times));
    return given.empty() ? std::string(card.Des) : GString::Format(card.Des, texts[0], texts[1], texts[2]);
}
