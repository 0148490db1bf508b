/*
 * Builds a battle out of the stage tables and tells the rest of the game what kind of fight it is.
 * On start, the stage's row becomes waves, spawn places, tower grounds and a dragon; a record of
 * an interrupted battle is loaded over that afterwards, which is why isResumed travels through the
 * set-up and holds back what belongs to a fresh start. The fight kept in PoolMng::battle decides
 * difficulty, names and the effects of bad days. Ink gathered during play is turned into levels at
 * the end, with the levels' prices taken from a table.
 */
#include "game/battle/GameCtrl.h"

#include "engine/base/Log.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "engine/ui/Joystick.h"
#include "game/battle/damageSources.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/land/Scenery.h"
#include "game/battle/stage/BattleMusic.h"
#include "game/battle/stage/BossPace.h"
#include "game/battle/stage/FirstStageGuide.h"
#include "game/battle/stage/IdleInk.h"
#include "game/battle/stage/JsonRecord.h"
#include "game/battle/stage/OddRain.h"
#include "game/battle/stage/Sayings.h"
#include "game/battle/stage/StageRule.h"
#include "game/battle/towers/TowerGround.h"
#include "game/configdb/arenaTables.h"
#include "game/configdb/enemyTables.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/Config.h"
#include "game/core/LoadScene.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/battleScreen.h"
#include "game/core/names/grades.h"
#include "game/core/names/orbs.h"
#include "game/core/names/settings/challenges.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/sounds/growth.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/names/tips/stages.h"
#include "game/player/CacheUserData.h"
#include "game/player/SettingMng.h"
#include "game/rules/stages.h"
#include "game/rules/tasks/badDay.h"
#include "game/rules/tasks/dailyErrands.h"

COMPONENT(GameCtrl);

namespace {
constexpr int warningSeconds = 5;  // before a boss or a huge wave
constexpr float recordSeconds = 10.0f;
constexpr float nearView = 9.2f;  // newcomers shall see faces, also after the view has widened
constexpr float shortestFight = 18.0f, longestFight = 32.0f;  // with the very first boss

// Around the dragon, furthest from all grounds that are there.
Vec2 roomiestPlace(const std::vector<Vec2>& grounds) {
    // Tries sixteen places on a circle of radius 4.2 around the origin, 22.5 degrees apart,
    // beginning at 270 degrees.
    constexpr int places = 16;
    constexpr float range = 4.2f, leastGain = 0.01f;
    Vec2 best;
    float most = 0.0f;
    for (int i = 0; i < places; ++i) {
        const Vec2 place = direction(270.0f + 360.0f / places * static_cast<float>(i)) * range;
        // Starts at 8.4, the diameter of the circle, and shrinks to the distance of the nearest
        // ground. Without grounds all places are equal and the first one is taken.
        float room = 2.0f * range;
        for (const Vec2 ground : grounds) room = std::min(room, distance(place, ground));
        // A later place must be better by more than 0.01, so that rounding does not decide between
        // places that are equally roomy.
        if (room > most + leastGain) best = place, most = room;
    }
    return best;
}

// The earned rewards come with whole minutes.
int rewardSecond(int part, int length) { return roundHalfEven(part * length / 3 / 60.0) * 60; }
}  // namespace

void GameCtrl::onCreated() {
    // Set before the base class goes on, so that whatever it reaches from there can already find
    // this game.
    Instance = this;
    BaseGameCtrl::onCreated();
}

void GameCtrl::onStarted() {
    BaseGameCtrl::onStarted();
    // The first fight is remembered as one on the road; other kinds stay what they are.
    LastFightEntry = PoolMng::battle.is(Fight::First) ? Fight::Road : PoolMng::battle.fight.kind;
    object().add<BattleMusic>();
    SetPlaying(true);
    // Looked up before prepare, which has to know whether to leave things out, but loaded only
    // after it, when waves, grounds and dragon are there to receive what was recorded.
    const std::optional<JsonRecord> left = recordOfThisStage();
    prepare(left.has_value());
    listenForTheEnd();
    joystick = findInScene<Joystick>();
    if (Config::HorzMode) {
        if (joystick) joystick->setShown(false);
        choices.skipAll();
    }
    PoolMng::battle.viewRect = Util::ViewRect(0.0f);
    // Needs the positions that readPlaces has handed over in prepare, and the view as it is after
    // that.
    places.UpdateSpawnPosition(viewRect());
    if (left) {
        Log::info("重连游戏: " + CacheUserData::GameData());
        LoadGame(*left);
    }
    // Also while the clock stands, as it does for the last boss.
    every(recordSeconds, [this] {
        if (isPlaying()) RecordGame();
    });
}

void GameCtrl::prepare(bool isResumed) {
    object().add<Sayings>();
    if (IsMainStage() && stage() <= IdleInk::lastStage) object().add<IdleInk>();
    // A stage without a row gets no waves, grounds or dragon from here.
    if (const StageTable* const row = ExcelDB::Instance().StageTable(stage())) prepareStage(*row, isResumed);
}

void GameCtrl::prepareStage(const StageTable& row, bool isResumed) {
    if (isForNewcomers()) CameraZoom::beginWith(nearView);
    // Has to be known before the first call of track, which says nothing unless it is true.
    // Progress is compared by the row's Order and not by the number of the stage.
    isMainNotPassed = IsMainStage() && SettingMng::Get(settings::highestStageOrder) < row.Order;
    track("stage_start");
    damageTypes.InitEnemyResistance(row.EnemyResistance);
    readWaves(row);
    readPlaces(row);
    damageTypes.InitTowerDamageType();
    damageTypes.InitDragonDamageType();
    placeGrounds(row, isResumed);
    prepareDragon();
    bringPet(row, isResumed);
    if (!row.Rain.empty()) object().add<OddRain>().init(row.Rain);
    // From here on come things for a fresh start: the rule of the stage, the opening words and,
    // while stage 1 has not been won, its guide and the pace of its boss.
    if (isResumed) return;
    object().add<StageRule>().init(row.MadRule);
    speakAtTheStart();
    if (stage() != 1 || !isMainNotPassed) return;
    object().add<FirstStageGuide>();
    object().add<BossPace>().init(shortestFight, longestFight);
}

void GameCtrl::readWaves(const StageTable& row) {
    stageTime = row.LevelDuration;
    // Thirds of the stage, rounded to whole minutes: of 600 seconds, 200 become 180 and 400 become
    // 420.
    m_StageRewardTime1 = rewardSecond(1, stageTime);
    m_StageRewardTime2 = rewardSecond(2, stageTime);
    // Difficulty 0 keeps the usual numbers. Above it the value counts as percent on top, so 50
    // would give a factor of 1.5.
    if (diff() > 0) waves.EnemyCountFactor = 1.0f + static_cast<float>(Config::LevelDiffValue[2]) * 0.01f;
    const Table<StageXTable>* const rows = ExcelDB::Instance().InitStage(stage());
    if (!rows) return;
    auto& lastShow = PoolMng::Instance().EnemyLastShow;
    // The map belongs to PoolMng and may hold entries from before, so it is emptied ahead of being
    // filled.
    lastShow.clear();
    for (const StageXTable& wave : *rows) {
        // Goes into the schedule even if its enemy is unknown; such a wave merely has no last show
        // and no announcement.
        waves.stageTable.push_back(wave);
        const EnemyTable* const enemy = ExcelDB::Instance().EnemyTable(wave.EnemyId);
        if (!enemy) continue;
        int& last = lastShow[enemy->Image];
        // Enemies that share an image share an entry, and the latest end counts: waves at 30 for
        // 20 seconds and at 40 for 5 seconds leave 50.
        last = std::max(last, wave.Time + wave.Duration);
        // A huge wave at second 120 is announced at 115. One that is huge and brings a boss enters
        // both lists.
        if (wave.Hugeflag > 0) m_ScaleTime.push_back(wave.Time - warningSeconds);
        if (enemy->Grade == grades::boss) m_BossTime.push_back(wave.Time - warningSeconds);
    }
}

void GameCtrl::readPlaces(const StageTable& row) {
    std::vector<Vec2> positions;
    for (const std::vector<double>& place : numberRows(row.Spawn, 2)) {
        positions.push_back({static_cast<float>(place[0]), static_cast<float>(place[1])});
    }
    places.setPositions(std::move(positions));
    for (const std::vector<double>& point : numberRows(row.Paths, 3)) {
        // The first number names the place and the other two are a point. Points with the same
        // first number are joined to one path in the order in which they are read, so that order
        // matters.
        m_PathPosition[static_cast<int>(point[0])].push_back(
            {static_cast<float>(point[1]), static_cast<float>(point[2])});
    }
}

void GameCtrl::placeGrounds(const StageTable& row, bool isResumed) {
    for (const std::vector<double>& place : numberRows(row.TowerGroud, 2)) {
        addGround({static_cast<float>(place[0]), static_cast<float>(place[1])});
    }
    const int more = moreGrounds();
    // Each new ground is in groundPosition before the next is looked for, so several of them keep
    // apart from each other too.
    for (int i = 0; i < more; ++i) addGround(roomiestPlace(groundPosition));
    // A negative number takes grounds away: -2 forbids two of those just placed.
    if (more < 0) ForbidGround(-more);
    // A resumed battle must not be given its first tower a second time.
    if (row.InitTowerId > 0 && !isResumed) AddTowerSkill(row.InitTowerId, true);
    InitGameAttr(isResumed);
}

void GameCtrl::makeRoom(Vec2 place) const {
    if (Scenery* const scenery = m_Ground->findInChildren<Scenery>(true)) scenery->makeRoom(place);
}

void GameCtrl::addGround(Vec2 place) {
    // Noted first, because roomiestPlace and TowerGroundPosition go by this list and not by the
    // objects.
    groundPosition.push_back(place);
    makeRoom(place);
    const Template* const ground = Assets::get<Template>("prefabs/towers/ground");
    if (!ground) return;
    Object& made = ground->create(towers);
    made.setPosition(place);
    // The pad gets the count as it was before itself, so the numbers begin at 0 if the count does.
    // The count rises even if the prefab has no TowerGround.
    if (TowerGround* const pad = made.find<TowerGround>()) pad->init(side().GroundCount);
    ++side().GroundCount;
}

// An egg on the first stage, and grown up on all others.
void GameCtrl::prepareDragon() {
    const std::size_t shown = stage() == 1 ? 0 : 1;
    for (std::size_t i = 0; i < dragon.size(); ++i) dragon[i]->setActive(i == shown);
    // Stays null if the list has no such dragon, so whoever uses m_DragonCtrl has to ask first.
    m_DragonCtrl = shown < dragon.size() ? dragon[shown]->find<DragonCtrl>() : nullptr;
    if (m_DragonCtrl) m_DragonCtrl->init(stageTime, stage() == 1, 0);
}

bool GameCtrl::IsMainStage() { return PoolMng::battle.is(Fight::Road) || PoolMng::battle.is(Fight::First); }

int GameCtrl::diff() { return PoolMng::battle.is(Fight::Harder) ? PoolMng::battle.fight.difficulty : -1; }

int GameCtrl::stageType() { return PoolMng::battle.is(Fight::BadDay) ? 1 : 0; }

bool GameCtrl::HasSpecialEffect(int badDay) {
    if (!PoolMng::battle.is(Fight::BadDay)) return false;
    std::vector<int>& today = PoolMng::battle.badDays;
    // Filled at the first question and kept in PoolMng::battle, so later questions read no
    // settings. ResetEffect has to run before the three values are read.
    if (today.empty()) {
        badDay::ResetEffect();  // it may have been left yesterday
        for (int i = 0; i < 3; ++i) today.push_back(SettingMng::Get(settings::interestEffect(i)));
    }
    return std::find(today.begin(), today.end(), badDay) != today.end();
}

int GameCtrl::GetSpecialEffect(int badDay, bool isValue2) {
    const ChallengeEffectTable* const effect =
        HasSpecialEffect(badDay) ? ExcelDB::Instance().ChallengeEffectTable(badDay) : nullptr;
    // 0 stands for an effect that is not on today as well as for one without a row, so callers can
    // add the value without asking further.
    if (!effect) return 0;
    return isValue2 ? effect->Value2 : effect->Value1;
}

int GameCtrl::feelSpecialEffect(int badDay, bool isValue2) {
    const int value = GetSpecialEffect(badDay, isValue2);
    // Silent at 0. Code that merely wants to know the value calls GetSpecialEffect, or the screen
    // would react to the question.
    if (value != 0) fire(events::badDayFelt, badDay);
    return value;
}

std::vector<const ChallengeEffectTable*> GameCtrl::effectsOfToday() {
    std::vector<const ChallengeEffectTable*> effects;
    // Goes through the table and not through the list of today, so the order is the table's and an
    // effect drawn twice appears once.
    for (const ChallengeEffectTable& effect : ExcelDB::Instance().ChallengeEffectTable())
        if (HasSpecialEffect(effect.Id)) effects.push_back(&effect);
    return effects;
}

Vec2 GameCtrl::TowerGroundPosition(int index, bool) const {
    // An index outside the list gives a default Vec2 and no error. The second argument makes no
    // difference here.
    return index >= 0 && index < static_cast<int>(groundPosition.size()) ? groundPosition[index] : Vec2{};
}

std::string GameCtrl::GetStageName() const {
    // The order of these questions decides: a difficulty comes first and is added to the base
    // name, then errands, then the bad day, and last the name from the table.
    if (diff() >= 0)
        return LocalLanguage::GetTipsFormat(tips::together, BaseGameCtrl::GetStageName(),
                                            LocalLanguage::GetTips(tips::difficulty(diff())));
    if (const DailyErrand* const errand = DailyErrand::find(stage())) return errand->name();
    if (PoolMng::battle.is(Fight::BadDay)) return LocalLanguage::GetTips(tips::challengeName);
    const StageTable* const row = ExcelDB::Instance().StageTable(stage());
    return row ? LocalLanguage::GetTipsFormat(tips::stageName, stages::name(*row))
               : BaseGameCtrl::GetStageName();
}

std::string GameCtrl::GetStageString() const {
    // Stage 12 at difficulty 2 gives "12-2"; difficulty 0 is written out as well.
    if (diff() >= 0) return std::to_string(stage()) + "-" + std::to_string(diff());
    return PoolMng::battle.is(Fight::BadDay) ? "Fun" : BaseGameCtrl::GetStageString();
}

namespace {
int neededInk(int level) {
    const PlayerExpTable* const row = ExcelDB::Instance().PlayerExpTable(level);
    return row ? row->Crystal : 0;  // none: the highest level
}
}  // namespace

float GameCtrl::inkShare() const {
    // Ink kept for drawing does not count: with 13 gathered, 5 kept and a need of 20 the share is
    // 8 / 20 = 0.4. At the highest level the bar is full.
    const int need = neededInk(m_CrystalLv), gathered = std::max(GetItem(items::ink) - inkForDrawing, 0);
    return need > 0 ? static_cast<float>(gathered) / static_cast<float>(need) : 1.0f;
}

void GameCtrl::OwnCrystal(int count) {
    // Zero or less means: count what the player holds.
    if (count <= 0) count = GetItem(items::ink);
    count -= inkForDrawing;
    int gained = 0, spent = 0, need = neededInk(m_CrystalLv);
    // One call can bring several levels. With 30 ink and needs of 10, 15 and 20, two levels are
    // gained for 25, and the remaining 5 do not reach the third. A need of 0 ends the loop, or it
    // would never stop at the highest level.
    for (; need > 0 && count - spent >= need; need = neededInk(m_CrystalLv + gained)) {
        spent += need;
        ++gained;
    }
    if (gained > 0) {
        m_CrystalLv += gained;
        AddItem(items::ink, static_cast<float>(-spent));
        choices.CrystalLevelUp(gained, true);
        SoundManager::Instance().PlaySound(sounds::levelUp);
    }
    // Also without a new level, since the share has changed. It is worked out from the ink and the
    // level as they are after paying.
    fire(events::inkGathered, inkShare());
}
