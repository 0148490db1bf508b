/*
 * Redeems the codes built into the game and remembers those that the server has taken. The two
 * kinds are kept apart: tryOwn marks its codes by flags in the save, while IsUsed and remember
 * work on a text in CacheUserData with "|" between the codes. NotOurs from tryOwn means that the
 * code is none of the game's own.
 */
#include "game/rules/events/giftCodes.h"

#include <algorithm>
#include <cctype>
#include <iterator>

#include "engine/base/lists.h"
#include "game/core/names/settings/account.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/sources/shop.h"
#include "game/core/names/stats/shop.h"
#include "game/player/CacheUserData.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/rules/GameMng.h"

namespace {
using giftCodes::Answer;

// Their order is that of the flags in the save.
struct OwnCode {
    std::string_view code, reward;
    Answer otherwise = Answer::Given;  // what is missing until it works
};
// A new code belongs at the end. Putting one in between, or taking one out, would shift the flags
// of those behind it, and used codes would seem unused.
constexpr OwnCode ownCodes[]{{"PRIZE47", "1|2|10000,1|28|2"},
                             {"BONUS52", "1|2|30000", Answer::NeedsStage},
                             {"CHEST83", "1|28|3", Answer::NeedsStage},
                             {"MEDAL29", "1|33|3", Answer::NeedsStage},
                             {"WYVERN41", "1|3|25", Answer::NeedsStage},
                             {"GRIFFN73", "1|40|5", Answer::NeedsStage},
                             {"ACE417", "1|1|100", Answer::NeedsPurchase},
                             {"KING58", "1|26|3", Answer::NeedsPurchase},
                             {"STAR92", "1|28|10", Answer::NeedsPurchase}};

bool isMissing(Answer what) {
    if (what == Answer::NeedsStage) return SettingMng::Get(settings::highestStage) < giftCodes::stageNeeded;
    // One offer bought at any time is enough.
    return what == Answer::NeedsPurchase && StatMng::Get(stats::offersBought, Total) < 1;
}
}  // namespace

std::string giftCodes::plain(std::string_view typed) {
    std::string code(typed);
    std::erase(code, ' ');
    return code;
}

Answer giftCodes::tryOwn(std::string_view typed) {
    std::string code = plain(typed);
    // Own codes are found whatever the case of the letters. The letter passes as unsigned char
    // because toupper is undefined for negative values.
    std::ranges::transform(code, code.begin(), [](unsigned char letter) { return std::toupper(letter); });
    const OwnCode* const own = std::ranges::find(ownCodes, code, &OwnCode::code);
    if (own == std::end(ownCodes)) return Answer::NotOurs;
    // Flags count from 1, so the third code has flag 3.
    const int flag = static_cast<int>(own - ownCodes) + 1;
    if (SettingMng::GetFlag(settings::giftCodesUsed, flag)) return Answer::Used;
    // Nothing is marked yet, so a player who lacks the stage or the purchase can try the same code
    // again later.
    if (isMissing(own->otherwise)) return own->otherwise;
    SettingMng::SetFlag(settings::giftCodesUsed, flag, true);
    GameMng::ShowRewardPanel(own->reward, sources::giftCode);
    return Answer::Given;
}

bool giftCodes::IsUsed(std::string_view typed) {
    const std::string text = CacheUserData::GiftCodes();
    const std::vector<std::string_view> used = split(text, '|');
    // Unlike tryOwn, this compares exactly: neither blanks nor the case of letters are evened out.
    return std::ranges::find(used, typed) != used.end();
}

void giftCodes::remember(std::string_view used) {
    const std::string before = CacheUserData::GiftCodes();
    CacheUserData::UpdateGiftCodes(before.empty() ? std::string(used) : before + "|" + std::string(used));
}
