#pragma once
#include <filesystem>

#include "pack/package/Package.h"

// Whether tables and texts may still be missing.
enum class Gaps { Allowed, Refused };

// Makes the encrypted file with the game's tables from assets/tables. Answers with the number of rows
// written, 0 when nothing has changed. Throws, and names every broken row, when one breaks a rule.
std::size_t packTables(Package& package, const std::filesystem::path& project, Gaps gaps);
