#pragma once
#include <filesystem>

#include "pack/package/Package.h"

// Plays the recipes in assets/sounds and writes them as Ogg to `Assets/Sound/<name>.mp3`: that is what the
// game calls them. Answers with the number of recipes played; 0 when none has changed.
std::size_t packSounds(Package& package, const std::filesystem::path& project);
