#pragma once
#include <string>

class PvpSceneCtrl;

// What a lost debate has lacked most, in words; nothing when the player has left it.
std::string whatDecided(const PvpSceneCtrl& debate);
