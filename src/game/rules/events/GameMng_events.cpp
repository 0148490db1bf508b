/*
 * Tells whether the timed events are running and when they end, and clears up after them. The
 * server's days come in through SetLeichongTime and SetMizangTime and are held as a part of the
 * player. IsLeichongActive, IsMizangActive and IsGuanYingActive are more than questions: calling
 * them ends, forgets or begins what belongs to an event. isMizangOpen asks without clearing up.
 */
#include <algorithm>

#include "engine/base/numbers.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/items.h"
#include "game/core/names/settings/adverts.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/settings/recharges.h"
#include "game/core/names/settings/shop.h"
#include "game/core/names/sources/draws.h"
#include "game/core/names/tickets.h"
#include "game/core/names/tips/draws.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/storedTimes.h"
#include "game/rules/GameMng.h"
#include "game/rules/events/treasureKeys.h"
#include "game/rules/offers/advertWheel.h"
#include "game/rules/offers/thankYouShelf.h"

namespace {
constexpr int secondsOfWeek = 7 * TimeMng::daySeconds;

// As the server says at the login.
struct Window {
    int start = 0, end = 0;
    // Both ends belong to the event.
    bool isOpen(int now) const { return start <= now && now <= end; }
};
struct Windows {
    Window leichong, mizang;
};

// Every player's first week has the events, too.
bool isFirstWeek(int now) { return now < storedTimes::get(settings::firstEntry) + secondsOfWeek; }

// Where the first week and the server's days meet, the later one counts.
int endOf(const Window& days) {
    const int week = storedTimes::get(settings::firstEntry) + secondsOfWeek;
    // Say the first week ends on day 17. With server days 20 to 27 the answer is 17 until then and
    // 27 afterwards, because the gap separates two events. With server days 15 to 22 they join,
    // and it is 22 from the start.
    return TimeMng::Now() < week && week < days.start ? week : std::max(week, days.end);
}

// Whether it is another event than the player has last seen: that one has ended while he was away. The
// setting knows when.
bool isNew(const Window& days, int lastEnd) {
    const int end = endOf(days), before = SettingMng::Get(lastEnd);
    // The new end is stored before the answer is given, so the next call finds nothing changed. If
    // the end moves from day 20 to day 25 on day 18, it is still the same event, as 20 has not
    // passed. A stored 0 means that there was none before.
    if (before != end) SettingMng::Set(lastEnd, end);
    return before > 0 && before < TimeMng::Now();
}

void forget(std::initializer_list<int> progress) {
    for (const int setting : progress) {
        if (SettingMng::Get(setting) > 0) SettingMng::Set(setting, 0);
    }
}

void turnKeysToGold() {
    const int keys = ItemMng::ItemCount(items::treasureKey);
    // IsMizangActive comes here at each call while the event is closed, so without keys there must
    // be neither gold nor a tip.
    if (keys <= 0) return;
    const int gold = cutToZero(static_cast<double>(keys) * treasureKeys::goldEach);
    ItemMng::SetItem(items::treasureKey, 0, false);
    ItemMng::AddItem(items::gold, gold, sources::treasure, false);
    Util::ShowTip(LocalLanguage::GetTipsFormat(tips::keysTurnedToGold, keys, Util::FormatPower(gold)));
}
}  // namespace

void GameMng::SetLeichongTime(int start, int end) { Player::part<Windows>().leichong = {start, end}; }
void GameMng::SetMizangTime(int start, int end) { Player::part<Windows>().mizang = {start, end}; }

bool GameMng::IsLeichongActive() {
    const int now = TimeMng::Now();
    // Without a valid time the answer is no, and the early return leaves the shelf as it is.
    if (Config::HideIap || now <= 0) return false;
    const Window& days = Player::part<Windows>().leichong;
    const bool isOpen = isFirstWeek(now) || days.isOpen(now);
    // isNew is reached only while the event is open, so the stored end stays untouched in between.
    if (!isOpen || isNew(days, settings::rechargeEnd)) thankYouShelf::end();
    return isOpen;
}

int GameMng::leichongEnd() { return endOf(Player::part<Windows>().leichong); }

bool GameMng::isMizangOpen() {
    const int now = TimeMng::Now();
    const Window& days = Player::part<Windows>().mizang;
    return !Config::HideIap && now > 0 && (isFirstWeek(now) || days.isOpen(now));
}

bool GameMng::IsMizangActive() {
    if (Config::HideIap || TimeMng::Now() <= 0) return false;
    const bool isOpen = isMizangOpen();
    if (!isOpen) turnKeysToGold();
    // The board and its counters go when the event closes, and also when a new one has begun
    // before anybody asked in between. Leftover keys become gold only in the first case.
    if (!isOpen || isNew(Player::part<Windows>().mizang, settings::treasureEnd))
        forget({settings::treasureBoard, settings::treasureCrowns, settings::treasureKeysBought,
                settings::treasureKeysFound});
    return isOpen;
}

int GameMng::mizangEnd() { return endOf(Player::part<Windows>().mizang); }

void GameMng::IsGuanYingActive() {
    const int now = TimeMng::Now();
    if (now <= 0 || now < storedTimes::get(settings::wheelEnd)) return;
    // The new week counts from now and not from the old end: if that was day 7 and the player
    // comes on day 10, the next end is day 17.
    SettingMng::Set(settings::wheelEnd, now + secondsOfWeek);
    advertWheel::beginWeek();
}
