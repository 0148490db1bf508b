#include <cmath>

#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "engine/physics/Body.h"
#include "engine/render/Camera.h"
#include "engine/render/SortingGroup.h"
#include "engine/ui/Button.h"
#include "game/battle/DropObject.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/Scenery.h"
#include "game/battle/WayTrail.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/core/AssetMng.h"
#include "game/core/ChatObjCtrl.h"
#include "game/core/LocalLanguage.h"
#include "game/core/PanelMng.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/names/enemies.h"
#include "game/core/names/events.h"
#include "game/core/names/items.h"
#include "game/core/names/tips.h"
#include "game/rules/dailyErrands.h"

// What is said in a battle, what points somewhere, and the first battle of all, which goes from one to the
// other.

namespace {
constexpr float sentence = 3.0f;  // seconds
constexpr float longSentence = 5.0f;
constexpr float belowKettle = 5.0f;
constexpr float overHisHat = 1.1f;
constexpr Vec2 besideKettle{0.9f, 1.3f};  // above him begins Wren

constexpr float batchSeconds = 0.2f;
constexpr int skipFrom = 2, eggWave = 6, lastWave = 7;
constexpr float nearTheEgg = 3.5f;
constexpr int belowTheHero = 14, overTheHero = 16;  // see Wren.prefab
constexpr float outOfView = 3.0f;
constexpr float longestEmpty = 1.0f;  // seconds
constexpr float besideView = 0.3f;    // nobody sees where they come from
constexpr float calledAgain = 1.5f;   // seconds between those who come while a prize lies there
constexpr int callers = 2, mostCallers = 8, callsBetweenHints = 5;
constexpr float besideTheEgg = 4.0f;                     // where its tower stands
constexpr Vec2 freeAround{5.0f, 4.5f};                   // no monster comes into play there
constexpr float usualView = 10.5f, widenSeconds = 2.0f;  // until then there is little to see
constexpr int quillTower = 1, firstCard = 11, lastCard = 20;

constexpr float beginnersBreath = 7.0f;
constexpr Vec2 letterboxPlace{3.4f, -4.6f};  // in view, and in nobody's way
constexpr const char* inkpotLoot = "11";     // of DropTable: ink for one card

// What the hero learns from the first pages, and from the scroll after them.
constexpr int pages[] = {3, 5, 6};
constexpr int firstScroll = 4;  // the wave
const std::vector firstSkills{7}, lastSkills{56, 84, 63};

std::string tip(int id) { return LocalLanguage::GetTips(id); }

}  // namespace

// ---- speech ----

void GameCtrl::PlayerSpeak(const std::string& content, float seconds, OwnedCall<> done) {
    playerCtrl* const hero = playerCtrl::Instance;
    if (!hero || !hero->object().isActive()) return fire(events::fallenHeroSpeaks, content);
    PanelMng::SpeakChat({.speaker = &hero->object(),
                         .content = content,
                         .offset = hero->getTopPos() - hero->position() + Vec2{0.0f, overHisHat},
                         .faceLeft = hero->m_Direction.x < 0.0f,
                         .lifeTime = seconds,
                         .cb = std::move(done)});
}

void GameCtrl::DragonSpeak(const std::string& content, float seconds) {
    if (!m_DragonCtrl || !m_DragonCtrl->object().isActive()) return;
    PanelMng::SpeakChat({.speaker = &m_DragonCtrl->object(),
                         .content = content,
                         .offset = besideKettle,
                         .faceLeft = false,
                         .lifeTime = seconds});
}

// ---- a trail from the hero to where he is wanted ----

void GameCtrl::ShowDirectionTo(Vec2 place) {
    targetingPos = place;
    if (!jiantouObj)
        jiantouObj = PoolMng::Instance().Spawn(AssetMng::LoadUIAsset("wayTrail"), place, 0.0f, &object());
    AdjustJiantou();
}

void GameCtrl::AdjustJiantou() {
    const playerCtrl* const hero = playerCtrl::Instance;
    WayTrail* const trail = jiantouObj && hero ? jiantouObj->find<WayTrail>() : nullptr;
    if (trail) trail->lead(hero->getCenterPos(), targetingPos);
}

void GameCtrl::RemoveDirection() {
    if (Object* const trail = jiantouObj) PoolMng::Instance().Despawn(*trail);
}

// ---- Kettle has something to say ----

void GameCtrl::speakAtTheStart() {
    constexpr int firstWordsStage = 2;
    if (stage == firstWordsStage) after(1.0f, [this] { DragonSpeak(tip(tips::dragonGreets), longSentence); });
    if (isTrialStage()) after(0.5f, [this] { ExperienceEquipAndSkill(); });
    if (diff >= 0 || stageType == 1) after(0.2f, [this] { announceDay(); });
    const DailyErrand* const errand = DailyErrand::find(stage);
    if (!errand) return;
    listen(events::battleSecond, [this, errand](int second) {  // the first one comes after the cards
        if (second == 1) DragonSpeak(tip(errand->words), longSentence);
    });
}

// Before the screen has told all of it, line by line.
void GameCtrl::announceDay() {
    constexpr float shortSentence = 2.4f;
    PlayerSpeak(tip(diff >= 0 ? tips::difficultyBegins(diff) : tips::badDayBegins), shortSentence);
}

// He lends a weapon. Until the hero has fetched it, nobody comes.
void GameCtrl::ExperienceEquipAndSkill() {
    if (!m_DragonCtrl) return;
    isExperience = true;
    DragonSpeak(tip(stage == swordTrial ? tips::dragonLends1 : tips::dragonLends2), longSentence);
    const Vec2 place = m_DragonCtrl->position() - Vec2{0.0f, belowKettle};
    DropItem(DropObject::trial, place);
    ShowDirectionTo(place);
    listen(events::trialWeaponPicked, [this] { RemoveDirection(); });
}

// ---- the first battle of all ----

void GameCtrl::prepareGuide() {
    stage = 1;
    for (Object* one : dragon) one->setActive(false);
    m_DragonCtrl = nullptr;
    btnJump = object().descendant("btnJump")->find<Button>();
    btnJump->onClick([this] { askToSkip(); });
    after(1.0f, [this] { StartGuide(); });
}

void GameCtrl::askToSkip() {
    if (isEnding()) return;
    PauseGame();
    const auto skip = [this] {
        SetPlaying(true);
        GameEnd(true);
    };
    PanelMng::ShowMsgBoxPanel(MsgBoxType::Question, tip(tips::skipGuide), tip(tips::skip), {this, skip},
                              orders::messageBox, {}, {this, [this] { ResumeGame(); }});
}

void GameCtrl::StartGuide() {
    const auto announce = [] { PanelMng::ShowHint(tip(tips::guideWave1), sentence); };
    AppearEnemys(1);  // they come into view as she asks for one at a time
    PlayerSpeak(tip(tips::guideGreeting), sentence);
    PlayerSpeak(tip(tips::guideFirstWave), sentence, {this, announce});
    PlayerSpeak(tip(tips::guideMoreWaves), sentence);
    PanelMng::ShowHint(tip(tips::guideWalk), sentence);
}

// In every step.
void GameCtrl::followGuide(float seconds) {
    if (prize) targetingPos = prize->position();  // it has jumped there
    if (jiantouObj) AdjustJiantou();
    const playerCtrl* const hero = playerCtrl::Instance;
    if (!hero) return;
    if (m_DragonCtrl) {  // she is drawn over all others, but shall not hide the egg from behind
        const bool isBehind = hero->position().y > m_DragonCtrl->position().y;
        m_DragonCtrl->find<SortingGroup>()->setSorting("effects", isBehind ? overTheHero : belowTheHero);
    }
    if (isWaveActing) return fetchStragglers(seconds);
    if (currentWave == eggWave) {
        if (distance(hero->getCenterPos(), targetingPos) <= nearTheEgg) meetEgg();
    } else if (currentWave > 0 && currentWave < eggWave && !prize && Choices::ScrollPanelCount == 0) {
        OwnWaveSkill();
    }
}

// An empty field looks as if the game hung. Whoever is left comes to the edge of the view, ahead of the hero.
void GameCtrl::fetchStragglers(float seconds) {
    const std::vector<enemyCtrl*> left = enemys->findAllInChildren<enemyCtrl>();
    const auto isSeen = [](const enemyCtrl* enemy) { return viewRect.contains(enemy->position()); };
    emptySeconds = std::ranges::any_of(left, isSeen) ? 0.0f : emptySeconds + seconds;
    if (emptySeconds < longestEmpty) return;
    emptySeconds = 0.0f;
    const Rect edge = Util::ViewRect(-besideView);
    const Vec2 middle = edge.centre(), ahead = playerCtrl::Instance->m_Direction;
    for (enemyCtrl* enemy : left) {
        const Vec2 way = (enemy->position() - middle) * (edge.width() + edge.height());
        const Vec2 beyond = middle + (way.dot(ahead) < 0.0f ? -way : way);
        const std::optional<Vec2> place = Util::GetIntersectPoint(beyond, middle, edge);
        if (place && enemy->find<Body>()->isSimulated()) enemy->setPosition(*place);  // not while he leaps
    }
}

void GameCtrl::AppearEnemys(int wave) {
    Log::info("wave Start: " + std::to_string(wave));
    RemoveDirection();
    PanelMng::HideHints();  // they call to a prize that he has by now
    if (wave > 1 && wave < eggWave) PanelMng::ShowHint(tip(tips::guideLaterWave(wave)), sentence);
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
        start(DoAppearEnemys({.enemyId = row.EnemyId, .level = row.EnemyLevel, .count = count}, batches));
    }
}

Routine GameCtrl::DoAppearEnemys(EnemyGroup group, int batches) {
    for (; batches > 0; --batches) {
        co_await waitUntil([] { return isPlaying; });
        --comingBatches;
        MakeEnemys(group);
        co_await waitSeconds(batchSeconds);
    }
}

void GameCtrl::EnemyRemoved(Vec2 position) {
    if (!PoolMng::battle.is(BattleMode::Guide) || !isWaveActing || comingBatches > 0) return;
    if (!enemys->findInChildren<enemyCtrl>()) WaveEnd(currentWave, position);
}

void GameCtrl::WaveEnd(int wave, Vec2 position) {
    Log::info("wave end: " + std::to_string(wave));
    isWaveActing = false;
    places.setDragonArea({});
    if (wave == eggWave) {
        ShowEgg();
        start(callToPrize(wave, tips::guideToEgg));
    } else if (wave == lastWave) {
        PlayerSpeak(tip(tips::guideEnd), sentence);
        after(sentence, [this] { GameEnd(true); });
    } else {
        const Vec2 place = someStepsTowards(position);
        DropItem(wave < firstScroll ? DropObject::trial : items::skillScroll, place);
        prize = drops->children().back();
        ShowDirectionTo(place);
        start(callToPrize(wave, wave < firstScroll ? tips::guideAfterWave1 : tips::guideAfterWave4));
    }
}

// Until the hero has come there. A few more monsters come meanwhile, since an empty field looks as if the
// game hung.
Routine GameCtrl::callToPrize(int wave, int hint) {
    const auto& rows = ExcelDB::Instance().GuideWaveTable();
    const auto row = std::ranges::find(rows, wave, &GuideWaveTable::Wave);
    for (int call = 0; currentWave == wave && !isWaveActing; ++call) {
        if (call % callsBetweenHints == 0) PanelMng::ShowHint(tip(hint), sentence);
        co_await waitSeconds(calledAgain);
        co_await waitUntil([] { return isPlaying; });
        const bool isQuiet = enemys->findAllInChildren<enemyCtrl>().size() < mostCallers;
        if (isQuiet && currentWave == wave && !isWaveActing)
            MakeEnemys({.enemyId = row->EnemyId, .count = callers});
    }
}

// In view, since a hint speaks of what lies there, behind nothing, and far enough to learn walking.
Vec2 GameCtrl::someStepsTowards(Vec2 place) const {
    constexpr float fewest = 2.5f, most = 3.5f, rim = 1.0f;
    const Vec2 hero = playerCtrl::Instance->position(), way = place - hero;
    const Rect seen{viewRect.min + Vec2{rim, rim}, viewRect.max - Vec2{rim, rim}};
    const float steps = std::clamp(way.length(), fewest, most), ahead = degrees(std::atan2(way.y, way.x));
    const Scenery* const scenery = m_Ground->findInChildren<Scenery>(true);
    for (const float turn : {0.0f, 30.0f, -30.0f, 60.0f, -60.0f, 90.0f, -90.0f, 120.0f, -120.0f, 180.0f}) {
        const Vec2 wanted = hero + direction(ahead + turn) * steps;
        if (seen.contains(wanted) && (!scenery || scenery->isFree(wanted))) return wanted;
    }
    const Vec2 last = seen.clamp(hero + way.normalised() * steps);
    makeRoom(last);
    return last;
}

// Once the last wave's prize has been picked up and its choice is made.
void GameCtrl::OwnWaveSkill() {
    if (currentWave < firstScroll) playerCtrl::Instance->addSkill(pages[currentWave - 1], true);
    AppearEnemys(currentWave + 1);
}

std::vector<int> GameCtrl::scrollSkills(int count) {
    if (!PoolMng::battle.is(BattleMode::Guide)) return BaseGameCtrl::scrollSkills(count);
    return currentWave <= firstScroll ? firstSkills : lastSkills;
}

// It lies just out of view, on the side where there is land.
void GameCtrl::ShowEgg() {
    const Rect land = Camera::main()->bounds();
    const float beside = viewRect.width() / 2.0f + outOfView;
    const Vec2 hero = playerCtrl::Instance->position();
    const float side = hero.x + beside + besideTheEgg < land.max.x ? 1.0f : -1.0f;
    Vec2 nest = hero + Vec2{side * beside, chance.between(-beside, beside)};
    nest.y = std::clamp(nest.y, land.min.y + besideTheEgg, land.max.y - besideTheEgg);

    makeRoom(nest);
    dragon.front()->setPosition(nest);
    dragon.front()->setActive(true);
    m_DragonCtrl = dragon.front()->find<DragonCtrl>();
    m_DragonCtrl->init(0, true, 0);
    places.setDragonArea({nest - freeAround, nest + freeAround});
    ShowDirectionTo(m_DragonCtrl->getCenterPos());

    addGround(nest + direction(chance.between(0.0f, 360.0f)) * besideTheEgg);
    AddTowerSkill(quillTower, true);
    for (int card = firstCard; card <= lastCard; ++card) AddTowerSkill(card, true);
}

void GameCtrl::meetEgg() {
    zoom.ScaleCamera(widenSeconds, usualView);
    AppearEnemys(lastWave);
    ShowDirectionTo(m_DragonCtrl->getCenterPos());
    after(longSentence, [this] { RemoveDirection(); });
    PlayerSpeak(tip(tips::guideAtEgg), sentence);
    PanelMng::ShowHint(tip(tips::guideGuardEgg), sentence);
}

// ---- the first stage: ink brings cards for towers, and sentences those for the hero ----

void GameCtrl::prepareNewGuide() {
    newGuideMode = true;
    choices.breath = beginnersBreath;
    makeRoom(letterboxPlace);
    CreateOneEnemy(letterboxPlace, enemies::jar, 1, inkpotLoot, false, 0);
    listen(events::guideTowerSkillChosen, [this] { NextSkillGuide(); });
    listen(events::guideSkillChosen, [this] { QuitNewGuide(); });
    after(1.0f, [this] { StartNewGuide(); });
}

void GameCtrl::StartNewGuide() {
    PlayerSpeak(tip(tips::guideWalk), sentence);
    PlayerSpeak(tip(tips::guideFirstDrop), sentence);
    for (const enemyCtrl* enemy : enemys->findAllInChildren<enemyCtrl>()) {
        if (enemy->m_EnemyId == enemies::jar) return pointAt(&enemy->object());
    }
    pointAt(firstPickup(items::inkpot));
}

void GameCtrl::NextSkillGuide() {
    if (isCanFinishGuide) return;
    isCanFinishGuide = true;
    PlayerSpeak(tip(tips::guideFetch), sentence);
    if (!firstPickup(items::largeOrb) && m_DragonCtrl)
        DropItem(items::largeOrb, m_DragonCtrl->position() - Vec2{0.0f, belowKettle});
    pointAt(firstPickup(items::largeOrb));
}

void GameCtrl::QuitNewGuide() {
    if (!isCanFinishGuide) return;
    newGuideMode = isCanFinishGuide = false;
    pointAt(nullptr);
}

// In every step. What was in the letterbox lies there once it is broken.
void GameCtrl::followNewGuide() {
    if (!jiantouObj) return;
    if (wanted) return AdjustJiantou();
    pointAt(isCanFinishGuide ? nullptr : firstPickup(items::inkpot));
}

void GameCtrl::pointAt(Object* thing) {
    wanted = thing;
    thing ? ShowDirectionTo(thing->position()) : RemoveDirection();
}

Object* GameCtrl::firstPickup(int itemId) const {
    for (const DropObject* drop : drops->findAllInChildren<DropObject>()) {
        if (drop->itemId() == itemId) return &drop->object();
    }
    return nullptr;
}
