/*
 * Opens one panel for several pages. show passes the wanted page to Init through PanelMng's
 * callback, and Init leaves only that page's object active.
 */
#include "game/core/IntroLayerCtrl.h"

#include "engine/ui/Button.h"
#include "game/core/PanelMng.h"
#include "game/core/Tour.h"

COMPONENT(IntroLayerCtrl);

void IntroLayerCtrl::show(Page page) {
    PanelMng::ShowPanel<IntroLayerCtrl>(panels::agreement,
                                        [page](IntroLayerCtrl& panel) { panel.Init(page); });
}

void IntroLayerCtrl::Init(Page page) {
    // The page's value serves as the index, so objs must be filled in the order of Page. A value
    // beyond the end would hide them all.
    for (std::size_t i = 0; i < objs.size(); ++i) objs[i]->setActive(i == page);
}

void IntroLayerCtrl::onCreated() {
    for (Button* button : btnBack) button->onClick([] { PanelMng::GoBack(); });
}

TOUR_STOP("ages", 50) {
    PanelMng::RemoveAllPanel();
    IntroLayerCtrl::show(IntroLayerCtrl::Ages);
}
TOUR_STOP("agreement", 51) {
    PanelMng::ClearPanels();
    IntroLayerCtrl::show(IntroLayerCtrl::Agreement);
}
TOUR_STOP("privacy", 52) {
    PanelMng::ClearPanels();
    IntroLayerCtrl::show(IntroLayerCtrl::Privacy);
}
