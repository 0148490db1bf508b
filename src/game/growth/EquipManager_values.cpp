/*
 * Works out what equipment gives and what it costs to strengthen it. Levels are stored per slot in
 * the settings, so a piece's main value joins its quality's row with the level of the slot it
 * belongs to. Raises are first added up by sumRaise, under a condition that its caller chooses,
 * then paid by buy, which hands over to AddEquipLevel. That one updates records, attributes and
 * listeners.
 */
#include <algorithm>

#include "engine/base/lists.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/Config.h"
#include "game/core/RedDot.h"
#include "game/core/names/attributes.h"
#include "game/core/names/events/gear.h"
#include "game/core/names/events/redDots.h"
#include "game/core/names/items.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/names/settings/gear.h"
#include "game/core/names/sources/growth.h"
#include "game/core/names/stats/growth.h"
#include "game/growth/EquipManager.h"
#include "game/growth/PlayerAttr.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"

namespace {
constexpr int bestGrade = 2;

int baseValue(const EquipTable& kind, const EquipQualityTable& quality) {
    const bool isAttack = kind.Attr == attributes::attack;
    // Ordinary kinds ignore Grade. Any attribute other than attack is reckoned as health.
    if (!EquipManager::isSpecial(kind)) return isAttack ? quality.Atk : quality.Hp;
    if (kind.Grade == bestGrade) return isAttack ? quality.AtkS : quality.HpS;
    return isAttack ? quality.AtkA : quality.HpA;
}

// 0 for an unknown kind or a Type outside the six slots; sumRaise then adds nothing and never asks
// for a pattern.
int slotFor(const SaveEquipTable& piece) {
    const EquipTable* const kind = ExcelDB::Instance().EquipTable(piece.EquipId);
    return kind && kind->Type >= 1 && kind->Type <= EquipManager::slots ? kind->Type : 0;
}

// Raises by one level after the other, as long as `goesOn` with what they cost together.
template <class Condition>
EquipManager::Raise sumRaise(const SaveEquipTable& piece, Condition goesOn) {
    EquipManager::Raise sum;
    const int slot = slotFor(piece);
    const EquipQualityTable* const quality = ExcelDB::Instance().EquipQualityTable(piece.Quality);
    const int level = EquipManager::GetEquipLevelOfType(slot);
    while (slot > 0 && quality && level + sum.levels < quality->MaxLevel) {
        const EquipLevelUpTable* const next = ExcelDB::Instance().EquipLevelUpTable(level + sum.levels + 1);
        if (!next) break;
        const EquipManager::Raise longer{sum.levels + 1, sum.gold + next->Gold, sum.patterns + next->Print};
        // `longer` already includes the next level, so a refusal leaves the last sum that was
        // accepted. From level 4, with 100 gold for level 5 and 200 for level 6, a player with 250
        // gold gets one level, as two would take 300.
        if (!goesOn(slot, longer)) break;
        sum = longer;
    }
    return sum;
}
}  // namespace

EquipManager::MainValue EquipManager::GetEquipAttrFromEquipId(int equipId, int quality, int uid) {
    const EquipTable* const kind = ExcelDB::Instance().EquipTable(equipId);
    return kind ? mainValueAt(GetEquipLevelOfType(kind->Type, uid), equipId, quality) : MainValue{};
}

EquipManager::MainValue EquipManager::mainValueAt(int slotLevel, int equipId, int quality) {
    const EquipTable* const kind = ExcelDB::Instance().EquipTable(equipId);
    const EquipQualityTable* const row = ExcelDB::Instance().EquipQualityTable(quality);
    if (!kind || !row) return {};
    const int growth = kind->Attr == attributes::attack ? row->LevelBaseAtk : row->LevelBaseHp;
    // A base of 50 with a growth of 8 gives 74 at slot level 3.
    return {kind->Attr, baseValue(*kind, *row) + slotLevel * growth};
}

// The view points into the row's own string, so it must not outlive `kind`.
std::string_view EquipManager::GetEquipTableValue(const EquipTable& kind, int grade) {
    const std::string* const values[]{&kind.Value1, &kind.Value2, &kind.Value3,
                                      &kind.Value4, &kind.Value5, &kind.Value6};
    return grade >= 1 && grade <= 6 ? std::string_view(*values[grade - 1]) : std::string_view();
}

AttributeSet EquipManager::EquipAttr2(int equipId, int quality) {
    AttributeSet values;
    const EquipTable* const kind = ExcelDB::Instance().EquipTable(equipId);
    const EquipQualityTable* const row = ExcelDB::Instance().EquipQualityTable(quality);
    // With an UpQuality of 3 the first three values count. An unknown kind or quality gives an
    // empty set.
    for (int grade = 1; kind && row && grade <= row->UpQuality; ++grade) {
        for (const std::vector<double>& value : numberRows(GetEquipTableValue(*kind, grade), 2))
            values.join(static_cast<int>(value[0]), static_cast<float>(value[1]));
    }
    return values;
}

// ---- levels of the slots ----

int EquipManager::GetEquipLevelOfType(int slot, int uid) {
    return SettingMng::Get(settings::equipSlotLevel(slot), uid);
}

void EquipManager::AddEquipLevel(int slot, int levels) {
    // The new level is stored first, because recordLowest and RefreshAttr come after it and the
    // events go out last, when all is up to date. However many levels are added, the statistic
    // counts one strengthening.
    const int level = SettingMng::Add(settings::equipSlotLevel(slot), levels);
    if (SettingMng::Get(settings::highestEquipLevel) < level)
        SettingMng::Set(settings::highestEquipLevel, level);
    recordLowest();
    StatMng::Record(stats::equipStrengthened, 1);
    PlayerAttr::Instance().RefreshAttr();
    fire(events::equipStrengthened);
    fire(events::redDotChanged, redDots::slotLevel);
}

// Tasks ask how high all six slots have been at the same time, and how good all six pieces were.
void EquipManager::recordLowest() {
    int level = 0, quality = 0;
    for (int slot = 1; slot <= slots; ++slot) {
        const SaveEquipTable* const worn = wornIn(slot);
        // One empty slot is enough to record nothing.
        if (!worn) return;
        // Slot 1 sets the start, since the initial 0 would win every comparison. The records only
        // rise: a worse piece put on later doesn't lower them.
        level = slot == 1 ? GetEquipLevelOfType(slot) : std::min(level, GetEquipLevelOfType(slot));
        quality = slot == 1 ? worn->Quality : std::min(quality, worn->Quality);
    }
    for (const auto& [best, now] :
         {std::pair(settings::lowestWornLevel, level), std::pair(settings::lowestWornQuality, quality)}) {
        if (SettingMng::Get(best) < now) SettingMng::Set(best, now);
    }
}

int EquipManager::patternOf(int slot) { return Config::EquipLevelItem.at(slot - 1); }

// May answer with fewer levels than asked: at level 9 of 10, asking for 5 gives 1. Whether the
// player can pay is not looked at.
EquipManager::Raise EquipManager::nextRaise(const SaveEquipTable& piece, int levels) {
    return sumRaise(piece, [levels](int, const Raise& raise) { return raise.levels <= levels; });
}

EquipManager::Raise EquipManager::largestRaise(const SaveEquipTable& piece) {
    return sumRaise(piece, canPay);
}

bool EquipManager::canPay(int slot, const Raise& raise) {
    // A raise of no levels costs nothing, so it has to be refused by itself.
    return raise.levels > 0 && ItemMng::ItemCount(items::gold) >= raise.gold &&
           ItemMng::ItemCount(patternOf(slot)) >= raise.patterns;
}

bool EquipManager::buy(int slot, const Raise& raise) {
    // Both costs are checked before either is taken. The highest level is not checked here but in
    // sumRaise, so the raise must come from nextRaise or largestRaise for the piece worn now.
    if (!canPay(slot, raise)) return false;
    ItemMng::AddItem(patternOf(slot), -raise.patterns, sources::equipUpgrade, false);
    ItemMng::AddItem(items::gold, -raise.gold, sources::equipUpgrade, false);
    AddEquipLevel(slot, raise.levels);
    return true;
}

bool EquipManager::canRaise(int slot) {
    const SaveEquipTable* const worn = wornIn(slot);
    return worn && canPay(slot, nextRaise(*worn));
}

RED_DOT(redDots::slotLevel) {
    // Each slot is reckoned as if it had all the gold to itself. A piece with fewer than three
    // levels left to its limit never lights the dot, though canRaise may still be true.
    constexpr int worthAWay = 3;
    for (int slot = 1; slot <= EquipManager::slots; ++slot) {
        const SaveEquipTable* const worn = EquipManager::wornIn(slot);
        if (worn && EquipManager::largestRaise(*worn).levels >= worthAWay) return true;
    }
    return false;
}
