#pragma once
#include <string_view>

#include "engine/object/Component.h"

// Somebody stands here to be looked at: the hero in one of her coats, a pet, a tower. See
// prefabs/parts/FigureStand.
class FigureStand : public Component {
public:
    FIELDS(feet)
    // By the figure's name in Juese/, such as "Pets/crumb". Whoever stood here leaves. None when there is no
    // such figure.
    Object* show(std::string_view figure, float scale);

private:
    Object* feet = nullptr;
};
