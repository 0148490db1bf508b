/*
 * Draws one line of a ranking with its chest. RankingItemCtrl::Init may be called again on the
 * same object with another line, so it sets each part anew, and the taps read what the last Init
 * has left in `uid` and `rewards`.
 */
#include "game/ui/people/RankingItemCtrl.h"
#include "game/rules/parts/heroFigure.h"

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/AssetMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/people.h"
#include "game/core/names/tips/people.h"
#include "game/net/ServerMng.h"
#include "game/player/SettingMng.h"
#include "game/ui/parts/offers/TreasureInfoPanelCtrl.h"
#include "game/ui/people/rankings.h"

COMPONENT(RankingBoxCtrl);
COMPONENT(RankingItemCtrl);

namespace {
std::string placeOf(int rank) {
    return rank == rankings::unlisted ? LocalLanguage::GetTips(tips::notRanked) : std::to_string(rank);
}

std::string valueWithUnit(boards::Board board, const LeaderBoardData& line) {
    const int unit = rankings::of(board).unit;
    if (unit == 0 || line.RankValue == rankings::standIn) return "";
    return LocalLanguage::GetTips(unit) + " " + rankings::valueOf(board, line);
}
}  // namespace

void RankingBoxCtrl::onCreated() {
    find<Button>()->onClick([this] { TreasureInfoPanelCtrl::show(*find<UiRect>(), rewards); });
}

void RankingBoxCtrl::Init(std::string_view reward) {
    rewards = reward;
    // Switched both ways, as the same box may serve a place with a reward after one without.
    object().setActive(!rewards.empty());
}

void RankingItemCtrl::onCreated() {
    find<Button>()->onClick([this] {
        if (uid > 0) open(panels::player, uid);
    });
}

void RankingItemCtrl::Init(const LeaderBoardData& line, boards::Board board) {
    const bool isOurs = line.Uid == ServerMng::Uid;
    uid = line.RankValue == rankings::standIn ? 0 : line.Uid;
    if (rank) {
        rank->setText(placeOf(line.Rank));
        rank->setSize(line.Rank == rankings::unlisted ? 20.0f : 30.0f);
    }
    // Our own face doesn't come from the line; the one made by RankingCtrl::showOwn has no HeadId
    // set.
    head->setPicture(isOurs ? heroFigure::faceOf(0) : AssetMng::LoadHead(line.HeadId));
    UserInfo user;
    user.Uid = line.Uid;
    user.NickName = line.Nickname;
    player->setText(ServerMng::nameOf(user));
    value->setText(valueWithUnit(board, line));
    box->Init(rankings::rewardOf(board, line.Rank));
}
