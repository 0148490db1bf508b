#pragma once
#include <string_view>
#include <vector>

int pitchOf(std::string_view note);                // "C4" is 60; -1: no note
std::vector<int> chordOf(std::string_view chord);  // the bass first, then the notes; empty: no chord
