#pragma once
#include "game/battle/Strike.h"
#include "game/battle/enemies/enemyCtrl.h"

struct EnemySkillTable;

// What a boss does at the marks of his clips. Each such boss has an heir of his own in `bosses/`, beside his
// enemyCtrl: his line in assets/Juese/families.xml names it. skills/acts.cpp says which clip a skill plays.
class BossSkills : public Component {
public:
    void perform(EnemyAnimatorState clip, int times);

protected:
    // ---- for the marks ----
    bool canAct() const { return enemy && !enemy->IsDead; }  // to be asked first by each
    Strike strikeOf(int skill) const;
    void dashToHero(float range, float seconds);
    void stopDash();
    void
    playAgain();  // the same clip, as long as there are times left and somebody to fight; else he marches on
    void march() { enemy->SetAnimatorState(EnemyAnimatorState::Run); }

    // ---- what he leaves ----
    void explode(Vec2 place, float radius, float seconds, int skill) const;
    // One puddle beside the other, as fast as whatever leaves them runs along there.
    Routine leaveTrail(int effect, Vec2 from, Vec2 to, float seconds, float radius, Strike does);
    // On his back, until it is taken off.
    void carry(int effect, Vec2 place);
    void drop();

    enemyCtrl* enemy = nullptr;

private:
    EnemyAnimatorState clip = EnemyAnimatorState::Run;
    int timesLeft = 0;
    LifeRef<Object> carried;
};
