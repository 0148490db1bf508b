#include "game/ui/city/stageFacts.h"

#include "engine/base/numbers.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/LocalLanguage.h"
#include "game/core/Util.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"

namespace {
void add(std::string& list, std::string_view name, std::string_view color) {
    if (name.empty()) return;
    if (!list.empty()) list += ", ";
    list += Util::GetRichText(name, color);
}
}  // namespace

const std::string& stageFacts::rewardOf(const StageTable& stage, int chest) {
    return chest == 0 ? stage.Reward1 : chest == 1 ? stage.Reward2 : stage.Reward3;
}

int stageFacts::minutesFor(const StageTable& stage, int chest) {
    return roundHalfEven((chest + 1) * (stage.LevelDuration / 3) / 60.0);
}

std::string stageFacts::unlocksOf(const StageTable& stage) {
    ExcelDB& tables = ExcelDB::Instance();
    std::string all;
    for (const UnlockFuncTable& feature : tables.UnlockFuncTable()) {
        if (feature.ShowTip > 0 && feature.UnlockLevel == stage.Order)
            add(all, LocalLanguage::GetTips(feature.ShowTip), "#84C1FF");
    }
    if (const TowerInfoTable* const tower = tables.TowerInfoTable(GameMng::GetStageUnlockTower(stage.Order)))
        add(all, tower->Name, "#00FF00");
    if (const SkillTable* const skill = tables.SkillTable(GameMng::GetStageUnlockSkill(stage.Order)))
        add(all, skill->Name, "#FFFF00");
    const int passive = GameMng::GetStageUnlockPassiveSkill(stage.Order);
    if (const PassiveSkillTable* const skill = tables.PassiveSkillTable(passive))
        add(all, skill->Name, "#00FFFF");
    return all;
}
