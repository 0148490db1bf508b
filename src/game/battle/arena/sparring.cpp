#include "game/battle/arena/sparring.h"

#include <type_traits>

#include "game/battle/arena/PvpSceneCtrl.h"
#include "game/battle/arena/arenaTeam.h"
#include "game/player/TimeMng.h"
#include "game/player/UserData.h"

namespace {
constexpr int partner = 4711;  // user id

// As if it had been fetched.
void copyOwnSave(UserDataStruct& user) {
    user.cacheTime = TimeMng::Now();
    ExcelDB::ownSave().visitTables([&user](std::string_view, auto& own) {
        user.visitTables([&own](std::string_view, auto& copy) {
            if constexpr (std::is_same_v<decltype(own), decltype(copy)>) {
                for (const auto& row : own) copy.Insert(row);
            }
        });
    });
}
}  // namespace

void sparring::choose() {
    arenaTeam::formFirst();
    Player::forget(partner);
    copyOwnSave(Player::part<UserDataStruct>(partner));
    UserInfo opponent;
    opponent.Uid = partner;
    opponent.NickName.take("The Other Wren");
    PvpSceneCtrl::choose(opponent, 0);
}
