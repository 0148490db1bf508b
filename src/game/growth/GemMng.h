#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/growth/AttributeSet.h"
#include "game/growth/TimedAttack.h"

struct SaveGemTable;

// Whom a gem helps, as GemTable says; other numbers are tower types.
namespace gemTargets {
inline constexpr int hero = 100;
inline constexpr int dragon = 101;
inline constexpr int all = 102;
}  // namespace gemTargets

// What gems do for one of those.
struct GemEffects {
    AttributeSet attributes;
    TimedAttack timedAttack;
    std::vector<float> healthLosses;  // shares of the dragon's health at whose loss they help him
};

// The player's gems. Each fits one of the six slots of his equipment, which has five sockets for them. A gem
// is named by its sequence id; its entry, a row of GemTable, is what it does besides lifting attack or
// health.
namespace GemMng {
inline constexpr int slots = 6, sockets = 5;
inline constexpr int bestQuality = 6, worstToReroll = 4;
constexpr bool isSlot(int part) { return part >= 1 && part <= slots; }

// ---- the bag ----
using List = std::vector<const SaveGemTable*>;
enum SortType { AsTheyCame, BestFirst };
// Those of one slot, or all for 0. `inCombine`: only what may be merged.
List GetGemList(int type, int sortType, bool includeWeared, bool inCombine);
// Those that can be merged with this one; 0: all that can be merged.
List GetGemList2(int seq, bool includeWeared, int sortType);
void Sort(List& list, int sortType);

// ---- sockets: where a gem is set stands in SaveRole1Table ----
constexpr int GetS2TTabIdx(int slot, int socket) { return slot * 10 + socket; }  // 1 to 5
constexpr int GetGemIdByS2TTabIdx(int place) { return place / 10; }              // the slot
constexpr int GetPartIdByS2TTabIdx(int place) { return place % 10; }             // the socket
const SaveGemTable* gemIn(int slot, int socket, int uid = 0);                    // null: free
List setGems(int uid = 0);  // all of them, in the order of their sockets
bool IsGemWeared(int seq);
bool IsCanMosaic(int oldId, int newId);  // whether a slot may hold both entries
// Where a gem would go: in place of a worse one of the same entry, else into a free socket.
struct Fit {
    int socket = 0;   // 0: nowhere
    int trouble = 0;  // the tip that says why
    int rival = 0;    // the socket of the gem that is in the way
};
Fit fitOf(const SaveGemTable& gem);
// Where the player may put it: also in place of one that it can't stand, or of the worst of five.
Fit placeFor(const SaveGemTable& gem);
bool PutIn(const SaveGemTable& gem);  // there
// With a replaceId below 0 the gem is set. 0 takes it out, and another gem's id puts that one in its
// place. False, and the player knows why, when that can't be.
bool ChangeRolePartGem(const SaveGemTable& gem, int replaceId);
bool TakeAllOut(int slot);

// ---- which gems make the hero strongest ----
// Those in the bag that belong into that slot, 0: into any, so that his power is highest.
List betterGems(int slot);
inline bool HasBetterGem(int slot) { return !betterGems(slot).empty(); }
bool wouldHelp(const SaveGemTable& gem);  // it is one of them
bool AutoMosaic();                        // puts all of them in; false: there were none

// ---- new gems ----
SaveGemTable CreateGem(int partid, int quality, int entry);  // nobody has it yet
void AddGem(const SaveGemTable& gem, int src);
std::vector<std::string> AddGems(const std::vector<SaveGemTable>& gems, int src);  // to be shown
void removeGem(int seq);       // for good, and from its socket first
void ToggleLock(int seq);      // a locked one is not used up
float percentOf(int quality);  // how often a drawn gem has it
// What a gem can do, with the weight of each.
OrderedMap<int, int> GetAvailbleGemList(int part, int qua);
int GetRandomGemEntry(int part, int qua);  // -1 when there is none
// Any slot for 0, any quality for -1.
std::vector<SaveGemTable> GetRandomGem(int count, int part, int qua);

// ---- merging: five of a slot and quality become one of the next ----
inline constexpr int mergeCount = 5, bestToMerge = 5;  // quality
List spareGems();            // neither set nor better than what is set, the best first
bool CheckHasGemCanMerge();  // five of those
// Both answer with what has come, to be shown: the player has it already.
std::vector<std::string> MergeGems(const std::vector<int>& gems);  // nothing when they don't fit
std::vector<std::string> DoQuickFusion();                          // all that are spare, again and again

// ---- another entry ----
int rerollPrice(int quality);  // of items::gemReroll
bool IsCanReplaceEntry(int seq, bool showtip);
// Pays, and answers with what the gem could do instead. It stays as it is until ReplaceEntry. 0: refused,
// and the player knows why.
int GetGemNewEntryBySeq(int seq);
// It waits here, also after a restart, until the player takes or refuses it. 0: none does.
int paidEntry(int seq);
void forgetPaidEntry();
void ReplaceEntry(int seq, int entry);

// ---- what a gem gives ----
std::string_view GetEntryValue(int entry, int quality);  // "5", or "5|10"
struct Base {
    int attribute = 0, value = 0;
};
Base GemBaseAttr(int entry, int quality, int part);
void addBase(AttributeSet& to, const SaveGemTable& gem);  // attack or health
void GemAttr(int entry, int quality, GemEffects& effects);
GemEffects effectsFor(int target, int uid = 0);  // of all that are set
AttributeSet heroValues(const SaveGemTable& gem);
std::string GetGemDes(int entry, int quality);
struct Line {
    std::string words;
    int target;  // whom it helps: one of gemTargets, or a tower
};
std::vector<Line> TotalGemAttr();  // of all that are set; what helps the same stands together
}  // namespace GemMng
