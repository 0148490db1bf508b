/*
 * Shows a comma-separated pool of rewards as cells and passes the chosen one to whoever opened the
 * panel. Init fills the cells and listens for choiceShown, which sets curSelectItem; the confirm
 * button hands that entry to the stored call.
 */
#include "engine/base/lists.h"
#include "engine/ui/Button.h"
#include "game/core/Util.h"
#include "game/core/names/events/offers.h"
#include "game/core/names/panels/shop.h"
#include "game/core/names/tips/offers.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/parts/copies.h"

// One of several rewards can be chosen.
class SelfChooseAwardCtrl : public Component {
public:
    FIELDS(content, item, btnConfirm)
    void Init(const std::string& pool, OwnedCall<std::string> choose);

private:
    void ConfirmSelect();

    std::string curSelectItem;
    OwnedCall<std::string> chosen;
    Object* content = nullptr;
    const Template* item = nullptr;
    Button* btnConfirm = nullptr;
};
COMPONENT(SelfChooseAwardCtrl);
PANEL(panels::chooseReward, &SelfChooseAwardCtrl::Init);

void SelfChooseAwardCtrl::Init(const std::string& pool, OwnedCall<std::string> choose) {
    chosen = std::move(choose);
    showCopies<AwardItemView>(
        *content, *item, split(pool, ','),
        [](AwardItemView& cell, std::string_view entry) { cell.InitWithString(entry, true); });
    // A later choice overwrites the earlier one, so the last entry shown is the one confirmed.
    listen(events::choiceShown, [this](const std::string& entry) { curSelectItem = entry; });
    btnConfirm->onClick([this] { ConfirmSelect(); });
}

void SelfChooseAwardCtrl::ConfirmSelect() {
    // With nothing chosen the panel stays, and the call is not made.
    if (curSelectItem.empty()) return Util::ShowTip(tips::chooseReward);
    // Going back comes first, so the call does its work after this panel has been told to leave.
    GameMng::GoBack(panels::chooseReward);
    chosen(curSelectItem);
}
