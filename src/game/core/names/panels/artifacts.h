#pragma once
#include <string>
#include <vector>

#include "engine/object/OwnedCall.h"
#include "game/core/panels/Panel.h"
#include "game/core/panels/orders.h"

struct ArtiChoosenValues;

namespace panels {

// The bag: a tower's type and which part of it, 1 to 4, is to be filled.
inline constexpr Panel<int, int> artifacts{"Panel_ChooseArti", orders::overPage};
inline constexpr Panel<int> artifactUpgrade{"Panel_ArtiUpgrade"};  // its sequence id
// The same, and how it was: its level and its further entries.
inline constexpr Panel<int, int, std::string> artifactUpgraded{"Panel_ArtiUpgradePopup"};
// What is chosen now, and who takes the answer; suits are flags of SuitEum.
inline constexpr Panel<ArtiChoosenValues, OwnedCall<ArtiChoosenValues>> artifactFilter{"Panel_ArtiChoosen"};
inline constexpr Panel<unsigned, OwnedCall<unsigned>> artifactSuits{"Panel_ArtiSuitChoosen"};
inline constexpr Panel<> artifactBreakUp{"Panel_ArtiAutoDecompose"};
inline constexpr Panel<> artifactBoxes{"Panel_ArtiGift"};
// Whether the boxes are plain ones, and what lay in them, see player/rewards.h.
inline constexpr Panel<bool, std::vector<std::string>> artifactBoxOpens{"Panel_ArtiGiftOpen", orders::popUp};
inline constexpr Panel<> artifactChances{"Panel_ArtiGiftRandDetail"};
inline constexpr Panel<> chooseArtifact{"Panel_SelfChooseArti"};

}  // namespace panels
