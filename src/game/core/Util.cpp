/*
 * Shows tips that float up, and turns numbers, times, qualities and prices into text or back; it
 * also handles flags and sums of attributes. Tips keep no list of their own: toastsOn recognizes
 * them on a canvas by their object name, and the pool supplies and takes back the objects. A tip
 * ends either by its own tween or early through takeAway, never by both. The other functions keep
 * no state.
 */
#include "game/core/Util.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "engine/template/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiRect.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Config.h"
#include "game/core/PoolMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/tips/kinds.h"
#include "game/core/panels/PanelMng.h"

namespace {
// Between battles they stand just above the button that was tapped: what they speak of lies higher.
constexpr float aboveButtons = 262.0f, shortRise = 40.0f;
constexpr float toastRise = 100.0f, toastStep = 72.0f, toastSeconds = 1.0f;
constexpr float readingSeconds = 1.6f;  // it stands before it fades

// A place outside the table gets the nearest colour, the first or the last.
template <std::size_t count>
std::string coloured(const std::string& text, const std::array<Config::ColorText, count>& colors, int place) {
    const int last = static_cast<int>(count) - 1;
    return Util::GetRichText(text, colors[std::clamp(place, 0, last)]);
}

// Answers a list of its own, so that callers can take toasts away while they go through it.
std::vector<Object*> toastsOn(const Object& canvas) {
    std::vector<Object*> toasts;
    for (Object* child : canvas.children()) {
        if (child->name() == "TipText") toasts.push_back(child);
    }
    return toasts;
}

void takeAway(Object& toast) {
    // The tween has to go first: its last step would otherwise despawn the toast again, perhaps
    // after the pool has given it out for another tip.
    killTweens(toast);
    PoolMng::Instance().Despawn(toast);
}

unsigned bitAt(int position) {
    if (position < 1 || position > 32) Log::error("Bit position must be between 1 and 32.");
    // Position 1 is the lowest bit. One outside the range is logged and wraps around, 33 to the
    // lowest bit and 0 to the highest, so that the shift stays defined.
    return 1u << (static_cast<unsigned>(position - 1) % 32);
}
}  // namespace

void Util::ShowTip(int tip) { ShowTip(LocalLanguage::GetTips(tip)); }

// Those that are still there make room. Whoever asks again is told again, not twice.
void Util::ShowTip(std::string_view text) {
    Object* const canvas = PanelMng::GetTopCanvas();
    const Template* const source = AssetMng::LoadPrefab("TipText");
    if (!canvas || !source) return;
    // Goes through the old toasts before the new one is spawned, which would otherwise be pushed
    // up as well.
    for (Object* other : toastsOn(*canvas)) {
        if (other->findInChildren<Text>()->text() == text)
            takeAway(*other);
        else
            tween(*other).moveLocalBy({0.0f, toastStep}, 0.1f).inRealTime();
    }
    Object& toast = *PoolMng::Instance().Spawn(source, canvas);
    toast.findInChildren<Text>()->setText(text);
    const bool isBattle = PoolMng::GetGameCtrl();
    // On a canvas 1280 high this gives 262 - 640 = -378. In a battle the toast stays where it was
    // spawned.
    if (!isBattle) toast.setLocalPosition({0.0f, aboveButtons - canvas->find<UiRect>()->size().y / 2.0f});
    tween(toast)
        .moveLocalBy({0.0f, isBattle ? toastRise : shortRise}, toastSeconds)
        .wait(readingSeconds)
        .inRealTime()
        .then([&toast] { PoolMng::Instance().Despawn(toast); });
}

void Util::HideTips() {
    // All canvases, since the one that was on top when a tip appeared may not be any more.
    for (const Canvas* canvas : Canvas::all()) {
        for (Object* toast : toastsOn(canvas->object())) takeAway(*toast);
    }
}

std::string Util::FormatNum(int number) {
    if (number < 10'000) return std::to_string(number);
    // The division drops the rest: 12,999 becomes 12K and 999,999 becomes 999K. Negative numbers
    // are below the first limit and are written in full.
    if (number < 1'000'000) return fmt::format("{}K", number / 1000);
    return localNumbers::text(fmt::format("{:.2f}M", static_cast<float>(number) / 1e6f));
}

std::string Util::FormatPower(std::int64_t power) { return localNumbers::grouped(power); }

std::string Util::TimeString(int seconds, bool needHour) {
    // Negative times count as zero.
    seconds = std::max(seconds, 0);
    if (!needHour) return fmt::format("{:02}:{:02}", seconds / 60, seconds % 60);
    return fmt::format("{:02}:{:02}:{:02}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

std::string Util::GetRichText(std::string_view text, std::string_view color) {
    return fmt::format("<color={}>{}</color>", color, text);
}

std::string Util::GetQualityText(int quality, bool withColor) {
    const EquipQualityTable* const row = ExcelDB::Instance().EquipQualityTable(quality);
    if (!row) {
        Log::errorOnce(fmt::format("There is no equipment of quality {}", quality));
        return "";
    }
    std::string text = LocalLanguage::GetTips(tips::qualityName(row->UpQuality));
    if (row->SubIndex > 0) text += fmt::format("+{}", row->SubIndex);
    // UpQuality counts from 1 and the colours from 0. The step, such as +2, was added before and
    // so takes the colour too.
    return withColor ? coloured(text, Config::QualityColor, row->UpQuality - 1) : text;
}

std::string Util::GetGemQualityText(int quality, bool withColor) {
    const std::string text = LocalLanguage::GetTips(tips::gemQualityName(quality));
    // Gem qualities count from 0 and so need no shift, unlike those of equipment.
    return withColor ? coloured(text, Config::QualityColor, quality) : text;
}

float Util::GetPriceFromString(std::string_view price) {
    std::string digits(price);
    std::erase(digits, ',');
    // For "US$1,234.50" the comma is gone by now, first is 3 and the text from there on is
    // 1234.50. Without any digit first becomes the length, the cut-out text is empty and the
    // answer is 0.
    const std::size_t first = std::min(digits.find_first_of("0123456789"), digits.size());
    const std::size_t end = digits.find_first_not_of("0123456789.", first);
    return parseFloat(digits.substr(first, end - first)).value_or(0.0f);
}

std::string Util::WithLineBreaks(std::string text) {
    for (std::size_t at = text.find("\\n"); at != text.npos; at = text.find("\\n", at))
        text.replace(at, 2, "\n");
    return text;
}

bool Util::GetBit(int value, int bitPosition) {
    return (static_cast<unsigned>(value) & bitAt(bitPosition)) != 0;
}

int Util::SetBit(int value, int bitPosition, bool isOn) {
    const unsigned bits = static_cast<unsigned>(value), bit = bitAt(bitPosition);
    // Works on unsigned values because position 32 is the sign bit of an int.
    return static_cast<int>(isOn ? bits | bit : bits & ~bit);
}

void Util::AttrAdd(OrderedMap<int, float>& attributes, const OrderedMap<int, float>& added) {
    for (const auto& [id, value] : added) {
        float* const known = attributes.find(id);
        if (!known) {
            // An attribute not yet there takes the added value as it is. That is right for the
            // factor too, as a missing one counts as 1; two factors of 0.8 and 0.5 make 0.4.
            attributes[id] = value;
        } else if (id == attributes::slowNeighbours) {
            *known *= value;
        } else {
            *known += value;
        }
    }
}
