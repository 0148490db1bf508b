/*
 * Plays the game without anybody at the controls. A day moves the clock on, does the chores and
 * makes some visits; a visit fights as long as there is pluck, and endBattle books the outcome
 * that wins has drawn. What is earned goes through makeTheMostOfIt into growth, which is there for
 * the next battles. The clock offset, the chances and the save are shared by the whole game, so
 * two players can't live side by side. isEnough, set in fight, ends the loops of live, liveDay and
 * visit.
 */
#include "game/life/MachinePlayer.h"

#include <algorithm>

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/cards/heldCards.h"
#include "game/battle/trial/winChance.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/guideTables.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/stageTables.h"
#include "game/configdb/towerModeTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/Config.h"
#include "game/core/names/errands.h"
#include "game/core/names/features/battles.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/items.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/settings/guides.h"
#include "game/core/names/settings/nights.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/sources/battles.h"
#include "game/core/names/sources/presents.h"
#include "game/core/names/stats.h"
#include "game/core/names/stats/battles.h"
#include "game/core/names/stats/shop.h"
#include "game/core/names/tickets.h"
#include "game/growth/Pasture.h"
#include "game/growth/PetMng.h"
#include "game/growth/PlayerAttr.h"
#include "game/life/endBattle.h"
#include "game/life/strengthen.h"
#include "game/life/watchAdverts.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/grantRewards.h"
#include "game/rules/offers/passes.h"
#include "game/rules/offers/storeGoods.h"
#include "game/rules/stages.h"
#include "game/rules/tasks/achievements.h"
#include "game/rules/tasks/dailyErrands.h"
#include "game/rules/tasks/firstWeek.h"
#include "game/rules/tasks/newcomerPresents.h"
#include "game/rules/tasks/nights.h"
#include "game/rules/tasks/signIns.h"
#include "game/rules/tasks/tasks.h"
#include "game/ui/guide/GuideMissionMng.h"

// The order counts: comeTo and liveTo take the average one by its index 1.
const std::vector<MachinePlayer::Habits> MachinePlayer::kinds{{"hasty", 0.8f, 1, 3, 1, false, 0.0f},
                                                              {"average", 0.87f, 1, 3, 3, true, 0.5f},
                                                              {"thorough", 0.97f, 2, 4, 8, true, 1.0f}};

namespace {
constexpr int eagerUntil = 15;  // the first stages are hard to put down

void passDay() {
    // The clock moves first, so that beginPeriods already sees the new day.
    TimeMng::deltaSeconds += TimeMng::daySeconds;
    TimeMng::beginPeriods();
}

// What the pets have dug up since yesterday.
void lookAfterGarden() {
    if (!UnlockFuncMng::isOpen(UnlockFuncIdx::PetPasture)) return;
    for (const int pet : PetMng::GetPetList()) {
        if (Pasture::CheckCanReqIndex(pet) < 0) Pasture::RequirePet(pet);
        if (Pasture::canStroke(pet)) Pasture::StrokePet(pet);
        if (Pasture::hasBox(pet)) grantRewards(Pasture::ReceiveThreeBox(pet), sources::pasture);
    }
    Pasture::CheckCollectRes();
    grantRewards(Pasture::ReceiveCollectRes(), sources::pasture);
}

// The first victory of each is free, the others take an advert. Rare ones are worth two to him.
void runErrands(int victories) {
    constexpr int ofRareOnes = 2;
    for (const DailyErrand& errand : DailyErrand::all) {
        const bool isRare = errand.stage == errands::artifacts || errand.stage == errands::petFood;
        // A limit of 2 treats rare and other errands alike; with more victories the rare ones
        // still stop at 2.
        const int most = isRare ? std::min(victories, ofRareOnes) : victories;
        if (!UnlockFuncMng::isOpen(errand.feature)) continue;
        for (int won = 0; won < most; ++won) endBattle(errand.stage, true);
    }
}

// He sleeps while his towers watch, and they hold the nights that have just opened.
void keepNights() {
    // Storing the Id is what lets next() move on; without it the loop would stay at the same
    // night.
    for (const TMStageTable* night = nights::next(); night && nights::isOpen(*night);
         night = nights::next()) {
        grantRewards(night->Reward1, sources::towerMode);
        SettingMng::Set(settings::towerModeStage, night->Id);
    }
    if (nights::quiet() > 0) grantRewards(nights::sweep(false), sources::towerMode);
}

void growPluck() {
    const int missing = ItemMng::GetTotalPowerLimit() - ItemMng::ItemCount(items::stamina);
    // Fills up to the limit: with 12 left of 30 he gets 18. What lies above the limit is left to
    // him.
    if (missing > 0) ItemMng::AddItem(items::stamina, missing, sources::regrowth, false);
}

void finishMissions() {
    // Taking one reward may bring up a mission that is fulfilled already, so it goes on until
    // there is none to take.
    while (GuideMissionMng::takeReward()) {
    }
}

// What a mission asks for off the road. What it wants to be bought, strengthen() buys.
void workForMission() {
    const GuidedTasksTable* const mission = GuideMissionMng::GetNowIdx();
    if (!mission || GuideMissionMng::HasCompledMission()) return;
    if (mission->StatId == stats::varietyPurchases) storeGoods::diamondsOfDay().takeFree();
    if (mission->StatId == stats::goldRuns) endBattle(errands::gold, true);
    // This battle needs pluck, so it is left out when there is too little. The mission then waits
    // for a later call.
    if (mission->StatId == stats::difficultyBattles &&
        ItemMng::ItemCount(items::stamina) >= Config::PowerCost)
        endBattle(stages::firstWithDifficulties, true, *BattleKind::find("cross"));
}

void takePassRewards() {
    for (int way = 0; way < passes::ways; ++way) {
        for (const passes::Step& step : passes::stepsOf(static_cast<passes::Way>(way)))
            grantRewards(passes::take(static_cast<passes::Way>(way), passes::Free, step),
                         passes::sourceOf(static_cast<passes::Way>(way), passes::Free));
    }
}

void takeWhatIsDue() {
    takePassRewards();
    grantRewards(newcomerPresents::take(), sources::welcome);
    grantRewards(firstWeek::takeAll(), sources::sevenDayTask);
    grantRewards(signIns::sign(), sources::signIn);
    if (UnlockFuncMng::isOpen(UnlockFuncIdx::Daily)) grantRewards(tasks::takeAll(), sources::allTasks);
    if (UnlockFuncMng::isOpen(UnlockFuncIdx::Achievement))
        ItemMng::AddDiamond(achievements::takeAll(achievements::chains()), sources::achievement, false);
}

void makeTheMostOfIt() {
    // The order matters: finished missions make room for the one to work for, rewards are in the
    // bag before strengthen spends them, and what it buys may fulfil a mission, hence the second
    // round.
    finishMissions();
    workForMission();
    takeWhatIsDue();
    strengthen();
    finishMissions();
}

bool isOpenToGuide(int guide) {
    const auto& features = ExcelDB::Instance().UnlockFuncTable();
    const auto feature =
        std::ranges::find_if(features, [guide](const auto& row) { return row.GuideId == guide; });
    // A guide that belongs to no feature counts as closed and ends the chain in followGuides.
    return feature != features.end() && UnlockFuncMng::isOpen(feature->Id);
}

void followGuides(int first, int done) {
    for (int guide = first; guide > 0 && isOpenToGuide(guide);) {
        // Each guide overwrites the one before, so the setting ends at the last open one. In a
        // chain of 1, 2 and 3 where 3 is closed, 2 remains; if the first is closed, nothing is
        // written.
        SettingMng::Set(done, guide);
        const GuidingTable* const row = ExcelDB::Instance().GuidingTable(guide, 1);
        guide = row ? row->NextId : 0;
    }
}

// Whoever has played that long knows what there is.
void hearNews() {
    constexpr int firstOfRoad = 1, firstOfLevels = 17;
    ExcelDB& db = ExcelDB::Instance();
    // Compared with unlock levels, so this is the place in the order of stages, not the Id of a
    // stage.
    const int order = SettingMng::Get(settings::highestStageOrder);
    const auto hear = [order](int unlockLevel, int seen) {
        if (unlockLevel <= order) SettingMng::Set(seen, 1);
    };
    const auto hold = [order, &hear](const auto& skill, int seen) {
        hear(skill.UnlockLevel, seen);
        if (skill.UnlockLevel <= order) heldCards::noteSkill(skill.Id);
    };
    for (const SkillTable& skill : db.SkillTable()) hold(skill, settings::skillTipSeen(skill.Type));
    for (const PassiveSkillTable& skill : db.PassiveSkillTable())
        hold(skill, settings::attributeTipSeen(skill.AttrId));
    for (const TowerSkillTable& plan : db.TowerSkillTable()) {
        // A plan opens with its tower, so the tower's level is compared; a plan without a tower is
        // passed over.
        const TowerInfoTable* const tower = db.TowerInfoTable(plan.AdditionId);
        if (tower && tower->UnlockLevel <= order) heldCards::notePlan(plan.Id);
    }
    for (const TowerInfoTable& tower : db.TowerInfoTable())
        hear(tower.UnlockLevel, settings::towerTipSeen(tower.Id));
    for (const UnlockFuncTable& feature : db.UnlockFuncTable()) {
        if (UnlockFuncMng::isOpen(feature.Id)) SettingMng::Set(settings::unlockSeen(feature.Id), 1);
    }
    followGuides(firstOfRoad, settings::stageGuide);
    followGuides(firstOfLevels, settings::levelGuide);
}
}  // namespace

// The habits are kept as a reference and must outlive the player, as those in kinds do.
MachinePlayer::MachinePlayer(const Habits& habits, std::uint64_t seed, int daysAgo)
    : habits(habits), luck(seed) {
    // Each day lived adds one to this: whoever starts 5 days ago and lives 5 days ends up today.
    TimeMng::deltaSeconds = -daysAgo * TimeMng::daySeconds;
    ItemMng::chance = BaseGameCtrl::nextChance = Random(seed);  // the same life again for the same seed
    ExcelDB::Instance().LoadDataDB();
    PlayerAttr::Init();
    endFirstBattle();
}

const StageTable* MachinePlayer::newestStage() {
    // Null once the last stage is won; visit asks for that before it lets him fight.
    return GameMng::GetStageByOrder(SettingMng::Get(settings::highestStageOrder) + 1);
}

void MachinePlayer::liveDay() {
    ++day;
    triesToday = lossesToday = 0;
    passDay();
    GameMng::OnCreateRole();  // on the first one
    // The first day is not left to chance. On a day that he misses, time has passed all the same,
    // and the counts of the day before are gone.
    if (day > 1 && luck.unit() >= habits.comes) return;
    lookAfterGarden();
    watchAdverts(habits.adverts);
    if (day > 1) runErrands(habits.isThorough ? DailyErrand::perDay : 2);
    if (UnlockFuncMng::isOpen(UnlockFuncIdx::TowerDefense)) keepNights();
    for (int visit = 0; visit < habits.visits && !isEnough; ++visit) this->visit();
}

void MachinePlayer::visit() {
    // Filled up before the loop, which goes on until the pluck no longer pays for a battle,
    // nothing new is left or his life ends.
    growPluck();
    makeTheMostOfIt();
    while (!isEnough && ItemMng::ItemCount(items::stamina) >= Config::PowerCost && newestStage()) fight();
}

bool MachinePlayer::isTired() const {
    // With 3 tries he goes on at stage 10 until he has lost three times that day, however often he
    // wins. From 15 on, one defeat or three battles are enough.
    if (SettingMng::Get(settings::highestStage) < eagerUntil) return lossesToday >= habits.tries;
    return lossesToday > 0 || triesToday >= habits.tries;
}

int MachinePlayer::defeatsAt(int stage) const {
    // Counts back from the latest fight to the first at another stage. A victory leads on to the
    // next stage, so all that is counted for the newest one was lost: after 12 won, 13 lost and 13
    // lost, stage 13 has 2.
    const auto other = std::ranges::find_if(fights.rbegin(), fights.rend(),
                                            [stage](const Fight& fight) { return fight.stage != stage; });
    return static_cast<int>(other - fights.rbegin());
}

// Where he has been beaten before, an advert lets him stand up again, and bookmarks a second time.
bool MachinePlayer::wins(const StageTable& stage) {
    constexpr int bookmarks = 2;
    const float chance = winChance(stage, habits.care);
    const int defeats = defeatsAt(stage.Id);
    // With a chance of 0.4, the second draw after a defeat raises it to 0.64, and the third, for
    // bookmarks after two defeats, to 0.784.
    if (luck.unit() < chance || (defeats > 0 && luck.unit() < chance)) return true;
    if (defeats < 2 || ItemMng::ItemCount(items::revive) < bookmarks) return false;
    // Paid before the draw, so the bookmarks are gone even if he loses again.
    ItemMng::AddItem(items::revive, -bookmarks, sources::revive, true);
    return luck.unit() < chance;
}

void MachinePlayer::fight() {
    const StageTable& newest = *newestStage();
    // These battles are won without a draw and go neither into fights nor into the counts of the
    // day, so he stays tired until tomorrow.
    if (isTired()) return endBattle(newest.Before, true);
    // comes is asked once for a stage, before the first battle there. If it says no, the stage is
    // left unfought, and the save stands right before it.
    if (newest.Order > reached) {
        reached = newest.Order;
        isEnough = comes && !comes(newest.Id);
        if (isEnough) return;
    }
    // Drawn before the fight is noted, because defeatsAt would otherwise count this one as a
    // defeat.
    const bool isWon = wins(newest);
    fights.push_back({newest.Id, isWon});
    endBattle(newest.Id, isWon);
    ++triesToday;
    if (!isWon) ++lossesToday;
    // A defeat makes everyone look for ways to grow; after a victory the thorough one alone does
    // so.
    if (habits.isThorough || !isWon) makeTheMostOfIt();
}

// Needs a comes that says no at a stage he reaches, since nothing else sets isEnough.
void MachinePlayer::live() {
    while (!isEnough) liveDay();
}

void MachinePlayer::playOn() {
    growPluck();
    while (ItemMng::ItemCount(items::stamina) >= Config::PowerCost)
        endBattle(std::max(SettingMng::Get(settings::highestStage), 1), true);
    growPluck();
}

void comeTo(int stage) {
    // Kind and seed are fixed, so the same rules and tables lead to the same life.
    MachinePlayer player(MachinePlayer::kinds[1], 1);
    player.comes = [stage](int next) { return next != stage; };
    player.live();
}

void liveTo(int day) {
    // Starts as many days back as he is to live, so his last evening is today.
    MachinePlayer player(MachinePlayer::kinds[1], 1, day);
    while (player.day < day) player.liveDay();
    player.playOn();
    StatMng::Record(stats::logins, day);  // who has none is shown the first battle
    SettingMng::Set(settings::firstEntry, SettingMng::Get(settings::roleMade));  // the first week has events
    // Comes last, because it goes by the highest stage that he has reached by now.
    hearNews();
}
