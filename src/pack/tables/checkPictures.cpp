/*
 * Walks through a list of table, column and path, and asks for a picture under the path that each
 * cell gives. An icon 5 in EquipTable, for example, needs Assets/Ui/Sprites/Icon/Equip/5.png.
 */
#include <tuple>

#include "pack/tables/checks.h"

// Each icon that a table names is drawn.
void checkPictures(Rules& rules) {
    // TowerInfoTable stands here twice because each of its icons is needed in two pictures, one of
    // them ending in _1.
    const std::tuple<const char*, const char*, const char*> icons[] = {
        {"ArtifactEntryTable", "Icon", "UI/TowerAtrUI/fanyuta_yuanjian_{}"},
        {"ArtifactTable", "Icon", "Icon/Arti/{}"},
        {"ChallengeAttrTable", "Icon", "Icon/Attr/{}"},
        {"ChallengeEffectTable", "Icon", "Icon/challengeEffect/{}"},
        {"DragonSkillInfoTable", "Icon", "Icon/Skill/{}"},
        {"EquipTable", "Icon", "Icon/Equip/{}"},
        {"GuideTable", "AssetsPath", "UI/GuideUI/yindao_yuanjian{}"},
        {"ItemTable", "Icon", "Icon/Item/{}"},
        {"PassiveSkillTable", "Icon", "Icon/Skill/{}"},
        {"PetTable", "Icon", "Icon/Pet/{}"},
        {"SkillTable", "Icon", "Icon/Skill/{}"},
        {"TowerInfoTable", "Icon", "Icon/Tower/{}"},
        {"TowerInfoTable", "Icon", "Icon/TowerSmall/{}_1"},
        {"TowerTechTable", "Icon", "Icon/Tech/{}"},
    };
    // The common folder and the ending are added here, so the paths in the list go without them.
    for (const auto& [table, column, path] : icons)
        rules.optional(table).column(column, picture(std::string("Assets/Ui/Sprites/") + path + ".png"));
}
