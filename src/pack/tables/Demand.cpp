/*
 * Builds demands on the cells of a table out of small parts that can be nested. Each one joins a
 * wording of what is wanted with a test, and the combining ones make both from those of their
 * parts. The tests keep copies of their arguments and look into the content only when they are
 * run, so demands can be made before there are any tables. Where a demand refers to another table,
 * a table without rows lets every value pass.
 */
#include "pack/tables/Demand.h"

#include <fmt/format.h>

#include <algorithm>

namespace {
Demand numberThat(std::string wanted, std::function<bool(double)> fits) {
    return {std::move(wanted), [fits = std::move(fits)](const Cell& cell, const Content&) {
                return cell.isNumber && fits(cell.number);
            }};
}

// Gives at least one part, and empty ones are kept: "" is one empty cell, and "1,,2" has an empty
// one in the middle. After the last mark, `end` is npos, so the rest of the text is taken and the
// loop stops.
std::vector<Cell> split(const std::string& text, char mark) {
    std::vector<Cell> parts;
    for (std::size_t start = 0, end = 0; end != std::string::npos; start = end + 1) {
        end = text.find(mark, start);
        parts.emplace_back(text.substr(start, end - start));
    }
    return parts;
}

// Ranges of different length are not equal, so a missing field fails as much as one too many.
bool areMet(const std::vector<Demand>& demands, const std::vector<Cell>& fields, const Content& content) {
    return std::ranges::equal(fields, demands, [&content](const Cell& field, const Demand& demand) {
        return demand.isMet(field, content);
    });
}

std::string textOf(const std::vector<Demand>& fields) {
    std::string text;
    for (const Demand& field : fields) text += (text.empty() ? "" : " | ") + field.wanted;
    return text;
}

// Each entry has one of the forms.
Demand entriesOf(std::vector<std::vector<Demand>> forms, std::string wanted, std::size_t least,
                 std::size_t most) {
    // The fields are spelled out only if there is a single form, as in "1 to 3 entries of: in
    // ItemTable | a count".
    if (forms.size() == 1) wanted += " of: " + textOf(forms[0]);
    return {std::move(wanted), [=](const Cell& cell, const Content& content) {
                // Must be asked before splitting, which would make one empty entry out of an empty
                // text.
                if (cell.text.empty()) return least == 0;
                const std::vector<Cell> entries = split(cell.text, ',');
                const auto isFine = [&](const Cell& entry) {
                    const std::vector<Cell> fields = split(entry.text, '|');
                    return std::ranges::any_of(
                        forms, [&](const auto& form) { return areMet(form, fields, content); });
                };
                return entries.size() >= least && entries.size() <= most &&
                       std::ranges::all_of(entries, isFine);
            }};
}

// 3, or 1:50#5:10 for a number that is drawn by weight.
Demand count() {
    return {"a count", [](const Cell& cell, const Content&) {
                // A plain number must be above 0. Otherwise each choice needs two numbers, of
                // which the second may be 0 but not negative: 1:50#5:10 has the choices 1 and 5
                // with the weights 50 and 10.
                if (cell.isNumber) return cell.number > 0;
                return std::ranges::all_of(split(cell.text, '#'), [](const Cell& choice) {
                    const std::vector<Cell> pair = split(choice.text, ':');
                    return pair.size() == 2 && pair[0].isNumber && pair[1].isNumber && pair[1].number >= 0;
                });
            }};
}

// The first field tells the kind, unless there are only two.
std::vector<std::vector<Demand>> rewardForms() {
    const Demand quality = between(1, 7), entry = atLeast(1), any = anyNumber();
    // An entry passes if any form fits as a whole. Forms of the same kind differ in their number
    // of fields: kind 3 may have three, four or five. So 1|12|50 is tried as item 12 with a count
    // of 50.
    return {{idIn("ItemTable"), count()},
            {is(1), idIn("ItemTable"), count()},
            {is(2), either(between(-1, 0), idIn("EquipTable")), quality},
            {is(3), either(between(-1, 0), idIn("ArtiSuitTable")), quality},
            {is(3), either(between(-1, 0), idIn("ArtiSuitTable")), quality, above(0)},
            {is(3), idIn("ArtifactTable"), quality, entry, any},
            {is(4), between(1, 6), quality, idIn("GemTable")},
            {is(5), idIn("PetTable")},
            {is(5), idIn("PetTable"), any},
            {is(6), between(1, 4)},
            {is(6), between(1, 4), any},
            {is(9), idIn("ChallengeAttrTable"), any},
            {is(99), idIn("IapTable"), above(0)}};
}
}  // namespace

// Compares values, so a cell written as 1.0 meets is(1). The overload for texts compares what is
// written and would tell the two apart.
Demand is(double number) {
    return numberThat(fmt::format("{}", number), [number](double value) { return value == number; });
}
Demand is(std::string text) {
    return {fmt::format("\"{}\"", text),
            [text](const Cell& cell, const Content&) { return cell.text == text; }};
}
Demand oneOf(std::vector<double> numbers) {
    // The wording has to be made before the numbers are moved into the test.
    std::string wanted = fmt::format("one of {}", fmt::join(numbers, ", "));
    return numberThat(std::move(wanted), [numbers = std::move(numbers)](double value) {
        return std::ranges::find(numbers, value) != numbers.end();
    });
}
// Both ends are allowed.
Demand between(double least, double most) {
    return numberThat(fmt::format("between {} and {}", least, most),
                      [=](double value) { return value >= least && value <= most; });
}
Demand atLeast(double least) {
    return numberThat(fmt::format("{} or more", least), [least](double value) { return value >= least; });
}
Demand above(double limit) {
    return numberThat(fmt::format("above {}", limit), [limit](double value) { return value > limit; });
}
Demand anyNumber() {
    return numberThat("a number", [](double) { return true; });
}
Demand filled() {
    return {"a text", [](const Cell& cell, const Content&) { return !cell.text.empty(); }};
}

// The path is a pattern whose {} takes the text of the cell: "Icon/{}" with "sword" looks for
// "Icon/sword". As long as no pictures are known, every name passes.
Demand picture(std::string path) {
    return {"the name of a picture " + path, [path](const Cell& cell, const Content& content) {
                return content.pictures.empty() ||
                       content.pictures.contains(fmt::format(fmt::runtime(path), cell.text));
            }};
}

// An empty cell and a plain "0" both count as none, and the inner demand isn't asked about them.
Demand noneOr(Demand demand) {
    return {"none or " + demand.wanted, [demand](const Cell& cell, const Content& content) {
                return cell.text.empty() || cell.text == "0" || demand.isMet(cell, content);
            }};
}
Demand either(Demand one, Demand other) {
    return {one.wanted + " or " + other.wanted, [one, other](const Cell& cell, const Content& content) {
                return one.isMet(cell, content) || other.isMet(cell, content);
            }};
}

// Ids are compared as text, so "012" doesn't find row 12. In a table with a key of two numbers,
// the cell must hold both, as in "3|12".
Demand idIn(std::string table) {
    return {"in " + table, [table](const Cell& cell, const Content& content) {
                const WrittenTable& there = content.table(table);
                return there.rows.empty() || there.find(cell.text);
            }};
}
Demand idIn(std::string table, std::string column, Demand demand) {
    std::string wanted = fmt::format("in {} with a {} of {}", table, column, demand.wanted);
    return {std::move(wanted), [=](const Cell& cell, const Content& content) {
                const WrittenTable& there = content.table(table);
                const WrittenTable::Row* const row = there.find(cell.text);
                // The row must exist before its column is looked at. In a table with rows, an
                // unknown id therefore fails without the inner demand being asked.
                return there.rows.empty() || (row && demand.isMet(there.cell(*row, column), content));
            }};
}

// For columns that aren't the key: it goes through the rows until one has the same text. The place
// of the column is sought once, before that, so an unknown column throws even if the table is
// empty.
Demand valueOf(std::string table, std::string column) {
    return {fmt::format("a {} of {}", column, table), [=](const Cell& cell, const Content& content) {
                const WrittenTable& there = content.table(table);
                const std::size_t place = there.placeOf(column);
                const auto isHere = [&](const WrittenTable::Row& row) {
                    return row[place].text == cell.text;
                };
                return there.rows.empty() || std::ranges::any_of(there.rows, isHere);
            }};
}

// An empty text is still one empty part, so the inner demand decides about it. Put noneOr around
// the whole if the cell may be left empty.
Demand each(char mark, Demand demand) {
    return {"each " + demand.wanted, [=](const Cell& cell, const Content& content) {
                return std::ranges::all_of(split(cell.text, mark),
                                           [&](const Cell& part) { return demand.isMet(part, content); });
            }};
}

// Entries are parted by commas and their fields by |, so the demand for a field never sees either
// mark.
Demand listOf(std::vector<Demand> fields, std::size_t least, std::size_t most) {
    return entriesOf({std::move(fields)}, fmt::format("{} to {} entries", least, most), least, most);
}
// With this many forms the wording gives only the number of rewards, not their fields.
Demand rewards(std::size_t least, std::size_t most) {
    return entriesOf(rewardForms(), fmt::format("{} to {} rewards", least, most), least, most);
}
// "12|3,15|1:50#5:10" has two entries: item 12 three times, and item 15 with a drawn count. The
// marks within a count differ from those of the list, so they don't get in each other's way.
Demand items(std::size_t least, std::size_t most) {
    return listOf({idIn("ItemTable"), count()}, least, most);
}
