/*
 * Prices, opens and counts parcels of gear and gems, with the tickets, prices and settings of each
 * kind taken from facts. Parcels that are bought or opened for an advert go through openSome,
 * which draws, adds the things to the player and counts the parcels. While drawing, promises mends
 * the result so that a good thing comes within a set number of parcels, and the counts since the
 * last hit are stored at once. Presents go round this path and leave those counts alone. promise
 * reads them to tell how many parcels remain.
 */
#include "game/rules/offers/parcels.h"

#include <algorithm>
#include <array>
#include <utility>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/drawTickets.h"
#include "game/core/names/items.h"
#include "game/core/names/settings/draws.h"
#include "game/core/names/settings/guides.h"
#include "game/core/names/sources/draws.h"
#include "game/core/names/stats/growth.h"
#include "game/core/names/tips/draws.h"
#include "game/growth/EquipManager.h"
#include "game/growth/GemMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/promises.h"

namespace {
using parcels::Kind;

constexpr int mostAtOnce = 10, priceOfTen = 9;
constexpr int sureGem = 2, fine = 2, epic = 4;  // qualities
constexpr int presentGear = 27;                 // of SingleRewardTable

struct Facts {
    int ticket, ticketsEach, diamonds;
    int source, statistic, total;
    int waited;  // the setting that counts parcels since the last hit
};
// The rows stand in the order of Kind, which counts from 1. Some targets are shared: Velvet and
// Gold record one statistic, Velvet and Jewel add to one total.
constexpr Facts facts[]{{items::limitedDrawTicket, 1, 300, sources::limitedDraw, stats::goldAndLimitedDraws,
                         settings::gemAndLimitedDraws, settings::limitedDrawPity},
                        {items::normalDrawTicket, 1, 80, sources::normalDraw, stats::normalDraws,
                         settings::normalDraws, settings::normalDrawPity},
                        {items::goldDrawTicket, 1, 250, sources::goldDraw, stats::goldAndLimitedDraws,
                         settings::goldDraws, settings::goldDrawPity},
                        {items::gemDrawTicket, 10, 500, sources::gemDraw, stats::gemDraws,
                         settings::gemAndLimitedDraws, settings::gemDrawPity}};
constexpr const Facts& factsOf(Kind kind) { return facts[kind - 1]; }

int adverts(Kind kind) {
    // Every kind but Brown lands on the gold counter, so comesWithAdverts has to be asked first,
    // as advertsLeft does.
    return kind == parcels::Brown ? settings::normalDrawsToday : settings::goldDrawsToday;
}

// ---- what is in them ----

bool isEpic(const SaveEquipTable& piece) {
    const EquipQualityTable* const quality = ExcelDB::Instance().EquipQualityTable(piece.Quality);
    // UpQuality from the table decides, not the number of the quality itself, so more than one
    // quality can count as epic.
    return quality && quality->UpQuality == epic;
}

promises::Luck luckOf(const SaveEquipTable& piece) {
    // Being special is not enough: a special piece that is not epic is still Plain.
    if (!isEpic(piece)) return promises::Luck::Plain;
    const EquipTable* const kind = ExcelDB::Instance().EquipTable(piece.EquipId);
    return kind && EquipManager::isSpecial(*kind) ? promises::Luck::Best : promises::Luck::Good;
}

int anyKind(bool isSpecial, int slot = 0) {
    std::vector<int> kinds;
    for (const EquipTable& kind : ExcelDB::Instance().EquipTable()) {
        const bool fits = EquipManager::isSpecial(kind) == isSpecial && (slot == 0 || kind.Type == slot);
        // Weight only decides whether a kind can come at all; among those that fit, one is as
        // likely as another. Slot 0 admits all slots.
        if (kind.Weight > 0 && fits) kinds.push_back(kind.Id);
    }
    return kinds.empty() ? 0 : kinds[ItemMng::chance.below(static_cast<int>(kinds.size()))];
}

void makeEpic(SaveEquipTable& piece, promises::Luck luck) {
    // The kind is picked anew as well, so that the piece is special for Best and not special for
    // Good.
    piece.EquipId = anyKind(luck == promises::Luck::Best);
    piece.Quality = epic;
}

// Nobody gets a second bow before he has a hat. Brown parcels are for fusing: they may repeat things.
void fillGaps(std::vector<SaveEquipTable>& drawn) {
    std::array<bool, EquipManager::slots> isFilled{};
    const auto kindOf = [](const SaveEquipTable& piece) {
        return ExcelDB::Instance().EquipTable(piece.EquipId);
    };
    // The save does not hold the drawn pieces yet: openSome adds them after the draw.
    for (const SaveEquipTable& piece : ExcelDB::Instance().SaveEquipTable()) {
        if (const EquipTable* const kind = kindOf(piece)) isFilled[kind->Type - 1] = true;
    }
    for (SaveEquipTable& piece : drawn) {
        const EquipTable* const kind = kindOf(piece);
        const auto gap = std::ranges::find(isFilled, false);
        if (!kind || gap == isFilled.end()) return;
        // With only slot 1 filled and ordinary pieces for slots 1 and 2 drawn, the first is turned
        // into one for slot 2. That makes the second a repeat, and it moves on to slot 3.
        const bool isSecond = std::exchange(isFilled[kind->Type - 1], true);
        if (!isSecond || EquipManager::isSpecial(*kind)) continue;
        // Only the kind changes. Quality stays, so an epic piece that was promised remains epic.
        piece.EquipId = anyKind(false, static_cast<int>(gap - isFilled.begin()) + 1);
        *gap = true;
    }
}

std::vector<SaveEquipTable> drawGear(Kind kind, int count) {
    std::vector<SaveEquipTable> drawn =
        EquipManager::GetRandomEquip(count, kind == parcels::Brown, kind == parcels::Velvet);
    const int setting = factsOf(kind).waited, waited = SettingMng::Get(setting);
    if (kind == parcels::Velvet) {
        // Velvet runs two counts side by side: one up to an epic piece, one up to an epic piece
        // that is also special.
        const promises::Waited next =
            promises::keepBoth(drawn, {waited, SettingMng::Get(settings::limitedDrawPity2)},
                               {Config::DrawHitCount[0], Config::DrawHitCount[1]}, luckOf, makeEpic);
        SettingMng::Set(setting, next.good);
        SettingMng::Set(settings::limitedDrawPity2, next.best);
    } else if (kind == parcels::Gold) {
        // Here only Quality is raised and the drawn kind stays, unlike in makeEpic.
        SettingMng::Set(setting, promises::keep(drawn, waited, Config::GoldDrawHitCount, isEpic,
                                                [](SaveEquipTable& piece) { piece.Quality = epic; }));
    } else {
        SettingMng::Set(setting, promises::keep(
                                     drawn, waited, Config::NormalDrawHitCount,
                                     [](const SaveEquipTable& piece) { return piece.Quality == fine; },
                                     [](SaveEquipTable& piece) { piece.Quality = fine; }));
    }
    if (kind == parcels::Gold) fillGaps(drawn);
    return drawn;
}

std::vector<SaveGemTable> drawGems(int count) {
    std::vector<SaveGemTable> drawn = GemMng::GetRandomGem(count, 0, -1);
    const int waited = SettingMng::Get(settings::gemDrawPity);
    SettingMng::Set(settings::gemDrawPity, promises::keep(
                                               drawn, waited, Config::DrawHitCount[2],
                                               [](const SaveGemTable& gem) { return gem.Quality == sureGem; },
                                               [](SaveGemTable& gem) {
                                                   if (gem.Quality > sureGem)
                                                       return;  // nobody loses what is better
                                                   // A lesser gem gives way to a newly drawn one of the
                                                   // promised quality. If that draw brings nothing, the
                                                   // old gem stays.
                                                   const std::vector<SaveGemTable> other =
                                                       GemMng::GetRandomGem(1, 0, sureGem);
                                                   if (!other.empty()) gem = other.front();
                                               }));
    return drawn;
}

void count(Kind kind, int opened) {
    StatMng::Record(factsOf(kind).statistic, opened);
    StatMng::Record(stats::draws, opened);
    SettingMng::Add(factsOf(kind).total, opened);
}

std::vector<std::string> openSome(Kind kind, int wanted) {
    const int source = factsOf(kind).source;
    std::vector<std::string> things = kind == parcels::Jewel
                                          ? GemMng::AddGems(drawGems(wanted), source)
                                          : EquipManager::AddEquips(drawGear(kind, wanted), source);
    count(kind, wanted);
    ItemMng::uploadSoon();
    return things;
}

// The first gear is for use: nobody has to look for the place where it is put on.
void putOnIfBetter(const SaveEquipTable& piece) {
    const EquipTable* const kind = ExcelDB::Instance().EquipTable(piece.EquipId);
    if (kind && EquipManager::isBetterThanWorn(piece)) EquipManager::ChangeRoleEquip(kind->Type, piece.Id);
}
}  // namespace

int parcels::ticketOf(Kind kind) { return factsOf(kind).ticket; }

parcels::Deal parcels::usualDeal(Kind kind) {
    const Facts& own = factsOf(kind);
    const int most = kind == Velvet ? 1 : mostAtOnce;
    // Tickets pay for whole parcels only: 37 gem tickets at 10 each open 3 parcels and 7 tickets
    // stay. Velvet opens one at a time.
    const int paid = std::min(ItemMng::ItemCount(own.ticket) / own.ticketsEach, most);
    if (paid > 0) return {paid, own.ticket, paid * own.ticketsEach};
    return {1, items::diamonds, own.diamonds};
}

parcels::Deal parcels::greatDeal(Kind kind) {
    const Facts& own = factsOf(kind);
    // Ten for the price of nine. Only Velvet takes tickets here; Brown asks 9 * 80 = 720 diamonds
    // however many tickets there are.
    if (kind == Velvet && ItemMng::ItemCount(own.ticket) >= priceOfTen)
        return {mostAtOnce, own.ticket, priceOfTen};
    return {mostAtOnce, items::diamonds, priceOfTen * own.diamonds};
}

std::vector<std::string> parcels::buy(Kind kind, const Deal& deal) {
    // An empty answer means that the player could not pay; nothing has been drawn or counted then.
    if (!ItemMng::CheckItem(deal.item, deal.price, true)) return {};
    ItemMng::AddItem(deal.item, -deal.price, factsOf(kind).source, true);
    return openSome(kind, deal.count);
}

int parcels::advertsLeft(Kind kind) {
    if (!comesWithAdverts(kind)) return 0;
    const int most = kind == Brown ? Config::NormalDrawAdCount : Config::SpecialDrawAdCount;
    return std::max(most - SettingMng::Get(adverts(kind)), 0);
}

std::vector<std::string> parcels::openForAdvert(Kind kind) {
    if (advertsLeft(kind) == 0) return {};
    SettingMng::Add(adverts(kind), 1);
    return openSome(kind, 1);
}

bool parcels::isPresent(Kind kind) {
    // Gold's present hangs on a setting of its own, which openSome does not touch, so bought
    // parcels do not end it. Jewel's is gone with the first gem parcel on record, bought or given.
    return (kind == Gold && SettingMng::Get(settings::goldDrawGuided) == 0) ||
           (kind == Jewel && StatMng::Get(stats::gemDraws, Total) == 0);
}

std::vector<std::string> parcels::openPresent(Kind kind) {
    if (!isPresent(kind)) return {};
    if (kind == Jewel) {
        // The record made here is what turns isPresent false for Jewel.
        count(kind, 1);
        return GemMng::AddGems({GemMng::CreateGem(1, 1, 1)}, sources::gemDraw);
    }
    constexpr int guideStep = 4;
    SettingMng::Set(settings::goldDrawGuided, 1);
    SettingMng::Set(settings::goldDrawGuideStep, guideStep);
    const std::string gear = GameMng::SingleRewardItem(presentGear);
    std::vector<SaveEquipTable> pieces;
    for (const rewards::Entry& entry : rewards::read(gear))
        pieces.push_back(EquipManager::CreateEquip(entry.number(0), entry.number(1, 1)));
    // Added before any is put on, since ChangeRoleEquip gets only the Id of a piece.
    const std::vector<std::string> shown = EquipManager::AddEquips(pieces, sources::goldDraw);
    for (const SaveEquipTable& piece : pieces) putOnIfBetter(piece);
    return shown;
}

parcels::Promise parcels::promise(Kind kind) {
    const int within = kind == Velvet  ? Config::DrawHitCount[0]
                       : kind == Brown ? Config::NormalDrawHitCount
                       : kind == Gold  ? Config::GoldDrawHitCount
                                       : Config::DrawHitCount[2];
    // Worked out for any kind, but it has a meaning only for Velvet, whose draws alone move
    // limitedDrawPity2.
    const int best = Config::DrawHitCount[1] - SettingMng::Get(settings::limitedDrawPity2);
    // With a hit count of 10 and 7 parcels waited, 3 remain: the third from now at the latest. The
    // lower bound of 1 stands for the very next parcel.
    return {std::max(within - SettingMng::Get(factsOf(kind).waited), 1), std::max(best, 1)};
}

std::string parcels::promiseText(Kind kind) {
    const auto [good, best] = promise(kind);
    const std::string quality = kind == Jewel ? Util::GetGemQualityText(sureGem, true)
                                              : Util::GetQualityText(kind == Brown ? fine : epic, true);
    // The special piece goes first, so it is the one named when both promises fall due together.
    // If only the good one is due, Velvet passes the next test too and ends at sureNext.
    if (kind == Velvet && best == 1) return LocalLanguage::GetTips(tips::specialNext);
    if (kind == Velvet && good > 1)
        return LocalLanguage::GetTipsFormat(tips::sureSpecial, good, quality, best);
    return good > 1 ? LocalLanguage::GetTipsFormat(tips::sureAfter, good, quality)
                    : LocalLanguage::GetTipsFormat(tips::sureNext, quality);
}
