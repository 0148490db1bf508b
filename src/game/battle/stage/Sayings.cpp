/*
 * Decides once a second whether a monster speaks. A boss who has come into view goes first;
 * otherwise, after 25 silent seconds and with no boss about, a random monster well away from wren
 * and kettle does. Both ways start the silence anew. The kinds that mumbled last are kept with the
 * player, so they do not repeat themselves in the next battle either.
 */
#include "game/battle/stage/Sayings.h"

#include <algorithm>
#include <deque>

#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/configdb/Player.h"
#include "game/configdb/textTables.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/names/tips/battle.h"
#include "game/core/names/tips/story.h"

COMPONENT(Sayings);

namespace {
constexpr int longestSilence = 25;
constexpr std::size_t staysFresh = 8;  // so many others speak before somebody says the same again
constexpr float awayFromWren = 4.0f, awayFromKettle = 3.5f;
constexpr float insideTheView = 1.2f;  // units from its edge

// Whom the player has heard last, also in the battles before.
struct Heard {
    std::deque<int> monsters;
};
std::deque<int>& heard() { return Player::part<Heard>().monsters; }

bool hasNews(const enemyCtrl& monster) {
    return std::ranges::find(heard(), monster.m_EnemyId) == heard().end();
}

bool isAside(const enemyCtrl& monster) {
    const Vec2 place = monster.getCenterPos();
    const playerCtrl* const wren = playerCtrl::Instance;
    const DragonCtrl* const kettle = BaseGameCtrl::m_DragonCtrl;
    return !monster.IsDead && Util::ViewRect(insideTheView).contains(place) &&
           (!wren || distance(place, wren->position()) > awayFromWren) &&
           (!kettle || distance(place, kettle->position()) > awayFromKettle);
}
}  // namespace

void Sayings::onStarted() {
    every(1.0f, [this] { listenToThem(); });
}

void Sayings::listenToThem() {
    ++silence;
    const GameCtrl& battle = *GameCtrl::Instance;
    // greet comes after the other checks because it makes a boss speak. The silence starts at 12
    // and grows before this line, so the first mumbling can come at the 13th call.
    if (!BaseGameCtrl::isPlaying() || battle.newGuideMode || greet() || silence < longestSilence) return;
    // While a boss is there, everybody watches him.
    const enemyCtrl* const speaker = battle.allBoss.empty() ? anybodyAside() : nullptr;
    if (!speaker) return;
    // Reset only once somebody is found; until then each second tries again.
    silence = 0;
    heard().push_back(speaker->m_EnemyId);
    if (heard().size() > staysFresh) heard().pop_front();
    say(*speaker);
}

bool Sayings::greet() {
    for (const enemyCtrl* const boss : GameCtrl::Instance->allBoss) {
        // Remembering the highest number that has spoken keeps a boss from greeting twice.
        if (!boss || boss->InsId <= lastBoss || !BaseGameCtrl::viewRect().contains(boss->getCenterPos()))
            continue;
        lastBoss = boss->InsId;
        silence = 0;
        say(*boss);
        return true;
    }
    return false;
}

const enemyCtrl* Sayings::anybodyAside() {
    const enemyCtrl* chosen = nullptr;
    int count = 0;
    for (const Object* const child : GameCtrl::Instance->enemys->children()) {
        const enemyCtrl* const monster = child->isActive() ? child->find<enemyCtrl>() : nullptr;
        // A fair choice in one pass: the first candidate is taken, the second replaces it with a
        // chance of 1/2, the third with 1/3, so that of three each ends up with 1/3. The draw must
        // stay last, or count would include monsters that may not speak.
        if (monster && hasNews(*monster) && isAside(*monster) && PoolMng::battle.whim.below(++count) == 0)
            chosen = monster;
    }
    return chosen;
}

void Sayings::say(const enemyCtrl& speaker) {
    const bool isSpeechless = GameCtrl::diff() == 2;
    const TipsTable* const words =
        ExcelDB::Instance().TipsTable(isSpeechless ? tips::speechless : tips::monsterSays(speaker.m_EnemyId));
    if (words) speaker.Speak(words->Name);
}
