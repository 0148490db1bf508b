#pragma once
#include <functional>
#include <string>
#include <vector>

#include "pack/tables/Content.h"

// What a rule asks of a value. Large demands are made of small ones: listOf({idIn("ItemTable"), above(0)}, 1,
// 3) asks for one to three entries such as "25|1,40|3".
struct Demand {
    std::string wanted;  // ends the sentence "9 is not ..."
    std::function<bool(const Cell&, const Content&)> isMet;
};

Demand is(double number);
Demand is(std::string text);
Demand oneOf(std::vector<double> numbers);
Demand between(double least, double most);
Demand atLeast(double least);
Demand above(double limit);
Demand anyNumber();
Demand filled();  // a text, in English at least

Demand picture(std::string path);  // a cell "dagger" is the {} of its path

Demand noneOr(Demand demand);  // 0 and '' will do, too
Demand either(Demand one, Demand other);

// The key of a row there, and what is asked of that row. Any will do while that table is still empty.
Demand idIn(std::string table);
Demand idIn(std::string table, std::string column, Demand demand);
Demand valueOf(std::string table, std::string column);  // that any row there has

// One or more, parted by a mark: "1|2|5".
Demand each(char mark, Demand demand);
// Entries parted by ",", their fields by "|", each as its demand asks.
Demand listOf(std::vector<Demand> fields, std::size_t least, std::size_t most);
// What the player is given: items, gear, antiques, gems, pets, clothes, offers.
Demand rewards(std::size_t least, std::size_t most);
// Plain items: "item|count".
Demand items(std::size_t least, std::size_t most);
