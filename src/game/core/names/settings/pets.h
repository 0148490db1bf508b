#pragma once

namespace settings {

constexpr int petStar(int pet) { return 2600 + pet; }  // 0: not ours

}  // namespace settings
