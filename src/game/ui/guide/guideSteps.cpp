/*
 * Decides for a guide's step whether it is still needed, what must happen before its control is
 * looked for, and how the guide moves on after the touch. Steps are told apart by their text key
 * alone, and a key that is named nowhere takes the plain course: needed, no preparation, finished
 * without a jump. isUnnecessary reads the player's present progress, so its answer can change
 * between two calls. goOnAfter either waits or finishes the step, never both.
 */
#include "game/ui/guide/guideSteps.h"

#include <algorithm>
#include <array>

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/dragon/DragonManager.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/events/guide.h"
#include "game/core/names/panels/gems.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/pets.h"
#include "game/core/names/settings/progress.h"
#include "game/growth/EquipManager.h"
#include "game/growth/Pasture.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/parcels.h"
#include "game/rules/tasks/newcomerPresents.h"
#include "game/ui/guide/GuideMng.h"

namespace {
constexpr int firstPet = 1;

struct Step {
    std::string_view key;
    bool (*isDone)();
};
// The stage is a template argument because Step holds a plain function pointer without parameters;
// hasWon<14> is true from a highestStageOrder of 14 on.
template <int order>
bool hasWon() {
    return SettingMng::Get(settings::highestStageOrder) >= order;
}
bool hasNoGoldPresent() { return !parcels::isPresent(parcels::Gold); }
bool hasNoJewelPresent() { return !parcels::isPresent(parcels::Jewel); }

// Nobody needs to be shown what he has found, and nobody can follow who can't pay.
bool knowsGear() {
    constexpr int weapon = EquipManager::weaponSlot;
    return EquipManager::GetEquipLevelOfType(weapon) > 0 || !EquipManager::canRaise(weapon);
}
bool knowsKettle() {
    return SettingMng::Get(settings::dragonLevel) > 1 || !DragonManager::CanUpgradeDragon();
}
bool knowsTowers() {
    const TowerInfoTable* const quill = ExcelDB::Instance().TowerInfoTable(1);
    // A missing row is tested before it is dereferenced, and without one the tower counts as
    // known.
    return TowerMng::GetLevel(1) > 1 || !quill || !TowerMng::CanUpgradeTower(*quill);
}
bool knowsPresents() { return newcomerPresents::stateOf(1) != newcomerPresents::Ready; }
bool knowsIdeas() { return TowerMng::GetTechLevel(1) > 0 || !TowerMng::CanUpgradeTowerTech(1); }

constexpr std::array unnecessary{
    Step{"1|1", hasNoGoldPresent},   Step{"1|2", hasNoGoldPresent},   Step{"3|1", knowsGear},
    Step{"4|1", knowsKettle},        Step{"6|1", knowsIdeas},         Step{"7|4", hasWon<14>},
    Step{"11|1", hasNoJewelPresent}, Step{"11|2", hasNoJewelPresent}, Step{"14|1", knowsTowers},
    Step{"20|1", knowsPresents},
};

// Something is shown before the next step can come.
constexpr std::array pausing{"5|3", "11|6", "15|3", "15|5", "15|12", "15|14", "20|1"};

bool hasPet() { return SettingMng::Get(settings::petStar(firstPet)) >= 1; }
bool worksInGarden() {
    for (int place = 0; place < Pasture::places; ++place) {
        if (Pasture::petAt(place) != 0) return true;
    }
    return false;
}

// Steps that skip what the player has done; 0: nothing to skip.
int jumpAfter(std::string_view step) {
    // goOnAfter doesn't ask for a jump when a step waits, so a key listed here must stay out of
    // pausing and isPresent or its jump is lost.
    if (step == "15|1" && hasPet()) return 8;
    if (step == "15|8" && worksInGarden()) return 16;
    return 0;
}
}  // namespace

bool guideSteps::isUnnecessary(std::string_view step) {
    const auto found = std::find_if(unnecessary.begin(), unnecessary.end(),
                                    [step](const Step& one) { return one.key == step; });
    // A step that isn't in the table is needed; the predicate runs only after the key has been
    // found.
    return found != unnecessary.end() && found->isDone();
}

void guideSteps::prepare(std::string_view step) {
    if (step == "7|1") BaseGameCtrl::LastFightEntry = Fight::Harder;  // the page that is opened
    if (step == "13|4") fire(events::guideScrollsContent);
    if (step == "11|7" || step.starts_with("12|")) fire(events::guideLeavesGems);
    if (step == "11|7") GameMng::GoBack(panels::gem);
}

bool guideSteps::isPresent(std::string_view step) { return step == "1|2" || step == "11|2"; }

void guideSteps::goOnAfter(std::string_view step) {
    if (step == "1|2") fire(events::guideDrawsGold);
    if (step == "11|2") fire(events::guideDrawsGem);
    if (step == "5|3") fire(events::guideOpensArtifact);
    // The keys in pausing are C strings, but comparing one with a string_view compares the text.
    // The two presents wait too, without being listed there.
    const bool pauses = isPresent(step) || std::find(pausing.begin(), pausing.end(), step) != pausing.end();
    pauses ? GuideMng::Instance().waitForNext() : GuideMng::Instance().FinishStep(jumpAfter(step));
}
