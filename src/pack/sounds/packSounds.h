#pragma once
#include <filesystem>

#include "pack/package/Package.h"

// Plays the scores in assets/sounds and writes them as Ogg to `Assets/Sound/<name>.mp3`: that is what the
// game calls them. Further files of a sound end in -2, -3 ..., and the full layer of music in -full. Answers
// with the number of scores played; 0 when none has changed.
std::size_t packSounds(Package& package, const std::filesystem::path& project);
