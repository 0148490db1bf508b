#pragma once
#include "game/battle/GameCtrl.h"

class Button;

// The first battle of all: waves with a prize each, then an egg, and a way out for those who know how it
// goes.
class GuideGameCtrl : public GameCtrl {
public:
    FIELDS_AFTER(GameCtrl, btnJump, steering)

    int currentWave = 0;
    void askToSkip();  // it counts as won all the same

    std::string GetStageName() const override { return ""; }  // it stands before the first one
    int skillToTry() const override;
    const EnemyTable* nextBoss() const override;
    void EnemyRemoved(Vec2 position) override;
    void GameEnd(bool win) override;
    void ClearGameData() override { BaseGameCtrl::ClearGameData(); }  // what is kept is another battle's

private:
    void onCreated() override;
    void prepare(bool isResumed) override;
    void onPhysicsStep(float seconds) override;
    std::optional<JsonRecord> recordOfThisStage() const override;
    void writeGameData() override {}
    void countVictory() override;
    Vec2 spawnPoint(const EnemyTable& row, int& strip) override;
    std::vector<int> scrollSkills(int count) override;

    void say(int tip, OwnedCall<> done = {});
    void StartGuide();
    void fetchStragglers(float seconds);
    void AppearEnemys(int wave);
    Routine DoAppearEnemys(EnemyGroup group, int batches);
    Routine letBossCome(EnemyGroup group);
    void WaveEnd(int wave, Vec2 position);
    Routine callToPrize(int wave, int hint);
    void bringPrizeAlong();
    Vec2 someStepsTowards(Vec2 place) const;
    void OwnWaveSkill();
    void learnPage(playerCtrl& hero);
    void ShowEgg();
    void meetEgg();

    Button* btnJump = nullptr;   // ends it as a victory
    Object* steering = nullptr;  // shows how to walk, until he does
    LifeRef<Object> prize;       // of the last wave; the next one comes when it is gone
    bool isWaveActing = false;
    int comingBatches = 0;     // of its monsters
    float thinSeconds = 0.0f;  // since there was company in view
};
