#pragma once
#include <functional>
#include <vector>

#include "game/battle/CollideObject.h"
#include "game/configdb/PlayerValue.h"

class Body;
class TowerAttr;
class TowerSkillBase;
class TowerUICtrl;
struct TowerInfoTable;

// A tower: what it can take, how it breaks and is repaired. It fires through the behaviour of its type,
// TowerSkill1 to TowerSkill10, on the same object.
class TowerCtrl : public CollideObject {
public:
    FIELDS_AFTER(CollideObject, subObject1, aim)

    int m_TowerId = 0;     // its type
    int m_TowerIndex = 0;  // its ground

    // Each time the pool has handed it out. Without health of its own it begins with all that it can have.
    // Below 0 it is broken, and so many seconds of its repair are left.
    void init(bool isInTeam1, int towerId, int towerIndex, int initHp);
    void TowerAddSkill(int skillId);
    void TowerAddSkillMuti(const std::vector<int>& skillIds);
    void SetSiblingIndex(int index);  // of its bars
    int healthToKeep() const;         // to begin with after a restart
    void drawAgain();                 // a broken one is whole at once, with all that its cards gave it

    void addHp(float hp, int damageSource = 0, bool isCrit = false, int damageType = 0) override;
    void die() override;
    Vec2 getCenterPos() const override;

    // ---- over-drives: for some seconds it hits harder and faster, and a broken one stands up ----
    // `ended` is called once, also when another one follows at once.
    void OverTower(std::function<void()> ended);  // by the dragon
    void GemOver(std::function<void()> ended);    // by his jewels; further ones add up

    // ---- for its behaviour ----
    int uid() const;  // whose it is: 0 ours, else the opponent's user id
    using CollideObject::show;
    void showCooldown(float share);
    void aimAt(Vec2 target);

private:
    enum class Over { None, Dragon, Gems };

    void onCreated() override;
    void onDisabled() override;
    void onPhysicsStep(float seconds) override;
    void onCollisionEnter(Collider& other) override { touchedBy(other); }
    void onCollisionStay(Collider& other) override { touchedBy(other); }
    void touchedBy(const Collider& other);

    void beginLife();
    void showBars();
    void showLevel();

    void fall(float repairSeconds);
    void repair(float seconds);
    void Revive();
    void beginOver(Over kind, std::function<void()> ended);
    void endOver();
    void tellOverEnded();

    const TowerAttr* attr = nullptr;
    const TowerInfoTable* towerInfo = nullptr;
    TowerSkillBase* skill = nullptr;
    Object* subObject1 = nullptr;  // its aura
    Object* aim = nullptr;         // its top, drawn looking to the right
    Body* rig = nullptr;
    LifeRef<TowerUICtrl> uiCtrl;
    LifeRef<Object> repairEffect;

    float m_DmgReduc = 0.0f;                      // taken off every hit
    float repairCd = 0.0f, totalRepairCd = 0.0f;  // seconds
    Over over = Over::None;
    float passOvertimes = 0.0f;  // seconds left of it
    int GemOverCount = 0;        // in this life; each one is stronger
    std::function<void()> overEnded;
    static inline PlayerValue<bool> showTowerAlert;  // the hero has complained once
};
