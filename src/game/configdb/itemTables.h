#pragma once
#include "game/configdb/columns.h"

// Things, what they cost and where they are drawn.

// A kind of thing, owned by count or picked up in battle. Rewards are written "item|count" or "1|item|count".
struct ItemTable {
    // CanReward: battles give it to the player in the end. Type: what picking it up does, which boxes hold
    // what, and its page in the bag (7 material, 8 tickets and boxes). Show: lies in the bag. OwnSound: heard
    // when more of it comes. Items: "item|count" that picking it up gives instead. Preload, StatId: unread.
    COLUMNS((int, Id), (int, CanReward), (int, Type), (int, Quality), (int, Preload), (int, Show),
            (int, StatId), (std::string, Icon), (std::string, Sound), (std::string, OwnSound),
            (std::string, Items), (LocalText, Name), (LocalText, Des))
};

// Something that is sold for money.
struct IapTable {
    // Type: how it is delivered. Item: what it holds. PetId: a pet that comes with it. DailyItem: given each
    // day. SetId: the setting that tells an emptied piggy bank. BuyCount: 1 sells it once only.
    COLUMNS((int, Id), (int, Type), (int, PriceId), (std::string, Item), (int, PetId),
            (std::string, DailyItem), (int, SetId), (int, BuyCount))
};

// A step of one of the three passes (Type): for trips to the attic, for the road, for the pets.
struct TokenTable {
    // Condition: trips or stages that it takes. Reward1, Reward2: for who has the first or the second paid
    // pass. Price1, Price2: unread.
    COLUMNS((int, Id), (int, Type), (int, Condition), (std::string, FreeReward), (int, Price1),
            (std::string, Reward1), (int, Price2), (std::string, Reward2))
};

// A level of the player. Exp: from the level before it.
struct MallExpTable {
    COLUMNS((int, Id), (int, Exp))
};

// What an offer is called and costs. Price: a currency sign and a number, "$4.99". Cents: the same for every
// language, to be counted.
struct IapPriceTable {
    COLUMNS((int, Id), (int, MiniProductId), (int, DouyinProductId), (PriceText, Price), (int, Cents),
            (LocalText, Name))
};

// A present that a screen knows by its number.
struct SingleRewardTable {
    COLUMNS((int, Id), (std::string, Item))
};

// A slice of the wheel that adverts turn (Type 1), or a box for turning it often.
struct GuanyingWeightTable {
    COLUMNS((int, Id), (int, Type), (std::string, Item), (int, Weight))
};

// What may lie in a drawer of the hidden treasure. Level: its row on the board, 1 to 3.
struct MizangPoolTable {
    COLUMNS((int, Id), (int, Level), (std::string, Items))
};

// How likely the n-th draw of a board (Id) opens each of its rows; the last weight is the chest's.
struct MizangWeightTable {
    COLUMNS((int, Id), (int, Weight1), (int, Weight2), (int, Weight3), (int, Weight4))
};

// Nobody reads it: which offers come when is settled in code.
struct TriggerpackTable {
    COLUMNS((int, Id), (int, Type), (int, Next), (int, Triggernum), (int, Buytype), (int, Time),
            (int, Detection), (int, Show))
};
