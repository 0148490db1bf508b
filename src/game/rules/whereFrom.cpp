/*
 * Finds the place to send a player to for an item and puts it in words. Places are tried in a
 * fixed order and the first match wins: errands, the challenge, battles, the chests of the day,
 * those of the week, and last the tuck shop. Where a place hangs on a feature that is closed, it
 * is passed over.
 */
#include "game/rules/whereFrom.h"

#include <algorithm>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/arenaTables.h"
#include "game/configdb/taskTables.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/boxes.h"
#include "game/core/names/features/battles.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/items.h"
#include "game/core/names/materials.h"
#include "game/core/names/patterns.h"
#include "game/core/names/tips/endOfBattle.h"
#include "game/core/names/tips/news.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/names/tips/tasks.h"
#include "game/core/names/tips/towers.h"
#include "game/player/ItemMng.h"
#include "game/player/rewards.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/tasks/dailyErrands.h"
#include "game/rules/tasks/tasks.h"

namespace {
std::string placeIn(int page, const std::string& name) {
    return LocalLanguage::GetTipsFormat(tips::valueOf, LocalLanguage::GetTips(page), name);
}

bool brings(const DailyErrand& errand, int item) {
    // Patterns are one run of ids, both ends included, and an errand names just the box they come
    // in. An id outside the run is compared as it is.
    const bool isPattern = item >= items::weaponPattern && item <= items::bootPattern;
    return errand.found == (isPattern ? items::patternBox : item);
}

bool isInChestOf(tasks::Span span, int item) {
    return std::ranges::any_of(tasks::chestsOf(span), [item](const TaskRewardTable* chest) {
        return ItemMng::GetSureItem(chest->Reward).find(item) != nullptr;
    });
}

bool isInTuckShop(int item) {
    return std::ranges::any_of(ExcelDB::Instance().BattleshopTable(), [item](const BattleshopTable& goods) {
        return ItemMng::GetSureItem(goods.Item).find(item) != nullptr;
    });
}
}  // namespace

std::string whereFrom(int item) {
    for (const DailyErrand& errand : DailyErrand::all) {
        // A closed errand does not end the search: a later one, or a place further down, may still
        // answer.
        if (brings(errand, item) && UnlockFuncMng::isOpen(errand.feature))
            return placeIn(tips::dailyErrands, errand.name());
    }
    // Tasks bring bricks, too, but few.
    if (item == items::techStone && UnlockFuncMng::isOpen(UnlockFuncIdx::Challenge))
        return placeIn(tips::town, LocalLanguage::GetTips(tips::featureName(UnlockFuncIdx::Challenge)));
    // Comes after the errands, so an open errand that brings gold is named before the battles.
    if (item == items::gold) return LocalLanguage::GetTips(tips::battlesPay);
    // All that follows waits for the daily feature, the tuck shop included.
    if (!UnlockFuncMng::isOpen(UnlockFuncIdx::Daily)) return "";
    // If chests of both spans hold the item, today is named.
    if (isInChestOf(tasks::Today, item)) return placeIn(tips::tasks, LocalLanguage::GetTips(tips::today));
    if (isInChestOf(tasks::ThisWeek, item))
        return placeIn(tips::tasks, LocalLanguage::GetTips(tips::thisWeek));
    if (isInTuckShop(item) && UnlockFuncMng::isOpen(UnlockFuncIdx::Pvp))
        return placeIn(tips::featureName(UnlockFuncIdx::Pvp), LocalLanguage::GetTips(tips::tuckShop));
    return "";
}
