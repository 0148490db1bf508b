/*
 * Turns a stage number into a kind of fight, and a kind into the name of its scene. setOut stores
 * the fight before it loads the scene, so that the scene can already read it.
 */
#include "game/core/Fight.h"

#include <algorithm>

#include "game/core/Config.h"
#include "game/core/LoadScene.h"
#include "game/core/names/errands.h"

Fight Fight::at(int stage) { return {errands::isErrand(stage) ? Errand : Road, stage}; }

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
        // Road, Harder, BadDay and Errand share this scene.
        default:
            return "GameScene";
    }
}

void Fight::setOut() const {
    chosenFight = {kind, std::max(stage, 1), difficulty};  // a record may hold anything
    Config::isCanBackPanel = false;
    LoadScene::Load(scene());
}
