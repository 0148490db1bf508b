/*
 * Lists the chances of one type of parcel, a section for each tier, and in each section the gear
 * that the tier can give. init gets the tiers from EquipManager, and two nested rounds of
 * showCopies turn them into sections and cells. The tiers are shown in the order in which they
 * come; nothing is sorted here.
 */
#include <cmath>
#include <vector>

#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/panels/draws.h"
#include "game/core/names/tips/counts.h"
#include "game/core/names/tips/draws.h"
#include "game/core/names/tips/gear.h"
#include "game/core/names/tips/phrases.h"
#include "game/growth/EquipManager.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/parcels.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/parts/copies.h"
#include "game/ui/parts/growth/EquipItemCtrl.h"

// What may lie in a parcel of gear, best first, and how often it does.
class GashaponAwardPreview : public Component {
public:
    FIELDS(titleText, promise, content, section, equipItem)
    void init(int type);

private:
    Text* titleText = nullptr;
    Text* promise = nullptr;
    Object* content = nullptr;
    const Template* section = nullptr;
    const Template* equipItem = nullptr;
};
COMPONENT(GashaponAwardPreview);
PANEL(panels::limitedDrawPreview, &GashaponAwardPreview::init);

namespace {
std::vector<int> kindsOf(const EquipManager::Chance& tier) {
    std::vector<int> kinds;
    for (const EquipTable& kind : ExcelDB::Instance().EquipTable()) {
        // A kind without weight is left out. Quality plays no part, so two tiers that are both
        // special, or both not, list the same kinds and differ only in the quality that their
        // cells show.
        if (kind.Weight > 0 && EquipManager::isSpecial(kind) == tier.isSpecial) kinds.push_back(kind.Id);
    }
    return kinds;
}

// Two decimals are kept: 12.346 becomes 1234.6, is rounded to 1235 and comes back as 12.35.
float hundredths(float number) { return std::round(number * 100.0f) / 100.0f; }
}  // namespace

void GashaponAwardPreview::init(int type) {
    const std::vector<EquipManager::Chance> tiers =
        EquipManager::chancesOf(type == parcels::Brown, type == parcels::Velvet);
    titleText->setText(LocalLanguage::GetTips(tips::drawChances(type)));
    promise->setText(parcels::promiseText(static_cast<parcels::Kind>(type)));
    showCopies<UiRect>(*content, *section, tiers, [this](UiRect& rect, const EquipManager::Chance& tier) {
        const Object& place = rect.object();
        const std::string quality = Util::GetQualityText(tier.quality, false);
        place.descendant("txtQuality")
            ->find<Text>()
            ->setText(tier.isSpecial ? LocalLanguage::GetTipsFormat(tips::specialOnes, quality) : quality);
        place.descendant("txtDropRate")
            ->find<Text>()
            ->setText(LocalLanguage::GetTipsFormat(
                tips::valueOf, LocalLanguage::GetTips(tips::chance),
                localNumbers::percent(localNumbers::text(hundredths(tier.percent)))));
        // The inner callback holds the tier by reference, so it must not be kept beyond this call;
        // the tiers are local to init.
        showCopies<EquipItemCtrl>(*place.child("cells"), *equipItem, kindsOf(tier),
                                  [&tier](EquipItemCtrl& cell, int kind) { cell.Init2(kind, tier.quality); });
    });
}
