/*
 * Gathers what panels tell about a pet or clothes: the figure, the rows of gifts and the skill for
 * battle. The functions keep no state; they read the star from the companion and the rest from the
 * tables on every call. Where a next star is possible, gifts also works out its worth by comparing
 * the hero's attributes before and after it. A Skill without an icon tells callers that there is
 * nothing to show.
 */
#include "game/ui/pets/companionLooks.h"

#include <algorithm>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/petTables.h"
#include "game/configdb/skillTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/icons.h"
#include "game/core/names/tips/skins.h"
#include "game/core/parts/FigureStand.h"
#include "game/growth/PetMng.h"
#include "game/growth/PlayerAttr.h"
#include "game/rules/parts/heroFigure.h"
#include "game/ui/parts/offers/gifts.h"

namespace {
// "+320": a share alone tells nobody what it is worth.
std::string worthOf(int rate, const AttributeSet& now, const AttributeSet& then) {
    // Attack is compared as it stands, health is multiplied by its rate first: 1000 health with
    // the rate going from 0.25 to 0.5 is 1250 against 1500, a gain of 250. Other attributes count
    // as 0 and so show no worth.
    const auto wholeOf = [rate](const AttributeSet& hero) {
        if (rate == attributes::attackRate) return hero[attributes::attack];
        return rate == attributes::healthRate ? hero[attributes::health] * (1.0f + hero[rate]) : 0.0f;
    };
    const float more = wholeOf(then) - wholeOf(now);
    // Gains below 1, and losses too, are left out; the cast drops the fraction.
    return more >= 1.0f ? "+" + Util::FormatPower(static_cast<std::int64_t>(more)) : "";
}

// Some weapons throw it by themselves, else it comes as a card.
std::string whatGoes(int skill) {
    const SkillTable* const replaced = ExcelDB::Instance().SkillTable(skill);
    if (!replaced) return "";
    for (const EquipTable& weapon : ExcelDB::Instance().EquipTable()) {
        // The first weapon in the table with this skill gives its name.
        if (weapon.SkillId == skill)
            return LocalLanguage::GetTipsFormat(tips::replacesWeapon, weapon.Name, replaced->Name);
    }
    return LocalLanguage::GetTipsFormat(tips::replacesCard, replaced->Name);
}
}  // namespace

void companionLooks::stand(FigureStand& place, Companion companion, float size) {
    constexpr float petSize = 190.0f, heroSize = 115.0f;  // of a unit, in pixels
    const PetTable* const pet =
        companion.kind == Companion::Pet ? ExcelDB::Instance().PetTable(companion.id) : nullptr;
    // A pet is scaled by its table row, so a Scale of 0.5 at size 1 makes a unit 95 pixels.
    Object* const figure = place.show(companion.figure(), size * (pet ? petSize * pet->Scale : heroSize));
    // A pet is complete once shown; the hero's figure still needs a weapon or clothes.
    if (!figure || pet) return;
    companion.id > 0 ? heroFigure::hold(*figure, heroFigure::weaponOf(0)) : heroFigure::dress(*figure, 0);
}

std::vector<AttrRow::Facts> companionLooks::gifts(Companion companion, bool withNext) {
    const int star = companion.star();
    // Worth is shown for a star that can still come: when the next one is asked for, or when there
    // is none yet. The two attribute sets are worked out in these cases alone.
    const bool showsWorth = (withNext || star == 0) && star < Companion::highestStar;
    const AttributeSet hero = showsWorth ? PlayerAttr::Instance().GetAttr() : AttributeSet();
    const AttributeSet better =
        showsWorth ? PlayerAttr::Instance().GetAttr(companion.changeByStar()) : AttributeSet();
    const std::vector<Gift> now = readGifts(companion.gifts(star));
    const std::vector<Gift> next = withNext ? readGifts(companion.gifts(star + 1)) : std::vector<Gift>();
    std::vector<AttrRow::Facts> rows;
    for (std::size_t i = 0; i < now.size(); ++i) {
        const Picture* const icon = AssetMng::LoadIcon(std::to_string(now[i].attribute), icons::attribute);
        // Now and next are paired by their place in the list, so both have to keep the same order.
        // If next is shorter, the field stays empty.
        const std::string then = i < next.size() ? next[i].value : "";
        const std::string gain = showsWorth ? worthOf(now[i].attribute, hero, better) : "";
        // Without a next star the value moves to the second column and the first stays empty.
        rows.push_back(withNext ? AttrRow::Facts{icon, now[i].name, now[i].value, then, gain}
                                : AttrRow::Facts{icon, now[i].name, "", now[i].value, gain});
    }
    return rows;
}

companionLooks::Skill companionLooks::skill(Companion companion, bool withNext) {
    // With no star yet, now and next are therefore the same skill.
    const bool isRiseStar = withNext && companion.star() > 0;  // the first one brings it as it is
    if (companion.kind == Companion::Pet) {
        const PassiveSkillTable* const row =
            ExcelDB::Instance().PassiveSkillTable(PetMng::GetPetSkill(companion.id, isRiseStar));
        if (!row) return {};
        return {.icon = AssetMng::LoadIcon(row->Icon, icons::skill),
                .name = row->Name,
                .words = row->Des,
                .level = row->Level};
    }
    // Clothes without a star are described as with their first one. Star 0 gives 1 with or without
    // next; star 2 gives 2, or 3 with next.
    const int star = std::max(companion.star(), 1) + (isRiseStar ? 1 : 0);
    const SkillTable* const row =
        ExcelDB::Instance().SkillTable(Companion::GetDressUpSkill(companion.id, star));
    const SkinUpgradeTable* const clothes = ExcelDB::Instance().SkinUpgradeTable(companion.id, star);
    // The skill and the clothes' own row are both needed, since words and level come from the
    // second.
    if (!row || !clothes) return {};
    return {.icon = AssetMng::LoadIcon(row->Icon, icons::skill),
            .name = row->Name,
            .words = clothes->Des,
            .replaces = whatGoes(clothes->Skill),
            .level = clothes->Level};
}
