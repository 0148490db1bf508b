#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/object/Object.h"

// What a player would find wrong with the screen as it is, each with its panel and part: what is cut off by
// the edge, controls that lie under others, pictures that are missing, texts that don't fit or were left in
// English.
std::vector<std::string> screenFaults();

// Where one of that is meant, the template says so for a part and all below it, or several in one tag:
//     tag="sticksOut"  it may reach beyond the screen
//     tag="covers"     it may lie over controls for a while
//     tag="asItIs"     its words are the same in every language
//     tag="idle"       its buttons need not do anything
bool isMeant(const Object& part, std::string_view exception);

// "Panel_Fail btnGrow": the panel and the part of it.
std::string partName(const Object& part);
