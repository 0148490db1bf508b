#pragma once
#include <string>

class PvpSceneCtrl;

// In one sentence, what the winner of a debate had more of; nothing when the player has left it.
std::string whatDecided(const PvpSceneCtrl& debate);
