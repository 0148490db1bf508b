/*
 * Works out from the offer table and the save what a card gives at once, what it gives daily and
 * whether the player holds it. Nothing is kept between calls, so an answer holds only until the
 * save or the clock moves on.
 */
#include "game/ui/shop/offers/cardOffers.h"

#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/names/materials/pets.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/rewards.h"
#include "game/core/names/settings/pets.h"
#include "game/core/names/tickets.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"

std::string cardOffers::rewardsOf(int offer) {
    const IapTable* const row = ExcelDB::Instance().IapTable(offer);
    if (!row) return "";
    std::string all = row->Item;
    // The comma is added only after something else, so a row with an empty Item does not start its
    // list with one.
    const auto add = [&all](const std::string& entry) { all += (all.empty() ? "" : ",") + entry; };
    // Whoever has that pet already gets a tag for its stars.
    const int pet = row->PetId;
    if (pet > 0 && SettingMng::Get(settings::petStar(pet)) > 0)
        add(rewards::text(items::petToken(pet), 1));
    else if (pet > 0)
        add(rewards::text(rewards::Pet, {pet, 1}));
    // Whoever has it for good gets no second one.
    if (offer == offers::monthCard && ItemMng::ItemCount(items::adFree) == 0)
        add(rewards::text(items::adFree, 1));
    return all;
}

std::string cardOffers::dailyOf(int offer) {
    const IapTable* const row = ExcelDB::Instance().IapTable(offer);
    return row ? row->DailyItem : "";
}

bool cardOffers::isOwned(int offer) {
    if (SettingMng::GetIapCount(offer) <= 0) return false;
    // Cards other than the month card stay owned once bought. While Now() is zero or less, the
    // month is not checked and the purchase alone decides.
    return offer != offers::monthCard || TimeMng::Now() <= 0 || GameMng::IsMonthCardValid();
}
