#pragma once
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/growth/AttributeSet.h"
#include "game/battle/creatureCtrl.h"

class Animator;
class Joystick;
class Slider;
class skill18;

// The hero. The player steers him; his skills cast by themselves. Its sources are its themes.
class playerCtrl : public creatureCtrl {
public:
    FIELDS_AFTER(creatureCtrl, hpSlider, bulletSlider, directionObject, wudiObj, playerScale)

    static inline Ref<playerCtrl> Instance;  // ours

    AttributeSet InitAttr;  // as they were when the battle began, and what it has added since
    Vec2 m_Direction{0.0f, 1.0f};  // where he went last, 1 long
    int m_Level = 1;
    float m_Exp = 0.0f;
    float m_FreezingTime = 0.0f;   // seconds for which he cannot move ...
    float m_HurtlessTime = 0.0f;   // ... and for which nothing hurts him
    float m_EnemyKillAddAtkRate = 0.0f;
    OrderedMap<int, double> typeDamage;  // by skill type
    OrderedMap<int, int> typeKill;

    // ---- health ----
    void addHp(float hp, int damageSource = 0, bool isCrit = false, int damageType = 0) override;
    void addHpPercent(float rate) { addHp(maxHp * rate); }
    void Revive(float hpRecoverRate, bool resetPosition);
    void dispear() override;
    void KeepInovke() override;
    void slowDown(float rate, float seconds) override;
    void SetFreeze(float seconds) { m_FreezingTime = seconds; }
    void RemoveTouchingEnemy(int insId);
    void RecordDamage(int type, double damage);
    void RecordKill(int type);
    void AddEnemyKill();

    // ---- growth within the battle ----
    void OwnExp(float exp);
    void RefreshAttr(int attribute);
    void ReloadData(int hp, int level, int exp, const std::vector<int>& skills, const std::vector<int>& passiveSkills,
                    const std::string& typeDamageStr);

    // ---- skills: ids below 1000 are active, below 10000 passive ----
    static constexpr int MaxSkillCount = 6;  // of either
    std::vector<int> skillList;
    std::vector<int> passiveSkillList;
    bool allSkillOwned = false;

    void addSkill(int skillId, bool showEffect = true);
    void AddPassiveSkill(int skillId);
    void RemoveSkill(int type);
    bool isSkillExist(int skillId) const;
    bool isSkillTypeExist(int type) const;
    int SkillIdOfType(int type) const;
    std::vector<int> getRandomSkills(int count);
    std::vector<int> getScrollSkills(int count);
    bool IsRemainCountEnough(const std::vector<int>& skills) const;
    void UseBullet(int count);  // of the skill with a magazine
    enemyCtrl* NearestEnemyOfFan(Name layerName, int rayCount);

    // ---- looks ----
    void SetDressUp(int uid);
    void SetRoleWeaponAni(bool isExperience);

protected:
    void onCreated() override;
    void onEnabled() override;

private:
    void onStarted() override;
    void onPhysicsStep(float seconds) override;
    void onFrame(float seconds) override;

    // ---- his way ----
    void walk(Vec2 way);
    float walkingSpeed() const;
    void stayInside();
    void face(Vec2 way);

    // ---- what he begins with ----
    void readAttributes();
    void refreshMaxHp();
    int startSkill() const;

    Ref<Joystick> joystick;
    Animator* animator = nullptr;
    float figureScale = 1.0f;
    Slider* hpSlider = nullptr;
    Slider* bulletSlider = nullptr;
    Object* directionObject = nullptr;
    Object* wudiObj = nullptr;      // shown while nothing hurts him
    Object* playerScale = nullptr;  // his figure hangs on it
    float slowTime = 0.0f, slowRate = 0.0f;
};
