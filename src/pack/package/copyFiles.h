#pragma once
#include <filesystem>

#include "pack/package/Package.h"

// Templates, clips and all else in assets/ that the game reads as it stands. Answers with the number of files
// copied.
std::size_t copyFiles(Package& package, const std::filesystem::path& project);
