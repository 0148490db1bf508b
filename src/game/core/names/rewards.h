#pragma once

// What players are given, as tables, letters and the server write it. See player/rewards.h.
namespace rewards {
enum Kind : int {
    Item = 1,       // item, count; two fields alone are this, too
    Equip = 2,      // equipment (0: any), quality
    Artifact = 3,   // suit (0: any), quality[, count]; or artifact, quality, entry, level[, sub-entries]
    Gem = 4,        // slot (0: any), quality, entry (0: any)
    Pet = 5,        // pet, 1
    Skin = 6,       // skin, 1
    Attribute = 9,  // of a challenge; only shown
    Offer = 99      // offer, count: all that a shop offer holds
};
}  // namespace rewards
