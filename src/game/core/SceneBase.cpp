/*
 * Writes the version of the build on the screen of a scene if Config::IsShowVer is set: into the
 * template's own text where there is one, else into a label made from a prefab.
 */
#include "game/core/SceneBase.h"

#include <fmt/format.h>

#include "engine/storage/KeyValueStore.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "engine/ui/Text.h"
#include "game/core/Config.h"
#include "game/core/MPackageSetting.h"

void SceneBase::ShowVersionTxt() {
    if (!Config::IsShowVer) return;
    Object* const place = object().descendant("t_Version");
    if (place) mVersionTxtObj = place->find<Text>();
    // Where the template has no place for it, a label from an earlier call is written again
    // instead of making another.
    if (!mVersionTxtObj) {
        const Template* const label = Assets::get<Template>("prefabs/parts/Version");
        if (!label) return;
        mVersionTxtObj = &label->create(&object()).findOrAdd<Text>();
    }
    mVersionTxtObj->setText(fmt::format("{} V{}{}", MPackageSetting::versioncode,
                                        MPackageSetting::bundleversion, ShowVersionTxt2()));
}

std::string SceneBase::ShowVersionTxt2() {
    // The key contains the bundle version, as in "HotVersion1.5.4", so each version has its own
    // number.
    return fmt::format("_{}", KeyValueStore::instance().number(MPackageSetting::updateKey()));
}
