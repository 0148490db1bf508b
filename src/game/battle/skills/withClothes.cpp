/*
 * Gives a copy of a skill's row with the bonuses of a skin's stars added.
 */
#include "game/battle/skills/withClothes.h"

#include "game/configdb/equipTables.h"
#include "game/configdb/skillTables.h"
#include "game/core/names/settings/skins.h"
#include "game/player/SettingMng.h"

SkillTable withClothes(int skillId, int skin, int uid) {
    ExcelDB& tables = ExcelDB::Instance();
    // A copy, so that the shared table keeps its own numbers. The id must name an existing row.
    SkillTable sum = *tables.SkillTable(skillId);
    const SkinUpgradeTable* const stars =
        tables.SkinUpgradeTable(skin, SettingMng::Get(settings::skinStar(skin), uid));
    // Without a row for these stars the plain numbers stand.
    if (!stars) return sum;
    sum.Cd += stars->Cd;
    sum.Interval += stars->Interval;
    sum.BulletCount += stars->BulletCount;
    sum.MoveSpeed += stars->MoveSpeed;
    sum.Damage += stars->Damage;
    sum.Scale += stars->Scale;
    sum.Penetrate += stars->Penetrate;
    sum.Duration += stars->Duration;
    return sum;
}
