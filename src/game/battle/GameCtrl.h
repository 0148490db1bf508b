#pragma once
#include <map>
#include <optional>

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/stage/CameraZoom.h"
#include "game/battle/stage/JsonRecord.h"
#include "game/battle/stage/SpawnPlaces.h"
#include "game/battle/stage/WaveSchedule.h"
#include "game/configdb/ExcelDB.h"

class BattlePet;
class Joystick;

// Runs the main stages, their difficulties, the errands and the challenges. Its sources are its themes.
class GameCtrl : public BaseGameCtrl {
public:
    FIELDS_AFTER(BaseGameCtrl, dragon)

    static inline Ref<GameCtrl> Instance;
    // ---- set-up ----
    static bool IsMainStage();
    static int diff();                                                 // of a harder one, from 0 on; else -1
    static int stageType();                                            // 1: with the bad days of today
    bool isMainNotPassed = false;                                      // a main stage for the first time
    bool isExperience = false;                                         // one that shows a weapon or a skill
    static bool HasSpecialEffect(int badDay);                          // one of names/badDays.h
    static int GetSpecialEffect(int badDay, bool isValue2 = false);    // mostly percent; 0 on other days
    static int feelSpecialEffect(int badDay, bool isValue2 = false);   // the same, and the screen shows it
    static std::vector<const ChallengeEffectTable*> effectsOfToday();  // none on other days
    static constexpr int swordTrial = 901, swallowTrial = 902;         // errands that lend a weapon
    static bool isTrialStage() { return stage() == swordTrial || stage() == swallowTrial; }
    virtual int skillToTry() const { return stage() == swordTrial ? 131 : 112; }  // that lies on the ground
    Vec2 TowerGroundPosition(int index, bool inTeam1 = true) const override;
    std::string GetStageName() const override;
    std::string GetStageString() const override;
    void OwnCrystal(int count) override;
    float inkShare() const override;

    // ---- clock and waves ----
    WaveSchedule waves;
    std::vector<LifeRef<enemyCtrl>> allBoss;
    LifeRef<enemyCtrl> sleeper;  // a stage's cabinet or napping boss, far from the road
    std::vector<LifeRef<enemyCtrl>> spawnedSpecEnemylst;  // elites and bosses that a record must hold
    virtual const EnemyTable* nextBoss() const;           // of those who have not come yet
    int nextRush() const;                                 // see Rush
    bool GotRewardFlag[2] = {};  // earned by holding out for a third and for two thirds

    void MakeEnemys(const EnemyGroup& group);
    enemyCtrl* MakeOneEnemy(const Template& asset, Vec2 position, const EnemyGroup& group,
                            const std::vector<Vec2>& pathPoints);
    void AddTestEnemy();  // one of the next kind, for testers

    // ---- the end ----
    static bool countsTries();  // an errand that pays a part also when it is lost: each end uses up a try
    void EnemyDie(enemyCtrl& enemy) override;
    void CheckWin() override { GameEnd(true); }
    bool isNearlyWon() const override { return m_ReadyToEnd; }
    std::vector<const enemyCtrl*> whoIsLeft() const;  // and has to be answered before the stage is won
    void FocusTo(Object& target, OwnedCall<> done = {}) override;

    // ---- what a restart goes on with ----
    void LoadGame(const JsonRecord& record);
    void ClearGameData() override;

    // ---- speech, and what points somewhere ----
    void PlayerSpeak(const std::string& content, float seconds, OwnedCall<> done = {},
                     Urgency urgency = Urgency::Usual) override;
    void DragonSpeak(const std::string& content, float seconds,
                     Vec2 beside = {1.1f, 0.6f});  // above him begins Wren
    void ShowDirectionTo(Vec2 place);              // until it is removed
    void RemoveDirection();
    void RemoveDirectionTo(Vec2 place);  // unless it shows another one by now
    bool isShowingDirection() const { return jiantouObj; }
    void leadToKettle();              // for a while
    void makeRoom(Vec2 place) const;  // nothing else stands there

    // ---- a pet that runs along ----
    void ShowTryPet();  // asks whether the one that the stage lends may come along
    void TryPet();
    void NoTryPet();

    // ---- the first stage shows where cards come from, until it has been won ----
    bool newGuideMode = false;
    int inkForDrawing = 0;  // so much of it no plan takes

    // ---- choices ----
    // On errands: so often two cards of four, first for the hero, then for towers. Play stands until then.
    void draftSkills(int picks);
    void draftTowerSkills(int picks, bool keepsMarked = false);

protected:
    void onCreated() override;
    void onPhysicsStep(float seconds) override;
    virtual void prepare(bool isResumed);
    virtual std::optional<JsonRecord> recordOfThisStage() const;
    void writeGameData() override;
    void countVictory() override;
    virtual Vec2 spawnPoint(const EnemyTable& row, int& strip);
    void addGround(Vec2 place);
    void AdjustJiantou();

    std::vector<Object*> dragon;  // the egg of the first stage, and the one of all others
    CameraZoom zoom;
    SpawnPlaces places;
    LifeRef<Object> jiantouObj;  // the trail that leads to ...
    Vec2 targetingPos;           // ... this place
    RoutineTicket endOfTrail;    // to Kettle

private:
    void onStarted() override;

    void prepareStage(const StageTable& row, bool isResumed);
    void readWaves(const StageTable& row);
    void readPlaces(const StageTable& row);
    void placeGrounds(const StageTable& row, bool isResumed);
    void prepareDragon();

    void dragCamera();
    void onSecond() override;
    void earnChests();
    static bool isForNewcomers();
    bool isQuiet() const;

    void record(JsonRecord& now) const;
    void recordDragonAndTowers(JsonRecord& record) const;
    void loadDragon(const JsonRecord& record) const;
    void loadMonsters(const JsonRecord& record);

    void speakAtTheStart();
    void callToKettle();
    void announceDay();
    void ExperienceEquipAndSkill();

    void bringPet(const StageTable& row, bool isResumed);
    void CreateTryPet(int petId, Vec2 place);
    void PetInit();
    void letTryPetChoose();
    void goOnWithTryPet();
    Ref<BattlePet> myPet;

    void BossDie(enemyCtrl& enemy);
    void CheckFinish(Object* target);
    bool isStray(const enemyCtrl& enemy) const;
    Routine fetchLoot();
    void winSoon();
    bool hatches() const;
    Routine hatch();
    void countDefeat() override;
    void track(std::string_view event, bool withTime = false) const;  // on a main stage's first tries

    std::vector<Vec2> groundPosition;
    Ref<Joystick> joystick;
    bool hasThumbRested = false;  // since the hero fell

    JsonRecord lastRecord;                     // whose texts and lists lend the next one their memory
    std::vector<EnemyGroup> due;               // in this step
    int TestEnemyId = 0;                       // whom a tester has called last
    std::vector<int> m_ScaleTime, m_BossTime;  // seconds at which huge waves and bosses are announced
    int m_StageRewardTime1 = 0, m_StageRewardTime2 = 0;
    std::map<int, std::vector<Vec2>> m_PathPosition;  // by the place where they begin
    bool m_ReadyToEnd = false;                        // who ends the stage is dead
    double lastBossFell = -1e9;                       // second of the world
    LifeRef<Object> lastBoss;                         // as long as he is on his way home
    Vec2 lastBossPlace;
    int leftCount = 0;  // since then
};
