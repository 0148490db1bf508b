/*
 * Checks the red dots, the tables that have to stay empty, and the texts. checkLanguages compares
 * the names in the translated columns with the texts in both directions, and checkTranslations
 * then passes on what checkTranslation finds in each other language. Everything found ends up as a
 * report in the Rules, so one run tells all of it.
 */
#include <fmt/format.h>

#include <algorithm>
#include <set>

#include "pack/tables/checks.h"
#include "pack/tables/translations.h"

namespace {
void checkRedDots(const Rows& dots, const WrittenTable& written) {
    // Climbs from parent to parent until no row is found. A way without a circle visits each row
    // at most once, so more steps than rows prove a circle: with 3 rows, the fourth step returns
    // false.
    const auto hasEnd = [&](const Rows::Row& row) {
        const Rows::Row* parent = &row;
        for (std::size_t steps = 0; parent; parent = written.find(dots.cell(*parent, "ParentId").text))
            if (++steps > written.rows.size()) return false;
        return true;
    };
    // A parent other than none must be a row in both tables, RedDotTable here and UnlockFuncTable
    // below.
    dots.countsUp("Id").number(95, many).column("ParentId", noneOr(idIn("RedDotTable")));
    dots.column("ParentId", noneOr(idIn("UnlockFuncTable")));  // it shows nothing while that row is closed
    dots.each("is its own parent in the end", hasEnd);
}

// Every translated column of every row has an English text, and all texts belong to a row.
void checkLanguages(Rules& rules) {
    const Texts& texts = rules.content.texts;
    std::set<std::string> shown;
    for (const auto& [name, table] : rules.content.all()) {
        for (std::size_t place = 0; place < table.columns.size(); ++place) {
            if (!table.columns[place].isTranslated()) continue;
            std::vector<std::string> lacking;
            for (const Rows::Row& row : table.rows) {
                const std::string text = Texts::nameIn(row[place].text);
                // An empty name is noted as well but never counts as lacking, so a cell may go
                // without a text.
                shown.insert(text);
                if (!text.empty() && texts.find("zh", text).empty()) lacking.push_back(text);
            }
            // One report for each column, with all its names, rather than one for each row.
            if (!lacking.empty())
                rules.report(fmt::format("texts/en.tsv: missing {}", fmt::join(lacking, ", ")));
        }
    }
    // Has to wait until all tables are read, because a text may be shown by the last of them.
    for (const auto& [name, text] : texts.in("en"))
        if (!shown.contains(name)) rules.report(fmt::format("texts/en.tsv: no row shows {}", name));
}

void checkTranslations(Rules& rules) {
    const Texts& texts = rules.content.texts;
    for (const std::string_view language : languages) {
        // The others are compared with English, which needs no comparison with itself.
        if (language == "en") continue;
        Problems problems;
        checkTranslation(texts, language, problems);
        for (std::string& problem : problems) rules.report(std::move(problem));
    }
}
}  // namespace

void checkTexts(Rules& rules) {
    checkRedDots(rules.table("RedDotTable"), rules.content.table("RedDotTable"));
    for (const char* unread : {"FunAstage1Table", "FunAweaponTable", "TriggerpackTable", "SoundTable"})
        rules.optional(unread).number(0);
    checkLanguages(rules);
    checkTranslations(rules);
}
