/*
 * Lets out enemies through a door for as long as it stands. init gives the door its health,
 * publishes it in Instance, which TheElephant asks before bringing another, and starts the
 * routine. That looks twice a second whether the battle is playing and there is room among the
 * guests, and adds one at a time.
 */
#include "game/battle/enemies/Guaiwu52DoorCtrl.h"

#include "game/battle/BaseGameCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/names/enemies.h"

COMPONENT(Guaiwu52DoorCtrl);

namespace {
constexpr std::size_t mostGuests = 100;
constexpr float betweenGuests = 0.5f;  // seconds
constexpr int guestLevel = 8;
constexpr int doorOpens = 205;  // effect
constexpr Vec2 handle{0.0f, 1.6f};
}  // namespace

void Guaiwu52DoorCtrl::init(bool isInTeam1, int enemyId, int enemyLevel, const std::string& dropObjects,
                            bool isEnd, Object* pvpTarget, int pvpAtk, int hp) {
    enemyCtrl::init(isInTeam1, enemyId, enemyLevel, dropObjects, isEnd, pvpTarget, pvpAtk, hp);
    // Has to follow the base init, which outside the arena takes the health from the tables and
    // not from hp. Zero or less counts as 1.
    curHp = estimateHp = maxHp = originMaxHp = static_cast<float>(std::max(hp, 1));
    Instance = this;
    guests.clear();
    start(SpawnMonsters());
}

Routine Guaiwu52DoorCtrl::SpawnMonsters() {
    while (true) {
        // Drops the dead and the gone first, so that only living guests count: of 100 with 3 dead,
        // 97 stay, and one more may come.
        std::erase_if(guests, [](const LifeRef<enemyCtrl>& guest) { return !guest || guest->IsDead; });
        if (BaseGameCtrl::isPlaying() && guests.size() < mostGuests) Skill1ShowMonster();
        co_await waitSeconds(betweenGuests);
    }
}

void Guaiwu52DoorCtrl::Skill1ShowMonster() {
    Random& chance = BaseGameCtrl::chance();
    // Up to 0.6 to either side, and 0.74 to 2.8 above the door's position.
    const Vec2 step{chance.between(-0.6f, 0.6f), 1.0f + chance.between(-0.26f, 1.8f)};
    guests.emplace_back(PoolMng::GetGameCtrl()->CreateOneEnemy(position() + step, enemies::doorMonster,
                                                               guestLevel, "", false, 0));
    PoolMng::Instance().SpawnSkill(doorOpens, position() + handle);
}
