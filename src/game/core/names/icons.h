#pragma once
#include <string_view>

// The families of icons, for AssetMng::LoadIcon. Which icon it is, a table's row says.
namespace icons {

inline constexpr std::string_view item = "Item";
inline constexpr std::string_view equip = "Equip";
inline constexpr std::string_view gem = "Gem";
inline constexpr std::string_view artifact = "Arti";
inline constexpr std::string_view pet = "Pet";
inline constexpr std::string_view skin = "DressUp";
inline constexpr std::string_view head = "Head";  // of players
inline constexpr std::string_view skill = "Skill";
inline constexpr std::string_view attribute = "Attr";
inline constexpr std::string_view change = "Change";  // of a tower, by the number of its attribute
inline constexpr std::string_view damage = "Damage";  // the elements, 1 to 6
inline constexpr std::string_view tower = "Tower";
inline constexpr std::string_view smallTower = "TowerSmall";
inline constexpr std::string_view tech = "Tech";
inline constexpr std::string_view stage = "Stage";
inline constexpr std::string_view stageBoss = "StageBoss";
inline constexpr std::string_view trap = "Mechanism";
inline constexpr std::string_view challengeEffect = "challengeEffect";

}  // namespace icons
