/*
 * Collects the kinds of component whose look clips can change, and finds the first one added that
 * fits an object.
 */
#include "engine/animation/LookAccess.h"

#include <algorithm>
#include <vector>

#include "engine/render/Sprite.h"

CLIPS_CHANGE(Sprite);
CLIPS_CHANGE(Visual);

namespace {
std::vector<LookAccess>& allLooks() {
    // Made at first use, since static initialisers in other sources may add before this one runs.
    static std::vector<LookAccess> all;
    return all;
}
}  // namespace

bool LookAccess::add(const LookAccess& access) {
    allLooks().push_back(access);
    return true;
}

const LookAccess* LookAccess::of(const Object& object, bool needsPicture) {
    const auto found = std::ranges::find_if(allLooks(), [&](const LookAccess& access) {
        return (access.setPicture || !needsPicture) && access.find(object);
    });
    // Points into the vector, so later additions could leave it dangling.
    return found == allLooks().end() ? nullptr : &*found;
}
