/*
 * Collects what a stage unlocks, each with a name and a picture: features first, then a tower, a
 * skill and a passive skill. An id without a table row adds nothing, so the list may be empty.
 */
#include "game/rules/stageNews.h"

#include "engine/template/Assets.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/guideTables.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/stageTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/AssetMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/icons.h"
#include "game/core/names/settings/levels.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"

std::vector<StageNews> newsOf(const StageTable& stage) {
    ExcelDB& tables = ExcelDB::Instance();
    std::vector<StageNews> all;
    for (const UnlockFuncTable& feature : tables.UnlockFuncTable()) {
        const bool waits = feature.Unlockrolelv > SettingMng::Get(settings::playerLevel);
        // Only the stage that a feature names brings it, not later ones, and it is also left out
        // while the player's level is below its Unlockrolelv.
        if (feature.ShowTip <= 0 || feature.UnlockLevel != stage.Order || waits) continue;
        // Index 3 gives news/feature-3; an Index of 0 or less gets the star.
        const std::string picture =
            feature.Index > 0 ? "news/feature-" + std::to_string(feature.Index) : "icons/star";
        all.push_back({LocalLanguage::GetTips(feature.ShowTip), Assets::get<Picture>(picture)});
    }
    if (const TowerInfoTable* const tower = tables.TowerInfoTable(GameMng::GetStageUnlockTower(stage.Order)))
        all.push_back({tower->Name, AssetMng::LoadIcon(tower->Icon, icons::tower)});
    if (const SkillTable* const skill = tables.SkillTable(GameMng::GetStageUnlockSkill(stage.Order)))
        all.push_back({skill->Name, AssetMng::LoadIcon(skill->Icon, icons::skill)});
    const int passive = GameMng::GetStageUnlockPassiveSkill(stage.Order);
    if (const PassiveSkillTable* const skill = tables.PassiveSkillTable(passive))
        all.push_back({skill->Name, AssetMng::LoadIcon(skill->Icon, icons::skill)});
    // Runs last so that it covers all four sources, whichever of them lacks a name.
    std::erase_if(all, [](const StageNews& one) { return one.name.empty(); });
    return all;
}
