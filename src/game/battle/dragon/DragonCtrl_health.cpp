/*
 * Applies every loss and gain of the dragon's health and decides whether he falls, stands up again
 * or dies. Monsters that touch him go straight to EnterAddHp, while shots and healing come through
 * addHp, which scales them first. EnterAddHp changes curHp, shows it, and then goes either to fall
 * or to the jewels in answerLoss and checkWeakness. Hits are refused while InvincibleTimes runs,
 * and once curHp is 0 only Revive or goOnWith can raise it.
 */
#include "engine/animation/Animator.h"
#include "engine/base/numbers.h"
#include "engine/base/runDown.h"
#include "engine/physics/Collider.h"
#include "engine/ui/Slider.h"
#include "game/battle/CheatSwitches.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/Moments.h"
#include "game/battle/damageSources.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/configdb/Player.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/fighters.h"
#include "game/core/names/grades.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/names/tips/battle.h"
#include "game/net/SdkMng.h"
#include "game/player/SettingMng.h"

namespace {
constexpr float leftOfShots = 0.5f;      // of their damage
constexpr int protectedWhileWeak = 123;  // attribute: seconds, once in a battle

constexpr int shakeMilliseconds = 100;
constexpr float remarkSeconds = 2.0f;
constexpr float farAway = 6.0f;  // for Wren, whose shots reach so far
constexpr int killsForHealing = 100;
constexpr float margin = 2.0f;  // units beyond the view that a new start clears
constexpr float protectionInTowerMode = 5.0f;

// What the hero says once his health is below such a share.
constexpr std::pair<float, int> complaints[] = {
    {1.0f, tips::dragonHurt}, {0.6f, tips::dragonWorse}, {DragonCtrl::weak, tips::dragonWeak}};

// On the road nobody has skills or towers at first, and he would be half beaten before any can help.
float shareFelt() {
    constexpr float atFirst = 0.35f, allAfter = 90.0f;
    const GameCtrl* const battle = PoolMng::battle.is(Fight::Road) ? GameCtrl::Instance.get() : nullptr;
    // Grows evenly from 0.35 to 1: at a gameTime of 45 he feels 0.675 of a hit, from 90 on all of
    // it. In other fights it is 1 throughout.
    return battle ? std::min(atFirst + (1.0f - atFirst) * battle->gameTime / allAfter, 1.0f) : 1.0f;
}

struct FirstWounds {
    int count = 0;
};

// Whoever has come far knows that Kettle gets hurt, and is told of it in few battles.
bool isFirstWoundNews() {
    constexpr int knownFromStage = 20, battlesBetween = 10;
    // The count moves only beyond stage 20, because the first test ends the expression before
    // that. There the 1st, 11th and 21st calls are news.
    return SettingMng::Get(settings::highestStage) <= knownFromStage ||
           Player::part<FirstWounds>().count++ % battlesBetween == 0;
}

// She asks nobody to come to him who is there already, or who cannot walk.
bool isWorthSaying(int remark, Vec2 kettle) {
    constexpr float nearby = 4.0f;
    const playerCtrl* const wren = playerCtrl::Instance;
    if (!wren || !wren->object().isActive()) return false;
    if (remark == tips::dragonWeak) return true;
    // The first remark depends on how often it was made, the middle one on the hero being more
    // than four units away. The last was let through above.
    return remark == tips::dragonHurt ? isFirstWoundNews() : distance(wren->position(), kettle) > nearby;
}
}  // namespace

void DragonCtrl::onPhysicsStep(float seconds) {
    if (!BaseGameCtrl::isPlaying() || IsDead) return;
    runDown(seconds, m_LastCircleDamgeCd);
    // Calls protect just in the step that crosses zero, so that its glow is put out once and not
    // with every step.
    if (InvincibleTimes > 0.0f && (InvincibleTimes -= seconds) <= 0.0f) protect(0.0f);
}

// Runs on the first touch and again while it lasts, so CanAttack is asked each time and
// ResetAttack follows each hit. While he is protected the monster is left as it is and keeps its
// attack.
void DragonCtrl::touchedBy(const Collider& other) {
    const bool canBeHurt = BaseGameCtrl::isPlaying() && curHp > 0.0f && InvincibleTimes <= 0.0f;
    enemyCtrl* const enemy = canBeHurt ? other.findOwner<enemyCtrl>() : nullptr;
    if (!enemy || enemy->curHp <= 0.0f || !enemy->CanAttack()) return;
    // A raid is to frighten whoever has left him alone, and ends no battle.
    constexpr float enoughOfAFright = 0.6f;
    // Of 100 health, weightOnKettle counts down to just above 60; from 60 on the weight is 1. This
    // way round addHp neither halves the hit nor applies skill4per, so shareFelt has to be
    // multiplied in here.
    EnterAddHp(-shareFelt() * enemy->Atk * (curHp > enoughOfAFright * maxHp ? enemy->weightOnKettle : 1.0f));
    enemy->ResetAttack();
    enemy->StopDrag();
}

void DragonCtrl::addHp(float hp, int damageSource, bool, int) {
    // With a skill4per of 0.8, and shareFelt at 1, a shot of 100 becomes 50 here and 40 below,
    // before m_DmgReduc is taken off. The two sources of healing named next are spared skill4per.
    if (hp < 0.0f) hp *= leftOfShots * shareFelt();
    const bool isHealing =
        damageSource == damageSources::dragonGems || damageSource == damageSources::tower(2);
    EnterAddHp(isHealing ? hp : hp * skill4per);
}

// Once the end is certain, nothing that is still under way may change it.
bool DragonCtrl::isSafe() const {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    return InvincibleTimes > 0.0f || (battle && battle->isEnding());
}

void DragonCtrl::EnterAddHp(float hp) {
    // At 0 he can be neither hit nor healed. That keeps fall from running twice while standUp
    // waits for its frame.
    if (curHp <= 0.0f || hp == 0.0f || CheatSwitches::isOn(CheatSwitches::lockDragonHp)) return;
    const bool isHit = hp < 0.0f;
    if (isHit && isSafe()) return;
    if (isHit && m_DmgReduc > 0.0f) {
        // With a reduction of 4, a hit of 10 costs 6 and a hit of 3 costs 1. Healing is not
        // touched.
        hp += m_DmgReduc;
        if (hp >= 0.0f) hp = -1.0f;  // something always gets through
    }
    curHp = std::clamp(curHp + hp, 0.0f, maxHp);
    showHealth();
    // Taken from the hit itself and not from the change of curHp, so the last blow shows its full
    // size.
    const int shown = isHit ? roundDown(hp) : gainToTell(hp);
    if (BaseGameCtrl* const battle = PoolMng::GetGameCtrl(); battle && shown != 0) {
        battle->ShowHitLabel(static_cast<float>(shown), getCenterPos(), false, inTeam1);
    }
    if (isHit) feel(shown);
    // Zero lies below every share in LoseHpDic and below the weak limit, so without this return a
    // fall would also set off the jewels.
    if (curHp <= 0.0f) return fall();
    answerLoss();
    checkWeakness();
}

void DragonCtrl::feel(int damage) {
    if (!PoolMng::battle.is(Fight::Debate)) SdkMng::CallShake(shakeMilliseconds);
    flash();
    if (feeling) feeling->trigger("hurt");
    if (!inTeam1) return;
    const playerCtrl* const wren = playerCtrl::Instance;
    const bool isAlone =
        wren && wren->object().isActive() && distance(wren->position(), position()) > farAway;
    // damage is negative for a hit, so subtracting it lets both sums grow. wasAlone compares them
    // later.
    lost -= static_cast<float>(damage);
    if (isAlone) lostAlone -= static_cast<float>(damage);
    fire(events::dragonHurt, damage);
    SoundManager::Instance().PlaySound(sounds::dragonHurt);
    complain();
}

void DragonCtrl::complain() {
    const int before = remarks;
    // One hit may pass several limits: from full health to a quarter, remarks goes from 0 to 3 and
    // only the last remark can be spoken. The count also rises when nothing is said, so a remark
    // left out is not made up for.
    while (remarks < static_cast<int>(std::size(complaints)) && curHp < complaints[remarks].first * maxHp)
        ++remarks;
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (remarks == before || !battle || isEgg()) return;  // nobody knows his name yet
    const int remark = complaints[remarks - 1].second;
    if (!isWorthSaying(remark, position())) return;
    battle->PlayerSpeak(LocalLanguage::GetTips(remark), remarkSeconds, {}, Urgency::Alarm);
    constexpr float outOfView = 8.0f;
    // The hero exists here, since isWorthSaying turns down every remark without one.
    const bool isAway = distance(playerCtrl::Instance->position(), position()) > outOfView;
    if (isAway && GameCtrl::Instance && PoolMng::battle.isForNewcomers()) GameCtrl::Instance->leadToKettle();
}

// ---- what his jewels do ----

void DragonCtrl::InitDragonLoseHp() {
    LoseHpDic.clear();
    for (const float share : DragonAttr::Instance().LoseHpLst(uid)) {
        // Also keeps the division below from meeting a zero.
        if (share <= 0.0f) continue;
        // A share of 0.25 gives the keys 0.25, 0.5, 0.75 and 1. A second gem of 0.5 raises the
        // counts at 0.5 and 1 to two.
        for (int i = 1; i <= roundDown(1.0f / share); ++i) ++LoseHpDic[share * static_cast<float>(i)];
    }
}

// One loss at a time, those that came last first.
void DragonCtrl::answerLoss() {
    // Searches from the largest share down. With those keys and a hit that leaves 0.4 of his
    // health, this call answers 1, and the next two changes answer 0.75 and 0.5 if he stays that
    // low.
    const auto reached = std::find_if(std::make_reverse_iterator(LoseHpDic.end()),
                                      std::make_reverse_iterator(LoseHpDic.begin()),
                                      [this](const auto& loss) { return curHp <= loss.first * maxHp; });
    if (reached == std::make_reverse_iterator(LoseHpDic.begin())) return;
    // A copy, because erasing the entry makes the iterator useless while times is still needed.
    const auto [share, times] = *reached;
    LoseHpDic.erase(share);
    PoolMng::GetGameCtrl()->GemOverTower(times, inTeam1);
}

void DragonCtrl::checkWeakness() {
    const bool isWeak = curHp <= weak * maxHp;
    // Fires only when he crosses the limit, in either direction; after healing it carries 0.
    // Without the jewel isInLow30Dmg stays false.
    if (m_GemLow30Dmg > 0.0f && std::exchange(isInLow30Dmg, isWeak) != isWeak)
        fire(events::dragonWeak, bonusWhileWeak());
    const float seconds = isWeak && !isHasBeenInvincib ? Attr(protectedWhileWeak) : 0.0f;
    // Returns before the mark is set, so a protection that was not given is not used up.
    if (seconds <= 0.0f || PoolMng::GetGameCtrl()->m_RebornCount > 0) return;
    isHasBeenInvincib = true;
    protect(seconds);
}

// What he has lost before was answered then: nobody leaves a battle to have it answered again.
void DragonCtrl::goOnWith(int health) {
    curHp = std::clamp(static_cast<float>(health), 0.0f, maxHp);
    // Goes through a copy, since the loop erases from the map itself.
    for (const auto& [share, times] : OrderedMap(LoseHpDic))
        if (curHp < share * maxHp) LoseHpDic.erase(share);
    // Set before checkWeakness, which would otherwise give a dragon who comes back weak his
    // protection anew. ReLoadInvincibStatus belongs after this, because the plain assignment would
    // wipe out its mark.
    isHasBeenInvincib = curHp <= weak * maxHp;
    checkWeakness();
}

void DragonCtrl::ReLoadInvincibStatus(int seconds) {
    isHasBeenInvincib |= seconds > 0;
    protect(static_cast<float>(seconds));
}

void DragonCtrl::CountEnemy(int grade) {
    // With the jewel the count falls back by a hundred each time; without it, it just goes on
    // rising. A jewel worth 0 below does no harm, as EnterAddHp ignores 0.
    if (++TotalKillEnemy >= killsForHealing && m_GemKillEnemyReduc > 0.0f) {
        TotalKillEnemy -= killsForHealing;
        addHp(m_GemKillEnemyReduc, damageSources::dragonGems);
    }
    if (grade != grades::common) addHp(m_GemKillSpecialEnemyReduc * maxHp, damageSources::dragonGems);
}

void DragonCtrl::GemAddHpByTimeGone() { addHp(m_GemTimeGoneReduc * maxHp, damageSources::dragonGems); }

// ---- the end, or not yet ----

void DragonCtrl::fall() {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    // Once m_RebornCount is above 0, the times he has left no longer help him.
    if (ReviveAtkTimes <= 0 || !battle || battle->m_RebornCount > 0) return die();
    --ReviveAtkTimes;
    start(standUp());
}

Routine DragonCtrl::standUp() {
    co_await nextFrame();
    // At Night no monsters are bombed; Revive gives him some seconds of protection instead.
    if (!PoolMng::battle.is(Fight::Night)) {
        PoolMng::GetGameCtrl()->BombAllEnemies(margin, inTeam1);
        if (inTeam1) Moments::current().standsUp(position());
    }
    Revive();
}

void DragonCtrl::die() {
    // The movement has to come before IsDead, which makes SetTrigger ignore everything. Revive
    // clears IsDead first for the same reason.
    SetTrigger("dead");
    IsDead = true;
    showBars(false);
    towerModeEffect->setActive(false);
    if (BaseGameCtrl* const battle = PoolMng::GetGameCtrl()) battle->FocusTo(object());
}

void DragonCtrl::Revive() {
    IsDead = false;
    remarks = 0;
    curHp = maxHp;
    showBars(true);
    SetTrigger("run");
    // All losses can be answered again and the hero may complain anew, but isHasBeenInvincib is
    // kept: that protection comes once a battle.
    InitDragonLoseHp();
    // At full health this takes back the bonus for weakness and tells the listeners so.
    checkWeakness();
    const bool isTowerMode = PoolMng::battle.is(Fight::Night);
    towerModeEffect->setActive(isTowerMode);
    if (isTowerMode) protect(protectionInTowerMode);
}
