#pragma once
#include <filesystem>
#include <string>

#include "pack/tables/Content.h"

// Writes all tables into a new file that only opens with the key.
void writeDatabase(const Content& content, const std::filesystem::path& file, const std::string& key);
