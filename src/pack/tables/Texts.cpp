/*
 * Loads a map from name to text for each language and looks texts up in them. The constructor
 * fills them all, noting blank and doubled texts as problems without stopping; afterwards nothing
 * changes them. A language outside the languages list makes a lookup throw, because in uses at.
 */
#include "pack/tables/Texts.h"

#include <fmt/format.h>

#include <sstream>

#include "game/configdb/numberMarks.h"
#include "pack/package/Package.h"

namespace {
std::string withLineBreaks(std::string text) {
    for (std::size_t at = 0; (at = text.find("\\n", at)) != std::string::npos; ++at)
        text.replace(at, 2, "\n");
    return text;
}
}  // namespace

Texts::Texts(const std::filesystem::path& folder, Problems& problems) {
    for (const std::string_view language : languages)
        texts[std::string(language)] = read(folder, language, problems);
}

Texts::Named Texts::read(const std::filesystem::path& folder, std::string_view language, Problems& problems) {
    Named named;
    const std::string file = fmt::format("{}.tsv", language);
    std::istringstream lines(readFile(folder / file));
    for (std::string line; std::getline(lines, line);) {
        if (line.empty() || line[0] == '#') continue;
        const std::size_t tab = line.find('\t');
        const std::string name = line.substr(0, tab);
        const std::string text =
            tab == std::string::npos ? "" : withPercentApart(withLineBreaks(line.substr(tab + 1)), language);
        if (text.find_first_not_of(' ') == text.npos)
            problems.push_back(fmt::format("texts/{}: no text for {}", file, name));
        // Of two texts with one name, emplace keeps the first.
        if (!named.emplace(name, text).second)
            problems.push_back(fmt::format("texts/{}: two texts for {}", file, name));
    }
    return named;
}

const std::string& Texts::find(std::string_view language, const std::string& name) const {
    // Static, because a reference to it is returned.
    static const std::string none;
    for (const Named* named : {&in(language), &in("en")})
        if (const auto found = named->find(name); found != named->end()) return found->second;
    return none;
}

std::string Texts::inCell(std::string_view language, const std::string& cell) const {
    const std::string name = nameIn(cell);
    std::string text = find(language, name);
    // For "Gift.17=5" the name is 7 long, so the value starts at 8, and "5" takes the place of the
    // first {0}. Without "=" or {0} the text stays as it is.
    const std::size_t place = text.find("{0}");
    if (name.size() < cell.size() && place != std::string::npos)
        text.replace(place, 3, withDecimalMark(cell.substr(name.size() + 1), language));
    return text;
}
