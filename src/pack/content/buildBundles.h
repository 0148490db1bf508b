#pragma once
#include <string_view>
#include <vector>

#include "game/content/files/ResourcesMsg.h"

// Writes the bundles that hold these, the manifest and the resource list to the folder StreamingAssets, where
// nothing else stays. A template needs the bundles of all that it names. Answers with the number of bundles.
// Throws when one lies in no folder.
std::size_t buildBundles(const std::vector<ResourcesMsg>& records, std::string_view resourceList);
