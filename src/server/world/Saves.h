#pragma once
#include "engine/storage/Json.h"
#include "server/world/Store.h"

// What the players own and have done: for each of them eight lists of rows, which only they change.
class Saves {
public:
    explicit Saves(Store& store);

    // The rows of a new player.
    void begin(int uid);
    // As the answer to a login holds them.
    Json read(int uid);
    // Takes a change set. A row that is none is left out and logged.
    void change(int uid, const Json& changes);
    void clear(int uid);

private:
    void change(int uid, const struct SaveList& list, const Json& change);

    Store& store;
};
