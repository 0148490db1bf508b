#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "game/core/Question.h"
#include "game/growth/artifactFlags.h"

struct SaveArtiTable;

// The artifacts that the player has. Four of them make a tower stronger, one in each of its parts; the others
// lie in his bag. An artifact is named by its sequence id, `seq`. Its sources are its themes.
namespace ArtiManager {
int levelCap(const SaveArtiTable& artifact);

// ---- in towers: parts 1 to 4 ----
bool fits(int artiId, int part);  // the first two take one kind each
// Takes it from wherever it was. False if it stays as it is; the player has been told why.
bool SetTowerAtri(int tower, int part, int seq);
void RemoveTowerAtri(int seq);
void removeArti(int seq);                      // for good, and from its tower first
int GetMatchTimesBySuit(int tower, int suit);  // how many of a suit a tower has

// ---- the bag: the best first ----
std::vector<const SaveArtiTable*> GetArtiList(const ArtiChoosenValues& values, int part);

// ---- new ones: nobody has them yet ----
SaveArtiTable CreateArti(int artiId, int quality, int entry, int level, std::string_view furtherEntries);
std::string CreateSubEntry(int quality);
// Of suit 0 any, of quality 0 what chance brings.
std::vector<SaveArtiTable> GetRandomArti(int count, int suit, int quality, int level);
void AddArti(const SaveArtiTable& artifact, int source);

// ---- levels: each costs as much gold as polish ----
int stepsBetween(int from, int to);  // at each of them another entry comes, or one of three grows
int upgradePrice(const SaveArtiTable& artifact, int levels);
bool EntryCanUpgrade(const SaveArtiTable& artifact);  // by one level, now
// Pays and shows what has become of it; false if the player has been told why not.
bool EntryUpgrade(int seq, int levels);

// ---- breaking up: gives polish, and gold for levels ----
struct Refund {
    int gold = 0, polish = 0;
};
Refund refundOf(const SaveArtiTable& artifact);
Refund DecomposeArti(const std::vector<int>& seqs);  // locked ones stay
// By itself: those that the player doesn't want, see CacheUserData.
Refund CheckCanDecImmediateAll();  // at once, as he opens the bag
void ArtiAutoDecompose();          // with each new day, those that lie around for long

// ---- boxes, filled by the points of tasks: one for so many ----
// The second track brings a better one beside each of the first, but only in the thirty days after a
// purchase. What came in them can be opened later, too.
enum BoxTrack { Level4, Level5 };
int CheckArtiGiftTimes();  // seconds until the second track ends; below 0 while nobody knows
inline bool IsBuyArtiGift() { return CheckArtiGiftTimes() > 0; }
void AddArtiGiftPoints(int points);
void buyBoxes();  // ten of the second track at once, and its thirty days begin
int boxesLeft(BoxTrack track);
std::vector<SaveArtiTable> drawBox(BoxTrack track, unsigned suits, int count);
// At most so many, of the suits that the player has chosen. What came out is his already.
std::vector<std::string> OpenArtiGift(BoxTrack track, int count);  // as reward entries

// The towers count anew what their artifacts give.
inline Question<void()> refreshTowers{"refreshTowers"};
}  // namespace ArtiManager
