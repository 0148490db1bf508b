#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Random.h"

// What is given to players is written as text, "1|2|500,2|12|4": entries of a kind and numbers that depend on
// it.
namespace rewards {

enum Kind {
    Item = 1,       // item, count; two fields alone are this, too
    Equip = 2,      // equipment (0: any), quality
    Artifact = 3,   // suit (0: any), quality[, count]; or artifact, quality, entry, level[, sub-entries]
    Gem = 4,        // slot (0: any), quality, entry (0: any)
    Pet = 5,        // pet, 1
    Skin = 6,       // skin, 1
    Attribute = 9,  // of a challenge; only shown
    Offer = 99      // offer, count: all that a shop offer holds
};

struct Entry {
    int kind = 0;
    std::vector<std::string_view> fields;  // after the kind; they point into the text that was read

    int number(std::size_t field, int missing = 0) const;
};

std::vector<Entry> read(std::string_view text);

// A count may be drawn: "100:7#500:3" is 100 in seven of ten cases.
int drawCount(std::string_view count, Random& chance);
// 2.4 is 2, and in four of ten cases 3.
int drawPart(float count, Random& chance);

// The sum of all plain items, by their id.
OrderedMap<int, int> items(std::string_view text, Random& chance);
// The way back, "1|2|500,1|3|5"; nothing for none.
std::string text(const OrderedMap<int, int>& items);

}  // namespace rewards
