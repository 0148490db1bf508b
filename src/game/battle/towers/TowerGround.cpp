/*
 * Shows or hides a tower's sketch together with the glow of its ground; the picture follows our
 * own saved level of that tower.
 */
#include "game/battle/towers/TowerGround.h"

#include "engine/template/Assets.h"
#include "game/battle/towers/TowerMng.h"

COMPONENT(TowerGround);

void TowerGround::showSketch(int towerId) {
    sketch->setPicture(Assets::get<Picture>("figures/towers/" + TowerMng::GetTowerLook(towerId) + "/lines"));
    sketch->object().setActive(true);
    beckon(true);
}

void TowerGround::hideSketch() {
    sketch->object().setActive(false);
    beckon(false);
}
