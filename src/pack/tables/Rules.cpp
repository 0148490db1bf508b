/*
 * Holds the rows of a table to rules and adds a line to one shared list of problems for whatever
 * breaks them. Rules hands out a Rows for a table; where and forEach narrow it into new Rows,
 * while the rules give the same Rows back, so that calls can be chained. A chain that starts on a
 * fresh Rows yields a reference that ends with its statement, so what is needed later must be kept
 * as a Rows of its own.
 */
#include "pack/tables/Rules.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>

#include "pack/tables/checks.h"

// Keeps the addresses of the table's rows, not copies, so the table must outlive this and its rows
// must not move.
Rows::Rows(const WrittenTable& table, const Content& content, Problems& problems)
    : table(&table), content(&content), problems(&problems) {
    for (const Row& row : table.rows) rows.push_back(&row);
}

void Rows::report(const Row& row, std::string_view column, std::string_view trouble) const {
    problems->push_back(fmt::format("{} {}, {}: {}", table->name, table->keyOf(row), column, trouble));
}
void Rows::report(std::string_view trouble) const {
    problems->push_back(fmt::format("{}{}: {}", table->name, which, trouble));
}

// Narrows a copy, so the caller's rows stay as they were. The copy also gathers words for later
// messages: the first condition begins " with", those after it " and".
Rows Rows::where(std::string_view column, const Demand& demand) const {
    Rows some = *this;
    std::erase_if(some.rows, [&](const Row* row) { return !demand.isMet(cell(*row, column), *content); });
    some.which += fmt::format("{} {} {}", which.empty() ? " with" : " and", column, demand.wanted);
    return some;
}

// The set gives each value once, in rising order. Groups are made by where, so their messages name
// the value; without rows nothing is called.
const Rows& Rows::forEach(std::string_view column, const std::function<void(const Rows&)>& rules) const {
    std::set<double> values;
    for (const Row* row : rows) values.insert(cell(*row, column).number);
    for (const double value : values) rules(where(column, is(value)));
    return *this;
}

const Rows& Rows::number(std::size_t least, std::size_t most) const {
    // An empty table passes, as Rules::table tells of that; an empty selection from a filled table
    // does not.
    const bool isMet = table->rows.empty() || (rows.size() >= least && rows.size() <= most);
    if (!isMet)
        report(fmt::format("{} rows, not {}", rows.size(),
                           least == most ? fmt::format("{}", least) : fmt::format("{} to {}", least, most)));
    return *this;
}

// With {{1, 6}} and rows 1, 2, 3, 5, 6, 7, the row with 7 is told here, and has then tells that 4
// is lacking. Values may repeat.
const Rows& Rows::exactly(std::string_view column, const NumberList& wanted) const {
    for (const Row* row : rows) {
        const double value = cell(*row, column).number;
        const auto holds = [value](const Numbers& one) { return value >= one.first && value <= one.last; };
        if (std::ranges::none_of(wanted, holds)) report(*row, column, "this row should not be there");
    }
    return has(column, wanted);
}

const Rows& Rows::has(std::string_view column, const NumberList& wanted) const {
    std::set<double> values;
    for (const Row* row : rows) values.insert(cell(*row, column).number);
    std::vector<int> lacking;
    for (const Numbers& range : wanted)
        for (int value = range.first; value <= range.last; ++value)
            if (!values.contains(value)) lacking.push_back(value);
    if (!table->rows.empty() && !lacking.empty())
        report(fmt::format("no {} {}", column, fmt::join(lacking, ", ")));
    return *this;
}

const Rows& Rows::countsUp(std::string_view column, int first) const {
    for (const Row* row : rows) {
        if (cell(*row, column).number != first) report(*row, column, fmt::format("{} is due here", first));
        // Goes on from the number found, not the one due, so a gap is told once: 1, 2, 4, 5 gives
        // a single line, at 4.
        first = whole(*row, column) + 1;
    }
    return *this;
}

const Rows& Rows::isUnbroken(std::string_view column) const {
    return rows.empty() ? *this : countsUp(column, whole(*rows[0], column));
}

// Compares texts, not numbers, and tells each later holder, not the first.
const Rows& Rows::isUnique(std::string_view column) const {
    std::set<std::string> seen;
    for (const Row* row : rows)
        if (const std::string& value = cell(*row, column).text; !seen.insert(value).second)
            report(*row, column, fmt::format("another row has \"{}\", too", value));
    return *this;
}
const Rows& Rows::isSame(std::string_view column) const {
    // The parameter hides the method of the same name, hence this->.
    return rows.empty() ? *this : this->column(column, is(cell(*rows[0], column).text));
}

// Compares neighbours only: in 1, 5, 3, 4 the 3 is told, but not the 4, which is above the 3.
template <class Compare>
const Rows& Rows::inOrder(std::string_view column, std::string_view wanted, Compare compare) const {
    for (std::size_t i = 1; i < rows.size(); ++i) {
        const Cell &before = cell(*rows[i - 1], column), &here = cell(*rows[i], column);
        if (!compare(before.number, here.number))
            report(*rows[i], column, fmt::format("{} {} {}", here.text, wanted, before.text));
    }
    return *this;
}
const Rows& Rows::rises(std::string_view column) const {
    return inOrder(column, "is not above", std::less());
}
const Rows& Rows::neverFalls(std::string_view column) const {
    return inOrder(column, "is below", std::less_equal());
}

const Rows& Rows::sumIsAbove(std::string_view column, double limit) const {
    double sum = 0.0;
    for (const Row* row : rows) sum += cell(*row, column).number;
    if (!table->rows.empty() && sum <= limit)
        report(fmt::format("the sum of {} is {}, not above {}", column, sum, limit));
    return *this;
}

const Rows& Rows::column(std::string_view column, const Demand& demand) const {
    for (const Row* row : rows) {
        const Cell& value = cell(*row, column);
        if (!demand.isMet(value, *content))
            report(*row, column, fmt::format("\"{}\" is not {}", value.text, demand.wanted));
    }
    return *this;
}
const Rows& Rows::columns(std::initializer_list<std::string_view> names, const Demand& demand) const {
    for (const std::string_view name : names) column(name, demand);
    return *this;
}
// For rules across columns. The text in wanted is the whole message, so it words the fault, not
// the wish.
const Rows& Rows::each(std::string_view wanted, const std::function<bool(const Row&)>& isMet) const {
    for (const Row* row : rows)
        if (!isMet(*row))
            problems->push_back(fmt::format("{} {}: {}", table->name, table->keyOf(*row), wanted));
    return *this;
}

Rows Rules::table(const std::string& name) const {
    if (content.table(name).rows.empty()) problems.push_back(name + " has no rows");
    return optional(name);
}

// A new check must be added to this list to run with the others; the order here is that of the
// messages.
void checkAll(Rules& rules) {
    for (const auto check : {checkStages, checkItems, checkEnemies, checkHelpers, checkSkills, checkTasks,
                             checkGear, checkArena, checkGuides, checkSaves, checkTexts, checkPictures})
        check(rules);
}
