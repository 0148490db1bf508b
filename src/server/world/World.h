#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "server/world/Arena.h"
#include "server/world/Boards.h"
#include "server/world/Chats.h"
#include "server/world/Friends.h"
#include "server/world/Gossip.h"
#include "server/world/Mails.h"
#include "server/world/Office.h"
#include "server/world/Players.h"
#include "server/world/Presents.h"
#include "server/world/Receipts.h"
#include "server/world/Saves.h"
#include "server/world/Store.h"
#include "server/world/Uploads.h"

// All that the server remembers. One request at a time may use it.
struct World {
    explicit World(const std::string& place);  // see Store

    // Owns whatever belongs to several players.
    static constexpr std::string_view others = "others";

    std::int64_t now() const;  // Unix seconds
    std::int64_t clockOffset = 0;
    // The random text of a request counts once. False for one that has come before, unless it is on the same
    // passage: nginx asks again when a server has ended without an answer.
    bool takeRand(std::string_view rand, std::string_view passage);

    Store store;
    Saves saves{store};
    Uploads uploads{store};
    Receipts receipts{store};
    Players players{store};
    Mails mails{store};
    Gossip gossip{store};
    Friends friends{store, players};
    Boards boards{store, players};
    Arena arena{store, players};
    Presents presents{store, mails};
    Chats chats{store, players};
    Office office{store};
};
