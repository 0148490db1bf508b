#pragma once
#include "game/configdb/columns.h"

// Things, what they cost and where they are drawn.

struct ItemTable {
    COLUMNS((int, Id), (int, CanReward), (int, Type), (int, Quality), (int, Preload), (int, Show),
            (int, StatId), (std::string, Icon), (std::string, Sound), (std::string, OwnSound),
            (std::string, Items), (LocalText, Name), (LocalText, Des))
};

struct IapTable {
    COLUMNS((int, Id), (int, Type), (int, PriceId), (std::string, Item), (int, PetId),
            (std::string, DailyItem), (int, SetId), (int, BuyCount))
};

struct TokenTable {
    COLUMNS((int, Id), (int, Type), (int, Condition), (std::string, FreeReward), (int, Price1),
            (std::string, Reward1), (int, Price2), (std::string, Reward2))
};

struct MallExpTable {
    COLUMNS((int, Id), (int, Exp))
};

struct IapPriceTable {
    COLUMNS((int, Id), (int, MiniProductId), (int, DouyinProductId), (PriceText, Price), (LocalText, Name))
};

struct SingleRewardTable {
    COLUMNS((int, Id), (std::string, Item))
};

struct GuanyingWeightTable {
    COLUMNS((int, Id), (int, Type), (std::string, Item), (int, Weight))
};

struct MizangPoolTable {
    COLUMNS((int, Id), (int, Level), (std::string, Items))
};

struct MizangWeightTable {
    COLUMNS((int, Id), (int, Weight1), (int, Weight2), (int, Weight3), (int, Weight4))
};

struct TriggerpackTable {
    COLUMNS((int, Id), (int, Type), (int, Next), (int, Triggernum), (int, Buytype), (int, Time),
            (int, Detection), (int, Show))
};
