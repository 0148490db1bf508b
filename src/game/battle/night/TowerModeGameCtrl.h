#pragma once
#include <optional>

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/night/NightSchedule.h"
#include "game/battle/night/TMJsonRecord.h"

struct TMStageTable;

// A night shift: Wren is asleep, and the dragon has nobody but his towers. Each wave that has gone home
// brings ink for one more; elites and bosses leave plans.
class TowerModeGameCtrl : public BaseGameCtrl {
public:
    FIELDS_AFTER(BaseGameCtrl, dragon, grounds)

    static inline Ref<TowerModeGameCtrl> Instance;

    NightSchedule schedule;
    int wave() const { return schedule.waveAt(gameTime); }
    int m_WaveKilledCnt = 0;     // since the last tower was earned ...
    int neededForTower() const;  // ... of so many; 0: there are no further ones
    // What has gone home since the last page, and how many bring the next one. A page answers two waves.
    struct Ink {
        int gathered = 0, needed = 0;
    };
    Ink inkForPage() const;
    int plansFollowed = 0;  // without a page
    float inkShare() const override;

    Vec2 TowerGroundPosition(int index, bool inTeam1 = true) const override;
    std::string GetStageName() const override;
    void EnemyDie(enemyCtrl& enemy) override;
    bool isNearlyWon() const override { return !isAnybodyLeft(); }
    enemyCtrl* MakeOneEnemy(Vec2 position, int enemyId, int enemyLevel, float hp = 0.0f);
    void ClearGameData() override;

private:
    void onCreated() override;
    void onStarted() override;
    void onPhysicsStep(float seconds) override;

    void prepareNight(const TMStageTable& row);
    void openGrounds();
    void bringPet();
    Routine begin();
    void onSecond() override;
    void bringLastPlans();
    void spawnDue();
    void welcomeWhoIsNear();
    void earnTower(bool mayChoose);
    Routine follow(int plans);
    bool isAnybodyLeft() const;
    int sizeOf(int wave) const;
    void countVictory() override;
    void countDefeat() override;
    void track(std::string_view event) const;

    std::optional<TMJsonRecord> recordOfThisNight() const;
    void writeGameData() override;
    void LoadGame(const TMJsonRecord& record);

    DragonCtrl* dragon = nullptr;
    std::vector<Object*> grounds;
    TMJsonRecord lastRecord;
    bool isBossShown = false;  // in this step
};
