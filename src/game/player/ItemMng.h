#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Random.h"
#include "engine/object/OwnedCall.h"
#include "game/core/Question.h"

namespace rewards {
struct Entry;
}

// The player's things that are counted: money, stamina, tickets, material. Every change goes through here, so
// that what belongs to it happens in one place: statistics, levels, red dots, the change log, the upload.
namespace ItemMng {
int ItemCount(int id, int uid = 0);  // `uid`: another player, whose save has been fetched

// Adds, or takes with a negative count, never below 0. Answers with the new count. `src` is one of
// names/sources.h. Check first, and pay and grant in one go.
int AddItem(int id, int count, int src, bool showEffect);
int AddDiamond(int count, int src, bool showEffect);
// Without all that belongs to a change, but for the notice.
void SetItem(int id, int count, bool playSound);
void TriggerItemChange(int id, int count, bool showEffect, bool playSound);

int GetTotalPowerLimit();  // stamina grows up to there

// Whether the player has that many. If not, `showTips` says so and offers help; `cb` runs when the player
// then buys the missing tickets for a limited draw.
bool CheckItem(int id, int needCount, bool showTips, OwnedCall<> cb = {});
// The same for "item|count,...", as tables write prices. False for an empty one: nothing is sold.
bool canPay(std::string_view price);
bool pay(std::string_view price, int src);  // all of it, or nothing: then the player is told why
// The two gifts of missing material can be bought again after a day. Whether that is now.
bool renewMaterialOffer();

// The plain items in a reward, drawn counts included.
OrderedMap<int, int> GetSureItem(std::string_view rewardStr);
// What an item turns into, as reward entries: itself, or what lies in it if it is a box. `ownItem` grants
// it, too.
std::vector<std::string> CheckChangeItem(int id, int count, int src, bool ownItem);
bool canOpen(int id);  // a box for which there is a rule

extern Random chance;

// ---- asked of the rooms above ----
struct Box {
    int id, quality;  // of its item
    int count;        // how many are opened
    int source;
    bool isGranted;  // add what comes out to what the player has
};
// These draw what lies in boxes and answer with reward entries.
using Opener = Question<std::vector<std::string>(const Box& box)>;
inline Opener openEquipBox{"openEquipBox", isGiving}, openArtifactBox{"openArtifactBox", isGiving},
    openGemBox{"openGemBox", isGiving};
// These add the pieces of a reward to what the player has, and answer with entries that show them.
using Grant = std::vector<std::string>(const rewards::Entry& entry, int source);
inline Question<Grant> grantEquip{"grantEquip", isGiving}, grantArtifact{"grantArtifact", isGiving},
    grantGem{"grantGem", isGiving};
inline Question<void(int source, int kind, const std::string& what, int count)> logChange{"logChange"};
inline Question<void()> uploadSoon{"uploadSoon"};
// Where play brings more of it, in a few words; empty when nobody can say.
inline Question<std::string(int item)> whereFrom{"whereFrom"};
// Track 1 is the daily one, 2 the weekly one.
inline Question<void(int track, int points)> artifactPointsGained{"artifactPointsGained"};
// The player has risen. `experience`: that of all his levels.
inline Question<void(int level, int experience)> levelReached{"levelReached"};
}  // namespace ItemMng
