/*
 * Draws a recipe as up to four pictures of what is needed and one of the form that comes out.
 * Pictures without a need are hidden, and a recipe without needs hides the whole object.
 */
#include "game/ui/battle/CardRecipe.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/template/Assets.h"
#include "engine/ui/Image.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/core/AssetMng.h"

COMPONENT(CardRecipe);

bool CardRecipe::Recipe::isCompleted() const {
    // One last step is enough, but a card that already is the new form completes nothing.
    return !isDone && std::ranges::any_of(needed, &Needed::isLastStep);
}

void CardRecipe::show(const Recipe& recipe) {
    constexpr Color bright{1.0f, 1.0f, 1.0f, 1.0f}, faint{1.0f, 1.0f, 1.0f, 0.5f};
    object().setActive(!recipe.needed.empty());
    plus->setActive(!recipe.isDone);
    for (std::size_t i = 0; i < refSkillImage.size(); ++i) {
        const bool isShown = i < recipe.needed.size();
        refSkillImage[i]->object().setActive(isShown);
        if (!isShown) continue;
        const Needed& one = recipe.needed[i];
        refSkillImage[i]->setPicture(AssetMng::LoadSkillIcon(one.skill));
        refSkillImage[i]->setGrey(!one.isThere);
        refSkillImage[i]->setColor(one.isThere ? bright : faint);
        refFlagImage[i]->object().setActive(one.isThere);
        refFlagImage[i]->setPicture(Assets::get<Picture>(one.mark));
    }
    // A form without a row, as 0 is meant to be, gets the star.
    const SkillTable* const row = ExcelDB::Instance().SkillTable(recipe.form);
    form->setPicture(Assets::get<Picture>(row ? fmt::format("forms/{}-{}", row->Type, row->Level)
                                              : std::string("icons/great-star")));
}
