#pragma once

// Shops and adverts, see stats.h.
namespace stats {

inline constexpr int offersBought = 3;
inline constexpr int offerCents = 24;      // what they cost
inline constexpr int offerListCents = 57;  // the same by list price
inline constexpr int varietyPurchases = 18;
inline constexpr int advertsWatched = 4;
inline constexpr int advertRewards = 34;
inline constexpr int advertRevenue = 56;  // ten-thousandths of the currency

}  // namespace stats
