#pragma once
#include <string>

#include "game/battle/shots/bulletCtrl.h"
#include "game/battle/stage/Enemies.h"

class TowerAttr;
class TowerCtrl;

// How a tower fights: when it fires, at whom, and with what. Heirs say what leaves the tower, and change
// whatever else is different with them. Its sources are its themes.
class TowerSkillBase : public Component {
public:
    virtual void init(int skillId, int uid);
    // One of the battle's cards. Of several, only the last one shows.
    void refresh(int skillid, bool need2ref);

    // ---- told by its tower ----
    virtual void OnBroken() { isDead = true, IsActing = false; }
    void OnRevive();
    void TowerOverStart(bool isOn);
    void TowerGemOver(int count);
    void RefreshCdUi() const;

    // ---- for what it fires ----
    float Attr(int attribute) const;
    float GetDamage() const { return withBonus(m_BaseAttack); }  // of one hit
    float BaseDamage() const { return m_BaseAttack; }
    const ArtiSuitEf& GetArti4() const { return arti4data; }

protected:
    void onCreated() override;
    void onPhysicsStep(float seconds) override;

    // ---- its values; they follow the tower's attributes ----
    // Attributes that cards give to several towers.
    static constexpr int strongerForm = 94;
    static constexpr int push = 52;                 // units
    static constexpr int wider = 102;               // share
    static constexpr int burntLife = 95;            // share of its health that each burning takes
    static constexpr int plainHit = 4, burst = 89;  // effects
    virtual void valueRefresh();
    int m_TowerId = 0;
    float m_cd = 0.0f;  // seconds from one attack to the next
    float m_BaseAttack = 0.0f;
    float m_initDmg = 0.0f;  // the attack with which it was built
    float m_range = 0.0f;
    float bulletSpeed = 0.0f;
    int bulletCount = 0;
    int m_penetrate = 0;
    int m_additionAct = 0;            // further attacks after each
    float m_additionInterval = 0.1f;  // seconds between them
    float m_SpeedUpRate = 1.0f;       // of its clock, until the next attack
    ArtiSuitEf arti4data;

    // ---- one attack ----
    virtual bool act();  // false: there is nobody, and it tries again with the next step
    virtual Enemies GetTargetList() const { return nearestEnemy(); }
    virtual void shoot(Vec2 /*targetPos*/) {}
    // The shots of one attack leave one after the other, the first with the next frame.
    void shootLater(int idx, Vec2 targetPos) { start(launch(idx, targetPos)); }

    float withBonus(float damage) const;  // with what counts for the moment
    bool happens(int chance) const;       // the attribute is a share of all times

    static constexpr float secondsBetweenShots = 0.02f;
    virtual float secondsUntilShot(int idx) const { return secondsBetweenShots * static_cast<float>(idx); }

    // ---- shots that answer a hit, and leave from there ----
    struct Further {
        int effect = 0;
        float scale = 1.0f;
        Strike strike{};
        int penetrate = 1, hitPrefab = 0;
        int except = 0;           // InsId of whom they begin in
        bool isAnswered = false;  // by further ones
        float burst = 0.0f;       // its damage
        float burstSize = 0.0f;
    };
    // At the others around one after the other, then at any of them.
    void answer(int count, Vec2 from, const Further& shot);

    // ---- whom it finds ----
    Enemies nearestEnemy() const;  // all in the first ring around the tower that holds anybody
    Enemies enemyList() const { return enemyList(shootStartPos); }
    Enemies enemyList(Vec2 place) const;  // all whom it would reach from there
    Name enemyLayerName() const;
    bool InTeam1() const;

    TowerCtrl* towerCtrl = nullptr;
    Vec2 shootStartPos;
    bool IsActing = false;  // with an attack that lasts

private:
    void renew();
    void speedUp(float attackFactor, float speedFactor);
    void applyCard(const std::string& attributes, int jewelPlace, float jewelValue);
    void refreshTowers(int towerType) const;
    Routine launch(int idx, Vec2 targetPos);
    Routine launchFurther(int idx, Vec2 from, Vec2 to, Further shot);

    TowerAttr* table = nullptr;
    bool isDead = false;
    float cd = 0.0f;  // seconds until the next attack
    bool isDragonOver = false;
    int GemOverCount = 0;
};
