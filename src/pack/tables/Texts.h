#pragma once
#include <array>
#include <filesystem>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

// The endings of the columns that hold a text in each language.
constexpr std::array<std::string_view, 36> languages{"zh", "en", "1",  "3",  "4",  "7",  "8",  "9",  "11",
                                                     "13", "14", "15", "16", "17", "18", "19", "20", "21",
                                                     "22", "23", "25", "26", "27", "28", "29", "30", "31",
                                                     "32", "33", "34", "35", "36", "37", "38", "39", "41"};

// What is wrong with the tables, a line each. All of it is told at once.
using Problems = std::vector<std::string>;

// The texts of all tables. Each has a name such as "StageTable.Name.12". A cell may say what stands in place
// of its {0}: "Gift.17=5".
class Texts {
public:
    using Named = std::unordered_map<std::string, std::string>;

    // Reads a file a language from the folder: a text a line, parted from its name by a tab, with \n for line
    // breaks.
    Texts(const std::filesystem::path& folder, Problems& problems);

    // English stands in for what a language lacks.
    const std::string& find(std::string_view language, const std::string& name) const;
    std::string inCell(std::string_view language, const std::string& cell) const;
    static std::string nameIn(const std::string& cell) { return cell.substr(0, cell.find('=')); }
    const Named& in(std::string_view language) const { return texts.at(std::string(language)); }

private:
    Named read(const std::filesystem::path& folder, std::string_view language, Problems& problems);

    std::unordered_map<std::string, Named> texts;
};
