/*
 * Keeps rewards that cannot be granted yet as one text in the save, with commas between the
 * entries. keep() reads the text, adds an entry and writes it back; takeReady() splits it into
 * what canGrant accepts by now and what has to wait on. Because the save holds numbers, read() and
 * write() pack the text into them and must agree on the format.
 */
#include "game/rules/events/keptRewards.h"

#include "engine/base/Log.h"
#include "engine/base/lists.h"
#include "game/configdb/saveTables.h"
#include "game/core/names/settings/keptForLater.h"
#include "game/core/names/sources/draws.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/rewards.h"
#include "game/rules/grantRewards.h"

namespace {
// The save has numbers only: each holds four letters of the text.
constexpr int lettersInOne = 4, bitsOfOne = 7;
constexpr std::size_t mostLetters = settings::keptRewardNumbers * lettersInOne;

std::string read() {
    std::string text;
    for (int place = 0; place < settings::keptRewardNumbers; ++place) {
        // The first letter is in the lowest seven bits, and a number that has become 0 has no more
        // letters.
        for (int letters = SettingMng::Get(settings::keptReward(place)); letters > 0; letters >>= bitsOfOne)
            text += static_cast<char>(letters & 127);
        // A number with fewer than four letters ends the text. What older, longer texts left
        // behind it is not read.
        if (text.size() < lettersInOne * (place + 1u)) break;
    }
    return text;
}

void write(std::string_view text) {
    for (int place = 0; place < settings::keptRewardNumbers; ++place) {
        const std::string_view part =
            text.substr(std::min<std::size_t>(place * lettersInOne, text.size()), lettersInOne);
        int letters = 0;
        // "1|2" becomes 49 + 124 * 128 + 50 * 16384 = 835121. Four letters take 28 bits, so the
        // number stays positive.
        for (std::size_t i = 0; i < part.size(); ++i) letters |= (part[i] & 127) << (bitsOfOne * i);
        const int id = settings::keptReward(place);
        if (SettingMng::Get(id) != letters) SettingMng::Set(id, letters);
        // This 0 has been written as the end mark, so the numbers after it can stay as they are.
        if (letters == 0) return;
    }
}

void append(std::string& all, std::string_view entry) { all.append(all.empty() ? "" : ",").append(entry); }

// They came as items, since nobody could open them.
void takeBoxes(std::string& ready) {
    for (const SaveItemTable& item : ExcelDB::Instance().SaveItemTable()) {
        if (item.Count <= 0 || !ItemMng::canOpen(item.Id)) continue;
        append(ready, rewards::text(item.Id, item.Count));
        ItemMng::AddItem(item.Id, -item.Count, sources::chest, false);
    }
}
}  // namespace

void keptRewards::keep(std::string_view entry) {
    std::string all = read();
    append(all, entry);
    // The new entry is dropped and logged, while those already waiting stay whole.
    if (all.size() > mostLetters) return Log::error("there is no room to keep " + std::string(entry));
    write(all);
}

std::string keptRewards::takeReady() {
    std::string ready, others;
    const std::string all = read();
    for (const std::string_view entry : split(all, ',')) append(canGrant(entry) ? ready : others, entry);
    // What is ready leaves the save here, so the caller has to grant the text it gets.
    if (!ready.empty()) write(others);
    takeBoxes(ready);
    return ready;
}
