#pragma once
#include <set>
#include <unordered_map>

class BaseGameCtrl;
class LivingObject;

// What a player has seen and felt in a battle. Plain values: they are handed from process to process.
struct Impressions {
    // ---- monsters in view; until the boss who ends the stage ----
    float firstMonster = 0.0f;                                       // seconds until one comes
    float longestEmpty = 0.0f;                                       // seconds without one, after that
    double inFirstMinute = 0.0, afterIt = 0.0, beforeTheBoss = 0.0;  // on average; the last half minute
    int unseenKills = 0;                                             // outside the view, in the whole battle
    float quiet = 0.0f;        // seconds with fewer than ten, after the first minute
    float longestThin = 0.0f;  // seconds on end with fewer than five

    // ---- cards, for the hero or for towers ----
    float firstCard = 0.0f, secondCard = 0.0f;  // seconds; 0: never
    int cards = 0;
    int hurriedCards = 0;                   // within five seconds of the one before
    int pauses = 0;                         // in which play stands for one card or for several ...
    int hurriedPauses = 0;                  // ... within eight seconds of the one before ...
    int bossPauses = 0;                     // ... and while the boss who ends the stage is in view
    float latestCard = 0.0f;                // seconds that the longest in coming took after its level
    float longestWait = 0.0f;               // seconds between two of them, or until the first; until the boss
    float newForm = 0.0f, lastForm = 0.0f;  // seconds until a skill has got one; 0: never

    float dragonLowest = 1.0f;  // share of his health at the worst moment

    // ---- losses, until the boss ----
    float firstWound = 0.0f;               // seconds until the hero is hurt; 0: never
    int heroShocks = 0, dragonShocks = 0;  // seconds that cost 40 % of his health, or 5 % of the dragon's
    double heroLost = 0.0;                 // healths of his

    // ---- the boss who ends the stage, from when he is first in view ----
    float bossSeconds = 0.0f;  // until he falls
    float bossAlone = 0.0f;    // of them, with nobody else in view
    int bossSkills = 0;

    // ---- those who come earlier, or with him ----
    int guests = 0;
    float guestSeconds = 0.0f;  // until they fell, together
};

// Looks at a battle as its player does, after each step.
class Onlooker {
public:
    void look(const BaseGameCtrl& battle, float stepSeconds);
    const Impressions& impressions() const { return seen; }

private:
    // What somebody loses within a second.
    struct Wounds {
        float health = -1.0f;  // share; below 0 until he is first seen
        float lost = 0.0f;
        float feel(const LivingObject& who);  // answers with what this step cost
    };

    int watchMonsters(const BaseGameCtrl& battle);
    void watchBosses(const BaseGameCtrl& battle, int inView, float stepSeconds);
    void watchLast(bool isSeen, int inView, float stepSeconds);
    void countView(const BaseGameCtrl& battle, int inView, float stepSeconds);
    void watchCards(const BaseGameCtrl& battle);
    void watchPauses(const BaseGameCtrl& battle, float stepSeconds);
    void watchWounds(const BaseGameCtrl& battle);

    Impressions seen;
    float now = 0.0f;                        // seconds of play
    std::unordered_map<int, bool> standing;  // monsters, and whether they are in view
    std::set<int> guests;                    // bosses who don't end the stage
    float empty = 0.0f;                      // seconds since somebody was in view
    float thin = 0.0f;                       // ... since five were
    int stepsInFirstMinute = 0, stepsAfterIt = 0, stepsBeforeTheBoss = 0;
    float lastCard = -100.0f;
    int taken = 0;           // levels of all that was learned and built
    float lastTaken = 0.0f;  // second
    float owed = 0.0f;       // seconds since a card should have come
    Wounds hero, dragon;
    int second = 0;
};
