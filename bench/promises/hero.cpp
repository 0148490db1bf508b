// What Wren's skills, habits, jewels, gear and companions promise her.
#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "Promise.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/enemies/EnemyHit.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/gemTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/skillTables.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/settings/pets.h"
#include "game/core/names/settings/skins.h"
#include "game/growth/AttributeFacts.h"
#include "game/growth/Companion.h"
#include "game/growth/EquipManager.h"
#include "game/growth/GemMng.h"
#include "game/player/SettingMng.h"
#include "game/ui/battle/skillLooks.h"

namespace {
using enum FieldTrial::Meter;

std::string readable(const skillLooks::Change& change) {
    // Gives "what now > next", or just "what next" where there is no value yet.
    return change.what + " " + (change.now.empty() ? "" : change.now + " > ") + change.next;
}

double worthBefore(const SkillTable& row) {
    // A level that takes the place of two skills is measured against the sum of both. An id
    // without a row, such as 0 for no second skill, adds nothing.
    const auto worthOf = [](int skill) {
        const SkillTable* const before = ExcelDB::Instance().SkillTable(skill);
        return before ? before->Worth : 0.0f;
    };
    return worthOf(row.PreSkillId) + worthOf(row.NeedSkill);
}
}  // namespace

// ---- skills: each level against the one before, and against both when it takes the place of two ----

void Promises::addSkills() {
    for (const SkillTable& row : ExcelDB::Instance().SkillTable()) {
        // Without a skill before it there is nothing to compare a row with, and worthBefore()
        // would leave a zero to divide by.
        if (row.PreSkillId == 0 || row.NoRand > 0) continue;
        const auto trialOf = [&](int skill, int other = 0) {
            // The name is the key of the trial, so it has to tell apart all that the trial depends
            // on. Neighbouring levels share trials this way: "skill 12" is what one level is tried
            // with and what the next is tried against. Writing it twice does no harm, as both are
            // alike.
            const std::string name =
                fmt::format("skill {}{}", skill, other ? fmt::format(" and {}", other) : "");
            // The ids are copied, because the trial runs long after this loop is over.
            trials[name] = {.prepare = [=](GameCtrl&) {
                playerCtrl::Instance->addTestSkill(skill);
                if (other) playerCtrl::Instance->addSkill(other);
            }};
            return name;
        };
        // A worth of 3.0 that replaces two skills of 1.0 each promises 3.0 / 2.0 - 1.0 = 0.5.
        all.push_back({fmt::format("skill-{}-{}", row.Type, row.Level),
                       fmt::format("{}: {}", row.Name, readable(skillLooks::change(row.Id))), HeroDamage,
                       row.Worth / worthBefore(row) - 1.0, trialOf(row.PreSkillId, row.NeedSkill),
                       trialOf(row.Id)});
    }
}

void Promises::addHabits() {
    for (const PassiveSkillTable& row : ExcelDB::Instance().PassiveSkillTable()) {
        // Only rows that name no further upgrade are tried.
        if (row.UpgradeSkill != 0) continue;
        // The first ones give a share of what there is.
        constexpr int fasterWalk = 20;
        // The readings of Wren know the attack rate and 20, but have no entry named for plain
        // attack or walking speed. Without this exchange addGift() could find no reading for such
        // a habit and would list it without trials.
        const int attribute = row.AttrId == attributes::attack         ? attributes::attackRate
                              : row.AttrId == attributes::walkingSpeed ? fasterWalk
                                                                       : row.AttrId;
        // No counterpart is given, so the habit is tried against the empty Gift, which all habits
        // with the same attribute share.
        addGift(fmt::format("{}: {}", row.Name, readable(skillLooks::change(row.Id))), attribute, row.Value,
                {.name = fmt::format("habit-{}", row.Id),
                 .prepare = [id = row.Id](GameCtrl&) { playerCtrl::Instance->AddPassiveSkill(id); }});
    }
}

// ---- jewels: against a plain one ----

namespace {
Gift jewel(int entry, int quality, int slot) {
    // The two plain jewels serve as counterparts in whatever slot the other jewel takes, so their
    // names need the slot to keep those trials apart. Any other entry is tried in one slot only.
    return {.name = fmt::format("jewel-{}{}", entry, entry > 2 ? "" : fmt::format(" in slot {}", slot)),
            .own = [=] {
                // The id is free to choose but must be the same in both tables: the first row
                // makes the jewel, the second puts it into the slot.
                constexpr int id = 900;
                ExcelDB::Instance().SaveGemTable().Insert({id, entry, quality, slot, 0});
                ExcelDB::Instance().SaveRole1Table().Insert({GemMng::GetS2TTabIdx(slot, 1), id});
            }};
}
}  // namespace

void Promises::addJewels() {
    constexpr int plainAttack = 1, plainHealth = 2;
    for (const GemTable& row : ExcelDB::Instance().GemTable()) {
        if (row.Id <= plainHealth) continue;
        // Part may list several slots, of which the first is taken: "3|5" gives 3, and so does
        // "3", as a missing bar leaves the whole text. What is no number falls back to slot 1.
        const int slot = parseInt(row.Part.substr(0, row.Part.find('|'))).value_or(1);
        GemEffects effects;
        GemMng::GemAttr(row.Id, GemMng::bestQuality, effects);
        const std::string text = GemMng::GetGemDes(row.Id, GemMng::bestQuality);
        const auto add = [&](int attribute, double value) {
            constexpr int healing = 11;
            // The plain jewel must not raise what is being measured, or it would hide part of the
            // gain. So health and healing are tried against the plain jewel of attack, and
            // everything else against the one of health.
            const bool isOfHealth = attribute == attributes::healthRate || attribute == healing;
            const int plain = isOfHealth ? plainAttack : plainHealth;
            // readingsOf() takes any owner it does not know for a tower, so a jewel for all has to
            // be tried on somebody definite.
            const int owner = row.Target == gemTargets::all ? gemTargets::hero : row.Target;
            addGift(text, attribute, value, jewel(row.Id, GemMng::bestQuality, slot),
                    jewel(plain, GemMng::bestQuality, slot), owner);
        };
        effects.attributes.forEach([&](int attribute, float value) {
            if (value != 0.0f) add(attribute, value);
        });
        // A jewel may work without any attribute. It goes under attribute 0, for which each owner
        // has a reading; for Wren a value of 1.0 expects 0.45.
        if (effects.attributes.isEmpty()) add(0, 1.0);
    }
}

// ---- gear: each line where it is largest, against the same piece without it ----

namespace {
Gift piece(const EquipTable& row, int grade, bool hasLine) {
    // The row is held by reference, not copied, since the line has to be cleared in the table that
    // the battle reads. It must therefore be a row of ExcelDB and no local copy.
    return {.name = fmt::format("gear-{}-{}{}", row.Id, grade, hasLine ? "" : " plain"), .own = [=, &row] {
                constexpr int id = 900;
                // The cell is found by its address and not by its text, so another grade with the
                // same words keeps its line. This needs GetEquipTableValue() to return a view into
                // the row; a copy would match no cell, and nothing would be cleared.
                if (!hasLine) {
                    // Each trial has the tables for itself.
                    const std::string_view line = EquipManager::GetEquipTableValue(row, grade);
                    for (std::string* cell :
                         {&const_cast<EquipTable&>(row).Value2, &const_cast<EquipTable&>(row).Value3,
                          &const_cast<EquipTable&>(row).Value4, &const_cast<EquipTable&>(row).Value5,
                          &const_cast<EquipTable&>(row).Value6}) {
                        if (line.data() == cell->data()) cell->clear();
                    }
                }
                // Climbs to the lowest quality that reaches the grade: if UpQuality ran 1, 2, 2,
                // 3, grade 3 would give quality 4. Some quality has to reach it, or the loop runs
                // past the end of the table.
                int quality = 1;
                while (ExcelDB::Instance().EquipQualityTable(quality)->UpQuality < grade) ++quality;
                // The piece has to be in the save before it can be put on, as ChangeRoleEquip() is
                // told nothing but its id.
                ExcelDB::Instance().SaveEquipTable().Insert({id, row.Id, quality, 0});
                EquipManager::ChangeRoleEquip(row.Type, id);
            }};
}
}  // namespace

void Promises::addGear() {
    constexpr int lent = 37, grades = 6;
    struct Line {
        const EquipTable* row;
        int grade;
        double value;
    };
    std::map<int, Line> largest;
    for (const EquipTable& row : ExcelDB::Instance().EquipTable()) {
        // Lines begin at grade 2, which is also where the texts below begin.
        for (int grade = 2; grade <= grades && row.Id != lent; ++grade) {
            for (const std::vector<double>& gift :
                 numberRows(EquipManager::GetEquipTableValue(row, grade), 2)) {
                // A new entry has no row yet, so the first line found for an attribute is taken
                // even if its value is 0. After that only a greater amount replaces it, of either
                // sign: -0.3 beats 0.2, and of two equal ones the earlier stays.
                Line& line = largest[static_cast<int>(gift[0])];
                if (!line.row || std::abs(gift[1]) > std::abs(line.value)) line = {&row, grade, gift[1]};
            }
        }
    }
    for (const auto& [attribute, line] : largest) {
        // Ordered by grade, so that grade - 2 picks the text: a line of grade 4 has index 2, which
        // is Attr4.
        const LocalText* const texts[] = {&line.row->Attr2, &line.row->Attr3, &line.row->Attr4,
                                          &line.row->Attr5, &line.row->Attr6};
        addGift(fmt::format("{}: {}", line.row->Name, *texts[line.grade - 2]), attribute, line.value,
                piece(*line.row, line.grade, true), piece(*line.row, line.grade, false));
    }
}

// ---- coats and pets, with all their stars ----

void Promises::addCompanions() {
    for (const Companion::Kind kind : {Companion::Pet, Companion::Skin}) {
        for (const Companion& one : Companion::all(kind)) {
            const int setting =
                kind == Companion::Pet ? settings::petStar(one.id) : settings::skinStar(one.id);
            // A companion with several gifts makes one promise for each. Their trials set the same
            // stars but differ in meter and circumstances, which addGift() picks by attribute.
            for (const std::vector<double>& gift : numberRows(one.gifts(Companion::highestStar), 2)) {
                const int attribute = static_cast<int>(gift[0]);
                addGift(one.name(), attribute,
                        AttributeFacts::fromTable(attribute, static_cast<float>(gift[1])),
                        {.name = fmt::format("{}-{}", kind == Companion::Pet ? "pet" : "coat", one.id),
                         .own = [setting] { SettingMng::Set(setting, Companion::highestStar); }});
            }
        }
    }
}

// ---- the skills of coats: with all stars against the first one ----

void Promises::addCoatSkills() {
    for (const SkinUpgradeTable& coat : ExcelDB::Instance().SkinUpgradeTable()) {
        // The table has a row for each coat and star. Keeping the highest one yields each coat
        // once, and the rows for single stars are looked up again in worth().
        if (coat.Level != Companion::highestStar || coat.ReplaceSkill == 0) continue;
        const SkillTable& skill = *ExcelDB::Instance().SkillTable(coat.ReplaceSkill);
        // The attack rate multiplies the damage of skill and star together. With a skill of 1.0, a
        // star that adds 0.5 and 20 percent of attack, the worth is 1.2 * 1.5 = 1.8; if the first
        // star adds nothing, the promise is 0.8.
        const auto worth = [&](int star) {
            const SkinUpgradeTable& row = *ExcelDB::Instance().SkinUpgradeTable(coat.Id, star);
            double attack = 1.0;  // which some coats raise, too
            for (const std::vector<double>& gift : numberRows(row.Attr, 2)) {
                if (gift[0] == attributes::attackRate) attack += 0.01 * gift[1];
            }
            return attack * (skill.Damage + row.Damage);
        };
        // Both trials use the same skill and differ in the star alone. The skill is handed over
        // directly, once the battle is there.
        const auto trialOf = [&](int star) {
            const std::string name = fmt::format("skill of coat {} at {}", coat.Id, star);
            trials[name] = {
                .own = [id = coat.Id, star] { SettingMng::Set(settings::skinStar(id), star); },
                .prepare = [id = skill.Id](GameCtrl&) { playerCtrl::Instance->addTestSkill(id); }};
            return name;
        };
        all.push_back({fmt::format("coat-{}-skill", coat.Id), std::string(coat.Des), HeroDamage,
                       worth(Companion::highestStar) / worth(1) - 1.0, trialOf(1),
                       trialOf(Companion::highestStar)});
    }
}
