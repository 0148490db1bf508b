#include <array>
#include <span>
#include <vector>

#include "engine/base/numbers.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/LocalLanguage.h"
#include "game/core/Util.h"
#include "game/core/names/tips.h"
#include "game/growth/EquipManager.h"
#include "game/rules/AwardItemView.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/EquipItemCtrl.h"
#include "game/ui/parts/copies.h"

// What may lie in a parcel of gear, best first, and how often it does.
class GashaponAwardPreview : public Component {
public:
    FIELDS(titleText, content, section, equipItem)
    void init(int type);

private:
    Text* titleText = nullptr;
    Object* content = nullptr;
    const Template* section = nullptr;
    const Template* equipItem = nullptr;
};
COMPONENT(GashaponAwardPreview);
PANEL(panels::limitedDrawPreview, &GashaponAwardPreview::init);

namespace {
struct Tier {
    int quality;
    float percent;
    bool isSpecial = false;  // or else the ordinary things of that quality
};

// As EquipManager::GetRandomEquip draws.
constexpr Tier velvet[]{{4, 0.18f, true}, {4, 1.02f}, {3, 10.0f}, {2, 88.8f}};
constexpr Tier brown[]{{2, 33.33f}, {1, 66.67f}};
constexpr Tier gold[]{{4, 1.0f}, {3, 10.0f}, {2, 89.0f}};
constexpr std::array<std::span<const Tier>, 3> parcels{velvet, brown, gold};

std::vector<int> kindsOf(const Tier& tier) {
    std::vector<int> kinds;
    for (const EquipTable& kind : ExcelDB::Instance().EquipTable()) {
        if (kind.Weight > 0 && EquipManager::isSpecial(kind) == tier.isSpecial) kinds.push_back(kind.Id);
    }
    return kinds;
}
}  // namespace

void GashaponAwardPreview::init(int type) {
    if (type < 1 || type > static_cast<int>(parcels.size())) return;
    titleText->setText(LocalLanguage::GetTips(tips::drawChances(type)));
    showCopies<UiRect>(*content, *section, parcels[type - 1], [this](UiRect& rect, const Tier& tier) {
        const Object& place = rect.object();
        const std::string quality = Util::GetQualityText(tier.quality, false);
        place.descendant("txtQuality")
            ->find<Text>()
            ->setText(tier.isSpecial ? LocalLanguage::GetTipsFormat(tips::specialOnes, quality) : quality);
        place.descendant("txtDropRate")
            ->find<Text>()
            ->setText(LocalLanguage::GetTips(tips::chance) + ": " + numberText(tier.percent) + "%");
        showCopies<EquipItemCtrl>(*place.child("cells"), *equipItem, kindsOf(tier),
                                  [&tier](EquipItemCtrl& cell, int kind) { cell.Init2(kind, tier.quality); });
    });
}
