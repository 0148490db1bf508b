/*
 * Opens a preview beside a chest: the static show closes an older preview, creates the panel at
 * the chest's centre, fills it and then moves it next to the chest. From onStarted on, the panel
 * sees to its own removal.
 */
#include "game/ui/parts/offers/TreasureInfoPanelCtrl.h"

#include "engine/base/lists.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "game/core/names/events/panels.h"
#include "game/core/panels/orders.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/rules/parts/besideControl.h"

COMPONENT(TreasureInfoPanelCtrl);

namespace {
constexpr float readingSeconds = 2.0f;
}

void TreasureInfoPanelCtrl::show(UiRect& chest, std::string_view reward) {
    // Fired before the new panel exists, so that it reaches older ones; fired later, it could
    // close the new one too.
    fire(events::closeTreasurePreview);
    Object* const panel =
        GameMng::ShowPrefab("prefabs/UIPanel/Panel_TreasureInfo", chest.centre(), orders::popUp);
    if (!panel) return;
    panel->find<TreasureInfoPanelCtrl>()->init(reward);
    putBeside(*panel->find<UiRect>(), chest);
}

void TreasureInfoPanelCtrl::init(std::string_view reward) {
    // A cell without an AwardItemView stays in the list, unfilled.
    for (const std::string_view entry : split(reward, ',')) {
        Object& copy = cell->create(&content->object());
        if (AwardItemView* const view = copy.find<AwardItemView>()) view->InitWithString(entry);
    }
}

void TreasureInfoPanelCtrl::onStarted() {
    btnClose->onClick([this] { destroy(&object()); });
    listen(events::closeTreasurePreview, [this] { destroy(&object()); });
    after(readingSeconds, [this] { destroy(&object()); });
}
