/*
 * Fills the reward popup with one copy of the cell for each reward text, and lets the back button
 * close it.
 */
#include "game/rules/GetItemPopupPanelCtrl.h"

#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/rules/AwardItemView.h"
#include "game/rules/GameMng.h"

COMPONENT(GetItemPopupPanelCtrl);

void GetItemPopupPanelCtrl::onCreated() {
    btnBack->onClick([] { GameMng::GoBack(panels::rewards); });
}

void GetItemPopupPanelCtrl::init(const std::vector<std::string>& rewards) {
    for (const std::string& reward : rewards) {
        Object& copy = cell->create(&content->object());
        // A copy without this view stays in the list, only unfilled.
        if (AwardItemView* const view = copy.find<AwardItemView>()) view->InitWithString(reward);
    }
}

void GetItemPopupPanelCtrl::SetTitle(std::string_view text) { title->setText(text); }
