#pragma once
#include <cstdint>

// A stage from its beginning, for a tour. Its cards are chosen by themselves, so that none lies over a
// picture.
void playForPictures(int stage, std::uint64_t luck);
