/*
 * Turns names and table numbers into paths, and gets the template or picture there from Assets.
 * Templates go through three Folder objects that remember what they found, while a picture's path
 * is put together on each call. Icons of items and skills take their name from a table row first;
 * without a row this is logged and the picture is asked for with an empty name.
 */
#include "game/core/AssetMng.h"

#include <unordered_map>

#include "engine/base/Log.h"
#include "engine/template/Assets.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/skillTables.h"
#include "game/core/SoundManager.h"
#include "game/core/names/icons.h"
#include "game/core/names/pickups.h"

namespace {
// The ranges follow on each other: up to 999 a skill is active, from 1000 to 9999 passive.
constexpr int lastActiveSkill = 999;
constexpr int lastPassiveSkill = 9999;
constexpr int teaAsSkill = 10000;  // what a choice offers when there is nothing left to learn

// Asked with every shot, so nothing is put together for a name that is known.
class Folder {
public:
    explicit Folder(std::string path) : path(std::move(path)) {}
    // An empty name gives null at once. For a new name the entry is made first and then filled. A
    // null from Assets is kept as well, so a missing template is looked for only once.
    const Template* find(Name name) {
        if (name.empty()) return nullptr;
        const auto [at, isNew] = known.try_emplace(name);
        if (isNew) at->second = Assets::get<Template>(path + name.text());
        return at->second;
    }

private:
    std::string path;
    // Nothing is ever removed, so a template must stay in place once Assets has handed it out.
    std::unordered_map<Name, const Template*> known;
};
Folder uiParts("prefabs/"), effects("Skill/prefabs/"), figures("Juese/");

// No slash is put between family and name, unlike in LoadIcon: RolePanelUI/pingzhikuang with 3
// gives Ui/Sprites/UI/RolePanelUI/pingzhikuang3.
const Picture* uiPicture(std::string_view family, std::string_view name) {
    return Assets::get<Picture>("Ui/Sprites/UI/" + std::string(family) + std::string(name));
}
// The number goes into the path unchecked; its range is up to the caller.
const Picture* uiPicture(std::string_view family, int number) {
    return uiPicture(family, std::to_string(number));
}

// Fits any table row with an Icon field; whom is only for the log.
template <class Row>
const Picture* iconOf(const Row* row, const std::string& whom, std::string_view family) {
    if (!row) Log::errorOnce("there is no icon for " + whom);
    return AssetMng::LoadIcon(row ? std::string_view(row->Icon) : "", family);
}
}  // namespace

// ---- templates ----

const Template* AssetMng::LoadPrefab(std::string_view name) { return uiParts.find(name); }
const Template* AssetMng::LoadUIAsset(std::string_view name) { return effects.find(name); }
const Template* AssetMng::LoadMonsterAsset(std::string_view name) { return figures.find(name); }

const Template* AssetMng::LoadSkillAsset(int index) {
    const SkillPrefabTable* const effect = ExcelDB::Instance().SkillPrefabTable(index);
    if (!effect) {
        Log::errorOnce("there is no effect " + std::to_string(index));
        return nullptr;
    }
    // Played as soon as the row is found, before the template is looked up, so it is heard even if
    // that one is missing.
    SoundManager::Instance().PlaySound(effect->Sound);
    return LoadUIAsset(effect->Effect);
}

// ---- icons ----

const Picture* AssetMng::LoadIcon(std::string_view name, std::string_view family) {
    return Assets::get<Picture>("Ui/Sprites/Icon/" + std::string(family) + "/" + std::string(name));
}

const Picture* AssetMng::LoadItemIcon(int item) {
    return iconOf(ExcelDB::Instance().ItemTable(item), "item " + std::to_string(item), icons::item);
}

const Picture* AssetMng::LoadHead(int head) {
    // Heads run from 1 to 8, so 0 and 9 both become 1. The 0 in the name is fixed: head 3 is
    // touxiang03.
    return LoadIcon("touxiang0" + std::to_string(head >= 1 && head <= heads ? head : 1), icons::head);
}

const Picture* AssetMng::LoadSkillIcon(int skill) {
    ExcelDB& tables = ExcelDB::Instance();
    const std::string whom = "skill " + std::to_string(skill);
    if (skill <= lastActiveSkill) return iconOf(tables.SkillTable(skill), whom, icons::skill);
    if (skill <= lastPassiveSkill) return iconOf(tables.PassiveSkillTable(skill), whom, icons::skill);
    // Of the numbers above 9999 only 10000 has a row, that of the tea item. 10001 gets null, which
    // iconOf logs.
    return iconOf(skill == teaAsSkill ? tables.ItemTable(items::tea) : nullptr, whom, icons::item);
}

const Picture* AssetMng::LoadGuideIcon(std::string_view name) {
    return uiPicture("GuideUI/yindao_yuanjian", name);
}
const Picture* AssetMng::LoadEntryIcon(std::string_view entry) {
    return uiPicture("TowerAtrUI/fanyuta_yuanjian_", entry);
}

// ---- frames ----

const Picture* AssetMng::LoadQualitySprite(int quality) {
    return uiPicture("RolePanelUI/pingzhikuang", quality);
}
const Picture* AssetMng::LoadQualitySprite2(int quality) {
    return uiPicture("EquipPanelUI/xianqingQuality", quality);
}
const Picture* AssetMng::LoadQualitySprite3(int quality) {
    return uiPicture("TowerAtrUI/artQuality", quality);
}
const Picture* AssetMng::LoadQualitySprite4(int quality) { return uiPicture("TowerAtrUI/artQua", quality); }
const Picture* AssetMng::LoadQualitySprite5(int quality) {
    return uiPicture("RolePanelUI/gemPartQuality", quality);
}
const Picture* AssetMng::LoadGradeQuality(int grade) { return uiPicture("RolePanelUI/gradeQuality", grade); }
const Picture* AssetMng::LoadPetQualitySprite(int quality) {
    // The 0 belongs to the name: quality 2 ends in 02.
    return uiPicture("PetUI/chongwu_pingjie_0", quality);
}
