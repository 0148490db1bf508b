#include "game/ui/guide/waysToGrow.h"

#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "engine/ui/Toggle.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/dragon/DragonManager.h"
#include "game/battle/towers/TowerMng.h"
#include "game/core/AssetMng.h"
#include "game/core/Config.h"
#include "game/core/LocalLanguage.h"
#include "game/core/PanelMng.h"
#include "game/core/RedDot.h"
#include "game/core/names/events.h"
#include "game/core/names/icons.h"
#include "game/core/names/panels.h"
#include "game/core/names/tips.h"
#include "game/growth/Companion.h"
#include "game/growth/EquipManager.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/ui/guide/GuideMng.h"
#include "game/ui/guide/findControl.h"

namespace {
WayToGrow betterGear() {
    if (!UnlockFuncMng::IsUnlockByGameStage(features::role)) return {};
    for (const int slot : {5, 1, 3, 2, 4, 6}) {  // boots first: everybody looks at them
        if (!EquipManager::canRaise(slot)) continue;
        const ItemTable* const pattern = ExcelDB::Instance().ItemTable(Config::EquipLevelItem.at(slot - 1));
        return {LocalLanguage::GetTipsFormat(tips::slotCanGrow, LocalLanguage::GetTips(tips::slotName(slot))),
                pattern ? AssetMng::LoadIcon(pattern->Icon, icons::item) : nullptr, &events::showRole,
                [slot, worn = EquipManager::wornIn(slot)->Id] { open(panels::equip, worn, 0, slot); }};
    }
    return {};
}

WayToGrow tallerTower() {
    if (!UnlockFuncMng::IsUnlockByGameStage(features::towers)) return {};
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        if (TowerMng::CanUpgradeTower(tower))
            return {LocalLanguage::GetTipsFormat(tips::towerCanGrow, tower.Name),
                    AssetMng::LoadIcon(TowerMng::GetTowerLookIcon(tower), icons::smallTower),
                    &events::showBuildings, [id = tower.Id] {
                        fire(events::growthShown, features::towers);
                        fire(events::towerTouched, id);
                    }};
    }
    return {};
}

WayToGrow biggerDragon() {
    if (!UnlockFuncMng::IsUnlockByGameStage(features::dragon) || !DragonManager::CanUpgradeDragon())
        return {};
    return {LocalLanguage::GetTips(tips::dragonCanGrow), AssetMng::LoadIcon("gold", icons::item),
            &events::showBuildings, [] { fire(events::growthShown, features::dragon); }};
}

WayToGrow newTech() {
    if (!UnlockFuncMng::IsUnlockByGameStage(features::towerTech)) return {};
    for (const TowerTechTable& tech : ExcelDB::Instance().TowerTechTable()) {
        if (TowerMng::CanUpgradeTowerTech(tech.Id))
            return {LocalLanguage::GetTips(tips::techCanGrow), AssetMng::LoadIcon(tech.Icon, icons::tech),
                    &events::showBuildings, [id = tech.Id] {
                        fire(events::growthShown, features::towerTech);
                        open(panels::tech, id);
                    }};
    }
    return {};
}

std::string adviceFor(Companion companion, int what) {
    return LocalLanguage::GetTipsFormat(tips::valueOf, companion.name(), LocalLanguage::GetTips(what));
}

WayToGrow newClothes() {
    if (!UnlockFuncMng::IsUnlockByGameStage(features::role)) return {};
    for (const Companion coat : Companion::all(Companion::Skin)) {
        if (ItemMng::canPay(coat.price()))
            return {adviceFor(coat, coat.star() > 0 ? tips::oneMoreStar : tips::haveSewn),
                    AssetMng::LoadIcon(coat.icon(), icons::skin), &events::showRole,
                    [] { open(panels::skins); }};
    }
    return {};
}

// First one that is left at home though none comes along.
WayToGrow readyPet() {
    if (!UnlockFuncMng::isOpen(features::pasture)) return {};
    const bool isAlone = SettingMng::Get(settings::battlePet) == 0;
    const auto wayTo = [](Companion pet, int what) -> WayToGrow {
        return {adviceFor(pet, what), AssetMng::LoadIcon(pet.icon(), icons::pet), &events::showRole, [] {
                    if (Object* const tab = findControl("Panel_Role/btnPets"))
                        tab->find<Toggle>()->setOn(true);
                }};
    };
    const std::vector<Companion> pets = Companion::all(Companion::Pet);
    for (const Companion pet : pets) {
        if (isAlone && pet.star() > 0) return wayTo(pet, tips::bringAlong);
    }
    for (const Companion pet : pets) {
        if (ItemMng::canPay(pet.price()))
            return wayTo(pet, pet.star() > 0 ? tips::oneMoreStar : tips::askToStay);
    }
    return {};
}

WayToGrow unopenedParcel() {
    if (!UnlockFuncMng::IsUnlockByGameStage(features::store)) return {};
    for (const int ticket : {items::goldDrawTicket, items::normalDrawTicket}) {
        const ItemTable* const row =
            ItemMng::ItemCount(ticket) > 0 ? ExcelDB::Instance().ItemTable(ticket) : nullptr;
        if (row)
            return {LocalLanguage::GetTips(tips::parcelWaits), AssetMng::LoadIcon(row->Icon, icons::item),
                    &events::showStore};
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
};

constexpr Waiting fittingGear{features::role, redDots::equip, tips::betterGearWaits, "icons/bag",
                              events::showRole};
constexpr Waiting owned[]{
    {features::role, redDots::equipMerge, tips::gearCanFuse, "icons/hammer", events::showRole,
     [] { open(panels::equipMerge); }},
    {features::gems, redDots::gems, tips::gemWaits, "icons/gem", events::showRole},
    {features::gems, redDots::gemMerge, tips::gemsCanFuse, "icons/gem", events::showRole,
     [] { open(panels::gemMerge); }},
};
constexpr Waiting earned[]{
    {features::dailyTasks, redDots::dailyTask, tips::tasksPay, "icons/scroll", events::guideToMap,
     [] { open(panels::signIn); }},
    {features::dailyChallenges, redDots::resourceRuns, tips::errandsPay, "icons/compass",
     events::showChallenges, [] { open(panels::challenges); }},
    {features::towerMode, redDots::towerModeSweep, tips::nightsPay, "icons/moon", events::showChallenges,
     [] { open(panels::challenges); }},
};

WayToGrow wayTo(const Waiting& one) {
    if (!UnlockFuncMng::isOpen(one.feature) || !RedDot::isOn(one.redDot, 0)) return {};
    return {LocalLanguage::GetTips(one.advice), Assets::get<Picture>(one.icon), &one.page, one.openThere};
}

WayToGrow lastStageAgain() {
    const StageTable* const won = ExcelDB::Instance().StageTable(SettingMng::Get(settings::highestStage));
    if (!won) return {};
    return {LocalLanguage::GetTipsFormat(tips::stagePaysAgain, std::string(won->Name)),
            Assets::get<Picture>("icons/swords"), &events::guideToMap,
            [] { open(panels::stageInfo, SettingMng::Get(settings::highestStage)); }};
}

void add(std::vector<WayToGrow>& all, WayToGrow way) {
    if (way.page) all.push_back(std::move(way));
}

// The city opens on its map; from there it goes on.
class CityGuide : public Component {
public:
    void leadTo(WayToGrow way) {
        listen(events::pageChanged, [this, way = std::move(way)](int) {
            after(0.0f, [this, way] {
                destroy(&object());
                follow(way);
            });
        });
    }
};
}  // namespace

std::vector<WayToGrow> waysToGrow() {
    std::vector<WayToGrow> all;
    add(all, wayTo(fittingGear));
    for (const auto find :
         {&betterGear, &newClothes, &readyPet, &unopenedParcel, &tallerTower, &biggerDragon, &newTech})
        add(all, find());
    for (const Waiting& one : owned) add(all, wayTo(one));
    return all;
}

std::vector<WayToGrow> waysToEarn() {
    std::vector<WayToGrow> all;
    for (const Waiting& one : earned) add(all, wayTo(one));
    add(all, lastStageAgain());
    return all;
}

void follow(const WayToGrow& way) {
    PanelMng::RemoveAllPanel();
    GuideMng::IsGuiding = true;  // no lesson about something else begins there
    fire(*way.page);
    GuideMng::IsGuiding = false;
    constexpr float untilThere = 0.1f;  // a page that nobody has seen yet has to be made
    if (way.openThere) GameMng::Instance().after(untilThere, way.openThere);
}

void followInCity(WayToGrow way) {
    BaseGameCtrl::LastFightEntry = FightEntry::MainStage;  // else a list would open above that page ...
    GameMng::IsBackFromSucc = false;                       // ... and after an earlier victory the next stage
    Object::create("CityGuide", &keptRoot()).add<CityGuide>().leadTo(std::move(way));
}

bool isLedInCity() { return keptRoot().findInChildren<CityGuide>(); }
