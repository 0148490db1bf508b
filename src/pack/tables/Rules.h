#pragma once
#include <functional>
#include <initializer_list>
#include <string_view>
#include <vector>

#include "pack/tables/Demand.h"

// One number, or all from one to another.
struct Numbers {
    Numbers(int only) : first(only), last(only) {}
    Numbers(int first, int last) : first(first), last(last) {}
    int first, last;
};
constexpr std::size_t many = 1000000;
using NumberList = std::vector<Numbers>;

// Rows of one table, and the rules that they must keep. Each rule tells all that break it.
class Rows {
public:
    using Row = WrittenTable::Row;

    // Some of them: rows.where("Type", is(5)).number(7)
    Rows where(std::string_view column, const Demand& demand) const;
    // A group for each value of the column.
    const Rows& forEach(std::string_view column, const std::function<void(const Rows&)>& rules) const;

    const Rows& number(std::size_t least, std::size_t most) const;
    const Rows& number(std::size_t wanted) const { return number(wanted, wanted); }

    // On the values of a column, all rows together.
    const Rows& exactly(std::string_view column, const NumberList& wanted) const;  // these, and no others
    const Rows& has(std::string_view column, const NumberList& wanted) const;
    const Rows& countsUp(std::string_view column, int first = 1) const;
    const Rows& isUnbroken(std::string_view column) const;  // one more from row to row
    const Rows& isUnique(std::string_view column) const;
    const Rows& isSame(std::string_view column) const;
    const Rows& rises(std::string_view column) const;
    const Rows& neverFalls(std::string_view column) const;
    const Rows& sumIsAbove(std::string_view column, double limit) const;

    // On each row.
    const Rows& column(std::string_view column, const Demand& demand) const;
    const Rows& columns(std::initializer_list<std::string_view> names, const Demand& demand) const;
    const Rows& each(std::string_view wanted, const std::function<bool(const Row&)>& isMet) const;

    int size() const { return static_cast<int>(rows.size()); }
    const Cell& cell(const Row& row, std::string_view column) const { return table->cell(row, column); }
    int whole(const Row& row, std::string_view column) const {
        return static_cast<int>(cell(row, column).number);
    }

private:
    friend class Rules;
    Rows(const WrittenTable& table, const Content& content, Problems& problems);
    void report(const Row& row, std::string_view column, std::string_view trouble) const;
    void report(std::string_view trouble) const;
    template <class Compare>
    const Rows& inOrder(std::string_view column, std::string_view wanted, Compare compare) const;

    const WrittenTable* table;
    const Content* content;
    Problems* problems;
    std::vector<const Row*> rows;
    std::string which;  // " with Type 5"
};

// Checks all that the game takes for granted.
class Rules {
public:
    Rules(const Content& content, Problems& problems) : content(content), problems(problems) {}

    Rows table(const std::string& name) const;  // must have rows
    Rows optional(const std::string& name) const { return {content.table(name), content, problems}; }
    void report(std::string trouble) { problems.push_back(std::move(trouble)); }

    const Content& content;

private:
    Problems& problems;
};
