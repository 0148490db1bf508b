/*
 * Shows one ranking at a time and keeps each answer in `loaded`, so that going back to a board
 * needs no new request. SelectChange serves the first board, the drop-down and a retry: it draws a
 * kept board at once, says what opens a locked one, and otherwise asks the server. RefreshListData
 * then spreads the lines over the three leaders and the scroll view, and RefreshMyData fills the
 * player's own line.
 */
#include <array>
#include <map>

#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/people.h"
#include "game/core/names/panels/people.h"
#include "game/core/names/tips/people.h"
#include "game/core/parts/MyScrollView.h"
#include "game/net/ServerMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/ui/people/ListNote.h"
#include "game/ui/people/RankingItemCtrl.h"
#include "game/ui/people/rankings.h"

// Who has come how far, in six ways to look at it.
class RankingCtrl : public Component {
public:
    FIELDS(choice, sign, leaders, lines, own, note, btnHelp)
    void Init(boards::Board first) { curType = first; }

private:
    using Lines = std::vector<LeaderBoardData>;
    void onStarted() override;
    void SelectChange(boards::Board board);
    void request(boards::Board board);
    void RefreshListData(boards::Board board);
    void RefreshMyData(const Lines& all);
    void showOwn(int value);
    void hideLines();

    // Init has to set this before onStarted runs, which selects the board found here.
    boards::Board curType = boards::Stages;
    std::map<boards::Board, Lines> loaded;  // since the panel has opened

    DropDown* choice = nullptr;
    Image* sign = nullptr;
    std::array<RankingItemCtrl*, 3> leaders{};
    MyScrollView* lines = nullptr;
    RankingItemCtrl* own = nullptr;
    ListNote* note = nullptr;
    Button* btnHelp = nullptr;
};
COMPONENT(RankingCtrl);
PANEL(panels::rankingOf, &RankingCtrl::Init);

void RankingCtrl::onStarted() {
    std::vector<std::string> titles;
    // The drop-down reports a position that is cast straight to a Board, so the titles must go in
    // by the order of the enum.
    for (int board = boards::Stages; board <= boards::Power; ++board)
        titles.push_back(LocalLanguage::GetTips(rankings::of(static_cast<boards::Board>(board)).title));
    choice->setOptions(std::move(titles));
    choice->setSelectedQuietly(curType);
    choice->onChange([this](int board) { SelectChange(static_cast<boards::Board>(board)); });
    btnHelp->onClick([] { open(panels::rankingHelp); });
    listen(events::likesChanged, [this] {
        // Without its kept list, the Likes board is asked for again when next chosen. If it is on
        // view, the old lines stay until the answer comes.
        loaded.erase(boards::Likes);
        if (curType == boards::Likes) request(curType);
    });
    SelectChange(curType);
}

void RankingCtrl::SelectChange(boards::Board board) {
    curType = board;
    sign->setPicture(Assets::get<Picture>(rankings::of(board).icon));
    if (loaded.contains(board)) return RefreshListData(board);
    hideLines();
    note->hide();
    const int feature = rankings::of(board).feature;
    // Feature 0 means that the board needs nothing opened. A locked board is never requested.
    if (feature && !UnlockFuncMng::isOpen(feature)) return note->say(UnlockFuncMng::whatOpens(feature));
    request(board);
}

void RankingCtrl::hideLines() {
    for (const RankingItemCtrl* leader : leaders) leader->object().setActive(false);
    lines->object().setActive(false);
    own->object().setActive(false);
}

// The player may look at another one by the time the answer comes.
void RankingCtrl::request(boards::Board board) {
    const auto take = [this, board](Lines all) {
        if (board == boards::Arena) rankings::addStandIns(all);
        // Kept even if another board is on view by now, so a later visit finds it.
        loaded[board] = std::move(all);
        if (board == curType) RefreshListData(board);
    };
    const auto fail = [this, board] {
        // Nothing is kept after a failure, so choosing the board again asks again. A failure of a
        // board no longer on view is not shown.
        if (board == curType) note->showSilence([this, board] { SelectChange(board); });
    };
    ServerMng::Instance().ReqBoard(rankings::of(board).request, {this, take}, {this, fail});
}

void RankingCtrl::RefreshListData(boards::Board board) {
    // The board must be in `loaded` already: the brackets would add an empty list, which
    // SelectChange would then take for an answer.
    const Lines& all = loaded[board];
    hideLines();
    Lines others;
    for (const LeaderBoardData& line : all) {
        // Rank 1 goes to leaders[0] and rank 3 to leaders[2]; rank 4, and also a rank below 1,
        // goes to the scroll view. A leader whose rank is absent stays hidden by hideLines.
        const bool leads = line.Rank >= 1 && line.Rank <= static_cast<int>(leaders.size());
        if (!leads) {
            others.push_back(line);
            continue;
        }
        RankingItemCtrl& leader = *leaders[line.Rank - 1];
        leader.object().setActive(true);
        leader.Init(line, board);
    }
    lines->object().setActive(true);
    lines->SetParam(std::move(others), [board](Object& cell, const LeaderBoardData& line) {
        cell.find<RankingItemCtrl>()->Init(line, board);
    });
    all.empty() ? note->show(tips::emptyRanking) : note->hide();
    RefreshMyData(all);
}

void RankingCtrl::RefreshMyData(const Lines& all) {
    own->object().setActive(true);
    // A player who is in the list gets the same line there and here. Otherwise his value comes
    // from ownValue, without a rank.
    const auto ours = std::ranges::find(all, *ServerMng::Uid, &LeaderBoardData::Uid);
    if (ours != all.end()) return own->Init(*ours, curType);
    showOwn(rankings::ownValue(curType));
    if (curType != boards::Likes) return;
    ServerMng::Instance().ReqUserLikeCount(ServerMng::Uid, {this, [this](int likes) {
                                                                // The value from above stands until the server's
                                                                // count arrives, which must not overwrite the own
                                                                // line of a board chosen since.
                                                                if (curType == boards::Likes) showOwn(likes);
                                                            }});
}

void RankingCtrl::showOwn(int value) {
    LeaderBoardData line;
    line.Rank = rankings::unlisted;
    line.RankValue = value;
    line.Uid = ServerMng::Uid;
    line.Nickname.take(*ServerMng::NickName);
    own->Init(line, curType);
}
