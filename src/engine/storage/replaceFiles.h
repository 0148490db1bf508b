#pragma once
#include <filesystem>
#include <string>
#include <vector>

// Moves all of these files from one folder into another, over whatever is there, also a folder of that name.
// Or none of them: then all old ones are put back, and it throws the reason.
void replaceFiles(const std::filesystem::path& from, const std::filesystem::path& to,
                  const std::vector<std::string>& names);
