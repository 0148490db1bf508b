/*
 * Fills an empty team before the player's data is saved under the partner's id, and chooses him
 * with place 0, which asks for no links.
 */
#include "game/battle/arena/sparring.h"

#include "game/battle/arena/PvpSceneCtrl.h"
#include "game/battle/arena/arenaTeam.h"
#include "game/player/UserData.h"

void sparring::choose() {
    constexpr int partner = 4711;  // user id
    const std::string name = "The Other Wren";
    arenaTeam::formFirst();
    UserData::SaveOwnData(partner, name);
    UserInfo opponent;
    opponent.Uid = partner;
    opponent.NickName.take(name);
    PvpSceneCtrl::choose(opponent, 0);
}
