#pragma once
#include <string_view>

class Template;
struct Picture;

// What the game shows, by what it is. All of it is there at once: a template is read on its first use, and a
// picture is seen as soon as its page has been loaded.
//     icon->setPicture(AssetMng::LoadIcon(item->Icon, icons::item));
class AssetMng {
public:
    // ---- templates; none when there is no such one, which is logged ----
    static const Template* LoadPrefab(std::string_view name);   // small parts of panels
    static const Template* LoadUIAsset(std::string_view name);  // effects, also those on panels
    static const Template* LoadMonsterAsset(std::string_view name);
    // By its row in SkillPrefabTable. Its sound is heard with it, so ask once for a whole volley.
    static const Template* LoadSkillAsset(int index);

    // ---- icons ----
    static const Picture* LoadIcon(std::string_view name, std::string_view family);  // see names/icons.h
    static const Picture* LoadItemIcon(int item);
    static constexpr int heads = 8;            // that players can choose from
    static const Picture* LoadHead(int head);  // the first one for who has chosen none, or one that we lack
    static const Picture* LoadSkillIcon(int skill);  // active and passive ones
    static const Picture* LoadGuideIcon(std::string_view name);
    static const Picture* LoadEntryIcon(std::string_view entry);  // what an artifact gives to towers

    // ---- frames in the colour of a quality ----
    static const Picture* LoadQualitySprite(int quality);   // around items
    static const Picture* LoadQualitySprite2(int quality);  // of equipment slots
    static const Picture* LoadQualitySprite3(int quality);  // of artifacts
    static const Picture* LoadQualitySprite4(int quality);  // the small one of artifacts
    static const Picture* LoadQualitySprite5(int quality);  // of gems
    static const Picture* LoadGradeQuality(int grade);      // the badge of equipment
    static const Picture* LoadPetQualitySprite(int quality);
};
