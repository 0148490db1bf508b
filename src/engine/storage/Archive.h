#pragma once
#include <string_view>
#include <vector>

namespace Archive {
// Unpacks a zip file that lies in the data folder into that folder, over what is there. All or nothing: an
// archive that is damaged, too large, holds links, leaves the folder or touches one of the kept files or
// folders changes nothing, and the log says why.
bool unpack(std::string_view file, const std::vector<std::string_view>& kept = {});
}  // namespace Archive
