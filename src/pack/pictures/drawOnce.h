#pragma once
#include "pack/pictures/Image.h"

// Drawing all pictures takes minutes, and a change mostly concerns a few. So each is kept beside the user's
// other caches, for all checkouts, until nobody has asked for it for a month.
Image drawOnce(const std::string& svg, int width, int height);
void forgetOldDrawings();
