#pragma once
#include <filesystem>

#include "pack/package/Package.h"

// Draws what the modules in assets/pictures describe and puts it into the package: for each group a list
// `pictures/<group>.tsv` and its pages `pictures/<group>-<page>.zst`.
// Answers with the number of pictures drawn; 0 when nothing has changed.
std::size_t packPictures(Package& package, const std::filesystem::path& project);

// The pictures of one group, or all, side by side in one PNG, to look at.
void writeContactSheet(const std::filesystem::path& project, const std::string& file, std::string_view group);
