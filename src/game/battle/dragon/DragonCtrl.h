#pragma once
#include "engine/base/OrderedMap.h"
#include "game/battle/CollideObject.h"

class Animator;
class Particles;
class Slider;
class Sprite;
class enemyCtrl;

// Kettle, who must not fall. One for each side. He stands still and fights with his skills, dragonSkill1 to
// dragonSkill3, on the same object.
class DragonCtrl : public CollideObject {
public:
    FIELDS_AFTER(CollideObject, height, bars, hpSlider, overSlider, overFull, wudiObj, wudiParticle,
                 towerModeEffect, feeling, heat)
    OPERATIONS(OnAnimatorAttackFrame, OnAnimatorAttackEnd, OnAnimatorDeadEnd)

    int uid = 0;  // whose: 0 ours, else the opponent's user id

    // ---- what a record holds besides his health ----
    float curAtkOver = 0.0f;       // how near he is to sending his towers an over-drive
    float InvincibleTimes = 0.0f;  // seconds
    int ReviveAtkTimes = 0;        // times that he stands up again by himself
    int TotalKillEnemy = 0;        // since the last hundred
    void goOnWith(int health);     // that he had left
    void ReLoadInvincibStatus(int seconds);
    void showBars(bool isOn);  // as they are now

    // ---- where monsters go in tower mode: down to his line, then to himself ----
    static constexpr Vec2 DownVec2{0.0f, -1.0f};
    float TargetLineY = 0.0f;

    // ---- what he gives to others ----
    bool skill3 = false;     // the hero is near enough ...
    float skill3per = 0.0f;  // ... for this share of attack
    float bonusWhileWeak() const {
        return isInLow30Dmg ? m_GemLow30Dmg : 0.0f;
    }  // a share of the towers' damage

    void init(int levelTime, bool islv1, int ofUser);
    bool isEgg() const { return !feeling; }

    // ---- health ----
    bool wasAlone() const { return lostAlone > 0.5f * lost; }  // when he lost most of it
    static constexpr float weak = 0.3f;                        // share
    void addHp(float hp, int damageSource = 0, bool isCrit = false, int damageType = 0) override;
    void EnterAddHp(float hp);  // without what protects him from shots
    void addHpPercent(float rate) { EnterAddHp(maxHp * rate); }
    void die() override;
    void Revive();
    void CountEnemy(int grade);  // a kill
    void GemAddHpByTimeGone();   // every minute
    Vec2 getCenterPos() const override { return position() + Vec2{0.0f, 0.5f * height}; }

    // ---- for his skills ----
    void SetTrigger(Name movement);
    void face(bool isToLeft);
    void AddOver();  // each shot fills the bar

private:
    void onPhysicsStep(float seconds) override;
    void onCollisionEnter(Collider& other) override { touchedBy(other); }
    void onCollisionStay(Collider& other) override { touchedBy(other); }
    void touchedBy(const Collider& other);
    void OnAnimatorAttackFrame();
    void OnAnimatorAttackEnd() { SetTrigger("run"); }
    void OnAnimatorDeadEnd();

    void readAttributes();
    void learnSkills(int levelTime);
    void addSkill(int skillId);
    void InitDragonLoseHp();

    bool isSafe() const;
    void feel(int damage);
    void complain();
    void answerLoss();
    void checkWeakness();
    void fall();
    Routine standUp();
    void protect(float seconds);
    void showHealth();
    void showOver();
    void dropOverdrive();
    float Attr(int attribute) const;

    float height = 2.9f;
    Object* bars = nullptr;
    Slider* hpSlider = nullptr;
    Slider* overSlider = nullptr;
    Object* overFull = nullptr;
    Object* wudiObj = nullptr;  // shown while nothing hurts him
    Particles* wudiParticle = nullptr;
    Object* towerModeEffect = nullptr;
    Animator* feeling = nullptr;  // moves over whatever he does; an egg has none, and no heat
    Sprite* heat = nullptr;       // rises to his lid while the lower bar fills

    float m_DmgReduc = 0.0f;              // taken off every hit
    float skill4per = 1.0f;               // what is left of shots
    float totalOver = 0.0f;               // what fills the bar; 0: he has not learned it
    int remarks = 0;                      // of the hero about his wounds
    float lost = 0.0f, lostAlone = 0.0f;  // health; while the hero was far away

    // ---- his jewels ----
    float m_GemKillEnemyReduc = 0.0f, m_GemKillSpecialEnemyReduc = 0.0f,
          m_GemTimeGoneReduc = 0.0f;  // healing
    float m_GemLow30Dmg = 0.0f;
    bool isInLow30Dmg = false;
    bool isHasBeenInvincib = false;  // once in a battle
    OrderedMap<float, int>
        LoseHpDic;  // over-drives of towers once no more than that share of his health is left
};
