/*
 * Tells what equipment is worn, lists the bag and weighs pieces against each other. Pieces lie in
 * one save table, and a second one holds for each slot the number of the piece worn there, so a
 * worn piece is still part of the bag. ChangeRoleEquip is the one place here that writes a slot;
 * removing a piece and filling empty slots go through it. Comparisons rest on changeBy, the
 * difference in attributes, which gainOf turns into power.
 */
#include "game/growth/EquipManager.h"

#include <algorithm>
#include <map>
#include <tuple>

#include "engine/base/numbers.h"
#include "engine/object/Component.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/gifts.h"
#include "game/core/names/attributes/hits.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/events/gear.h"
#include "game/core/names/fightingPower.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/names/settings/gear.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/towers.h"
#include "game/core/names/techs.h"
#include "game/growth/AttributeFacts.h"
#include "game/growth/PlayerAttr.h"
#include "game/player/SettingMng.h"
#include "game/player/UserData.h"

namespace {
constexpr int epic = 4;  // EquipQualityTable::UpQuality

const EquipTable* kindOf(const SaveEquipTable& piece) {
    return ExcelDB::Instance().EquipTable(piece.EquipId);
}

// A piece gives a main attribute and further ones from a second source. They are added, so the
// same attribute in both counts twice over rather than being replaced.
AttributeSet EquipAttr(const SaveEquipTable& piece) {
    AttributeSet values = EquipManager::EquipAttr2(piece.EquipId, piece.Quality);
    const auto [attribute, value] = EquipManager::GetEquipAttrFromEquipId(piece.EquipId, piece.Quality);
    values.add(attribute, static_cast<float>(value));
    return values;
}

// The row of the quality decides, not the number of the quality itself. An empty slot, 0, has no
// piece and is not epic.
bool isEpic(int seq) {
    const SaveEquipTable* const piece = EquipManager::GetEquip(seq);
    const EquipQualityTable* const row =
        piece ? ExcelDB::Instance().EquipQualityTable(piece->Quality) : nullptr;
    return row && row->UpQuality == epic;
}

// What lists compare, with their tables looked up once.
struct Sorted {
    SaveEquipTable piece;
    const EquipTable* kind;
    int level;  // of its slot
};

// Smaller comes first, so negated numbers put the high ones in front: quality 5 before 3. The id
// of the kind then keeps like pieces together.
auto rank(const Sorted& one) { return std::tuple(-one.piece.Quality, -one.kind->MinQuality, one.kind->Id); }

// Equal ones stay as they came.
bool comesFirst(const Sorted& a, const Sorted& b, int sortType) {
    const auto key = [sortType](const Sorted& one) {
        const int first = sortType == EquipManager::BySlot    ? one.kind->Type
                          : sortType == EquipManager::ByLevel ? -one.level
                                                              : 0;
        // The sort alone promises nothing about equal elements; the piece's own id as the last key
        // gives any two a fixed order.
        return std::tuple(first, rank(one), -one.level, one.piece.Id);
    };
    return key(a) < key(b);
}

template <class Condition>
std::vector<SaveEquipTable> sortedList(int sortType, bool includeWeared, Condition isWanted) {
    std::vector<Sorted> found;
    for (const SaveEquipTable& piece : ExcelDB::Instance().SaveEquipTable()) {
        const EquipTable* const kind = kindOf(piece);
        // Drops pieces whose kind has no row, so `kind` is never null in the comparisons.
        if (!kind || !isWanted(piece, *kind)) continue;
        if (!includeWeared && EquipManager::IsEquipWeared(piece.Id)) continue;
        found.push_back({piece, kind, EquipManager::GetEquipLevelOfType(kind->Type)});
    }
    // A sort type of 0 leaves the order of the table.
    if (sortType > 0)
        std::ranges::sort(
            found, [sortType](const Sorted& a, const Sorted& b) { return comesFirst(a, b, sortType); });
    // The caller gets copies, which stay valid when pieces are removed while it goes through the
    // list.
    std::vector<SaveEquipTable> pieces;
    pieces.reserve(found.size());
    for (const Sorted& one : found) pieces.push_back(one.piece);
    return pieces;
}
}  // namespace

const SaveEquipTable* EquipManager::GetEquip(int seq, int uid) {
    return seq > 0 ? UserData::saveOf(uid).saveEquipTable.find(seq) : nullptr;
}

// Null if the slot has no row, if it was emptied and holds 0, or if its piece is gone.
const SaveEquipTable* EquipManager::wornIn(int slot, int uid) {
    const SaveRole1Table* const worn = UserData::saveOf(uid).saveRole1Table.find(slot);
    return worn ? GetEquip(worn->Value, uid) : nullptr;
}

// Looks only at the own player, and answers 0 for a piece that is not worn. An emptied slot keeps
// a row with 0, so the question makes sense only for a real piece.
int EquipManager::slotOf(int seq) {
    for (int slot = 1; slot <= slots; ++slot) {
        const SaveRole1Table* const worn = ExcelDB::Instance().SaveRole1Table(slot);
        if (worn && worn->Value == seq) return slot;
    }
    return 0;
}

// Worn pieces count too, and the quality must match exactly.
bool EquipManager::HasOwnEquip(int equipId, int quality) {
    return !GetEquipList2(equipId, quality, true, 0).empty();
}

void EquipManager::ChangeRoleEquip(int slot, int seq) {
    // First, so that the steps below work with the new piece; the event comes last, when the
    // attributes are refreshed. A `seq` of 0 empties the slot. The mark for an epic piece is only
    // ever set here, so taking the piece off keeps it.
    ExcelDB::Instance().SaveRole1Table().Insert({slot, seq});
    if (isEpic(seq)) SettingMng::Set(settings::woreEpic, 1);
    recordLowest();
    PlayerAttr::Instance().RefreshAttr();
    fire(events::equipWorn, slot);
}

void EquipManager::removeEquip(int seq) {
    // Taken off before it is deleted, or the slot would point to a piece that no longer exists and
    // its values would not be taken from the hero.
    if (const int slot = slotOf(seq)) ChangeRoleEquip(slot, 0);
    ExcelDB::Instance().SaveEquipTable().Delete(seq);
}

// ---- lists ----

std::vector<SaveEquipTable> EquipManager::GetEquipList(int slot, int sortType, bool includeWeared,
                                                       bool inCombine) {
    return sortedList(sortType, includeWeared, [=](const SaveEquipTable& piece, const EquipTable& kind) {
        // Slot 0 stands for all slots. For combining, a piece needs a row for the next quality, so
        // those of the highest are left out.
        return (slot == 0 || kind.Type == slot) &&
               (!inCombine || ExcelDB::Instance().EquipQualityTable(piece.Quality + 1));
    });
}

std::vector<SaveEquipTable> EquipManager::GetEquipList2(int equipId, int quality, bool includeWeared,
                                                        int sortType) {
    return sortedList(sortType, includeWeared, [=](const SaveEquipTable& piece, const EquipTable&) {
        return piece.EquipId == equipId && piece.Quality == quality;
    });
}

std::vector<SaveEquipTable> EquipManager::GetEquipList3(int slot, int quality, bool includeWeared,
                                                        int sortType) {
    return sortedList(sortType, includeWeared, [=](const SaveEquipTable& piece, const EquipTable& kind) {
        return kind.Type == slot && piece.Quality == quality;
    });
}

// ---- what waits for the player ----

namespace {
float powerAs(int attribute, float value) {
    return value * static_cast<float>(AttributeFacts::of(attribute).power);
}

// Of what Wren herself has, the towers take their share.
float powerTaken(const AttributeSet& hero) {
    const TowerTechUpgradeTable* const advice = ExcelDB::Instance().TowerTechUpgradeTable(
        techs::wrensAdvice, SettingMng::Get(settings::techLevel(techs::wrensAdvice)));
    // Her health counts with its rate: 1000 at a rate of 0.2 is 1200. If attack and health then
    // come to a power of 500, a `Value1` of 20 passes on 100.
    const float health = hero[attributes::health] * (1.0f + hero[attributes::healthRate]);
    return advice ? advice->Value1 * 0.01f *
                        (powerAs(attributes::attack, hero[attributes::attack]) +
                         powerAs(attributes::health, health))
                  : 0.0f;
}

// What her things give Kettle and the towers, as it counts in the power of all.
float powerOfFollowers(const AttributeSet& hero) {
    // Kettle counts once, a tower as often as the reached stage has unlocked kinds. If Kettle
    // brings 50, one tower 100, six are unlocked and the share were 0.5, that makes 50 + 100 * 6 *
    // 0.5 = 350.
    const float kettle = powerAs(attributes::attack, hero[attributes::dragonAttack]) +
                         powerAs(attributes::health, hero[attributes::dragonHealth]) / dragonHealthOfOne;
    const float oneTower = powerAs(attributes::attack, hero[attributes::towerAttack]) +
                           powerAs(attributes::health, hero[attributes::towerHealth]) +
                           powerAs(attributes::greatHits, hero[attributes::towerGreatHits]) +
                           powerAs(attributes::greatDamage, hero[attributes::towerGreatDamage]) +
                           powerTaken(hero);
    const int reached = SettingMng::Get(settings::highestStageOrder);
    const auto towers = std::ranges::count_if(
        ExcelDB::Instance().TowerInfoTable(),
        [reached](const TowerInfoTable& tower) { return tower.UnlockLevel <= reached; });
    return kettle + oneTower * static_cast<float>(towers) * shareOfTowers;
}
}  // namespace

// Of all power, if it took the place of what is worn.
int EquipManager::gainOf(const SaveEquipTable& piece) {
    const AttributeSet change = changeBy(piece);
    const AttributeSet now = PlayerAttr::Instance().GetAttr(), then = PlayerAttr::Instance().GetAttr(change);
    // The hero's power and that of her followers are reckoned apart and added. The followers' part
    // is rounded once, as a difference, so two roundings can't invent a gain.
    return PlayerAttr::GetPower(then) - PlayerAttr::GetPower(now) +
           roundHalfEven(powerOfFollowers(then) - powerOfFollowers(now));
}

AttributeSet EquipManager::changeBy(const SaveEquipTable& piece) {
    const EquipTable* const kind = kindOf(piece);
    if (!kind) return {};
    AttributeSet change = EquipAttr(piece);
    if (const SaveEquipTable* const worn = wornIn(kind->Type)) {
        // What only the worn piece has turns negative: attack 120 against a worn attack 100 and
        // health 30 gives attack +20 and health -30. The worn piece compared with itself gives 0
        // throughout.
        EquipAttr(*worn).forEach([&change](int id, float value) { change.add(id, -value); });
    }
    return change;
}

bool EquipManager::isBetterThanWorn(const SaveEquipTable& piece) {
    const EquipTable* const kind = kindOf(piece);
    // An empty slot makes any piece better without reckoning; otherwise the gain must be large
    // enough for PlayerAttr to call it felt.
    return kind && (!wornIn(kind->Type) || PlayerAttr::isFelt(gainOf(piece)));
}

namespace {
// The best piece of each kind: a bag of thousands holds few.
std::map<int, const SaveEquipTable*> bestOfKinds() {
    std::map<int, const SaveEquipTable*> best;
    for (const SaveEquipTable& piece : ExcelDB::Instance().SaveEquipTable()) {
        // A reference into the map, so assigning to it stores the piece; a kind seen for the first
        // time starts as null. Of equal qualities the first one stays. The pointers lead into the
        // save table and are meant for use before it changes.
        const SaveEquipTable*& known = best[piece.EquipId];
        if (!known || piece.Quality > known->Quality) known = &piece;
    }
    return best;
}
}  // namespace

const SaveEquipTable* EquipManager::bestInBag() {
    const SaveEquipTable* best = nullptr;
    for (const auto& [kind, piece] : bestOfKinds()) {
        // Only a larger gain displaces the best so far, so on a tie the lower kind id wins, as the
        // map runs upwards. Null if nothing beats what is worn.
        if (isBetterThanWorn(*piece) && (!best || gainOf(*piece) > gainOf(*best))) best = piece;
    }
    return best;
}

// Slot 0 asks for all slots at once, and the search ends at the first better piece.
bool EquipManager::HasBetterEquip(int slot) {
    return std::ranges::any_of(bestOfKinds(), [slot](const auto& entry) {
        const EquipTable* const kind = kindOf(*entry.second);
        return kind && (slot == 0 || kind->Type == slot) && isBetterThanWorn(*entry.second);
    });
}

void EquipManager::fillEmptySlots() {
    for (int slot = 1; slot <= slots; ++slot) {
        if (wornIn(slot)) continue;
        const SaveEquipTable* best = nullptr;
        // Gathered and weighed anew for each empty slot, since the piece put on just before has
        // changed the attributes that gains are measured against. In an empty slot the best piece
        // is worn even if its gain is small.
        for (const auto& [id, piece] : bestOfKinds()) {
            const EquipTable* const kind = kindOf(*piece);
            if (kind && kind->Type == slot && (!best || gainOf(*piece) > gainOf(*best))) best = piece;
        }
        if (best) ChangeRoleEquip(slot, best->Id);
    }
}

bool EquipManager::HasRongheEquip() {
    constexpr int highestQuality = 3;  // better ones are fused by hand
    std::map<std::pair<int, int>, int> alike;
    for (const SaveEquipTable& piece : ExcelDB::Instance().SaveEquipTable()) {
        // Counts by kind and quality together: three of kind 12 at quality 2 are enough, two at 2
        // and one at 3 are not. Better pieces fail the first test and are not counted at all; worn
        // ones are.
        if (piece.Quality <= highestQuality && ++alike[{piece.EquipId, piece.Quality}] == 3) return true;
    }
    return false;
}

RED_DOT(redDots::equipMerge) { return EquipManager::HasRongheEquip(); }
