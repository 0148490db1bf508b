/*
 * Fills a cell with the picture, the name and the words of one row of ChallengeEffectTable, or
 * hides it if the id has no row.
 */
#include "game/ui/errands/challengeEffectCtrl.h"

#include "engine/object/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Util.h"
#include "game/core/language/GString.h"
#include "game/core/names/colours.h"
#include "game/core/names/icons.h"

COMPONENT(challengeEffectCtrl);

void challengeEffectCtrl::init(int effectId) {
    const ChallengeEffectTable* const effect = ExcelDB::Instance().ChallengeEffectTable(effectId);
    // Works both ways: a hidden cell comes back when a later init finds its row.
    object().setActive(effect);
    if (!effect) return;
    icon->setPicture(AssetMng::LoadIcon(effect->Icon, icons::challengeEffect));
    constexpr int burden = 1;
    // Type 1 gets the bad colour, any other type the good one.
    label->setText(Util::GetRichText(effect->Name, effect->Type == burden ? colours::bad : colours::good));
    words->setText(GString::Format(effect->Des, effect->Value1, effect->Value2));
}
