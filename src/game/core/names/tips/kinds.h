#pragma once

namespace tips {

constexpr int qualityName(int upgradeQuality) { return 1169 + upgradeQuality; }  // 1 to 7
constexpr int gemQualityName(int quality) { return 1170 + quality; }             // 0 to 6
constexpr int slotName(int slot) { return 57 + slot; }                           // 1 to 6
constexpr int damageName(int kind) { return 117 + kind; }                        // 1 to 6
constexpr int goodFor(int use) { return 4840 + use; }  // 1 to 4, see SkillTable and TowerInfoTable

}  // namespace tips
