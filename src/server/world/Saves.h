#pragma once
#include <span>
#include <string>
#include <vector>

#include "engine/storage/Json.h"
#include "server/world/Store.h"
#include "server/world/saveLists.h"

struct SaveRow {
    std::vector<int> numbers;
    std::string text;  // only artifacts have one
};

// What has changed in one list of a save.
struct SaveChange {
    const SaveList* list;
    std::vector<int> removed;
    std::vector<SaveRow> rows;
};
using SaveChanges = std::vector<SaveChange>;
// From a change set. A row that is none is left out, and the log tells.
SaveChanges readSaveChanges(const Json& upload);

// What the players own and have done: for each of them eight lists of rows, which only they change.
class Saves {
public:
    explicit Saves(Store& store);

    // The rows of a new player.
    void begin(int uid);
    // As the answer to a login holds them.
    Json read(int uid);
    void change(int uid, const SaveChanges& changes);
    void clear(int uid);

private:
    bool isFull(int uid, const SaveList& list);
    std::vector<SaveRow> knownRows(int uid, const SaveChange& change);
    void write(int uid, const SaveList& list, std::span<const SaveRow> rows);

    Store& store;
};
