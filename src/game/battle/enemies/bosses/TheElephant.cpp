/*
 * Runs a boss with a door, a jump and one huge blast. isReadyFor holds the door back while another
 * stands. For the jump, Skill53End takes him out of the simulation and sends a mark after the
 * hero; land sets him down where the mark ends, with a blast, and Skill53End2 calls playAgain.
 * Skill54Step1 sets off the last blast around his own centre.
 */
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/BossSkills.h"
#include "game/battle/enemies/Guaiwu52DoorCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/warnings/warnings.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/enemyTables.h"
#include "game/core/PoolMng.h"
#include "game/core/names/enemies.h"

// Nobody mentions him. He brings a door, jumps three times, and ends with one very big silence.
class TheElephant final : public BossSkills {
public:
    OPERATIONS(Skill1ShowDoor, Skill53End, Skill53End2, Skill54Step1)

    bool isReadyFor(int skill) const override { return skill != bringsDoor || !Guaiwu52DoorCtrl::Instance; }

private:
    static constexpr int bringsDoor = 52, jumps = 53, keepsSilent = 54;     // skills
    static constexpr int lands = 206, silence = 208, silenceSpreads = 238;  // effects

    static constexpr Vec2 besideHim{2.5f, 0.0f};
    static constexpr int doorLevel = 8;

    static constexpr float follows = 2.8f;  // how fast the mark runs after the hero
    static constexpr float jumpRadius = 5.0f;
    static constexpr float silenceRadius = 81.0f;  // nobody can get out of it

    void Skill1ShowDoor();

    // ---- off the picture, and down on the hero ----
    void Skill53End();
    void land(Vec2 place);
    void Skill53End2() { playAgain(); }

    void Skill54Step1();
};
COMPONENT(TheElephant);

void TheElephant::Skill1ShowDoor() {
    const EnemySkillTable* const row = ExcelDB::Instance().EnemySkillTable(bringsDoor);
    if (!canAct() || !row) return;
    const Vec2 place = enemy->position() + (enemy->IsFacingLeft() ? -besideHim : besideHim);
    // The door's health is a share of his full health: 2000 with a Damage of 0.5 makes 1000. The
    // cast cuts off fractions, and the door's own init turns a 0 into 1.
    PoolMng::GetGameCtrl()->CreateOneEnemy(place, enemies::door, doorLevel, "", false,
                                           static_cast<int>(enemy->maxHp * row->Damage));
}

void TheElephant::Skill53End() {
    if (!canAct() || !enemy->foe()) return;
    // land has to undo this, and it runs only from the warning below.
    enemy->SetSimulated(false);
    // The mark is tied to the foe himself and not to a point, so the landing place is known only
    // at the end and comes in as an argument.
    warnings::CircleAlert(
        1.0f, *enemy->foe(), jumpRadius,
        [this, boss = LifeRef<BossSkills>(this)](Vec2 place) {
            // A second has passed: he may be gone or unable to act, so both are asked again.
            if (boss && canAct()) land(place);
        },
        follows);
}

void TheElephant::land(Vec2 place) {
    // place is meant for his centre, but setPosition moves his base point. If the centre is 1.5
    // above that, he is put 1.5 below place.
    enemy->setPosition(place - (enemy->getCenterPos() - enemy->position()));
    enemy->SetAnimatorState(EnemyAnimatorState::Skill3);
    enemy->SetSimulated(true);
    PoolMng::Instance().SpawnSkill(lands, place);
    // Uses the radius of the mark, so that the blast reaches as far as the warning showed.
    explode(place, jumpRadius, 0.2f, jumps);
}

void TheElephant::Skill54Step1() {
    if (!canAct()) return;
    PoolMng::Instance().SpawnSkill(silence, enemy->getCenterPos());
    explode(enemy->getCenterPos(), silenceRadius, 2.0f, keepsSilent, silenceSpreads);
}
