#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "game/core/Question.h"
#include "game/growth/artifactFlags.h"

struct SaveArtiTable;

// The artifacts that the player has. Four of them make a tower stronger, one in each of its parts; the others
// lie in his bag. An artifact is named by its sequence id, `seq`. Its sources are its themes.
class ArtiManager {
public:
    static int levelCap(const SaveArtiTable& artifact);

    // ---- in towers: parts 1 to 4 ----
    static bool fits(int artiId, int part);  // the first two take one kind each
    // Takes it from wherever it was. False if it stays as it is; the player has been told why.
    static bool SetTowerAtri(int tower, int part, int seq);
    static void RemoveTowerAtri(int seq);
    static int GetMatchTimesBySuit(int tower, int suit);  // how many of a suit a tower has

    // ---- the bag: the best first ----
    static std::vector<const SaveArtiTable*> GetArtiList(const ArtiChoosenValues& values, int part);

    // ---- new ones: nobody has them yet ----
    static SaveArtiTable CreateArti(int artiId, int quality, int entry, int level,
                                    std::string_view furtherEntries);
    static std::string CreateSubEntry(int quality);
    // Of suit 0 any, of quality 0 what chance brings.
    static std::vector<SaveArtiTable> GetRandomArti(int count, int suit, int quality, int level);
    static void AddArti(const SaveArtiTable& artifact, int source);

    // ---- levels: each costs as much gold as polish ----
    static int stepsBetween(int from, int to);  // at each of them another entry comes, or one of three grows
    static int upgradePrice(const SaveArtiTable& artifact, int levels);
    static bool EntryCanUpgrade(const SaveArtiTable& artifact);  // by one level, now
    // Pays and shows what has become of it; false if the player has been told why not.
    static bool EntryUpgrade(int seq, int levels);

    // ---- breaking up: gives polish, and gold for levels ----
    struct Refund {
        int gold = 0, polish = 0;
    };
    static Refund refundOf(const SaveArtiTable& artifact);
    static Refund DecomposeArti(const std::vector<int>& seqs);  // locked ones stay
    // By itself: those that the player doesn't want, see CacheUserData.
    static Refund CheckCanDecImmediateAll();  // at once, as he opens the bag
    static void ArtiAutoDecompose();          // with each new day, those that lie around for long

    // ---- boxes, filled by the points of tasks: one of each track for so many ----
    enum BoxTrack { Level4, Level5 };  // the second one is open for thirty days at a time
    static int CheckArtiGiftTimes();   // seconds until the second one closes; below 0 while nobody knows
    static bool IsBuyArtiGift() { return CheckArtiGiftTimes() > 0; }
    static int boxesLeft(BoxTrack track);
    static std::vector<SaveArtiTable> drawBox(BoxTrack track, unsigned suits, int count);
    // At most so many, of the suits that the player has chosen. What came out is his already.
    static std::vector<std::string> OpenArtiGift(BoxTrack track, int count);  // as reward entries

    // The towers count anew what their artifacts give.
    static inline Question<void()> refreshTowers{"refreshTowers"};
};
