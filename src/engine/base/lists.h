#pragma once
#include <cmath>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/OrderedMap.h"

// Lists that stand in one text, as tables and saves hold them: "3|0.5,4|1.2".

// The parts between the marks; an empty text has none.
std::vector<std::string_view> split(std::string_view text, char mark);
// The same one by one, for what happens in the middle of a battle.
template <class Call>
void forEachPart(std::string_view text, char mark, Call call) {
    while (!text.empty()) {
        const std::size_t end = text.find(mark);
        call(text.substr(0, end));
        text = end == text.npos ? std::string_view() : text.substr(end + 1);
    }
}

std::string_view trimmed(std::string_view text);  // without the blanks around it

// Rows with commas between them, numbers with | between them. A row that holds anything else, or fewer than
// `least` numbers, is left out and logged once.
std::vector<std::vector<double>> numberRows(std::string_view text, std::size_t least);
// The other way round: "key|number,key|number". Numbers are rounded, and may pass what an int holds.
// The text before lends its memory.
template <class Number>
void writePairs(const OrderedMap<int, Number>& pairs, std::string& text) {
    text.clear();
    for (const auto& [key, number] : pairs) {
        if (!text.empty()) text += ',';
        text.append(std::to_string(key)).append(1, '|').append(std::to_string(std::llrint(number)));
    }
}
