#pragma once
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/stage/WaveSchedule.h"
#include "game/net/replies.h"

class Text;

// The Debate Club. Both sides have a half of the field with a dragon, a hero and three towers, and the same
// monsters walk at either dragon. Whose falls has lost; so has the attacker whose monsters have all been
// answered once nobody else comes.
class PvpSceneCtrl : public BaseGameCtrl {
public:
    FIELDS_AFTER(BaseGameCtrl, dragon, who)

    static inline Ref<PvpSceneCtrl> Instance;

    // ---- set before the scene is loaded ----
    static void choose(const UserInfo& opponent, int rank);  // whose save has been fetched
    static inline PlayerValue<UserInfo> enemyUserInfo;
    static inline PlayerValue<int> rank;  // the place that is fought for; 0 among friends

    int baseEnemyAtk = 0, baseEnemyHp = 0;  // of a monster, before its wave's factors
    int stageSeconds = 0;                   // until the last wave
    std::optional<bool> isWon;              // once it is over

    int monstersOf(bool inTeam1) const;  // that still walk

    Vec2 TowerGroundPosition(int index, bool inTeam1 = true) const override;
    void ChangeTowersSiblingIdx() override {}  // none hides another
    Rect fieldOf(bool inTeam1, float margin = 0.0f) const override;
    void FocusTo(Object& target, OwnedCall<> done = {}) override;
    void GameEnd(bool win) override;
    void EnemyDie(enemyCtrl& enemy) override;
    std::string GetStageName() const override { return {}; }

private:
    void onCreated() override;
    void onStarted() override;
    void onPhysicsStep(float seconds) override;

    void clearPlaces() const;
    void InitBuildings();
    void InitEnemys();
    void SetBaseEnemey(float atk);
    void onSecond() override;
    void MakeEnemys(const EnemyGroup& group);
    void MakeOneEnemy(const Template& asset, float x, const EnemyGroup& group, bool inTeam1);

    std::vector<Object*> dragon;  // ours and theirs
    std::array<Text*, 2> who{};   // is whose dragon
    WaveSchedule waves;
    std::vector<EnemyGroup> due;  // in this step
};
