/*
 * Looks up the theme style "ribbon-" plus the quality, and gives its picture to the title's parent
 * and its outline colour to the letters.
 */
#include "game/ui/parts/ribbon.h"

#include <string>

#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "engine/template/Theme.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

void colourRibbon(Text& title, int quality) {
    const std::string name = "ribbon-" + std::to_string(quality);
    const Element* const look = Theme::style("Image", name);
    // A quality without a style leaves ribbon and title as they were.
    if (!look || look->parts.empty()) return;
    title.object().parent()->find<Image>()->setPicture(Assets::get<Picture>("theme/" + name));
    TextStyle letters = title.style();
    letters.outlineColor = Theme::color(look->parts.front().text("outlineColor")).value_or(Color());
    title.setStyle(letters);
}
