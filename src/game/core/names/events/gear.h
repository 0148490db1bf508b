#pragma once
#include "engine/object/Event.h"

class Object;

namespace events {

// ---- equipment and skins ----
inline constexpr Event<> equipBagChanged{"PackageEquipChanged"};
inline constexpr Event<> equipStrengthened{"RoleEquipChanged"};
inline constexpr Event<int> equipWorn{"RoleEquipChangedAt"};  // slot
// Slot, while the gems are shown; 0: it is not meant any more.
inline constexpr Event<int> equipTouchedForGems{"RoleEquipTouchedInGem"};
inline constexpr Event<> skinWorn{"SetDressUp"};

// ---- gems; "sequence id" is one piece in the bag ----
inline constexpr Event<int> gemSet{"RoleGemChangedAt"};        // socket: slot * 10 + place
inline constexpr Event<int> gemLocked{"GemLockStateChange"};   // sequence id; unlocked too
inline constexpr Event<int> gemRerolled{"ClearGemChangedAt"};  // sequence id

// ---- artifacts ----
inline constexpr Event<int> artifactFitted{"RefArtiRequie"};       // sequence id; taken off too
inline constexpr Event<int> artifactUpgraded{"ArtiUpgradeSucc"};   // sequence id
inline constexpr Event<Object*> cellCentred{"ET_RefObjInCenter"};  // in a list that keeps one in the middle

}  // namespace events
