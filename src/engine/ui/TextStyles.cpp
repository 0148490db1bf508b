/*
 * Keeps one table of text styles, made on first use. find() hands out a reference to the stored
 * style, and a later set() of the same name overwrites that style in place.
 */
#include "engine/ui/TextStyles.h"

#include <unordered_map>

#include "engine/base/Log.h"

namespace {
std::unordered_map<Name, TextStyle>& known() {
    static std::unordered_map<Name, TextStyle> styles;
    return styles;
}
}  // namespace

const TextStyle& TextStyles::find(Name name) {
    const auto found = known().find(name);
    if (found != known().end()) return found->second;
    if (!name.empty()) Log::errorOnce("there is no text style '" + name.text() + "'");
    static const TextStyle plain;
    return plain;
}

void TextStyles::set(Name name, const TextStyle& style) { known()[name] = style; }
