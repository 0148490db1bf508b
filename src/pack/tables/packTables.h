#pragma once
#include <filesystem>

#include "pack/package/Package.h"

// Makes the encrypted file with the game's tables from assets/tables. Answers with the number of rows
// written, 0 when nothing has changed. Throws when rows or texts are missing or break a rule, and names them
// all.
std::size_t packTables(Package& package, const std::filesystem::path& project);
