#pragma once
#include <string>
#include <vector>

#include "game/core/panels/Panel.h"
#include "game/core/panels/orders.h"

namespace panels {

inline constexpr Panel<int> pet{"Panel_PetInfo"};
inline constexpr Panel<> pets{"Panel_PetList"};
inline constexpr Panel<int> petOffer{"Panel_PetPromote"};
inline constexpr Panel<int> petTrial{"Panel_PetTry"};           // answers with GameCtrl's TryPet or NoTryPet
inline constexpr Panel<int, int> petStar{"Panel_PetRiseStar"};  // its id, and 1 for clothes
inline constexpr Panel<> petTalents{"Panel_PetTalent", orders::popUp};
inline constexpr Panel<> pasture{"Panel_PetPasture"};
inline constexpr Panel<> pasturePlaces{"Panel_PetStage"};
inline constexpr Panel<> shed{"Panel_PetWareHouse"};
inline constexpr Panel<std::string, std::vector<std::string>> pastureHelp{
    "Panel_PetPastureDes", orders::popUp};  // a title and lines

}  // namespace panels
