/*
 * Words the news of somebody's win and runs such a line across the screen. GetTip finds the
 * sentence in RewardTipsTable and fills in the player, quality and thing; an empty result means
 * there is nothing to tell. Init takes a finished line, and a single chain of tweens brings it in,
 * holds it, takes it out and returns the object to its pool.
 */
#include "game/core/panels/RewardTipCtrl.h"

#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/artifactTables.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/petTables.h"
#include "game/configdb/textTables.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/language/GString.h"
#include "game/core/names/rewards.h"

COMPONENT(RewardTipCtrl);

namespace {
constexpr float screenWidth = 750.0f;
constexpr std::string_view nameColor = "#00FF00", goodColor = "#FFE4B1";

template <class Row>
std::string nameOf(const Row* row) {
    return row ? std::string(row->Name) : "";
}

std::string goodName(int kind, int id) {
    ExcelDB& db = ExcelDB::Instance();
    switch (kind) {
        case rewards::Equip:
            return nameOf(db.EquipTable(id));
        case rewards::Artifact:
            return nameOf(db.ArtifactTable(id));
        case rewards::Pet:
            return nameOf(db.PetTable(id));
        default:  // gems have none
            return "";
    }
}

// Equipment has steps between its qualities, "Epic+2"; pets have none at all.
std::string qualityName(int kind, int quality) {
    if (kind == rewards::Equip) return Util::GetQualityText(quality, true);
    // Counts from 1 here and from 0 in the text lookup; 0 means no quality.
    return quality > 0 ? Util::GetGemQualityText(quality - 1, true) : "";
}
}  // namespace

std::string RewardTipCtrl::GetTip(int source, int kind, std::string_view reward, std::string_view name) {
    const std::vector<std::string_view> fields = split(reward, '|');
    const auto number = [&](std::size_t field) {
        // A field that is missing or no number counts as 0: "12" is id 12 with quality 0.
        return field < fields.size() ? parseInt(fields[field]).value_or(0) : 0;
    };
    // Gems count from 0 in `reward`, so "12|0" becomes quality 1, and qualityName takes the 1 off
    // again.
    const int quality = number(1) + (kind == rewards::Gem ? 1 : 0);
    for (const RewardTipsTable& row : ExcelDB::Instance().RewardTipsTable()) {
        // The first row that fits wins, so the table's order matters. With MinQuality 4, quality 3
        // is passed over and 4 is taken.
        if (row.Src != source || row.Type != kind || row.MinQuality > quality) continue;
        return GString::Format(row.Name, Util::GetRichText(name, nameColor), qualityName(kind, quality),
                               Util::GetRichText(goodName(kind, number(0)), goodColor));
    }
    return "";
}

void RewardTipCtrl::Init(std::string_view line) {
    text->setText(line);
    // The object comes from a pool and may still stand where its last run left it.
    text->object().setLocalPosition({screenWidth, 0.0f});
    // A line that is too long glides past while it stays.
    const float hidden = std::max(text->layout().size().x - text->rect().size().x, 0.0f) / 2.0f;
    // A text 900 wide in a frame of 700 has `hidden` = 100: it comes in from 750 to 100, glides to
    // -100 and leaves to -750. One that fits has 0 and stands still for stayTime.
    tween(*text)
        .moveLocalXTo(hidden, moveInTime)
        .ease(Ease::Out)
        .moveLocalXTo(-hidden, stayTime)
        .moveLocalXTo(-screenWidth, moveOutTime)
        .ease(Ease::In)
        .inRealTime()
        .then([this] { PoolMng::Instance().Despawn(object()); });
}
