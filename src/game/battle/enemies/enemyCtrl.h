#pragma once
#include <algorithm>
#include <string>
#include <vector>

#include "engine/object/OwnedCall.h"
#include "game/battle/Strike.h"
#include "game/battle/creatureCtrl.h"
#include "game/battle/enemies/DamagePauses.h"
#include "game/battle/enemies/EnemyStatuses.h"

class Animator;
class BossManners;
class Collider;
class Template;
class playerCtrl;
struct EnemyHit;
struct EnemyTable;

enum class EnemyAnimatorState {
    None = 0,
    Hurt = 1,
    Run = 2,
    Idle = 3,
    Thrown = 4,  // off its feet, and dead before it lands
    Death = 9,
    Skill1 = 10,  // from here on it is busy with a skill
    Skill2,
    Skill3,
    Skill4,
    Skill5,
};

// When monsters use a skill: of their own accord, once half their health is gone, as they fall, or at a mark
// of the clip that they play for it.
enum class SkillActTime { Anytime, HalfHp, Death, AtMark };

// One fire that burns on a monster.
struct BurnFactor {
    float burnDamage = 0.0f;
    float cd = 0.0f;  // seconds until it hurts again
    float interval = 0.0f;
    int times = 0;  // left
    int damageSource = 0;
};

// A monster. Its sources are its themes: set-up, movement, damage, statuses, fire, pushes, death.
class enemyCtrl : public creatureCtrl {
public:
    OPERATIONS(OnAnimatorHurtEnd, OnAnimatorDeadEnd)

    // ---- who it is ----
    int m_EnemyId = 0;
    int m_EnemyLevel = 1;
    int m_EnemyGrade = 0;  // one of names/grades.h
    bool isCommon() const;
    bool isBoss() const;
    bool m_IsEnd = false;  // the stage is won once it is dead
    bool inTeam1 = false;
    virtual bool isNeededToWin() const { return true; }
    std::string m_DropObjects;
    float Atk = 0.0f;
    float moveSpeed = 0.0f;
    float m_Mass = 0.0f;
    float weightOnKettle = 1.0f;  // of its blows
    int specialShieldCount = 0;   // hits that do nothing

    // Right after the pool has given it a new life.
    virtual void init(bool isInTeam1, int enemyId, int enemyLevel, const std::string& dropObjects, bool isEnd,
                      Object* pvpTarget = nullptr, int pvpAtk = 0, int pvpHp = 0);

    // ---- movement ----
    void AddPathPoint(Vec2 point) { m_PathPoints.push_back(point); }
    Vec2 GetTargetPosition() const;
    void ChangeTarget(Object& target);  // it is taunted
    void TargetDie(Object& target);
    void FacePosition(float x, bool mustDo);
    bool IsFacingLeft() const;
    void SetStop(float seconds);
    void wantKettle();         // it has come for him alone, hits him harder, and minds Wren only in its way
    void pose(float seconds);  // it stands still and uses no skill
    void useNoSkill(float seconds) { m_SkillInterval = std::max(m_SkillInterval, seconds); }
    void hurryBy(float share) { deltaMoveSpeed = moveSpeed * share; }
    playerCtrl* foe() const { return hero; }
    void SetSimulated(bool isOn);
    void Speak(std::string content, OwnedCall<> cb = {}) const;  // unless it would cover who matters more
    bool CanAttack() const { return m_DamageInterval <= 0.0f; }  // whom it touches
    bool canBeHit() const;                                       // it lives, and is not up in the air
    void ResetAttack();                                          // after it has
    bool HasParalysisEffect() const;                             // whoever it hurts so cannot move

    // ---- damage ----
    void addHp(float hp, int damageSource = 0, bool isCrit = false, int damageType = 0) override;
    void preStatus(float freeze, float vertigo, float paralysis) override;
    // Shots under way are counted before they hit, so that not all go for the same one.
    bool SetEstimateHp(float hp);
    void shakeOff() { countDown(1e9f); }                   // ice and all else that holds it up
    void standWith(float hp) { curHp = estimateHp = hp; }  // whatever has hit it
    void takeCover(float seconds);                         // hits do little, and it strikes back at once
    void holdOut(float health) { leastHealth = health; }   // below that no hit takes it for now
    DamagePauses pauses;

    // ---- statuses ----
    bool hasFrozen = false;   // by a skill: it is not frozen again, and damage doubles
    float m_LifeRate = 0.0f;  // share of its health that each burning adds

    virtual void freeze(float seconds);
    virtual void paralysis(float seconds, float damageRate = 0.0f);
    virtual void VertigoTimes(float seconds);
    void slowDown(float rate, float seconds) override;
    bool isFreezing() const { return freezeTime > 0.0f; }
    bool canFreeze() const { return statuses.warmTime <= 0.0f; }
    bool isParalysising() const { return statuses.paralysisTime > 0.0f; }
    bool isHeld() const { return isFreezing() || isParalysising() || statuses.vertigoTime > 0.0f; }
    bool isSlowed() const { return statuses.pace() < 1.0f; }
    virtual void KnockBackTo(float distance, Vec2 direction, bool ingoreDead = false);
    virtual void BeDrageTo(Vec2 place, float seconds);
    void pullTo(Vec2 place, float seconds);  // by somebody else's skill
    void StopDrag() { isDraging = false; }
    void endMoves();  // wherever it is dragged, pushed or on its way to
    virtual void Burn(const Strike::Fire& fire, int damageSource);
    bool HasBurn() const { return isAlight; }  // so that one sees it
    void ClearBurn();
    virtual void addDebuff(BuffType type, float value);
    void reomveDebuff(BuffType type);
    void SetExplodeData(Vec2 size, float radius);  // of its dead boom
    void SetLightWaveDamage(float rate, float seconds) { statuses.SetLightWaveDamage(rate, seconds); }
    void SetLightDamage(float rate, float seconds) { statuses.SetLightDamage(rate, seconds); }
    void AttackKoockback(Vec2 direction) override;
    void AttackShake() override;

    bool SkillAct(int skill);  // of its own accord; false: not now, see EnemySkill.h
    int skillsUsed = 0;        // of its own accord, in this life

    // ---- death ----
    void dispear() override;
    void DieAction();
    EnemyAnimatorState state() const { return m_State; }
    void SetAnimatorState(EnemyAnimatorState state);
    void SetTrigger(Name movement);

protected:
    void onCreated() override;
    void onEnabled() override;
    void onPhysicsStep(float seconds) override;
    void onCollisionEnter(Collider& other) override;
    const Look& lookOf(Material material) const override;
    void flash() override;

    void countDown(float seconds);  // all that lasts on it
    void endDeeds();                // whatever it did and suffered ends with it

    // ---- movement ----
    void checkTarget();
    Ref<playerCtrl> hero;      // whom it fights
    LifeRef<Object> m_Target;  // none while it follows its path
    std::vector<Vec2> m_PathPoints;
    bool m_Chaofenging = false;  // taunted
    float m_Vision = 0.0f;
    float m_DamageInterval = 0.0f;
    float sturdiness = 1.0f;  // how much it can take beside a common one
    float stopTime = 0.0f;
    float deltaMoveSpeed = 0.0f;  // bosses grow faster
    float appearTime = 0.0f;
    float lastFaceX = 0.0f;
    Vec2 velocity;  // last given to the body: pushes last until it changes
    bool m_ReachDragonLine = false;
    bool m_InitScaleXMinus = false;

    // ---- damage ----
    float coverTime = 0.0f, leastHealth = 0.0f;
    float estimateHp = 0.0f;  // once all shots under way have hit
    bool m_PreStatus = false;
    bool actSpecialHalfHp = false;
    float hitShownCd = 0.0f;  // seconds until another hit of the crowd's is shown on it

    // ---- statuses ----
    EnemyStatuses statuses;
    std::vector<BurnFactor> m_BurnFactors;
    LifeRef<Object> burnEffect, flameEffect, paralysisEffect, iceEffect, slowEffect, coverEffect;
    bool isAlight = false, isFireHurting = false;
    bool isDraging = false, isKnockBacking = false;
    Vec2 m_ExplodeSize;
    float m_ExplodeRadius = 0.0f;

    // ---- skills ----
    virtual void SkillActCheck(float seconds);
    int CheckNextSkill() const;  // its place in the list; below 0: none of them reaches anybody
    bool SkillActSpecial(SkillActTime time);
    std::vector<int> m_skills;  // see EnemySkill.h
    int m_SkillIndex = -1;      // the last one
    float m_SkillInterval = 0.0f;

    // ---- looks ----
    Animator* animator = nullptr;
    BossManners* manners = nullptr;  // none for others
    EnemyAnimatorState m_State = EnemyAnimatorState::None;
    LifeRef<Object> footCircle;  // of elites
    Object* placard = nullptr;   // none for bosses
    LifeRef<Object> bubble, topHat;
    float haste = 1.0f;  // against other days

private:
    void beginLife();
    void readNumbers(const EnemyTable& row);
    static float sizeToday();
    void sufferToday();
    void dressForToday();
    void popBubble();
    void showRank(const EnemyTable& row);
    void paintPlacard() const;

    void hurryUp(float seconds);
    float speedNow() const;
    void weigh(float speed);
    void walk(float speed);
    void walkToDragon(float speed);
    void stand();
    void go(Vec2 wanted);
    void stayAhead();

    void absorb(float hp);
    float bear(float hp) const;
    void showHit(const EnemyHit& hit, int damageType);
    void judge(EnemyHit& hit, int damageType) const;
    void countKill(int damageSource) const;
    void flinch();

    float resist(Resistance& resistance, float effect) const;
    void suffer(float& time, Resistance& resistance, float seconds) const;
    void catchFire(bool isInFlames);
    void putToFeet(Object& flames) const;
    void burnOn(float seconds);
    void endEffects();
    Vec2 hook(float height) const;
    static void detach(LifeRef<Object>& effect);
    void hang(LifeRef<Object>& slot, const Template* effect, float height, float size);
    void keepSize(Object& effect, float size) const;
    float girth() const;
    void breakIce();
    Routine push(Vec2 impulse);
    Routine shake();

    void explode() const;
    void dropLoot() const;
    void AfterDispear() { creatureCtrl::dispear(); }
    void OnAnimatorHurtEnd() { SetAnimatorState(EnemyAnimatorState::Run); }
    void OnAnimatorDeadEnd() { AfterDispear(); }

    RoutineTicket reaction;  // to a hit
};
