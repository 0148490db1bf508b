/*
 * Collects what the player could do now to become stronger or to earn more, each with its text,
 * icon, page, worth and price. The finders ask the growth managers what is open and payable, and
 * return a WayToGrow without a page when they have nothing. add drops those and keeps the list
 * sorted by worth, which is mostly the logarithm of a relative gain, so that unlike things can be
 * compared. payableTogether then goes through such a list from the front and keeps what the
 * player's items can pay for in one go.
 */
#include "game/ui/guide/waysToGrow.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/base/lists.h"
#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "engine/ui/Toggle.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/dragon/DragonManager.h"
#include "game/battle/towers/TowerMng.h"
#include "game/battle/trial/winChance.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/stageTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Config.h"
#include "game/core/PoolMng.h"
#include "game/core/RedDot.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/attributes.h"
#include "game/core/names/drawTickets.h"
#include "game/core/names/events/city.h"
#include "game/core/names/events/cityPages.h"
#include "game/core/names/events/guide.h"
#include "game/core/names/features/battles.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/icons.h"
#include "game/core/names/items.h"
#include "game/core/names/materials.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/panels/gems.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/panels/tasks.h"
#include "game/core/names/panels/towers.h"
#include "game/core/names/redDots/battles.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/names/redDots/presents.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/petsInBattle.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/techs.h"
#include "game/core/names/tips/endOfBattle.h"
#include "game/core/names/tips/kinds.h"
#include "game/core/names/tips/pets.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/names/tips/skins.h"
#include "game/core/panels/PanelMng.h"
#include "game/growth/Companion.h"
#include "game/growth/EquipManager.h"
#include "game/growth/equipFusion.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/stages.h"
#include "game/ui/guide/findControl.h"

namespace {
// Of an unopened parcel, or of a pet that stays at home: nobody knows it before.
constexpr float surprise = 0.05f;
// Of one tower's attack, as a logarithm: all six that stand there count for 3, says bench/balance.
constexpr float worthOfTower = 0.5f;

// ---- what a way is worth ----

std::string gainOf(int attribute, float gain) {
    const AttrTable* const row = ExcelDB::Instance().AttrTable(attribute);
    // The cast below cuts off fractions, so a gain under 1 would read as +0. It gives an empty
    // text instead, which betterGear takes as a reason to offer nothing.
    if (!row || gain < 1.0f) return "";
    return LocalLanguage::GetTipsFormat(tips::valueOf, std::string(row->Name),
                                        "+" + Util::FormatPower(static_cast<std::int64_t>(gain)));
}

// Wren's attack decides battles, her health hardly does.
void weigh(WayToGrow& way, const AttributeSet& change) {
    const AttributeSet now = PlayerAttr::Instance().GetAttr(), then = PlayerAttr::Instance().GetAttr(change);
    // The floor of 1 keeps the division below defined when there is no attack yet.
    const float attack = std::max(now[attributes::attack], 1.0f), more = then[attributes::attack] - attack;
    // A loss counts as no gain. With an attack of 200 and 50 more, the hero's share is
    // log1p(0.25), about 0.22. The worth comes from attack alone, even when the text below names
    // health.
    way.worth = worthOf({.hero = std::log1p(std::max(more, 0.0f) / attack)});
    way.gain = more >= 1.0f ? gainOf(attributes::attack, more)
                            : gainOf(attributes::health, then[attributes::health] - now[attributes::health]);
}

template <class Ways>
WayToGrow best(const Ways& ways) {
    // Of several equal ways the first one stays; an empty list gives a way without a page, which
    // add drops.
    const auto found = std::ranges::max_element(ways, {}, &WayToGrow::worth);
    return found == ways.end() ? WayToGrow{} : *found;
}

// ---- Wren ----

WayToGrow betterGear() {
    const SaveEquipTable* const piece =
        UnlockFuncMng::IsUnlockByGameStage(UnlockFuncIdx::Role) ? EquipManager::bestInBag() : nullptr;
    if (!piece) return {};
    const int slot = ExcelDB::Instance().EquipTable(piece->EquipId)->Type;
    // The function is called later, when the pointer to the piece may no longer hold, so it keeps
    // the id and the slot instead.
    WayToGrow way{.advice = LocalLanguage::GetTips(tips::betterGearWaits),
                  .icon = Assets::get<Picture>("icons/bag"),
                  .page = &events::showRole,
                  .openThere = [id = piece->Id, slot] { open(panels::equip, id, 0, slot); },
                  .button = "Panel_EquipDescrip/btnPutOn"};
    weigh(way, EquipManager::changeBy(*piece));
    return way.gain.empty() ? WayToGrow{} : way;  // a little more power alone helps nobody
}

WayToGrow raiseOf(int slot, const SaveEquipTable& worn) {
    // Text, worth and price must all speak of the same number of levels. At level 10 with a raise
    // of 3, the advice names 13, the change is the main value at 13 less that at 10, and the price
    // is that of the whole raise.
    const EquipManager::Raise raise = EquipManager::largestRaise(worn);
    const int level = EquipManager::GetEquipLevelOfType(slot);
    const auto valueAt = [&worn](int at) {
        return EquipManager::mainValueAt(at, worn.EquipId, worn.Quality);
    };
    const ItemTable* const pattern = ExcelDB::Instance().ItemTable(EquipManager::patternOf(slot));
    WayToGrow way{
        .advice = LocalLanguage::GetTipsFormat(
            tips::slotCanGrow, LocalLanguage::GetTips(tips::slotName(slot)), level + raise.levels),
        .icon = pattern ? AssetMng::LoadIcon(pattern->Icon, icons::item) : nullptr,
        .page = &events::showRole,
        .openThere = [slot, id = worn.Id] { open(panels::equip, id, 0, slot); },
        .button = raise.levels > 1 ? "Panel_EquipDescrip/btnTopIntensify" : "Panel_EquipDescrip/btnIntensify",
        .price = {{items::gold, raise.gold}, {EquipManager::patternOf(slot), raise.patterns}}};
    AttributeSet change;
    // The main value decides which attribute grows; weigh needs only the difference, as it adds
    // the change to what the player has now.
    change.set(valueAt(level).attribute,
               static_cast<float>(valueAt(level + raise.levels).value - valueAt(level).value));
    weigh(way, change);
    return way;
}

WayToGrow higherSlot() {
    std::vector<WayToGrow> ways;
    for (int slot = 1; slot <= EquipManager::slots; ++slot) {
        // wornIn is dereferenced only after canRaise has agreed, so the order of these conditions
        // matters.
        if (UnlockFuncMng::IsUnlockByGameStage(UnlockFuncIdx::Role) && EquipManager::canRaise(slot))
            ways.push_back(raiseOf(slot, *EquipManager::wornIn(slot)));
    }
    return best(ways);
}

// ---- her friends ----

float attackOf(const TowerInfoTable& tower, int level = 0) {
    // Without a level this is the attack that the tower has now; tallerTower compares it with that
    // of the next level.
    return TowerMng::GetTowerAttr(tower.Id, 0, level).Attr(attributes::attack);
}

// Less where monsters stand its element, and in a battle that it has not seen.
float weightOf(const TowerInfoTable& tower) {
    constexpr float missed = 0.3f;
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    // The resistance is a percentage. A tower that is missing from the running battle, against a
    // resistance of 20, gets 0.3 * 0.8 = 0.24; outside a battle no tower counts as missing.
    const float resisted = 0.01f * static_cast<float>(stages::resistanceAhead(tower.DamageType));
    return (!battle || battle->side().GetTower(tower.Id) ? 1.0f : missed) * (1.0f - resisted);
}

WayToGrow tallerTower() {
    std::vector<WayToGrow> ways;
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        if (!UnlockFuncMng::IsUnlockByGameStage(UnlockFuncIdx::Tower) || !TowerMng::CanUpgradeTower(tower))
            continue;
        const int next = TowerMng::GetLevel(tower.Id) + 1;
        const float attack = attackOf(tower), more = attackOf(tower, next) - attack;
        // An attack of 100 that grows by 10 is worth 0.5 * log1p(0.1), about 0.048, at full
        // weight. That is just less than the 0.05 of a surprise, so an unopened parcel would stand
        // before it.
        ways.push_back({.advice = LocalLanguage::GetTipsFormat(tips::towerCanGrow, tower.Name, next),
                        .icon = AssetMng::LoadIcon(TowerMng::GetTowerLookIcon(tower), icons::smallTower),
                        .page = &events::showBuildings,
                        .openThere =
                            [id = tower.Id] {
                                // The towers' part of the page is shown first, then the tower in
                                // it is touched; the button belongs to the one that was touched
                                // last.
                                fire(events::growthShown, UnlockFuncIdx::Tower);
                                fire(events::towerTouched, id);
                            },
                        .button = "Panel_Building/btnUpgrade",
                        .gain = gainOf(attributes::attack, more),
                        .worth = worthOfTower * weightOf(tower) *
                                 std::log1p(std::max(more, 0.0f) / std::max(attack, 1.0f)),
                        .price = {{items::gold, TowerMng::priceOfLevel(tower).value_or(0)}}});
    }
    return best(ways);
}

WayToGrow biggerDragon() {
    // A closed feature and a dragon that can't grow both end as 0 levels. Otherwise all levels
    // within reach are offered as one step, and the price below covers them together.
    const int levels =
        UnlockFuncMng::IsUnlockByGameStage(UnlockFuncIdx::DragonHome) ? DragonManager::levelsInReach() : 0;
    if (levels == 0) return {};
    // The setting may still be 0, which counts as level 1: with 2 levels in reach the advice names
    // level 3.
    const int level = std::max(SettingMng::Get(settings::dragonLevel), 1) + levels;
    const float now = static_cast<float>(DragonAttr::Instance().GetDragonAtkHp().health),
                then = static_cast<float>(DragonAttr::Instance().GetDragonAtkHp(level).health);
    // Growing from 1000 to 1500 health gives log(1.5), about 0.41. If there is a next stage,
    // usefulStepOfDragon turns this into what counts there; without one the full step is used.
    const float step = std::log(then / std::max(now, 1.0f));
    const StageTable* const next = stages::next();
    return {.advice = LocalLanguage::GetTipsFormat(tips::dragonCanGrow, level),
            .icon = Assets::get<Picture>("Ui/Sprites/Icon/Head/touxiang02"),
            .page = &events::showBuildings,
            .openThere = [] { fire(events::growthShown, UnlockFuncIdx::DragonHome); },
            .button = "Panel_Building/btnUpGrade",
            .gain = gainOf(attributes::health, then - now),
            .worth = worthOf({.dragon = next ? usefulStepOfDragon(*next, step) : step}),
            .price = {{items::gold, DragonManager::DragonUpgradeCost(levels)}}};
}

// Taller ladders only help towers that have reached the end of theirs.
bool isOfUse(const TowerTechTable& tech) {
    // Other techs are always of use, and so is this one while it has no level. After that some
    // tower must stand at its limit: with a limit of 20, towers at 12 and 19 give false, one at 20
    // gives true.
    if (tech.Id != techs::tallerLadders || TowerMng::GetTechLevel(tech.Id) == 0) return true;
    const float limit = TowerMng::GetTechValue(tech.Id);
    const Table<TowerInfoTable>& towers = ExcelDB::Instance().TowerInfoTable();
    return std::any_of(towers.begin(), towers.end(), [limit](const TowerInfoTable& tower) {
        return static_cast<float>(TowerMng::GetLevel(tower.Id)) >= limit;
    });
}

WayToGrow newTech() {
    if (!UnlockFuncMng::IsUnlockByGameStage(UnlockFuncIdx::TowerTech)) return {};
    for (const TowerTechTable& tech : ExcelDB::Instance().TowerTechTable()) {
        // The first tech that can be paid for and is of use ends the search, so the order of the
        // table decides. No worth or gain is set, as nothing here measures them.
        if (TowerMng::CanUpgradeTowerTech(tech.Id) && isOfUse(tech))
            return {.advice = LocalLanguage::GetTips(tips::techCanGrow),
                    .icon = AssetMng::LoadIcon(tech.Icon, icons::tech),
                    .page = &events::showBuildings,
                    .openThere =
                        [id = tech.Id] {
                            fire(events::growthShown, UnlockFuncIdx::TowerTech);
                            open(panels::tech, id);
                        },
                    .button = "Panel_TechUpgrade/btnUpgrade",
                    .price = {{items::techStone, TowerMng::CalculateCostCoin(tech.Id)}}};
    }
    return {};
}

std::string adviceFor(Companion companion, int what) {
    return LocalLanguage::GetTipsFormat(tips::valueOf, companion.name(), LocalLanguage::GetTips(what));
}

WayToGrow weighed(WayToGrow way, Companion companion) {
    // This replaces the worth that the way came with, so a pet that can be paid for is ranked by
    // its star's effect and not as a surprise.
    weigh(way, companion.changeByStar());
    const OrderedMap<int, int> price = ItemMng::GetSureItem(companion.price());
    way.price.assign(price.begin(), price.end());
    return way;
}

WayToGrow newClothes() {
    if (!UnlockFuncMng::IsUnlockByGameStage(UnlockFuncIdx::Role)) return {};
    // Only the first coat that can be paid for is offered, even if a later one would help more.
    for (const Companion coat : Companion::all(Companion::Skin)) {
        if (ItemMng::canPay(coat.price()))
            return weighed({.advice = adviceFor(coat, coat.star() > 0 ? tips::oneMoreStar : tips::haveSewn),
                            .icon = AssetMng::LoadIcon(coat.icon(), icons::skin),
                            .page = &events::showRole,
                            .openThere = [] { open(panels::skins); }},
                           coat);
    }
    return {};
}

// First one that is left at home though none comes along.
WayToGrow readyPet() {
    if (!UnlockFuncMng::isOpen(UnlockFuncIdx::PetPasture)) return {};
    // 0 means that no pet comes along. Only then is an owned pet proposed, and this costs nothing,
    // so the way has no price.
    const bool isAlone = SettingMng::Get(settings::battlePet) == 0;
    const auto wayTo = [](Companion pet, int what) -> WayToGrow {
        return {.advice = adviceFor(pet, what),
                .icon = AssetMng::LoadIcon(pet.icon(), icons::pet),
                .page = &events::showRole,
                .openThere =
                    [] {
                        // The page may not have this tab when the function runs, so a missing
                        // control is passed over.
                        if (Object* const tab = findControl("Panel_Role/btnPets"))
                            tab->find<Toggle>()->setOn(true);
                    },
                .worth = surprise};
    };
    const std::vector<Companion> pets = Companion::all(Companion::Pet);
    for (const Companion pet : pets) {
        if (isAlone && pet.star() > 0) return wayTo(pet, tips::bringAlong);
    }
    for (const Companion pet : pets) {
        // This loop is reached when a pet already comes along or none is owned. A star above 0
        // tells a further star from a first meeting.
        if (ItemMng::canPay(pet.price()))
            return weighed(wayTo(pet, pet.star() > 0 ? tips::oneMoreStar : tips::askToStay), pet);
    }
    return {};
}

WayToGrow unopenedParcel() {
    if (!UnlockFuncMng::IsUnlockByGameStage(UnlockFuncIdx::Store)) return {};
    // The gold ticket is asked for first, so the normal one is offered only when there is no gold
    // one or its item row is missing. One ticket is the price, which lets payableTogether count
    // it.
    for (const auto& [ticket, button] : {std::pair{items::goldDrawTicket, "Panel_Store/btnGoldParcels"},
                                         {items::normalDrawTicket, "Panel_Store/btnBrownParcels"}}) {
        const ItemTable* const row =
            ItemMng::ItemCount(ticket) > 0 ? ExcelDB::Instance().ItemTable(ticket) : nullptr;
        if (row)
            return {.advice = LocalLanguage::GetTips(tips::parcelWaits),
                    .icon = AssetMng::LoadIcon(row->Icon, icons::item),
                    .page = &events::showStore,
                    .button = button,
                    .worth = surprise,
                    .price = {{ticket, 1}}};
    }
    return {};
}

// What a red dot knows of, too.
struct Waiting {
    int feature, redDot;
    int advice;
    const char* icon;
    const Event<>& page;
    void (*openThere)() = nullptr;
    std::string_view button{};
};

constexpr Waiting spareGear{UnlockFuncIdx::Role,
                            redDots::equipMerge,
                            tips::gearCanFuse,
                            "icons/hammer",
                            events::showRole,
                            [] { open(panels::equipMerge); },
                            "Panel_Fusion/btnQuickFusion"};
constexpr Waiting owned[]{
    {UnlockFuncIdx::Gem, redDots::gems, tips::gemWaits, "icons/gem", events::showRole},
    {UnlockFuncIdx::Gem, redDots::gemMerge, tips::gemsCanFuse, "icons/gem", events::showRole,
     [] { open(panels::gemMerge); }},
};
constexpr Waiting earned[]{
    {UnlockFuncIdx::Daily, redDots::dailyTask, tips::tasksPay, "icons/scroll", events::guideToMap,
     [] { open(panels::signIn); }},
    {UnlockFuncIdx::dailyChallenges, redDots::resourceRuns, tips::errandsPay, "icons/compass",
     events::showChallenges, [] { open(panels::challenges); }},
    {UnlockFuncIdx::TowerDefense, redDots::towerModeSweep, tips::nightsPay, "icons/moon",
     events::showChallenges, [] { open(panels::challenges); }},
};

WayToGrow wayTo(const Waiting& one) {
    // Both must hold: the feature is open and its red dot is on. The result has no price, so
    // payableTogether always keeps it, and no worth of its own, so such ways tie with each other.
    if (!UnlockFuncMng::isOpen(one.feature) || !RedDot::isOn(one.redDot, 0)) return {};
    return {.advice = LocalLanguage::GetTips(one.advice),
            .icon = Assets::get<Picture>(one.icon),
            .page = &one.page,
            .openThere = one.openThere,
            .button = one.button};
}

// Even if Wren gains nothing from what comes out now, it may become something for her later.
WayToGrow fusedGear() {
    // With the feature closed the plan is empty, and the fallback asks for the same feature and
    // gives nothing either. With it open, an empty plan still leads to the quick fusion if the red
    // dot is on.
    const equipFusion::Plan plan =
        UnlockFuncMng::isOpen(UnlockFuncIdx::Role) ? equipFusion::mostUseful() : equipFusion::Plan{};
    if (plan.pieces.empty()) return wayTo(spareGear);
    WayToGrow way{.advice = LocalLanguage::GetTips(tips::gearCanFuse),
                  .icon = Assets::get<Picture>("icons/hammer"),
                  .page = &events::showRole,
                  .openThere = [pieces = plan.pieces] { open(panels::mergeThese, pieces); },
                  .button = "Panel_Fusion/btnDoFusion"};
    weigh(way, EquipManager::changeBy(plan.result));
    return way;
}

WayToGrow lastStageAgain() {
    const StageTable* const won = ExcelDB::Instance().StageTable(SettingMng::Get(settings::highestStage));
    if (!won) return {};
    // The advice names the stage that is highest now, while openThere reads the setting again when
    // it is called and so follows later progress.
    return {.advice = LocalLanguage::GetTipsFormat(tips::stagePaysAgain, std::string(won->Name)),
            .icon = Assets::get<Picture>("icons/swords"),
            .page = &events::guideToMap,
            .openThere = [] { open(panels::stageInfo, SettingMng::Get(settings::highestStage)); }};
}

// What helps most stands first.
void add(std::vector<WayToGrow>& all, WayToGrow way) {
    // The missing page is the mark of a finder that found nothing.
    if (!way.page) return;
    // The new way goes before the first one that is worth strictly less, so equals keep the order
    // in which they were added. Into 0.4, 0.05 and 0.01 another 0.05 goes third, before 0.01.
    const auto place = std::ranges::find_if(
        all, [worth = way.worth](const WayToGrow& other) { return other.worth < worth; });
    all.insert(place, std::move(way));
}
}  // namespace

std::vector<WayToGrow> waysToGrow() {
    std::vector<WayToGrow> all;
    // Each finder gives at most one way, its best or its first, so no single kind can fill the
    // list. Their order here matters only between ways of equal worth.
    for (const auto find : {&betterGear, &fusedGear, &newClothes, &readyPet, &unopenedParcel, &tallerTower,
                            &biggerDragon, &newTech, &higherSlot})
        add(all, find());
    for (const Waiting& one : owned) add(all, wayTo(one));
    return all;
}

std::vector<WayToGrow> payableTogether(std::vector<WayToGrow> all) {
    // Running total per item of what the kept ways cost; an item that is asked for the first time
    // starts at 0.
    std::map<int, int> spent;
    std::vector<WayToGrow> payable;
    for (WayToGrow& way : all) {
        // With 1000 gold and prices of 700, 500 and 300, the first is kept, the second would make
        // 1200 and is left out, and the third fits exactly. Earlier ways take precedence, so the
        // list should come sorted by worth.
        const bool isLeft = std::ranges::all_of(way.price, [&spent](const auto& thing) {
            return spent[thing.first] + thing.second <= ItemMng::ItemCount(thing.first);
        });
        // A way that is too dear adds nothing to the total and doesn't end the search, so cheaper
        // ones behind it still have their chance.
        if (!isLeft) continue;
        for (const auto& [item, count] : way.price) spent[item] += count;
        payable.push_back(std::move(way));
    }
    return payable;
}

std::vector<WayToGrow> waysToEarn() {
    std::vector<WayToGrow> all;
    // None of these ways sets a worth, so they stay in the order of the table, and the last stage
    // follows behind them.
    for (const Waiting& one : earned) add(all, wayTo(one));
    add(all, lastStageAgain());
    return all;
}
