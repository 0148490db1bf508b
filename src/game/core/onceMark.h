#pragma once
#include <algorithm>
#include <charconv>
#include <string_view>

// What a request that happens only once leaves in the save, beside what its answer has brought: a number from
// its id, at one of settings::booked. Both the game and the server look for it.
inline int onceMark(std::string_view id) {
    int mark = 0;
    std::from_chars(id.data(), id.data() + std::min<std::size_t>(id.size(), 7), mark, 16);
    return mark + 1;  // 0 is a free place
}
