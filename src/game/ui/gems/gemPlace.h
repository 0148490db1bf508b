#pragma once
#include "engine/object/Object.h"
#include "game/configdb/saveTables.h"
#include "game/ui/parts/growth/GemItemCtrl.h"

// Shows a gem in a place of a bag. None: the place is empty, and so is the answer.
inline GemItemCtrl* fillGemPlace(Object& place, const SaveGemTable* gem) {
    GemItemCtrl* const cell = place.child("GemItem")->find<GemItemCtrl>();
    cell->object().setActive(gem);
    if (gem) cell->Init(gem->Id);
    return gem ? cell : nullptr;
}
