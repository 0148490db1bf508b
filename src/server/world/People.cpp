/*
 * Invents sixty computer players and rewrites their saves once a day, so that they advance along
 * the road with time. live() works out how far each one is, SaveMaker turns this place into
 * settings, equipment and a team drawn from the tables, and the result replaces the old save
 * before boards and arena are updated. talk() lets one of them announce a find at random
 * intervals. Both act only where the store says it is the first, and `day` and `nextTalk` keep
 * them from acting again too early.
 */
#include "server/world/People.h"
#include "game/core/names/settings/levels.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <vector>

#include "engine/base/Random.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/dragonTables.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/petTables.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/stageTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/names/attributes.h"
#include "game/core/names/besideRoad.h"
#include "game/core/names/fightingPower.h"
#include "game/core/names/rewards.h"
#include "game/core/names/settings/account.h"
#include "game/core/names/settings/arena.h"
#include "game/core/names/settings/bags.h"
#include "game/core/names/settings/gear.h"
#include "game/core/names/settings/nights.h"
#include "game/core/names/settings/pets.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/shown.h"
#include "game/core/names/settings/skins.h"
#include "game/core/names/settings/stages.h"
#include "game/core/names/settings/towers.h"
#include "game/core/names/skills.h"
#include "game/core/names/sources/draws.h"
#include "game/player/rewards.h"
#include "server/world/calendar.h"

namespace {
// From the first on every board to the last.
// clang-format off
constexpr std::array<std::string_view, 60> names{
    "Aunt Thistle", "Two Left Boots", "Professor Crumb", "Marmalade", "Quiet Riot", "Sir Naps-a-Lot",
    "Inkwell Annie", "Odd Sock No. 7", "Captain Toast", "Nearly Famous", "Hazel Nibb", "The Other Wren",
    "Pepper & Salt", "Old Umbrella", "Fern", "Lord Biscuit", "Miss Plaster", "Dot", "Gone Fishing",
    "Loud Librarian", "Rhubarb", "Polite Thunder", "Tuesday's Child", "Barnaby Blot", "Cheese Inspector",
    "Second Breakfast", "Slow Post", "Juniper", "Wet Matches", "Grandma Lightning", "Mr Maybe",
    "Pickled Herring", "Button", "Sleepy Mason", "Soup of the Day", "Clover", "Lost Glove", "Uncle Kazoo",
    "Paperclip", "Moth Whisperer", "Turnip", "Left on Read", "Half a Plan", "Mossy", "Duke of Naps",
    "Teaspoon", "Wobbly Chair", "Bramble", "Still Loading", "Borrowed Pen", "Pudding First", "Snail Racer",
    "Oops", "Window Seat", "Lukewarm Tea", "New Here", "Which Way", "Practice Run", "Hello?", "Day One"};
// clang-format on
constexpr double farthest = 300;  // places on the road that the first one is ahead at the beginning ...
constexpr double pace = 0.4;      // ... and that everybody gains a day
// Picked by uid modulo five: player 1 gets 1, player 4 gets 4, and players 2, 3 and 5 get 0.
constexpr std::array coats{0, 1, 0, 0, 4};  // most wear what their gear looks like
constexpr int powerOfTower = 58;  // times what its level makes of it, with what towers have from Wren

// At least 1, even with an empty table. live() caps the road with it, as the daily gain has no end
// of its own.
int lastPlace() {
    int last = 1;
    for (const StageTable& row : ExcelDB::Instance().StageTable()) last = std::max(last, row.Order);
    return last;
}

// What an average player owns who has come so far on the road, or is as good as that. Everything is drawn
// from the tables.
class SaveMaker {
public:
    // The uid is the seed, so one player's draws repeat from day to day, and it is the road that
    // changes him. A call to `random` put before others shifts what they return.
    SaveMaker(int uid, int road) : random(static_cast<std::uint64_t>(uid)), road(road) {
        set(settings::wornSkin, coats[static_cast<std::size_t>(uid) % coats.size()]);
    }

    Json make() {
        // Has to come first: it finds the `stage` that slotLevel() reads and gathers the `power`
        // to which wearEquipment() adds the hero's.
        setProgress();
        wearEquipment();
        formTeam();
        // Some sleep at night, and others don't.
        const int nights = road * random.between(10, 35) / 100;
        set(settings::towerModeStage, upTo(tables.TMStageTable().size(), nights));
        return Json()
            .set("setting", list(settingRows))
            .set("equip", list(equipRows))
            .set("role", list(roleRows));
    }

private:
    static std::string list(const std::vector<std::string>& rows) {
        return Json().set("upd", rows).compact();
    }
    void set(int id, int value) { settingRows.push_back(fmt::format("{},{}", id, value)); }
    // Takes the number of rows as the highest level, and gives 1 for an empty table.
    int upTo(std::size_t rows, int level) {
        return std::clamp(level, 1, std::max(1, static_cast<int>(rows)));
    }
    // The first levels come with each stage, later ones more slowly.
    int levelAfter(int first, int percentOfRoad) {
        // With 16 and 26, place 10 gives 16 + 2, cut to 10, and place 100 gives 42.
        return std::min(road, first + road * percentOfRoad / 100);
    }

    // Up to `count` different ones among the rows that the road has opened.
    template <class Rows, class Fits>
    std::vector<int> draw(const Rows& rows, int count, Fits fits) {
        // Drawn without putting back, so no row comes twice. With fewer open rows than `count` the
        // result is shorter, and with none it is empty.
        std::vector<int> open, drawn;
        for (const auto& row : rows) {
            if (row.UnlockLevel <= road && fits(row)) open.push_back(row.Id);
        }
        while (!open.empty() && static_cast<int>(drawn.size()) < count) {
            const int place = random.below(static_cast<int>(open.size()));
            drawn.push_back(open[place]);
            open.erase(open.begin() + place);
        }
        return drawn;
    }

    void setProgress() {
        for (const StageTable& row : tables.StageTable()) {
            // `Order` is the place on the road, `Id` the stage itself. What lies beside the road
            // does not count as his progress.
            if (!errands::isBesideRoad(row.Id) && row.Order <= road) stage = std::max(stage, row.Id);
        }
        set(settings::highestStageOrder, road);
        set(settings::highestStage, stage);
        // The bound keeps the stage that lies 3 to 8 back at 1 or above.
        if (stage > 8) set(settings::stageState(stage - random.between(3, 8), 2), 1);
        set(settings::playerLevel, upTo(tables.MallExpTable().size(), levelAfter(16, 26)));
        set(settings::headIcon, random.between(1, 7));
        // As an average player's, or nobody could win a debate against equals.
        constexpr int firstSmallLevels = 52,
                      smallLevels = 63;  // of the road, and in percent of what is left of it
        // At place 152 this adds 63 levels to the 45 from levelAfter(), 108 in all, before upTo()
        // cuts them to the table.
        const int later = std::max(road - firstSmallLevels, 0) * smallLevels / 100;
        const int dragon = upTo(tables.DragonUpgradeTable().size(), levelAfter(0, 30) + later);
        set(settings::dragonLevel, dragon);
        if (const DragonUpgradeTable* row = tables.DragonUpgradeTable(dragon)) {
            set(settings::shownDragonAttack, row->Atk);
            set(settings::shownDragonHealth, row->Hp);
            power += powerOf(row->Atk, row->Hp / dragonHealthOfOne);
        }
        for (const TowerInfoTable& row : tables.TowerInfoTable()) {
            if (row.UnlockLevel > road) continue;
            // Place 100 gives level 47, unless the tower's own levels end earlier.
            const int level = std::min(row.MaxLevel, levelAfter(1, 46));
            set(settings::towerLevel(row.Id), level);
            if (const TowerUpgradeTable* factor = tables.TowerUpgradeTable(level))
                power += factor->Atk * powerOfTower;
        }
        for (const PetTable& row : tables.PetTable()) {
            // Pet 1 joins from place 41 on, pet 2 from 81.
            if (road > 40 * row.Id) set(settings::petStar(row.Id), 1);
        }
    }

    // As high as a slot is when two victories pay for a thirtieth more.
    int slotLevel(const EquipQualityTable& quality) {
        const StageTable* const row = tables.StageTable(stage);
        const float gold = row ? 2.0f * row->GoldReward * static_cast<float>(row->Gold) : 0.0f;
        int level = 1;
        // The road limits the level too: at place 3 no slot gets beyond 15.
        while (level < std::min(quality.MaxLevel, 5 * road)) {
            const EquipLevelUpTable* const next = tables.EquipLevelUpTable(level + 1);
            // The price grows with the level already reached: with 2000 gold at level 15 the
            // factor is 1.5, so the next step may cost up to 1333. The climb ends at the first
            // step that is too dear, even if a later one were cheaper.
            if (!next || static_cast<float>(next->Gold) * (1.0f + static_cast<float>(level) / 30.0f) > gold)
                break;
            ++level;
        }
        return level;
    }

    // In every slot what makes up for a player's gems and clothes, too: he has none.
    void wearEquipment() {
        const auto& qualities = tables.EquipQualityTable();
        // Quality rises by one every five places at first, and by one every fifty later: place 12
        // gives 3, place 100 gives 7 instead of 21.
        const EquipQualityTable* quality =
            qualities.find(upTo(qualities.size(), std::min(1 + road / 5, 5 + road / 50)));
        int attack = startOf(attributes::attack), health = startOf(attributes::health);
        // Without a quality row nothing is worn, and a slot without a fitting piece stays empty.
        // The sums then keep what they have so far.
        for (int slot = 1; quality && slot <= 6; ++slot) {
            const EquipTable* const piece = drawPiece(slot, quality->Id);
            if (!piece) continue;
            const int level = slotLevel(*quality);
            // The equipment takes the slot as its id, and the role row of the same slot refers to
            // that id. Players::card() follows such a link from role 1 to the weapon.
            equipRows.push_back(fmt::format("{},{},{},0", slot, piece->Id, quality->Id));
            roleRows.push_back(fmt::format("{},{}", slot, slot));
            set(settings::equipSlotLevel(slot), level);
            if (piece->Attr == attributes::attack) attack += quality->Atk + quality->LevelBaseAtk * level;
            if (piece->Attr == attributes::health) health += quality->Hp + quality->LevelBaseHp * level;
        }
        set(settings::lastEquip, 6);
        set(settings::shownHeroAttack, attack);
        set(settings::shownHeroHealth, health);
        set(settings::fightPower, power + powerOf(attack, health));
    }

    const EquipTable* drawPiece(int slot, int quality) {
        std::vector<const EquipTable*> pieces;
        for (const EquipTable& row : tables.EquipTable()) {
            // A weight above 0 lets a piece in, but the draw ignores how large it is.
            if (row.Type == slot && row.Weight > 0 && row.MinQuality <= quality) pieces.push_back(&row);
        }
        return pieces.empty() ? nullptr : pieces[random.below(static_cast<int>(pieces.size()))];
    }

    int startOf(int attribute) {
        const AttrTable* const row = tables.AttrTable(attribute);
        return row ? static_cast<int>(row->InitValue) : 0;
    }
    int powerOf(int attack, int health) {
        const AttrTable *const first = tables.AttrTable(attributes::attack), *const second = tables.AttrTable(
                                                                                 attributes::health);
        // Needs the weights of both attributes: if one row is missing, the power is 0 and not just
        // the other half.
        return first && second ? attack * first->Power + health * second->Power : 0;
    }

    void formTeam() {
        const auto mayLead = [](const SkillTable& row) {
            return row.Level == 1 && row.NoRand <= 0 && row.Id <= skills::lastOfHero;
        };
        for (const int skill : draw(tables.SkillTable(), 1, mayLead)) set(settings::arenaSkill, skill);
        int place = 0;
        for (const int habit :
             draw(tables.PassiveSkillTable(), 2, [](const auto& row) { return row.Level == 1; })) {
            set(settings::arenaPassive(place++), habit);
        }
        constexpr int bakehouse = 4;  // answers whole crowds, and stands from the first day on
        set(settings::arenaTower(0), bakehouse);
        // Place 0 belongs to the bakehouse, which the draw leaves out so that it does not stand
        // there twice.
        place = 1;
        for (const int tower :
             draw(tables.TowerInfoTable(), 2, [](const auto& row) { return row.Id != bakehouse; })) {
            set(settings::arenaTower(place++), tower);
        }
    }

    ExcelDB& tables = ExcelDB::Instance();
    Random random;
    const int road;
    int stage = 1;  // of the main ones, his last
    int power = 0;  // the towers' and the dragon's
    std::vector<std::string> settingRows, equipRows, roleRows;
};
}  // namespace

void People::live() {
    const std::int64_t today = dayOf(world.now());
    if (today == day || !world.store.isFirst()) return;
    world.store.begin(World::others);
    // Player 1 is written with the others on the first day, so his creation marks the beginning.
    // Before that there is none, and `days` is 0.
    const int since = world.store.number("select created from player where uid = 1");
    // The clock may have been ahead when the world began.
    const double days = since ? std::max(static_cast<double>(today - dayOf(since)), 0.0) : 0.0;
    for (int i = 0; i < static_cast<int>(names.size()); ++i) {
        // Falls to 0 for the last name, and squaring it crowds the players towards the start: on
        // the first day the first one stands at 292, the thirtieth at 77 and the last at 2. After
        // 100 days each is 40 further, as long as the road goes on.
        const double ahead = 1.0 - static_cast<double>(i + 1) / static_cast<double>(names.size());
        const int road = 2 + static_cast<int>(farthest * ahead * ahead + pace * days);
        live(i + 1, names[i], std::min(road, lastPlace()));
    }
    // After a failed finish() the day stays open, and the next call tries again.
    if (world.store.finish()) day = today;
}

void People::live(int uid, std::string_view name, int road) {
    // On later days the row is there already and the insert does nothing, so the name, the likes
    // collected since and `created`, from which live() counts the days, survive. No identity is
    // given, and by that Players::isComputer() knows them.
    world.store.write(R"(insert into player (uid, nickName, likes, created) values (?, ?, ?, ?)
                         on conflict do nothing)",
                      uid, name, Random(static_cast<std::uint64_t>(uid)).between(road / 8, road / 2),
                      world.now());
    world.store.write("update player set lastLogin = ? where uid = ?", world.now(), uid);
    // Cleared first, so that nothing of the former save remains beside the new rows.
    world.saves.clear(uid);
    world.saves.change(uid, readSaveChanges(SaveMaker(uid, road).make()));
    world.boards.update(uid);
    world.arena.place(uid);
}

void People::talk() {
    if (world.now() < nextTalk || !world.store.isFirst()) return;
    Random random(static_cast<std::uint64_t>(world.now()));
    // Set before the table is looked at, so with an empty one the next try also waits 2 to 15
    // minutes.
    nextTalk = world.now() + random.between(120, 900);
    const auto& kinds = ExcelDB::Instance().EquipTable();
    if (kinds.isEmpty()) return;
    const auto found = std::next(kinds.begin(), random.below(static_cast<int>(kinds.size())));
    const int person = random.below(static_cast<int>(names.size()));
    // The uid is the place in `names` plus one, as in live().
    world.gossip.tell(person + 1, {sources::goldDraw, rewards::Equip, found->Id, random.between(4, 6)},
                      names[person]);
}
