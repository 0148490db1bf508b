#include "game/configdb/ExcelDB.h"
#include "game/rules/GameMng.h"
#include "game/rules/GetItemPopupPanelCtrl.h"
#include "game/rules/grantRewards.h"

void GameMng::ShowRewardPanel(std::string_view rewardItems, int src, std::function<void()> cb,
                              int sortingOrder, std::string title) {
    const std::vector<std::string> shown = grantRewards(rewardItems, src);
    if (shown.empty()) {
        if (cb) cb();
        return;
    }
    const auto open = [shown, title = std::move(title), cb](GetItemPopupPanelCtrl& panel) {
        panel.init(shown);
        if (!title.empty()) panel.SetTitle(title);
        if (cb) cb();
    };
    ShowPanel<GetItemPopupPanelCtrl>(panels::rewards, open, sortingOrder, false, false, cb);
}

std::string GameMng::SingleRewardItem(int id) {
    const SingleRewardTable* const row = ExcelDB::Instance().SingleRewardTable(id);
    return row ? row->Item : "";
}
