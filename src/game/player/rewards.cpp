/*
 * Reads reward texts into entries, draws the counts that are left to chance and writes sums of
 * items back as text. itemOf and items both work on what read() returns, and items draws each
 * count with drawCount, which gets its choices from countChoices. The fields of an entry are
 * views, so the text has to outlive the entries.
 */
#include "game/player/rewards.h"

#include <algorithm>
#include <cmath>
#include <cstdint>

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/core/names/rewards.h"
#include "game/player/countChoices.h"

int rewards::Entry::number(std::size_t field, int missing) const {
    return field < fields.size() ? parseInt(fields[field]).value_or(missing) : missing;
}

bool rewards::Entry::isItem() const { return kind == Item; }

std::vector<rewards::Entry> rewards::read(std::string_view text) {
    std::vector<Entry> entries;
    for (const std::string_view part : split(text, ',')) {
        Entry entry{Item, split(part, '|')};
        if (entry.fields.empty()) continue;
        // Exactly two parts are an item without its kind: "2|500" is item 2, 500 times. Otherwise
        // the first part is the kind and is taken off, so number(0) is the id in "1|2|500" too.
        if (entry.fields.size() != 2) {
            entry.kind = entry.number(0);
            entry.fields.erase(entry.fields.begin());
        }
        entries.push_back(std::move(entry));
    }
    return entries;
}

int rewards::itemOf(std::string_view text) {
    const std::vector<Entry> entries = read(text);
    return !entries.empty() && entries.front().isItem() ? entries.front().number(0) : 0;
}

int rewards::drawPart(float count, Random& chance) {
    const float wanted = std::max(count, 0.0f), whole = std::floor(wanted);
    // A whole count draws nothing. Without the first test a share of exactly 0 would turn 2.0 into
    // 3.
    const bool isOneMore = wanted > whole && chance.share() <= wanted - whole;
    return cutToZero(whole) + (isOneMore ? 1 : 0);
}

int rewards::drawCount(std::string_view count, Random& chance) {
    const std::vector<CountChoice> choices = countChoices(count);
    if (choices.size() == 1) return choices.front().value;
    // With "100:7#500:3" the sum is 10. A draw of 8 is not below 7, becomes 1, and 1 is below 3:
    // the count is 500.
    int drawn = chance.below(sumOfWeights(choices));
    for (const CountChoice& choice : choices) {
        if (drawn < choice.weight) return choice.value;
        drawn -= choice.weight;
    }
    // Where no choice could be read, the count is 1.
    return 1;
}

OrderedMap<int, int> rewards::items(std::string_view text, Random& chance) {
    OrderedMap<int, int> counts;
    for (const Entry& entry : read(text)) {
        if (entry.kind != Item || entry.fields.size() != 2 || entry.number(0) <= 0) continue;
        int& count = counts[entry.number(0)];
        // Added as double, for two counts that each fit an int may have a sum that does not.
        count = cutToZero(static_cast<double>(count) + drawCount(entry.fields[1], chance));
    }
    return counts;
}

std::string rewards::text(const OrderedMap<int, int>& items) {
    std::string all;
    for (const auto& [id, count] : items) {
        if (!all.empty()) all += ',';
        all += text(id, count);
    }
    return all;
}

std::string rewards::text(int item, std::int64_t count) { return text(Item, {item, count}); }

std::string rewards::text(Kind kind, std::initializer_list<std::int64_t> fields) {
    std::string entry = std::to_string(kind);
    for (const std::int64_t field : fields) entry.append("|").append(std::to_string(field));
    return entry;
}
