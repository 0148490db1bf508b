#pragma once
#include <algorithm>
#include <array>
#include <set>
#include <string>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Random.h"
#include "engine/physics/Physics.h"
#include "game/battle/DamageTypes.h"
#include "game/battle/Side.h"
#include "game/battle/cards/Choices.h"
#include "game/battle/stage/TowerStatistics.h"
#include "game/configdb/PlayerValue.h"
#include "game/core/PoolMng.h"
#include "game/core/Question.h"
#include "game/core/parts/Urgency.h"

class DragonCtrl;
class LivingObject;
class Template;
class TowerCtrl;
class TowerGround;
class creatureCtrl;
class enemyCtrl;
class playerCtrl;

// How a pickup comes out of its source.
struct DropWay {
    bool isFromTower = false;
    bool isScattered = false;  // to a random side instead of away from the hero
    bool isFromElite = false;
    bool liesThere = false;  // already: it comes out of a record
    int heap = 1;            // so many of them
};

// What all kinds of battle have in common. Whoever takes part finds the running one with PoolMng::GetGameCtrl
// and reports to it. Its sources are its themes.
class BaseGameCtrl : public Component {
public:
    FIELDS(enemys, bullets, drops, towers, m_Ground, worldCanvas, labelCanvas)

    // ---- the battle as such ----
    // Where the city takes the player back to.
    static inline PlayerValue<Fight::Kind> LastFightEntry{Fight::Road};
    static int stage() { return chosenFight->stage; }  // or night; also once it is over
    static int region();                               // of the country
    static std::string placeOnRoad();  // where that stage is fought, such as "2-c"; errands have none
    static std::string land();         // what the ground looks like: such a place, or the whole region
    static bool isPlaying() { return PoolMng::battle.isPlaying; }  // or nobody in the battle moves or acts
    static const Rect& viewRect() { return PoolMng::battle.viewRect; }  // of the world
    float mTimesScale = 1.0f;  // the speed that the player has chosen
    static inline Ref<DragonCtrl> m_DragonCtrl;
    // All its luck, so that it can be played again.
    static Random& chance() { return PoolMng::battle.chance; }
    static inline Random nextChance;  // what the next battle begins with

    float gameTime = 0.0f;  // seconds of play; stands still while frames take too long
    int gameTimeInt = 0;    // whole ones
    int stageTime = 0;      // seconds until who ends it comes; for the progress
    bool m_IsEnd = false;   // he has come
    enum class Phase {
        Fight,
        Ending,  // what comes is certain: no pause, no choices
        Lost,    // unless a revive brings it back
        Over     // won or lost for good, and paid; or left
    };
    Phase phase = Phase::Fight;
    bool isEnding() const { return phase != Phase::Fight; }  // nobody may let it go on
    virtual bool isNearlyWon() const { return false; }       // nobody needs cards any more
    int m_RebornCount = 0;
    Object* enemys = nullptr;  // all monsters hang on it, and so on
    Object* bullets = nullptr;
    Object* drops = nullptr;
    Object* towers = nullptr;  // with their grounds
    Object* m_Ground = nullptr;
    Object* worldCanvas = nullptr;  // bars in the world
    Object* labelCanvas = nullptr;  // numbers and words that rise

    // Play stands as long as anybody holds it.
    enum class Hold { Player, Choice, Question, Lesson, Panel, Server };
    void PauseGame(Hold by = Hold::Player);
    void ResumeGame(Hold by = Hold::Player);
    bool isHeldBy(Hold by) const { return holds.contains(by); }
    void SetPlaying(bool play);  // whoever holds it
    void holdBreath();           // time nearly stands for what nobody shall miss
    void WaitToEnd();            // the end is certain
    void RemoveObjs();           // all but the ground, when the player leaves
    Side& side(bool inTeam1 = true) { return sides[inTeam1 ? 0 : 1]; }
    const Side& side(bool inTeam1 = true) const { return sides[inTeam1 ? 0 : 1]; }
    // Outside the arena there is one of each, for both sides.
    DragonCtrl* GetDragonCtrl(bool inTeam1) const;
    playerCtrl* GetPlayerCtrl(bool inTeam1) const;

    // A monster that others call: it counts for no wave. None without its row or template.
    enemyCtrl* CreateOneEnemy(Vec2 position, int enemyId, int enemyLevel, const std::string& dropObjects,
                              bool isEnd, int hp);
    void BossHpChange(int insId, float rate);

    virtual void EnemyDie(enemyCtrl& /*enemy*/) {}
    virtual void EnemyRemoved(Vec2 /*position*/) {}  // its body has gone, too
    virtual void CheckWin() {}
    virtual std::string GetStageName() const;
    virtual std::string GetStageString() const { return std::to_string(stage()); }  // to count battles by
    virtual std::vector<int> scrollSkills(int count);                               // for the hero
    virtual void PlayerSpeak(const std::string& /*content*/, float /*seconds*/, OwnedCall<> /*done*/ = {},
                             Urgency /*urgency*/ = Urgency::Usual) {}

    // ---- its parts ----
    TowerStatistics statistics;
    TowerStatistics opponents;  // the same of theirs, in the arena
    DamageTypes damageTypes;
    Choices choices{*this};

    // ---- the end ----
    virtual void GameEnd(bool win);  // it is paid, or a revive is offered
    virtual void ShowFailPanel();    // lost for good
    void Reborn();
    virtual void FocusTo(Object& target, OwnedCall<> done = {});  // before it

    // ---- what a restart goes on with ----
    int luck = 0;  // this battle's own, so that nobody leaves it for better cards
    void keepLuck(int ofRecord);
    void RecordGame();               // with the next step, however many ask for it
    void RecordGameByTowerUp();      // a tower has learned something: once a second at most
    virtual void writeGameData() {}  // at once, for what may have been paid for
    virtual void ClearGameData() { isRecordDue = false; }

    // ---- numbers that rise from whoever is hit ----
    void ShowHitLabel(float damage, Vec2 position, bool isCrit, bool isOurs = false);
    void ShowLabel(const std::string& text, Vec2 position, const Color& color);
    void ShowNews(const std::string& text, Vec2 position);  // larger, and for longer

    // ---- what is gained, and what lies around ----
    OrderedMap<int, float> TempItems;         // paid out at the end
    std::vector<std::string> rewardItemList;  // what was paid then, as reward entries ...
    int savedDiamonds = 0;                    // ... and what went into the piggy bank
    int m_CrystalLv = 1;                      // the ink has brought so many levels

    void AddItem(int id, float count);
    int GetItem(int id) const;
    virtual void OwnCrystal(int /*count*/) {}        // 0: count what there is
    virtual float inkShare() const { return 0.0f; }  // of what the next level of the towers needs
    void DropItem(int itemId, Vec2 position, int itemCount = 1, DropWay way = {});
    void PickSpecialItem(int itemId);  // has left the ground: of some kinds only one may lie there

    // ---- blows to many at once ----
    // Those of the other side, in view and that much beyond; good until the next question.
    Physics::Colliders& GetViewAllEnemies(float radius, bool inTeam1 = true);
    void BombAllEnemies(float radius, bool inTeam1 = true, float strength = 1.0f);
    // Where the attacks of a side take place: what is seen, and in the arena its own half. With a margin
    // inside its borders.
    virtual Rect fieldOf(bool inTeam1, float margin = 0.0f) const;
    // A circle that grows there after some seconds, unless play has ended by then.
    void DelayExplore(bool inTeam1, float radius, float seconds, Vec2 position, float toScale,
                      float explodeTime, float damage, const Template* explosion, int damageSource);

    // ---- towers: each is gained as a skill ----
    float DragonOverTimes = 0.0f;  // seconds left of the dragon's over-drive

    static constexpr int nextGround = -1;
    virtual Vec2 TowerGroundPosition(int /*index*/, bool /*inTeam1*/ = true) const { return {}; }
    virtual void ChangeTowersSiblingIdx();  // those further down are nearer
    void InitGameAttr(bool isLoadRecord);
    // A new tower stands on that ground, or on the next free one.
    void AddTowerSkill(int skillId, bool inTeam1, int towerIndex = nextGround);
    void BuildTower(bool inTeam1, int towerIndex, int towerId, int initHp = 0, bool isReload = false);
    void ForbidGround(int count);  // closes the last ones
    TowerGround* groundAt(int towerIndex) const;
    static int moreGrounds();  // that Kettle's jewels make, or take
    void SetTowerDragonSkill5Data(float damage, float atkSpeed, float duration, bool inTeam1 = true);
    void OverTower(Vec2 from, bool inTeam1 = true);
    void GemOverTower(int times, bool inTeam1 = true);

    // ---- towers that are drawn at once, with ink, where the hero stands; broken ones, too ----
    static constexpr int noGround = -1;
    // The nearest one, when it is no further away than a thumb may miss it; none without a tower to draw.
    int groundBelow(Vec2 place, float reach = 2.0f) const;
    int missingInk(int ground) const;      // for the first of its towers
    int GroundToDrawOn(Vec2 place) const;  // there; none without ink enough, or a tower to draw
    std::vector<int> GetAvailableTowerList(int towerIndex) const;  // up to three types, or the broken one
    float GetTowerCd(int towerType) const;  // seconds until the last one of its kind is dry
    void DrawTower(int towerId, int towerIndex);

    // ---- asked of the room above ----
    // Clock, bars and buttons; it listens to the battle's events.
    static inline Question<void()> showScreen{"showScreen", isOptional};

protected:
    void onCreated() override;
    void onStarted() override;
    void onDestroyed() override;

    void glideTo(Object& target, OwnedCall<> done);  // the view does, slowly, and play goes on

    int stageHealth = 0;  // of a common monster: what colours the numbers; 0 until it is needed

    void listenForTheEnd();
    virtual void countVictory() {}
    virtual void countDefeat() {}

    void goOnWith(enemyCtrl& enemy, float hp);  // that it had left; its bar shows it
    // For records. Their lists are "key|value,key|value", of towers "ground|tower|health".
    void writeTowers(std::string& built) const;
    void ReloadTowers(const std::string& cards, const std::string& built);
    std::string writtenRecord;  // the last one

    bool isKeepingUp() const;  // else the clock waits for a slow phone
    void advanceClock(float seconds);
    virtual void onSecond() {}  // each whole one of play
    // True once for each of the seconds that have come.
    static bool takeDue(std::vector<int>& seconds, int now);

private:
    void onPaused(bool isPaused) override {
        if (isPaused) recordLeaving();  // a phone may end it without a word
    }
    void onQuit() override { recordLeaving(); }
    void recordLeaving();

    std::array<Side, 2> sides;

    Routine holdTime();
    static void prepareLabels();  // so that no blow waits for one
    int baseHp();
    void flyQuill(Vec2 ground, bool inTeam1);
    Object* showOverEffect(const TowerCtrl& tower);

    bool isLossOnLeft = false;  // of the last number that rose from our own
    bool isRecordDue = false;
    std::set<Hold> holds;
    OrderedMap<int, double> towerCD;  // by tower type, until that second of the world: the clock may stand
    OrderedMap<int, int> specialDropItemDic;
    Physics::Colliders inView;
};
