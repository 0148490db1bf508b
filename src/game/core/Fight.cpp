#include "game/core/Fight.h"

#include <algorithm>

#include "game/core/Config.h"
#include "game/core/LoadScene.h"

std::string_view Fight::scene() const {
    switch (kind) {
        case Night:
            return "TowerModeScene";
        case Debate:
            return "PvpScene";
        case First:
            return "AdventureScene";
        case Ring:
            return "RingScene";
        default:
            return "GameScene";
    }
}

void Fight::setOut() const {
    chosenFight = {kind, std::max(stage, 1), difficulty};  // a record may hold anything
    Config::isCanBackPanel = false;
    LoadScene::Load(scene());
}
