#pragma once
#include <cstdint>
#include <functional>
#include <vector>

#include "engine/base/Random.h"

struct StageTable;

// A player who is no human being. He lives day after day by the game's own rules, and everything that he owns
// stands in the save. Only his battles are drawn by lot: see winChance.h. He needs a world to live in.
class MachinePlayer {
public:
    struct Habits {
        const char* name;
        float comes;      // share of the days
        int visits;       // a day; his pluck has grown back before each
        int tries;        // a day at the newest stage, unless it beats him before; then he plays others
        int adverts;      // a day
        bool isThorough;  // he looks after everything at each visit, others after a lost battle
        float care;       // in battles: 1 keeps out of the crowd, 0 walks through it
    };
    static const std::vector<Habits> kinds;  // hasty, average, thorough

    // Everything is new, or was so many days ago.
    MachinePlayer(const Habits& habits, std::uint64_t seed, int daysAgo = 0);
    void liveDay();
    void live();    // day after day, until `comes` ends it
    void playOn();  // all his pluck, on a stage that he knows, without a look at what it brings

    struct Fight {
        int stage;
        bool isWon;
    };
    int day = 0;
    std::vector<Fight> fights;  // of all days, for stages that he had not won before
    // He has come to a stage for the first time, ready to fight. False ends his life.
    std::function<bool(int stage)> comes;

private:
    void visit();
    void fight();
    int defeatsAt(int stage) const;
    bool wins(const StageTable& stage);
    bool isTired() const;
    static const StageTable* newestStage();

    const Habits& habits;
    Random luck;
    int reached = 0;  // the order of the last stage that he has come to
    int triesToday = 0, lossesToday = 0;
    bool isEnough = false;
};

// Lives as an average player until he comes to that stage for the first time.
void comeTo(int stage);

// Has lived as an average player until this evening, his so many-th: what his last battles have paid is still
// in his bag.
void liveTo(int day);
