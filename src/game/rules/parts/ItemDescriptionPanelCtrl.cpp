/*
 * A small panel that names a thing and describes it beside a control, then destroys itself. The
 * caller creates it with showBeside and then fills it with init or initText. Filling it fires
 * closeDescription, so an older panel goes as the new one gets its words; from its start on, this
 * one listens for the same event.
 */
#include "game/rules/parts/ItemDescriptionPanelCtrl.h"

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/names/events/cityPages.h"
#include "game/core/names/events/panels.h"
#include "game/core/panels/orders.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/besideControl.h"
#include "game/rules/whereFrom.h"

COMPONENT(ItemDescriptionPanelCtrl);

namespace {
constexpr float readingSeconds = 2.0f;
}

ItemDescriptionPanelCtrl* ItemDescriptionPanelCtrl::showBeside(const UiRect& control) {
    Object* const panel =
        GameMng::ShowPrefab("prefabs/UIPanel/Panel_ItemDescription", control.centre(), orders::popUp);
    if (!panel) return nullptr;
    putBeside(*panel->find<UiRect>(), control);
    return panel->find<ItemDescriptionPanelCtrl>();
}

void ItemDescriptionPanelCtrl::init(int itemId, std::string words) {
    const ItemTable* const item = ExcelDB::Instance().ItemTable(itemId);
    // An unknown id leaves the texts as they are, and an older panel isn't closed, because
    // initText isn't reached.
    if (!item) return;
    if (words.empty()) words = item->Des;
    if (const std::string place = whereFrom(itemId); !place.empty()) words += "\n" + place;
    initText(item->Name, words);
}

void ItemDescriptionPanelCtrl::initText(std::string_view text1, std::string_view text2) {
    texts[0]->setText(text1);
    texts[1]->setText(text2);
    fire(events::closeDescription);  // this one does not listen yet
}

void ItemDescriptionPanelCtrl::onStarted() {
    btn->onClick([this] { onClose(); });
    listen(events::closeDescription, [this] { onClose(); });
    listen(events::pageChanged, [this](int) { onClose(); });
    after(readingSeconds, [this] { onClose(); });
}
