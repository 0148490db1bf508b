#include "game/battle/stage/GuideGameCtrl.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/animation/Tween.h"
#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "engine/physics/Body.h"
#include "engine/render/Camera.h"
#include "engine/render/SortingGroup.h"
#include "engine/ui/Button.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/stage/BossPace.h"
#include "game/battle/stage/DropObject.h"
#include "game/battle/stage/JsonRecord.h"
#include "game/configdb/enemyTables.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/grades.h"
#include "game/core/names/pickups.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/tips/cards.h"
#include "game/core/names/tips/firstBattle.h"
#include "game/core/panels/PanelMng.h"
#include "game/player/SettingMng.h"

COMPONENT(GuideGameCtrl);

namespace {
constexpr float sentenceSeconds = 3.0f, trailSeconds = 5.0f;
constexpr float batchSeconds = 0.2f;
constexpr int skipFrom = 2, eggWave = 6, lastWave = 7;
constexpr float nearTheEgg = 3.5f;
constexpr int belowTheHero = 14, overTheHero = 16;  // see Wren.prefab
constexpr float outOfView = 1.5f, aside = 2.5f;     // lies the egg
constexpr float longestThin = 0.5f;                 // seconds
constexpr float besideView = 0.3f;                  // nobody sees where they come from
constexpr int company = 10;                         // in view at least, as long as there are so many
constexpr int fewLeft = 12;                         // of a wave: its prize waits for none of them
constexpr float calledAgain = 0.6f;                 // seconds between those who come while a prize lies there
constexpr int callers = 6, mostCallers = 20, callsBetweenHints = 13;
constexpr float besideTheEgg = 4.0f;                          // where its tower stands
constexpr Vec2 freeAround{5.0f, 4.5f};                        // no monster comes into play there
constexpr float usualView = 10.5f, widenSeconds = 2.0f;       // until then there is little to see
constexpr float announced = 2.5f;                             // seconds before the boss is there
constexpr float shortestFight = 16.0f, longestFight = 20.0f;  // seconds that he is in view
constexpr int quillTower = 1, firstCard = 11, lastCard = 20;

// What the hero learns from the first pages, and from the scroll after them.
constexpr int pages[] = {3, 5, 6};
constexpr int firstScroll = 4;  // the wave
const std::vector firstSkills{7}, lastSkills{56, 84, 63};

bool isBoss(const GuideWaveTable& row) {
    const EnemyTable* const enemy = ExcelDB::Instance().EnemyTable(row.EnemyId);
    return enemy && enemy->Grade == grades::boss;
}

void showHint(int tip) { PanelMng::ShowHint(LocalLanguage::GetTips(tip), sentenceSeconds); }
}  // namespace

void GuideGameCtrl::onCreated() {
    chosenFight = {Fight::First};
    GameCtrl::onCreated();
}

void GuideGameCtrl::prepare(bool) {
    for (Object* one : dragon) one->setActive(false);
    m_DragonCtrl = nullptr;
    object().add<BossPace>().init(shortestFight, longestFight);
    btnJump->onClick([this] { askToSkip(); });
    after(1.0f, [this] { StartGuide(); });
}

std::optional<JsonRecord> GuideGameCtrl::recordOfThisStage() const { return std::nullopt; }

void GuideGameCtrl::countVictory() { SettingMng::Set(settings::firstBattleDue, 0); }

// Nobody loses it: a newcomer has nothing yet that would help, and shall not be asked for money.
void GuideGameCtrl::GameEnd(bool win) {
    if (win || phase == Phase::Over) return GameCtrl::GameEnd(win);
    phase = Phase::Lost;
    Reborn();
}

void GuideGameCtrl::say(int tip, OwnedCall<> done) {
    PlayerSpeak(LocalLanguage::GetTips(tip), sentenceSeconds, std::move(done), Urgency::Chatter);
}

void GuideGameCtrl::askToSkip() {
    if (isEnding()) return;
    PauseGame(Hold::Question);
    const auto skip = [this] {
        WaitToEnd();
        GameEnd(true);
    };
    PanelMng::AskToEnd(LocalLanguage::GetTips(tips::skipGuide), LocalLanguage::GetTips(tips::skip),
                       {this, skip}, {this, [this] { ResumeGame(Hold::Question); }});
}

void GuideGameCtrl::StartGuide() {
    const auto announce = [] { showHint(tips::guideWave1); };
    AppearEnemys(1);  // they come into view as she asks for one at a time
    say(tips::guideGreeting);
    say(tips::guideFirstWave, {this, announce});
    say(tips::guideMoreWaves);
    showHint(tips::guideWalk);
    steering->setActive(true);
}

void GuideGameCtrl::onPhysicsStep(float seconds) {
    if (!isPlaying()) return;
    PoolMng::battle.viewRect = Util::ViewRect(0.0f);
    if (prize) targetingPos = prize->position();  // it has jumped there
    if (jiantouObj) AdjustJiantou();
    const playerCtrl* const hero = playerCtrl::Instance;
    if (!hero) return;
    if (hero->GetVelocity() != Vec2{}) steering->setActive(false);
    if (m_DragonCtrl) {  // she is drawn over all others, but shall not hide the egg from behind
        const bool isBehind = hero->position().y > m_DragonCtrl->position().y;
        m_DragonCtrl->find<SortingGroup>()->setSorting("effects", isBehind ? overTheHero : belowTheHero);
    }
    if (isWaveActing || prize) fetchStragglers(seconds);
    if (isWaveActing) return;
    if (currentWave == eggWave) {
        if (distance(hero->getCenterPos(), targetingPos) <= nearTheEgg) meetEgg();
    } else if (currentWave > 0 && currentWave < eggWave && !prize && choices.ScrollPanelCount == 0) {
        OwnWaveSkill();
    }
}

// An empty field looks as if the game hung. Whoever is out of view comes to its edge, ahead of the hero,
// until there is company.
void GuideGameCtrl::fetchStragglers(float seconds) {
    std::vector<enemyCtrl*> left = enemys->findAllInChildren<enemyCtrl>();
    const auto isSeen = [](const enemyCtrl* enemy) { return viewRect().contains(enemy->position()); };
    const auto missing = company - std::ranges::count_if(left, isSeen);
    thinSeconds = missing <= 0 ? 0.0f : thinSeconds + seconds;
    if (thinSeconds < longestThin) return;
    thinSeconds = 0.0f;
    std::erase_if(left, isSeen);
    if (static_cast<std::ptrdiff_t>(left.size()) > missing) left.resize(static_cast<std::size_t>(missing));
    const Rect edge = Util::ViewRect(-besideView);
    const Vec2 walk = playerCtrl::Instance->GetVelocity();
    for (enemyCtrl* enemy : left) {
        const bool isFree = enemy->find<Body>()->isSimulated();  // not while he leaps
        if (isFree) enemy->setPosition(edge.clamp(places.ahead(edge, chance(), walk)));
    }
}

Vec2 GuideGameCtrl::spawnPoint(const EnemyTable& row, int& strip) {
    constexpr float soonInView = 0.7f;  // beside it
    if (row.Grade == grades::boss) return {viewRect().centre().x, viewRect().max.y + soonInView};
    if (row.MoveSpeed <= 0.0f) return GameCtrl::spawnPoint(row, strip);
    const Rect edge = Util::ViewRect(-soonInView);
    const Vec2 walk = playerCtrl::Instance ? playerCtrl::Instance->GetVelocity() : Vec2{};
    return walk == Vec2{} ? places.RandomPointArround(edge, chance()) : places.ahead(edge, chance(), walk);
}

void GuideGameCtrl::AppearEnemys(int wave) {
    Log::info("wave Start: " + std::to_string(wave));
    RemoveDirection();
    PanelMng::HideHints();  // they call to a prize that he has by now
    if (wave > 1 && wave < eggWave) showHint(tips::guideLaterWave(wave));
    currentWave = wave;
    isWaveActing = true;
    if (wave == skipFrom) btnJump->object().setActive(true);
    for (const GuideWaveTable& row : ExcelDB::Instance().GuideWaveTable()) {
        if (row.Wave != wave) continue;
        const float seconds = static_cast<float>(row.Duration);
        const int batches = row.Duration > 0 ? roundUp(seconds / batchSeconds) : 1;
        const int count = row.Duration > 0
                              ? roundUp(static_cast<float>(row.EnemyCount) * batchSeconds / seconds)
                              : row.EnemyCount;
        comingBatches += batches;
        const EnemyGroup group{.enemyId = row.EnemyId, .level = row.EnemyLevel, .count = count};
        start(isBoss(row) ? letBossCome(group) : DoAppearEnemys(group, batches));
    }
}

const EnemyTable* GuideGameCtrl::nextBoss() const {
    const auto& rows = ExcelDB::Instance().GuideWaveTable();
    const auto row = std::ranges::find_if(rows, isBoss);
    return row == rows.end() ? nullptr : ExcelDB::Instance().EnemyTable(row->EnemyId);
}

// The egg has the first word.
Routine GuideGameCtrl::letBossCome(EnemyGroup group) {
    co_await waitSeconds(sentenceSeconds);
    PanelMng::HideHints();  // his ribbon takes their place
    fire(events::waveAnnounced, true);
    co_await waitSeconds(announced);
    start(DoAppearEnemys(group, 1));
}

Routine GuideGameCtrl::DoAppearEnemys(EnemyGroup group, int batches) {
    for (; batches > 0; --batches) {
        co_await waitUntil([] { return isPlaying(); });
        --comingBatches;
        MakeEnemys(group);
        co_await waitSeconds(batchSeconds);
    }
}

void GuideGameCtrl::EnemyRemoved(Vec2 position) {
    if (!isWaveActing || comingBatches > 0) return;
    const std::size_t left = enemys->findAllInChildren<enemyCtrl>().size();
    if (left <= (currentWave == lastWave ? 0 : fewLeft)) WaveEnd(currentWave, position);
}

void GuideGameCtrl::WaveEnd(int wave, Vec2 position) {
    Log::info("wave end: " + std::to_string(wave));
    isWaveActing = false;
    places.setDragonArea({});
    if (wave == eggWave) {
        ShowEgg();
        start(callToPrize(wave, tips::guideToEgg));
    } else if (wave == lastWave) {
        say(tips::guideEnd);
        after(sentenceSeconds, [this] { GameEnd(true); });
    } else {
        const Vec2 place = someStepsTowards(position);
        DropItem(wave < firstScroll ? DropObject::trial : items::skillScroll, place);
        prize = drops->children().back();
        ShowDirectionTo(place);
        start(callToPrize(wave, wave < firstScroll ? tips::guideAfterWave(wave) : tips::guideAfterWave4));
    }
}

// Until the hero has come there. A few more monsters come meanwhile, since an empty field looks as if the
// game hung.
Routine GuideGameCtrl::callToPrize(int wave, int hint) {
    const auto& rows = ExcelDB::Instance().GuideWaveTable();
    const auto row = std::ranges::find(rows, wave, &GuideWaveTable::Wave);
    for (int call = 0; currentWave == wave && !isWaveActing; ++call) {
        if (call % callsBetweenHints == 0) showHint(hint);
        co_await waitSeconds(calledAgain);
        co_await waitUntil([] { return isPlaying(); });
        bringPrizeAlong();
        const bool isQuiet = enemys->findAllInChildren<enemyCtrl>().size() < mostCallers;
        if (isQuiet && currentWave == wave && !isWaveActing)
            MakeEnemys({.enemyId = row->EnemyId, .count = callers});
    }
}

// Whoever walks on shall not have to turn back for it: it comes to lie ahead.
void GuideGameCtrl::bringPrizeAlong() {
    constexpr float hop = 0.4f;
    const playerCtrl* const hero = playerCtrl::Instance;
    if (!prize || !hero || viewRect().contains(prize->position())) return;
    const Vec2 walk = hero->GetVelocity();
    const Vec2 ahead = walk == Vec2{} ? prize->position() : hero->position() + walk;
    const Vec2 place = playerCtrl::nearestReached(someStepsTowards(ahead));
    tween(*prize).moveTo(place, hop).ease(Ease::Out);
}

// In view, since a hint speaks of what lies there, and far enough to learn walking.
Vec2 GuideGameCtrl::someStepsTowards(Vec2 place) const {
    constexpr float fewest = 2.5f, most = 3.5f, rim = 1.0f;
    const Vec2 hero = playerCtrl::Instance->position(), way = place - hero;
    const Rect seen{viewRect().min + Vec2{rim, rim}, viewRect().max - Vec2{rim, rim}};
    const float steps = std::clamp(way.length(), fewest, most), ahead = degrees(std::atan2(way.y, way.x));
    for (const float turn : {0.0f, 30.0f, -30.0f, 60.0f, -60.0f, 90.0f, -90.0f, 120.0f, -120.0f, 180.0f}) {
        const Vec2 wanted = hero + direction(ahead + turn) * steps;
        if (seen.contains(wanted)) return wanted;
    }
    return seen.clamp(hero + way.normalised() * steps);
}

// Once the last wave's prize has been picked up and its choice is made.
void GuideGameCtrl::OwnWaveSkill() {
    if (currentWave < firstScroll) learnPage(*playerCtrl::Instance);
    AppearEnemys(currentWave + 1);
}

int GuideGameCtrl::skillToTry() const { return pages[std::clamp(currentWave, 1, firstScroll - 1) - 1]; }

void GuideGameCtrl::learnPage(playerCtrl& hero) {
    const SkillTable& skill = *ExcelDB::Instance().SkillTable(skillToTry());
    hero.addSkill(skill.Id, true);
    PlayerSpeak(fmt::format("{} ×{}", skill.Name, skill.BulletCount), sentenceSeconds);
}

std::vector<int> GuideGameCtrl::scrollSkills(int) {
    return currentWave <= firstScroll ? firstSkills : lastSkills;
}

// It lies just out of view, on the side where there is land.
void GuideGameCtrl::ShowEgg() {
    const Rect land = Camera::main()->bounds();
    const float beside = viewRect().width() / 2.0f + outOfView;
    const Vec2 hero = playerCtrl::Instance->position();
    const float side = hero.x + beside + besideTheEgg < land.max.x ? 1.0f : -1.0f;
    Vec2 nest = hero + Vec2{side * beside, chance().between(-aside, aside)};
    nest.y = std::clamp(nest.y, land.min.y + besideTheEgg, land.max.y - besideTheEgg);

    Log::info(fmt::format("eggRect:x{} {} w:{}", nest.x, nest.y, viewRect().width()));

    makeRoom(nest);
    dragon.front()->setPosition(nest);
    dragon.front()->setActive(true);
    m_DragonCtrl = dragon.front()->find<DragonCtrl>();
    m_DragonCtrl->init(0, true, 0);
    places.setDragonArea({nest - freeAround, nest + freeAround});
    ShowDirectionTo(m_DragonCtrl->getCenterPos());

    addGround(nest + direction(chance().between(0.0f, 360.0f)) * besideTheEgg);
    AddTowerSkill(quillTower, true);
    for (int card = firstCard; card <= lastCard; ++card) AddTowerSkill(card, true);
}

void GuideGameCtrl::meetEgg() {
    zoom.ScaleCamera(widenSeconds, usualView);
    AppearEnemys(lastWave);
    ShowDirectionTo(m_DragonCtrl->getCenterPos());
    after(trailSeconds, [this] { RemoveDirection(); });
    say(tips::guideAtEgg);
    say(tips::guideOldTower);
    showHint(tips::guideGuardEgg);
}
