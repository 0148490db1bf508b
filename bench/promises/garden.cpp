// What is learned in the Back Garden. Nobody fights there: a pet digs for years instead, and each lesson is
// learned alone.
#include <fmt/format.h>

#include "Promise.h"
#include "engine/base/lists.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/drawTickets.h"
#include "game/core/names/items.h"
#include "game/core/names/materials/pets.h"
#include "game/core/names/settings/garden.h"
#include "game/core/names/settings/pets.h"
#include "game/growth/AttributeFacts.h"
#include "game/growth/Pasture.h"
#include "game/growth/PetMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/rewards.h"
#include "game/ui/pets/PetTalentItemCtrl.h"

namespace {
constexpr int pet = 1;
using Things = std::map<int, double>;  // by item

// All that somebody takes home who comes again and again after so many hours.
Things takeEvery(int hours, std::string (*take)()) {
    // Whatever the interval, about the same stretch of time goes by: 10000 visits eight hours
    // apart, or 1666 two days apart. The hours lost to rounding do no harm, since a count is
    // compared only with another one at the same interval.
    constexpr int allHours = 80000;
    Things all;
    for (int visits = allHours / hours; visits > 0; --visits) {
        // The clock moves before the visit, so the first one has its hours behind it, too. The
        // shift adds up over all visits and is still there on return; countWith() sets it back.
        TimeMng::deltaSeconds += hours * TimeMng::hourSeconds;
        const std::string taken = take();
        for (const rewards::Entry& entry : rewards::read(taken)) all[entry.number(0)] += entry.number(1);
    }
    return all;
}

Things findsEvery(int hours) { return takeEvery(hours, Pasture::ReceiveCollectRes); }
double goldFound() { return findsEvery(8)[items::gold]; }
double goldFoundInDays() { return findsEvery(48)[items::gold]; }
double ticketsFound() { return findsEvery(8)[items::gemDrawTicket]; }
double biscuitsFound() { return findsEvery(8)[items::petFood]; }
double biscuitsInBoxes() {
    return takeEvery(1, [] { return Pasture::ReceiveThreeBox(pet); })[items::petFood];
}

struct Lesson {
    int attribute;
    double (*count)();
    double factor;  // what the count grows by for each point that the lessons give
};
// The factor turns the points of a lesson into a share: 20 points of speed promise 0.2, and 6
// points of hours promise 6 / 24 = 0.25. The counts for hours come from visits 48 hours apart
// instead of 8, so that longer collecting has room to show.
constexpr Lesson lessonsOfPets[] = {
    {lessons::speed, goldFound, 0.01},
    {lessons::boxContents, biscuitsInBoxes, 0.01},
    {lessons::hours, goldFoundInDays, 1.0 / 24.0},
    {lessons::jewelTickets, ticketsFound, 0.01},
    {lessons::goodGround, ticketsFound, Promise::noticeable},
    {lessons::biscuits, biscuitsFound, 0.01},
    {lessons::strokePercent, goldFound, 0.01},
    {lessons::boxSpeed, biscuitsInBoxes, 0.01},
};

const PastureUpgradeTable& lastLesson(int type) {
    // The last row in table order wins, whatever its level says, so the rows of a type have to
    // stand in rising order. At least one row of the type must exist.
    const PastureUpgradeTable* last = nullptr;
    for (const PastureUpgradeTable& row : ExcelDB::Instance().PastureUpgradeTable()) {
        if (row.Type == type) last = &row;
    }
    return *last;
}

// With a pet that likes the player as much as it can, and has been stroked today.
double countWith(const Lesson& lesson, const std::string& learned) {
    const PastureUpgradeTable& last = lastLesson(PetMng::forPets);
    // The lesson is swapped inside the table itself, and the reference is used again after both
    // calls of LoadDataDB(). This works only as long as that call leaves the rows of this table
    // where they are.
    const std::string all = std::exchange(const_cast<PastureUpgradeTable&>(last).Allattr, learned);
    ExcelDB::Instance().LoadDataDB();
    // The same seed for each count, so that two counts differ by the lesson and not by luck.
    ItemMng::chance = Random(1);
    SettingMng::Set(settings::petTalent(PetMng::forPets), last.Lvl);
    SettingMng::Set(settings::petStar(pet), 1);
    SettingMng::Set(settings::pasturePet(0), pet);
    SettingMng::Set(settings::petCollectStart(pet), TimeMng::Now());
    SettingMng::Set(settings::petFavour(pet), Pasture::fullFavour);
    SettingMng::SetFlag(settings::petFlags, settings::petFlag::stroked(pet), true);
    SettingMng::Set(settings::petBoxTime(pet), TimeMng::Now());
    const double count = lesson.count();
    // The next count has to start at the same hour, without the years that this one spent.
    TimeMng::deltaSeconds = 0;
    ExcelDB::Instance().LoadDataDB();
    const_cast<PastureUpgradeTable&>(last).Allattr = all;
    return count;
}
}  // namespace

void Promises::addGarden() {
    for (const Lesson& lesson : lessonsOfPets) {
        for (const std::vector<double>& gift : numberRows(lastLesson(PetMng::forPets).Allattr, 2)) {
            if (gift[0] != lesson.attribute) continue;
            const std::string learned = fmt::format("{}|{}", gift[0], gift[1]);
            // With 20 points of speed the share is 0.01 * 20 = 0.2, and counts of 1200 against
            // 1000 make came 0.2 as well. The count below the line must not be zero. No trials are
            // named, as came already holds the answer.
            all.push_back({.name = fmt::format("garden-{}", lesson.attribute),
                           .text = lessonTexts(learned).front(),
                           .share = lesson.factor * gift[1],
                           .came = countWith(lesson, learned) / countWith(lesson, "") - 1.0});
        }
    }
    // These lessons do show in battle, so they go through addGift() with a trial each. Every such
    // trial sets the whole last level, while its text, value and meter belong to a single
    // attribute.
    const PastureUpgradeTable& freshAir = lastLesson(PetMng::forHero);
    for (const std::vector<double>& gift : numberRows(freshAir.Allattr, 2)) {
        const int attribute = static_cast<int>(gift[0]);
        addGift(lessonTexts(fmt::format("{}|{}", gift[0], gift[1])).front(), attribute,
                AttributeFacts::fromTable(attribute, static_cast<float>(gift[1])),
                {.name = "garden-air", .own = [level = freshAir.Lvl] {
                     SettingMng::Set(settings::petTalent(PetMng::forHero), level);
                 }});
    }
}
