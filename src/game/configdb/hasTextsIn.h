#pragma once
#include <string_view>

// Whether the config database that was opened last has texts in a language: "en", "zh" or its number. It
// stands beside ExcelDB, since nearly every source of the game includes that.
bool hasTextsIn(std::string_view language);
