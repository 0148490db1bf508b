#pragma once
#include <string>
#include <string_view>

class BaseGameCtrl;
class GameCtrl;
struct StageTable;

// What a finished battle pays. All of it is granted in the step in which the battle ends, so that it reaches
// the save together with the progress, and never twice. The panels only show BaseGameCtrl::rewardItemList.
class Settlement {
public:
    explicit Settlement(BaseGameCtrl& ended) : battle(ended) {}
    void payVictory();
    void payDefeat();

    // ---- its steps ----
    void AddItem(std::string_view reward);  // to what the battle has gathered
    void AddItem(int id, float count);
    void CheckStageReward();  // those of the stage's three rewards that nobody has taken yet
    // Grants a stage's drops, "kind|item|count" each; half an item comes every second time. Answers how many.
    int CheckItems(std::string_view itemText);

private:
    void win(const GameCtrl& main, const StageTable& stage);
    void lose(const GameCtrl& main, const StageTable& stage);
    void keepChests(const StageTable& stage, const bool (&isEarned)[2]);
    void openChests(const StageTable& stage);  // unless they have been
    void fillPiggyBank(float share);
    void grant(int id, int count, int source);
    void grantGathered(int source);
    void show(const std::string& entry);

    BaseGameCtrl& battle;
};
