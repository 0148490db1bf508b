#include <algorithm>
#include <array>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/guideTables.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/skills.h"
#include "game/player/SettingMng.h"
#include "game/player/firstHour.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/ui/guide/GuideMng.h"
#include "game/ui/guide/newsKinds.h"

// Each new feature, tower and skill is announced once. Features come first, since nobody meets them by
// himself. Of towers and skills only those of the last victory are news: the others have been in a battle,
// where their cards tell all.

namespace {
int reachedOrder() { return SettingMng::Get(settings::highestStageOrder); }
bool isNew(int unlockLevel, int seen) {
    return unlockLevel > 0 && unlockLevel == reachedOrder() && SettingMng::Get(seen) <= 0;
}

int newSkill() {
    for (const SkillTable& skill : ExcelDB::Instance().SkillTable()) {
        if (skill.Id > skills::lastOfHero) break;
        if (isNew(skill.UnlockLevel, settings::skillTipSeen(skill.Type))) return skill.Id;
    }
    for (const PassiveSkillTable& skill : ExcelDB::Instance().PassiveSkillTable()) {
        if (isNew(skill.UnlockLevel, settings::attributeTipSeen(skill.AttrId))) return skill.Id;
    }
    return 0;
}

int newTower() {
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        if (isNew(tower.UnlockLevel, settings::towerTipSeen(tower.Id))) return tower.Id;
    }
    return 0;
}

// Offers have no door while nobody is asked for money, and are news once they have.
bool hasDoor(int feature) {
    constexpr std::array sold{UnlockFuncIdx::Token, UnlockFuncIdx::Cunqianguan, UnlockFuncIdx::DailyLimit};
    return std::ranges::count(sold, feature) == 0 || mayAskForMoney();
}

// Those that wait for both a stage and a level have no news. Each is followed by its guide: who can't pay yet
// hears of it once he can, and who has found it himself doesn't.
int newFeature() {
    const int level = SettingMng::Get(settings::playerLevel);
    for (const UnlockFuncTable& feature : ExcelDB::Instance().UnlockFuncTable()) {
        const bool isOpen = (feature.Unlockrolelv == 0 && reachedOrder() >= feature.UnlockLevel) ||
                            (feature.UnlockLevel == 0 && level >= feature.Unlockrolelv);
        if (feature.Index > 0 && isOpen && SettingMng::Get(settings::unlockSeen(feature.Id)) <= 0 &&
            hasDoor(feature.Id) && GuideMng::isWanted(feature.GuideId))
            return feature.Id;
    }
    return 0;
}
}  // namespace

bool GuideMng::CheckUnlock() {
    return tellOf(newsKinds::feature, newFeature()) || tellOf(newsKinds::tower, newTower()) ||
           tellOf(newsKinds::skill, newSkill());
}

bool GuideMng::tellOf(int kind, int id) {
    if (id <= 0) return false;
    IsGuiding = true;
    const OwnedCall<> goOn{this, [] { IsGuiding = false; }};
    GameMng::ShowGuideTipPanel(kind, id, goOn, goOn);
    return true;
}
