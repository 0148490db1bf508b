#pragma once
#include <string>
#include <string_view>

#include "engine/template/Assets.h"

struct Picture;

// What an offer looks like, see assets/pictures/offers.mjs: by its number, or by name if it costs nothing.
inline const Picture* offerPicture(std::string_view name) {
    return Assets::get<Picture>("offers/" + std::string(name));
}
inline const Picture* offerPicture(int offer) { return offerPicture(std::to_string(offer)); }
