/*
 * Draws one lesson as a piece of stalk with a leaf and a fruit, and turns attribute strings into
 * readable texts. Init stores the row and sets what stays fixed; hang derives the whole layout
 * from the level number. RefreshLevel compares that number with the learned level and changes
 * pictures and sizes, so it can be called again by itself after a lesson. It needs Init first,
 * since it reads the stored row.
 */
#include "game/ui/pets/PetTalentItemCtrl.h"

#include <cmath>
#include <numbers>

#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/AssetMng.h"
#include "game/core/language/GString.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/icons.h"
#include "game/core/names/settings/garden.h"
#include "game/core/names/tips/counts.h"
#include "game/growth/Pasture.h"
#include "game/player/SettingMng.h"
#include "game/rules/parts/ItemDescriptionPanelCtrl.h"
#include "game/ui/parts/moves.h"
#include "game/ui/parts/offers/gifts.h"

COMPONENT(PetTalentItemCtrl);

namespace {
constexpr int tiles = 6;                           // of the stalk, in one sway ...
constexpr float reach = 58.0f;                     // ... which goes so far, as it is drawn
constexpr float fruitAt = 84.0f, textAt = 144.0f;  // from the stalk, and from there

const Picture* ofGarden(const std::string& name) { return Assets::get<Picture>("garden/" + name); }
}  // namespace

const Picture* lessonIcon(const PastureUpgradeTable& row) {
    // The icon is named by what stands before the first bar: "12|5" gives "12". Without a bar,
    // substr takes the whole string.
    return AssetMng::LoadIcon(row.Attr.substr(0, row.Attr.find('|')), icons::attribute);
}

std::vector<std::string> lessonTexts(std::string_view attributes) {
    std::vector<std::string> texts;
    for (const Gift& gift : readGifts(attributes)) {
        // For a lesson the name is itself a pattern that takes the number; for other attributes
        // name and value are joined, as in "Attack +5".
        const bool isSentence = lessons::isLesson(gift.attribute);
        texts.push_back(isSentence ? GString::Format(gift.name, gift.number) : gift.name + " " + gift.value);
    }
    return texts;
}

void PetTalentItemCtrl::Init(const PastureUpgradeTable& row) {
    // A copy, because the panel clears and refills its own rows when a tab opens.
    upgradeTab = row;
    const std::vector<std::string> texts = lessonTexts(row.Attr);
    gain->setText(texts.empty() ? "" : texts.front());
    imgAttrIcon->setPicture(lessonIcon(row));
    btnDesc->onClick([this] { ShowAttrDesc(); });
    hang();
    RefreshLevel(false);
}

void PetTalentItemCtrl::ShowAttrDesc() {
    if (ItemDescriptionPanelCtrl* const note =
            ItemDescriptionPanelCtrl::showBeside(btnDesc->object().find<Image>()->rect()))
        note->initText(LocalLanguage::GetTipsFormat(tips::level, upgradeTab.Lvl), gain->text());
}

// Its leaf hangs where the stalk is, to the right and to the left in turn.
void PetTalentItemCtrl::hang() {
    // Levels count from 1, tiles from 0: level 1 gets tile 0, level 6 tile 5, and level 7 starts
    // again with 0.
    const int tile = (upgradeTab.Lvl - 1) % tiles;
    const float side = upgradeTab.Lvl % 2 == 1 ? 1.0f : -1.0f;
    // The half aims at the middle of a tile. Tiles 0 to 5 give 29, 58, 29, -29, -58 and -29, one
    // full sway.
    const float x =
        reach * std::sin((static_cast<float>(tile) + 0.5f) / tiles * 2.0f * std::numbers::pi_v<float>);
    root->setActive(upgradeTab.Lvl == 1);
    stalk->setPicture(ofGarden("stalk-" + std::to_string(tile)));
    branch->setLocalPosition({x, -22.0f});
    // A negative width mirrors the leaf for even levels.
    leaf->object().setScale({side, 1.0f});
    fruit->setLocalPosition({side * fruitAt, 36.0f});
    // The text adds x itself, while the fruit's position leaves it out. Level 1 gives 29 + 228 =
    // 257, level 2 gives 58 - 228 = -170.
    gain->object().setLocalPosition({x + side * (fruitAt + textAt), 14.0f});
    gain->setAlign(side > 0.0f ? Align::Left : Align::Right);
}

void PetTalentItemCtrl::RefreshLevel(bool isNews) {
    const int level = SettingMng::Get(settings::petTalent(upgradeTab.Type));
    // These two exclude each other: with level 4 learned, lessons 1 to 4 are known, 5 is next, and
    // from 6 on both are false.
    const bool isKnown = level >= upgradeTab.Lvl, isNext = level + 1 == upgradeTab.Lvl;
    leaf->setPicture(ofGarden(isKnown || isNext ? "leaf" : "leaf-later"));
    btnDesc->image().setPicture(ofGarden(isKnown ? "lesson-known" : isNext ? "lesson-next" : "lesson-later"));
    btnDesc->object().setScale(isNext ? 1.15f : 1.0f);
    imgAttrIcon->setAlpha(isKnown || isNext ? 1.0f : 0.55f);
    imgUpgradeAttr->setActive(isKnown);
    light->setActive(isNext);
    if (isNews) moves::upgraded(btnDesc->object());
}
