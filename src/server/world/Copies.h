#pragma once
#include <optional>
#include <string>
#include <thread>
#include <vector>

// Each day's copy of the players, for the day on which their file is spoilt. "players.db" has copies beside
// it like "players-2026-12-31.db".
class Copies {
public:
    explicit Copies(std::string file) : file(std::move(file)) {}

    // Looks at the whole file, which nobody may have open. A spoilt one is set aside, and the latest copy
    // becomes the file. Answers with the day of that copy, or an empty text when there was none; with nothing
    // for a file that is fine.
    std::optional<std::string> repair() const;

    // Today's, in place of an earlier one. Others may go on using the file.
    void make() const;
    // From now on, every few minutes: a new player's first day may be all that he has.
    void keepMaking();

private:
    std::string nameOf(const std::string& day) const;  // also of what is no day
    std::vector<std::string> days() const;             // latest first

    const std::string file;
    std::jthread maker;
};
