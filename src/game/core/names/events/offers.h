#pragma once
#include <string>

#include "engine/object/Event.h"

namespace events {

inline constexpr Event<int> offerBought{"IapBuyed"};  // offer id
inline constexpr Event<> firstRechargeClaimed{"FirstBuyReward"};
inline constexpr Event<> piggyBankBought{"CunqianguanBought"};
inline constexpr Event<> piggyBankClaimed{"CunqianguanClaimed"};
inline constexpr Event<int> choiceTouched{"ChangeSelfChooseState"};  // item id, in a list to choose from
inline constexpr Event<std::string> choiceShown{"ShowSelfChoose"};   // reward entry

}  // namespace events
