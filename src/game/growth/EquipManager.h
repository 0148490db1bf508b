#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "game/growth/AttributeSet.h"

struct EquipQualityTable;
struct EquipTable;
struct SaveEquipTable;

// The hero's equipment: he wears one piece in each of six slots, and has others in his bag. A piece is named
// by its sequence id. `uid`: another player, whose save has been fetched.
namespace EquipManager {
inline constexpr int slots = 6, weaponSlot = 1;

// ---- what the player has; none when there is no such piece ----
const SaveEquipTable* GetEquip(int seq, int uid = 0);
const SaveEquipTable* wornIn(int slot, int uid = 0);
int slotOf(int seq);  // in which it is worn; 0 for none
inline bool IsEquipWeared(int seq) { return slotOf(seq) > 0; }
bool HasOwnEquip(int equipId, int quality);
void ChangeRoleEquip(int slot, int seq);  // 0 takes off what is there
void removeEquip(int seq);                // for good, and from its slot first
void fillEmptySlots();  // with the best that lies in the bag: nobody has to know where gear is put on

// ---- lists for panels ----
enum SortType { ByQuality = 1, BySlot, ByLevel };
// Of one slot, or of all for 0. inCombine: only what can still become better.
std::vector<SaveEquipTable> GetEquipList(int slot, int sortType, bool includeWeared, bool inCombine);
// Of that kind or slot, and of exactly that quality.
std::vector<SaveEquipTable> GetEquipList2(int equipId, int quality, bool includeWeared, int sortType);
std::vector<SaveEquipTable> GetEquipList3(int slot, int quality, bool includeWeared, int sortType);

// ---- what a piece gives ----
struct MainValue {
    int attribute = 0, value = 0;
};
// With the level of its slot, or with another one.
MainValue GetEquipAttrFromEquipId(int equipId, int quality, int uid = 0);
MainValue mainValueAt(int slotLevel, int equipId, int quality);
// What each grade, 1 to 6, adds: "attribute|value", or nothing. Grades count up to its quality's.
std::string_view GetEquipTableValue(const EquipTable& kind, int grade);
AttributeSet EquipAttr2(int equipId, int quality);

// ---- levels belong to the slots: whatever is worn there has them ----
int GetEquipLevelOfType(int slot, int uid = 0);
void AddEquipLevel(int slot, int levels);
void recordLowest();  // for tasks: after each change of what is worn, or of a slot's level
// Raising the slot of a piece, as far as its quality allows.
struct Raise {
    int levels = 0, gold = 0, patterns = 0;
};
int patternOf(int slot);                                       // the item that it takes besides gold
Raise nextRaise(const SaveEquipTable& piece, int levels = 1);  // none: it is as high as it goes
Raise largestRaise(const SaveEquipTable& piece);               // by as many as the player can pay for
bool canPay(int slot, const Raise& raise);
// Pays and raises in one go; false when it can't be paid.
bool buy(int slot, const Raise& raise);

// ---- new pieces: kinds are rows of EquipTable ----
bool isSpecial(const EquipTable& kind);
SaveEquipTable CreateEquip(int equipId, int quality);  // nobody has it yet
void AddEquip(const SaveEquipTable& equip, int src);
// Answers with reward entries that show them.
std::vector<std::string> AddEquips(const std::vector<SaveEquipTable>& pieces, int src);
int GetRandomEquipId(bool withSpecial);  // one of the ordinary ones, or of all; 0: there are none
// As parcels hold them: the brown one with isNormal, else the gold one, or the velvet one with hasQuality5.
std::vector<SaveEquipTable> GetRandomEquip(int count, bool isNormal, bool hasQuality5);
struct Chance {
    int quality;
    float percent;
    bool isSpecial = false;  // or else the ordinary things of that quality
};
std::vector<Chance> chancesOf(bool isNormal, bool hasQuality5);  // of the same parcels, best first
// Weapons or other things, special ones or the others, as boxes hold them.
std::vector<SaveEquipTable> GetRandomEquipByQua(int count, int quality, bool isWeapon, bool isSpec);

// An offer of a day in the store: seven of them, three for gold and four for diamonds.
struct ShopItemStruct {
    int Currency, Price, Discount;  // the item that pays; percent of the usual price
    int Type;                       // rewards::Item or rewards::Equip
    int ItemId, Count;              // or the quality
};
std::vector<ShopItemStruct> RandomShopItem();

// ---- what waits for the player ----
// Whether something better lies in the bag than what is worn in that slot; 0: in any of them.
bool HasBetterEquip(int slot);
const SaveEquipTable* bestInBag();  // what gains most if it is put on; none: nothing is better
bool isBetterThanWorn(const SaveEquipTable& piece);  // by so much that it is felt
int gainOf(const SaveEquipTable& piece);
AttributeSet changeBy(const SaveEquipTable& piece);  // once it takes the place of what is worn
bool canRaise(int slot);                             // what is worn there allows it, and the player can pay
bool HasRongheEquip();                               // three alike that can be fused at once
}  // namespace EquipManager
