/*
 * Gives a list row the background picture that belongs to its look.
 */
#include "game/ui/parts/rowLooks.h"

#include <array>

#include "engine/template/Assets.h"
#include "engine/ui/Image.h"

void setLook(Image& ground, RowLook look) {
    // In the order of RowLook, whose value is the index.
    constexpr std::array pictures{"theme/inset", "theme/row-ready", "theme/row-own", "theme/row-done"};
    ground.setPicture(Assets::get<Picture>(pictures[static_cast<std::size_t>(look)]));
}
