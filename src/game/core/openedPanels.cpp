/*
 * Opens panels whose controllers are known here only by their abstract classes. Each Show method
 * packs its arguments into a lambda and gives it to ShowPanel, which takes it together with the
 * panel's name; the lambda then sets up the panel it receives. A separate check on the prefab
 * tells whether a panel has been made at all.
 */
#include "game/core/openedPanels.h"

#include "engine/template/Template.h"
#include "game/core/PanelMng.h"

// isPanelReady searches for this very name as text, so renaming one means renaming the other.
COMPONENT(NotYet);

bool isPanelReady(std::string_view panel) {
    const Template* const source = Template::find("Assets/prefabs/UIPanel/" + std::string(panel) + ".prefab");
    // A prefab that is not found counts as not ready, and the test before && keeps root() from
    // being called on null. The search finds NotYet anywhere in the text, also inside a longer
    // name.
    return source && source->root().text("with").find("NotYet") == std::string_view::npos;
}

void PanelMng::ShowItemBuy(int itemId, int itemCount, int price, std::function<void()> cb) {
    // Everything is captured by value, so the lambda does not depend on this call's arguments
    // still being there.
    ShowPanel<ItemBuyPanel>(panels::buyItem,
                            [=](ItemBuyPanel& panel) { panel.init(itemId, itemCount, price, cb); });
}

void PanelMng::ShowEquipBuy(int equipId, int quality, int diamPrice, std::function<void()> cb) {
    ShowPanel<EquipBuyPanel>(panels::equipPreview, [=](EquipBuyPanel& panel) {
        panel.init2(equipId, quality);
        panel.SetPrice(diamPrice, cb);
    });
}

void PanelMng::ShowGuideTipPanel(int type, int id, std::function<void()> cb, std::function<void()> failcb,
                                 int sortingOrder) {
    // Only cb reaches the panel; failcb goes to ShowPanel instead.
    const auto init = [=](GuideTipPanel& panel) { panel.Init(type, id, cb); };
    ShowPanel<GuideTipPanel>(panels::guideTip, init, sortingOrder, false, false, std::move(failcb));
}

void PanelMng::ShowGuideInsidePanel(const GuideTable& guide, bool isInside, std::function<void()> cb,
                                    std::function<void()> failcb, int sortingOrder) {
    // The guide is held by reference, unlike cb, so it must still exist when the lambda runs.
    const auto init = [&guide, cb = std::move(cb), isInside](GuideInsidePanel& panel) {
        panel.Init(guide, cb, isInside);
    };
    ShowPanel<GuideInsidePanel>(panels::guideInside, init, sortingOrder, false, false, std::move(failcb));
}
