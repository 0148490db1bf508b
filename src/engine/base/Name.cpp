/*
 * Gives each distinct text a number, its index in a table that only grows, so that equal texts get
 * equal numbers and text() is a plain lookup.
 */
#include "engine/base/Name.h"

#include <deque>
#include <unordered_map>

namespace {
struct Names {
    std::deque<std::string> texts{""};
    std::unordered_map<std::string_view, unsigned> numbers{{"", 0}};
};

Names& names() {
    static Names* const all = new Names;  // outlives every static that holds a name
    return *all;
}
}  // namespace

Name::Name(std::string_view text) {
    Names& all = names();
    const auto found = all.numbers.find(text);
    if (found != all.numbers.end()) {
        number = found->second;
        return;
    }
    number = static_cast<unsigned>(all.texts.size());
    // The map's keys are views into texts; a deque doesn't move its elements when it grows at the
    // back.
    all.numbers.emplace(all.texts.emplace_back(text), number);
}

const std::string& Name::text() const { return names().texts[number]; }
