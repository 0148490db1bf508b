#pragma once
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/battle/creatureCtrl.h"
#include "game/growth/PlayerAttr.h"

class Animator;
class Image;
class Joystick;
class SkillBase;
class Slider;
class Sprite;
struct PassiveSkillTable;
struct SkillTable;

// The hero. The player steers him; his skills cast by themselves. Its sources are its themes.
class playerCtrl : public creatureCtrl {
public:
    FIELDS_AFTER(creatureCtrl, vitals, hpSlider, bulletSlider, bulletLayout, autoExpImage, directionObject,
                 wudiObj, playerScale)

    static inline Ref<playerCtrl> Instance;  // ours

    AttributeSet InitAttr;         // as they were when the battle began, and what it has added since
    Vec2 m_Direction{0.0f, 1.0f};  // where he went last, 1 long
    int m_Level = 1;
    float m_Exp = 0.0f;
    float m_FreezingTime = 0.0f;  // seconds for which he cannot move ...
    float m_HurtlessTime = 0.0f;  // ... and for which nothing hurts him
    float m_EnemyKillAddAtkRate = 0.0f;
    OrderedMap<int, double> typeDamage;  // by skill type
    OrderedMap<int, int> typeKill;

    static Vec2 nearestReached(Vec2 place);  // he gets no nearer to there
    // Whether he is steered to there, also while somebody holds him up.
    bool isHeadingFor(Vec2 place) const { return heading.dot(place - position()) > 0.0f; }

    // ---- health ----
    void addHp(float hp, int damageSource = 0, bool isCrit = false, int damageType = 0) override;
    void addHpPercent(float rate) { addHp(maxHp * rate); }
    int whoHitLast() const { return lastHitBy; }  // see damageSources.h
    void Revive(float hpRecoverRate, bool resetPosition);
    static int secondsDown();  // from a fall until he is up again
    void dispear() override;
    void KeepInovke() override;
    void slowDown(float rate, float seconds) override;
    void SetFreeze(float seconds) { m_FreezingTime = seconds; }
    void RemoveTouchingEnemy(int insId);
    void RecordDamage(int type, double damage);
    void RecordKill(int type) { ++typeKill[type]; }
    void AddEnemyKill(int kills = 1);  // a hundred of them make him stronger
    int countedKills() const { return m_EnemyKillAdd; }

    // ---- growth within the battle ----
    void OwnExp(float exp);
    float experienceShare() const;  // of what the next level needs
    void RefreshAttr(int attribute);
    void AddBattleAttr(BattleGift gift, int attribute, float value,
                       bool onlyValue);  // see PlayerAttr::SetTempAttr
    void ReloadData(int hp, int level, int exp, const std::vector<int>& skills,
                    const std::vector<int>& passiveSkills, const std::string& typeDamageStr);

    // ---- skills: ids below 1000 are active, below 10000 passive ----
    static constexpr int MaxSkillCount = 6;  // of either
    std::vector<int> skillList;
    std::vector<int> passiveSkillList;
    bool allSkillOwned = false;

    void addSkill(int skillId, bool showEffect = true);
    void AddPassiveSkill(int skillId);
    void RemoveSkill(int type);
    // From one time that all letters come by themselves to the next, for who has that habit.
    static float secondsToTidy(const PassiveSkillTable& habit);
    bool isSkillExist(int skillId) const;  // or a higher level of it
    bool isSkillTypeExist(int type) const { return SkillIdOfType(type) > 0; }
    int SkillIdOfType(int type) const;              // 0 for none
    int weaponKind() const { return weaponSkill; }  // the type of what his weapon does
    float damageOf(const SkillTable& skill) const;  // as strong as he is now
    std::vector<int> getRandomSkills(int count);
    std::vector<int> openSkills() const;  // all that may be drawn
    std::vector<int> getScrollSkills(int count) const;
    bool IsRemainCountEnough(const std::vector<int>& skills) const;
    enemyCtrl* NearestEnemyOfFan(Name layerName, int rayCount) const;  // in front of him

    // ---- the magazine of skill 13 ----
    int m_BulletCount = 0, m_MaxBulletCount = 0;
    bool isReloading() const { return m_BulletCD > 0.0f; }
    void UseBullet(int count);  // below 0 gives some back

    // ---- looks ----
    void SetDressUp(int uid);
    void lookOn(Vec2 place);  // all that belongs to fighting leaves her
    void SetRoleWeaponAni(bool isExperience);
    void showCast(int skillType);  // a gesture, when it is the weapon's own

    // ---- for testers ----
    void RemoveAllSkills();          // the active ones
    void addTestSkill(int skillId);  // an active one takes the place of all others
    void AddNextSkill();             // of the next kind
    void UpgradeSkill();             // its next level; after the last one it begins anew

protected:
    void onCreated() override;
    void onEnabled() override;
    bool isHero() const override { return true; }
    virtual void InitFightSkills();  // what he knows from the start
    int heldWeapon() const;
    static int skillOf(int weapon);

private:
    void onStarted() override;
    void onPhysicsStep(float seconds) override;
    void onFrame(float seconds) override;
    void onCollisionEnter(Collider& other) override;
    void onCollisionExit(Collider& other) override;

    // ---- his way ----
    void walk(Vec2 way);
    Vec2 heading;  // 0 while he stands
    float walkingSpeed() const;
    float reach() const;
    void stayInside();
    void face(Vec2 way);
    static void showToCamera(Object* who);
    void setDirection(bool isSpecial);  // how the arrow looks that shows it

    // ---- hits ----
    float hurt(float hp, bool isSoft);
    float spared(float hp);                    // what is left of it after so much else
    static bool isSoftened(int damageSource);  // a hit of the crowd, at the beginning
    static void feelHit();
    float healed(float hp) const;
    void AttackBy(enemyCtrl& enemy);
    void beThrownBy(const enemyCtrl& boss);
    void touch(enemyCtrl& enemy);
    void sufferTouches();
    void beSafe(float seconds);
    void countDown(float seconds);
    void runFreely();
    void showHealth();
    void lookToKettle();

    // ---- what he begins with ----
    void readAttributes();
    void refreshMaxHp();
    void trySkillWeapon();

    // ---- his figure ----
    void gesture(Name movement);
    void sitDown();
    void getUp();

    // ---- growth ----
    void showExperience() const;
    int levelOfCards() const;
    SkillBase* attachSkill(int type);
    void detachSkill(int type);
    void showUpgrade();
    void celebrate(const SkillTable& evolved);
    void enlargeMagazine(int skillId);
    void reload(float seconds);
    void pickByItself(float seconds);

    int CurentSkillId = 0;  // that a tester has chosen

    // ---- parts of the template ----
    Ref<Joystick> joystick;
    Object* figure = nullptr;      // stays in sight while he is down and all else of him is switched off
    Animator* animator = nullptr;  // of the whole figure
    Animator* gestures = nullptr;  // of the torso, whatever the legs do
    Animator* vitals = nullptr;    // his ring and his bar
    Slider* hpSlider = nullptr;
    Slider* bulletSlider = nullptr;
    Object* bulletLayout = nullptr;
    Image* autoExpImage = nullptr;
    Sprite* directionObject = nullptr;
    Object* wudiObj = nullptr;      // shown while nothing hurts him
    Object* playerScale = nullptr;  // his figure hangs on it
    float figureScale = 1.0f;
    int shownWeapon = 0;
    int weaponSkill = 0;  // type

    float slowTime = 0.0f, slowRate = 0.0f;
    LifeRef<Object> slowEffect;  // as long as he is slow
    int lastHitBy = 0;
    float lostLately = 0.0f;
    float worstBlow = 0.0f;  // of it ...
    int worstFoe = 0;        // ... and whose that was
    Vec2 thrown;             // units a second, for ...
    float thrownSeconds = 0.0f;
    bool isFaint = false;       // little is left
    float m_HurtlessCD = 0.0f;  // seconds until his shield may help again
    float hitPause = 0.0f;      // seconds until the next hit counts, at the beginning
    bool dieWhenHurt = false;
    float pickUpRange = 1.0f;
    int m_EnemyKillAdd = 0;
    std::vector<LifeRef<enemyCtrl>> touchingEnemys;
    RoutineTicket regeneration;
    float m_BulletCD = 0.0f, m_MaxLoadTime = 0.0f;
    float autoGetExpCD = 0.0f, autoGetExpCDMax = 0.0f;  // 0: he must come near
    bool isShowingUpgradeEffect = false;
};
