/*
 * Turns a gem's entry and quality into attribute values and into the texts that tell them. The
 * numbers come from the table by way of GetEntryValue and numbersOf; GemAttr puts them into a
 * GemEffects, while toldNumbers and textOfGem make words of them. A gem gives a base value by its
 * slot and quality, through addBase, and the effect of its entry, through GemAttr. Attack and
 * health entries take the first way only, so they are not counted twice.
 */
#include <algorithm>
#include <array>
#include <cmath>

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/gemTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/skillTables.h"
#include "game/core/Util.h"
#include "game/core/language/GString.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/attributes.h"
#include "game/growth/AttributeFacts.h"
#include "game/growth/GemMng.h"

namespace {
constexpr int attackForSeconds = 23, helpWhenHurt = 41;  // entries that no attribute stands for
constexpr int moreDarts = 57;  // the table has how many answers it takes, and the darts for each of them

// The table has what these give on top of a hundred.
bool isChange(int entry) {
    return std::ranges::any_of(std::array{53, 54, 58, 70, 74}, [=](int one) { return one == entry; });
}
bool isPlain(int entry) { return entry == attributes::attack || entry == attributes::health; }
bool isTrade(int entry) { return entry >= 30 && entry <= 39; }  // loses one thing for another

// False for plain entries, whose number addBase has already given, and for entries the table does
// not have. A gem that helps all passes for whatever target is asked.
bool helps(const SaveGemTable& gem, int target) {
    const GemTable* const row = isPlain(gem.Entry) ? nullptr : ExcelDB::Instance().GemTable(gem.Entry);
    return row && (row->Target == target || row->Target == gemTargets::all);
}

using Numbers = std::array<float, 2>;

// Reads up to two numbers parted by '|'. A lone "15" gives 15 and 1, an empty text gives 0 and 1,
// a part that is no number becomes 0, and a third part is dropped.
Numbers numbersOf(int entry, int quality) {
    Numbers numbers{0.0f, 1.0f};
    std::size_t place = 0;
    forEachPart(GemMng::GetEntryValue(entry, quality), '|', [&](std::string_view number) {
        if (place < numbers.size()) numbers[place++] = parseFloat(number).value_or(0.0f);
    });
    return numbers;
}

// As texts tell them.
Numbers toldNumbers(int entry, int quality) {
    Numbers numbers = numbersOf(entry, quality);
    // A table value of 130 is told as 30; GemAttr works with the 130 itself.
    if (isChange(entry)) numbers[0] -= 100.0f;
    // Tells the total instead of the darts for one answer: 4 and 0.5 become 4 and 2.
    if (entry == moreDarts) numbers[1] = std::round(numbers[0] * numbers[1]);
    return numbers;
}

std::string textOfNumber(float number) {
    const bool isWhole = number == std::round(number);
    return isWhole ? localNumbers::grouped(static_cast<std::int64_t>(number)) : localNumbers::text(number);
}

// The best of those that trade lose nothing any more, and "-0% health" says so.
std::string textOfGem(int entry, const Numbers& numbers) {
    // Des takes both numbers, also where the entry has one; the second is then the 1 from
    // numbersOf, or a sum of such ones.
    const GemTable* const row = ExcelDB::Instance().GemTable(entry);
    if (!row) return "";
    const std::string first = isTrade(entry) && numbers[0] == 0.0f ? "-0" : textOfNumber(numbers[0]);
    return GString::Format(row->Des, first, textOfNumber(numbers[1]));
}

// What several gems of one entry give together. Where the sum says nothing, each quality has its own line.
void addGemLines(std::vector<GemMng::Line>& lines, int entry, const OrderedMap<int, int>& countByQuality) {
    const GemTable* const row = ExcelDB::Instance().GemTable(entry);
    if (!row) return;
    // An entry is set once in a slot, so one that fits a single slot has no second gem to be
    // summed with. Those that fit several slots and have more than one value would give a
    // misleading sum.
    const bool isApart =
        entry == helpWhenHurt || (row->ValueType > 1 && row->Part.find('|') != std::string::npos);
    Numbers sum{};
    for (const auto& [quality, count] : countByQuality) {
        const Numbers one = toldNumbers(entry, quality);
        for (std::size_t i = 0; i < sum.size(); ++i) sum[i] += one[i] * static_cast<float>(count);
        // The exchange empties the sum, so the next quality starts from zero. Two gems of quality
        // 3 and one of quality 5 give two lines here, the first with the doubled numbers; without
        // isApart they give one line below.
        if (isApart) lines.push_back({textOfGem(entry, std::exchange(sum, {})), row->Target});
    }
    if (!isApart) lines.push_back({textOfGem(entry, sum), row->Target});
}

// Wren first, towers last.
int placeOf(const GemMng::Line& line) {
    // Targets below the hero are moved behind gemTargets::all and keep their order among
    // themselves.
    return line.target < gemTargets::hero ? gemTargets::all + line.target : line.target;
}
}  // namespace

// The view points into the table's row, so it must not outlive it. An unknown entry gives an empty
// text, and a quality out of range is read as 0.
std::string_view GemMng::GetEntryValue(int entry, int quality) {
    const GemTable* const row = ExcelDB::Instance().GemTable(entry);
    if (!row) return "";
    const std::string_view values[] = {row->Lv0, row->Lv1, row->Lv2, row->Lv3, row->Lv4, row->Lv5, row->Lv6};
    return values[quality >= 0 && quality <= bestQuality ? quality : 0];
}

// The slot's row names the attribute and a value by quality, and the entry's weight scales it,
// rounded up: 5 with a weight of 1.5 gives 8. Unlike GetEntryValue, it gives an empty Base for a
// quality out of range.
GemMng::Base GemMng::GemBaseAttr(int entry, int quality, int part) {
    const GemTable* const row = ExcelDB::Instance().GemTable(entry);
    const GemBaseAttrTable* const base = ExcelDB::Instance().GemBaseAttrTable(part);
    if (!row || !base || quality < 0 || quality > bestQuality) return {};
    const int values[] = {base->Lv0, base->Lv1, base->Lv2, base->Lv3, base->Lv4, base->Lv5, base->Lv6};
    return {base->Attr, roundUp(row->ValueWeight * static_cast<float>(values[quality]))};
}

void GemMng::addBase(AttributeSet& to, const SaveGemTable& gem) {
    const Base given = GemBaseAttr(gem.Entry, gem.Quality, gem.Part);
    if (given.attribute > 0) to.add(given.attribute, static_cast<float>(given.value));
    if (isPlain(gem.Entry)) to.add(gem.Entry, numbersOf(gem.Entry, gem.Quality)[0]);
}

// Adds to what effects already holds, so it can be called for one gem after another. It does not
// ask whom the entry helps; callers check that with helps.
void GemMng::GemAttr(int entry, int quality, GemEffects& effects) {
    const GemTable* const row = ExcelDB::Instance().GemTable(entry);
    if (!row) return;
    const Numbers numbers = numbersOf(entry, quality);
    if (entry == helpWhenHurt) effects.healthLosses.push_back(numbers[0] / 100.0f);
    if (entry == attackForSeconds) effects.timedAttack.SetTimeAtkAttr({numbers[0], numbers[1]});
    AttributeSet given;
    std::size_t place = 0;
    // The ids in Attr and the numbers go together by place: the first id gets the first number,
    // the second id the second. Ids beyond the second are left out.
    forEachPart(row->Attr, '|', [&](std::string_view id) {
        const int attribute = parseInt(id).value_or(0);
        if (place < numbers.size())
            given.set(attribute, AttributeFacts::fromTable(attribute, numbers[place++]));
    });
    effects.attributes.merge(given);
}

// Has just the entries' effects. The base values and the plain entries are not in it, because
// helps turns plain ones away.
GemEffects GemMng::effectsFor(int target, int uid) {
    GemEffects effects;
    for (const SaveGemTable* const gem : setGems(uid)) {
        if (helps(*gem, target)) GemAttr(gem->Entry, gem->Quality, effects);
    }
    return effects;
}

// What this one gem would give the hero, whether it is set or not.
AttributeSet GemMng::heroValues(const SaveGemTable& gem) {
    GemEffects effects;
    addBase(effects.attributes, gem);
    if (helps(gem, gemTargets::hero)) GemAttr(gem.Entry, gem.Quality, effects);
    return effects.attributes;
}

std::string GemMng::GetGemDes(int entry, int quality) {
    return textOfGem(entry, toldNumbers(entry, quality));
}

std::vector<GemMng::Line> GemMng::TotalGemAttr() {
    AttributeSet base;
    // Entry, then quality, then how many gems are set; plain entries are left out, as base already
    // has them.
    OrderedMap<int, OrderedMap<int, int>> entries;
    for (const SaveGemTable* const gem : setGems()) {
        addBase(base, *gem);
        if (!isPlain(gem->Entry)) ++entries[gem->Entry][gem->Quality];
    }
    std::vector<Line> lines;
    for (const int attribute : {attributes::attack, attributes::health}) {
        const AttrTable* const row = ExcelDB::Instance().AttrTable(attribute);
        // Base values of other attributes get no line.
        if (row && base[attribute] > 0.0f)
            lines.push_back(
                {row->Name + " +" + Util::FormatPower(roundDown(base[attribute])), gemTargets::hero});
    }
    for (const auto& [entry, countByQuality] : entries) addGemLines(lines, entry, countByQuality);
    std::vector<Line> sorted;
    // Going in behind lines of the same place keeps their order, so the attack and health lines
    // stay ahead of the hero's other lines.
    for (Line& line : lines)
        sorted.insert(std::ranges::upper_bound(sorted, placeOf(line), {}, placeOf), std::move(line));
    return sorted;
}
