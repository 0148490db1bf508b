#pragma once
#include <string_view>

class Template;
struct Picture;

// What the game shows, by what it is. All of it is there at once: a template is read on its first use, and a
// picture is seen as soon as its page has been loaded.
//     icon->setPicture(AssetMng::LoadIcon(item->Icon, icons::item));
namespace AssetMng {
// ---- templates; none when there is no such one, which is logged ----
const Template* LoadPrefab(std::string_view name);   // small parts of panels
const Template* LoadUIAsset(std::string_view name);  // effects, also those on panels
const Template* LoadMonsterAsset(std::string_view name);
// By its row in SkillPrefabTable. Its sound is heard with it, so ask once for a whole volley.
const Template* LoadSkillAsset(int index);

// ---- icons ----
const Picture* LoadIcon(std::string_view name, std::string_view family);  // see names/icons.h
const Picture* LoadItemIcon(int item);
inline constexpr int heads = 8;           // that players can choose from
const Picture* LoadHead(int head);        // the first one for who has chosen none, or one that we lack
const Picture* LoadSkillIcon(int skill);  // active and passive ones
const Picture* LoadGuideIcon(std::string_view name);
const Picture* LoadEntryIcon(std::string_view entry);  // what an artifact gives to towers

// ---- frames in the colour of a quality ----
const Picture* LoadQualitySprite(int quality);     // around items
const Picture* LoadQualitySprite2(int quality);    // below the name of equipment
const Picture* LoadQualitySprite3(int quality);    // of artifacts
const Picture* LoadQualitySprite4(int quality);    // the small one of artifacts
const Picture* LoadQualitySprite5(int quality);    // of gems
const Picture* LoadGradeQuality(int grade);        // the badge of equipment
const Picture* LoadPetQualitySprite(int quality);  // around pets
}  // namespace AssetMng
