#pragma once
#include <cstdint>
#include <functional>

#include "game/core/Fight.h"

class GameCtrl;

// A stage from its beginning, for a tour. Its cards are chosen by themselves, so that none lies over a
// picture.
void playForPictures(const Fight& fight, std::uint64_t luck, std::function<void(GameCtrl&)> begun = {});
inline void playForPictures(int stage, std::uint64_t luck, std::function<void(GameCtrl&)> begun = {}) {
    playForPictures(Fight::at(stage), luck, std::move(begun));
}
// In the battle that is going on: monsters all around who stand there and can take it. Nobody else fights.
GameCtrl& gatherCrowd();
