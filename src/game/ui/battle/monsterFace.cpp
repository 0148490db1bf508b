/*
 * Puts a monster's picture into an image and moves the pivot to the centre of the drawn part,
 * which centres it there.
 */
#include "game/ui/battle/monsterFace.h"

#include "engine/template/Assets.h"
#include "engine/ui/Image.h"
#include "engine/ui/UiRect.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/enemyTables.h"

void showFace(Image& place, const EnemyTable& monster) {
    const Picture* const figure = Assets::get<Picture>("figures/monsters/" + monster.Image);
    place.setPicture(figure);
    place.rect().setPivot(figure->drawn.centre());
}
