/*
 * Collects the cards and plans that levels and scrolls bring, and offers them one after another
 * when the battle can bear a pause. Each of the two queues holds oneLevel for a level, or the
 * number of cards of a scroll. An offer either opens a page, and ScrollPanelCount holds back the
 * next until it closes, or goes straight to learn, which hands out the cards and looks at the
 * queues again. lastPause and inPause keep pages together in few pauses, and early counts levels
 * whose card came before they were reached.
 */
#include "game/battle/cards/Choices.h"

#include <utility>

#include "engine/object/World.h"
#include "engine/render/Pictures.h"
#include "engine/storage/KeyValueStore.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/cards/heldCards.h"
#include "game/battle/cards/skillChoices.h"
#include "game/battle/cards/towerChoices.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/stage/Suspense.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/badDays.h"
#include "game/core/names/events/cards.h"
#include "game/core/names/panels/battle.h"
#include "game/core/names/pets.h"
#include "game/core/names/pickups.h"
#include "game/core/names/settings/petsInBattle.h"
#include "game/core/names/tips/counts.h"
#include "game/core/names/tips/firstBattle.h"
#include "game/core/panels/PanelMng.h"
#include "game/player/SettingMng.h"

namespace {
constexpr int cardsOfChoice = 3;
constexpr int mostOfScroll = 5;
constexpr float pauseBetween = 0.3f;  // of those that are chosen by themselves
constexpr Color learned{0.75f, 1.0f, 0.45f};

// Also true for an empty list, so a draw without any result counts as tea.
bool isAllTea(const std::vector<int>& skills) {
    return std::all_of(skills.begin(), skills.end(), [](int skill) { return skill == skillChoices::tea; });
}

template <class Row>
std::string nameOf(const Row* row) {
    return row ? std::string(row->Name) : "";
}

std::string teaName() { return nameOf(ExcelDB::Instance().ItemTable(items::tea)); }

// The queue must not be empty; the callers look before.
int takeFirst(std::deque<int>& queue) {
    const int first = queue.front();
    queue.pop_front();
    return first;
}
}  // namespace

// ---- the queue ----

void Choices::showSkillPanelCheck() {
    // What cannot be offered now stays in its queue until the next check.
    if (BaseGameCtrl::isPlaying() && !battle.isEnding() && !battle.isNearlyWon() && ScrollPanelCount == 0)
        offerNext();
}

bool Choices::isTimeToAsk() const {
    const double played = World::current().seconds() - lastPause;
    // No game time has gone by since the last page, so another one may follow in the same pause,
    // up to the limit.
    if (played <= 0.0) return inPause < mostInPause;  // it still goes on
    const Suspense* const suspense = battle.find<Suspense>();
    // The breath grows with the speed of the battle: at a factor of 2, twice as many game seconds
    // must pass between pauses.
    return played >= breath * battle.mTimesScale && !(suspense && suspense->isOn());
}

bool Choices::comesByItself(bool isForTowers) const {
    const playerCtrl* const hero = playerCtrl::Instance;
    const bool isNothingLeft = isForTowers ? !CanUpgradeTowerSkill() : hero && hero->allSkillOwned;
    // An adviser takes precedence over skipping, but not over there being nothing left to learn.
    return isNothingLeft || (!adviser && (isForTowers ? Skip_TowerSkill : Skip_RoleSkill));
}

bool Choices::isDue(bool isForTowers) const {
    const std::deque<int>& queue = isForTowers ? towerSkillUpgradeQuene : skillUpgradeQuene;
    if (queue.empty()) return false;
    const bool hasLevel = std::ranges::count(queue, oneLevel) > 0;
    // While pagesWait is set, tower scrolls alone do not ask for a pause. A level in the same
    // queue lets them through, and so does a choice that needs no page.
    if (isForTowers && pagesWait && !hasLevel && !comesByItself(true)) return false;
    return isTimeToAsk() || comesByItself(isForTowers);
}

// Both in turn: where letters lie thick, nobody would ever get to the towers.
void Choices::offerNext() {
    // She goes first unless she had the last turn and the towers are due as well; if both are due
    // all the time, they alternate.
    const bool isHerTurn = isDue(false) && !(hadHerTurn && isDue(true));
    if (!isHerTurn && !isDue(true)) return;
    hadHerTurn = isHerTurn;
    if (isHerTurn) {
        // Taken out before the offer, so that nothing the offer sets going finds it a second time.
        const int asked = takeFirst(skillUpgradeQuene);
        asked == oneLevel ? offerSkill() : offerSkillScroll(asked);
    } else {
        const int asked = takeFirst(towerSkillUpgradeQuene);
        asked == oneLevel ? offerTowerSkill() : offerTowerScroll(asked);
    }
}

Routine Choices::bringNext() {
    constexpr double patience = 1.0;
    if (battle.isHeldBy(BaseGameCtrl::Hold::Player)) co_return;  // it comes once he goes on
    const int open = ScrollPanelCount;
    offerNext();
    // Nothing was due, or it was granted without a page: there is nothing to wait for.
    if (ScrollPanelCount == open) co_return;
    // Real seconds, because game time stands still behind an open page. After one second it goes
    // on even if pictures are still loading.
    const double latest = World::current().realSeconds() + patience;
    do co_await nextFrame();  // it is seen once its pictures are there
    while (Pictures::current().isLoading() && World::current().realSeconds() < latest);
}

bool Choices::takeNextLevel(bool isForTowers) {
    std::deque<int>& queue = queueOf(isForTowers);
    // Lets a page go on with the next level. It must be a level at the very front that would need
    // a page anyway; towers give way while a card for her is due, and the limit of the pause holds
    // here too. On true the level has left the queue and is counted.
    const bool isNext = !queue.empty() && queue.front() == oneLevel && !comesByItself(isForTowers) &&
                        !(isForTowers && isDue(false)) && inPause < mostInPause;
    if (!isNext) return false;
    queue.pop_front();
    ++inPause;
    return true;
}

void Choices::offerSkill() {
    playerCtrl* const hero = playerCtrl::Instance;
    if (hero && hero->allSkillOwned) return drinkTea();
    const auto chooseAny = [this] {
        // Looked up again, since this may run later than the offer, when she may be gone.
        playerCtrl* const learner = playerCtrl::Instance;
        if (learner) battle.start(learn({advised(learner->getRandomSkills(cardsDrawn()), false)}, false));
    };
    Skip_RoleSkill ? chooseAny() : openOr(waitForChoice(chooseAny), panels::skillChoice);
}

int Choices::cardsDrawn() const { return adviser ? cardsOfChoice : 1; }
// Without an adviser one card is drawn and that one is taken, so the list must not be empty.
int Choices::advised(const std::vector<int>& cards, bool isForTowers) const {
    return adviser ? adviser(cards, isForTowers) : cards.front();
}

void Choices::offerSkillScroll(int count) {
    playerCtrl* const hero = playerCtrl::Instance;
    if (!hero) return;
    if (hero->allSkillOwned) return drinkTea(1.0f, 1.0f);
    const std::vector<int> skills = battle.scrollSkills(count);
    // Tea alone is not worth a page: a scroll of three is drunk at once, with three times the
    // healing for both.
    if (isAllTea(skills))
        return drinkTea(heroHealing * static_cast<float>(count), dragonHealing * static_cast<float>(count));
    openScroll(panels::skillScroll, skills, Skip_RoleSkill, false);
}

void Choices::offerTowerSkill() {
    if (!CanUpgradeTowerSkill()) return;
    const auto chooseAny = [this] {
        battle.start(learn({advised(getRandomTowerSkills(cardsDrawn(), true), true)}, true));
    };
    Skip_TowerSkill ? chooseAny() : openOr(waitForChoice(chooseAny), panels::towerSkillChoice);
}

// A plan makes towers better. Before there is one, it builds the first.
void Choices::offerTowerScroll(int count) {
    const bool isFirst = battle.side().dic_towerSkillTimes.empty();
    // Every card of a scroll is granted, so the draw is told that all of them will be taken, not
    // one.
    const std::vector<int> skills = getRandomTowerSkills(count, isFirst, count);
    openScroll(panels::towerScroll, skills, Skip_TowerSkill || isAllTea(skills), true);
}

void Choices::openScroll(const Panel<std::vector<int>, bool>& panel, const std::vector<int>& skills,
                         bool isAutomatic, bool isForTowers) {
    // Holds its own copy of the skills, because the page may call it long after this function has
    // returned.
    const auto grant = [this, skills, isForTowers] { battle.start(learn(skills, isForTowers)); };
    if (isAutomatic) return grant();
    openOr(waitForChoice(grant), panel, skills, isForTowers);
}

// Play stands until the panel closes, which lowers the count, and so does time: what is about to hit the hero
// waits until he can see it. What this answers with is for a panel that cannot be shown: nobody loses a level
// to that.
OwnedCall<> Choices::waitForChoice(std::function<void()> chooseAny) {
    battle.PauseGame(BaseGameCtrl::Hold::Choice);
    ++ScrollPanelCount;
    notePause();
    return {&battle, [this, chooseAny = std::move(chooseAny)] {
                // The count is lowered and play resumed before the choice, as the check at the end
                // of learn offers nothing while a page counts as open.
                --ScrollPanelCount;
                battle.SetPlaying(true);
                chooseAny();
            }};
}

void Choices::notePause() {
    constexpr double samePause = 2.0;
    const double now = World::current().seconds();
    // Compares with the last page and remembers this one in the same step. Pages at 10 and 11.5
    // seconds share a pause, and inPause becomes 2; one at 14 begins a new pause with 1.
    const bool isNew = now - std::exchange(lastPause, now) > samePause;
    inPause = isNew ? 1 : inPause + 1;
    // Early levels are looked for once in a pause, when it begins, not with every page.
    if (!isNew) return;
    bringAlong(false);
    bringAlong(true);
}

// A level that is nearly reached needs no pause of its own, and nobody waits for its card.
void Choices::bringAlong(bool isForTowers) {
    constexpr float highestLevel = 1.0f;
    const playerCtrl* const hero = playerCtrl::Instance;
    if (!isForTowers && !hero) return;  // at night she sleeps
    const float reached = isForTowers ? battle.inkShare() : hero->experienceShare();
    // Everything that waits already has a claim on this pause; an early level comes in only if
    // there is room beyond that.
    const int waiting = static_cast<int>(skillUpgradeQuene.size() + towerSkillUpgradeQuene.size());
    const bool hasRoom =
        !hasComeEarly(isForTowers) && !comesByItself(isForTowers) && inPause + waiting < mostInPause;
    // A full share is left out, for that is a level already reached and not one to be brought
    // forward.
    if (!hasRoom || reached < nearly || reached >= highestLevel) return;
    queueOf(isForTowers).push_back(oneLevel);
    // Noted as a debt, which notHadBefore takes off when the level is really reached.
    ++early[isForTowers];
}

// With one level had early, reaching two gives one new card and settles the debt.
int Choices::notHadBefore(int levels, bool isForTowers) {
    const int had = std::min(levels, early[isForTowers]);
    early[isForTowers] -= had;
    return levels - had;
}

void Choices::goOn() {
    if (ScrollPanelCount == 0) battle.ResumeGame(BaseGameCtrl::Hold::Choice);
}

// Fills up the count, so that no card follows another page directly: first game time has to pass,
// and a breath with it.
void Choices::noteOtherPage() {
    lastPause = World::current().seconds();
    inPause = mostInPause;
}

void Choices::choiceClosed() {
    if (BaseGameCtrl* const battle = PoolMng::GetGameCtrl()) {
        int& open = battle->choices.ScrollPanelCount;
        // Kept from falling below 0, since the check asks for exactly 0 and would otherwise offer
        // nothing more.
        open = std::max(open - 1, 0);
    }
    fire(events::skillPanelClosed);
}

// ---- what asks for them ----

void Choices::LevelUp(int lv) {
    lv = notHadBefore(lv, false);
    skillUpgradeQuene.insert(skillUpgradeQuene.end(), static_cast<std::size_t>(lv), oneLevel);
    showSkillPanelCheck();
    // Tells her level only if something still waits after the check; what was offered at once
    // needs no promise.
    if (!skillUpgradeQuene.empty() && playerCtrl::Instance)
        promise(LocalLanguage::GetTipsFormat(tips::level, playerCtrl::Instance->m_Level));
}

// Those that wait are read together, as far as one page has room for them.
void Choices::showScroll(int count, bool isTowerScroll) {
    std::deque<int>& queue = queueOf(isTowerScroll);
    const int blown = isTowerScroll ? 0 : GameCtrl::GetSpecialEffect(badDays::strongBreeze);
    // The breeze replaces the number of the new scroll, not of those that wait.
    if (blown > 0) count = blown;
    if (!queue.empty() && queue.front() != oneLevel) count += takeFirst(queue);
    // A waiting 4 and a new 3 make 7: 5 goes to the front and then 2 before it, so the page of 2
    // comes first. Scrolls thus stand ahead of levels, which join at the end.
    for (; count > mostOfScroll; count -= mostOfScroll) queue.push_front(mostOfScroll);
    queue.push_front(count);
    showSkillPanelCheck();
    const int scroll = isTowerScroll ? items::towerScroll : items::skillScroll;
    if (!queue.empty()) promise(nameOf(ExcelDB::Instance().ItemTable(scroll)));
}

void Choices::CrystalLevelUp(int lv, bool check) {
    // Settled before the next line may return, so that an early level does not stay noted when no
    // plan is left.
    lv = notHadBefore(lv, true);
    if (!CanUpgradeTowerSkill()) return;
    towerSkillUpgradeQuene.insert(towerSkillUpgradeQuene.end(), static_cast<std::size_t>(lv), oneLevel);
    if (check) showSkillPanelCheck();
}

void Choices::promise(const std::string& words) const {
    constexpr Color gold{1.0f, 0.77f, 0.18f};
    const playerCtrl* const hero = playerCtrl::Instance;
    if (hero && BaseGameCtrl::isPlaying()) battle.ShowLabel(words, hero->getTopPos(), gold);
}

// The cards that an errand begins with belong to no level.
int Choices::GetShowLevel() const {
    const playerCtrl* const hero = playerCtrl::Instance;
    const auto waiting = std::count(skillUpgradeQuene.begin(), skillUpgradeQuene.end(), oneLevel);
    // A level counts once its card is taken. At level 5 with one early card waiting this is 5 + 1
    // - 1 = 5, and 6 after the choice. Scrolls in the queue are not counted.
    return std::max((hero ? hero->m_Level : 1) + early[false] - static_cast<int>(waiting), 1);
}

// Nor do the plans that a battle may begin with.
int Choices::GetShowCrystalLevel() const {
    const auto waiting = std::ranges::count(towerSkillUpgradeQuene, oneLevel);
    return std::max(battle.m_CrystalLv + early[true] - static_cast<int>(waiting), 1);
}

// RefreshAutoState returns at once from now on, so no pet or setting can turn the pages on again.
void Choices::skipAll() { isNobodyThere = Skip_RoleSkill = Skip_TowerSkill = true; }

// Some pets choose for the player, if he lets them.
void Choices::RefreshAutoState(int petId, bool isSingle) {
    if (isNobodyThere) return;
    // Without a pet given, the one set for battles decides.
    if (petId <= 0) petId = SettingMng::Get(settings::battlePet);
    const KeyValueStore& store = KeyValueStore::instance();
    Skip_RoleSkill = store.number("autoRoleSkill") > 0 && pets::picksCards(petId);
    // For a single one, the choice about towers stays as it was.
    if (!isSingle) Skip_TowerSkill = store.number("autoTowerSkill") > 0 && pets::picksPlans(petId);
}

// ---- what has been chosen ----

Routine Choices::learn(std::vector<int> skills, bool isForTowers) {
    for (const int skill : skills) {
        isForTowers ? DoAddTowerSkill(skill) : DoAddSkill(skill);
        // Asked for anew with each card, because she may disappear during the wait between two.
        // The words then rise from the dragon, if there is one.
        const playerCtrl* const hero = playerCtrl::Instance;
        const Vec2 place = hero                         ? hero->getTopPos()
                           : BaseGameCtrl::m_DragonCtrl ? BaseGameCtrl::m_DragonCtrl->getCenterPos()
                                                        : Vec2{};
        battle.ShowLabel("+ " + (isForTowers ? GetTowerSkillName(skill) : GetSkillName(skill)), place,
                         learned);
        co_await waitSeconds(pauseBetween);
    }
    if (adviser) notePause();  // as if a page had been open until now
    // Keeps the queue moving: choices that open no page have no closing that could lead to the
    // next one.
    showSkillPanelCheck();
}

void Choices::DoAddSkill(int skillId) {
    playerCtrl* const hero = playerCtrl::Instance;
    // Every id from tea upwards is drunk, and is not noted among the held cards.
    if (skillId >= skillChoices::tea) return drinkTea();
    skillChoices::meet(skillId);
    heldCards::noteSkill(skillId);
    if (hero) skillChoices::isPassive(skillId) ? hero->AddPassiveSkill(skillId) : hero->addSkill(skillId);
}

void Choices::DoAddTowerSkill(int skillId) {
    if (skillId == skillChoices::tea) return drinkTea();
    heldCards::notePlan(skillId);
    battle.AddTowerSkill(skillId, true);
    // The hint is for plans that put up a tower, not for those that improve one.
    if (TowerChoices::towersIn({skillId}) > 0)
        PanelMng::ShowHintOnce("plansBuild", LocalLanguage::GetTips(tips::plansBuild));
    battle.RecordGameByTowerUp();
}

void Choices::drinkTea(float heroShare, float dragonShare) {
    if (playerCtrl* const hero = playerCtrl::Instance) hero->addHpPercent(heroShare);
    if (DragonCtrl* const dragon = BaseGameCtrl::m_DragonCtrl) dragon->addHpPercent(dragonShare);
}

std::string Choices::GetSkillName(int skillId) {
    ExcelDB& tables = ExcelDB::Instance();
    if (skillChoices::isActive(skillId)) return nameOf(tables.SkillTable(skillId));
    // What is neither an active skill nor a habit is called tea; a skill without a row gets an
    // empty name.
    return skillChoices::isPassive(skillId) ? nameOf(tables.PassiveSkillTable(skillId)) : teaName();
}

std::string Choices::GetTowerSkillName(int skillId) {
    return skillId == skillChoices::tea ? teaName() : nameOf(ExcelDB::Instance().TowerSkillTable(skillId));
}

std::vector<int> Choices::openTowerSkills() const { return battle.side().towerChoices(true).all(); }
std::vector<int> Choices::getRandomTowerSkills(int count, bool needNewTower, int toTake) {
    return battle.side().towerChoices(needNewTower).draw(count, BaseGameCtrl::chance(), toTake);
}
// Each card that builds needs a ground of its own: two such cards with one free ground do not fit.
bool Choices::hasGroundsFor(const std::vector<int>& cards) const {
    return TowerChoices::towersIn(cards) <= battle.side().freeGrounds();
}

// ---- what a restart goes on with ----

void Choices::keepOffer(const std::vector<int>& cards, bool isForTowers) {
    std::deque<int>& queue = queueOf(isForTowers);
    (isForTowers ? keptPlans : keptCards) = cards;
    // The open level has already left the queue. It is put back just for the writing, together
    // with its cards, so that a restart offers the same ones; afterwards queue and kept cards are
    // as if nothing had been added.
    queue.push_front(oneLevel);
    battle.writeGameData();
    queue.pop_front();
    takeKeptOffer(isForTowers);
}

std::vector<int> Choices::takeKeptOffer(bool isForTowers) {
    // Emptied as it is taken, so that the same cards are not offered twice.
    return std::exchange(isForTowers ? keptPlans : keptCards, {});
}

std::vector<int> Choices::left(bool isForTowers) const {
    const std::deque<int>& queue = isForTowers ? towerSkillUpgradeQuene : skillUpgradeQuene;
    std::vector<int> all(queue.begin(), queue.end());
    // Early levels are added as marks behind the queue, so that one list carries both; chooseLater
    // takes them apart again.
    all.insert(all.end(), static_cast<std::size_t>(early[isForTowers]), hadBefore);
    return all;
}

void Choices::chooseLater(const std::vector<int>& skills, const std::vector<int>& towerSkills) {
    // Only levels and scrolls of 1 to 5 cards enter the queues; other numbers in a saved game are
    // dropped.
    const auto isKnown = [](int asked) { return asked == oneLevel || (asked > 0 && asked <= mostOfScroll); };
    std::ranges::copy_if(skills, std::back_inserter(skillUpgradeQuene), isKnown);
    std::ranges::copy_if(towerSkills, std::back_inserter(towerSkillUpgradeQuene), isKnown);
    // The marks become debts again, or a level whose card was had early would bring a second one
    // after a restart.
    early[false] = static_cast<int>(std::ranges::count(skills, hadBefore));
    early[true] = static_cast<int>(std::ranges::count(towerSkills, hadBefore));
}
