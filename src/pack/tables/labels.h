#pragma once
#include <filesystem>
#include <string>
#include <vector>

#include "engine/text/TextLayout.h"
#include "pack/tables/Texts.h"

class Package;

// Words that a template shows by the number of their tip.
struct Label {
    std::string text;  // its name: "TipsTable.Name.12"
    std::string where;
    TextStyle style;
    Vec2 room;  // the most that it gets there
};

// Of all templates in Files::packageFolder().
std::vector<Label> readLabels();
// Tells each text that is too long for one of them, even in its smallest letters.
void checkLengths(const std::vector<Label>& labels, const Texts& texts, std::string_view language,
                  Problems& problems);
// Throws when a language has such texts, or when a text and those who ask for it miss each other. The package
// must have its templates.
void checkLabels(Package& package, const std::filesystem::path& project);
