#pragma once
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Random.h"

// What is given to players is written as text, "1|2|500,2|12|4": entries of a kind and numbers that depend on
// it.
namespace rewards {

enum Kind : int;  // see core/names/rewards.h

struct Entry {
    int kind = 0;
    std::vector<std::string_view> fields;  // after the kind; they point into the text that was read

    int number(std::size_t field, int missing = 0) const;
    bool isItem() const;
};

std::vector<Entry> read(std::string_view text);
int itemOf(std::string_view text);  // of its first entry; 0: that is no plain item

// A count may be drawn: "100:7#500:3" is 100 in seven of ten cases.
int drawCount(std::string_view count, Random& chance);
// 2.4 is 2, and in four of ten cases 3.
int drawPart(float count, Random& chance);

// The sum of all plain items, by their id.
OrderedMap<int, int> items(std::string_view text, Random& chance);
// The way back, "1|2|500,1|3|5"; nothing for none.
std::string text(const OrderedMap<int, int>& items);
std::string text(int item, std::int64_t count);
// One entry of any kind: text(Equip, {12, 4}) is "2|12|4".
std::string text(Kind kind, std::initializer_list<std::int64_t> fields);

}  // namespace rewards
