/*
 * Maps a statistic or a setting to the place where the player can raise it, and takes him there.
 * Two constant tables lead from the number to a DeedPlace; go checks that its feature is open,
 * clears the panels, turns the city to the page and opens a further panel if one is named. The
 * wanted part of the page may not exist at that moment, so an Usher stays behind, looks for it
 * frame by frame, turns to it and removes itself.
 */
#include "game/ui/guide/wayTo.h"

#include <algorithm>
#include <array>
#include <iterator>
#include <string_view>

#include "engine/object/World.h"
#include "engine/ui/Toggle.h"
#include "game/core/names/events/cityPages.h"
#include "game/core/names/events/guide.h"
#include "game/core/names/features/battles.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/panels/gems.h"
#include "game/core/names/panels/pets.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/panels/tasks.h"
#include "game/core/names/settings/garden.h"
#include "game/core/names/settings/gear.h"
#include "game/core/names/settings/guides.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/nights.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/towers.h"
#include "game/core/names/stats.h"
#include "game/core/names/stats/battles.h"
#include "game/core/names/stats/growth.h"
#include "game/core/names/stats/shop.h"
#include "game/core/panels/PanelMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/ui/guide/findControl.h"

namespace {
// Only the feature and the page are required: with an empty part no Usher is sent, and with a null
// open no further panel comes up. The page is a reference, so the event must outlive the entry.
struct DeedPlace {
    int feature;  // that opens it
    const Event<>& page;
    std::string_view part{};  // a tab that is opened, or what is scrolled to
    void (*open)() = nullptr;
};

constexpr int onRoad = UnlockFuncIdx::Combat;
constexpr DeedPlace road{onRoad, events::guideToMap};
constexpr DeedPlace tea{onRoad, events::guideToMap, "", [] { open(panels::stamina); }};
constexpr DeedPlace signature{UnlockFuncIdx::SignIn, events::guideToMap, "", [] { open(panels::signIn); }};
constexpr DeedPlace gear{UnlockFuncIdx::Role, events::showRole};
constexpr DeedPlace fusion{UnlockFuncIdx::Role, events::showRole, "", [] { open(panels::equipMerge); }};
constexpr DeedPlace gemFusion{UnlockFuncIdx::Gem, events::showRole, "", [] { open(panels::gemMerge); }};
constexpr DeedPlace kettle{UnlockFuncIdx::DragonHome, events::showBuildings, "Panel_Building/toggDragon"};
constexpr DeedPlace towers{UnlockFuncIdx::Tower, events::showBuildings, "Panel_Building/toggTower"};
constexpr DeedPlace ideas{UnlockFuncIdx::TowerTech, events::showBuildings, "Panel_Building/toggTech"};
constexpr DeedPlace parcels{UnlockFuncIdx::Store, events::showStore, "Panel_Store/btnGoldParcel"};
constexpr DeedPlace gemParcels{UnlockFuncIdx::Gem, events::showStore, "Panel_Store/btnJewelParcel"};
constexpr DeedPlace shelf{UnlockFuncIdx::Store, events::showStore, "Panel_Store/variety"};
constexpr DeedPlace offers{UnlockFuncIdx::Store, events::showStore, "Panel_Store/diamonds"};
constexpr DeedPlace gold{UnlockFuncIdx::Store, events::showStore, "Panel_Store/gold"};
constexpr DeedPlace worseDays{UnlockFuncIdx::Challenge, events::showChallenges,
                              "Panel_Challenges/togWorseDays", [] { open(panels::challenges); }};
constexpr DeedPlace errands{UnlockFuncIdx::dailyChallenges, events::showChallenges,
                            "Panel_Challenges/togErrands", [] { open(panels::challenges); }};
constexpr DeedPlace nights{UnlockFuncIdx::TowerDefense, events::showChallenges,
                           "Panel_Challenges/togNightShift", [] { open(panels::challenges); }};
constexpr DeedPlace lessons{UnlockFuncIdx::PetPasture, events::showChallenges, "",
                            [] { open(panels::petTalents); }};

struct Way {
    int counted;
    const DeedPlace& place;
};

// Looked up by number, not by position; should a number stand twice, the first entry wins. For
// example, stats::gemDraws gives gemParcels: if UnlockFuncIdx::Gem is open, the store page is
// shown and btnJewelParcel is turned to.
constexpr Way ofStatistics[] = {
    {stats::logins, road},           {stats::daysPlayed, road},        {stats::staminaSpent, road},
    {stats::staminaRefills, tea},    {stats::advertsWatched, tea},     {stats::goldSpent, gear},
    {stats::diamondsSpent, parcels}, {stats::inkGathered, road},       {stats::offersBought, offers},
    {stats::offerCents, offers},     {stats::varietyPurchases, shelf}, {stats::draws, parcels},
    {stats::gemDraws, gemParcels},   {stats::equipStrengthened, gear}, {stats::equipMerged, fusion},
    {stats::techUpgrades, ideas},    {stats::towerUpgrades, towers},   {stats::gemsMerged, gemFusion},
    {stats::equipGained(1), fusion}, {stats::equipGained(2), fusion},  {stats::equipGained(3), fusion},
    {stats::equipGained(4), fusion}, {stats::equipGained(5), fusion},  {stats::equipGained(6), fusion},
    {stats::commonKills, road},      {stats::eliteKills, road},        {stats::bossKills, road},
    {stats::battlesLost, road},      {stats::battlesWon, road},        {stats::difficultyBattles, worseDays},
    {stats::goldRuns, errands},      {stats::patternRuns, errands},    {stats::artifactRuns, errands},
    {stats::petRuns, errands},       {stats::signIns, signature},      {stats::artifactsGained(2), errands},
};
constexpr Way ofSettings[] = {
    {settings::playerLevel, road},         {settings::highestStage, road},
    {settings::highestEquipLevel, gear},   {settings::lowestWornLevel, gear},
    {settings::equipGuided, gear},         {settings::lowestWornQuality, gear},
    {settings::highestTowerLevel, towers}, {settings::dragonLevel, kettle},
    {settings::towerModeStage, nights},    {settings::petTalent(1), lessons},
    {settings::petTalent(2), lessons},
};

template <std::size_t Count>
const DeedPlace* find(const Way (&ways)[Count], int counted) {
    const Way* const way = std::ranges::find(ways, counted, &Way::counted);
    return way == std::end(ways) ? nullptr : &way->place;
}

// A positive statistic decides alone: if its table lacks it, the result is null even when a
// setting was given.
const DeedPlace* placeOf(int statistic, int setting) {
    return statistic > 0 ? find(ofStatistics, statistic) : find(ofSettings, setting);
}

// Goes ahead to a page that is still being opened.
class Usher : public Component {
public:
    // The coroutine gets a string of its own, because it runs on over later frames, when the text
    // behind the caller's view may be gone.
    void leadTo(std::string_view part) { start(lead(std::string(part))); }

private:
    Routine lead(std::string part) {
        constexpr double patience = 5.0;  // seconds
        const double latest = World::current().realSeconds() + patience;
        Object* target = nullptr;
        // The control must be active, not merely present, and is looked up anew after each frame.
        // The target starts as null, so at least one frame passes; after 5 seconds the waiting
        // ends without it.
        while (World::current().realSeconds() < latest && !(target && target->isActive())) {
            co_await nextFrame();
            target = findControl(part);
        }
        co_await nextFrame();  // its lists have their heights
        // Looked up once more, because the pointer may be stale after the extra frame. This also
        // happens when the patience has run out: an inactive control is still turned to, a missing
        // one is passed over.
        if ((target = findControl(part))) turnTo(*target);
        // go creates this object for a single errand, so it goes whether or not the part was
        // found.
        destroy(&object());
    }

    static void turnTo(const Object& part) {
        if (Toggle* const tab = part.find<Toggle>())
            tab->setOn(true);
        else
            bringIntoView(part);
    }
};

void go(const DeedPlace& place) {
    // A closed feature ends the way here, before any panel is removed.
    if (!UnlockFuncMng::checkOpen(place.feature)) return;
    // The old panels go first, or the one that open brings up would be removed with them. The
    // Usher comes last, when the page has been asked for.
    PanelMng::RemoveAllPanel();
    fire(place.page);
    if (place.open) place.open();
    if (!place.part.empty()) Object::create("Usher", &sceneRoot()).add<Usher>().leadTo(place.part);
}
}  // namespace

// Tells only that a place is listed; its feature may still be closed, and then showWayTo stops in
// go.
bool isWayKnown(int statistic, int setting) { return placeOf(statistic, setting); }

void showWayTo(int statistic, int setting) {
    if (const DeedPlace* const place = placeOf(statistic, setting)) go(*place);
}

void showWayToMore(int item) { go(item == items::gold ? gold : offers); }
