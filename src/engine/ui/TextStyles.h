#pragma once
#include "engine/text/TextLayout.h"

// The named ways to set a text: "body", "title", "button". The theme fills them in.
namespace TextStyles {
// A plain one for unknown names, which are logged once.
const TextStyle& find(Name name);
void set(Name name, const TextStyle& style);
}  // namespace TextStyles
